using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Starts and stops battles. The frames for which the starts wait are rules too: a unit's clock for cooldowns and effects runs from when it is shown, so
/// with other waits the same fight would go on differently.
/// </summary>
public partial class BattleMgr
{
    /// <summary>Seconds for which the opening of an arena battle shows the rivals, then the own party.</summary>
    const float RivalsTime = 2.5f, PartyTime = 3;

    /// <summary>Seconds for which the bosses of a later wave stand still after they have come in.</summary>
    const float BossTime = 0.5f;

    /// <summary>True from the start of a set-up until its battle has started, or until <see cref="StopSetBattle"/>. Other set-ups do nothing meanwhile.</summary>
    protected bool bSetData;

    /// <summary>Seconds until the next units come in.</summary>
    protected float fSpawnTick;

    protected override void OnFrame()
    {
        if (!bBattle)
            return;
        fSpawnTick -= Clock.Step;
        if (fSpawnTick > 0)
            return;
        fSpawnTick = DataMgr.constData.BTL_Spawn;
        SpawnChar(bforce: false);
    }

    public virtual void StartBattle(bool bresetstate)
    {
        ResetForBattle(bresetstate);
        if (HasBases)
            foreach (var team in Teams)
            {
                team.BaseUnit.StartBattle();
                PrepareForFight(team, team.BaseUnit, bresetstate);
            }
        fSpawnTick = 0; // the first units come in at once
        bBattle = true;
    }

    public void ManualStartBattleAfter(float ftime, bool bresetstate) => Run(StartBattleAfter(ftime, bresetstate));

    protected IEnumerator StartBattleAfter(float ftime, bool bresetstate)
    {
        yield return new WaitForRealSeconds(ftime);
        StartBattle(bresetstate);
        bSetData = false;
    }

    /// <summary>Starts the first wave of a boss challenge.</summary>
    IEnumerator StartBattleAfterChallenge(float ftime, bool bresetstate)
    {
        yield return new WaitForRealSeconds(ftime);
        ResetForBattle(bresetstate);
        BossChallengeMgr.SSetChallengeCalc(); // from now on the boss can be counted for the score, once
        SpawnChar(bforce: true);
        yield return StartAll();
    }

    /// <summary>Starts a later wave. The party stays on the field. One boss of each queue comes in at once, and any others follow as usual.</summary>
    IEnumerator StartBattleAfterChallengeNext()
    {
        enemy.DeadSlots.Clear();
        bResetSkill = false; // the effects of the last wave ended when it died, so units that come in later have none
        List<CharFSM> bosses = [];
        foreach (var queue in enemy.Queues)
            if (queue.Count > 0)
                bosses.Add(BringInBoss(queue));
        BossChallengeMgr.SUpdateBossHp(fhp: 1);
        BossChallengeMgr.SSetChallengeCalc();
        yield return YieldInstructionCache.WaitForSeconds(BossTime);
        foreach (var boss in bosses)
        {
            boss.StartBattle();
            PrepareForFight(enemy, boss, bresetskill: true); // its cooldowns begin with the fight, and it gets the bonuses of all bosses
        }
        yield return null;
        SpawnChar(bforce: true);
        // Starts the party for this wave, and these bosses a second time. Their passive skills for the start of a battle can act twice: a rule, keep it.
        yield return StartAll();
    }

    /// <summary>Brings a boss in like <see cref="ActivateNext"/> and <see cref="Enter"/>, but it stands still until its fight is started.</summary>
    CharFSM BringInBoss(List<int> queue)
    {
        enemy.LivingCount++;
        var boss = enemy.Slots[RemoveRandom(queue)];
        boss.Active = true;
        enemy.fForceImpr += boss.GetForceImprRate();
        boss.OnSpawn();
        // Removes what an earlier battle left on the unit.
        boss.ResetBattle();
        boss.ResetStateRevive(bresetskill: true);
        boss.ResetStateSkill(bresetskill: true, bresetskillcool: true);
        return boss;
    }

    /// <summary>Starts an arena battle, after the camera has shown both parties.</summary>
    public Routine StartBattlePvp() => Run(OpenArena());

    IEnumerator OpenArena()
    {
        foreach (var team in Teams)
            foreach (var unit in team.LivingWithoutBase)
                ApplySideBonuses(team, unit);
        yield return null;
        ResetForBattle(bresetstate: true);
        bMoveCam = true;
        v3MidPos = V3_BASE with { X = FPOS_X_Lefts[0] };
        camController?.SetReturnPosition(v3MidPos); // where the camera goes if the opening is cancelled before the first glide
        camController?.MoveCam(V3_MIDDLE); // jumps there
        yield return null;
        camController?.MoveToCam(V3_BASE with { X = FPOS_X_Rights[0] }); // glides to the rivals
        yield return YieldInstructionCache.WaitForSeconds(RivalsTime);
        camController?.MoveToCam(v3MidPos); // glides to the own party
        yield return YieldInstructionCache.WaitForSeconds(PartyTime);
        camController?.UnMoveToCam(); // ends the glide
        yield return null;
        bMoveCam = false;
        PlayStartAnimation();
        yield return StartAll();
    }

    /// <summary>Lets all units on the field start to fight at the same moment, two frames from now.</summary>
    IEnumerator StartAll()
    {
        fSpawnTick = DataMgr.constData.BTL_Spawn;
        yield return null;
        yield return null;
        bSetData = false;
        bBattle = true;
        foreach (var team in Teams)
            foreach (var unit in team.Living)
                unit.StartBattle();
    }

    protected void ResetForBattle(bool bresetstate)
    {
        iBefSpawnEnemy = -1;
        bResetSkill = bresetstate;
        foreach (var team in Teams)
            team.DeadSlots.Clear();
        bMoveCam = false;
        v3MidPos = friendly.Slots[0].GetPosition(); // all friendly units start at the same X position
    }

    /// <summary>Ends the battle and leaves the units in the pose they have.</summary>
    public virtual void StopBattleFlag()
    {
        if (bBattle)
            ReturnArt(); // before the battle has begun, its art is still needed
        bBattle = false;
        friendly.fForceImpr = enemy.fForceImpr = 0;
        StopSkillLong();
    }

    /// <summary>Ends the battle. The units that live stop fighting and stand still.</summary>
    public virtual void StopBattle(bool bresetstate)
    {
        StopBattleFlag();
        foreach (var team in Teams)
            foreach (var unit in team.LivingWithoutBase)
            {
                unit.StopBattle();
                unit.ResetStateRevive(bresetstate);
                unit.ResetStateSkill(bresetstate, bresetskillcool: false);
            }
        if (bChallange)
            GetAllDropCoin();
    }

    /// <summary>Whether the units on the field belong to a battle of this mode. During a set-up some are still those of the last battle.</summary>
    public bool HasUnitsOf(BattleMode mode) => Mode == mode && !bSetData;

    public void StopSetBattle()
    {
        if (!bSetData)
            return;
        StopRoutines();
        bSetData = bMoveCam = false;
        // The opening of an arena battle may hold the camera.
        camController?.UnmoveCam(); // ends a jump
        camController?.UnMoveToCam(); // ends a glide
    }

    public virtual bool IsAvailPlayerSkill() => bBattle && Mode switch
    {
        BattleMode.Pvp => false,
        BattleMode.Challange => true,
        BattleMode.SpDungeon => friendly.LivingCount >= 1,
        _ => friendly.LivingCount >= 2, // one of them is the base
    };
}
