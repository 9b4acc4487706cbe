using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Opening the chests. They tremble until the server has sent their contents.</summary>
public partial class SpDgMgr
{
    /// <summary>Number of chests that were opened last.</summary>
    int iOpenCnt = 1;

    /// <summary>Their contents, with one row for each kind. <c>CurCount</c> is the number of these chests that held it.</summary>
    jPlaySpRewData[] opened = [];

    bool HasMail => opened.Any(row => GoodsWays.AreMailed(row.ItemType, row.SubType));

    /// <summary>Chests are being opened, or the run is being restarted. Other actions wait meanwhile, as the answer replaces the state of the run.</summary>
    bool bLoading;

    public void BtnPandora1Pressed() => OpenChests(1);

    /// <summary>No button calls this: <see cref="BtnPandoraNPressed"/> opens up to ten chests.</summary>
    public void BtnPandora10Pressed() => OpenChests(ChestsWindow.MaxAtOnce);

    public void BtnPandoraNPressed() => OpenChests(BatchSize);

    /// <summary>Opens chests again: one if it was one before, otherwise as many as possible.</summary>
    public void BtnPandoraRetryPressed()
    {
        Screen.ClosePopupPdrOpenOnly();
        OpenChests(RetryCount);
    }

    /// <summary>Number of chests that the larger button opens.</summary>
    static int BatchSize => Sets is { } sets ? Math.Min(Own.PandoraBox, MaxBatch(sets)) : 0;

    int RetryCount => iOpenCnt == 1 ? 1 : BatchSize;

    void OpenChests(int count) => IfOpen(() =>
    {
        if (count < 1 || Own.PandoraBox < count)
        {
            GameUIMgr.SShowText("msg_nopandora");
            Screen.OpenPopupPdr();
            return;
        }
        iOpenCnt = count;
        Run(SvGetPandora(count));
    });

    IEnumerator SvGetPandora(int count)
    {
        ShowChests();
        Screen.goPanelPandoraEfc.Window.Play(new BoxesWaiting(count));
        return new ModeRequest<JsonPlaySpOpenData>(Global.URL_SpDgPandoraN + count)
        {
            Covers = false,
            IsQueued = true,
            Busy = on => bLoading = on,
            ErrorTexts = { [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nopandora" },
            IsComplete = reply => reply is { goods.HasDiamonds: true, openDatas: [_, ..], playSpDgData: not null },
            Done = reply =>
            {
                GameMgr.SetGoods(reply.goods);
                GameMgr.SetEquipBox(reply.equipData);
                DataMgr.LoadPlaySpDgData(reply.playSpDgData);
                if (reply.playSpRewDatas != null)
                    DataMgr.LoadRewSpDgData(reply.playSpRewDatas);
                curMgr?.ShowOpening(count, reply.openDatas!); // through curMgr, as another screen may be open by now
            },
            Ended = outcome =>
            {
                if (outcome == RequestOutcome.Done)
                    return;
                Screen.ClosePanelPandoraEfc();
                Screen.OpenPopupPdr();
            },
        }.Send();
    }

    void ShowOpening(int count, jPlaySpRewData[] rewards)
    {
        (iOpenCnt, opened) = (count, rewards); // a late answer may belong to an earlier press than the last one
        UpdateSpPandoraNum();
        if (HasMail)
            MailMgr.SLoadMailFake(); // marks the mailbox
        ShowChests(); // the player may have left the chests before a late answer
        var contents = opened.SelectMany(row => Enumerable.Repeat(GoodOf(row), row.CurCount)); // of each chest
        Screen.goPanelPandoraEfc.Window.ContinueWith(OpeningOf([.. contents]));
    }

    static void ShowChests()
    {
        Screen.ClosePopupPdr();
        Screen.OpenPanelPandoraEfc();
    }

    /// <param name="goods">The contents of each chest.</param>
    internal static IMoment OpeningOf(IReadOnlyList<GoodsGet> goods)
    {
        if (goods is [var single])
            return new BoxOpening(Prize.Of(single, isAlone: true));
        return new BoxesOpening(LocalizationText.GetText("spdg_opened", goods.Count), [.. goods.Select(good => Prize.Of(good, isAlone: false))]);
    }

    /// <summary>Shows all contents, when the last chest is open or the player has skipped the rest.</summary>
    void ShowOpened()
    {
        Screen.ClosePanelPandoraEfc();
        Screen.OpenPopupPdrOpen();
        Screen.goPopupPdrOpen.Window.Show(
            iOpenCnt, [.. opened.Select(row => new GoodsGet(row.ItemType, row.SubType, row.ItemCount * row.CurCount))],
            toMail: HasMail, hasMore: BatchSize > 0);
    }

    void BtnPandoraOpenSkipPressed() => Screen.goPanelPandoraEfc.Window.Click();
}
