using System.Collections;
using Engine;

namespace Game;

/// <summary>The offer to turn the evening back: the ways to it, and the ways to accept it.</summary>
public partial class ReinMgr
{
    /// <summary>The land of the next evening, counted from 1, and whether it begins at its first stage.</summary>
    int iReinWorld = 1;
    bool bReinOne;

    /// <summary>For which kind of rebirth the popup was opened.</summary>
    int iReinType = ReinPlan.Normal;

    /// <summary>An operation runs: presses do nothing. A rebirth holds it to its end.</summary>
    bool bLoading = true;

    bool bRein;

    static sPlayData Player => DataMgr.playData;

    protected override void OnCreated()
    {
        curMgr = this;
        bWantGoToShop = bWorldmap = bTutoRein = false; // another player may have signed in
        Attach(bell);
    }

    protected override void OnStarted()
    {
        GameMgr.curMgr?.Hud.goGroupTopBtn.Add(new HexButton { Name = Marks.Rebirth, Left = 14, Top = 138, Hue = Hue.Night, Icon = { Picture = "menu_rebirth" }, OnClick = SBtnReinPressed });
        bLoading = false;
    }

    void Offer(int world, bool fromOne, bool isClosable, int type = ReinPlan.Normal)
    {
        (iReinWorld, bReinOne, iReinType) = (world, fromOne, type);
        if (isClosable)
            GameUIMgr.curMgr?.OpenPopupReinClosable();
        else
            GameUIMgr.curMgr?.OpenPopupRein();
    }

    void ReInitReinPopup()
    {
        shown = Decisive;
        GameUIMgr.curMgr?.goPopupRein.Window.Show(ReinPlan.Now(iReinType, iReinWorld, bReinOne),
            DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.OnlyBonus), hasPaidWays: Player.ReinCount > 0);
    }

    /// <summary>What the points depend on: the stage, and the bonuses.</summary>
    static (long Stage, float Bonus) Decisive => (Player.Stage, ReinPointMgr.Instance.fTotalPercent);

    /// <summary>The same as it was when the offer was last shown; null before the first time.</summary>
    (long Stage, float Bonus)? shown;

    /// <summary>Time goes on behind the offer. A defeat lowers what it brings, as does the end of a boost, and the player decides by what he reads.</summary>
    protected override void OnFrame()
    {
        CheckWorldmapPlay();
        if (shown is { } told && told != Decisive && !bRein && GameUIMgr.curMgr is { } screen && screen.IsOpenPopupRein())
            ReInitReinPopup();
    }

    // Ways to the popup.

    void BtnReinPressed()
    {
        if (bLoading || !MayRebirth())
            return;
        if (bWantGoToShop || GameMgr.SIsEpLastStageClear)
            NextWorldmapPlay();
        else
            Offer(Player.CurWorldmap, fromOne: false, isClosable: true);
    }

    /// <summary>A land is won: on into the next one, which can't be put off.</summary>
    void NextWorldmapPlay()
    {
        if (Player.CurWorldmap < DataMgr.MaxWorld && GameMgr.SIsEpLastStageClear)
            Offer(Player.CurWorldmap + 1, fromOne: false, isClosable: false);
        else
            CurWorldmapPlay();
    }

    /// <summary>Again in the same land. Only where the last one is won, there is nothing else to do.</summary>
    void CurWorldmapPlay() => Offer(Player.CurWorldmap, fromOne: false, isClosable: Player.CurWorldmap < DataMgr.MaxWorld || !GameMgr.SIsEpLastStageClear);

    /// <summary>The lesson opens it, at whatever stage.</summary>
    public void OpenReinForce()
    {
        bTutoRein = true;
        Offer(Player.CurWorldmap, fromOne: false, isClosable: true, ReinPlan.Lesson);
    }

    static bool MayRebirth()
    {
        var least = DataMgr.constData.ReinResetAbail;
        if (Player.Stage >= least)
            return true;
        if (Player.ReinCount <= 0)
            least = Math.Min(least, AdvConnectMgr.StrongNight);
        if (Player.Stage >= least)
            AdvConnectMgr.STeachToTurnBack();
        else
            Dialogs.Show(LocalizationText.GetText("msg_returnmin", least));
        return false;
    }

    // Ways to accept it.

    bool MayStart() => !bLoading && !bRein && Purse.IsOnline() && Purse.IsSettled() && MayRebirth();

    void Begin(int type)
    {
        if (GameMgr.SIsEpLastStageClear && iReinWorld == Player.CurWorldmap && iReinWorld < DataMgr.MaxWorld)
            iReinWorld++; // the land was won while he thought about it
        (bLoading, bRein, bWantGoToShop) = (true, true, false);
        GameUIMgr.curMgr?.ClosePopupReinForce();
        Run(StartRein(type, bReinOne));
    }

    public void BtnStartReinPressed()
    {
        if (MayStart())
            Begin(ReinPlan.Normal);
    }

    public void BtnStartReinDiaPressed()
    {
        if (!MayStart())
            return;
        var price = DataMgr.constData.PRICE_ReinDia;
        if (Player.GameDia >= price)
        {
            GameUIMgr.curMgr?.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_return", DataMgr.constData.F_ReinDia), price, ActionStartReinDia);
            return;
        }
        Purse.OfferDiamonds();
        GameUIMgr.curMgr?.CloseJustPopupRein();
        bWantGoToShop = true;
        if (GameMgr.SIsEpLastStageClear)
            Run(OfferAgain());
    }

    void ActionStartReinDia()
    {
        if (!MayStart())
            return;
        if (Player.GameDia >= DataMgr.constData.PRICE_ReinDia)
            Begin(ReinPlan.ForDiamonds);
        else if (GameUIMgr.curMgr?.IsPopupReinClosable() == true)
            Purse.OfferDiamonds();
        else
            Dialogs.Tell("msg_nodia");
    }

    /// <summary>The lesson is told at a stage that is too low, and nothing keeps it from going on.</summary>
    public void BtnStartReinForce()
    {
        if (bLoading || bRein)
            return;
        _ = Purse.IsOnline();
        bTutoRein = false;
        Begin(ReinPlan.Lesson);
    }

    // A film first.

    public void BtnStartReinAdsPressed()
    {
        if (!MayStart())
            return;
        bLoading = true;
        AllowFilm(false);
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, AdsMgr.ADS_TYPE_REIN, AdsMgr.ZN_REIN, Global.TYPE_REIN,
            DataMgr.GetAvailReinPoint(Player.CurWorldmap, Player.Stage, ReinPlan.ForFilm).ToSentFormat(), 0, 0);
    }

    void ReinAdsComplete() => Begin(ReinPlan.ForFilm);

    void ReinAdsFail()
    {
        bLoading = bRein = false;
        Run(RePressableAds());
    }

    static IEnumerator RePressableAds()
    {
        yield return new WaitForRealSeconds(2);
        AllowFilm(true);
    }

    static void AllowFilm(bool on) => GameUIMgr.curMgr?.goPopupRein.Window.btnReinAds.IsEnabled = on;
}
