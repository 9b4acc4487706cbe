using Engine;
using SkiaSharp;

namespace Content.Art.Effects;

/// <summary>A solid object, drawn like the units' gear. It moves from (FromX, FromY) to the origin, then stays for the rest of its time.</summary>
public sealed record Thing(double At, double Duration, Item Item, Ramp Ramp) : Layer(At, Duration, Ramp)
{
    public float FromX { get; init; }
    public float FromY { get; init; }
    /// <summary>Height of the arc in which it flies.</summary>
    public float Arc { get; init; }
    /// <summary>Degrees it turns on the way; it ends at Turn.</summary>
    public float Spin { get; init; }
    /// <summary>Share of the time in which it moves; 1 if it vanishes when it lands.</summary>
    public float MovePart { get; init; } = 1;
    /// <summary>How far it sways after it has arrived, or hovers if it doesn't move.</summary>
    public float Sway { get; init; }
    /// <summary>Distance of the thing from its pivot along +x, for a sword that swings round its grip.</summary>
    public float Reach { get; init; }
    /// <summary>Opacity. Ghosts have less than 1.</summary>
    public float Opacity { get; init; } = 1;

    public override void Draw(SKCanvas canvas, LayerClock clock, float t)
    {
        var way = FromX == 0 && FromY == 0 && Arc == 0 && Spin == 0 ? 1 : Ease.Clip(t / MovePart);
        var fly = Arc != 0 ? way : Ease.In(way);
        var scale = Loops ? 1
            : way >= 1 && MovePart >= 1 ? Ease.Swell(t, 0.3f, 0.2f)
            : MathF.Min(Ease.Pop(t / 0.16f), MovePart < 1 ? 1 - Ease.In((t - 0.84f) / 0.16f) : 1);
        if (scale < 0.02f)
            return;
        var squash = MovePart < 1 && way >= 1 ? 0.22f * MathF.Max(0, 1 - (t - MovePart) / 0.14f) : 0;
        var sway = clock.Swing(8) * Sway * (way >= 1 ? 1 : 0);
        var detail = canvas.Pixels() * Size / 100;
        canvas.Save();
        canvas.Translate(FromX * (1 - fly), FromY * (1 - fly) - Arc * 4 * way * (1 - way) + sway * 0.3f);
        canvas.Scale(1 + squash, 1 - squash);
        canvas.RotateDegrees(Turn - Spin * (1 - way) + sway);
        canvas.Scale(Size / 100 * scale);
        canvas.Translate(Reach, 0);
        ItemArt.Draw(canvas, Item, Ramp, clock, Size, detail, Opacity);
        canvas.Restore();
    }
}
