using Engine;

namespace Game;

/// <summary>Pause and return of the program: saves, plans a notification, and renews the token.</summary>
public sealed partial class SingleMgr
{
    /// <summary>True while a notification is planned.</summary>
    static bool B_SendNoti;

    protected override void OnPaused()
    {
        ConnectDBMgr.SProcessAtQuit(); // saves
        if (B_PLAY)
            SSendNoti();
        NotifyMgr.SLocalPushMsgSet(pause: true); // on the game screen this plans the same notification once more, which replaces the first
    }

    protected override void OnResumed()
    {
        iUnitCnt = TokenTime; // restarts the countdown to the next renewal of the token
        if (B_PLAY)
        {
            DataMgr.Instance.RefreshUserToken();
            ConnectDBMgr.SProcessAtResume();
            SResetNoti();
            ChatMgr.SCheckConnection();
        }
        NotifyMgr.SLocalPushMsgSet(pause: false);
    }

    /// <summary>Called when the program ends.</summary>
    protected override void OnHidden()
    {
        if (B_PLAY)
            SSendNoti();
    }

    /// <summary>Plans a notification for the start of the next game day.</summary>
    public static void SSendNoti()
    {
        if (B_SendNoti)
            return;
        B_SendNoti = true;
        NotifyMgr.Plan(NotifyMgr.ReminderText);
    }

    public static void SResetNoti()
    {
        B_SendNoti = false;
        Services.Notifications.CancelAll();
    }
}
