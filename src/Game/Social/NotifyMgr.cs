using Engine;

namespace Game;

/// <summary>
/// Plans a notification for the beginning of the next game day, which asks the player to come back. There is at most one, and it is cancelled when he comes
/// back. Whether it is shown depends on <see cref="Services.Notifications"/>.
/// </summary>
public class NotifyMgr : Node, IScreenMgr
{
    /// <summary>The reminder's texts, in the language in which the game screen was opened.</summary>
    string strTitle = "", strBody = "";

    public static NotifyMgr? curMgr { get => field.Alive(); private set; }

    public static void SLocalPushMsgSet(bool pause) => curMgr?.LocalPushMsgSet(pause);

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        Services.Notifications.CancelAll();
        (strTitle, strBody) = ReminderText;
    }

    // SingleMgr plans the same notification, also for scenes without this manager. Each replaces the one before, so there is only one.
    protected override void OnPaused() => LocalPushMsgSet(pause: true);
    protected override void OnResumed() => LocalPushMsgSet(pause: false);

    void LocalPushMsgSet(bool pause)
    {
        if (pause)
            Plan((strTitle, strBody));
        else
            Services.Notifications.CancelAll();
    }

    internal static (string Title, string Body) ReminderText
        => (LocalizationText.GetText("msg_localpushtitle001"), LocalizationText.GetText("msg_localpushbody001"));

    /// <summary>Plans a notification, which replaces the one before, unless the player has turned notifications off.</summary>
    internal static void Plan((string Title, string Body) message)
    {
        Services.Notifications.CancelAll();
        if (!SettingsMgr.IsTurnedOff(Global.PREFS_PushOff))
            Services.Notifications.Plan(new(TimeUtils.ToNextDayRemain(), message.Title, message.Body));
    }
}
