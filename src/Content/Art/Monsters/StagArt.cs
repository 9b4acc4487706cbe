using Engine;

namespace Content.Art;

/// <summary>A boss of the orchard: a stag with moss and blossoms on its back.</summary>
public static class StagArt
{
    public static void Draw(MonsterKit k)
    {
        var (p, who, skin, belly, accent) = k;
        k.Bones(new(64, -136), new(0, 0), new(40, 0), new(64, -164), new(-66, -92));
        p.Add("Tail", 1, (cel, _) => { cel.Shape("M8 0 C-12 -14 -34 -6 -36 14 C-24 26 -4 18 8 6 Z", belly, 4); });
        k.Pair("Foot", 12, 4, (cel, s) =>
        {
            foreach (var x in s < 0 ? new[] { -10f, 16 } : [-2f, 24])
            {
                cel.Shape(Shapes.Limb(new(x, -62), new(x - 5, -32), new(x + 2, -4), 11, 7, 6, true), skin, 5);
                cel.Shape(Shapes.Svg("M-8 -12 H9 L12 0 H-10 Z").Moved(x + 2, 0), Palette.Bark, 2);
            }
        });
        k.Body(cel =>
        {
            cel.Shape("M18 -92 C28 -120 36 -140 44 -156 L82 -140 C76 -112 70 -82 54 -60 Z", skin, 8);
            foreach (var (x, y, s) in new[] { (-52f, -102f, 1.2f), (-30, -116, 1.3f), (-6, -116, 1.2f), (16, -112, 1f) })   // moss and blossom grow on its back
            {
                cel.Shape(Shapes.Svg("M-18 8 C-26 -6 -12 -16 -2 -12 C8 -20 22 -8 16 8 Z").Moved(x, y, s), Palette.Leaf, 4);
                for (var i = 0; i < 5; i++)
                    cel.Mark(Shapes.Oval(x + 7 * MathF.Cos(i * 1.257f), y - 5 + 7 * MathF.Sin(i * 1.257f), 4, 4), accent);
                cel.Mark(Shapes.Oval(x, y - 5, 3, 3), Palette.Lemon);
            }
            var trunk = Shapes.Svg("M-72 -74 C-76 -106 -44 -114 -6 -112 C34 -112 66 -104 66 -72 C66 -46 34 -40 -4 -42 C-44 -40 -68 -48 -72 -74 Z");
            cel.Shape(trunk, skin, 11);
            cel.Mark("M-66 -58 Q0 -42 62 -60 V-30 H-66 Z", belly, trunk);
            cel.Shape("M34 -108 Q46 -94 42 -74 Q54 -70 58 -56 Q66 -72 78 -76 Q74 -96 80 -116 Z", belly, 5);
        });
        p.Add("Crest", 15, (cel, _) =>
        {
            foreach (var s in new[] { 1, -1 })
            {
                var far = s > 0 ? 0.92f : 1;
                cel.Shape(Shapes.Band(new(8 * s, 4), new(18 * s, -38), new(72 * s * far, -40), new(58 * s * far, -98), Shapes.Horn(11)), Palette.Bark, 4);
                cel.Shape(Shapes.Band(new(32 * s, -30), new(34 * s, -50), new(22 * s, -62), new(24 * s, -84), Shapes.Horn(7)), Palette.Bark, 3);
                cel.Shape(Shapes.Band(new(56 * s * far, -48), new(76 * s * far, -52), new(88 * s * far, -62), new(90 * s * far, -80), Shapes.Horn(7)), Palette.Bark, 3);
                foreach (var (x, y) in new[] { (24f, -86f), (58, -98), (90, -80), (66, -58) })
                {
                    cel.Shape(Shapes.Svg("M0 0 C-14 -10 -24 -2 -26 8 C-14 12 -4 8 0 0 Z").Moved(x * s * far, y, 1, s * 20), Palette.Leaf, 3);
                    cel.Glow(x * s * far, y + 10, 18, accent, 0.6f);
                    cel.Shape(Shapes.Oval(x * s * far, y + 10, 8, 9), accent, 3);
                }
            }
        });
        p.Add("Face", 18, (cel, pose) =>
        {
            cel.Shape("M-22 -18 C-46 -34 -58 -22 -60 -12 C-46 -2 -32 -4 -20 -6 Z M26 -20 C40 -36 52 -34 58 -26 C52 -12 40 -8 28 -8 Z", skin, 4);
            cel.Shape("M-28 -14 C-26 -38 30 -40 36 -16 C46 -4 58 10 54 24 C46 38 18 36 4 28 C-16 20 -30 4 -28 -14 Z", skin, 7);
            cel.Shape("M28 10 C40 4 56 12 54 24 C48 36 26 36 20 28 C18 20 20 14 28 10 Z", belly, 3);
            cel.Mark(Shapes.Oval(48, 15, 5, 3.6f), Palette.Ink);
            cel.Line("M30 28 Q40 32 48 27", Palette.Ink.Fade(0.7f), 2);
            cel.Canvas.Translate(6, -8);
            MonsterFace.Draw(cel, who, pose.Mood, 0.92f, 16, Maw.None, true);
        });
    }
}
