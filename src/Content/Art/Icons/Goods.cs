using Engine;
using SkiaSharp;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of goods. Each looks the same everywhere in the game.</summary>
static class Goods
{
    public static readonly IconArt
        Gold = Coin(Stuff.Gold, Kind.Crown),
        Diamond = Gem(Stuff.Water),
        Rebirth = Cube(Stuff.Violet),
        Relics = Crystal(Stuff.Leaf),
        Trophy = Symbol(Kind.Trophy, Stuff.Gold, 86),
        Promotion = Coin(Stuff.Violet, Kind.ChevronTripleUp),

        ChallengeCoin = Coin(Stuff.Copper, Kind.SwordCross),
        DreamCoin = Coin(Stuff.Pink, Kind.MoonWaningCrescent),
        ArenaCoin = Coin(Stuff.Silver, Kind.ShieldSword),

        NormalTicket = Ticket(Stuff.Water, Kind.AccountStar),
        SpecialTicket = Ticket(Stuff.Gold, Kind.AccountStar),
        GradeTicket = Ticket(Stuff.Violet, Kind.AccountQuestion),
        FiveStarTicket = Ticket(Stuff.Pink, Kind.Star),
        Coupon = Ticket(Stuff.Leaf, Kind.AccountCheck),
        FiveStarCoupon = Ticket(Stuff.Ruby, Kind.AccountHeart),
        FourfoldCoupon = Ticket(Stuff.Fire, Kind.AccountGroup),
        ArenaTicket = Ticket(Stuff.Silver, Kind.SwordCross),
        SeekTicket = Ticket(Stuff.Leaf, Kind.Compass),
        AdTicket = Ticket(Stuff.Violet, Kind.Play),

        Relic = IconThings.Lantern(Stuff.Copper, Tone.Amber),
        RelicSet = Over(At(26, 62, 0.62f, RelicIcons.Orb(Stuff.Violet)), At(74, 62, 0.62f, RelicIcons.Orb(Stuff.Water)),
            At(50, 42, 0.72f, IconThings.Lantern(Stuff.Copper, Tone.Amber))),
        SpeedBoost = Symbol(Kind.FastForward, Stuff.Fire, 84),
        AttackBoost = Over(Glow(Tone.Amber), Symbol(Kind.Sword, Stuff.Fire, 84)),
        StageBoost = Symbol(Kind.FlagCheckered, Stuff.Silver, 86),
        RebirthBoost = Over(Cube(Stuff.Violet), At(74, 74, 0.5f, Symbol(Kind.ArrowUpBold, Stuff.Gold, 90))),
        RelicBoost = Over(Crystal(Stuff.Leaf), At(74, 74, 0.5f, Symbol(Kind.ArrowUpBold, Stuff.Gold, 90))),
        Pack = Symbol(Kind.Gift, Stuff.Pink, 88);

    /// <summary>Equipment boxes: any, by role, by slot.</summary>
    public static readonly IconArt[] Boxes =
    [
        Chest(Stuff.Violet, Stuff.Gold, Kind.StarFourPoints),
        Chest(Stuff.Water, Stuff.Silver, Kind.Shield), Chest(Stuff.Ruby, Stuff.Gold, Kind.Sword), Chest(Stuff.Leaf, Stuff.Gold, Kind.Heart),
        Chest(Stuff.Wood, Stuff.Silver, Kind.SwordCross), Chest(Stuff.Wood, Stuff.Copper, Kind.TshirtCrew), Chest(Stuff.Wood, Stuff.Gold, Kind.Necklace),
        Chest(Stuff.Wood, Stuff.Gold, Kind.Ring), Chest(Stuff.Wood, Stuff.Gold, Kind.EarHearing),
    ];

    /// <summary>The signs on the boxes, in the same order.</summary>
    public static readonly IconArt[] BoxSigns =
    [
        Symbol(Kind.StarFourPoints, Stuff.Gold, 88),
        Symbol(Kind.Shield, Stuff.Water, 86), Symbol(Kind.SwordCross, Stuff.Ruby, 88), Symbol(Kind.Heart, Stuff.Leaf, 86),
        Symbol(Kind.Sword, Stuff.Silver, 86), Symbol(Kind.TshirtCrew, Stuff.Copper, 86), Symbol(Kind.Necklace, Stuff.Gold, 86),
        Symbol(Kind.Ring, Stuff.Gold, 86), Symbol(Kind.EarHearing, Stuff.Pink, 86),
    ];

    /// <summary>Souls by grade 1 to 5.</summary>
    public static readonly IconArt[] Souls = [.. Stuff.Grades[..5].Select(Soul)];

    /// <summary>A smaller copy with its middle at (x, y).</summary>
    public static IconArt At(float x, float y, float size, IconArt art) => canvas => canvas.At(x - 50 * size, y - 50 * size, size, () => art(canvas));

    /// <summary>A heap of the same icon, which grows with the number.</summary>
    public static IconArt Heap(IconArt thing, int count) => canvas =>
    {
        // From the back to the front, the lowest row last.
        (float X, float Y)[] places = [(50, 24), (33, 42), (67, 42), (18, 66), (50, 62), (82, 66), (34, 80), (66, 80)];
        var size = count <= 3 ? 0.58f : 0.44f;
        foreach (var (x, y) in places[^Math.Min(count, places.Length)..])
            At(x, y, size, thing)(canvas);
    };

    /// <summary>A chest with the icon several times above it.</summary>
    public static IconArt Filled(IconArt chest, IconArt thing) => canvas =>
    {
        foreach (var (x, y) in new[] { (50f, 14f), (26, 26), (74, 26), (38, 34), (62, 34) })
            At(x, y, 0.44f, thing)(canvas);
        At(50, 62, 0.86f, chest)(canvas);
    };

    /// <summary>An icon in dark blue, for goods that are sold out, used up or received.</summary>
    public static IconArt Asleep(IconArt art) => canvas =>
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
