using Engine;
using Game;

namespace Players;

/// <summary>Fights whole battles and checks rules that must hold in each frame.</summary>
sealed partial class Fight
{
    /// <summary>Seconds of the game within which stages and dungeons must end by themselves.</summary>
    const float MaxDuration = 1800;

    /// <summary>Seconds of the game after which a battle of the other modes is stopped.</summary>
    const float TimeLimit = 180;

    /// <summary>Fights a battle to its end. The seed also chooses the mode.</summary>
    /// <exception cref="InvalidOperationException">The battle doesn't end, a side's counter differs
    /// from its units on the field, or an error was logged.</exception>
    public static Fight RunWhole(int seed)
    {
        var usualSink = Log.Sink;
        List<string> errors = [];
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add(text);
        };
        try
        {
            var fight = FightToTheEnd(seed);
            fight.Require(errors.Count == 0, string.Join('\n', errors));
            return fight;
        }
        finally { Log.Sink = usualSink; }
    }

    /// <summary>Returns the seconds of the game in which heroes who kill with every hit win a room of the special dungeon.</summary>
    public static double SecondsToWinRoom(int seed, int foeCount, bool isBoss)
    {
        World.Reset();
        Fight fight = new(seed, art: null);
        var party = fight.RandomParty(minCount: 8);
        foreach (var hero in party)
            hero.CurAtk *= 1_000_000_000;
        var wave = fight.RandomParty(foeCount, foeCount).ConvertAll(SpecialUnit);
        wave.ForEach(foe => foe.fCurHp = 1); // all enter with full health
        fight.Battle.SetBattleSpDg(party.ConvertAll(SpecialUnit), wave, isBoss, bresetstate: true, bautostart: true);
        while (fight.Won != true && Clock.Time < TimeLimit)
            World.RunFrames(1);
        return Clock.Time;
    }

    static Fight FightToTheEnd(int seed)
    {
        World.Reset();
        var mode = (BattleMode)(seed % Enum.GetValues<BattleMode>().Length);
        var fight = Begin(seed, mode);
        var hasTimeLimit = mode is not (BattleMode.Stage or BattleMode.Dungeon);
        var end = hasTimeLimit ? TimeLimit : MaxDuration;
        while (fight.Won == null && Clock.Time < end)
        {
            World.RunFrames(1);
            if (fight.Battle.bBattle)
                foreach (var team in fight.Teams)
                    fight.Require(team.LivingCount == fight.CountOf(team), $"side {team.Number} counts {team.LivingCount}, not {fight.CountOf(team)}");
        }
        fight.Require(fight.Won != null || hasTimeLimit, "there is no end");
        fight.Battle.StopBattle(bresetstate: true);
        World.RunFrames(5 * World.FrameRate);
        foreach (var unit in fight.Teams.SelectMany(team => team.Slots))
        {
            var isAtRest = !unit.Active || unit.IsClear() || unit.state == FSMBase.eState.Idle;
            fight.Require(isAtRest, $"{unit.Name} stays in {unit.state}");
        }
        return fight;
    }

    Team[] Teams => [Battle.SideOf(BattleMgr.TEAM_FRIENDLY), Battle.SideOf(BattleMgr.TEAM_ENEMY)];

    /// <summary>Units of a side. In the special dungeon those that wait for their turn count too.</summary>
    int CountOf(Team team)
    {
        var count = Battle.bSpDungeon ? team.Queues.Sum(queue => queue.Count) : 0;
        foreach (var _ in team.Living) // this type can only be enumerated
            count++;
        return count;
    }

    void Require(bool isTrue, string fault)
    {
        if (!isTrue)
            throw new InvalidOperationException($"Battle {seed}, {Battle.Mode}, second {Clock.Time:0.0}: {fault}");
    }
}
