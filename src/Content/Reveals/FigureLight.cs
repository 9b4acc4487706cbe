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
        using var outline = Record(c => Puppet.DrawParts(c, puppet.Parts, pose, places, true, true, default, line));
        using var body = Record(c => Puppet.DrawParts(c, puppet.Parts, pose, places, false, true, default, line));
        canvas.DrawPicture(outline);
        canvas.SaveLayer(Room, null);
        foreach (var part in puppet.Parts)
        {
            using var one = Record(c => Puppet.DrawParts(c, [part], pose, places, false, true, default, line));
            if (Depth(part) is > 0 and var far)
                Flat(canvas, one, Cast, SKBlendMode.Multiply, 0.45f * far * -Side, far, 0);
            canvas.DrawPicture(one);
        }
        canvas.Fill(Room, Ink.Down(new(0, -300, 1, 0), Air, Air.Mix(Cast, 0.35f), Cast.Mix(Tone.Violet, 0.25f)), SKBlendMode.Multiply);
        using (var screen = new SKPaint { BlendMode = SKBlendMode.Screen })
            canvas.SaveLayer(Room, screen);
        Flat(canvas, body, Edge, SKBlendMode.SrcOver, 0, 0, 0);
        Flat(canvas, body, SKColors.White, SKBlendMode.DstOut, -2.6f * Side, 1.7f, 0.35f);
        canvas.Restore();
        Flat(canvas, body, SKColors.White, SKBlendMode.DstIn, 0, 0, 0);
        canvas.Restore();
    }

    static SKPicture Record(Action<SKCanvas> draw)
    {
        using var recorder = new SKPictureRecorder();
        draw(recorder.BeginRecording(Room));
        return recorder.EndRecording();
    }

    /// <summary>The shape of a picture in one colour.</summary>
    static void Flat(SKCanvas canvas, SKPicture picture, SKColor color, SKBlendMode mode, float dx, float dy, float soft)
    {
        using var cover = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var blur = soft > 0 ? SKImageFilter.CreateBlur(soft, soft) : null;
        using var paint = new SKPaint { ColorFilter = cover, BlendMode = mode, ImageFilter = blur };
        canvas.SaveLayer(paint);
        canvas.Translate(dx, dy);
        canvas.DrawPicture(picture);
        canvas.Restore();
    }
}
