using System.Collections;
using Engine;

namespace Game;

/// <summary>A run through a daily dungeon: one battle against the clock. However it ends, the result is reported to the server once.</summary>
public partial class DungeonMgr
{
    /// <summary>Time limit of a run, in seconds of game time.</summary>
    const int PlayTime = 90;

    /// <summary>Seconds that are left.</summary>
    int iDgTick;
    Routine? clock;

    /// <summary>The report of a win. It is made and written into the save file when the battle is won, and sent when the run ends.</summary>
    jDgClearBody? winReport;

    DungeonResult? winAnimation;

    public void BtnDgDiffPressed(int idgdiff)
    {
        if (!Network.IsReachable)
            GameUIMgr.SShowText("msg_checknetwork");
        else if (Player.DgJoin < 1)
            GameUIMgr.SShowText("msg_nojoin");
        else if (PurchaseChecks.RequireNoPendingRequests())
            StartDungeon(idgdiff);
    }

    /// <summary>Shows the field at once. The request for the entry follows, while a door closes over the field.</summary>
    void StartDungeon(int idgdiff)
    {
        PrepareFight(idgdiff);
        GameMgr.curMgr!.StartDungeon(iDgTypeIndex, idgdiff);
    }

    /// <summary>Chooses difficulty and party, and shows the field.</summary>
    internal void PrepareFight(int idgdiff)
    {
        (iDgDiff, iDgClear) = (idgdiff, -1);
        ReCalcDgChar();
        Screen.CloseDgDiffOnly();
        Screen.OpenPanelDgPlay();
        var box = DataMgr.dgTypeList[iDgTypeIndex].EBoxType;
        dailyFight.Show(Icons, $"icon_dungeon{iDgTypeIndex}", LocalizationText.GetText($"dgname{iDgTypeIndex:000}"), LocalizationText.GetText("all_diff", iDgDiff + 1), dgCharList);
        SetTime(PlayTime);
        dailyFight.ShowGains(
            ("icon_artf", $"+{DataMgr.GetDgRewArtf(iDgTypeIndex, iDgDiff).ToStringFormat(0)}"),
            (Global.arStrEBox[box], $"x{DataMgr.GetDgRewEBox(iDgTypeIndex, iDgDiff)}"));
    }

    void DgJoinSuccess()
    {
        iDgClear = 0;
        Player.DgCount++;
        DataMgr.dailyData.DgCnt++;
        AchieveMgr.SReInitItem(Global.COND_DungeonCnt);
        DailyQuestMgr.SReInitItem(Global.COND_DungeonCntDay);
    }

    void DgJoinFail()
    {
        Screen.ClosePanelDgPlay();
        OpenDifficulties(iDgTypeIndex);
    }

    void CheckDgPlayTime() => clock = Run(LoopDgPlayTime());

    IEnumerator LoopDgPlayTime()
    {
        var second = new WaitForSeconds(1);
        iDgTick = PlayTime;
        while (iDgTick > 0)
        {
            yield return second;
            SetTime(iDgTick - 1);
        }
        GameMgr.curMgr!.EnemyWin();
    }

    void SetTime(int seconds)
    {
        iDgTick = seconds;
        dailyFight.Clock.Text = StringMgr.GetTimeStringMin(seconds);
    }

    void AddClear()
    {
        clock?.Stop();
        iDgClear++;
        Player.DgWinCount++;
        DataMgr.dailyData.DgWinCnt++;
        winReport = new() { Type = iDgTypeIndex, DgDiff = iDgDiff, AddArtfPoint = ArtfPointMgr.Instance.fTotalPercent, BattleChar = [.. dgCharList.Select(character => character.ID)] };
        UnconfirmedRequests.Save(Global.URL_DgClear, winReport); // the program may end while the win is shown
        var box = DataMgr.dgTypeList[iDgTypeIndex].EBoxType;
        PreloadWin($"dgname{iDgTypeIndex:000}", DataMgr.dungeonDataWList[iDgTypeIndex][iDgDiff].SubType,
            new("icon_artf", BigInteger.ToInt64(DataMgr.GetDgRewArtf(iDgTypeIndex, iDgDiff)), Palette.Mint, MaxPieces: 16),
            new(Global.arStrEBox[box], DataMgr.GetDgRewEBox(iDgTypeIndex, iDgDiff), Palette.Gold, MaxPieces: 3));
    }

    /// <summary>Gives the field back, and shows and reports the result. A second call reports nothing.</summary>
    public void FinishDungeon()
    {
        var (wasRunning, isWon) = (iDgClear >= 0, iDgClear > 0);
        iDgClear = -1;
        clock?.Stop();
        GameMgr.curMgr!.FinishDungeon();
        Screen.ClosePanelDgPlay();
        if (!wasRunning)
            return;
        if (isWon)
            Win();
        else
        {
            Run(SvPostDgFail(iDgTypeIndex, iDgDiff));
            ShowLoss();
        }
        OpenDifficulties(iDgTypeIndex);
    }

    /// <param name="place">Key of the dungeon's name.</param>
    /// <param name="subtype">The kind of attacks to which the enemies are immune, see <see cref="ShowImmunity"/>.</param>
    void PreloadWin(string place, int subtype, params Loot[] loot)
    {
        winAnimation = new(LocalizationText.GetText(place), LocalizationText.GetText("all_diff", iDgDiff + 1), LocalizationText.GetText("all_clear"), loot)
        {
            Note = LocalizationText.GetText(ImmunityOf(subtype)),
        };
        Screen.goPopupDgResult.Window.PreloadWin(winAnimation);
    }

    void ShowWin()
    {
        Screen.OpenPopupDgResult();
        Screen.goPopupDgResult.Window.ShowWin(winAnimation!);
    }

    static void ShowLoss()
    {
        Screen.OpenPopupDgResult();
        Screen.goPopupDgResult.Window.ShowLoss();
    }

    void Win()
    {
        AlertSubscriber(iDgDiff);
        Run(SvPostDgClear(winReport!));
        ShowWin();
    }

    // The two reports of daily dungeons treat errors in their own way: these are encrypted, a blocked player keeps his data, and an invalid request shows
    // its code instead of the text that ModeRequest sets.

    static IEnumerator SvPostDgClear(jDgClearBody run) => new ModeRequest<JsonEBoxGoodsData>(Global.URL_DgClear)
    {
        Body = run,
        MustBeDelivered = true,
        HasEncryptedErrors = true,
        SignsOutBlocked = false,
        ErrorTexts = { [eErrorCode.ERROR_503_INVALID_REQUEST] = FailureTexts.CodeAndMessage },
        IsComplete = reply => reply is { equipData: not null, goods: not null },
        Done = reply =>
        {
            foreach (var id in run.BattleChar)
                DataMgr.CharOf(id)!.DgWin++;
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
        },
    }.Send();

    static IEnumerator SvPostDgFail(int idgtype, int idgdiff) => new ModeRequest<ErrorCodeMsg>(Global.URL_DgFail)
    {
        Body = new jIdLvBody(idgtype, idgdiff),
        MustBeDelivered = true,
        HasEncryptedErrors = true,
        SignsOutBlocked = false,
        ErrorTexts = { [eErrorCode.ERROR_503_INVALID_REQUEST] = FailureTexts.CodeAndMessage },
        IsComplete = reply => reply.code == 0,
    }.Send();
}
