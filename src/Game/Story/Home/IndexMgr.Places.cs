using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>The place of the home screen: some open with a rebirth, others are bought once.</summary>
public partial class IndexMgr
{
    readonly List<rIndexBgData> places = [];

    /// <summary>The index of the chosen card; -1 for none.</summary>
    int iSelectedBgItem = -1;
    /// <summary>The index of the card whose place is offered for sale; -1 for none.</summary>
    int iBuyBgItem = -1;

    static HomeChooser PlaceChooser => Screen.goPopupIndexBg.Window;

    static sIndexBgData Row(int index) => DataMgr.indexBgDataList[index];

    void OpenIndexBg()
    {
        var arePicturesMissing = Screen.CheckDataDown(Global.DOWN_ANI); // if so, the player is told
        if (arePicturesMissing)
            return;
        CreateIndexBgDatas();
        Screen.OpenPopupIndexBg();
    }

    void CreateIndexBgDatas()
    {
        iSelectedBgItem = iBuyBgItem = -1;
        List<rIndexBgData> rows = [];
        foreach (var (index, place) in DataMgr.indexBgDataList.Index())
            rows.Add(new(index, place.Name, place.Path, place.SortOrder, place.CondType, place.TargetCond, place.IHave,
                used: place.ID == Player.IndexBg, selected: false));
        places.Clear();
        places.AddRange(rows.OrderBy(row => row.SortOrder));
        PlaceChooser.Show(places);
    }

    void SetReInitBg()
    {
        if (Screen.goPopupIndexBg.Active)
            CreateIndexBgDatas();
    }

    public static HomeChoice ChoiceOfPlace(ListRow row)
    {
        var place = (rIndexBgData)row;
        var isOwned = place.IHave == Global.IHAVE_HAVE;
        var isPremium = place.CondType == sIndexBgData.ByPurchase;
        var isUnlockedAndUnused = isOwned && !place.bIndex;
        return new(place.Name, DataMgr.Instance.GetBgImg(place.Path))
        {
            IsUsed = place.bIndex,
            IsChosen = place.bSelected,
            IsEnabled = isPremium || isUnlockedAndUnused, // a premium place can always be chosen: to buy it, or again while it is in use
            Lock = isOwned ? null
                : isPremium ? new("all_premium", Global.CLR_IndexPremium, Numbers.Text($"{place.TargetCond:#,0}"), IsForSale: true)
                : new("all_episode", Global.CLR_IndexEpisode, StringMgr.GetCondText(place.CondType, place.TargetCond) ?? "", IsForSale: false),
        };
    }

    public static void SBgSelected(int index) => curMgr?.BgSelected(index);

    /// <summary>Chooses a place, or offers it if the player doesn't have it yet.</summary>
    void BgSelected(int index)
    {
        if (places[index].IHave == Global.IHAVE_HAVE)
        {
            Choose(index);
            return;
        }
        Choose(index: -1);
        iBuyBgItem = index;
        Screen.goPopupIndexBgBuy.Window.Show(Row(places[index].BgIndex));
        Screen.OpenPopupIndexBgBuy();
    }

    void Choose(int index)
    {
        MarkPlace(iSelectedBgItem, isSelected: false);
        MarkPlace(index, isSelected: true);
        iSelectedBgItem = index;
    }

    void MarkPlace(int index, bool isSelected)
    {
        if (index < 0)
            return;
        places[index].bSelected = isSelected;
        PlaceChooser.Renew(index);
    }

    public static void SBtnIndexBgBuyPressed() => curMgr?.BtnIndexBgBuyPressed();

    void BtnIndexBgBuyPressed()
    {
        if (iBuyBgItem < 0 || bLoading)
            return;
        var place = places[iBuyBgItem];
        var price = place.TargetCond; // the condition of a place for sale is its price
        if (PurchaseChecks.RequirePayable(price))
            Run(SvPostIndexBgBuy(place.BgIndex, iBuyBgItem));
        else
            Screen.ClosePopupIndexBgBuy();
    }

    /// <param name="bgindex">The index in the table.</param>
    /// <param name="itemindex">The index among the cards.</param>
    IEnumerator SvPostIndexBgBuy(int bgindex, int itemindex) => new Request<jGoodsData>(Global.URL_IndexBgBuy)
    {
        Body = new jIdLvBody(Row(bgindex).ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = new(FailureText.Mismatch) { [ERROR_503_INVALID_REQUEST] = "error_noitem" },
        ErrorActions = { [ERROR_503_NOT_ENOUGH_CURRENCY] = PurchaseChecks.OfferDiamonds },
        IsComplete = goods => goods.HasDiamonds,
        Done = goods =>
        {
            GameMgr.SetGoods(goods);
            Row(bgindex).IHave = Global.IHAVE_HAVE;
            AnalyticsMgr.EventUseDia("BgBuy", Row(bgindex).TargetCond);
            AnalyticsMgr.EventBgBuy(Row(bgindex).Name);
            if (IsRemoved)
                return;
            places[itemindex].IHave = Global.IHAVE_HAVE;
            Choose(itemindex);
            iBuyBgItem = -1;
            Screen.goPopupIndexBgBuyed.Window.Show(Row(bgindex));
            Screen.ClosePopupIndexBgBuy();
            Screen.OpenPopupIndexBgBuyed();
        },
    }.Send();

    public static void SBtnIndexBgApplyPressed() => curMgr?.BtnIndexBgApplyPressed();

    void BtnIndexBgApplyPressed()
    {
        if (iSelectedBgItem < 0)
            Screen.ClosePopupIndexBg();
        else if (!bLoading && PurchaseChecks.RequireOnline())
            Run(SvPostIndexBg(Row(places[iSelectedBgItem].BgIndex).ID));
    }

    IEnumerator SvPostIndexBg(int id) => new Request<ErrorCodeMsg>(Global.URL_IndexBgSet)
    {
        Body = new jIdLvBody(id),
        Covers = true,
        Busy = on => bLoading = on,
        // A server may use either code for a place that the player doesn't have.
        ErrorTexts = new(FailureText.Mismatch) { [ERROR_503_INVALID_REQUEST] = "error_noitem", [ERROR_503_NOT_ENOUGH_CURRENCY] = "error_noitem" },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            Player.IndexBg = id;
            SSetIndexImage();
            if (!IsRemoved)
                Screen.ClosePopupIndexBgOnly();
            AchieveStarterMgr.SAddOneProgress(Global.COND_HomeChange);
        },
    }.Send();
}
