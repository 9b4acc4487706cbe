using System.Collections;
using Engine;

namespace Game;

/// <summary>The kinds of windows that open by themselves, in the order in which they open.</summary>
public enum AutoPopup { Lesson, Attendance, Absence, Comeback, Notice, Event, Deal }

/// <summary>
/// A queue for windows that open by themselves. Each opens when the one before is closed and the player isn't busy with something else.
/// Features add theirs with <c>AutoPopupMgr.SQueue(AutoPopup.Deal, OpenDeal)</c>.
/// </summary>
public sealed class AutoPopupMgr : Node, IScreenMgr
{
    /// <summary>
    /// Seconds without a touch or an open window before the next one opens: closing a popup often opens another, and players press
    /// several times in a row when they buy levels.
    /// </summary>
    const float QuietTime = 0.3f;

    /// <summary>Maximum seconds to wait until a window is visible, as its pictures load first.</summary>
    const float WindowTimeout = 2;

    static AutoPopupMgr? curMgr { get => field.Alive(); set; }

    readonly SortedList<AutoPopup, Action> waiting = [];
    float quietSeconds;

    /// <summary>
    /// Opens a window when its turn comes. A later call with the same kind replaces the earlier one. Without this manager the window opens at once.
    /// </summary>
    public static void SQueue(AutoPopup kind, Action open)
    {
        if (curMgr is { } manager)
            manager.waiting[kind] = open;
        else
            open();
    }

    public static bool SIsQueued(AutoPopup kind) => curMgr?.waiting.ContainsKey(kind) == true;

    /// <summary>Removes a window from the queue, as its content is outdated.</summary>
    public static void SCancel(AutoPopup kind) => curMgr?.waiting.Remove(kind);

    /// <summary>Index in <see cref="waiting"/> of the first window that may open here, or -1. Notices and events open only on the home screen.</summary>
    int NextIndex
    {
        get
        {
            var screen = GameUIMgr.curMgr;
            if (waiting.Count == 0 || screen is not { IsAtMenu: true })
                return -1;
            for (var i = 0; i < waiting.Count; i++)
            {
                var isOnlyForHome = waiting.Keys[i] is AutoPopup.Notice or AutoPopup.Event;
                if (!isOnlyForHome || screen.IsIndex())
                    return i;
            }
            return -1;
        }
    }

    protected override void OnCreated() => curMgr = this;

    protected override void OnFrame()
    {
        var isQuiet = NextIndex >= 0 && IsPlayerFree && Input.Touch == null;
        quietSeconds = isQuiet ? quietSeconds + Clock.RealStep : 0;
        if (quietSeconds < QuietTime)
            return;
        quietSeconds = 0;
        var next = NextIndex; // not -1, as quietSeconds only grows while a window can open
        var (kind, open) = (waiting.Keys[next], waiting.Values[next]);
        waiting.Remove(kind);
        open();
        if (kind != AutoPopup.Lesson) // lessons are stories, and these call Input.MarkNewContent themselves
            Run(WaitForWindow());
    }

    /// <summary>Waits until the window is visible, and then ignores a press that was meant for what was there before.</summary>
    IEnumerator WaitForWindow()
    {
        var end = Clock.RealTime + WindowTimeout;
        while (!IsWindowVisible() && Clock.RealTime < end)
            yield return null;
        if (IsWindowVisible())
            Input.MarkNewContent(); // needed here because the window may be a page, and only popups do it themselves

        static bool IsWindowVisible() => !IsPlayerFree; // the player is free until something is open
    }

    internal static bool IsPlayerFree
        => GameUIMgr.curMgr is { IsUncovered: true, IsAtMenu: true }
            && SettingsMgr.SIsIndexModeNormal // the home screen shows its buttons, which tutorials point at
            && !AdvConnectMgr.SIsPlaying
            && !AdvConnectMgr.SIsWatching // the first fights of a new player
            && !ReinMgr.SIsRein
            && GameMgr.curMgr is { Mode: BattleMode.Stage }
            && ConnectDBMgr.curMgr?.IsAttendChecking() != true; // the check may add windows
}
