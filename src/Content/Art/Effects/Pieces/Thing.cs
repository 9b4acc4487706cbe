using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>A solid object, drawn like the units' gear. It moves from (FromX, FromY) to its place at X and Y, then stays for the rest of its time. Size 100 is the scale of the puppets.</summary>
public sealed record Thing(double At, double Duration, Item Item, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    /// <summary>Start of its way, relative to X and Y.</summary>
    public float FromX { get; init; }
    /// <inheritdoc cref="FromX"/>
    public float FromY { get; init; }
    public float ArcHeight { get; init; }
    /// <summary>Degrees it turns on the way; it ends at Turn.</summary>
    public float Spin { get; init; }
    /// <summary>Share of the time in which it moves. Below 1 it stays after the landing and shrinks at the end; with 1 it vanishes when it lands.</summary>
    public float MoveShare { get; init; } = 1;
    /// <summary>How far it sways after it has arrived, or hovers if it doesn't move.</summary>
    public float Sway { get; init; }
    /// <summary>Distance of the thing from its pivot along +x, for a sword that swings round its grip.</summary>
    public float Reach { get; init; }
    public float Opacity { get; init; } = 1;

    /// <summary>Whether it flies or turns into its place. GoX and GoY don't count, as they move the place itself.</summary>
    bool MovesIntoPlace => FromX != 0 || FromY != 0 || ArcHeight != 0 || Spin != 0;

    bool StaysAfterLanding => MoveShare < 1;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var movedTime = MovesIntoPlace ? Ease.Clamp(t / MoveShare) : 1; // from 0 at the start to 1 at the arrival
        var hasArrived = movedTime >= 1;
        var scale = ScaleAt(t);
        if (scale < 0.02f)
            return;
        var progress = ArcHeight != 0 ? movedTime : Ease.In(movedTime); // what is thrown flies evenly, other things get faster
        var height = ArcHeight * 4 * movedTime * (1 - movedTime);
        var squash = StaysAfterLanding && hasArrived ? 0.22f * MathF.Max(0, 1 - (t - MoveShare) / 0.14f) : 0; // flattened for a moment
        var sway = hasArrived ? clock.Swing(8) * Sway : 0;
        // Asked before the canvas is scaled. While the thing appears and vanishes, each size would otherwise be cached as a picture of its own.
        var detail = canvas.Detail() * Size / 100;
        canvas.Save();
        canvas.Translate(FromX * (1 - progress), FromY * (1 - progress) - height + sway * 0.3f);
        canvas.Scale(1 + squash, 1 - squash);
        canvas.RotateDegrees(Turn - Spin * (1 - movedTime) + sway);
        canvas.Scale(Size / 100 * scale);
        canvas.Translate(Reach, 0);
        ItemArt.Draw(canvas, Item, Ramp, clock, Size, detail, Opacity);
        canvas.Restore();
    }

    /// <summary>The size while it appears and vanishes.</summary>
    float ScaleAt(float t)
    {
        if (Loops)
            return 1;
        var appearing = Ease.Pop(t / 0.16f);
        if (StaysAfterLanding)
            return MathF.Min(appearing, 1 - Ease.In((t - 0.84f) / 0.16f));
        if (MovesIntoPlace)
            return t < 1 ? MathF.Min(appearing, 1) : 0;
        return Ease.Swell(t, rise: 0.3f, fall: 0.2f);
    }
}
