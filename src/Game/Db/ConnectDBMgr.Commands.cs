namespace Game;

/// <summary>What the server pushes while the game runs.</summary>
public partial class ConnectDBMgr
{
    public virtual void CheckMessageData(string key, string value)
    {
        switch (key)
        {
            case Global.MDK_Msg:
                ShowToast(LocalizationText.GetText(value), 7);
                break;
            case Global.MDK_NotiKey:
                GameUIMgr.SOpenNotibar(value);
                break;
            case Global.MDK_ReInitNotice:
                DataPassManager.Instance.RenewNotice();
                break;
            case Global.MDK_ReInitText:
                DataPassManager.Instance.RenewText();
                break;
            case Global.MDK_ReInitImg:
                DataPassManager.Instance.RenewImage();
                break;
            case Global.MDK_Kill:
                ForceEnd("msg_killforce");
                break;
            case Global.MDK_Exit:
                UpdateDataAndTime(); // before anybody says that it is safe
                ForceEnd("msg_exitforce");
                UploadAtEnd();
                break;
        }
    }

    protected virtual void ShowToast(string text, float seconds) => GameUIMgr.SOpenToast(text, seconds);

    protected virtual void UploadAtEnd()
    {
        CoverMgr.CoverHold();
        Run(SendAllDataRealtime());
    }

    /// <summary>Nothing goes on but the dialog, which ends the program. Requests that are stopped in here leave their holds of the cover.</summary>
    protected void ForceEnd(string text)
    {
        Global.bForceQuit = true;
        StopRoutines();
        SingleMgr.Instance.ForceStopCoroutines();
        CoverMgr.CoverReset();
        GTimeMgr.Instance.PauseTime();
        Dialogs.Tell(text, SingleMgr.Instance.GameFinishOnly);
    }
}

/// <summary>The save file in the scenes around the game: by itself it neither saves each minute nor asks the server.</summary>
public class ConnectDBReadMgr : ConnectDBMgr
{
    /// <summary>Shows a text for some seconds, where the scene has a place for it.</summary>
    public Action<string, float>? Toast { get; init; }

    public override void CheckMessageData(string key, string value)
    {
        if (MainMgr.Obeys(key, value))
            base.CheckMessageData(key, value);
    }

    protected override void OnStarted() { }
    protected override void OnFrame() { } // nobody runs errands here: the game pays them when the player is back
    protected override void LoopShowEvent() { }
    protected override void CheckLatestConnectAtStart() { }
    protected override void ShowToast(string text, float seconds) => Toast?.Invoke(text, seconds);
    protected override void UploadAtEnd() { }
}
