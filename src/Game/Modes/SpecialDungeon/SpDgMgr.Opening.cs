using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Chests are opened: they tremble until the server has said what is in them.</summary>
public partial class SpDgMgr
{
    /// <summary>How many were opened last, and what they held.</summary>
    int iOpenCnt = 1;
    jPlaySpRewData[] opened = [];

    /// <summary>Some of it has to be chosen, and lies in the mailbox until then.</summary>
    bool HasMail => opened.Any(row => GoodsWays.ComeByMail(row.ItemType, row.SubType));

    /// <summary>Chests are being opened, or a new start begins. Nothing else does meanwhile: the answer tells how the run stood.</summary>
    bool bLoading;

    public void BtnPandora1Pressed() => OpenBoxes(1);
    public void BtnPandora10Pressed() => OpenBoxes(ChestsWindow.Most);
    public void BtnPandoraNPressed() => OpenBoxes(Batch);

    /// <summary>One more, or as many as there still are.</summary>
    public void BtnPandoraRetryPressed()
    {
        Screen.ClosePopupPdrOpenOnly();
        OpenBoxes(NextCount);
    }

    static int Batch => Sets is { } sets ? BatchSize(Own.PandoraBox, sets) : 0;

    int NextCount => iOpenCnt == 1 || Own.PandoraBox == 1 ? 1 : Batch;

    void OpenBoxes(int count) => IfOpen(() =>
    {
        if (count < 1 || Own.PandoraBox < count)
        {
            Tell("msg_nopandora");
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
            IsInTurn = true,
            Busy = on => bLoading = on,
            Says = { [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nopandora" },
            IsComplete = reply => reply is { goods: { GameDia: not null, _GameDia: not "" }, openDatas: [_, ..], playSpDgData: not null },
            Done = reply =>
            {
                GameMgr.SetGoods(reply.goods);
                GameMgr.SetEquipBox(reply.equipData);
                DataMgr.LoadPlaySpDgData(reply.playSpDgData);
                if (reply.playSpRewDatas != null)
                    DataMgr.LoadRewSpDgData(reply.playSpRewDatas);
                UpdateSpPandoraNum();
                opened = reply.openDatas!;
                if (HasMail)
                    MailMgr.SLoadMailFake();
                ShowChests(); // he may have left it, if the answer came late
                Screen.goPanelPandoraEfc.Window.GoOn(OpeningOf([.. opened.SelectMany(row => Enumerable.Repeat(GoodOf(row), row.CurCount))]));
            },
            Ended = end =>
            {
                if (end == End.Done)
                    return;
                Screen.ClosePanelPandoraEfc();
                Screen.OpenPopupPdr();
            },
        }.Send();
    }

    static void ShowChests()
    {
        Screen.ClosePopupPdr();
        Screen.OpenPanelPandoraEfc();
    }

    /// <param name="goods">One for each chest.</param>
    internal static IMoment OpeningOf(IReadOnlyList<GoodsGet> goods)
        => goods is [var one] ? new BoxOpening(Prize.Of(one, isAlone: true)) : new BoxesOpening(LocalizationText.GetText("spdg_opened", goods.Count), [.. goods.Select(good => Prize.Of(good, isAlone: false))]);

    /// <summary>The last chest is open, or the player doesn't want to wait for it.</summary>
    void ShowOpened()
    {
        Screen.ClosePanelPandoraEfc();
        Screen.OpenPopupPdrOpen();
        Screen.goPopupPdrOpen.Window.Show(
            iOpenCnt, [.. opened.Select(row => new GoodsGet(row.ItemType, row.SubType, row.ItemCount * row.CurCount))],
            toMail: HasMail, hasMore: Own.PandoraBox > 0 && Batch > 0);
    }

    void BtnPandoraOpenSkipPressed() => Screen.goPanelPandoraEfc.Window.Click();
}
