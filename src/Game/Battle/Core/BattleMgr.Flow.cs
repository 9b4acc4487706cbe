using System.Collections;
using Engine;

namespace Game;

/// <summary>How a battle begins, brings its units in, and stops.</summary>
public partial class BattleMgr
{
    /// <summary>Seconds for which the arena's opening shows each side, and those in which the boss of a later wave is seen before he fights.</summary>
    const float RivalsTime = 2.5f, PartyTime = 3, BossTime = 0.5f;

    /// <summary>A set-up runs; another one does nothing meanwhile.</summary>
    protected bool bSetData;

    /// <summary>Seconds until the next units come in.</summary>
    protected float fSpawnTick;

    protected override void OnFrame()
    {
        if (!bBattle || (fSpawnTick -= Clock.Step) > 0)
            return;
        fSpawnTick = DataMgr.constData.BTL_Spawn;
        SpawnChar(false);
    }

    public virtual void StartBattle(bool bresetstate)
    {
        Open(bresetstate);
        if (!CountsDecide)
            foreach (var team in Teams)
            {
                team.arChar[team.Base].StartBattle();
                Equip(team, team.arChar[team.Base], bresetstate);
            }
        fSpawnTick = 0;
        bBattle = true;
    }

    public void ManualStartBattleAfter(float ftime, bool bresetstate) => Run(StartBattleAfter(ftime, bresetstate));

    protected IEnumerator StartBattleAfter(float ftime, bool bresetstate)
    {
        yield return new WaitForRealSeconds(ftime);
        StartBattle(bresetstate);
        bSetData = false;
    }

    /// <summary>The first wave of a boss challenge.</summary>
    IEnumerator StartBattleAfterChallenge(float ftime, bool bresetstate)
    {
        yield return new WaitForRealSeconds(ftime);
        Open(bresetstate);
        BossChallengeMgr.SSetChallengeCalc();
        SpawnChar(true);
        yield return StartAll();
    }

    /// <summary>The next wave: the party stays as it is, and a boss of each group comes in at once.</summary>
    IEnumerator StartBattleAfterChallengeNext()
    {
        enemy.iDeath.Clear();
        bResetSkill = false;
        List<CharFSM> bosses = [];
        foreach (var queue in enemy.arISpawnList)
            if (queue.Count > 0)
            {
                enemy.iCnt++;
                enemy.iSpawn++;
                var boss = enemy.arChar[TakeAny(queue)];
                boss.Active = true;
                enemy.fForceImpr += boss.GetForceImprRate();
                boss.OnSpawn();
                boss.ResetBattle();
                boss.ResetStateRevive(true);
                boss.ResetStateSkill(bresetskill: true, bresetskillcool: true);
                bosses.Add(boss);
            }
        BossChallengeMgr.SUpdateBossHp(1);
        BossChallengeMgr.SSetChallengeCalc();
        yield return YieldInstructionCache.WaitForSeconds(BossTime);
        foreach (var boss in bosses)
        {
            boss.StartBattle();
            Equip(enemy, boss, true);
        }
        yield return null;
        SpawnChar(true);
        yield return StartAll();
    }

    /// <summary>The arena shows both parties before they fight.</summary>
    public Routine StartBattlePvp() => Run(OpenArena());

    IEnumerator OpenArena()
    {
        foreach (var team in Teams)
            foreach (var unit in team.Units)
            {
                Strengthen(team, unit);
                unit.ResetStateRevive(true);
            }
        yield return null;
        Open(true);
        bMoveCam = true;
        v3MidPos = V3_BASE with { X = FPOS_X_Lefts[0] };
        camController?.SetReturnPosition(v3MidPos);
        camController?.MoveCam(V3_MIDDLE);
        yield return null;
        camController?.MoveToCam(V3_BASE with { X = FPOS_X_Rights[0] });
        yield return YieldInstructionCache.WaitForSeconds(RivalsTime);
        camController?.MoveToCam(v3MidPos);
        yield return YieldInstructionCache.WaitForSeconds(PartyTime);
        camController?.UnMoveToCam();
        yield return null;
        bMoveCam = false;
        ShowStart();
        yield return StartAll();
    }

    /// <summary>Whoever stands on the field begins at the same moment.</summary>
    IEnumerator StartAll()
    {
        fSpawnTick = DataMgr.constData.BTL_Spawn;
        yield return null;
        yield return null;
        bSetData = false;
        bBattle = true;
        foreach (var team in Teams)
            foreach (var unit in team.All)
                unit.StartBattle();
    }

    protected void Open(bool bresetstate)
    {
        iBefSpawnEnemy = -1;
        bResetSkill = bresetstate;
        foreach (var team in Teams)
            team.iDeath.Clear();
        bMoveCam = false;
        v3MidPos = friendly.arChar[0].GetPosition();
    }

    /// <summary>Ends the battle and leaves the units in the pose they have.</summary>
    public virtual void StopBattleFlag()
    {
        if (bBattle)
            ReturnArt();
        bBattle = false;
        fSpawnTick = DataMgr.constData.BTL_Spawn;
        friendly.fForceImpr = enemy.fForceImpr = 0;
        StopSkillLong();
    }

    public virtual void StopBattle(bool bresetstate)
    {
        StopBattleFlag();
        foreach (var team in Teams)
            foreach (var unit in team.Units)
            {
                unit.StopBattle();
                unit.ResetStateRevive(bresetstate);
                unit.ResetStateSkill(bresetstate, false);
            }
        if (bChallange)
            GetAllDropCoin();
    }

    /// <summary>Whether the units on the field have fought for this mode. Until they are dressed they are those of the last battle.</summary>
    public bool HasFought(BattleMode mode) => Mode == mode && !bSetData;

    /// <summary>Gives up a set-up that still runs.</summary>
    public void StopSetBattle()
    {
        if (!bSetData)
            return;
        StopRoutines();
        bSetData = bMoveCam = false;
        camController?.UnmoveCam(); // the opening of an arena leads it
        camController?.UnMoveToCam();
    }

    /// <summary>Whether the operator's skills have anyone to help.</summary>
    public virtual bool IsAvailPlayerSkill() => bBattle && Mode switch
    {
        BattleMode.Pvp => false,
        BattleMode.Challange => true,
        BattleMode.SpDungeon => friendly.iCnt >= 1,
        _ => friendly.iCnt >= 2, // one of them is the base
    };
}
