using Engine;
using SkiaSharp;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of goods. Each looks the same everywhere in the game.</summary>
static class GoodsIcons
{
    public static readonly IconArt
        Gold = Coin(IconMaterial.Gold, Kind.Crown),
        Diamond = Gem(IconMaterial.Water),
        Rebirth = Cube(IconMaterial.Violet),
        Shards = Crystal(IconMaterial.Leaf),
        Trophy = Symbol(Kind.Trophy, IconMaterial.Gold, 86),
        Promotion = Coin(IconMaterial.Violet, Kind.ChevronTripleUp),

        ChallengeCoin = Coin(IconMaterial.Copper, Kind.SwordCross),
        DreamCoin = Coin(IconMaterial.Pink, Kind.MoonWaningCrescent),
        ArenaCoin = Coin(IconMaterial.Silver, Kind.ShieldSword),

        NormalTicket = Ticket(IconMaterial.Water, Kind.AccountStar),
        SpecialTicket = Ticket(IconMaterial.Gold, Kind.AccountStar),
        GradeTicket = Ticket(IconMaterial.Violet, Kind.AccountQuestion),
        FiveStarTicket = Ticket(IconMaterial.Pink, Kind.Star),
        Coupon = Ticket(IconMaterial.Leaf, Kind.AccountCheck),
        FiveStarCoupon = Ticket(IconMaterial.Ruby, Kind.AccountHeart),
        FourfoldCoupon = Ticket(IconMaterial.Fire, Kind.AccountGroup),
        ArenaTicket = Ticket(IconMaterial.Silver, Kind.SwordCross),
        SeekTicket = Ticket(IconMaterial.Leaf, Kind.Compass),
        AdTicket = Ticket(IconMaterial.Violet, Kind.Play),

        Relic = ObjectIcons.Lantern(IconMaterial.Copper, Palette.Amber),
        RelicSet = Layers(CentredAt(26, 62, 0.62f, RelicIcons.Orb(IconMaterial.Violet)), CentredAt(74, 62, 0.62f, RelicIcons.Orb(IconMaterial.Water)),
            CentredAt(50, 42, 0.72f, ObjectIcons.Lantern(IconMaterial.Copper, Palette.Amber))),
        SpeedBoost = Symbol(Kind.FastForward, IconMaterial.Fire, 84),
        AttackBoost = Layers(Glow(Palette.Amber), Symbol(Kind.Sword, IconMaterial.Fire, 84)),
        StageBoost = Symbol(Kind.FlagCheckered, IconMaterial.Silver, 86),
        RebirthBoost = Layers(Cube(IconMaterial.Violet), CentredAt(74, 74, 0.5f, Symbol(Kind.ArrowUpBold, IconMaterial.Gold, 90))),
        RelicBoost = Layers(Crystal(IconMaterial.Leaf), CentredAt(74, 74, 0.5f, Symbol(Kind.ArrowUpBold, IconMaterial.Gold, 90))),
        Pack = Symbol(Kind.Gift, IconMaterial.Pink, 88);

    /// <summary>Equipment boxes: any, by role, by slot.</summary>
    public static readonly IconArt[] Boxes =
    [
        Chest(IconMaterial.Violet, IconMaterial.Gold, Kind.StarFourPoints),
        Chest(IconMaterial.Water, IconMaterial.Silver, Kind.Shield),
        Chest(IconMaterial.Ruby, IconMaterial.Gold, Kind.SwordCross),
        Chest(IconMaterial.Leaf, IconMaterial.Gold, Kind.Heart),
        Chest(IconMaterial.Wood, IconMaterial.Silver, Kind.Sword),
        Chest(IconMaterial.Wood, IconMaterial.Copper, Kind.TshirtCrew),
        Chest(IconMaterial.Wood, IconMaterial.Gold, Kind.Necklace),
        Chest(IconMaterial.Wood, IconMaterial.Gold, Kind.Ring),
        Chest(IconMaterial.Wood, IconMaterial.Gold, Kind.EarHearing),
    ];

    /// <summary>The signs on the <see cref="Boxes"/>, in the same order.</summary>
    public static readonly IconArt[] BoxSigns =
    [
        Symbol(Kind.StarFourPoints, IconMaterial.Gold, 88),
        Symbol(Kind.Shield, IconMaterial.Water, 86),
        Symbol(Kind.SwordCross, IconMaterial.Ruby, 88),
        Symbol(Kind.Heart, IconMaterial.Leaf, 86),
        Symbol(Kind.Sword, IconMaterial.Silver, 86),
        Symbol(Kind.TshirtCrew, IconMaterial.Copper, 86),
        Symbol(Kind.Necklace, IconMaterial.Gold, 86),
        Symbol(Kind.Ring, IconMaterial.Gold, 86),
        Symbol(Kind.EarHearing, IconMaterial.Pink, 86),
    ];

    /// <summary>Souls by grade 1 to 5.</summary>
    public static readonly IconArt[] Souls = [.. IconMaterial.Grades[..5].Select(Soul)];

    /// <summary>A smaller copy with its middle at (x, y). <paramref name="size"/> 1 is the whole icon.</summary>
    public static IconArt CentredAt(float x, float y, float size, IconArt art)
        => canvas => canvas.At(x - 50 * size, y - 50 * size, size, () => art(canvas));

    /// <summary>A heap of the same icon, which grows with the number.</summary>
    public static IconArt Heap(IconArt thing, int count) => canvas =>
    {
        // From the back to the front, the lowest row last.
        (float X, float Y)[] places = [(50, 24), (33, 42), (67, 42), (18, 66), (50, 62), (82, 66), (34, 80), (66, 80)];
        var size = count <= 3 ? 0.58f : 0.44f;
        var shown = Math.Min(count, places.Length);
        foreach (var (x, y) in places[^shown..])
            CentredAt(x, y, size, thing)(canvas);
    };

    /// <summary>A chest with the icon several times above it.</summary>
    public static IconArt Filled(IconArt chest, IconArt thing) => canvas =>
    {
        foreach (var (x, y) in new[] { (50f, 14f), (26, 26), (74, 26), (38, 34), (62, 34) })
            CentredAt(x, y, 0.44f, thing)(canvas);
        CentredAt(50, 62, 0.86f, chest)(canvas);
    };

    /// <summary>An icon in dark blue, for goods that are sold out, used up or received.</summary>
    public static IconArt Disabled(IconArt art) => canvas =>
    {
        // Keeps only the brightness, in the blue of disabled buttons.
        using var filter = SKColorFilter.CreateColorMatrix(
        [
            0.24f, 0.42f, 0.10f, 0, 0.02f,
            0.26f, 0.46f, 0.11f, 0, 0.04f,
            0.32f, 0.56f, 0.14f, 0, 0.08f,
            0, 0, 0, 0.9f, 0,
        ]);
        using var paint = new SKPaint { ColorFilter = filter };
        canvas.SaveLayer(paint);
        art(canvas);
        canvas.Restore();
    };
}
