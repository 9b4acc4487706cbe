using Game;

namespace Server;

/// <summary>
/// The modes with seasons. The game learns of a change only when it loads its whole state or begins a day, and of a new season of the arena also when that is
/// opened. Until then the player stays in the old season, whatever the clock says.
/// </summary>
static class Modes
{
    /// <summary>Ends seasons that are over, pays what is left of them, and begins the next ones.</summary>
    public static void UpdateSeasons(RequestContext request)
    {
        EventDungeon.UpdateSeason(request.Player, request.Now);
        SpecialDungeon.UpdateSeason(request.Player, request.Now);
        BossChallenge.UpdateSeason(request);
        Arena.UpdateSeason(request);
        MonthEvent.UpdateSeason(request.Player, request.Now);
    }

    public static void NewDay(RequestContext request, bool isNewWeek)
    {
        EventDungeon.NewDay(request.Player);
        SpecialDungeon.NewDay(request.Player);
        BossChallenge.NewDay(request.Player);
        Arena.NewDay(request, isNewWeek);
        MonthEvent.NewDay(request.Player);
    }

    /// <summary>Adds all parts of each running mode to a reply, because the game closes what is missing there. The arena has a request of its own.</summary>
    public static void AddState(RequestContext request, JsonState reply)
    {
        EventDungeon.AddState(request.Player, reply);
        SpecialDungeon.AddState(request.Player, reply);
        BossChallenge.AddState(request, reply);
        MonthEvent.AddState(request.Player, reply);
        reply.playDreamSlotData = SlotMachine.StateOf(request.Player);
    }
}
