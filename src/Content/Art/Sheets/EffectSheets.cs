using Content.Art.Effects;
using Content.Baking;
using Engine;
using SkiaSharp;
using Plane = Engine.EffectPlane;

namespace Content.Art.Sheets;

/// <summary>Sheets that show each effect as a strip of moments on one unit.</summary>
static class EffectSheets
{
    const int MomentsPerEffect = 8;
    const int MomentWidth = 190, MomentHeight = 190;

    const int EffectsOnPage = 20;

    static readonly CharacterRecipe Unit = Characters.Named("Mikka");

    public static IEnumerable<(string Name, int Width, int Height, Action<SKCanvas> Draw)> All =>
        [.. Pages("skills", Skills.All), .. Pages("marks", Marks.All), .. Pages("moments", Effects.Moments.All)];

    static IEnumerable<(string Name, int Width, int Height, Action<SKCanvas> Draw)> Pages(string name, IEnumerable<EffectRecipe> all)
        => all.Chunk(EffectsOnPage).Select((effects, page) =>
            ($"effects-{name}-{page + 1}", 2 * MomentsPerEffect * MomentWidth, (effects.Length + 1) / 2 * MomentHeight, (Action<SKCanvas>)(canvas => DrawPage(canvas, effects))));

    /// <summary>Draws two effects a row.</summary>
    static void DrawPage(SKCanvas canvas, EffectRecipe[] effects)
    {
        canvas.Clear(Palette.C(0xBFD3C0));
        foreach (var (i, effect) in effects.Index())
            for (var moment = 0; moment < MomentsPerEffect; moment++)
            {
                var r = Rects.Box((i % 2 * MomentsPerEffect + moment) * MomentWidth, i / 2 * MomentHeight, MomentWidth - 3, MomentHeight - 3);
                DrawMoment(canvas, effect, r, (moment + 0.5) / MomentsPerEffect * effect.Seconds);
            }
    }

    static void DrawMoment(SKCanvas canvas, EffectRecipe effect, SKRect r, double time)
    {
        canvas.Save();
        canvas.ClipRect(r);
        canvas.Fill(r, Palette.C(0xD9E4C9));
        canvas.Translate(r.MidX, r.Bottom - 46);
        canvas.Scale(0.8f);
        Plane[] order = [Plane.Ground, Plane.Back, Plane.Front];
        foreach (var plane in order)
        {
            // The unit stands between the planes Back and Front. Confetti has none: it falls over the whole screen.
            if (plane == Plane.Front && effect.Name != "psConfetti")
                canvas.At(0, 0, UnitBaker.Scale, () => CharacterArt.Build(Unit).Draw(canvas, CharacterClips.Sample(Unit, Act.Idle, 0)));
            foreach (var (i, layer) in effect.Layers.Index())
                if (layer.Plane == plane)
                {
                    // Layers at the targets stay on the ground. All others follow the effect's root, which battles lift above it.
                    var y = layer.Spot == EffectSpot.Each ? 0 : -effect.Lift;
                    canvas.At(0, y, scale: 1, () => layer.DrawAt(canvas, time, i));
                }
        }
        canvas.Restore();
        canvas.Text($"{effect.Name} {time:0.00}", r.Left + 6, r.Top + 12, new(13), Palette.Ink);
    }
}
