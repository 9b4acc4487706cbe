using Engine;
using SkiaSharp;
using static Game.Global;

namespace Game;

/// <summary>
/// The buttons over the battle for speed, gold and diamonds, and the popup that they open. All are products of the shop: the buttons have
/// those for an advertisement, the popup also those for diamonds.
/// </summary>
public partial class ShopMgr
{
    readonly BattleOffer speed = new("menu_speed", () => GameUIMgr.curMgr?.OpenPopupSpd()),
        gold = new("img_tg", () => GameUIMgr.curMgr?.OpenPopupGold()),
        dia = new("icon_dia", () => GameUIMgr.curMgr?.OpenPopupDia());

    /// <summary>Texts for the speed of the game. The numbers in the names are those of <c>STYPE_BOOST_Accel2</c>, 3 and 5, not speeds.</summary>
    const string
        STR_Time2 = "+35%", // with the slower boost
        STR_Time3 = "+70%", // with the faster boost
        STR_Time5 = "x2"; // during a short burst

    static readonly SKColor CLR_Time5 = new(253, 255, 0);

    Action? refreshPopup;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        DataMgr.Instance.PreloadShopPictures();
        GameMgr.curMgr?.Hud.goGroupTopBtn.Add(new Row { Right = 8, Top = 142, Gap = 6, Children = [speed, gold, dia] });
        Renew();
    }

    /// <summary>Finds the product of this type for this way of payment. The last one is offered if there are several.</summary>
    /// <param name="subType">-1 for any.</param>
    static sShopData? FindProduct(int itemType, int buyType, int subType = -1)
        => DataMgr.shopDataWList?.SelectMany(tab => tab)
            .LastOrDefault(row => row.ItemType == itemType && row.BuyType == buyType && (subType < 0 || row.SubType == subType));

    /// <summary>Refreshes the buttons and the open popup. Called each second, and after changes.</summary>
    void SetBattleAds()
    {
        Show(speed, FindProduct(TYPE_BOOST, TYPE_ADS, STYPE_BOOST_Accel2), speedEnd: UseTimeMgr.curMgr?.GetLimitTimeSpdLevel());
        var (power, color) = UseTimeMgr.curMgr?.GetSpdBoostType() switch
        {
            STYPE_BOOST_Accel3 => (STR_Time3, Palette.White),
            STYPE_BOOST_Accel5 => (STR_Time5, CLR_Time5),
            _ => (STR_Time2, Palette.White), // the slower boost runs, or none: then the button offers it
        };
        speed.ShowPower(power, color);
        Show(gold, FindProduct(TYPE_GOLD, TYPE_ADS));
        Show(dia, FindProduct(TYPE_DIA, TYPE_ADS));
        refreshPopup?.Invoke();
    }

    /// <param name="speedEnd">End of the current speed, also of a short burst. Until then the button shows the time left of it.</param>
    void Show(BattleOffer battleButton, sShopData? product, DateTime? speedEnd = null)
    {
        battleButton.Active = product != null;
        if (product == null)
            return;
        var from = speedEnd > TimeUtils.DT_Now ? speedEnd.Value : AvailableFrom(product);
        battleButton.Show(from > TimeUtils.DT_Now ? StringMgr.GetTimeStringMin(from) : "");
    }

    void OpenSpdPopup() => FillPopup(window =>
    {
        ShowChoice(window.SpdAds, speed, FindProduct(TYPE_BOOST, TYPE_ADS, STYPE_BOOST_Accel2), "battleads_spdcon", MinutesOf);
        ShowChoice(window.SpdDia, battleButton: null, FindProduct(TYPE_BOOST, TYPE_DIA, STYPE_BOOST_Accel3), "battleads_spddia", MinutesOf);
    });

    void OpenGoldPopup() => FillPopup(window =>
    {
        ShowChoice(window.GoldAds, gold, FindProduct(TYPE_GOLD, TYPE_ADS), "battleads_goldcon", GoldTextOf);
        ShowChoice(window.GoldDia, battleButton: null, FindProduct(TYPE_GOLD, TYPE_DIA), "battleads_golddia", GoldTextOf);
    });

    void OpenDiaPopup()
        => FillPopup(window => ShowChoice(window.DiaAds, dia, FindProduct(TYPE_DIA, TYPE_ADS), "battleads_diacon", row => row.ItemCount[0]));

    void CloseSpdGoldPopup() => refreshPopup = null;

    static object MinutesOf(sShopData boost) => boost.ItemCount[0] / 60;
    static object GoldTextOf(sShopData gold) => DataMgr.GetShopGold(gold.ItemCount[0]).ToStringFormat(0);

    void FillPopup(Action<BoostPopup> content)
    {
        refreshPopup = () =>
        {
            if (GameUIMgr.curMgr is { } screen)
                content(screen.goPopupSpdGold.Window);
        };
        refreshPopup();
    }

    /// <param name="battleButton">The button over the battle for the same product. Null for products that cost diamonds, which are always available.</param>
    /// <param name="textKey">
    /// While an advertisement is available, the key with "color" at its end is used instead, such as
    /// "battleads_diaconcolor".
    /// </param>
    void ShowChoice(BoostChoice choice, BattleOffer? battleButton, sShopData? product, string textKey, Func<sShopData, object> amount)
    {
        choice.Active = product != null;
        if (product == null)
            return;
        choice.Title.Text = ProductRules.NameOf(product);
        if (battleButton == null)
        {
            choice.IsAvailable = true;
            choice.Buy.Price.Text = Numbers.Text($"{product.BuyPriceInt:#,0}");
        }
        else
        {
            choice.IsAvailable = battleButton.IsAvailable;
            choice.Time.Text = battleButton.Text;
        }
        var suffix = battleButton is { IsAvailable: true } ? "color" : "";
        choice.Text.Text = LocalizationText.GetText(textKey + suffix, amount(product));
        choice.Buy.OnClick = () =>
        {
            GameUIMgr.curMgr?.ClosePopupSpdGold();
            BtnBuyShopPressed(product.ShopType, IndexOf(product), bfromshop: false);
        };
    }
}
