using Game;

namespace Server;

/// <summary>
/// The modes with seasons. The game learns of a change only when it loads its whole state or begins a day. Until then the player stays in the old season,
/// whatever the clock says.
/// </summary>
static class Modes
{
    /// <summary>Ends seasons that are over, pays what is left of them, and begins the next ones.</summary>
    public static void Renew(Visit visit)
    {
        EventDungeon.Renew(visit.Player, visit.Now);
        SpecialDungeon.Renew(visit.Player, visit.Now);
        BossChallenge.Renew(visit);
        Arena.Renew(visit);
        MonthEvent.Renew(visit.Player, visit.Now);
    }

    public static void NewDay(Visit visit, bool isNewWeek)
    {
        EventDungeon.NewDay(visit.Player);
        SpecialDungeon.NewDay(visit.Player);
        BossChallenge.NewDay(visit.Player);
        Arena.NewDay(visit, isNewWeek);
        MonthEvent.NewDay(visit.Player);
    }

    /// <summary>Adds all parts of each running mode to a reply, because the game closes what is missing there.</summary>
    public static void Tell(Visit visit, JsonState reply)
    {
        EventDungeon.Tell(visit.Player, reply);
        SpecialDungeon.Tell(visit.Player, reply);
        BossChallenge.Tell(visit, reply);
        MonthEvent.Tell(visit.Player, reply);
        reply.playDreamSlotData = SlotMachine.Of(visit.Player);
    }
}
