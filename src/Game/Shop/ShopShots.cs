using Engine;

namespace Game;

/// <summary>Gallery pictures of the shop, for a player in the middle of the game.</summary>
public abstract class ShopShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        new("shop/offers", () =>
        {
            BattleOffer open = new("menu_speed", () => { }), closed = new("menu_speed", () => { });
            open.Later(() => open.Show(""));
            open.ShowPower("+35%", Palette.White);
            closed.ShowPower("+70%", Palette.White);
            closed.Later(() => closed.Show("29:14"));
            return new Row { Gap = 30, Children = [open, closed] };
        }, 300, 160),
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

    static Shot Open(string name, Action<GameUIMgr> open) => ScreenShots.Shot("shop/" + name, 0.1f, screen =>
    {
        Fill();
        GameMgr.curMgr!.Active = false; // otherwise the story of the first stage begins over it
        open(screen);
    }, 1);

    /// <summary>Brings the products into all states: free, waiting, sold out, and on sale for a limited time.</summary>
    static void Fill()
    {
        var now = TimeUtils.DT_Now;
        DataMgr.PackageTime = now.AddDays(-2);
        DataMgr.timeDealDataList = [new() { ID = 704, CondType = Global.COND_DungeonDiff }];
        DataMgr.timeDealPlayDataList = [new() { ID = 703, EndAt = now.AddHours(23.7) }, new() { ID = 704, EndAt = now.AddHours(5.2) }];
        Buy(Global.SHOP_TYPE_ITEM, 10, 3);
        Buy(Global.SHOP_TYPE_ITEM, 9, 5);
        Buy(Global.SHOP_TYPE_DIA, 21, 1);
        Buy(Global.SHOP_TYPE_PREMIUM, 30, 3);
        Buy(Global.SHOP_TYPE_PREMIUM, 32, 5);
        Buy(Global.SHOP_TYPE_DAY, 103, 1);
        DataMgr.GetLimitTime(Global.LT_SHOP, 10).LimitTime = now.AddHours(3.7);

        static void Buy(int type, int id, int count) => DataMgr.ProductsOf(type).Single(row => row.ID == id).BuyCount = count;
    }

    static void Press(GameUIMgr screen, Action open, string key)
    {
        open();
        World.RunFrames(3);
        screen.Popups.Tree().OfType<Button>().First(button => button.IsLive && button.Tree().OfType<Label>().Any(label => label.Key == key)).Click();
    }
}
