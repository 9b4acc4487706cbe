using Engine;
using Game;

namespace Players;

/// <summary>Whole battles, one after the other, and what must be true all the way.</summary>
sealed partial class Fight
{
    /// <summary>Seconds of the game. Stages and dungeons end by themselves. In the Archive the player ends what doesn't, elsewhere a bell.</summary>
    const float Patience = 1800, Bell = 180;

    /// <summary>Fights to the end. The seed also chooses the mode.</summary>
    /// <exception cref="InvalidOperationException">There is no end, a side counts others than stand on the field, or something failed on the way.</exception>
    public static Fight Whole(int seed)
    {
        var usual = Log.Sink;
        List<string> errors = [];
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add(text);
        };
        try
        {
            var fight = ToTheEnd(seed);
            fight.Demand(errors.Count == 0, string.Join('\n', errors));
            return fight;
        }
        finally { Log.Sink = usual; }
    }

    /// <summary>Seconds of the game until a wave of the special dungeon falls to heroes who fell each with a blow.</summary>
    public static double Rout(int seed, int foes, bool isBoss)
    {
        World.Reset();
        Fight fight = new(seed, art: null);
        var party = fight.Party(8, 8);
        foreach (var hero in party)
            hero.CurAtk *= 1_000_000_000;
        var wave = fight.Party(foes, foes).ConvertAll(Special);
        wave.ForEach(foe => foe.fCurHp = 1);
        fight.Battle.SetBattleSpDg(party.ConvertAll(Special), wave, isBoss, true, true);
        while (fight.Won != true && Clock.Time < Bell)
            World.RunFrames(1);
        return Clock.Time;
    }

    static Fight ToTheEnd(int seed)
    {
        World.Reset();
        var mode = (BattleMode)(seed % Enum.GetValues<BattleMode>().Length);
        var (fight, hasBell) = (Begin(seed, mode), mode > BattleMode.Dungeon);
        while (fight.Won == null && Clock.Time < (hasBell ? Bell : Patience))
        {
            World.RunFrames(1);
            if (fight.Battle.bBattle)
                foreach (var team in fight.Teams)
                    fight.Demand(team.iCnt == fight.CountOf(team), $"side {team.Number} counts {team.iCnt}, not {fight.CountOf(team)}");
        }
        fight.Demand(fight.Won != null || hasBell, "there is no end");
        fight.Battle.StopBattle(true);
        World.RunFrames(5 * World.FrameRate);
        foreach (var unit in fight.Teams.SelectMany(team => team.arChar))
            fight.Demand(!unit.Active || unit.IsClear() || unit.state == FSMBase.eState.Idle, $"{unit.Name} stays in {unit.state}");
        return fight;
    }

    Team[] Teams => [Battle.Own(BattleMgr.TEAM_FRIENDLY), Battle.Own(BattleMgr.TEAM_ENEMY)];

    /// <summary>The special dungeon counts also those who wait for their turn.</summary>
    int CountOf(Team team)
    {
        var count = Battle.bSpDungeon ? team.arISpawnList.Sum(queue => queue.Count) : 0;
        foreach (var _ in team.All)
            count++;
        return count;
    }

    void Demand(bool isTrue, string fault)
    {
        if (!isTrue)
            throw new InvalidOperationException($"Battle {seed}, {Battle.Mode}, second {Clock.Time:0.0}: {fault}");
    }
}
