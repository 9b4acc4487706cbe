using System.Collections;
using Engine;

namespace Game;

/// <summary>What opens by itself, in the order in which it does.</summary>
public enum Greeting { Lesson, Attendance, Absence, Comeback, Notice, Event, Deal }

/// <summary>
/// The windows that nobody asked for. They come one after the other, each when the one before is closed, and never over something that the
/// player is busy with. Whoever has one to show asks here: <c>GreetingMgr.SAsk(Greeting.Deal, OpenDeal)</c>.
/// </summary>
public sealed class GreetingMgr : Node, IScreenMgr
{
    /// <summary>For so many seconds nothing may be open or touched: closing one popup often opens another, and who buys levels presses several times.</summary>
    const float Breath = 0.3f;

    /// <summary>Seconds that a window may take to come: its pictures are read first.</summary>
    const float Patience = 2;

    static GreetingMgr? curMgr { get => field.Alive(); set; }

    readonly SortedList<Greeting, Action> waiting = [];
    float free;

    /// <summary>Opens a window when its turn comes. Of two that are asked for with the same kind only the later one opens. Without this manager it opens at once.</summary>
    public static void SAsk(Greeting kind, Action open)
    {
        if (curMgr is { } manager)
            manager.waiting[kind] = open;
        else
            open();
    }

    public static bool SIsAsked(Greeting kind) => curMgr?.waiting.ContainsKey(kind) == true;

    /// <summary>Removes a window that waits, as what it would tell is outdated.</summary>
    public static void STakeBack(Greeting kind) => curMgr?.waiting.Remove(kind);

    /// <summary>The place of the first that may open here, or -1: notices and events concern nothing that is done in a menu, so they wait for the home.</summary>
    int Next
    {
        get
        {
            for (var i = 0; i < waiting.Count; i++)
                if (GameUIMgr.curMgr is { IsAtMenu: true } screen && (waiting.Keys[i] is not (Greeting.Notice or Greeting.Event) || screen.IsIndex()))
                    return i;
            return -1;
        }
    }

    protected override void OnCreated() => curMgr = this;

    protected override void OnFrame()
    {
        free = Next >= 0 && IsFree && Input.Touch == null ? free + Clock.RealStep : 0;
        if (free < Breath)
            return;
        free = 0;
        var (kind, open) = (waiting.Keys[Next], waiting.Values[Next]);
        waiting.Remove(kind);
        open();
        if (kind != Greeting.Lesson) // stories see to it themselves
            Run(WaitForWindow());
    }

    IEnumerator WaitForWindow()
    {
        for (var end = Clock.RealTime + Patience; IsFree && Clock.RealTime < end;)
            yield return null;
        if (!IsFree)
            Input.Surprise(); // it may be a page of its own, and no popup
    }

    /// <summary>Until the day is checked nobody knows all that is to be told. While the home shows only its picture, a lesson would find no button.</summary>
    internal static bool IsFree => GameUIMgr.curMgr is { IsFree: true, IsAtMenu: true } && SettingsMgr.SIsIndexModeNormal && !AdvConnectMgr.SIsPlaying && !ReinMgr.SIsRein
        && GameMgr.curMgr is { Mode: BattleMode.Stage } && ConnectDBMgr.curMgr?.IsAttendChecking() != true;
}
