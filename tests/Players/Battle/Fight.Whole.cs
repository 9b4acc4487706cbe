using Engine;
using Game;

namespace Players;

/// <summary>Fights whole battles and checks rules that must hold in each frame.</summary>
sealed partial class Fight
{
    /// <summary>Time limits in seconds of the game. Stages and dungeons must end by themselves; the other modes end after <see cref="Bell"/>.</summary>
    const float Patience = 1800, Bell = 180;

    /// <summary>Fights a battle to its end. The seed also chooses the mode.</summary>
    /// <exception cref="InvalidOperationException">The battle doesn't end, a side's counter differs
    /// from its units on the field, or an error was logged.</exception>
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

    /// <summary>Returns the seconds of the game in which heroes who kill with every hit win a wave of the special dungeon.</summary>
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
                    fight.Demand(team.LivingCount == fight.CountOf(team), $"side {team.Number} counts {team.LivingCount}, not {fight.CountOf(team)}");
        }
        fight.Demand(fight.Won != null || hasBell, "there is no end");
        fight.Battle.StopBattle(true);
        World.RunFrames(5 * World.FrameRate);
        foreach (var unit in fight.Teams.SelectMany(team => team.Slots))
            fight.Demand(!unit.Active || unit.IsClear() || unit.state == FSMBase.eState.Idle, $"{unit.Name} stays in {unit.state}");
        return fight;
    }

    Team[] Teams => [Battle.SideOf(BattleMgr.TEAM_FRIENDLY), Battle.SideOf(BattleMgr.TEAM_ENEMY)];

    /// <summary>Units of a side. In the special dungeon those that wait for their turn count too.</summary>
    int CountOf(Team team)
    {
        var count = Battle.bSpDungeon ? team.Queues.Sum(queue => queue.Count) : 0;
        foreach (var _ in team.Living)
            count++;
        return count;
    }

    void Demand(bool isTrue, string fault)
    {
        if (!isTrue)
            throw new InvalidOperationException($"Battle {seed}, {Battle.Mode}, second {Clock.Time:0.0}: {fault}");
    }
}
