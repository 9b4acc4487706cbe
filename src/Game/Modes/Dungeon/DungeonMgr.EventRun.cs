using System.Collections;
using Engine;

namespace Game;

/// <summary>A run through the event dungeon. The server counts the entry when it begins, and afterwards is only told of a win.</summary>
public partial class DungeonMgr
{
    public void BtnEvDgDiffPressed(int idgdiff) => IfEventOpen(() =>
    {
        if (!Network.IsReachable)
            GameUIMgr.SShowText("msg_checknetwork");
        else if (Progress.DgJoin < 1)
            GameUIMgr.SShowText("msg_nojoin");
        else if (PurchaseChecks.RequireNoPendingRequests())
            StartEvDungeon(idgdiff);
    });

    void StartEvDungeon(int idgdiff)
    {
        (iDgDiff, iDgClear) = (idgdiff, -1);
        ReCalcDgChar();
        Screen.OpenEvDgPlay();
        var stage = DataMgr.evDgStageList[idgdiff];
        eventFight.Show(Icons, $"{idgdiff + 1}", LocalizationText.GetText(Event.DgName), LocalizationText.GetText("all_diff", idgdiff + 1), dgCharList);
        eventFight.ShowGains((TokenIcon, Numbers.Text($"+{stage.RewConst:#,0}")));
        GameMgr.curMgr!.StartEvDungeon(Event.ID, iDgDiff, Progress.DgJoin, ilefttime: 0); // its entries come back with a new day, not after a time
    }

    void EvDgJoinSuccess()
    {
        iDgClear = 0;
        SetEvDgJoin();
    }

    void EvDgJoinFail() => Screen.OpenEvDgDiff();

    void AddClearEvDg()
    {
        iDgClear++;
        winReport = new() { Type = Event.ID, DgDiff = iDgDiff, AddArtfPoint = 0 };
        UnconfirmedRequests.Save(Global.URL_EvDgClear, winReport); // the program may end while the win is shown
        var stage = DataMgr.evDgStageList[iDgDiff];
        PreloadWin(Event.DgName, stage.SubType, new Loot(TokenIcon, stage.RewConst, Palette.Coral, MaxPieces: 12));
    }

    /// <inheritdoc cref="FinishDungeon"/>
    public void FinishEvDungeon()
    {
        var (wasRunning, isWon) = (iDgClear >= 0, iDgClear > 0);
        iDgClear = -1;
        GameMgr.curMgr!.FinishEvDungeon();
        Screen.OpenEvDgDiff();
        if (!IsEventOpen)
            CloseAfterEvent(wasRunning, isWon);
        else if (isWon)
        {
            Run(SvPostEvDgClear(winReport!));
            ShowWin();
        }
        else if (wasRunning)
            ShowLoss();
    }

    /// <summary>Closes the screen, as the event is over. A win no longer counts, so what <see cref="AddClearEvDg"/> has prepared is dropped.</summary>
    static void CloseAfterEvent(bool wasRunning, bool isWon)
    {
        Screen.ClosePanelEvDg();
        if (wasRunning)
            GameUIMgr.SShowText("msg_prepareopen");
        if (isWon)
        {
            ConnectDBMgr.DeleteUnconfirmed(Global.URL_EvDgClear);
            Screen.goPopupDgResult.Window.ForgetWin();
        }
    }

    IEnumerator SvPostEvDgClear(jDgClearBody run) => new ModeRequest<jPlayEvDgData>(Global.URL_EvDgClear)
    {
        Body = run,
        MustBeDelivered = true,
        IsComplete = reply => reply.arRewCount != null,
        Done = reply =>
        {
            DataMgr.LoadPlayEvDgData(reply);
            Screen.bOpenRate |= reply.DgJoin == 0; // asks for a rating after the last entry of a day
            SetEventDungeonPlay();
        },
    }.Send();
}
