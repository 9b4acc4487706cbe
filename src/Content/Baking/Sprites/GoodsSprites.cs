/*
 * Turns tables of names and icon art into pictures for the baker. Each public property builds its
 * sequence anew when read, and every entry ends in Picture.Of, which stores only a name, a size
 * and a drawing callback. The icon itself runs later, when the picture's Draw is called, and is
 * then measured by its opaque pixels and scaled to fit. Names are the link to the game, which asks
 * for them as spelt here, so a misspelt one must stay as it is. Where names and icons come from
 * separate lists, they are paired by position, so the order of both has to match.
 */
using Content.Art;
using Engine;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Baking;

/// <summary>Goods, shop rows, packs and gear. The same icon is baked under several names and sizes, one for each place that shows it.</summary>
static class GoodsSprites
{
    /// <summary>Icons of goods and shop rows, all of one size.</summary>
    public static IEnumerable<Picture> Shop => from row in ShopIcons select Picture.Of(row.Key, row.Value);

    /// <summary>
    /// Keys become picture names and Shop passes no size, so each row is baked at the default of 64
    /// by 64. The entries are set through the indexer: a key written twice raises no error, and the
    /// later row replaces the earlier. The boxes sit two places behind their names, so
    /// icon_material05 takes Boxes[3] and icon_material10 takes Boxes[8]. The row trans draws
    /// nothing on purpose: measuring finds no opaque pixel and falls back to the full square of
    /// 100, which keeps the scale finite (64 / 100 * 0.92 = 0.5888), and the result is a fully
    /// transparent picture.
    /// </summary>
    static Dictionary<string, IconArt> ShopIcons => new()
    {
        ["itemad"] = GoodsIcons.Gold,
        ["diaad"] = GoodsIcons.Diamond, // shown for every diamond reward, not only for that of an advertisement
        ["dia0"] = GoodsIcons.Diamond,
        ["dia1"] = GoodsIcons.Heap(GoodsIcons.Diamond, 2),
        ["dia2"] = GoodsIcons.Heap(GoodsIcons.Diamond, 3),
        ["dia3"] = GoodsIcons.Heap(GoodsIcons.Diamond, 5),
        ["dia4"] = GoodsIcons.Heap(GoodsIcons.Diamond, 8),
        ["dia5"] = GoodsIcons.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), GoodsIcons.Diamond),
        ["dia7"] = GoodsIcons.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), GoodsIcons.Diamond),
        ["cube0"] = GoodsIcons.Rebirth,
        ["icon_pc"] = GoodsIcons.Heap(GoodsIcons.Rebirth, 3),
        ["artif0"] = GoodsIcons.Shards,
        ["icon_pr"] = GoodsIcons.Heap(GoodsIcons.Shards, 3),
        ["achieve0"] = GoodsIcons.Trophy,
        ["gem"] = GoodsIcons.ChallengeCoin,
        ["icon_dream"] = GoodsIcons.DreamCoin,
        ["arena"] = GoodsIcons.ArenaCoin,
        ["icon_pvpjoin"] = GoodsIcons.ArenaTicket,
        ["seekticket"] = GoodsIcons.SeekTicket,

        ["icon_charcoupon0"] = GoodsIcons.NormalTicket,
        ["icon_charcoupon1"] = GoodsIcons.SpecialTicket,
        ["icon_charcoupon2"] = GoodsIcons.GradeTicket,
        ["icon_charcoupon3"] = GoodsIcons.FiveStarTicket,
        ["icon_charcoupon4"] = GoodsIcons.Coupon,
        ["icon_charcoupon5"] = GoodsIcons.FiveStarCoupon,
        ["icon_charcoupon6"] = GoodsIcons.FourfoldCoupon,

        ["icon_material00"] = GoodsIcons.Promotion,
        ["icon_material02"] = GoodsIcons.Boxes[0],
        ["icon_material03"] = GoodsIcons.Boxes[1],
        ["icon_material04"] = GoodsIcons.Boxes[2],
        ["icon_material05"] = GoodsIcons.Boxes[3],
        ["icon_material06"] = GoodsIcons.Boxes[4],
        ["icon_material07"] = GoodsIcons.Boxes[5],
        ["icon_material08"] = GoodsIcons.Boxes[6],
        ["icon_material09"] = GoodsIcons.Boxes[7],
        ["icon_material10"] = GoodsIcons.Boxes[8],
        ["icon_shop_artif03"] = GoodsIcons.Relic,
        ["icon_shop_artif04"] = GoodsIcons.RelicSet,
        ["icon_shop_package00"] = GoodsIcons.Pack,
        ["icon_shop_package01"] = Symbol(Kind.GiftOpen, IconMaterial.Violet, 88),

        // Upgrades that are bought in levels
        ["icon_item07"] = Symbol(Kind.TimerSand, IconMaterial.Copper, 88),
        ["icon_item08"] = MenuIcons.All["menu_dungeon"],
        ["icon_item09"] = Symbol(Kind.Sleep, IconMaterial.Night, 88),
        ["icon_item10"] = Symbol(Kind.ClockFast, IconMaterial.Water, 88),
        ["icon_item12"] = Symbol(Kind.BagPersonal, IconMaterial.Wood, 88),
        ["item1"] = GoodsIcons.SpeedBoost,
        ["item2"] = GoodsIcons.AttackBoost,
        ["item3"] = GoodsIcons.StageBoost,

        // Other rows of the shop
        ["shop_gold"] = GoodsIcons.Heap(GoodsIcons.Gold, 3),
        ["shop_goldchest"] = GoodsIcons.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), GoodsIcons.Gold),
        ["shop_speed"] = GoodsIcons.SpeedBoost,
        ["shop_attack"] = GoodsIcons.AttackBoost,
        ["shop_stage"] = GoodsIcons.StageBoost,
        ["shop_rebirth"] = GoodsIcons.RebirthBoost,
        ["shop_relic"] = GoodsIcons.RelicBoost,
        ["shop_boosts"] = Layers(Glow(Palette.Amber), Symbol(Kind.RocketLaunch, IconMaterial.Fire, 88)),
        ["shop_days1"] = Calendar("1"),
        ["shop_days3"] = Calendar("3"),
        ["shop_days7"] = Calendar("7"),
        ["shop_days14"] = Calendar("14"),
        ["shop_month"] = Symbol(Kind.CalendarStar, IconMaterial.Bone, 88),
        ["shop_dungeon"] = MenuIcons.All["menu_dungeon"],
        ["shop_event"] = Layers(Glow(Palette.Amber), ObjectIcons.Lantern(IconMaterial.Silver, Palette.Rose)),
        ["trans"] = _ => { },
    };

    /// <summary>Materials by sub type: two kinds, six colours of each.</summary>
    public static IEnumerable<Picture> Materials =>
    [
        .. IconMaterial.Grades.Index().Select(material => Picture.Of($"s{material.Index}", Crystal(material.Item))),
        .. IconMaterial.Grades.Index().Select(material => Picture.Of($"e{material.Index}", Symbol(Kind.Eye, material.Item, 90))),
    ];

    /// <summary>Daily, weekly and limited packs, each also as a grey picture for sold out.</summary>
    public static IEnumerable<Picture> Packs => PackIcons.SelectMany(pack => new[]
    {
        Picture.Of(pack.Name, pack.Art, 120, 100), Picture.Of(pack.Name + "g", GoodsIcons.Disabled(pack.Art), 120, 100),
    });

    /// <summary>
    /// Base names only: Packs turns each row into two pictures of 120 by 100, so pack_week1 gives
    /// pack_week1 and pack_week1g, and the 14 rows give 28 pictures. A new name must therefore not
    /// equal another one with a g at its end. The canvas is wider than it is high, but the art
    /// isn't stretched, since the smaller ratio sets the scale: an icon whose visible part is 100
    /// by 100 is drawn at min(1.2, 1.0) * 0.92 = 0.92 and leaves free space at both sides.
    /// </summary>
    static (string Name, IconArt Art)[] PackIcons =>
    [
        ("pack_day0", GoodsIcons.Pack), ("pack_day1", GoodsIcons.Heap(GoodsIcons.Boxes[0], 3)), ("pack_day2", GoodsIcons.NormalTicket), ("pack_day3", GoodsIcons.Heap(GoodsIcons.Boxes[4], 5)),
        ("pack_week0", Symbol(Kind.GiftOpen, IconMaterial.Pink, 88)), ("pack_week1", GoodsIcons.SpecialTicket),
        ("pack_week2", GoodsIcons.Heap(GoodsIcons.NormalTicket, 5)), ("pack_week3", GoodsIcons.Heap(GoodsIcons.ArenaTicket, 5)),
        ("pack_limited0", GoodsIcons.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), GoodsIcons.Diamond)),
        ("pack_limited1", GoodsIcons.Filled(Chest(IconMaterial.Water, IconMaterial.Gold), GoodsIcons.FiveStarCoupon)),
        ("pack_limited2", GoodsIcons.Filled(Chest(IconMaterial.Leaf, IconMaterial.Gold), GoodsIcons.ChallengeCoin)),
        ("pack_limited3", GoodsIcons.Filled(Chest(IconMaterial.Pink, IconMaterial.Gold), GoodsIcons.Diamond)),
        ("pack_limited4", GoodsIcons.Filled(Chest(IconMaterial.Ruby, IconMaterial.Gold), GoodsIcons.SpecialTicket)),
        ("pack_limited5", GoodsIcons.Filled(Chest(IconMaterial.Violet, IconMaterial.Gold), GoodsIcons.FiveStarCoupon)),
    ];

    /// <summary>
    /// Returns a new drawing callback that holds on to the text, which may be any short string and
    /// isn't checked as a number. It draws in the icon square of 100 units, whatever size the
    /// picture has, so the numbers here don't depend on the 64 pixels of the shop. The callback
    /// runs more than once, first to measure the visible bounds and then to draw the picture, so it
    /// must give the same result each time and keep no state between runs.
    /// </summary>
    static IconArt Calendar(string days) => canvas =>
    {
        // Symbol only returns the art, and the second pair of brackets draws it at once on this
        // canvas. The sheet has to come before the text, or it would cover the number. With x at
        // 50 and centred alignment, one digit and the two of 14 both sit in the middle of the
        // square.
        Symbol(Kind.CalendarBlank, IconMaterial.Bone, 90)(canvas);
        canvas.Text(days, 50, 62, new(38), Palette.Crimson, Align.Centre);
    };

    /// <summary>Goods in the sizes that the scenes use.</summary>
    public static IEnumerable<Picture> Scene =>
    [
        .. Variants(GoodsIcons.Gold, ("icon_gold", 46, 50), ("img_tg", 74, 72)),
        .. Variants(GoodsIcons.Diamond, ("icon_dia", 28, 26), ("img_daydia", 66, 56)),
        .. Variants(GoodsIcons.Filled(Chest(IconMaterial.Wood, IconMaterial.Gold), GoodsIcons.Diamond), ("img_diabox", 104, 100)),
        .. Variants(GoodsIcons.Rebirth, ("icon_rein", 56, 58), ("img_tc", 70, 72)),
        .. Variants(GoodsIcons.Shards, ("icon_artf", 44, 56), ("img_ta", 60, 74)),
        .. Variants(GoodsIcons.Relic, ("img_tar", 78, 80)),
        .. Variants(GoodsIcons.Trophy, ("icon_ranking", 68, 76)),
        .. Variants(GoodsIcons.Promotion, ("icon_cgrade", 64, 64)),
        .. Variants(GoodsIcons.ChallengeCoin, ("icon_challengecoin", 120, 120)),
        .. Variants(GoodsIcons.DreamCoin, ("icon_dreamcoin", 120, 120)),
        .. Variants(GoodsIcons.ArenaTicket, ("icon_pvp", 120, 120)),
        .. Variants(GoodsIcons.ArenaCoin, ("icon_arena", 120, 120)),
        .. Variants(GoodsIcons.AdTicket, ("icon_ad", 64, 64)),
        .. Tickets("charn", GoodsIcons.NormalTicket), .. Tickets("chars", GoodsIcons.SpecialTicket), .. Tickets("charss", GoodsIcons.GradeTicket, inPacks: "charsp"),
        .. Tickets("charc", GoodsIcons.FiveStarTicket), .. Tickets("charssc", GoodsIcons.Coupon, inPacks: "charspc"), .. Tickets("charcc", GoodsIcons.FiveStarCoupon),
        .. Tickets("chark", GoodsIcons.FourfoldCoupon),
        .. GearBoxes("icon_gearbox_", "all tangker dealer healer weapon amor neck ring ear", GoodsIcons.Boxes, 64, 44),
        .. GearBoxes("icon_gear", "all tanker deal heal weapon armor neaklace ring ear", GoodsIcons.BoxSigns, 48, 48),
        .. WithDisabled("img_gearbox_all", "img_gearbox_allgray", GoodsIcons.Boxes[0], 100, 100),
        .. WithDisabled("img_gearbox_position", "img_gearbox_positiongray", Chest(IconMaterial.Water, IconMaterial.Gold), 100, 100),
        .. WithDisabled("img_gearbox_item", "img_gearbox_itemgray", Chest(IconMaterial.Wood, IconMaterial.Gold), 100, 100),
        Picture.Of("img_gearbox_small", GoodsIcons.Boxes[0], 40, 32),
        .. GoodsIcons.Souls.Index().Select(soul => Picture.Of($"icon_so{soul.Index + 1}", soul.Item)),
    ];

    /// <summary>
    /// All shapes share the one art delegate. The measured bounds are cached by that object, so the
    /// icon is measured once for the whole call, however many shapes follow, while the scale is
    /// worked out for each shape. An icon with a visible part of 100 by 100 is drawn at 0.46 * 0.92
    /// = 0.4232 in a picture of 46 by 50, where the width limits it, and at 0.72 * 0.92 = 0.6624 in
    /// one of 74 by 72, where the height does.
    /// </summary>
    static IEnumerable<Picture> Variants(IconArt art, params (string Name, float Width, float Height)[] shapes)
        => shapes.Select(shape => Picture.Of(shape.Name, art, shape.Width, shape.Height));

    /// <summary>A ticket in three sizes: small, large, and for packs.</summary>
    /// <param name="inPacks">Name of the ticket for packs, if that differs.</param>
    static IEnumerable<Picture> Tickets(string name, IconArt art, string? inPacks = null)
        => Variants(art, ($"icon_{name}", 56, 48), ($"{name}00", 126, 122), ($"img_p{inPacks ?? name}", 72, 70));

    /// <summary>
    /// Takes the second name in full because these names end in gray, unlike those of the packs,
    /// which add a g. Both pictures get the same width and height, so one can stand in for the
    /// other in a layout. The grey art is fitted by its own opaque pixels, so the two line up only
    /// while greying leaves the same pixels above the alpha limit of the measurement.
    /// </summary>
    static IEnumerable<Picture> WithDisabled(string name, string disabledName, IconArt art, float width, float height)
        => [Picture.Of(name, art, width, height), Picture.Of(disabledName, GoodsIcons.Disabled(art), width, height)];

    /// <param name="kinds">The rest of each name. The misspelt ones are given: the game asks for them.</param>
    static IEnumerable<Picture> GearBoxes(string nameStart, string kinds, IReadOnlyList<IconArt> icons, float width, float height)
        => kinds.Split(' ').Select((kind, i) => Picture.Of(nameStart + kind, icons[i], width, height));
}
