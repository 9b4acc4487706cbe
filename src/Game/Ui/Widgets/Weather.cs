using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// Draws petals, snow, rain or fireflies that drift over a background. The picture of a single one comes with the background, and its name decides
/// how all of them move. They fill the whole visible width.
/// </summary>
public sealed class Weather : Node
{
    /// <summary>How the pieces of a weather move: the petals, the drops or the lights.</summary>
    /// <param name="Speed">The movement in a second, to the right and down.</param>
    /// <param name="Sway">How far each swings to both sides.</param>
    /// <param name="Turn">Degrees in a second.</param>
    /// <param name="From">Where the uppermost are, as a share of the height.</param>
    readonly record struct Drift(Vector2 Speed, float Sway = 0, float Turn = 0, float From = 0, int Count = 30);

    public const string Prefix = "weather_";

    static readonly Dictionary<string, Drift> Drifts = new()
    {
        ["weather_petals"] = new(new(40, 34), Sway: 12, Turn: 60),
        ["weather_snow"] = new(new(24, 44), Sway: 16),
        ["weather_rain"] = new(new(-130, 610), Count: 44),
        ["weather_embers"] = new(new(8, -50), Sway: 14),
        ["weather_fireflies"] = new(new(4, 0), Sway: 30, From: 0.45f, Count: 14),
        ["weather_haze"] = new(new(18, 0), From: 0.62f, Count: 8),
    };

    const float PatternWidth = 900;

    /// <summary>A double, as a float would let them jump when the game has run for days.</summary>
    double time;

    public Weather() => Fill = 0;

    /// <summary>Null for clear air.</summary>
    public Image? Picture { get; set => SetAndRedraw(ref field, value); }

    protected override void OnMotion()
    {
        if (Picture == null)
            return;
        time += Clock.RealStep;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var picture = Picture;
        if (picture == null || picture.IsDisposed || !Drifts.TryGetValue(picture.Name, out var drift))
            return;
        var visible = canvas.LocalClipBounds;
        var height = visible.Height * (1 - drift.From);
        var margin = picture.Size.Height; // so that none appears or vanishes within the visible area
        var left = visible.Left - margin;
        var top = visible.Bottom - height - margin;
        for (var i = 0; i < drift.Count; i++)
        {
            // Equal steps of irrational length spread them evenly, and never in rows. Those of the sizes grow, otherwise the different speeds would form rows.
            var size = 0.6f + i * i * 0.618f % 1; // from 0.6 to 1.6
            var phase = i * 2.4f; // an angle in radians
            var (startX, startY) = (i * 0.7549f * PatternWidth, i * 0.5698f * height);
            var startTurn = phase * 57; // in degrees
            var (swayX, swayY) = (drift.Sway * Math.Sin(time + phase), drift.Sway * Math.Sin(time * 0.7f + phase));
            // Larger ones seem nearer, so they move faster, and swing further to the sides.
            var driftedX = startX + (drift.Speed.X * time + swayX) * size;
            var driftedY = startY + drift.Speed.Y * time * size + swayY;
            var y = top + Wrap(driftedY, height + 2 * margin);
            // The pattern repeats every PatternWidth to both sides of driftedX. This is the first place to the right of the left edge.
            var firstX = left + Wrap(driftedX - left, PatternWidth);
            for (var x = firstX; x < visible.Right + margin; x += PatternWidth)
            {
                canvas.Save();
                canvas.Translate(x, y);
                canvas.Scale(size);
                if (drift.Turn != 0)
                    canvas.RotateDegrees((float)((startTurn + drift.Turn * time) % 360));
                canvas.Draw(picture, 0, 0, alpha < 1 ? Paints.Picture(alpha) : null);
                canvas.Restore();
            }
        }
    }

    /// <summary>The value moved by whole ranges until it lies between 0 and the range.</summary>
    static float Wrap(double value, float range) => (float)((value % range + range) % range);
}
