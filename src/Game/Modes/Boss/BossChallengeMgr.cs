using Engine;

namespace Game;

/// <summary>
/// The boss challenge (Long Night): its screen, its time, and the player's results. Its card <c>goBtnBoss</c> is shown as long as it is open.
/// </summary>
public partial class BossChallengeMgr : Node, IScreenMgr
{
    readonly EventCard goBtnBoss = new(Palette.Crimson), goBtnShop = new(Palette.Azure);

    public static BossChallengeMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShopEvent();
    public static void SBtnBossOpen() => curMgr?.BtnBossOpen();
    public static void SBtnBossShop() => curMgr?.BtnBossShop();
    public static void SSetBossChallenge() => curMgr?.SetBossChallenge();
    public static void SCheckBossChallenge() => curMgr?.CheckBossChallenge();
    public static void SCloseBossChallenge(bool bmsgpopup) => curMgr?.CloseBossChallenge(bmsgpopup);
    public static void SReInitShopItems(dCoinShopData[] rows, jShopData[] bought) => curMgr?.ReInitShopItems(rows, bought);
    public static void SResetBossChallengeAds() => curMgr?.ResetBossChallengeAds();

    /// <summary>To be called when the advertisement for the attack bonus was watched, or wasn't.</summary>
    public static void SSuccBossChallengeAtk() => curMgr?.SuccBossChallengeAtk();
    public static void SFailBossChallengeAtk() => curMgr?.FailBossChallengeAtk();

    public static void SSetBsChJoin() => curMgr?.SetBsChJoin();
    public static void SSetHaveGoods() => curMgr?.SetHaveGoods();

    /// <param name="charids">The party, -1 for an empty place.</param>
    public static void SStartChallenge(int[] charids) => curMgr?.StartChallenge(charids);

    static ChallengeRun? CurrentRun => GameMgr.curMgr?.CurrentRun as ChallengeRun;

    // Called by the battle

    /// <inheritdoc cref="ChallengeRun.SetChallengeCalc"/>
    public static void SSetChallengeCalc() => CurrentRun?.SetChallengeCalc();

    /// <inheritdoc cref="ChallengeRun.UpdateBossHp"/>
    public static void SUpdateBossHp(float fhp) => CurrentRun?.UpdateBossHp(fhp);
    public static void SUpdateCharHp(int index, BigInteger bihpbattle, float fhp) => CurrentRun?.UpdateCharHp(index, bihpbattle, fhp);
    public static void SAddCharDeal(int index, BigInteger bideal) => CurrentRun?.AddCharDeal(index, bideal);
    public static void SAddReward(int irewunit) => CurrentRun?.AddReward(irewunit);

    public static string SGetBgName() => Difficulty?.BgName ?? "";

    /// <summary>The name of the difficulty.</summary>
    public static string SGetStageName() => LocalizationText.GetText(DifficultyKey);

    /// <summary>Whether a boss challenge is going on now.</summary>
    internal static bool IsOpen
        => DataMgr.bossChallenge is { ID: >= 0 } challenge && challenge.EndAt > TimeUtils.DT_Now && DataMgr.playBsChData != null
            && DataMgr.bsChGroup != null;

    /// <summary>
    /// True from the beginning of a boss challenge until <see cref="CloseBossChallenge"/> has handled its end. <see cref="IsOpen"/> becomes false by the
    /// clock alone.
    /// </summary>
    bool IsCardShown => goBtnBoss.Active;

    /// <summary>Whether the player sees the panel of an open boss challenge. The game screen may have closed before the result of a run arrives.</summary>
    static bool IsPanelShown => IsOpen && GameUIMgr.curMgr?.IsOpenBoss() == true;

    /// <summary>The difficulty, which depends on how far the player has come. Null without a boss challenge.</summary>
    static jBsChGroupData? Difficulty => DataMgr.bossChallenge.ID >= 0 ? DataMgr.bsChGroup : null;

    /// <summary>The player's results and entries.</summary>
    static jPlayBsChData Own => DataMgr.playBsChData!;

    static int DifficultyIndex
        => Math.Max(0, Array.FindIndex(DataMgr.bsChRewards ?? [], group => group.ID == DataMgr.playBsChData?.ChallengeGroup));

    static string DifficultyKey => $"bsch_group{DifficultyIndex}";

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    internal static sEnemyData BossOf(int wave)
    {
        var bosses = Difficulty!.Enemies;
        var index = DataMgr.BossIDToIndex(bosses[wave % bosses.Length]);
        return DataMgr.bossEnemyList[Math.Max(0, index)]; // the first one for a boss that this version of the game doesn't have
    }

    ChallengeScreen mainScreen
        => field ??= Screen.groupPanelBossMain.Add(new ChallengeScreen(Screen.ClosePanelBoss, Screen.OpenPopupChallengeHelp, BtnBossShop, BtnShowReward, BtnBossChallengeGo));

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        (goBtnBoss.OnClick, goBtnShop.OnClick) = (BtnBossOpen, BtnBossShop);
        DungeonMgr.curMgr!.AddEvent(goBtnBoss);
        DungeonMgr.curMgr.AddEvent(goBtnShop);
        goBtnShop.Show("bsch_shop", atlas: null, "menu_shop");
        SetBossChallenge();
    }

    /// <summary>Shows the boss challenge if another one has begun, or closes it if it is over.</summary>
    public void SetBossChallenge()
    {
        if (!IsOpen)
        {
            CloseBossChallenge(bmsgpopup: false);
            ShowShopCard();
            return;
        }
        goBtnBoss.Show("all_bsch", DataMgr.Instance.GetAtlasEnemyIcon(), BossOf(0).Path);
        goBtnBoss.Active = true;
        ShowShopCard();
        ShowMain();
        CheckBossChallenge();
    }

    void ShowMain()
    {
        if (!Screen.IsOpenBoss())
            return;
        mainScreen.Show(Difficulty!.BgName, BossOf(0).Path, DifficultyKey);
        SetBsChJoin();
        SetHaveGoods();
        InitRank();
        if (dtRankInit <= TimeUtils.DT_Now)
            Run(SvGetBsChRank());
    }

    /// <summary>Shows the shop's own card between two boss challenges. During one the shop is opened from there.</summary>
    void ShowShopCard() => goBtnShop.Active = !IsCardShown && Wares.Length > 0;

    public void SetBsChJoin()
    {
        if (IsPanelShown)
            mainScreen.Entries = Numbers.Text($"{Own.BossJoin:#,0}/{DataMgr.bossChallenge.BossJoinMax:#,0}");
    }

    void SetHaveGoods()
    {
        var coins = Numbers.Text($"{DataMgr.playData.ChallengeCoin:#,0}");
        if (Screen.IsOpenBoss())
            mainScreen.Coins = coins;
        if (Screen.IsOpenCoinShop())
            coinShop.Coins = coins;
    }

    /// <summary>Called each second. Shows the time that is left, and closes the boss challenge at its end.</summary>
    public void CheckBossChallenge()
    {
        if (!IsCardShown)
            return;
        if (!IsOpen)
        {
            CloseBossChallenge(bmsgpopup: false);
            return;
        }
        goBtnBoss.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(DataMgr.bossChallenge.EndAt));
        if (Screen.IsOpenBoss())
            mainScreen.TimeLeft = goBtnBoss.TimeLeft;
    }

    /// <summary>Closes the boss challenge at its end; a second call does nothing. A run in progress ends without a score.</summary>
    public void CloseBossChallenge(bool bmsgpopup)
    {
        if (!IsCardShown)
            return;
        goBtnBoss.Active = false;
        ShowShopCard();
        var run = CurrentRun;
        run?.FinishBossChallenge();
        ResetBossChallengeAds(); // also without a run, otherwise the next challenge could begin with fewer tries
        if (run is { IsAllowed: true } || bmsgpopup)
            GameUIMgr.SShowText("msg_prepareopen");
        if (!Screen.IsOpenBoss())
            return;
        Screen.OpenBossMain(); // the main view takes the place of a fight before the panel closes
        Screen.ClosePanelBoss();
        Screen.ClosePopupChallengeStart();
        Screen.ClosePopupChallengeRew();
        if (PartyMgr.SGetMode() == PartyMgr.MODE_BOSS)
            Screen.ClosePanelParty();
    }

    public void BtnBossOpen() => IfOpen(() =>
    {
        PreloadBoss();
        Screen.OpenPanelBoss();
        Screen.OpenBossMain();
        ShowMain();
        CheckBossChallenge();
    });

    void LoopShopEvent()
    {
        CheckBossChallenge();
        LoopShop();
    }

    void IfOpen(Action act)
    {
        if (IsOpen)
            act();
        else if (IsCardShown)
            CloseBossChallenge(bmsgpopup: true);
        else
            GameUIMgr.SShowText("msg_prepareopen");
    }
}
