using Content.Art;
using Engine;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Baking;

/// <summary>Goods, shop rows, packs and gear. The same icon is baked under several names and sizes, one for each place that shows it.</summary>
static class GoodsSprites
{
    static readonly IconArt Diamonds = Goods.Heap(Goods.Diamond, 3);

    /// <summary>Icons of goods and shop rows, all of one size.</summary>
    public static IEnumerable<Picture> Shop => from row in ShopIcons select Picture.Of(row.Key, row.Value);

    static Dictionary<string, IconArt> ShopIcons => new()
    {
        ["itemad"] = Goods.Gold,
        ["diaad"] = Goods.Diamond, // shown for every diamond reward, not only for that of an advertisement
        ["dia0"] = Goods.Diamond,
        ["dia1"] = Goods.Heap(Goods.Diamond, 2),
        ["dia2"] = Diamonds,
        ["dia3"] = Goods.Heap(Goods.Diamond, 5),
        ["dia4"] = Goods.Heap(Goods.Diamond, 8),
        ["dia5"] = Goods.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), Goods.Diamond),
        ["dia7"] = Goods.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), Goods.Diamond),
        ["cube0"] = Goods.Rebirth,
        ["icon_pc"] = Goods.Heap(Goods.Rebirth, 3),
        ["artif0"] = Goods.Relics,
        ["icon_pr"] = Goods.Heap(Goods.Relics, 3),
        ["achieve0"] = Goods.Trophy,
        ["gem"] = Goods.ChallengeCoin,
        ["icon_dream"] = Goods.DreamCoin,
        ["arena"] = Goods.ArenaCoin,
        ["icon_pvpjoin"] = Goods.ArenaTicket,
        ["seekticket"] = Goods.SeekTicket,

        ["icon_charcoupon0"] = Goods.NormalTicket,
        ["icon_charcoupon1"] = Goods.SpecialTicket,
        ["icon_charcoupon2"] = Goods.GradeTicket,
        ["icon_charcoupon3"] = Goods.FiveStarTicket,
        ["icon_charcoupon4"] = Goods.Coupon,
        ["icon_charcoupon5"] = Goods.FiveStarCoupon,
        ["icon_charcoupon6"] = Goods.FourfoldCoupon,

        ["icon_material00"] = Goods.Promotion,
        ["icon_material02"] = Goods.Boxes[0],
        ["icon_material03"] = Goods.Boxes[1],
        ["icon_material04"] = Goods.Boxes[2],
        ["icon_material05"] = Goods.Boxes[3],
        ["icon_material06"] = Goods.Boxes[4],
        ["icon_material07"] = Goods.Boxes[5],
        ["icon_material08"] = Goods.Boxes[6],
        ["icon_material09"] = Goods.Boxes[7],
        ["icon_material10"] = Goods.Boxes[8],
        ["icon_shop_artif03"] = Goods.Relic,
        ["icon_shop_artif04"] = Goods.RelicSet,
        ["icon_shop_package00"] = Goods.Pack,
        ["icon_shop_package01"] = Symbol(Kind.GiftOpen, IconMaterial.Violet, 88),

        // Upgrades that are bought in levels
        ["icon_item07"] = Symbol(Kind.TimerSand, IconMaterial.Copper, 88),
        ["icon_item08"] = Goods.At(50, 50, 1, MenuIcons.All["menu_dungeon"]),
        ["icon_item09"] = Symbol(Kind.Sleep, IconMaterial.Night, 88),
        ["icon_item10"] = Symbol(Kind.ClockFast, IconMaterial.Water, 88),
        ["icon_item12"] = Symbol(Kind.BagPersonal, IconMaterial.Wood, 88),
        ["item1"] = Goods.SpeedBoost,
        ["item2"] = Goods.AttackBoost,
        ["item3"] = Goods.StageBoost,

        // Other rows of the shop
        ["shop_gold"] = Goods.Heap(Goods.Gold, 3),
        ["shop_goldchest"] = Goods.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), Goods.Gold),
        ["shop_speed"] = Goods.SpeedBoost,
        ["shop_attack"] = Goods.AttackBoost,
        ["shop_stage"] = Goods.StageBoost,
        ["shop_rebirth"] = Goods.RebirthBoost,
        ["shop_relic"] = Goods.RelicBoost,
        ["shop_boosts"] = Over(Glow(Palette.Amber), Symbol(Kind.RocketLaunch, IconMaterial.Fire, 88)),
        ["shop_days1"] = Calendar("1"),
        ["shop_days3"] = Calendar("3"),
        ["shop_days7"] = Calendar("7"),
        ["shop_days14"] = Calendar("14"),
        ["shop_month"] = Symbol(Kind.CalendarStar, IconMaterial.Bone, 88),
        ["shop_dungeon"] = MenuIcons.All["menu_dungeon"],
        ["shop_event"] = Over(Glow(Palette.Amber), ObjectIcons.Lantern(IconMaterial.Silver, Palette.Rose)),
        ["trans"] = _ => { },
    };

    /// <summary>Materials by sub type: two kinds, six colours of each.</summary>
    public static IEnumerable<Picture> Materials =>
    [
        .. IconMaterial.Grades.Index().Select(stuff => Picture.Of($"s{stuff.Index}", Crystal(stuff.Item))),
        .. IconMaterial.Grades.Index().Select(stuff => Picture.Of($"e{stuff.Index}", Symbol(Kind.Eye, stuff.Item, 90))),
    ];

    /// <summary>Daily, weekly and limited packs, each also as a grey picture for sold out.</summary>
    public static IEnumerable<Picture> Packs => Packages.SelectMany(pack => new[]
    {
        Picture.Of(pack.Name, pack.Art, 120, 100), Picture.Of(pack.Name + "g", Goods.Asleep(pack.Art), 120, 100),
    });

    static (string Name, IconArt Art)[] Packages =>
    [
        ("pack_day0", Goods.Pack), ("pack_day1", Goods.Heap(Goods.Boxes[0], 3)), ("pack_day2", Goods.NormalTicket), ("pack_day3", Goods.Heap(Goods.Boxes[4], 5)),
        ("pack_week0", Symbol(Kind.GiftOpen, IconMaterial.Pink, 88)), ("pack_week1", Goods.SpecialTicket),
        ("pack_week2", Goods.Heap(Goods.NormalTicket, 5)), ("pack_week3", Goods.Heap(Goods.ArenaTicket, 5)),
        ("pack_limited0", Goods.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), Goods.Diamond)),
            ("pack_limited1", Goods.Filled(Chest(IconMaterial.Water, IconMaterial.Gold), Goods.FiveStarCoupon)),
        ("pack_limited2", Goods.Filled(Chest(IconMaterial.Leaf, IconMaterial.Gold), Goods.ChallengeCoin)),
            ("pack_limited3", Goods.Filled(Chest(IconMaterial.Pink, IconMaterial.Gold), Goods.Diamond)),
        ("pack_limited4", Goods.Filled(Chest(IconMaterial.Ruby, IconMaterial.Gold), Goods.SpecialTicket)),
            ("pack_limited5", Goods.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), Goods.FiveStarCoupon)),
    ];

    static IconArt Calendar(string days) => canvas =>
    {
        Symbol(Kind.CalendarBlank, IconMaterial.Bone, 90)(canvas);
        canvas.Text(days, 50, 62, new(38), Palette.Crimson, Align.Centre);
    };

    /// <summary>Goods in the sizes that the scenes use.</summary>
    public static IEnumerable<Picture> Scene =>
    [
        .. Variants(Goods.Gold, ("icon_gold", 46, 50), ("img_tg", 74, 72)),
        .. Variants(Goods.Diamond, ("icon_dia", 28, 26), ("img_daydia", 66, 56)),
        .. Variants(Goods.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), Goods.Diamond), ("img_diabox", 104, 100)),
        .. Variants(Goods.Rebirth, ("icon_rein", 56, 58), ("img_tc", 70, 72)),
        .. Variants(Goods.Relics, ("icon_artf", 44, 56), ("img_ta", 60, 74)),
        .. Variants(Goods.Relic, ("img_tar", 78, 80)),
        .. Variants(Goods.Trophy, ("icon_ranking", 68, 76)),
        .. Variants(Goods.Promotion, ("icon_cgrade", 64, 64)),
        .. Variants(Goods.ChallengeCoin, ("icon_challengecoin", 120, 120)),
        .. Variants(Goods.DreamCoin, ("icon_dreamcoin", 120, 120)),
        .. Variants(Goods.ArenaTicket, ("icon_pvp", 120, 120)),
        .. Variants(Goods.ArenaCoin, ("icon_arena", 120, 120)),
        .. Variants(Goods.AdTicket, ("icon_ad", 64, 64)),
        .. Tickets("charn", Goods.NormalTicket), .. Tickets("chars", Goods.SpecialTicket), .. Tickets("charss", Goods.GradeTicket, "charsp"),
        .. Tickets("charc", Goods.FiveStarTicket), .. Tickets("charssc", Goods.Coupon, "charspc"), .. Tickets("charcc", Goods.FiveStarCoupon),
        .. Tickets("chark", Goods.FourfoldCoupon),
        .. Names("icon_gearbox_", "all tangker dealer healer weapon amor neck ring ear").Index().Select(name => Picture.Of(name.Item, Goods.Boxes[name.Index], 64,
            44)),
        .. Names("icon_gear", "all tanker deal heal weapon armor neaklace ring ear").Index().Select(name => Picture.Of(name.Item, Goods.BoxSigns[name.Index], 48,
            48)),
        .. Twins("img_gearbox_all", "img_gearbox_allgray", Goods.Boxes[0], 100, 100),
        .. Twins("img_gearbox_position", "img_gearbox_positiongray", Chest(IconMaterial.Water, IconMaterial.Gold), 100, 100),
        .. Twins("img_gearbox_item", "img_gearbox_itemgray", Chest(IconMaterial.Wood, IconMaterial.Gold), 100, 100),
        Picture.Of("img_gearbox_small", Goods.Boxes[0], 40, 32),
        .. Goods.Souls.Index().Select(soul => Picture.Of($"icon_so{soul.Index + 1}", soul.Item)),
    ];

    static IEnumerable<Picture> Variants(IconArt art, params (string Name, float Width, float Height)[] shapes)
        => shapes.Select(shape => Picture.Of(shape.Name, art, shape.Width, shape.Height));

    /// <summary>A ticket in three sizes: small, large, and for packs.</summary>
    static IEnumerable<Picture> Tickets(string name, IconArt art, string? inPacks = null)
        => Variants(art, ($"icon_{name}", 56, 48), ($"{name}00", 126, 122), ($"img_p{inPacks ?? name}", 72, 70));

    static IEnumerable<Picture> Twins(string name, string asleep, IconArt art, float width, float height)
        => [Picture.Of(name, art, width, height), Picture.Of(asleep, Goods.Asleep(art), width, height)];

    static IEnumerable<string> Names(string start, string ends) => ends.Split(' ').Select(end => start + end);
}
