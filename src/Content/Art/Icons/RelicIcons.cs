/*
 * Maps relic keys to ready drawing functions, mixing stock symbols, icons shared with other tables
 * and shapes drawn here by hand. An IconArt is a function that takes a canvas, so filling the
 * table only composes functions; the shapes below put down paint when such a function is called.
 * The private helpers feed the table, while Orb is public and builds on one of them, running the
 * ball's drawing before it adds a stand. Coordinates fit a canvas about 100 units wide, with y
 * growing downwards.
 */
using Engine;
using SkiaSharp;
using static Engine.IconBuilder;
using Kind = Material.Icons.MaterialIconKind;

namespace Content.Art;

/// <summary>Icons of relics: things washed up by the sea.</summary>
static class RelicIcons
{
    /// <summary>
    /// Filled once, when the class is initialised, so icons taken from other classes, such as
    /// ObjectIcons.Sail, are read at that moment and kept. The indexer form lets a repeated key
    /// silently replace the earlier entry instead of throwing. Within Layers a glow is listed first
    /// and sparkles last, with the main object between them; keep to that order when adding a
    /// relic.
    /// </summary>
    public static readonly Dictionary<string, IconArt> All = new()
    {
        ["relic_whistle"] = Symbol(Kind.Whistle, IconMaterial.Silver, 90),
        ["relic_spoon"] = Symbol(Kind.SilverwareSpoon, IconMaterial.Copper, 88, turn: 24),
        ["relic_saltlamp"] = Layers(Glow(Palette.Coral), Crystal(IconMaterial.Pink)),
        ["relic_sail"] = ObjectIcons.Sail,
        ["relic_stone"] = Layers(Glow(Palette.Amber, 44), GoodsIcons.CentredAt(50, 56, 0.86f, Cobble(IconMaterial.Fire))),
        ["relic_mask"] = ObjectIcons.Mask(IconMaterial.Violet),
        ["relic_ledger"] = MenuObjectIcons.Tome,
        ["relic_hourglass"] = Symbol(Kind.TimerSandEmpty, IconMaterial.Copper, 88),
        ["relic_shell"] = Layers(ObjectIcons.Shell(IconMaterial.Pink), Sparkle(30, 34)),
        ["relic_net"] = ObjectIcons.Net,
        ["relic_compass"] = Coin(IconMaterial.Water, Kind.CompassRose),
        ["relic_feather"] = Layers(Glow(Palette.C(0x7CE7FF)), Symbol(Kind.Feather, IconMaterial.Ice, 86)),
        ["relic_biscuit"] = Symbol(Kind.Cookie, IconMaterial.Iron, 88),
        ["relic_key"] = Layers(Symbol(Kind.KeyVariant, IconMaterial.Gold, 84), Sparkle(24, 24)),
        ["relic_bottle"] = Layers(Symbol(Kind.BottleTonic, IconMaterial.Water, 88), Sparkle(52, 62, 22)),
        ["relic_crown"] = MenuObjectIcons.Crown,
        ["relic_book"] = Layers(Symbol(Kind.BookOpenVariant, IconMaterial.Water, 88), Sparkle(72, 24)),
        ["relic_eel"] = Layers(Glow(Palette.Mint, 46), ObjectIcons.Eel(IconMaterial.Ice)),
        ["relic_horn"] = ObjectIcons.Horn,
        ["relic_coin"] = Coin(IconMaterial.Gold, Kind.DramaMasks),
        ["relic_lamp"] = ObjectIcons.Lantern(IconMaterial.Copper, Palette.Amber),
        ["relic_heart"] = Layers(Glow(Palette.Coral), Symbol(Kind.Heart, IconMaterial.Ruby, 84), Sparkle(36, 34, 24)),
        ["relic_needle"] = Layers(Glow(Palette.Sky), Symbol(Kind.StarFourPoints, IconMaterial.Silver, 88)),
        ["relic_sand"] = Layers(Glow(Palette.Lemon), Symbol(Kind.TimerSand, IconMaterial.Gold, 88), Sparkle(74, 22)),
        ["relic_wick"] = Layers(Glow(Palette.Amber, x: 50, y: 30), Symbol(Kind.Candle, IconMaterial.Bone, 90)),
        ["relic_anchor"] = Layers(Glow(Palette.Lemon), Symbol(Kind.MoonWaningCrescent, IconMaterial.Gold, 96, 48), Symbol(Kind.Anchor, IconMaterial.Silver, 68, 58, 54)),
        ["relic_wheel"] = Layers(Glow(Palette.Sky), Symbol(Kind.ShipWheel, IconMaterial.Ice, 92), Sparkle(50, 50, 26)),
        ["relic_telescope"] = Layers(Glow(Palette.Amber, radius: 34, x: 76, y: 26), Symbol(Kind.Telescope, IconMaterial.Copper, 92), Sparkle(84, 20, size: 34)),
        ["relic_mirror"] = Layers(Glow(Palette.Sky), HandMirror, Sparkle(42, 32, 24)),
        ["relic_pearl"] = Layers(Glow(Palette.Blush), ObjectIcons.Shell(IconMaterial.Water), GoodsIcons.CentredAt(50, 48, 0.62f, Ball(IconMaterial.Bone)), Sparkle(42, 36, 18)),
    };

    /// <summary>
    /// Returns a function that remembers the material and paints once it gets a canvas. relic_stone
    /// wraps it in CentredAt with a scale of 0.86, so a point moved by 10 here moves by 8.6 on the
    /// finished icon.
    /// </summary>
    static IconArt Cobble(IconMaterial material) => canvas =>
    {
        canvas.Solid(Shapes.Svg("M8 58 C4 30 34 16 58 20 C84 24 98 44 92 64 C88 82 60 86 40 82 C22 80 10 74 8 58 Z"), material, 7);
        // Painted after the stone so that it lies on top. Its points stay within x 24 to 60 and y
        // 28 to 52, inside the outline, because nothing clips this fill to the stone.
        canvas.Fill(Shapes.Svg("M24 44 C32 30 50 28 60 32 C46 34 34 40 28 52 Z"), SKColors.White.Fade(0.6f)); // gleam
    };

    /// <summary>
    /// A property, so each read builds a new function; the table reads it once and keeps the
    /// result. It takes no material, as its gold and water colours are fixed.
    /// </summary>
    static IconArt HandMirror => canvas =>
    {
        // The handle goes first because the frame has to cover the joint: the handle starts at y
        // 74 and the frame reaches down to 42 + 36 = 78, an overlap of 4.
        canvas.Solid(Shapes.Svg("M44 74 H56 L58 96 Q50 100 42 96 Z"), IconMaterial.Gold, 6); // handle
        canvas.Solid(Shapes.Oval(50, 42, 30, 36), IconMaterial.Gold, 7); // frame
        // Radii of 21 and 27 inside the frame's 30 and 36 leave a rim of 9 all round. The path
        // serves the gradient, the fill and the line, so it is held in a local and disposed when
        // the drawing ends.
        using var glass = Shapes.Oval(50, 42, 21, 27);
        // The gradient takes its extent from the path's own bounds, so it follows if the oval is
        // moved or resized.
        canvas.Fill(glass, Paints.Down(glass.Bounds, IconMaterial.Water.Shade, IconMaterial.Water.Body, IconMaterial.Ice.Light));
        // Drawn after the fill, which would otherwise cover the inner half of the line.
        canvas.Line(glass, 2, IconMaterial.Gold.Shade);
    };

    /// <summary>
    /// Used at full size by Orb and at a scale of 0.62 by relic_pearl, where the radius of 34
    /// shrinks to about 21. A change here shows in both.
    /// </summary>
    static IconArt Ball(IconMaterial material) => canvas =>
    {
        using var ball = Shapes.Oval(50, 46, 34, 34);
        canvas.Solid(ball, material, 7);
        // The light sits 10 left of the ball's centre and 12 above it. Its last colour has no
        // opacity, so the highlight melts into the solid below, and filling the same path again
        // keeps it within the circle.
        canvas.Fill(ball, Paints.Spot(40, 34, 44, SKColors.White.Fade(0.9f), material.Light.Fade(0.35f), material.Body.Fade(0)));
    };

    /// <summary>A crystal ball on its stand.</summary>
    public static IconArt Orb(IconMaterial material) => canvas =>
    {
        // Ball only builds the drawing function; the second pair of brackets runs it on this
        // canvas.
        Ball(material)(canvas);
        // The ball ends at y 46 + 34 = 80 and the stand begins at 76, so drawing the stand second
        // hides the lowest 4 units and the ball seems to rest in it.
        using var stand = Shapes.Polygon(3, new(28, 76), new(72, 76), new(80, 92), new(20, 92));
        canvas.Solid(stand, IconMaterial.Gold, 6);
    };
}
