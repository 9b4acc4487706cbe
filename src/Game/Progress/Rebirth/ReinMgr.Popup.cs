using System.Collections;
using Engine;

namespace Game;

/// <summary>The offer of a rebirth: when it opens, and the buttons that accept it.</summary>
public partial class ReinMgr
{
    /// <summary>Number of the next run's world map, from 1.</summary>
    int iReinWorld = 1;

    /// <summary>The next run begins at stage 1.</summary>
    bool bReinOne;

    /// <summary>The kind of rebirth for which the popup was opened.</summary>
    int iReinType = ReinPlan.Normal;

    /// <summary>An operation runs, and presses do nothing.</summary>
    bool bLoading = true;

    /// <summary>A rebirth runs.</summary>
    bool bRein;

    static sPlayData Player => DataMgr.playData;

    protected override void OnCreated()
    {
        curMgr = this;
        bWantGoToShop = bWorldmap = bTutoRein = false; // static, so they may still be set from the last game screen
        Attach(bell);
    }

    protected override void OnStarted()
    {
        GameMgr.curMgr?.Hud.goGroupTopBtn.Add(new HexButton { Name = LessonButtons.Rebirth, Left = 14, Top = 138, Hue = Hue.Night, Icon = { Picture = "menu_rebirth" }, OnClick = SBtnReinPressed });
        bLoading = false;
    }

    void OfferRebirth(int world, bool fromStage1, bool isClosable, int type = ReinPlan.Normal)
    {
        (iReinWorld, bReinOne, iReinType) = (world, fromStage1, type);
        if (isClosable)
            GameUIMgr.curMgr?.OpenPopupReinClosable();
        else
            GameUIMgr.curMgr?.OpenPopupRein();
    }

    void ReInitReinPopup()
    {
        shownBasis = PointBasis;
        GameUIMgr.curMgr?.goPopupRein.Window.Show(
            ReinPlan.Now(iReinType, iReinWorld, bReinOne),
            bonus: DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.OnlyBonus),
            isFirst: Player.ReinCount <= 0);
    }

    /// <summary>The values that the points depend on.</summary>
    static (long Stage, float Bonus) PointBasis => (Player.Stage, ReinPointMgr.Instance.fTotalPercent);

    /// <summary>These values when the offer was last shown; null before the first time.</summary>
    (long Stage, float Bonus)? shownBasis;

    protected override void OnFrame()
    {
        CheckWorldmapPlay();
        // A defeat or the end of a boost lowers the points of the open offer.
        var isOutdated = shownBasis != null && shownBasis != PointBasis;
        if (isOutdated && !bRein && GameUIMgr.curMgr is { } screen && screen.IsOpenPopupRein())
            ReInitReinPopup();
    }

    // When the offer opens

    void BtnReinPressed()
    {
        if (!bLoading && RequireStageOrTeach())
            NextWorldmapPlay(); // opens the offer
    }

    /// <summary>Whether the present world map is the last of the game. <c>MaxWorldmap</c> is only the furthest that the player has reached.</summary>
    static bool IsInLastWorld => Player.CurWorldmap >= DataMgr.MaxWorld;

    /// <summary>Whether the present world map was just won. The next rebirth then has to lead on: after any other it would have to be won again.</summary>
    static bool MustGoOn => GameMgr.SIsEpLastStageClear && !IsInLastWorld;

    /// <summary>When the last stage is won: offers a rebirth into the next world map, which can't be closed. Otherwise offers one in the present map.</summary>
    void NextWorldmapPlay()
    {
        if (MustGoOn)
            OfferRebirth(Player.CurWorldmap + 1, fromStage1: false, isClosable: false);
        else
            CurWorldmapPlay();
    }

    /// <summary>Offers a rebirth in the present world map. After the last stage of the last one the offer can't be closed.</summary>
    void CurWorldmapPlay()
    {
        var hasWonLastWorld = IsInLastWorld && GameMgr.SIsEpLastStageClear;
        OfferRebirth(Player.CurWorldmap, fromStage1: false, isClosable: !hasWonLastWorld);
    }

    /// <summary>Opens the offer for the tutorial, whatever the stage.</summary>
    public void OpenReinForce()
    {
        bTutoRein = true;
        // Closable, so that it closes with all other popups once the lesson is over. Until then the player sees no close mark.
        OfferRebirth(Player.CurWorldmap, fromStage1: false, isClosable: true, ReinPlan.Tutorial);
    }

    /// <summary>
    /// Whether the player has reached the stage from which on a rebirth is possible. Otherwise shows a message, or starts the lesson of the first rebirth,
    /// which is possible earlier.
    /// </summary>
    static bool RequireStageOrTeach()
    {
        var minimum = DataMgr.constData.ReinResetAbail;
        if (Player.Stage >= minimum)
            return true;
        var isFirst = Player.ReinCount <= 0;
        if (isFirst && Player.Stage >= AdvConnectMgr.RebirthLessonStage)
            AdvConnectMgr.STeachRebirth();
        else
        {
            var shownMinimum = isFirst ? Math.Min(minimum, AdvConnectMgr.RebirthLessonStage) : minimum;
            Dialogs.Show(LocalizationText.GetText("msg_returnmin", shownMinimum));
        }
        return false;
    }

    // Buttons that accept it

    /// <summary>Whether a rebirth can start now. Otherwise shows what is missing, or starts the lesson.</summary>
    bool RequireReady() => !bLoading && !bRein && PurchaseChecks.RequireOnline() && PurchaseChecks.RequireNoPendingRequests() && RequireStageOrTeach();

    void Begin(int type)
    {
        if (MustGoOn)
            (iReinWorld, bReinOne) = (Player.CurWorldmap + 1, false); // the last stage may have been won while another offer was open
        (bLoading, bRein, bWantGoToShop) = (true, true, false);
        GameUIMgr.curMgr?.ClosePopupReinForce();
        Run(StartRein(type, bReinOne));
    }

    public void BtnStartReinPressed()
    {
        if (RequireReady())
            Begin(ReinPlan.Normal);
    }

    public void BtnStartReinDiaPressed()
    {
        if (!RequireReady())
            return;
        var price = DataMgr.constData.PRICE_ReinDia;
        if (Player.GameDia >= price)
        {
            GameUIMgr.curMgr?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_return", DataMgr.constData.F_ReinDia), price, ActionStartReinDia);
            return;
        }
        PurchaseChecks.OfferDiamonds();
        GameUIMgr.curMgr?.CloseJustPopupRein(); // also hides an offer that the player can't close
        // The flag says that the offer still has to open again. It only does so after the last stage, where nothing but a rebirth leads on: through
        // GameUIMgr.ReturnToRebirth when the player comes back from the shop, through OfferAgain when he doesn't go there.
        bWantGoToShop = true;
        if (GameMgr.SIsEpLastStageClear)
            Run(OfferAgain());
    }

    void ActionStartReinDia()
    {
        if (!RequireReady())
            return;
        if (Player.GameDia >= DataMgr.constData.PRICE_ReinDia) // checked again: the diamonds may have changed while the question was open
            Begin(ReinPlan.ForDiamonds);
        else if (GameUIMgr.curMgr?.IsPopupReinClosable() == true)
            PurchaseChecks.OfferDiamonds();
        else
            Dialogs.ShowText("msg_nodia"); // doesn't lead to the shop: this offer can't be closed, and would cover it
    }

    /// <summary>Starts the rebirth of the tutorial. It needs no minimum stage and isn't stopped by a missing network.</summary>
    public void BtnStartReinForce()
    {
        if (bLoading || bRein)
            return;
        _ = PurchaseChecks.RequireOnline(); // only for its message
        bTutoRein = false;
        Begin(ReinPlan.Tutorial);
    }

    // Rebirth with an advertisement

    public void BtnStartReinAdsPressed()
    {
        if (!RequireReady())
            return;
        bLoading = true;
        SetAdsButtonEnabled(false);
        var points = DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.ForAds);
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_REIN, AdsMgr.ZN_REIN, igetrewtype: Global.TYPE_REIN, strgetrewcnt: points.ToSentFormat());
    }

    void ReinAdsComplete() => Begin(ReinPlan.ForAds);

    void ReinAdsFail()
    {
        bLoading = bRein = false; // no rebirth begins
        Run(RePressableAds());
    }

    static IEnumerator RePressableAds()
    {
        yield return new WaitForRealSeconds(2); // meanwhile the next advertisement loads
        SetAdsButtonEnabled(true);
    }

    static void SetAdsButtonEnabled(bool on) => GameUIMgr.curMgr?.goPopupRein.Window.btnReinAds.IsEnabled = on;
}
