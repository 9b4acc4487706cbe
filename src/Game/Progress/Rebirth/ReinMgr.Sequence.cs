using System.Collections;
using System.Globalization;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>The course of a rebirth, behind a cover. Game time stands still meanwhile.</summary>
public partial class ReinMgr
{
    static readonly Wait Fade = new WaitForRealSeconds(CoverRein.Duration);

    readonly SoundPlayer bell = new();

    static CoverRein? Cover => GameUIMgr.curMgr?.coverRein;

    /// <param name="ireintype">The kind of rebirth, one of the constants of <see cref="ReinPlan"/>.</param>
    /// <param name="breturn1">The next run begins at stage 1. Its world map is <see cref="iReinWorld"/>.</param>
    IEnumerator StartRein(int ireintype, bool breturn1)
    {
        if (Global.bForceQuit)
            yield break;
        Log.Message("-StartRein");
        AdvConnectMgr.SSkipScenario();
        GTimeMgr.Instance.PauseTime();
        Cover?.SetMainText(LocalizationText.GetText("return_now"));
        SetCoverText("return_now1");
        Cover?.PlayCover();
        bell.Track = DataMgr.GetSound("rebirth");
        bell.Play();
        yield return Fade;
        SettingsMgr.SBattleSoundOff();
        SettingsMgr.SBgmSoundOff();
        if (ConnectDBMgr.curMgr is { } save)
            yield return save.CoSaveData();

        var plan = ReinPlan.Now(ireintype, iReinWorld, breturn1);
        var summary = Summary(plan);
        SetCoverText("return_now2");
        var outcome = RequestOutcome.Failed;
        yield return SvPostRein(plan, ended: result => outcome = result).Send();
        if (outcome != RequestOutcome.Done)
        {
            ReturnAfterFailure(outcome);
            yield break;
        }
        SetCoverText("return_now5");
        yield return null; // the work is spread over several frames, so that the cover's animation doesn't stop
        yield return UpdateScreens(plan);
        PrepareNewIconWindow();
        AutoPopupMgr.SCancel(AutoPopup.Absence); // it is about the run that has just ended
        GameUIMgr.curMgr?.OpenPopupReturnResult(summary, news);
        Cover?.PlayCoverReverse();
        GTimeMgr.Instance.ResumeTime();
        yield return null; // a story of the new stage begins a frame after the result
        DataMgr.CalcScenarioIndex();
        GameMgr.curMgr?.CheckScenario(Player.Stage);
        GameMgr.SSetScenarioInfo(); // another world map has other stories, or none
        SoundsOn();
        PvpMgr.SSetHomeBtn(); // the new world map may have unlocked the arena
        yield return Fade;
        GameMgr.curMgr?.bEpLastStageClear = false;
        GameMgr.ResetGold(); // takes what errands and battle have paid since the rebirth, so that each run begins with the same gold
        Finish();
        AdvConnectMgr.SOnTutoCheck(AdvConnectMgr.RebirthStep);
    }

    /// <param name="key">A text key. The numbers in these keys don't tell the order of the texts.</param>
    static void SetCoverText(string key) => Cover?.SetSubText(LocalizationText.GetText(key));

    /// <summary>
    /// The server carries out a rebirth only once, however often the request arrives. The reply is used even if this screen has closed meanwhile.
    /// The request isn't queued: otherwise a lost one would be repeated later by itself, and would end the run that the player has begun since.
    /// </summary>
    static Request<JsonReinResultData> SvPostRein(ReinPlan plan, Action<RequestOutcome> ended) => new(Global.URL_ReinReturn)
    {
        Body = BodyOf(plan),
        Tries = 3,
        FailureTexts = new() // of these failures only an unreadable reply ends the program; after the others the player can try again
        {
            Code = "msg_loaddatarestart\n({0}: {1})",
            Parse = new("msg_loaddatarestart\n(Parse Error)", SingleMgr.Instance.GameFinishOnly),
            Data = new("msg_loaddatarestart\n(Data Error)", SingleMgr.Instance.GameFinishOnly),
        },
        ErrorTexts =
        {
            [ERROR_503_INVALID_REQUEST] = new("error_invalidrequest", OnlyAfterLastTry: true),
            [ERROR_503_INVALID_DATA] = new("error_invaliddata", OnlyAfterLastTry: true),
        },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = reply => reply is { goods.HasDiamonds: true, operatorDatas: not null, playData: not null },
        Done = reply => ApplyRebirth(plan, reply),
        Ended = ended,
    };

    static JsonReinMainData BodyOf(ReinPlan plan) => new(
        type: plan.Type == ReinPlan.Tutorial ? ReinPlan.Normal : plan.Type, // the server only knows the kinds of the offer
        plan.Points,
        boxesGranted: 0,
        Player, DataMgr.stageDatas, DataMgr.equipData, DataMgr.dailyData,
        pointsBefore: Player.GameReinPoint.ToSentFormat(),
        pointsGranted: plan.Points.ToSentFormat(),
        DataMgr.charDataList)
    {
        ReturnWorldmap = plan.World,
        ReturnStage = plan.Stage,
    };

    /// <summary>Updates the screens after the rebirth, one in each frame.</summary>
    IEnumerator UpdateScreens(ReinPlan plan)
    {
        GameUIMgr.curMgr?.ClosePanelWorldMap();
        QuestMgr.curMgr?.ResetItems();
        yield return null;
        CharMgr.curMgr?.ResetItems();
        SetCoverText("return_now4");
        yield return null;
        SetCoverText("return_now6");
        if (GameMgr.curMgr is { } stages)
            yield return stages.AnotherStageOne(plan.Stage); // prepares the stage at which the new run begins
        SReInitOpInfo();
    }

    /// <summary>Returns to the game after a failure. After a fatal error the program is about to end, so time stays paused.</summary>
    void ReturnAfterFailure(RequestOutcome outcome)
    {
        Cover?.PlayCoverReverse();
        if (!Global.bForceQuit)
            AdvConnectMgr.SOnTutoCheck(AdvConnectMgr.RebirthStep); // the tutorial goes on without its rebirth
        var gameGoesOn = outcome == RequestOutcome.Failed;
        if (gameGoesOn)
        {
            GTimeMgr.Instance.ResumeTime();
            SoundsOn();
        }
        Finish();
        if (gameGoesOn && GameMgr.SIsEpLastStageClear)
            Run(OfferAgain());
    }

    /// <summary>
    /// Opens the offer again after the last stage of a world map, as only a rebirth leads on from there.
    /// Waits until the player has closed the error, and does nothing while he is in the shop.
    /// </summary>
    IEnumerator OfferAgain()
    {
        bWantGoToShop = true; // the offer still has to open again; when it opens, it clears this flag
        while (GameUIMgr.curMgr is { IsDialogOpen: true })
            yield return null;
        if (bWantGoToShop && GameUIMgr.curMgr is { iCurMenu: not GameUIMgr.Menu_Shop })
            NextWorldmapPlay();
    }

    /// <summary>
    /// Ends the program if the server has carried out a rebirth whose reply never arrived. For the server that run is over, so everything played in it since
    /// would be lost. The next start continues after the rebirth.
    /// </summary>
    /// <param name="rebirths">Number of rebirths that the server has stored.</param>
    public static void SCheckRebirthCount(long rebirths)
    {
        if (rebirths > Player.ReinCount)
            Dialogs.ShowText("msg_networkrestart", SingleMgr.Instance.GameFinishOnly);
    }

    static void SoundsOn()
    {
        SettingsMgr.SBgmSoundOn();
        if (!GameUIMgr.SIsIndex)
            SettingsMgr.SBattleSoundOn();
    }

    void Finish() => bRein = bWorldmap = bWantGoToShop = bLoading = false;

    /// <summary>The figures of the run for the result. Computed before the rebirth resets them.</summary>
    static string[] Summary(ReinPlan plan)
    {
        var storedStart = Preferences.GetText(Global.PREFS_ReturnTime, "-1");
        var hasStart = long.TryParse(storedStart, CultureInfo.InvariantCulture, out var ticks) && ticks >= 0;
        var start = hasStart ? new DateTime(ticks) : DataMgr.SignInTime;
        var duration = TimeUtils.DT_Now - start;
        var unlockedErrands = Array.FindLastIndex(DataMgr.questDataList, quest => quest.Level >= 1) + 1;
        return
        [
            Numbers.Text($"{Player.Stage:#,0}"),
            Numbers.Text($"{Player.StageRein:#,0}"), // the best stage of earlier runs; StageBest has already risen during this one
            Numbers.Text($"{Player.ReinCount + 1:#,0}"),
            StringMgr.GetTimeString((long)duration.TotalSeconds),
            $"{unlockedErrands}",
            plan.Points.ToStringFormat(0),
        ];
    }
}
