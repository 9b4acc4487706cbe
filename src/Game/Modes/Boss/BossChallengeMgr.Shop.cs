using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The shop that takes the coins of the boss challenge. Its goods change each week.</summary>
public partial class BossChallengeMgr
{
    /// <summary>
    /// Seconds until a server that had no new goods is asked again. The request covers the screen: without the pause the player couldn't leave.
    /// </summary>
    const int GoodsRetryPause = 60;

    DateTime nextGoodsRequest;

    CoinShopScreen coinShop => field ??= Screen.goPanelCoinShop.Add(new CoinShopScreen(Screen.ClosePanelCoinShop, BtnCoinShopBuy));

    static dCoinShopData[] Wares => DataMgr.coinShopDataList ?? [];

    public void BtnBossShop()
    {
        if (Wares.Length == 0)
        {
            GameUIMgr.SShowText("msg_prepare");
            return;
        }
        Screen.OpenPanelCoinShop();
        ShowWares();
        SetHaveGoods();
        nextGoodsRequest = default;
        LoopShop();
    }

    /// <summary>Called each second. Shows how long the goods are for sale, and fetches new ones afterwards.</summary>
    void LoopShop()
    {
        if (!Screen.IsOpenCoinShop())
            return;
        coinShop.TimeLeft = LocalizationText.GetText("all_remain", StringMgr.GetTimeStringDay(TimeUtils.DT_RenewCoin));
        var needsNewGoods = TimeUtils.bRenewCoinShop && nextGoodsRequest <= TimeUtils.DT_Now;
        if (!needsNewGoods)
            return;
        nextGoodsRequest = TimeUtils.DT_Now.AddSeconds(GoodsRetryPause);
        DataPassManager.Instance.RenewCoinShop();
    }

    void ShowWares() => coinShop.Show([.. Wares.OrderBy(item => item.SortOrder).Select(ViewOf)]);

    static WareView ViewOf(dCoinShopData item)
    {
        var isOwned = IsOwned(item);
        var isLimited = item.BuyMulti > 0;
        var isLimitReached = isLimited && item.BuyCount >= item.BuyMulti;
        var remaining = "";
        if (isOwned)
            remaining = LocalizationText.GetText("all_have");
        else if (isLimited)
            remaining = LocalizationText.GetText("all_buyxcnt", Math.Max(0, item.BuyMulti - item.BuyCount), item.BuyMulti);
        return new(item.ID, new(item.ItemType, item.SubType, item.ItemCount), NameOf(item),
            StringMgr.GetItemDesc(item.ItemType, item.SubType), Numbers.Text($"{item.BuyPrice:#,0}"), remaining,
            IsSoldOut: isOwned || isLimitReached);
    }

    /// <summary>Whether the item is a choice among relics, and the player has all of these.</summary>
    static bool IsOwned(dCoinShopData item)
    {
        if (item.ItemType != Global.TYPE_CBOOTY)
            return false;
        var stars = item.SubType; // of the relics among which the player chooses
        return DataMgr.bootyDataList.Where(relic => relic.BaseStar == stars).All(relic => relic.Level > 0);
    }

    static string NameOf(dCoinShopData item)
        => item.Name != "" ? LocalizationText.GetText(item.Name) : StringMgr.GetItemName(item.ItemType, item.SubType);

    /// <summary>Takes over the shop's goods. If they are the same as before, the number of purchases stays as it is here.</summary>
    void ReInitShopItems(dCoinShopData[] rows, jShopData[] bought)
    {
        DataMgr.ReloadCoinShopData(rows, bought);
        ShowShopCard();
        if (Screen.IsOpenCoinShop())
            ShowWares();
    }

    static dCoinShopData? WareOf(int id) => Array.Find(Wares, item => item.ID == id);

    void BtnCoinShopBuy(int id)
    {
        var item = WareOf(id);
        if (item == null)
            return;
        if (DataMgr.playData.ChallengeCoin < item.BuyPrice)
            GameUIMgr.SShowText("msg_nocoin");
        else
            Screen.OpenPopup2Button(LocalizationText.GetText("msg_confirmbuyitem", NameOf(item), Numbers.Text($"{item.BuyPrice:#,0}")), Global.TYPE_CHALLENGE_COIN,
                onYes: () => ActionCoinShopBuy(id));
    }

    /// <summary>Looks up the item once more, as the goods may have changed while the question was open.</summary>
    void ActionCoinShopBuy(int id)
    {
        if (WareOf(id) is { } item)
            Run(SvPostCoinShopBuy(item));
        else
            GameUIMgr.SShowText("error_nobuyshop");
    }

    IEnumerator SvPostCoinShopBuy(dCoinShopData item) => new ModeRequest<JsonEBoxGoodsData>(Global.URL_CoinShopBuy)
    {
        Body = new jIdLvBody(item.ID),
        ErrorTexts =
        {
            [ERROR_503_NOT_ENOUGH_CURRENCY] = "msg_nocoin", [ERROR_503_DISCREPANT_DETAIL] = "error_nobuyshop", [ERROR_503_END_OF_SALE_PRODUCT] = "error_nobuyshop",
        },
        IsComplete = reply => reply.goods is { HasDiamonds: true },
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            WareOf(item.ID)?.BuyCount += 1; // the goods may have changed meanwhile
            ShowWares();
            var isMailed = GoodsWays.AreMailed(item.ItemType, item.SubType);
            var sender = isMailed ? Global.MOVE_BSCH_SHOP : -1; // with this sender the popup says that the goods are in the mail
            GameUIMgr.SOpenPopupGoodsGet([new(item.ItemType, item.SubType, item.ItemCount)], sender);
        },
    }.Send();
}
