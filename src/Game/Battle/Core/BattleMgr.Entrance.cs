namespace Game;

/// <summary>How units come onto the field, one of each side after the other.</summary>
public partial class BattleMgr
{
    /// <summary>So many of a side strengthen each other at most.</summary>
    const int MostForce = 8;

    /// <summary>Units that come in begin with fresh skills.</summary>
    bool bResetSkill;

    /// <summary>The group that the last enemy of a dungeon came from.</summary>
    int iBefSpawnEnemy = -1;

    /// <summary>Brings the next unit of each side in.</summary>
    /// <param name="bforce">Also before the battle runs.</param>
    protected virtual void SpawnChar(bool bforce)
    {
        if (!bBattle && !bforce)
            return;
        var (friend, foe) = (TakeNext(friendly), TakeNext(enemy));
        if (friend != null)
        {
            PlayBattleVoice(friend.iIndex);
            friend.SetKanoSkillLv(PartnerLevelOf(friend));
            Enter(friendly, friend);
        }
        if (foe != null)
            Enter(enemy, foe);
    }

    CharFSM? TakeNext(Team team)
    {
        if (team.iSpawn >= team.iCurMax)
            return null;
        team.iSpawn++;
        if (!bSpDungeon)
            team.iCnt++;
        if (NextQueue(team) is not { Count: > 0 } queue)
            return null;
        var unit = team.arChar[TakeAny(queue)];
        unit.Active = true;
        return unit;
    }

    /// <summary>One group after the other; the two groups of a dungeon's enemies take turns.</summary>
    List<int>? NextQueue(Team team)
    {
        if (team != enemy || !bDungeon && !bSpDungeon)
            return Array.Find(team.arISpawnList, static queue => queue.Count > 0);
        var turn = iBefSpawnEnemy == 0 ? 1 : 0;
        iBefSpawnEnemy = team.arISpawnList[turn].Count > 0 ? turn : 1 - turn;
        return team.arISpawnList[iBefSpawnEnemy];
    }

    void Enter(Team team, CharFSM unit)
    {
        team.fForceImpr += unit.GetForceImprRate();
        if (bBattle)
            unit.StartBattle();
        unit.OnSpawn();
        Equip(team, unit, bResetSkill);
    }

    /// <summary>Skills go on with what the last battle left of their cooldowns.</summary>
    protected virtual bool KeepsCooldowns => false;

    /// <summary>What the others of its side give to a unit, and skills that are ready for the fight.</summary>
    void Equip(Team team, CharFSM unit, bool bresetskill)
    {
        Strengthen(team, unit);
        unit.ResetStateRevive(bresetskill);
        unit.ResetStateSkill(bresetskill, !KeepsCooldowns);
    }

    static void Strengthen(Team team, CharFSM unit)
    {
        unit.SetForceImpr(team.fForceImpr * Math.Min(team.iCntMax, MostForce));
        unit.SetAbsoluteGrasp(team.arIPosMax[Global.PTYPE_MID]);
    }
}
