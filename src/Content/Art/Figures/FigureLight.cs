using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// What joins a large figure to its place: its parts throw hard shadows on each other, the light from behind draws a bright
/// edge along one side, and the feet sink into dusk.
/// </summary>
/// <param name="Edge">The light from behind.</param>
/// <param name="Cast">What a shadow leaves of the colours below it.</param>
/// <param name="Air">What the whole figure takes from the sky.</param>
/// <param name="Side">Where the lamp stands: -1 left, 1 right.</param>
sealed record FigureLight(SKColor Edge, SKColor Cast, SKColor Air, int Side)
{
    static readonly SKRect Room = new(-300, -560, 320, 40);

    /// <summary>How far the edge reaches in.</summary>
    public float Width { get; init; } = 2.6f;

    /// <summary>From here down it gets darker: a child's face shall be as bright as all others.</summary>
    public float Head { get; init; } = 300;

    /// <summary>Units a part stands off what lies below it. The fringe already throws its own shadow on the face.</summary>
    static float Depth(Part part) => part.Layer switch { 30 => 9, 32 => 7, 29 or 31 or 40 or < -10 => 0, _ => 5 };

    public void Draw(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        Puppet.DrawParts(canvas, puppet.Parts, pose, puppet.Places(pose), true, true, line);
        using var rim = Rim(canvas, puppet, pose, line);
        Draw(canvas, puppet, pose, [.. puppet.Parts], rim, line);
    }

    /// <summary>Some parts in the light that falls on the whole, without the line round it: those before them throw their shadows too.</summary>
    internal void Draw(SKCanvas canvas, Puppet puppet, Pose pose, Part[] own, SKImage rim, float line)
    {
        var places = puppet.Places(pose);
        using var all = Record(c => Puppet.DrawParts(c, own, pose, places, false, true, line));
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        using var within = new SKPaint { BlendMode = SKBlendMode.DstIn };
        canvas.Save();
        canvas.ClipRect(all.CullRect); // layers of the figure's size would take longer than all else
        canvas.SaveLayer(all.CullRect, null);
        foreach (var part in puppet.Parts.SkipWhile(part => !own.Contains(part)))
        {
            using var one = Record(c => Puppet.DrawParts(c, [part], pose, places, false, true, line));
            if (Depth(part) is > 0 and var far && one.CullRect.Grow(far).IntersectsWith(all.CullRect))
                Shadow(canvas, one, 0.45f * far * -Side, far);
            if (own.Contains(part))
                canvas.DrawPicture(one);
        }
        canvas.Fill(Room, Ink.Down(new(0, -Head, 1, 0), Air, Air.Mix(Cast, 0.35f), Cast.Mix(Tone.Violet, 0.25f)), SKBlendMode.Multiply);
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

    /// <summary>The bright edge of the whole, pixel by pixel as it lies on the canvas.</summary>
    internal SKImage Rim(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        var all = canvas.DeviceClipBounds;
        var scale = canvas.TotalMatrix.ScaleX;
        using var body = SKSurface.Create(new SKImageInfo(all.Right, all.Bottom));
        body.Canvas.SetMatrix(canvas.TotalMatrix);
        Puppet.DrawParts(body.Canvas, puppet.Parts, pose, puppet.Places(pose), false, true, line);
        using var shape = body.Snapshot();
        using var surface = SKSurface.Create(new SKImageInfo(all.Right, all.Bottom));
        Flat(surface.Canvas, shape, Edge, SKBlendMode.SrcOver, 0, 0, 0);
        Flat(surface.Canvas, shape, SKColors.White, SKBlendMode.DstOut, -Width * Side * scale, 0.65f * Width * scale, 0.35f * scale);
        return surface.Snapshot();
    }

    /// <summary>With the tree a picture knows how large it is.</summary>
    static SKPicture Record(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(Room, true));
        return recorder.EndRecording();
    }

    /// <summary>No larger than the part: layers of the figure's size would take longer than all else.</summary>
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

    /// <summary>The shape in one colour. A shine round it has no edge, so what is half clear doesn't count.</summary>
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
