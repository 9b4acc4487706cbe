using Game;

namespace Server;

/// <summary>
/// What runs for a time. The game learns of a change only when it takes over its whole state or begins a day, so until then the player
/// stays in the old event, whatever the clock says.
/// </summary>
static class Modes
{
    /// <summary>Ends what has ended, pays what is left of it, and begins what follows.</summary>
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

    /// <summary>Each running mode with all its parts: the game closes what a reply leaves out.</summary>
    public static void Tell(Visit visit, JsonState reply)
    {
        EventDungeon.Tell(visit.Player, reply);
        SpecialDungeon.Tell(visit.Player, reply);
        BossChallenge.Tell(visit, reply);
        MonthEvent.Tell(visit.Player, reply);
        reply.playDreamSlotData = SlotMachine.Of(visit.Player);
    }
}
