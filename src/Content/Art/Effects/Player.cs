using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>Draws effects at any moment, one plane at a time, so that the units can stand between.</summary>
public static class Player
{
    /// <summary>Effects are drawn for figures of this scale: a unit is 93 high.</summary>
    public const float Figure = 0.42f;

    /// <summary>One unit of the battle scene; the bases stand 1.3 apart.</summary>
    public const float SceneUnit = 646;

    /// <summary>Trace points follow each other at this distance in seconds.</summary>
    const double Apart = 0.045;

    /// <summary>Call it for Ground, Back, then draw the units, then for Front.</summary>
    public static void Draw(SKCanvas canvas, IReadOnlyCollection<Play> plays, Plane plane)
    {
        // Of all flashes only the strongest counts: many skills at once must neither blind nor darken the view.
        var flash = plays.SelectMany(p => p.Effect.Layers.OfType<Flash>().Where(f => f.Plane == plane).Select(f => f.Tint((float)((p.Time - f.At) / f.For)))).DefaultIfEmpty().MaxBy(color => color.Alpha);
        if (flash.Alpha > 0)
            canvas.DrawColor(flash, SKBlendMode.SrcOver);
        foreach (var play in plays)
            Draw(canvas, play, plane);
    }

    static void Draw(SKCanvas canvas, Play play, Plane plane)
    {
        var (effect, cast, time) = play;
        var root = RootAt(effect, cast, time);
        for (var i = 0; i < effect.Layers.Length; i++)
        {
            var layer = effect.Layers[i];
            if (layer.Plane != plane || layer is Flash)
                continue;
            SKPoint[] places = layer.Spot switch
            {
                Spot.Each => cast.Traces[..Math.Min(effect.Trace, cast.Traces.Length)],
                Spot.Start => [cast.From],
                Spot.End => [cast.To],
                _ => [root],
            };
            for (var n = 0; n < places.Length; n++)
            {
                var since = time - layer.At - n * Apart;
                var t = since / layer.For;
                if (t < 0 || t >= 1 && !layer.Loops)
                    continue;
                var beat = layer.Loops ? new Beat((float)(since % layer.For), (float)layer.For, i * 31 + n) : new Beat((float)time, 0, i * 31 + n);
                Draw(canvas, layer, beat, places[n], cast, (float)(t % 1));
            }
        }
    }

    static SKPoint RootAt(Effect effect, Cast cast, double time)
    {
        if (effect.Fly is not { } fly)
            return cast.To;
        var t = Ease.Clip((float)((time - fly.At) / fly.For));
        return new(cast.From.X + (cast.To.X - cast.From.X) * t, cast.From.Y + (cast.To.Y - cast.From.Y) * t - fly.Arc * cast.Scale * 4 * t * (1 - t));
    }

    static void Draw(SKCanvas canvas, Layer layer, Beat beat, SKPoint place, Cast cast, float t)
    {
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(cast.Mirrored ? -cast.Scale : cast.Scale, cast.Scale);
        canvas.Translate(layer.X + layer.GoX * t, layer.Y + layer.GoY * t);
        layer.Draw(canvas, beat, t);
        canvas.Restore();
    }
}
