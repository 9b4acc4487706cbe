/*
 * Builds the angler as a puppet: it first places the joints, then hangs drawn parts on them by
 * bone name, each with a layer number. The parts are callbacks that paint when they are handed a
 * painter, and they capture the colours taken from the kit. Part coordinates count from their own
 * joint, while the body is drawn in the puppet's coordinates, with the ground at y 0 and height
 * negative. Only the face looks at the pose.
 */
using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>A boss of the harbour: a fish with a huge mouth, and a light that hangs before it.</summary>
public static class AnglerArt
{
    public static void Draw(MonsterKit kit)
    {
        var (puppet, who, skin, belly, accent) = kit;
        kit.AddBones(face: new(44, -118), limb: new(-10, -56), crest: new(34, -158), tail: new(-74, -92));
        puppet.Add("Tail", -2, (cel, _) =>
        {
            // tail fin
            cel.Shape("M16 0 C-16 -16 -30 -52 -62 -58 C-52 -34 -56 -18 -44 -2 C-58 14 -54 34 -60 54 C-30 48 -10 18 16 8 Z", belly, 8);
            cel.Line("M0 -6 Q-28 -28 -48 -46 M-4 2 Q-28 2 -42 0 M0 8 Q-26 24 -46 42", belly.Line().Fade(0.6f), 2.4f); // its rays
        });
        // One callback draws both fins. It ignores its second argument, so the two have the same
        // shape and differ by layer: 14 puts the near fin over the open mouth at 8 but under the
        // teeth at 22.
        kit.AddPair("Limb", nearLayer: 14, leadLayer: -1, (cel, _) =>
        {
            cel.Shape("M0 -4 C18 6 18 38 -4 62 C-34 50 -40 14 0 -4 Z", belly, 7); // fin below the body
            cel.Line("M-2 6 Q-4 30 -10 52 M-10 8 Q-18 26 -22 42", belly.Line().Fade(0.6f), 2); // its rays
        });
        kit.AddBody(cel =>
        {
            // Six fins follow the curve of the back: x runs from -62 to 38, and the sine lifts the
            // middle ones, from y -138 at i = 0 to about -159 at i = 3, where the turn is also 0.
            // They come before the body so that it covers their bases.
            for (var i = 0; i < 6; i++) // fin on the back
                cel.Shape(Shapes.Svg("M-12 8 L-16 -34 L14 4 Z").Moved(-62 + i * 20, -138 - MathF.Sin(i * 0.6f) * 22, turn: -24 + i * 8), belly, 4);
            // The point at (40, -84) cuts the mouth into the outline. The path is kept in a local
            // because the belly, spots and gills below are confined to it.
            var body = Shapes.Svg("M-92 -92 C-78 -150 -26 -172 22 -168 C66 -164 92 -140 96 -112 L40 -84 L98 -52 C84 -20 42 -6 0 -8 C-46 -10 -84 -42 -92 -92 Z");
            cel.Shape(body, skin, 15);
            // This shape runs down to y 10, below the body's lower edge, and relies on the body
            // path to trim it.
            cel.Mark("M-60 -40 C-20 -24 40 -26 92 -52 L60 10 L-60 10 Z", belly.Mix(skin, 0.35f), body); // bright belly
            foreach (var (x, y, r) in new[] { (-58f, -104f, 9f), (-40, -126, 6), (-44, -82, 5), (-14, -148, 6), (-66, -78, 5) }) // spots
                cel.Mark(Shapes.Oval(x, y, r, r), accent.Fade(0.85f), body);
            cel.Line("M-16 -62 Q-26 -82 -16 -104 M-30 -60 Q-42 -82 -30 -106", skin.Line(), 4, body); // gills
        });
        // From the face joint at (44, -118) this wedge spans the notch in the body: its tip (-20,
        // 26) lands at (24, -92), behind the notch's corner.
        puppet.Add("Face", 8, (cel, _) => cel.Shape("M-20 26 L56 0 L58 72 Z", Palette.Wine.Mix(Palette.Ink, 0.45f), 0)); // the open mouth
        puppet.Add("Face", 22, (cel, pose) =>
        {
            // Each tooth's tip is its offset plus (3, height), so the first ends at (53, 32).
            // Invariant formatting matters once a height has a fraction: a culture with decimal
            // commas would write 26.5 as 26,5, which a path reads as two numbers.
            foreach (var (x, y, height) in new[] { (50f, 6f, 26f), (36, 12, 30), (22, 18, 24), (10, 24, 18) }) // upper teeth
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M-7 -2 L7 -6 L3 {height} Z")).Moved(x, y), Palette.Snow, 2.4f);
            // These point upwards, hence the negated height: the second tip is at (36, 30), above
            // the upper row's tip at (39, 42), so the rows interlock.
            foreach (var (x, y, height) in new[] { (48f, 66f, 24f), (34, 58, 28), (20, 50, 22), (8, 44, 16) }) // lower teeth
                cel.Shape(Shapes.Svg(FormattableString.Invariant($"M-7 0 L8 6 L2 {-height} Z")).Moved(x, y), Palette.Snow, 2.4f);
            // Moves everything drawn after it in this callback, so the teeth must come first.
            cel.Canvas.Translate(6, -14);
            // Maw.None, because the mouth and teeth are already drawn by the two Face parts.
            MonsterFace.Draw(cel, who, pose.Mood, size: 1.16f, halfGap: 17, Maw.None, angry: true);
        });
        puppet.Add("Crest", 24, (cel, _) =>
        {
            cel.OutlinedLine(Shapes.Svg("M-20 0 C-14 -58 44 -70 72 -24"), skin, 6, skin.Line(), 10); // the rod, and the lantern at its end
            // Painted from the back to the front: glow, dark casing, lit pane, flame. With the
            // crest joint at (34, -158), the lantern's centre falls at (108, -162), ahead of the
            // body's foremost point at x 98.
            cel.Glow(74, -4, 74, accent, 0.9f);
            cel.Shape(Shapes.Hexagon(74, -4, 42, 3), Palette.Coal, 3);
            cel.Shape(Shapes.Hexagon(74, -4, 30, 2), accent, 0);
            cel.Mark(Shapes.Oval(74, -3, 6, 9), SKColors.White);
        });
    }
}
