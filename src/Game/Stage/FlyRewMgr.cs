using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game;

/// <summary>Offers gifts that fly by now and then: a small one to take at once, or a large one for an advertisement.</summary>
public partial class FlyRewMgr : Node
{
    /// <param name="Title">The key of its title. Goods without one are called by their own name.</param>
    /// <param name="Ad">The advertisement for its large version.</param>
    /// <param name="Zone">The place of that advertisement in the reports.</param>
    readonly record struct GiftKind(string? Title, int Ad, string Zone);

    /// <summary>The kinds by <c>RewType</c>.</summary>
    static readonly Dictionary<int, GiftKind> Kinds = new()
    {
        [Global.TYPE_GOLD] = new("goods2_gold", AdsMgr.ADS_TYPE_FLY_GOLD, AdsMgr.ZN_FLY_GOLD),
        [Global.TYPE_DIA] = new("goods2_dia", AdsMgr.ADS_TYPE_FLY_DIA, AdsMgr.ZN_FLY_DIA),
        [Global.TYPE_EBOX] = new("ebox_all", AdsMgr.ADS_TYPE_FLY_EQUIP, AdsMgr.ZN_FLY_EQUIP),
        [Global.TYPE_BOOST] = new("battleads_curiospdtitle", AdsMgr.ADS_TYPE_FLY_ACCEL, AdsMgr.ZN_FLY_ACCEL),
    };

    /// <summary>For all other goods. They have no advertisement of their own.</summary>
    static readonly GiftKind OtherKind = new(Title: null, AdsMgr.ADS_TYPE_FLY_GOLD, Zone: "");

    /// <summary>Seconds between two checks whether the last gift is done with.</summary>
    const float CheckInterval = 5;

    /// <summary>Seconds for which the button of the advertisement is disabled after one that failed.</summary>
    const int AdPause = 10;

    /// <summary>Index of the row of the gift that flies or is offered; -1 for none.</summary>
    int iCurReward = -1;

    /// <summary>Whether the large gift is claimed, after an advertisement.</summary>
    bool onAds;

    /// <summary>
    /// The gold of the open offer, only used if that is a gift of gold. The player gets what he has read, even if he reaches another stage before it is paid.
    /// </summary>
    (BigInteger Large, BigInteger Small) gold;

    /// <summary>The last gift that the server was asked for. Until its reply comes, the server would refuse the next one, so none appears.</summary>
    Request<JsonEBoxGoodsData>? claim;
    bool IsClaimPending => claim is IPendingRequest { IsPending: true };

    Routine? adPause;
    bool IsAdPaused => adPause is { IsDone: false };

    public FlyRewMgr() => goBtnCurio = new(BtnCurioPressed);

    public static FlyRewMgr? curMgr { get => field.Alive(); private set; }

    public Curio goBtnCurio { get; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SShowRewAds() => curMgr?.ShowRewAds();
    public static void SGetReward() => curMgr?.GetReward();
    public static void SNoReward() => curMgr?.NoReward();
    public static void SFailReward() => curMgr?.FailReward();

    /// <summary>
    /// The range of seconds until the next gift; the first of a new day comes sooner. Without values from the server the game uses its own.
    /// </summary>
    static (float From, float To) DelayRange(bool isFirst)
    {
        var rules = DataMgr.constData;
        var hasValues = rules.FlyAppearMin > 0;
        if (isFirst)
            return hasValues ? (rules.FlyAppearFirstMin, rules.FlyAppearFirstMax) : (20, 60);
        return hasValues ? (rules.FlyAppearMin, rules.FlyAppearMax) : (270, 330);
    }

    static sCurioData Row(int index) => DataMgr.curioDataList[index];

    protected override void OnCreated() => curMgr = this;
    protected override void OnStarted() => Run(CurioAppear());

    /// <summary>Lets one gift after the other appear. The next one waits until the last was taken or given up, and the server has replied.</summary>
    IEnumerator CurioAppear()
    {
        while (ConnectDBMgr.curMgr is { } db && db.IsAttendChecking())
            yield return null; // the check finds out whether it is the first start of a day
        var isFirst = Global.bFirstConnect;
        while (true)
        {
            var (from, to) = DelayRange(isFirst);
            isFirst = false;
            yield return new WaitForRealSeconds(GameRandom.Range(from, to));
            iCurReward = GetRewardType();
            goBtnCurio.Active = true;
            while (iCurReward >= 0 || IsClaimPending)
                yield return YieldInstructionCache.WaitForSeconds(CheckInterval);
        }
    }

    /// <summary>Picks the next gift: the index of a random row of the table by its weight, or of the first row if none has any weight.</summary>
    static int GetRewardType()
    {
        var weights = Array.ConvertAll(DataMgr.curioDataList, row => IsUseful(row) ? row.RewRate : 0);
        var left = GameRandom.Range(0, weights.Sum());
        for (var index = 0; index < weights.Length; index++)
        {
            if (left < weights[index])
                return index;
            left -= weights[index];
        }
        return 0;
    }

    static bool IsUseful(sCurioData row) => row.RewType switch
    {
        Global.TYPE_BOOST => !GTimeMgr.Instance.GetAbil5(), // useless while a burst of speed runs
        Global.TYPE_DIA => DataMgr.CurioDiaCnt < DataMgr.constData.LimitCurioDia,
        _ => true,
    };

    void BtnCurioPressed()
    {
        goBtnCurio.Active = false;
        onAds = false;
        var screen = GameUIMgr.curMgr;
        if (screen == null)
        {
            EndOffer();
            return;
        }
        var row = Row(iCurReward);
        var offer = screen.goPopupFlyRew.Window;
        var titleKey = KindOf(row).Title;
        var title = titleKey != null ? LocalizationText.GetText(titleKey) : StringMgr.GetItemName(row.RewType, isubtype: 0);
        gold = (DataMgr.GetShopGold(row.AdsRewCnt), DataMgr.GetShopGold(row.RewCnt));
        offer.lblCurioAdsTitle.Text = offer.lblCurioNormalTitle.Text = title;
        offer.HasAd = row.AdsRewCnt >= 1 && AdsMgr.curMgr != null; // a table may offer nothing more for an advertisement
        if (!IsAdPaused)
            SetAdButton(isEnabled: true, "all_ads");
        screen.OpenPopupFlyRew(row.RewType, LineOf(row, isLarge: true), LineOf(row, isLarge: false));
    }

    static GiftKind KindOf(sCurioData row) => Kinds.GetValueOrDefault(row.RewType, OtherKind);

    /// <summary>The line that tells the amount. The title above it names the goods, and the button beside it says what a press does.</summary>
    string LineOf(sCurioData row, bool isLarge)
    {
        var amount = AmountOf(row, isLarge);
        return row.RewType switch
        {
            Global.TYPE_GOLD => LocalizationText.GetText(isLarge ? "battleads_goldconcolor" : "battleads_golddia", amount),
            Global.TYPE_DIA => LocalizationText.GetText(isLarge ? "battleads_diaconcolor" : "battleads_curiodia", amount),
            Global.TYPE_EBOX => LocalizationText.GetText(isLarge ? "battleads_curioeboxads" : "battleads_curioebox", amount),
            Global.TYPE_BOOST => LocalizationText.GetText(isLarge ? "battleads_curiospdads" : "battleads_curiospd", amount),
            _ => LocalizationText.GetText("all_cntea", amount),
        };
    }

    object AmountOf(sCurioData row, bool isLarge)
        => row.RewType == Global.TYPE_GOLD ? Gold(isLarge).ToStringFormat(0) : CountOf(row, isLarge);
    static int CountOf(sCurioData row, bool isLarge) => isLarge ? row.AdsRewCnt : row.RewCnt;
    BigInteger Gold(bool isLarge) => isLarge ? gold.Large : gold.Small;

    void ShowRewAds()
    {
        if (iCurReward < 0)
            return;
        var row = Row(iCurReward);
        var kind = KindOf(row);
        var amount = row.RewType == Global.TYPE_GOLD ? gold.Large.ToSentFormat() : $"{row.AdsRewCnt}";
        SetAdButton(isEnabled: false);
        onAds = true;
        // After the advertisement AdsMgr either calls FailReward, or closes the offer, which calls GetReward.
        AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, kind.Ad, kind.Zone, row.RewType, amount);
    }

    /// <summary>The advertisement failed or was closed early. The offer stays.</summary>
    void FailReward()
    {
        onAds = false;
        if (iCurReward >= 0 && !IsAdPaused)
            adPause = Run(RePressableAds());
    }

    static IEnumerator RePressableAds()
    {
        var second = new WaitForRealSeconds(1);
        for (var left = AdPause; left > 0; left--)
        {
            SetAdButton(isEnabled: false, StringMgr.GetTimeString(left));
            yield return second;
        }
        SetAdButton(isEnabled: true, "all_ads");
    }

    /// <param name="text">The new text of the button; null keeps the old one.</param>
    static void SetAdButton(bool isEnabled, string? text = null)
    {
        var button = GameUIMgr.curMgr?.goPopupFlyRew.Window.btnPpFlyAds;
        if (button == null)
            return;
        button.IsEnabled = isEnabled;
        if (text != null)
            button.Key = text;
    }

    void NoReward() => EndOffer();

    void EndOffer()
    {
        iCurReward = -1;
        goBtnCurio.Active = false;
    }

    /// <summary>Pays the gift. Gold and speed are counted by the game, all else by the server.</summary>
    void GetReward()
    {
        if (iCurReward < 0)
            return;
        var row = Row(iCurReward);
        var count = CountOf(row, onAds);
        DataMgr.dailyData.CurioRwdCnt++;
        DailyQuestMgr.SReInitItem(Global.COND_CurioGet);
        switch (row.RewType)
        {
            case Global.TYPE_GOLD:
                GameMgr.AddGold(Gold(onAds));
                ShowReward(row, Gold(onAds).ToStringFormat(0));
                break;
            case Global.TYPE_BOOST:
                UseTimeMgr.curMgr?.SetBoostTime(Global.STYPE_BOOST_Accel5, TimeUtils.DT_Now.AddSeconds(count), bads: onAds);
                ShowReward(row, LocalizationText.GetText("inc_game5only", count));
                break;
            default:
                claim = SvPostGetReward(row, count);
                Run(claim.Send());
                break;
        }
        EndOffer();
    }

    Request<JsonEBoxGoodsData> SvPostGetReward(sCurioData row, int count) => new(Global.URL_Curio)
    {
        Body = new jIdLvBody(iCurReward, dataLv: onAds ? 1 : 0), // 1 asks for the large gift
        Covers = true,
        ErrorTexts =
        {
            [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
            [ERROR_503_NOT_ENOUGH_CURRENCY] = "error_noget",
            [ERROR_503_INVALID_DATA] = "error_noitem",
        },
        IsComplete = reply => reply.goods is { HasDiamonds: true },
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            if (row.RewType == Global.TYPE_DIA)
            {
                DataMgr.CurioDiaCnt++;
                ShowReward(row, Numbers.Text($"{count:#,0}"));
            }
            else
                ShowReward(row, LocalizationText.GetText("all_cntea", count));
        },
    };

    static void ShowReward(sCurioData row, string text) => GameUIMgr.curMgr?.OpenPopupFlyRewGet(row.RewType, text);
}
