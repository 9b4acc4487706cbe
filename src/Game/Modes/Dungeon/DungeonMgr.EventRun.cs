using System.Collections;
using Engine;

namespace Game;

/// <summary>A run through the event dungeon. Only a won one is told to the server: the entry was paid at the door.</summary>
public partial class DungeonMgr
{
    public void BtnEvDgDiffPressed(int idgdiff) => IfOpen(() =>
    {
        if (!Network.IsReachable)
            Tell("msg_checknetwork");
        else if (DataMgr.mine.IsWinAsked)
            Tell("msg_networknst");
        else if (Progress.DgJoin < 1)
            Tell("msg_nojoin");
        else
            StartEvDungeon(idgdiff);
    });

    void StartEvDungeon(int idgdiff)
    {
        (iDgDiff, iDgClear) = (idgdiff, -1);
        ReCalcDgChar();
        Screen.OpenEvDgPlay();
        var stage = DataMgr.evDgStageList[idgdiff];
        eventFight.Show(Icons, $"{idgdiff + 1}", LocalizationText.GetText(Event.DgName), LocalizationText.GetText("all_diff", idgdiff + 1), dgCharList);
        eventFight.ShowGains((Chaos, $"+{stage.RewConst:#,0}"));
        GameMgr.curMgr!.StartEvDungeon(Event.ID, iDgDiff, Progress.DgJoin, 0);
    }

    void EvDgJoinSuccess()
    {
        iDgClear = 0;
        SetEvDgJoin();
    }

    void EvDgJoinFail() => Screen.OpenEvDgDiff();

    void AddClearEvDg() => iDgClear++;

    /// <inheritdoc cref="FinishDungeon"/>
    public void FinishEvDungeon()
    {
        var clears = iDgClear;
        iDgClear = -1;
        GameMgr.curMgr!.FinishEvDungeon();
        Screen.OpenEvDgDiff();
        if (!IsEventOpen)
        {
            Screen.ClosePanelEvDg();
            if (clears >= 0)
                Tell("msg_prepareopen");
        }
        else if (clears > 0)
        {
            Run(SvPostEvDgClear(Event.ID, iDgDiff));
            ShowWin(Event.DgName, new Loot(Chaos, DataMgr.evDgStageList[iDgDiff].RewConst, Tone.Coral, 12));
        }
        else if (clears == 0)
            ShowLoss();
    }

    IEnumerator SvPostEvDgClear(int idgtype, int idgdiff) => new ModeRequest<jPlayEvDgData>(Global.URL_EvDgClear, isWin: true)
    {
        Body = new jDgClearBody { Type = idgtype, DgDiff = idgdiff, AddArtfPoint = 0 },
        IsComplete = reply => reply.arRewCount != null,
        Done = reply =>
        {
            DataMgr.LoadPlayEvDgData(reply);
            Screen.bOpenRate = reply.DgJoin == 0;
            SetEventDungeonPlay();
        },
    }.Send();
}
