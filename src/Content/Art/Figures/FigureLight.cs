using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// The light on a large figure, which makes it fit its background: parts throw hard shadows on each other, light from behind draws a bright
/// edge along one side, and the feet are darker.
/// </summary>
/// <param name="Edge">Colour of the light from behind.</param>
/// <param name="Cast">Colour by which shadows multiply what lies below them.</param>
/// <param name="Air">Colour by which the figure is multiplied down to the head; white for none. Below, it is darker.</param>
/// <param name="Side">Side of the light: -1 left, 1 right.</param>
sealed record FigureLight(SKColor Edge, SKColor Cast, SKColor Air, int Side)
{
    static readonly SKRect Room = new(-300, -560, 320, 40);

    /// <summary>Width of the bright edge.</summary>
    public float Width { get; init; } = 2.6f;

    /// <summary>Height of the head. The figure gets darker only below it, so that the face of a child is as bright as all others.</summary>
    public float Head { get; init; } = 300;

    /// <summary>Distance of a part from what lies below it, by which its shadow is moved. The fringe has none, as the face already has its shadow.</summary>
    static float Depth(Part part) => part.Layer switch { 30 => 9, 32 => 7, 29 or 31 or 40 or < -10 => 0, _ => 5 };

    public void Draw(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        Puppet.DrawParts(canvas, puppet.Parts, pose, puppet.Transforms(pose), true, true, line);
        using var rim = Rim(canvas, puppet, pose, line);
        Draw(canvas, puppet, pose, [.. puppet.Parts], rim, line);
    }

    /// <summary>Draws some parts without the outline, lit as in the whole figure: the parts in front of them throw their shadows too.</summary>
    internal void Draw(SKCanvas canvas, Puppet puppet, Pose pose, Part[] own, SKImage rim, float line)
    {
        var places = puppet.Transforms(pose);
        using var all = Record(c => Puppet.DrawParts(c, own, pose, places, false, true, line));
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        using var within = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.Save();
        canvas.ClipRect(all.CullRect); // PERF: a layer as large as the figure would take longer than all else
        canvas.SaveLayer(all.CullRect, null);
        foreach (var part in puppet.Parts.SkipWhile(part => !own.Contains(part)))
        {
            using var one = Record(c => Puppet.DrawParts(c, [part], pose, places, false, true, line));
            if (Depth(part) is > 0 and var far && one.CullRect.Grow(far).IntersectsWith(all.CullRect))
                Shadow(canvas, one, 0.45f * far * -Side, far);
            if (own.Contains(part))
                canvas.DrawPicture(one);
        }
        canvas.Fill(Room, Paints.Down(new(0, -Head, 1, 0), Air, Air.Mix(Cast, 0.35f), Cast.Mix(Palette.Violet, 0.25f)), SKBlendMode.Multiply);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(rim, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), screen);
        canvas.Restore();
        canvas.SaveLayer(all.CullRect, within);
        canvas.DrawPicture(all);
        canvas.Restore();
        canvas.Restore();
        canvas.Restore();
    }

    /// <summary>Returns the bright edge of the whole figure in the canvas' pixels.</summary>
    internal SKImage Rim(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        var all = canvas.DeviceClipBounds;
        var scale = canvas.TotalMatrix.ScaleX;
        using var body = SKSurface.Create(new SKImageInfo(all.Right, all.Bottom));
        body.Canvas.SetMatrix(canvas.TotalMatrix);
        Puppet.DrawParts(body.Canvas, puppet.Parts, pose, puppet.Transforms(pose), false, true, line);
        using var shape = body.Snapshot();
        using var surface = SKSurface.Create(new SKImageInfo(all.Right, all.Bottom));
        Flat(surface.Canvas, shape, Edge, SKBlendMode.SrcOver, 0, 0, 0);
        Flat(surface.Canvas, shape, SKColors.White, SKBlendMode.DstOut, -Width * Side * scale, 0.65f * Width * scale, 0.35f * scale);
        return surface.Snapshot();
    }

    /// <summary>Records a drawing. The R-tree gives the picture its real bounds.</summary>
    static SKPicture Record(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(Room, true));
        return recorder.EndRecording();
    }

    /// <summary>Draws the shadow of a part. PERF: its layer is no larger than the part; one as large as the figure would take longer than all else.</summary>
    void Shadow(SKCanvas canvas, SKPicture part, float dx, float dy)
    {
        using var cover = SKColorFilter.CreateBlendMode(Cast, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = cover, BlendMode = SKBlendMode.Multiply };
        var room = part.CullRect.Grow(3);
        room.Offset(dx, dy);
        canvas.SaveLayer(room, paint);
        canvas.Translate(dx, dy);
        canvas.DrawPicture(part);
        canvas.Restore();
    }

    /// <summary>Draws a shape in one colour. Pixels that are half transparent are left out, since a glow round the shape has no edge.</summary>
    static void Flat(SKCanvas canvas, SKImage shape, SKColor color, SKBlendMode mode, float dx, float dy, float soft)
    {
        using var solid = SKColorFilter.CreateTable(Solid, Solid, Solid, Solid);
        using var cover = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var both = SKColorFilter.CreateCompose(cover, solid);
        using var blur = soft > 0 ? SKImageFilter.CreateBlur(soft, soft) : null;
        using var paint = new SKPaint { ColorFilter = both, BlendMode = mode, ImageFilter = blur };
        canvas.DrawImage(shape, dx, dy, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    static readonly byte[] Solid = [.. Enumerable.Range(0, 256).Select(alpha => (byte)Math.Clamp((alpha - 170) * 3, 0, 255))];
}
