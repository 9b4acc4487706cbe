using SkiaSharp;

namespace Engine;

/// <summary>An effect that is playing. Its owner sets the places and the time.</summary>
public sealed class Effect(EffectData data, Figure figure)
{
    /// <summary>Seconds by which the parts at each target begin later than those at the target before.</summary>
    const float DelayPerTarget = 0.045f;

    public EffectData Data => data;
    public float Time { get; set; }

    /// <summary>Where the effect is now, on the canvas.</summary>
    public SKPoint Root { get; set; }
    /// <summary>Where its flight begins.</summary>
    public SKPoint Start { get; set; }
    /// <summary>Where its flight ends.</summary>
    public SKPoint End { get; set; }
    public SKPoint[] Targets { get; set; } = [];

    /// <summary>Scale of the effect; 1 suits a unit that is 93 high.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>Whether the effect is cast to the left.</summary>
    public bool IsMirrored { get; set; }

    public float Alpha { get; set; } = 1;

    /// <summary>
    /// Draws one plane of all running effects. The order is Ground and Back, then the units, then Front. All effects are drawn together, because only the
    /// strongest of several flashes is shown: many skills at once must neither blind nor darken the view.
    /// </summary>
    public static void Draw(SKCanvas canvas, List<Effect> effects, EffectPlane plane)
    {
        if (plane != EffectPlane.Ground)
        {
            var flash = StrongestFlash(effects, isBehind: plane == EffectPlane.Back);
            if (flash.Alpha > 0)
                canvas.DrawColor(flash, SKBlendMode.SrcOver);
        }
        foreach (var effect in effects)
            effect.Draw(canvas, plane);
    }

    /// <param name="isBehind">Whether to look among the flashes behind the units, or among those in front of them.</param>
    static SKColor StrongestFlash(List<Effect> effects, bool isBehind)
    {
        SKColor strongest = default;
        foreach (var effect in effects)
            foreach (var flash in effect.Data.Flashes)
            {
                if (flash.IsBehind != isBehind)
                    continue;
                var color = flash.Sample(effect.Time);
                if (color.Alpha > strongest.Alpha)
                    strongest = color;
            }
        return strongest;
    }

    void Draw(SKCanvas canvas, EffectPlane plane)
    {
        if (Alpha <= 0)
            return;
        foreach (var strip in data.Strips)
        {
            if (strip.Plane != plane)
                continue;
            var clip = figure[strip.Clip];
            if (clip == null)
                continue;
            if (strip.Spot == EffectSpot.Each)
            {
                var drawnTargets = Math.Min(Targets.Length, data.MaxTargets);
                for (var i = 0; i < drawnTargets; i++)
                    Draw(canvas, clip, Targets[i], Time - i * DelayPerTarget, Alpha); // parts at targets never loop, so they needn't fade
            }
            else
            {
                var place = strip.Spot switch { EffectSpot.Start => Start, EffectSpot.End => End, _ => Root };
                Draw(canvas, clip, place, Time, AlphaOf(clip, plane));
            }
        }
    }

    /// <summary>Effects that loop in front of a unit fade to 45% between 0.7 and 1.2 seconds, so that the unit stays visible.</summary>
    float AlphaOf(Frames clip, EffectPlane plane)
    {
        if (!clip.Loops || plane != EffectPlane.Front)
            return Alpha;
        return Alpha * (1 - 0.55f * Ease.Clamp((Time - 0.7f) / 0.5f));
    }

    void Draw(SKCanvas canvas, Frames clip, SKPoint place, float time, float alpha)
    {
        var hasEnded = !clip.Loops && time >= clip.Seconds;
        if (time < 0 || hasEnded)
            return;
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(IsMirrored ? -Scale : Scale, Scale);
        clip.Draw(canvas, time, alpha);
        canvas.Restore();
    }
}
