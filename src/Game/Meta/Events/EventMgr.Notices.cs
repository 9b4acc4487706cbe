namespace Game;

/// <summary>What the people behind the game have to say: once after the start, and when there is something new.</summary>
public partial class EventMgr
{
    int iNoticeIndex;

    static bool CanShowNotices => DataMgr.noticeDatas.Length > 0 && !DataPassManager.Instance.IsRenewingNotice();

    /// <summary>They open when their turn comes, and stay due until then, also on the next screen.</summary>
    void CheckNotice()
    {
        panel!.HasNotices = CanShowNotices;
        if (!DataMgr.IsShowNotice || DataPassManager.Instance.IsRenewingNotice())
            return;
        if (CanShowNotices)
            GreetingMgr.SAsk(Greeting.Notice, OpenNotice);
        else
            DataMgr.IsShowNotice = false;
    }

    /// <returns>Whether the player has seen them.</returns>
    bool RenewNotice()
    {
        DataMgr.IsShowNotice = true;
        CheckNotice();
        return !DataMgr.IsShowNotice;
    }

    public void OpenNotice()
    {
        if (!(panel!.HasNotices = CanShowNotices))
            return;
        DataMgr.IsShowNotice = false;
        ShowNotice(0);
        Screen.OpenPopupNotice();
    }

    /// <summary>Behind the last one the window closes.</summary>
    void CloseNotice()
    {
        if (iNoticeIndex + 1 < DataMgr.noticeDatas.Length)
            ShowNotice(iNoticeIndex + 1);
        else
            Screen.ClosePopupNoticeOnly();
    }

    void ShowNotice(int index)
    {
        var notice = DataMgr.noticeDatas[iNoticeIndex = index];
        Screen.goPopupNotice.Window.Show(notice.GetTitle(Global.iLanguage), notice.GetMsg(Global.iLanguage));
    }
}
