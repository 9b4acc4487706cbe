using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The animated background of a rebirth: turning rays behind a lantern, and rising sparks.</summary>
sealed class TurningLight : Node
{
    const int SparkCount = 46;

    /// <summary>Distance of the lantern above the centre.</summary>
    const float LanternY = 150;

    static readonly SKPath Spark = Shapes.Hexagon(0, 0, 2, 0.2f), Rays = MakeRays();

    readonly SKPaint shine = new() { Shader = Paints.Spot(0, 0, 700, Palette.Lemon.Fade(0.42f), Palette.Lemon.Fade(0)), IsAntialias = true };

    float time;

    public TurningLight()
    {
        Fill = 0;
        Add(new LanternLight { Y = LanternY });
    }

    protected override void OnMotion()
    {
        time += Clock.RealStep;
        Redraw();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var r = Box;
        canvas.DrawCachedMoving("turning sky", r, detail: 0.25f, alpha, static (canvas, _) =>
        {
            var r = canvas.LocalClipBounds; // the whole cached picture: the same area as above
            canvas.Fill(r, Paints.Down(r, Palette.C(0x120C3A), Palette.C(0x3B2A8A), Palette.C(0x5A2F7C), Palette.C(0x140A30)));
            canvas.Glow(r.MidX, r.MidY - LanternY, 520, Palette.Magic, 0.55f);
        });
        canvas.Save();
        canvas.Translate(r.MidX, r.MidY - LanternY);
        canvas.RotateDegrees(-time * 9);
        shine.Color = SKColors.White.Fade(alpha);
        canvas.DrawPath(Rays, shine);
        canvas.Restore();
    }

    static SKPath MakeRays()
    {
        using SKPathBuilder rays = new();
        for (var i = 0; i < 16; i++)
        {
            var angle = i * 22.5f;
            var halfWidth = i % 2 == 0 ? 5f : 2.4f;
            rays.AddPoly([Shapes.Polar(angle, 120), Shapes.Polar(angle - halfWidth, 760), Shapes.Polar(angle + halfWidth, 760)], close: true);
        }
        return rays.Detach();
    }

    protected override void OnRemoved() => shine.Dispose();

    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        var r = Box;
        for (var i = 0; i < SparkCount; i++)
        {
            // Each spark rises at its own speed, sways, and starts again at the bottom. It is brightest halfway.
            var speed = 0.05f + (i % 5) * 0.014f;
            var risen = (i * 0.137f + time * speed) % 1; // the fractions of these multiples are scattered like random numbers
            var side = (i * 0.618f) % 1;
            var x = r.Left + side * r.Width + 14 * MathF.Sin(time + i);
            var color = i % 3 == 0 ? Palette.Magic : Palette.Lemon;
            canvas.Save();
            canvas.Translate(x, r.Bottom - risen * r.Height);
            canvas.Scale(2 + (i % 4) * 1.3f);
            canvas.Fill(Spark, color.Fade(alpha * 0.85f * MathF.Sin(MathF.PI * risen)));
            canvas.Restore();
        }
    }
}
