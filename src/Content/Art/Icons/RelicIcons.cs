using Engine;
using SkiaSharp;
using static Engine.Things;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of relics: things washed up by the sea.</summary>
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
        ["relic_anchor"] = Over(Glow(Tone.Lemon), Symbol(Kind.MoonWaningCrescent, Stuff.Gold, 96, 48), Symbol(Kind.Anchor, Stuff.Silver, 68, 58, 54)),
        ["relic_wheel"] = Over(Glow(Tone.Sky), Symbol(Kind.ShipWheel, Stuff.Ice, 92), Sparkle(50, 50, 26)),
        ["relic_telescope"] = Over(Glow(Tone.Amber, 34, 76, 26), Symbol(Kind.Telescope, Stuff.Copper, 92), Sparkle(84, 20, 34)),
        ["relic_mirror"] = Over(Glow(Tone.Sky), HandMirror, Sparkle(42, 32, 24)),
        ["relic_pearl"] = Over(Glow(Tone.Blush), IconThings.Shell(Stuff.Water), Goods.At(50, 48, 0.62f, Ball(Stuff.Bone)), Sparkle(42, 36, 18)),
    };

    /// <summary>A round pebble.</summary>
    static IconArt Cobble(Stuff stuff) => canvas =>
    {
        canvas.Solid(Form.Svg("M8 58 C4 30 34 16 58 20 C84 24 98 44 92 64 C88 82 60 86 40 82 C22 80 10 74 8 58 Z"), stuff, 7);
        canvas.Fill(Form.Svg("M24 44 C32 30 50 28 60 32 C46 34 34 40 28 52 Z"), SKColors.White.Fade(0.6f));
    };

    static IconArt HandMirror => canvas =>
    {
        canvas.Solid(Form.Svg("M44 74 H56 L58 96 Q50 100 42 96 Z"), Stuff.Gold, 6);
        canvas.Solid(Form.Oval(50, 42, 30, 36), Stuff.Gold, 7);
        using var glass = Form.Oval(50, 42, 21, 27);
        canvas.Fill(glass, Ink.Down(glass.Bounds, Stuff.Water.Shade, Stuff.Water.Body, Stuff.Ice.Light));
        canvas.Line(glass, 2, Stuff.Gold.Shade);
    };

    static IconArt Ball(Stuff stuff) => canvas =>
    {
        using var ball = Form.Oval(50, 46, 34, 34);
        canvas.Solid(ball, stuff, 7);
        canvas.Fill(ball, Ink.Spot(40, 34, 44, SKColors.White.Fade(0.9f), stuff.Light.Fade(0.35f), stuff.Body.Fade(0)));
    };

    public static IconArt Orb(Stuff stuff) => canvas =>
    {
        Ball(stuff)(canvas);
        using var stand = Form.Polygon(3, new(28, 76), new(72, 76), new(80, 92), new(20, 92));
        canvas.Solid(stand, Stuff.Gold, 6);
    };
}
