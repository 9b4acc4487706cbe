namespace Game;

/// <summary>The places in the game that offer advertisements, and the callbacks of their features.</summary>
public partial class AdsMgr
{
    /// <summary>The zones, places that offer advertisements. Those of the caravan are its packs for a day (D) and for a week (W).</summary>
    public const int
        ADS_TYPE_ETC = 0,
        ADS_TYPE_SHOP_ACCEL = 1, ADS_TYPE_BATTLE_ACCEL = 2, ADS_TYPE_SHOP_GOLD = 3, ADS_TYPE_BATTLE_GOLD = 4, ADS_TYPE_SHOP_DIA = 5,
        ADS_TYPE_FLY = 6, ADS_TYPE_REIN = 7, ADS_TYPE_BATTLE_DIA = 8, ADS_TYPE_AUTO_QUEST = 9, ADS_TYPE_SHOP_DREAM = 10,
        ADS_TYPE_BOOTY_REFRESH = 11, ADS_TYPE_BSCH_BUFF = 12, ADS_TYPE_SHOP_DGFULL = 13, ADS_TYPE_OPEN_QUEST = 14, ADS_TYPE_DG_JOIN = 15,
        ADS_TYPE_CARAVAN_D3 = 16, ADS_TYPE_CARAVAN_W1 = 17, ADS_TYPE_CARAVAN_W2 = 18, ADS_TYPE_CARAVAN_W3 = 19,
        ADS_TYPE_FLY_GOLD = 100, ADS_TYPE_FLY_DIA = 101, ADS_TYPE_FLY_EQUIP = 102, ADS_TYPE_FLY_ACCEL = 103;

    /// <summary>Names of the same zones in reports.</summary>
    public const string
        ZN_ETC = "etc",
        ZN_SHOP_ACCEL = "shop_accel", ZN_BATTLE_ACCEL = "battle_accel", ZN_SHOP_GOLD = "shop_gold", ZN_BATTLE_GOLD = "battle_gold", ZN_SHOP_DIA = "shop_dia",
        ZN_FLY = "fly_ads", ZN_REIN = "rein", ZN_BATTLE_DIA = "battle_dia", ZN_AUTO_QUEST = "auto_quest", ZN_SHOP_DREAM = "shop_dream",
        ZN_BOOTY_REFRESH = "booty_refresh", ZN_BSCH_BUFF = "bsch_buff", ZN_SHOP_DGFULL = "shop_dgfull", ZN_OPEN_QUEST = "open_quest", ZN_DG_JOIN = "dg_join",
        ZN_CARAVAN_D3 = "caravan_d3", ZN_CARAVAN_W1 = "caravan_w1", ZN_CARAVAN_W2 = "caravan_w2", ZN_CARAVAN_W3 = "caravan_w3",
        ZN_FLY_GOLD = "fly_gold", ZN_FLY_DIA = "fly_dia", ZN_FLY_EQUIP = "fly_equip", ZN_FLY_ACCEL = "fly_accel";

    /// <summary>Callbacks of a feature for a player who has watched the advertisement, has closed it early, or couldn't see it.</summary>
    sealed record AdCallbacks(Action<AdRequest> Watched, Action<AdRequest> Skipped, Action<AdRequest> Failed)
    {
        public AdCallbacks(Action watched, Action skippedOrFailed) : this(_ => watched(), _ => skippedOrFailed(), _ => skippedOrFailed()) { }

        /// <summary>Whether a message tells the player of a failure. Otherwise he only doesn't get the reward.</summary>
        public bool SaysFailure { get; init; }
    }

    static readonly AdCallbacks
        Shop = new(BuyFromShop,
            Skipped: request => ShopMgr.SShopBuyFail(request.Index1, request.Index2, bmsgpopup: false),
            Failed: request => ShopMgr.SShopBuyFail(request.Index1, request.Index2, bmsgpopup: true)),
        Packs = new(BuyFromShop, CancelPack, CancelPack) { SaysFailure = true },
        Rebirth = new(ReinMgr.SReinAdsComplete, ReinMgr.SReinAdsFail) { SaysFailure = true },
        AutoQuest = new(QuestMgr.SSuccQuestAutoAds, QuestMgr.SFailQuestAutoAds) { SaysFailure = true },
        OpenQuest = new(QuestMgr.SSuccOpenAds, QuestMgr.SFailOpenAds),
        Relics = new(BootyMgr.SSuccRefreshBootyAds, BootyMgr.SFailRefreshBootyAds) { SaysFailure = true },
        Boss = new(BossChallengeMgr.SSuccBossChallengeAtk, BossChallengeMgr.SFailBossChallengeAtk) { SaysFailure = true },
        Dungeon = new(DungeonMgr.SSuccDgCountAddAds, DungeonMgr.SFailDgCountAddAds),
        Gifts = new(() => GameUIMgr.curMgr?.ClosePopupFlyRewAds(), FlyRewMgr.SFailReward) { SaysFailure = true }; // closing the offer gives the gift

    static void BuyFromShop(AdRequest request) => ShopMgr.SShopAdsComplete(request.Index1, request.Index2);
    static void CancelPack(AdRequest request) => ShopMgr.SShopBuyFailSpecial(request.Index1, request.Index2, bmsgpopup: true);

    static AdCallbacks? CallbacksOf(int zone) => zone switch
    {
        ADS_TYPE_SHOP_ACCEL or ADS_TYPE_SHOP_GOLD or ADS_TYPE_SHOP_DIA or ADS_TYPE_SHOP_DREAM or ADS_TYPE_SHOP_DGFULL => Shop,
        ADS_TYPE_BATTLE_ACCEL or ADS_TYPE_BATTLE_GOLD or ADS_TYPE_BATTLE_DIA => Shop,
        >= ADS_TYPE_CARAVAN_D3 and <= ADS_TYPE_CARAVAN_W3 => Packs,
        ADS_TYPE_REIN => Rebirth,
        ADS_TYPE_AUTO_QUEST => AutoQuest,
        ADS_TYPE_OPEN_QUEST => OpenQuest,
        ADS_TYPE_BOOTY_REFRESH => Relics,
        ADS_TYPE_BSCH_BUFF => Boss,
        ADS_TYPE_DG_JOIN => Dungeon,
        >= ADS_TYPE_FLY_GOLD and <= ADS_TYPE_FLY_ACCEL => Gifts,
        _ => null,
    };
}
