namespace Game;

/// <summary>Brings units onto the field, one of each side at a time.</summary>
public partial class BattleMgr
{
    /// <summary>Upper limit of the number of units by which a side's shared bonus is multiplied.</summary>
    const int MaxBonusUnits = 8;

    /// <summary>Units that come in lose all effects on them, not only stuns, burns and the like.</summary>
    bool bResetSkill;

    /// <summary>Index of the queue that the last enemy of a dungeon came from.</summary>
    int iBefSpawnEnemy = -1;

    /// <summary>Brings the next unit of each side in.</summary>
    /// <param name="bforce">Brings them in even if the battle doesn't run yet.</param>
    protected virtual void SpawnChar(bool bforce)
    {
        if (!bBattle && !bforce)
            return;
        // Both are on the field before the first one starts to fight and looks for a target.
        var (friend, foe) = (ActivateNext(friendly), ActivateNext(enemy));
        if (friend != null)
        {
            PlayBattleVoice(friend.iIndex);
            friend.SetKanoSkillLv(PartnerLevelOf(friend));
            Enter(friendly, friend);
        }
        if (foe != null)
            Enter(enemy, foe);
    }

    /// <summary>Puts the next unit of a side onto the field. Null when none is waiting.</summary>
    CharFSM? ActivateNext(Team team)
    {
        var queue = ChooseQueue(team);
        if (queue == null || queue.Count == 0)
            return null;
        if (!bSpDungeon)
            team.LivingCount++; // the special dungeon has counted all units when they were placed
        var unit = team.Slots[RemoveRandom(queue)];
        unit.Active = true;
        return unit;
    }

    /// <summary>Chooses the queue that the next unit comes from. One is emptied after the other; only the two queues of a dungeon's enemies take turns.</summary>
    List<int>? ChooseQueue(Team team)
    {
        var takesTurns = team == enemy && (bDungeon || bSpDungeon);
        if (!takesTurns)
            return Array.Find(team.Queues, static queue => queue.Count > 0);
        var otherQueue = iBefSpawnEnemy == 0 ? 1 : 0;
        iBefSpawnEnemy = team.Queues[otherQueue].Count > 0 ? otherQueue : 1 - otherQueue;
        return team.Queues[iBefSpawnEnemy];
    }

    void Enter(Team team, CharFSM unit)
    {
        team.fForceImpr += unit.GetForceImprRate();
        if (bBattle)
            unit.StartBattle();
        unit.OnSpawn();
        PrepareForFight(team, unit, bResetSkill);
    }

    /// <summary>Whether active skills go on with the cooldowns that the last battle left.</summary>
    protected virtual bool KeepsCooldowns => false;

    void PrepareForFight(Team team, CharFSM unit, bool bresetskill)
    {
        ApplySideBonuses(team, unit);
        unit.ResetStateRevive(bresetskill);
        unit.ResetStateSkill(bresetskill, bresetskillcool: !KeepsCooldowns);
    }

    /// <summary>
    /// Gives a unit the bonuses from its side. The sum of what all units on the field give is multiplied by the size of the side. Units
    /// that come in later get more, as the sum grows.
    /// </summary>
    static void ApplySideBonuses(Team team, CharFSM unit)
    {
        unit.SetForceImpr(team.fForceImpr * Math.Min(team.PlacedAlive, MaxBonusUnits));
        unit.SetAbsoluteGrasp(team.CountByRole[Global.PTYPE_MID]); // a passive skill that grows with the number of units in the middle row
    }
}
