using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Eight lanterns above the title during the opening story. They go out one after the other; then the player's own lantern lights up.</summary>
sealed class LanternRow : Node
{
    const int Count = 8;

    /// <summary>Seconds between two lanterns that go out.</summary>
    const float Interval = 0.32f;

    /// <summary>Seconds that a lantern takes to go out.</summary>
    const float FadeTime = 0.5f;

    /// <summary>The story's line (from 1) at which the lanterns begin to go out.</summary>
    const int LineOfDarkness = 2;

    /// <summary>The story's line (from 1) at which the player's own lantern lights up.</summary>
    const int LineOfOwnLantern = 4;

    float time;

    float darkTime;

    float ownTime;

    int line;

    public LanternRow()
    {
        Fill = 0;
        Alpha = 0;
        Active = false;
    }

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
        time += Clock.RealStep;
        if (line >= LineOfDarkness)
            darkTime += Clock.RealStep;
        if (line >= LineOfOwnLantern)
            ownTime += Clock.RealStep;
        if (Alpha <= 0)
        {
            Active = false;
            darkTime = 0;
            ownTime = 0;
        }
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var ownLight = Ease.Both(Math.Clamp(ownTime, 0, 1)); // brightens the picture again
        var darkness = Math.Clamp(darkTime / (Count * Interval), 0, 1) - 0.35f * ownLight;
        canvas.Fill(Box, Palette.Midnight.Fade((0.25f + 0.5f * darkness) * alpha));
        for (var i = 0; i < Count; i++)
        {
            var brightness = 1 - Math.Clamp((darkTime - i * Interval) / FadeTime, 0, 1);
            var flicker = brightness is > 0 and < 1 ? 0.6f + 0.4f * MathF.Sin(time * 40 + i) : 1;
            var x = (i - (Count - 1) / 2f) * 84;
            var sag = MathF.Sin((i + 0.5f) / Count * MathF.PI) * 34; // the lanterns hang on a rope
            var swing = 5 * MathF.Sin(time * 1.4f + i * 0.8f);
            Lamps.Draw(canvas, x, -210 + sag, size: 58, brightness * flicker, Palette.Amber, swing, alpha);
        }
        if (ownTime <= 0)
            return;
        var ownSize = 118 * Ease.Pop(Math.Clamp(ownTime / 0.5f, 0, 1));
        var ownBrightness = 0.92f + 0.08f * MathF.Sin(time * 5);
        Lamps.Draw(canvas, 0, -112, ownSize, ownBrightness, Palette.Gold, 3 * MathF.Sin(time * 1.2f), alpha);
    }
}
