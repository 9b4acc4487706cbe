using static Game.Global;

namespace Game;

/// <summary>Offers for a limited time: packs for a player's first days, and deals that open when he has reached something.</summary>
public partial class ShopMgr
{
    /// <summary>Number in the picture names of the pack for the first day. The packs after it have the next numbers.</summary>
    const int FirstPictureNumber = 11;

    (sShopData Row, TimeDealWindow Window)? openOffer;

    TimeBanner[] banners = [];

    /// <summary>The offers that can be bought now: deals first, then packs by their days.</summary>
    static IEnumerable<sShopData> TimeOffers
    {
        get
        {
            var deals = DataMgr.timeDealPlayDataList.Select(deal => DataMgr.GetSTimeDealShopDataToID(deal.ID)).OfType<sShopData>();
            var packs = (DataMgr.shopDataWList ?? []).SelectMany(tab => tab).Where(IsForFirstDays).OrderBy(pack => pack.SubType);
            return deals.Concat(packs).Where(row => row.BuyCount == 0 && ProductRules.SaleEndOf(row) > TimeUtils.DT_Now);
        }
    }

    static bool IsForFirstDays(sShopData row) => row.ItemType == TYPE_PACKAGE && PackRules.FirstDays.ContainsKey(row.SubType);

    void SetTimePackUI()
    {
        banners = [.. TimeOffers.Select(BannerOf)];
        Screen!.goPopupTimePack.Window.Show(banners);
    }

    TimeBanner BannerOf(sShopData row)
        => new(PictureOf(row), DealTitles.GetValueOrDefault(row.ID, row.Name), ProductRules.SaleEndOf(row), () => OpenTimeOffer(row)) { TimeLeft = TimeLeftOf(row) };

    /// <summary>Text keys for the banners of deals, by <c>ID</c>. They have the same texts as the names of the deals.</summary>
    static readonly Dictionary<int, string> DealTitles = new() { [701] = "timedeal_dia001", [702] = "timedeal_dia002", [703] = "timedeal_dia003", [704] = "timedeal_dungeonlv001" };

    static string PictureOf(sShopData row)
    {
        if (IsForFirstDays(row))
            return StringMgr.LocalizeImage(DataMgr.Instance.GetAtlasBannerPack(), $"img_bn{PictureNumberOf(row)}s"); // the small picture
        var deal = Array.Find(DataMgr.timeDealDataList, deal => deal.ID == row.ID);
        return deal?.CondType == COND_DungeonDiff ? "img_artf" : "img_dia";
    }

    static int PictureNumberOf(sShopData pack) => FirstPictureNumber + pack.SubType - STYPE_PACK_Day1;

    static string TimeLeftOf(sShopData row) => StringMgr.GetTimeStringDay(ProductRules.SaleEndOf(row));

    void OpenTimeOffer(sShopData row)
    {
        if (IsForFirstDays(row))
        {
            ShowOffer(row, Screen!.goPopupPackBuy.Window);
            Screen.OpenPopupPackBuy();
        }
        else
        {
            ShowOffer(row, Screen!.goPopupTimeDeal.Window);
            Screen.OpenPopupTimeDeal();
        }
    }

    /// <summary>Deals that have opened, but whose windows haven't been shown yet.</summary>
    readonly Queue<int> openedDeals = [];

    /// <summary>Called when a deal has opened. Its window opens by itself when the player is free.</summary>
    public void OpenTimeDealPackPopup(int id)
    {
        openedDeals.Enqueue(id);
        AutoPopupMgr.SQueue(AutoPopup.Deal, ShowOpenedDeal);
    }

    void ShowOpenedDeal()
    {
        var id = openedDeals.Dequeue();
        if (openedDeals.Count > 0)
            AutoPopupMgr.SQueue(AutoPopup.Deal, ShowOpenedDeal); // shows the next deal when this window is closed
        var deal = TimeOffers.FirstOrDefault(row => row.ID == id);
        if (deal == null)
            return;
        ShowOffer(deal, Screen!.goPopupTimeDeal.Window);
        Screen.OpenPopupTimeDealTemp();
    }

    void ShowOffer(sShopData row, TimeDealWindow window)
    {
        openOffer = (row, window);
        var (atlas, picture) = IsForFirstDays(row)
            ? (DataMgr.Instance.GetAtlasBannerPack(PictureNumberOf(row)), $"img_bn{PictureNumberOf(row)}")
            : (DataMgr.Instance.GetAtlasBannerShop(), "img_all");
        window.Show(atlas, StringMgr.LocalizeImage(atlas, picture), ProductRules.PartsOf(row), OfferOf(row));
        window.TimeLeft = $"{LocalizationText.GetText("timedeal_lefttime")} {TimeLeftOf(row)}";
    }

    /// <summary>Refreshes the times left: at home, in the list, and in the window of an offer. Called each second.</summary>
    void CheckTimePackTime()
    {
        sShopData[] offers = [.. TimeOffers];
        var hasOffers = offers.Length > 0;
        var firstEnd = hasOffers ? offers.Min(ProductRules.SaleEndOf) : DateTime.MinValue;
        SettingsMgr.SShowTimePacks(hasOffers ? StringMgr.GetTimeStringHours(firstEnd) : ""); // the button at home
        timeBanner?.Active = hasOffers;
        timeBanner?.TimeLeft = StringMgr.GetTimeStringHours(firstEnd);
        if (Screen is not { } screen)
            return;
        if (screen.goPopupTimePack.Active && !hasOffers)
            screen.ClosePopupTimePack();
        else if (screen.goPopupTimePack.Active)
        {
            if (banners.Length != offers.Length)
                SetTimePackUI();
            foreach (var banner in banners)
                banner.TimeLeft = StringMgr.GetTimeStringDay(banner.End);
        }
        if (openOffer is { Window.IsLive: true } open)
            ShowOffer(open.Row, open.Window);
    }
}
