using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Draws a line of light behind the finger, and a hexagon where it landed.</summary>
public sealed class TouchTrail : Node
{
    /// <summary>Seconds for which a point of the line stays.</summary>
    const float Seconds = 0.22f;

    /// <summary>The line's width at the finger.</summary>
    const float Thickness = 9;

    readonly List<(SKPoint At, double Time)> points = [];
    readonly Tap[] taps = [new(), new(), new(), new()];

    public TouchTrail()
    {
        foreach (var tap in taps)
            Add(tap);
    }

    /// <summary>Begins a line. A hexagon is added unless all of them are still visible.</summary>
    public void Begin(Vector3 at)
    {
        points.Clear();
        Move(at);
        var free = Array.Find(taps, tap => !tap.Active);
        if (free == null)
            return;
        free.Position = at;
        free.Active = true;
    }

    public void Move(Vector3 at) => points.Add((new(at.X, -at.Y), Clock.RealTime));

    protected override void OnMotion()
    {
        if (points.Count == 0)
            return;
        points.RemoveAll(point => Clock.RealTime - point.Time > Seconds);
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        for (var i = 1; i < points.Count; i++)
        {
            var light = 1 - (float)(Clock.RealTime - points[i].Time) / Seconds;
            canvas.DrawLine(points[i - 1].At, points[i].At, Paints.Paint(Palette.Cyan.Fade(0.7f * light * alpha), Thickness * light));
            canvas.DrawLine(points[i - 1].At, points[i].At, Paints.Paint(Palette.White.Fade(light * alpha), Thickness * light * 0.35f));
        }
    }

    /// <summary>A hexagon that grows and fades.</summary>
    sealed class Tap : Node
    {
        const float Seconds = 0.45f;

        static readonly SKPath Shape = Shapes.Hexagon(0, 0, 40);

        public Tap()
        {
            Active = false;
            Attach(new TweenScale { From = new(0.3f), To = Vector2.One, Duration = Seconds, PlaysWhenShown = true });
            Attach(new TweenAlpha { From = 1, To = 0, Duration = Seconds, PlaysWhenShown = true, OnEnd = () => Active = false });
        }

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.Line(Shape, 3, Palette.Cyan.Fade(alpha));
    }
}
