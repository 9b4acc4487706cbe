namespace Game;

/// <summary>Notices of the game's team. They open once after the start and whenever there are new ones.</summary>
public partial class EventMgr
{
    int iNoticeIndex;

    static bool CanShowNotices => DataMgr.noticeDatas.Length > 0 && !DataPassManager.Instance.IsRenewingNotice();

    /// <summary>Queues the notices to open by themselves. If this screen closes before they have opened, the next one queues them again.</summary>
    void CheckNotice()
    {
        panel!.HasNotices = CanShowNotices;
        if (!DataMgr.IsShowNotice || DataPassManager.Instance.IsRenewingNotice())
            return;
        if (DataMgr.noticeDatas.Length > 0)
            AutoPopupMgr.SQueue(AutoPopup.Notice, OpenNotice);
        else
            DataMgr.IsShowNotice = false;
    }

    public void OpenNotice()
    {
        panel!.HasNotices = CanShowNotices;
        if (!panel.HasNotices)
            return;
        DataMgr.IsShowNotice = false;
        ShowNotice(0);
        Screen.OpenPopupNotice();
    }

    /// <summary>Shows the next notice, or closes the window after the last.</summary>
    void CloseNotice()
    {
        if (iNoticeIndex + 1 < DataMgr.noticeDatas.Length)
            ShowNotice(iNoticeIndex + 1);
        else
            Screen.ClosePopupNoticeOnly();
    }

    void ShowNotice(int index)
    {
        iNoticeIndex = index;
        var notice = DataMgr.noticeDatas[index];
        Screen.goPopupNotice.Window.Show(notice.GetTitle(Global.iLanguage), notice.GetMsg(Global.iLanguage));
    }
}
