using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Eight lanterns above the title during the opening story. They go out one after the other; then the player's own lantern lights up.</summary>
sealed class LanternRow : Node
{
    const int Count = 8;

    /// <summary>Seconds between two lanterns, and the duration of one going out.</summary>
    const float Next = 0.32f, Fading = 0.5f;

    /// <summary>The story's lines (from 1) at which the lanterns go out and the player's own lights up.</summary>
    const int GoingOut = 2, Own = 4;

    float seen, dark, own;
    int line;

    public LanternRow() => (Fill, Alpha, Active) = (0, 0, false);

    /// <summary>Number of lines shown so far; 0 when no story plays.</summary>
    public int Line
    {
        set
        {
            line = value;
            Active |= value > 0;
        }
    }

    protected override void OnMotion()
    {
        Alpha = Math.Clamp(Alpha + (line > 0 ? 1 : -1) * Clock.RealStep / 0.4f, 0, 1);
        seen += Clock.RealStep;
        dark += line >= GoingOut ? Clock.RealStep : 0;
        own += line >= Own ? Clock.RealStep : 0;
        if (Alpha <= 0)
            (Active, dark, own) = (false, 0, 0);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var night = Math.Clamp(dark / (Count * Next), 0, 1) - 0.35f * Ease.Both(Math.Clamp(own, 0, 1));
        canvas.Fill(Box, Palette.Midnight.Fade((0.25f + 0.5f * night) * alpha));
        for (var i = 0; i < Count; i++)
        {
            var lit = 1 - Math.Clamp((dark - i * Next) / Fading, 0, 1);
            var flicker = lit is > 0 and < 1 ? 0.6f + 0.4f * MathF.Sin(seen * 40 + i) : 1;
            var (x, hang) = ((i - (Count - 1) / 2f) * 84, MathF.Sin((i + 0.5f) / Count * MathF.PI) * 34);
            Lamps.Draw(canvas, x, -210 + hang, 58, lit * flicker, Palette.Amber, 5 * MathF.Sin(seen * 1.4f + i * 0.8f), alpha);
        }
        if (own > 0)
            Lamps.Draw(canvas, 0, -112, 118 * Ease.Pop(Math.Clamp(own / 0.5f, 0, 1)), 0.92f + 0.08f * MathF.Sin(seen * 5), Palette.Gold, 3 * MathF.Sin(seen * 1.2f), alpha);
    }
}
