namespace Game;

/// <summary>Executes the commands that the server pushes while the game runs.</summary>
public partial class ConnectDBMgr
{
    /// <summary>Executes a command.</summary>
    /// <param name="key">One of <c>Global.MDK_...</c>.</param>
    /// <param name="value">What the command needs, such as the key of a text.</param>
    public virtual void CheckMessageData(string key, string value)
    {
        switch (key)
        {
            case Global.MDK_Msg:
                ShowToast(LocalizationText.GetText(value), seconds: 7);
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
                UpdateDataAndTime(); // saves before the message says that it is safe to quit
                ForceEnd("msg_exitforce");
                UploadAtEnd(); // after ForceEnd, which stops all routines and releases the cover
                break;
        }
    }

    protected virtual void ShowToast(string text, float seconds) => GameUIMgr.SOpenToast(text, seconds);

    /// <summary>Uploads the player's state before the program has to end. The player can't close the dialog meanwhile.</summary>
    protected virtual void UploadAtEnd()
    {
        CoverMgr.CoverHold();
        Run(SendAllDataRealtime());
    }

    /// <summary>Stops everything and shows a dialog that ends the program. Stopped requests don't release the cover, so it is reset.</summary>
    protected void ForceEnd(string text)
    {
        Global.bForceQuit = true;
        StopRoutines();
        SingleMgr.Instance.ForceStopCoroutines();
        CoverMgr.CoverReset();
        GTimeMgr.Instance.PauseTime();
        Dialogs.ShowText(text, SingleMgr.Instance.GameFinishOnly);
    }
}

/// <summary>The manager of the save file in the scenes outside the game. It doesn't save regularly and sends no attendance checks.</summary>
public class ConnectDBReadMgr : ConnectDBMgr
{
    /// <summary>Shows a text for some seconds. Null in scenes without a place for it.</summary>
    public Action<string, float>? Toast { get; init; }

    public override void CheckMessageData(string key, string value)
    {
        var isAccepted = MainMgr.AcceptOrDelayCommand(key, value); // otherwise it is delayed or ignored
        if (isAccepted)
            base.CheckMessageData(key, value);
    }

    protected override void OnStarted() { }
    protected override void OnFrame() { } // errands aren't paid here, but when the player is back in the game
    protected override void LoopShowEvent() { }
    protected override void CheckLatestConnectAtStart() { }
    protected override void ShowToast(string text, float seconds) => Toast?.Invoke(text, seconds);
    protected override void UploadAtEnd() { } // the state is saved, and the next start uploads it
}
