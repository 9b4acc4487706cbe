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
        ["relic_lamp"] = IconThings.Lantern(Stuff.Copper, Tone.Amber),
        ["relic_crown"] = MenuThings.Crown,
        ["relic_horn"] = IconThings.Horn,
        ["relic_mask"] = IconThings.Mask(Stuff.Violet),
        ["relic_feather"] = Over(Glow(Tone.C(0x7CE7FF)), Symbol(Kind.Feather, Stuff.Ice, 86)),
        ["relic_hourglass"] = Symbol(Kind.TimerSand, Stuff.Copper, 88),
        ["relic_key"] = Over(Symbol(Kind.KeyVariant, Stuff.Gold, 84), Sparkle(24, 24)),
        ["relic_orb"] = Over(Glow(Tone.C(0xC08BFF)), Orb(Stuff.Violet)),
        ["relic_book"] = Over(Symbol(Kind.BookOpenVariant, Stuff.Leaf, 88), Sparkle(72, 24)),
        ["relic_compass"] = Coin(Stuff.Water, Kind.CompassRose),
        ["relic_bell"] = Symbol(Kind.Bell, Stuff.Copper, 86),
        ["relic_anchor"] = Symbol(Kind.Anchor, Stuff.Iron, 88),
        ["relic_wheel"] = Symbol(Kind.ShipWheel, Stuff.Wood, 90),
        ["relic_bottle"] = Over(Symbol(Kind.BottleTonic, Stuff.Water, 88), Sparkle(60, 62, 16)),
        ["relic_shell"] = Over(Symbol(Kind.Snail, Stuff.Pink, 88), Sparkle(30, 28)),
        ["relic_lute"] = Symbol(Kind.Violin, Stuff.Wood, 90),
        ["relic_mirror"] = Over(Glow(Tone.Sky), Symbol(Kind.Mirror, Stuff.Silver, 90), Sparkle(44, 36, 22)),
        ["relic_telescope"] = Symbol(Kind.Telescope, Stuff.Copper, 90),
        ["relic_dice"] = Symbol(Kind.DiceMultiple, Stuff.Bone, 88),
        ["relic_candle"] = Over(Glow(Tone.Amber, 50, 50, 30), Symbol(Kind.Candle, Stuff.Bone, 90)),
        ["relic_bone"] = Symbol(Kind.Bone, Stuff.Bone, 86),
        ["relic_coin"] = Coin(Stuff.Copper, Kind.Skull),
        ["relic_pearl"] = Over(Glow(Tone.Blush), Orb(Stuff.Pink)),
        ["relic_teapot"] = Symbol(Kind.KettleSteam, Stuff.Ruby, 88),
        ["relic_wings"] = Over(Glow(Tone.Lilac), Symbol(Kind.Butterfly, Stuff.Violet, 90)),
        ["relic_fish"] = Symbol(Kind.Fish, Stuff.Gold, 90),
        ["relic_boot"] = Symbol(Kind.ShoePrint, Stuff.Wood, 84),
        ["relic_umbrella"] = Symbol(Kind.Umbrella, Stuff.Ruby, 90),
        ["relic_clock"] = Coin(Stuff.Gold, Kind.ClockOutline),
        ["relic_star"] = Over(Glow(Tone.Lemon), Symbol(Kind.StarFourPoints, Stuff.Gold, 86)),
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
