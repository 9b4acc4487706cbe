using Content.Art;
using Engine;
using SkiaSharp;

namespace Content.Reveals;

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

    /// <summary>Units a part stands off what lies below it. The fringe already throws its own shadow on the face.</summary>
    static float Depth(Part part) => part.Layer switch { 30 => 9, 32 => 7, 29 or 31 or 40 or < -10 => 0, _ => 5 };

    public void Draw(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        var places = puppet.Places(pose);
        Puppet.DrawParts(canvas, puppet.Parts, pose, places, true, true, default, line);
        canvas.SaveLayer(Room, null);
        foreach (var part in puppet.Parts)
        {
            using var one = Record(c => Puppet.DrawParts(c, [part], pose, places, false, true, default, line));
            if (Depth(part) is > 0 and var far)
                Shadow(canvas, one, 0.45f * far * -Side, far);
            canvas.DrawPicture(one);
        }
        canvas.Fill(Room, Ink.Down(new(0, -300, 1, 0), Air, Air.Mix(Cast, 0.35f), Cast.Mix(Tone.Violet, 0.25f)), SKBlendMode.Multiply);
        using (var body = Shape(canvas, c => Puppet.DrawParts(c, puppet.Parts, pose, places, false, true, default, line)))
        {
            using (var screen = new SKPaint { BlendMode = SKBlendMode.Screen })
                canvas.SaveLayer(Room, screen);
            Flat(canvas, body, Edge, SKBlendMode.SrcOver, 0, 0, 0);
            Flat(canvas, body, SKColors.White, SKBlendMode.DstOut, -2.6f * Side, 1.7f, 0.35f);
            canvas.Restore();
            Flat(canvas, body, SKColors.White, SKBlendMode.DstIn, 0, 0, 0);
        }
        canvas.Restore();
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

    /// <summary>What is drawn, pixel by pixel as it lies on the canvas.</summary>
    static SKImage Shape(SKCanvas canvas, Action<SKCanvas> draw)
    {
        var all = canvas.DeviceClipBounds;
        using var surface = SKSurface.Create(new SKImageInfo(all.Right, all.Bottom));
        surface.Canvas.SetMatrix(canvas.TotalMatrix);
        draw(surface.Canvas);
        return surface.Snapshot();
    }

    /// <summary>The shape in one colour.</summary>
    static void Flat(SKCanvas canvas, SKImage shape, SKColor color, SKBlendMode mode, float dx, float dy, float soft)
    {
        var scale = canvas.TotalMatrix.ScaleX;
        using var cover = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var blur = soft > 0 ? SKImageFilter.CreateBlur(soft * scale, soft * scale) : null;
        using var paint = new SKPaint { ColorFilter = cover, BlendMode = mode, ImageFilter = blur };
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(shape, dx * scale, dy * scale, new SKSamplingOptions(SKFilterMode.Linear), paint);
        canvas.Restore();
    }
}
