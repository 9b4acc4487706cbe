using Engine;
using SkiaSharp;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Things the tide washed up.</summary>
static class RelicIcons
{
    public static readonly Dictionary<string, IconArt> All = new()
    {
        ["relic_whistle"] = Symbol(Kind.Whistle, Stuff.Silver, 90),
        ["relic_spoon"] = Symbol(Kind.SilverwareSpoon, Stuff.Copper, 88, turn: 24),
        ["relic_saltlamp"] = Over(Glow(Tone.Coral), Crystal(Stuff.Pink)),
        ["relic_sail"] = IconThings.Sail,
        ["relic_stone"] = Over(Glow(Tone.Amber, 44), Goods.At(50, 56, 0.86f, Cobble(Stuff.Fire))),
        ["relic_mask"] = IconThings.Mask(Stuff.Violet),
        ["relic_ledger"] = MenuThings.Tome,
        ["relic_hourglass"] = Symbol(Kind.TimerSandEmpty, Stuff.Copper, 88),
        ["relic_shell"] = Over(IconThings.Shell(Stuff.Pink), Sparkle(30, 34)),
        ["relic_net"] = IconThings.Net,
        ["relic_compass"] = Coin(Stuff.Water, Kind.CompassRose),
        ["relic_feather"] = Over(Glow(Tone.C(0x7CE7FF)), Symbol(Kind.Feather, Stuff.Ice, 86)),
        ["relic_biscuit"] = Symbol(Kind.Cookie, Stuff.Iron, 88),
        ["relic_key"] = Over(Symbol(Kind.KeyVariant, Stuff.Gold, 84), Sparkle(24, 24)),
        ["relic_bottle"] = Over(Symbol(Kind.BottleTonic, Stuff.Water, 88), Sparkle(52, 62, 22)),
        ["relic_crown"] = MenuThings.Crown,
        ["relic_book"] = Over(Symbol(Kind.BookOpenVariant, Stuff.Water, 88), Sparkle(72, 24)),
        ["relic_eel"] = Over(Glow(Tone.Mint, 46), IconThings.Eel(Stuff.Ice)),
        ["relic_horn"] = IconThings.Horn,
        ["relic_coin"] = Coin(Stuff.Gold, Kind.DramaMasks),
        ["relic_lamp"] = IconThings.Lantern(Stuff.Copper, Tone.Amber),
        ["relic_heart"] = Over(Glow(Tone.Coral), Symbol(Kind.Heart, Stuff.Ruby, 84), Sparkle(36, 34, 24)),
        ["relic_needle"] = Over(Glow(Tone.Sky), Symbol(Kind.StarFourPoints, Stuff.Silver, 88)),
        ["relic_sand"] = Over(Glow(Tone.Lemon), Symbol(Kind.TimerSand, Stuff.Gold, 88), Sparkle(74, 22)),
        ["relic_wick"] = Over(Glow(Tone.Amber, 50, 50, 30), Symbol(Kind.Candle, Stuff.Bone, 90)),
        // Ready for relics to come
        ["relic_anchor"] = Symbol(Kind.Anchor, Stuff.Iron, 88),
        ["relic_wheel"] = Symbol(Kind.ShipWheel, Stuff.Wood, 90),
        ["relic_telescope"] = Symbol(Kind.Telescope, Stuff.Copper, 90),
        ["relic_mirror"] = Over(Glow(Tone.Sky), Symbol(Kind.Mirror, Stuff.Silver, 90), Sparkle(44, 36, 22)),
        ["relic_pearl"] = Over(Glow(Tone.Blush), Orb(Stuff.Pink)),
    };

    /// <summary>A pebble, round from many tides.</summary>
    static IconArt Cobble(Stuff stuff) => canvas =>
    {
        canvas.Solid(Form.Svg("M8 58 C4 30 34 16 58 20 C84 24 98 44 92 64 C88 82 60 86 40 82 C22 80 10 74 8 58 Z"), stuff, 7);
        canvas.Fill(Form.Svg("M24 44 C32 30 50 28 60 32 C46 34 34 40 28 52 Z"), SKColors.White.Fade(0.6f));
    };

    public static IconArt Orb(Stuff stuff) => canvas =>
    {
        using var ball = Form.Oval(50, 46, 34, 34);
        canvas.Solid(ball, stuff, 7);
        canvas.Fill(ball, Ink.Spot(40, 34, 44, SKColors.White.Fade(0.9f), stuff.Light.Fade(0.35f), stuff.Body.Fade(0)));
        using var stand = Form.Polygon(3, new(28, 76), new(72, 76), new(80, 92), new(20, 92));
        canvas.Solid(stand, Stuff.Gold, 6);
    };
}
