using System.Collections;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>Buying a row of the tabs, for diamonds or for an advertisement.</summary>
public partial class ShopMgr
{
    /// <summary>Seconds for which a row rests after an advertisement that wasn't watched.</summary>
    const int AdRest = 10;

    /// <summary>Rows that rest, by their IDs.</summary>
    readonly Dictionary<int, DateTime> resting = [];

    static sShopData? RowAt(int type, int index) => DataMgr.shopDataWList?.ElementAtOrDefault(type)?.ElementAtOrDefault(index);

    /// <summary>When a row can be bought again. It can now when that is over.</summary>
    DateTime OpenFrom(sShopData row)
    {
        if (resting.TryGetValue(row.ID, out var rested) && rested > TimeUtils.DT_Now)
            return rested;
        if (row is { BuyType: TYPE_ADS, ItemType: TYPE_BOOST } && UseTimeMgr.curMgr is { } boosts && boosts.GetSpdBoostType() != STYPE_BOOST_AccelNone)
            return boosts.GetLimitTimeSpdLevel();
        var (bought, most) = row.ItemType == TYPE_DIA ? (DataMgr.AdsDiaCnt, DataMgr.constData.LimitAdsDia) : (row.BuyCount, row.BuyMulti);
        return row.BuyType == TYPE_ADS && most > 0 && bought >= most
            ? TimeUtils.DT_Now + TimeUtils.ToNextDayRemain()
            : DataMgr.GetLimitTime(LT_SHOP, row.ID).LimitTime;
    }

    /// <summary>A new day counts anew.</summary>
    partial void ReInitItems(dShopData[] rows, jShopData[] bought)
    {
        DataMgr.ReloadAllShopData(rows, bought);
        var counts = PlayerRows.ById(bought, row => row.ID);
        foreach (var row in DataMgr.shopDataWList!.SelectMany(tab => tab))
            row.BuyCount = counts.GetValueOrDefault(row.ID)?.BuyCount ?? row.BuyCount;
        SetBattleAds();
    }

    /// <param name="bfromshop">Pressed in the shop, and not over the battle.</param>
    public void BtnBuyShopPressed(int ishoptype, int ishopindex, bool bfromshop)
    {
        if (bLoading || RowAt(ishoptype, ishopindex) is not { } row || OpenFrom(row) > TimeUtils.DT_Now || !Purse.IsOnline())
            return;
        if (row.BuyType == TYPE_DIA && Purse.CanPay(row.BuyPriceInt))
            GameUIMgr.curMgr?.OpenPopupUseDiaShop(row.BuyPriceInt, () => ActionBuyDia(ishoptype, ishopindex, row), null, ishoptype, ishopindex,
                row.ItemType, row.SubType, row.Path, ShopRow.NameOf(row), ShopRow.EffectOf(row, row.BuyCount));
        else if (row.BuyType == TYPE_ADS && ZoneOf(row.ItemType, bfromshop) is var (zone, name))
            AdsMgr.SShowRewardAds(AdsMgr.AD_AdMob, zone, name, row.ItemType,
                row.ItemType == TYPE_GOLD ? DataMgr.GetShopGold(row.ItemCount[0]).ToStringFormat(0) : $"{row.ItemCount[0]}", ishoptype, ishopindex);
    }

    /// <summary>Nothing for goods that no advertisement pays.</summary>
    static (int Zone, string Name)? ZoneOf(int goods, bool inShop) => goods switch
    {
        TYPE_GOLD => inShop ? (AdsMgr.ADS_TYPE_SHOP_GOLD, AdsMgr.ZN_SHOP_GOLD) : (AdsMgr.ADS_TYPE_BATTLE_GOLD, AdsMgr.ZN_BATTLE_GOLD),
        TYPE_DIA => inShop ? (AdsMgr.ADS_TYPE_SHOP_DIA, AdsMgr.ZN_SHOP_DIA) : (AdsMgr.ADS_TYPE_BATTLE_DIA, AdsMgr.ZN_BATTLE_DIA),
        TYPE_BOOST => inShop ? (AdsMgr.ADS_TYPE_SHOP_ACCEL, AdsMgr.ZN_SHOP_ACCEL) : (AdsMgr.ADS_TYPE_BATTLE_ACCEL, AdsMgr.ZN_BATTLE_ACCEL),
        TYPE_DUNGEON => (AdsMgr.ADS_TYPE_SHOP_DGFULL, AdsMgr.ZN_SHOP_DGFULL),
        TYPE_DREAM_COIN => (AdsMgr.ADS_TYPE_SHOP_DREAM, AdsMgr.ZN_SHOP_DREAM),
        _ => null,
    };

    void ActionBuyDia(int type, int index, sShopData row)
    {
        if (!Purse.CanPay(row.BuyPriceInt))
            return;
        if (row is { ItemType: TYPE_BOOST, SubType: STYPE_BOOST_Accel3 } && UseTimeMgr.curMgr?.GetSpdBoostType() == STYPE_BOOST_Accel2)
            GameUIMgr.SOpenPopup2Button(LocalizationText.GetText("msg_confirmoverwrite"), onYes: () => Run(SvPostBuyItem(type, index, row)));
        else
            Run(SvPostBuyItem(type, index, row));
    }

    partial void ShopAdsComplete(int ishoptype, int ishopindex)
    {
        if (RowAt(ishoptype, ishopindex) is { } row)
            Run(SvPostBuyItem(ishoptype, ishopindex, row));
    }

    partial void ShopBuyFail(int ishoptype, int ishopindex, bool bmsgpopup)
    {
        if (RowAt(ishoptype, ishopindex) is { } row)
            Rest(row);
    }

    void Rest(sShopData row)
    {
        if (row.BuyType == TYPE_ADS)
            resting[row.ID] = TimeUtils.DT_Now.AddSeconds(AdRest);
        SetBattleAds();
    }

    IEnumerator SvPostBuyItem(int type, int index, sShopData row) => new Request<JsonShopBuyData>(URL_ShopBuy)
    {
        Body = new jIdLvBody(row.ID, 1),
        Tries = 2,
        Covers = true,
        Busy = on => bLoading = on,
        Says =
        {
            [ERROR_503_INVALID_REQUEST] = "error_invalidrequest",
            [ERROR_503_INVALID_DATA] = "error_noshop",
            [ERROR_503_DISCREPANT_DETAIL] = "error_nobuy",
            [ERROR_503_END_OF_SALE_PRODUCT] = "error_nobuyshop",
        },
        Reacts = { [ERROR_503_NOT_ENOUGH_CURRENCY] = Purse.OfferDiamonds },
        Failed = _ => Rest(row),
        IsComplete = reply => reply.goods is { GameDia: not null },
        Done = reply =>
        {
            TakeOver(row, reply);
            ProcessShopBuyComp(type, index, row, reply);
            SetBattleAds();
            ConnectDBMgr.UpdatePlayData(DataMgr.playData, false);
            SingleMgr.Instance.Run(SvPostGetItem(reply.logId));
        },
    }.Send();

    /// <summary>What the server counts: goods, waits, boosts and how often it was bought.</summary>
    static void TakeOver(sShopData row, JsonShopBuyData reply)
    {
        GameMgr.SSetGoods(reply.goods);
        if (reply.itemTimeData is { } wait)
            DataMgr.GetLimitTime(wait.TYPE, wait.NUM).LimitTime = wait.LimitTime;
        if (reply.leftTimeData is { TYPE: LT_BOOST } boost)
            UseTimeMgr.curMgr?.SetBoostTime(boost.NUM, boost.LimitTime, row.BuyType == TYPE_ADS);
        if (row is { BuyType: TYPE_ADS, ItemType: TYPE_DIA })
            DataMgr.AdsDiaCnt++;
        else
            ConnectDBMgr.UpdateShopData(row.ID, ++row.BuyCount, false);
        if (row.BuyType == TYPE_DIA)
            AnalyticsMgr.EventUseDia($"ShopBuy_{row.ID}", row.BuyPriceInt);
        AnalyticsMgr.EventBuyShop(row.ID);
    }

    /// <summary>Gold is the game's own; all else has come with the reply and is only shown.</summary>
    static void ProcessShopBuyComp(int type, int index, sShopData row, JsonShopBuyData reply)
    {
        switch (row.ItemType)
        {
            case TYPE_GOLD:
                GameUIMgr.SOpenPopupGoodsGet(GameMgr.AddOwnGoods(reply.ownGoods), MOVE_SHOP_ITEM);
                break;
            case TYPE_BOOST:
                GameUIMgr.SOpenPopupGoodsGet([new(type, index, 0)], MOVE_SHOP_ITEM_SUB);
                break;
            default:
                GameUIMgr.SOpenPopupGoodsGet(GoodsGet.RecvGoods(reply.recvGoods ?? new()), row.ItemType == TYPE_DIA ? MOVE_SHOP_DIA : MOVE_SHOP_ITEM);
                break;
        }
    }

    /// <summary>Tells the server that the purchase has arrived. The player needn't hear of it.</summary>
    static IEnumerator SvPostGetItem(int logid) => new Request<ErrorCodeMsg>(URL_ShopGet)
    {
        Body = new jIdLvBody { dataId = logid },
        Tries = 2,
        AsksForNetwork = false,
        Words = RequestWords.None,
        IsComplete = reply => reply.code == 0,
    }.Send();
}
