namespace Game;

/// <summary>Who lives, what a death sets off, and who wins.</summary>
public partial class BattleMgr
{
    /// <summary>The blow that ends a battle can kill many; only the first verdict counts.</summary>
    bool judging;

    /// <summary>A unit came back to life.</summary>
    public void AddTeamCnt(int iteam, int idieindex)
    {
        var team = Own(iteam);
        team.iCnt++;
        team.iDeath.Remove(idieindex);
    }

    /// <summary>A unit died. It counts once until it comes back.</summary>
    public virtual void SubTeamCnt(int iteam, int idieindex)
    {
        var team = Own(iteam);
        if (!team.Has(idieindex) || team.iDeath.Contains(idieindex))
            return;
        team.iCnt--;
        team.iDeath.Add(idieindex);
        ShowFall(team, idieindex);
        // What falls together with its side sets nothing off.
        if (CountsDecide ? team.iCnt < 0 : !team.arChar[team.Base].Stands)
            return;
        foreach (var friend in team.Units)
            friend.OnPasvFriendlyDie();
        foreach (var foe in Foes(iteam).Units)
            foe.OnPasvEnemyDie();
        CheckBattle();
        if (bSpDungeon && team == enemy && DataMgr.spDgPlayData != null)
            CountFoe();
    }

    /// <summary>One foe less between the party and the boss of the special dungeon.</summary>
    protected virtual void CountFoe()
    {
        DataMgr.spDgPlayData!.CurEnemyCnt++;
        SpDgMgr.SSetEnemyCount();
    }

    /// <summary>What a death leaves on the field.</summary>
    void ShowFall(Team team, int slot)
    {
        var unit = team.arChar[slot];
        if (slot != team.Base && (team == friendly || Mode == BattleMode.Pvp)) // monsters fall by the hundred
            Ring("death", FallGap);
        if (slot == team.Base)
            Play(team == friendly ? "ptcFriendlySpDie" : "ptcEnemySpDie", unit.GetPosition());
        else if (team == enemy && Mode == BattleMode.Stage && slot < biGoldList.Count)
            ShowDropGold(unit.GetPosition(), biGoldList[slot], unit.iMType);
        else if (team == enemy && bChallange)
            Play("ptcEnemyBossDie", unit.GetPosition());
    }

    /// <summary>From the middle of a fight without bases to where the fallen come back.</summary>
    const float BehindFight = 0.5f;

    /// <summary>Where a unit comes back to life.</summary>
    public float GetRevivePosX(int iteam) => iteam switch
    {
        TEAM_FRIENDLY => bChallange ? v3MidPos.X - BehindFight : FPOS_LEFT_X,
        TEAM_ENEMY => bChallange ? v3MidPos.X + BehindFight : FPOS_RIGHT_X,
        _ => 0,
    };

    public int GetDeadCharNum(int iteam) => Own(iteam).iDeath.Count;

    public bool IsBattleFinish() => Loser != null;

    /// <summary>The side that has lost. When both bases fall, the friendly side wins.</summary>
    Team? Loser => IsBeaten(enemy) ? enemy : IsBeaten(friendly) || OnlyBasesAreLeft ? friendly : null;

    /// <summary>Else they stand still where they are.</summary>
    protected virtual bool WinnersPose => !CountsDecide;

    bool IsBeaten(Team team) => CountsDecide ? team.iCnt <= 0 : !team.arChar[team.Base].Stands;

    bool OnlyBasesAreLeft => !CountsDecide && friendly.iCnt == 1 && enemy.iCnt == 1;

    /// <summary>Ends the battle if it is decided.</summary>
    public virtual void CheckBattle()
    {
        if (!bBattle || judging || Loser is not { } loser)
            return;
        judging = true;
        // Also those who never came onto the field: they must not wait for the next battle.
        foreach (var unit in loser.arChar.AsSpan(0, loser.iCurMax))
            if (!unit.IsDead() || unit.Active)
                unit.SetDead(true);
        var winner = Foes(loser.Number);
        foreach (var unit in winner.arChar.AsSpan(0, winner.iCurMax))
        {
            if (unit.IsDead())
                continue;
            if (WinnersPose)
                unit.SetClear();
            else
                unit.StopBattle();
        }
        judging = false;
        if (loser == enemy)
            gameMgr?.FriendlyWin();
        else
            gameMgr?.EnemyWin();
    }
}
