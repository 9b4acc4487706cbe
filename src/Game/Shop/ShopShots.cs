using Engine;

namespace Game;

public abstract class ShopShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("shop/offers", () =>
        {
            BattleOffer open = new("menu_speed", () => { }), closed = new("menu_speed", () => { });
            open.ShowPower("+35%", Palette.White);
            closed.ShowPower("+70%", Palette.White);
            open.Later(() => open.Show("")); // it begins to pulse, which needs a visible button
            closed.Later(() => closed.Show("29:14"));
            return new Row { Gap = 30, Children = [open, closed] };
        }, Width: 300, Height: 160),
        Open("items", screen => screen.GoToShopItem()),
        Open("items-end", screen =>
        {
            screen.GoToShopItem();
            World.RunFrames(2);
            screen.Screens.Tree().OfType<Scroll>().Last(list => list.IsLive && !list.Sideways).ToEnd();
        }),
        Open("diamonds", screen => screen.GoToShopDia()),
        Open("premium", screen => screen.GoToShopMaterial()),
        Open("packs", screen => screen.GoToShopPack()),
        Open("caravan-day", screen => screen.GoToSpShopDay()),
        Open("caravan-week", screen => screen.GoToSpShopWeek()),
        Open("caravan-special", screen => screen.GoToSpShopSpecial()),
        Open("pack", screen => Press(screen, screen.GoToSpShopWeek, "shopname204")),
        Open("level-pack", screen => Press(screen, screen.GoToSpShopSpecial, "shopname305")),
        Open("time-packs", screen => screen.OpenPopupTimePack()),
        Open("time-pack", screen => Press(screen, screen.OpenPopupTimePack, "shopname52")),
        Open("time-deal", screen => Press(screen, screen.OpenPopupTimePack, "timedeal_dia003")),
    ];

    static Shot Open(string name, Action<GameUIMgr> open) => ScreenShots.Shot("shop/" + name, before: 0.1f, screen =>
    {
        SetProductStates();
        GameMgr.curMgr!.Active = false; // otherwise the story of the first stage begins over it
        open(screen);
    }, after: 1);

    /// <summary>Brings the products into all states: free, waiting, sold out, and on sale for a limited time.</summary>
    static void SetProductStates()
    {
        var now = TimeUtils.DT_Now;
        DataMgr.PackageTime = now.AddDays(-2); // the pack for the first day isn't sold any more, the others are
        DataMgr.timeDealDataList = [new() { ID = 704, CondType = Global.COND_DungeonDiff }];
        DataMgr.timeDealPlayDataList = [new() { ID = 703, EndAt = now.AddHours(23.7) }, new() { ID = 704, EndAt = now.AddHours(5.2) }];
        Buy(Global.SHOP_TYPE_ITEM, id: 10, count: 3); // can be bought again after the time that is set below
        Buy(Global.SHOP_TYPE_ITEM, id: 9, count: 5); // sold out
        Buy(Global.SHOP_TYPE_DIA, id: 21, count: 1); // the gift of this month, received
        Buy(Global.SHOP_TYPE_PREMIUM, id: 30, count: 3); // an upgrade that has more levels
        Buy(Global.SHOP_TYPE_PREMIUM, id: 32, count: 5); // sold out
        Buy(Global.SHOP_TYPE_DAY, id: 103, count: 1); // sold out
        DataMgr.GetLimitTime(Global.LT_SHOP, 10).LimitTime = now.AddHours(3.7);

        static void Buy(int type, int id, int count) => DataMgr.ProductsOf(type).Single(row => row.ID == id).BuyCount = count;
    }

    /// <summary>Opens a list of packs, and presses the one with this name.</summary>
    static void Press(GameUIMgr screen, Action openList, string key)
    {
        openList();
        World.RunFrames(3);
        screen.Popups.Tree().OfType<Button>().First(button => button.IsLive && HasName(button)).Click();

        bool HasName(Button button) => button.Tree().OfType<Label>().Any(label => label.Key == key);
    }
}
