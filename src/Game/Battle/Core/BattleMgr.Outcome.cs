namespace Game;

/// <summary>Counts the living units, lets passive skills react to deaths, and decides who has won.</summary>
public partial class BattleMgr
{
    /// <summary><see cref="CheckBattle"/> runs. It kills the units that are left of the loser, and these deaths can call it again.</summary>
    bool isChecking;

    /// <summary>Counts a unit that came back to life.</summary>
    public void AddTeamCnt(int iteam, int idieindex)
    {
        var team = SideOf(iteam);
        team.LivingCount++;
        team.DeadSlots.Remove(idieindex);
    }

    /// <summary>Counts a death, once until the unit comes back to life.</summary>
    public virtual void SubTeamCnt(int iteam, int idieindex)
    {
        var team = SideOf(iteam);
        if (!team.Has(idieindex) || team.DeadSlots.Contains(idieindex))
            return;
        team.LivingCount--;
        team.DeadSlots.Add(idieindex);
        ShowDeath(team, idieindex);
        // The death of a base sets off no passive skills and doesn't check the battle, and neither do the deaths after the end of the battle.
        bool setsOffNothing;
        if (HasBases)
            // True for the death of the base itself and for all deaths after it. CharFSM.UpdateDie checks the battle when the base has fallen down.
            setsOffNothing = !team.BaseUnit.IsOnField;
        else
            // At the end CheckBattle also kills the units that never came in. They weren't counted, so the count falls below 0.
            setsOffNothing = team.LivingCount < 0;
        if (setsOffNothing)
            return;
        foreach (var friend in team.LivingWithoutBase)
            friend.OnPasvFriendlyDie();
        foreach (var foe in Foes(iteam).LivingWithoutBase)
            foe.OnPasvEnemyDie();
        CheckBattle();
        var isInRun = DataMgr.spDgPlayData != null; // simulated battles have none
        if (bSpDungeon && team == enemy && isInRun)
            CountDefeatedEnemy();
    }

    /// <summary>Counts a defeated enemy of the special dungeon. Its boss comes after a number of them.</summary>
    protected virtual void CountDefeatedEnemy()
    {
        DataMgr.spDgPlayData!.CurEnemyCnt++;
        SpDgMgr.SSetEnemyCount();
    }

    void ShowDeath(Team team, int slot)
    {
        var unit = team.Slots[slot];
        var isBase = slot == team.BaseSlot;
        var isHero = !isBase && (team == friendly || bPvp);
        if (isHero)
            PlayEventSound("death", DeathGap); // monsters die silently: there are hundreds of them
        if (isBase)
            PlayEffect(team == friendly ? "ptcFriendlySpDie" : "ptcEnemySpDie", unit.GetPosition());
        else if (team == enemy && Mode == BattleMode.Stage && slot < biGoldList.Count)
            ShowDropGold(unit.GetPosition(), biGoldList[slot], unit.iMType);
        else if (team == enemy && bChallange)
            PlayEffect("ptcEnemyBossDie", unit.GetPosition());
    }

    /// <summary>Distance behind the fighting at which units come back to life in the boss challenge, where the fighting moves on with each wave.</summary>
    const float BehindFight = 0.5f;

    public float GetRevivePosX(int iteam) => iteam switch
    {
        TEAM_FRIENDLY => bChallange ? v3MidPos.X - BehindFight : FPOS_LEFT_X,
        TEAM_ENEMY => bChallange ? v3MidPos.X + BehindFight : FPOS_RIGHT_X,
        _ => 0,
    };

    public int GetDeadCharNum(int iteam) => SideOf(iteam).DeadSlots.Count;

    public bool IsBattleFinish() => Loser != null;

    /// <summary>
    /// The side that has lost, null while the battle is undecided. When both bases are destroyed, the friendly side wins. When only the bases
    /// are left, the enemy wins.
    /// </summary>
    Team? Loser
    {
        get
        {
            if (IsBeaten(enemy))
                return enemy;
            return IsBeaten(friendly) || OnlyBasesAreLeft ? friendly : null;
        }
    }

    protected virtual bool WinnersPose => HasBases;

    bool IsBeaten(Team team) => HasBases ? !team.BaseUnit.IsOnField : team.LivingCount <= 0;

    bool OnlyBasesAreLeft => HasBases && friendly.LivingCount == 1 && enemy.LivingCount == 1;

    /// <summary>Ends the battle if it is decided.</summary>
    public virtual void CheckBattle()
    {
        if (!bBattle || isChecking)
            return;
        var loser = Loser;
        if (loser == null)
            return;
        isChecking = true;
        // Includes units that never came onto the field, and dead ones that could still be revived: none must be left for the next battle.
        foreach (var unit in loser.Placed)
        {
            var isGone = unit.IsDead() && !unit.Active;
            if (!isGone)
                unit.SetDead(bforce: true);
        }
        var winner = Foes(loser.Number);
        foreach (var unit in winner.Placed)
        {
            if (unit.IsDead())
                continue;
            if (WinnersPose)
                unit.SetClear();
            else
                unit.StopBattle();
        }
        isChecking = false;
        if (loser == enemy)
            gameMgr?.FriendlyWin();
        else
            gameMgr?.EnemyWin();
    }
}
