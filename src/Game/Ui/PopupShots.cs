/*
 * Lists the pictures to be taken of the game's popups, each with a name and the steps that bring
 * it about. Most go through Open, which passes on an action that works on the game's screen; the
 * first two build a column of widgets by themselves. The helpers make sample content: goods of
 * many kinds, rows of the shop, a notice, boosts. Several of them read or change the shared data
 * in DataMgr, so that has to be loaded before they run.
 */
using Engine;
using static Game.Global;

namespace Game;

public abstract class PopupShots : IShots
{
    /// <summary>
    /// The lambdas put off the lookup of texts and goods until they run, so the list itself can be
    /// made before any data is loaded.
    /// </summary>
    public static IEnumerable<Shot> All =>
    [
        new("popups/cells", Cells, Width: 760, Height: 1000),
        new("popups/widgets", Widgets, Width: 720, Height: 700),
        Open("received", screen => screen.OpenPopupGoodsGet(Goods(count: 7), MOVE_MAIL), seconds: 2.4f),
        Open("received-many", screen => screen.OpenPopupGoodsGet(Goods(count: 20), MOVE_SHOP_PACK), seconds: 5),
        Open("received-one", screen => screen.OpenPopupGoodsGet(Bought(shopIndex: 0), MOVE_SHOP_ITEM_SUB), seconds: 1),
        Open("received-boost", screen => screen.OpenPopupGoodsGet(Bought(shopIndex: 2), MOVE_SHOP_ITEM_SUB), seconds: 1),
        Open("goods-diamonds", screen => screen.OpenPopupGoodsInfo(TYPE_DIA, isubtype: 0, icnt: 500, strcnt: null)),
        Open("goods-trophy", screen => screen.OpenPopupGoodsInfo(TYPE_TROPHY, isubtype: 0, icnt: 3, strcnt: null)),
        Open("pay", screen => screen.OpenPopupUseDia(LocalizationText.GetText("msg_usedia_summon11"), 1500, () => { })),
        Open("pay-condition", screen => screen.OpenPopupUseDiaMsg(
            LocalizationText.GetText("msg_usedia_refresh"), LocalizationText.GetText("all_usedia"), 300, () => { }, strsubcon: LocalizationText.GetText("all_buyxcnt", 2, 5))),
        Open("pay-boost", screen => AskToBuy(screen, SHOP_TYPE_ITEM, index: 3)),
        Open("pay-upgrade", screen => AskToBuy(screen, SHOP_TYPE_PREMIUM, index: 2)),
        Open("pay-pack", screen => AskToBuy(screen, SHOP_TYPE_PACK, index: 0)),
        Open("confirm", screen => screen.OpenPopupConfirmMsg(LocalizationText.GetText("msg_refresh"), LocalizationText.GetText("all_free"), () => { })),
        Open("tickets", screen => OpenTickets(screen, held: 11)),
        Open("tickets-few", screen => OpenTickets(screen, held: 3)),
        Open("boost-speed", screen => OpenBoosts(screen, screen.OpenPopupSpd)),
        Open("boost-gold", screen => OpenBoosts(screen, screen.OpenPopupGold)),
        Open("boost-diamonds", screen => OpenBoosts(screen, screen.OpenPopupDia)),
        Open("help-stats", screen => screen.OpenPopupStatHelp()),
        Open("help-souls", screen => screen.OpenPopupSoulHelp()),
        Open("help-growth", screen => screen.OpenPopupAcStarterHelp()),
        Open("notice", screen => OpenNotice(screen, paragraphs: 7)),
        Open("notice-short", screen => OpenNotice(screen, paragraphs: 1)),
        Open("gift", screen =>
        {
            // Window builds the content at its first use, so it can be filled while the popup is
            // still closed.
            screen.goPopupAttendInfo.Window.Show(LocalizationText.GetText("attend_stcon2"), Goods(count: 3));
            screen.OpenPopupAttendInfo();
        }),
        Open("comeback", screen => screen.goPopupComeback.Active = true),
        Open("profile", screen => screen.OpenPopupOpInfo(), seconds: 0.5f),
        Open("tutorial", screen => screen.OpenPopupTutorial(igroup: 2)),
        Open("quit", screen => screen.OpenPopupQuit()),
    ];

    /// <param name="seconds">Until all of the popup is there.</param>
    internal static Shot Open(string name, Action<GameUIMgr> open, float seconds = 0)
        => ScreenShots.Shot("popups/" + name, before: 0.1f, open, after: seconds);

    /// <summary>A bought boost or upgrade. Its type and sub type are the shop's tab and the row in it.</summary>
    static List<GoodsGet> Bought(int shopIndex) => [new(itemType: SHOP_TYPE_ITEM, subType: shopIndex, count: 1L)];

    /// <summary>
    /// Goods takes kinds from the front and DayCell takes them by index, so the order decides what
    /// a picture contains. There are 20, as many as the largest picture asks for; a higher count
    /// would still give 20.
    /// </summary>
    static readonly int[] Kinds =
    [
        TYPE_DIA, TYPE_GOLD, TYPE_SSUMMON, TYPE_EBOX, TYPE_ARTF, TYPE_DREAM_COIN, TYPE_CSUMMON_NEW, TYPE_REIN, TYPE_NSUMMON, TYPE_CSUMMON, TYPE_GRADE_RANDOM_SUMMONS,
        TYPE_CSUMMON_X4, TYPE_CBOOTY, TYPE_CBOOTY_SET, TYPE_RSUMMON_SET, TYPE_TROPHY, TYPE_CHALLENGE_COIN, TYPE_PVP_JOIN, TYPE_ARENA_COIN, TYPE_CSUMMON_SET,
    ];

    /// <summary>Different kinds of goods. The number of a kind also serves as the amount, so that the amounts differ.</summary>
    static List<GoodsGet> Goods(int count)
        => [.. Kinds.Take(count).Select(kind => new GoodsGet(kind, SubTypeOf(kind), count: kind == TYPE_GOLD ? 845 : kind))];

    /// <summary>
    /// The meaning of a sub type depends on the kind: a power of ten, the ID of a character, a
    /// number of stars, or an ID added to a base number. For gold, the amount of 845 with a 9 here
    /// stands for 845 times 10 to the power 9. The lookups need at least six characters and four
    /// booties in the lists.
    /// </summary>
    static int SubTypeOf(int kind) => kind switch
    {
        TYPE_GOLD => 9, // counted in units of 10 to the power 9
        TYPE_CSUMMON_NEW => DataMgr.charDataList[2].ID,
        TYPE_CSUMMON_SET => SUBTYPE_SUMMON_ID + DataMgr.charDataList[5].ID,
        TYPE_CSUMMON or TYPE_CSUMMON_X4 or TYPE_CBOOTY => 4, // stars
        TYPE_CBOOTY_SET => SUBTYPE_CBOOTY + DataMgr.bootyDataList[3].ID,
        _ => 0,
    };

    /// <summary>
    /// Lays out 20 goods in four rows of five, and the day cells in a fifth row.
    /// </summary>
    static Column Cells()
    {
        // The goods below look up characters and booties, so the data has to be there before they
        // are made.
        DataMgr.SetDBMgr(new());
        DataMgr.LoadDBData();
        return new()
        {
            Gap = 60,
            Children =
            [
                .. Goods(count: 20).Chunk(5).Select(goods => new Row { Gap = 20, Children = [.. goods.Select(GoodsCell)] }),
                new Row { Gap = 20, Children = [.. Enumerable.Range(1, 5).Select(DayCell)] },
            ],
        };
    }

    static SpInfoItem GoodsCell(GoodsGet good)
    {
        SpInfoItem cell = new() { HasName = true };
        cell.SetItem(good);
        return cell;
    }

    /// <summary>
    /// The day serves as the index of the kind, as the amount and as the day itself. With days 1 to
    /// 5 and today at 3, the row has two days gone by, today, and two to come.
    /// </summary>
    static SpInfoItem DayCell(int day)
    {
        SpInfoItem cell = new() { HasDay = true, Width = 92, Height = 100 };
        cell.SetHexItem(Kinds[day], isubtype: 0, icnt: day);
        cell.SetHexDay(day, itoday: 3, imax: 5);
        return cell;
    }

    /// <summary>Some widgets. A finger draws a wave with the pen.</summary>
    static Column Widgets()
    {
        TutoPoint hand = new();
        DraggablePen sheet = new(640, 360);
        hand.SetPoint(new(0, 100, 0), TutoPoint.PointAngle.Normal);
        // Has to be a constant, as the switch below uses it as a pattern.
        const int last = 8;
        for (var step = 0; step <= last; step++)
        {
            // The nine points run from x = 20 to 8 * 32 + 20 = 276, while y swings by up to 120
            // around 30: step 2 gives x = 84 and y of about 148.
            var x = step * 32 + 20;
            var y = 120 * MathF.Sin(step * 0.7f) + 30;
            var phase = step switch { 0 => Phase.Began, last => Phase.Ended, _ => Phase.Moved };
            // Each point comes 0.04 seconds after the one before, the last at 0.32, so that the
            // pen gets a movement in order. The three values are declared inside the loop, so each
            // action keeps its own.
            hand.Later(() => Input.Pointer(x, y, phase), 0.04f * step);
        }
        return new()
        {
            Gap = 16,
            Children =
            [
                new EmptyItem(() => { }),
                new Panel { Width = 640, Height = 360, Surface = Surface.Quiet, Children = [sheet] },
                new Node { Width = 10, Height = 100, Children = [hand] },
            ],
        };
    }

    /// <summary>
    /// The tab is used twice, to find the row and as the type that the popup gets, so the two can't
    /// differ. The price too is passed both as a number and as text. The action for buying is
    /// empty: confirming runs nothing from here.
    /// </summary>
    static void AskToBuy(GameUIMgr screen, int tab, int index)
    {
        var row = DataMgr.shopDataWList[tab][index];
        screen.OpenPopupUseDiaShop(row.BuyPriceInt, () => { }, actioncancel: null, tab, index, row.ItemType, row.SubType,
            row.Path, ProductRules.NameOf(row), ProductRules.EffectOf(row, level: 0), $"{row.BuyPriceInt}");
    }

    /// <summary>
    /// The popup isn't handed the number of tickets. It is written to the player's data instead,
    /// before the popup opens.
    /// </summary>
    static void OpenTickets(GameUIMgr screen, int held)
    {
        DataMgr.playData.SSummons = held;
        screen.OpenPopupUseTicketSpecial();
    }

    /// <summary>
    /// Repeats one paragraph with an empty line between the copies, to get a long notice from 7 and
    /// a short one, without any separator, from 1.
    /// </summary>
    static void OpenNotice(GameUIMgr screen, int paragraphs)
    {
        screen.goPopupNotice.Window.Show("The harbour is awake again", string.Join("\n\n", Enumerable.Repeat(
            "The repairs took until dusk. Thank you for waiting, there is a gift in your mailbox. The cats have been fed, the ropes are new, and the "
            + "lighthouse keeper says hello.", paragraphs)));
        screen.OpenPopupNotice();
    }

    /// <summary>Fills the window of boosts as the shop does: the advertisement for speed was watched, all else can be had.</summary>
    static void OpenBoosts(GameUIMgr screen, Action open)
    {
        // Opens first, so that the texts below are set after any that opening sets. All five
        // choices are filled, whichever of the three actions was passed.
        open();
        var window = screen.goPopupSpdGold.Window;
        Fill(window.SpdAds, "shopname3", LocalizationText.GetText("battleads_spdcon", 30), isAvailable: false);
        Fill(window.SpdDia, "shopname4", LocalizationText.GetText("battleads_spddia", 60), price: "100");
        Fill(window.GoldAds, "shopname1", LocalizationText.GetText("battleads_goldconcolor", Numbers.Text($"{845.3}B")));
        Fill(window.GoldDia, "shopname2", LocalizationText.GetText("battleads_golddia", Numbers.Text($"{4.2}C")), price: "100");
        Fill(window.DiaAds, "shopname20", LocalizationText.GetText("battleads_diaconcolor", 20));
    }

    /// <param name="price">Null for a boost that an advertisement pays.</param>
    static void Fill(BoostChoice choice, string title, string text, string? price = null, bool isAvailable = true)
    {
        // The title is given as a key, the text as words already looked up and filled in.
        choice.Title.Key = title;
        choice.Text.Text = text;
        choice.Time.Text = "00:29:14";
        choice.IsAvailable = isAvailable;
        // Without a price the label on the buy button is left as it is.
        if (price != null)
            choice.Buy.Price.Text = price;
    }
}
