using Engine;
using SkiaSharp;

namespace Content.Art;

/// <summary>
/// The light on a large figure, which makes it fit its background: parts throw hard shadows on each other, light from behind draws a bright
/// edge along one side, and the feet are darker.
/// </summary>
/// <param name="Edge">Colour of the light from behind.</param>
/// <param name="Shade">Colour by which shadows multiply what lies below them.</param>
/// <param name="Air">Colour by which the head is multiplied; white for none. From there the figure gets darker down to the feet.</param>
/// <param name="Side">Side of the light: -1 left, 1 right.</param>
sealed record FigureLight(SKColor Edge, SKColor Shade, SKColor Air, int Side)
{
    /// <summary>An area that contains every figure, relative to the feet.</summary>
    static readonly SKRect Area = new(-300, -560, 320, 40);

    public float EdgeWidth { get; init; } = 2.6f;

    /// <summary>
    /// Height of the head's middle above the feet. The figure gets darker only below it, so that the face of a child is as bright as all others.
    /// </summary>
    public float HeadAboveFeet { get; init; } = 300;

    /// <summary>Distance of a part from what lies below it, by which its shadow is moved.</summary>
    static float Distance(Part part) => part.Layer switch
    {
        CharacterArt.FaceLayer => 9,
        CharacterArt.HatLayer => 7,
        CharacterArt.HairLayer => 0, // the face already has the shadow of the fringe
        CharacterArt.EarsLayer or CharacterArt.StrikeLayer => 0,
        < -10 => 0, // what lies behind the body
        _ => 5,
    };

    /// <summary>Draws the whole figure with its outline.</summary>
    /// <param name="line">Width of the coloured lines.</param>
    public void Draw(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        Puppet.DrawParts(canvas, puppet.Parts, pose, puppet.Transforms(pose), isOutline: true, detailed: true, line);
        using var rim = Rim(canvas, puppet, pose, line);
        Draw(canvas, puppet, pose, [.. puppet.Parts], rim, line);
    }

    /// <summary>Draws some parts without the outline, lit as in the whole figure: the parts in front of them throw their shadows too.</summary>
    /// <param name="rim">The bright edge of the whole figure, from <see cref="Rim"/>.</param>
    internal void Draw(SKCanvas canvas, Puppet puppet, Pose pose, Part[] parts, SKImage rim, float line)
    {
        var transforms = puppet.Transforms(pose);
        using var drawnParts = Record(parts);
        using var screen = new SKPaint { BlendMode = SKBlendMode.Screen };
        using var keepCovered = new SKPaint { BlendMode = SKBlendMode.DstIn };
        // Shadows and light are drawn beyond the edges of the parts. In the end the layer keeps only what lies on the parts.
        canvas.Save();
        canvas.ClipRect(drawnParts.CullRect); // PERF: a layer as large as the figure would take longer than all else
        canvas.SaveLayer(drawnParts.CullRect, null);
        // Parts throw shadows only on those drawn before them, so the ones drawn before all of `parts` are skipped.
        foreach (var part in puppet.Parts.SkipWhile(part => !parts.Contains(part)))
        {
            using var picture = Record([part]);
            var distance = Distance(part);
            if (distance > 0 && picture.CullRect.Grow(distance).IntersectsWith(drawnParts.CullRect))
                CastShadow(canvas, picture, dx: 0.45f * distance * -Side, dy: distance);
            if (parts.Contains(part))
                canvas.DrawPicture(picture);
        }
        // the figure gets darker from the head to the feet
        canvas.Fill(Area, Paints.Down(new(0, -HeadAboveFeet, 1, 0), Air, Air.Mix(Shade, 0.35f), Shade.Mix(Palette.Violet, 0.25f)), SKBlendMode.Multiply);
        canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(rim, 0, 0, new SKSamplingOptions(SKFilterMode.Linear), screen);
        canvas.Restore();
        canvas.SaveLayer(drawnParts.CullRect, keepCovered);
        canvas.DrawPicture(drawnParts);
        canvas.Restore(); // removes what the parts don't cover
        canvas.Restore(); // draws the layer on the canvas
        canvas.Restore(); // ends the clip

        // The R-tree makes CullRect the bounds of what is drawn. Without it, it would be the whole area.
        SKPicture Record(Part[] recorded)
        {
            using var recorder = new SKPictureRecorder();
            Puppet.DrawParts(recorder.BeginRecording(Area, useRTree: true), recorded, pose, transforms, isOutline: false, detailed: true, line);
            return recorder.EndRecording();
        }
    }

    /// <summary>Returns the bright edge of the whole figure in the canvas' pixels.</summary>
    internal SKImage Rim(SKCanvas canvas, Puppet puppet, Pose pose, float line)
    {
        var bounds = canvas.DeviceClipBounds;
        var scale = canvas.TotalMatrix.ScaleX;
        using var body = SKSurface.Create(new SKImageInfo(bounds.Right, bounds.Bottom));
        body.Canvas.SetMatrix(canvas.TotalMatrix);
        Puppet.DrawParts(body.Canvas, puppet.Parts, pose, puppet.Transforms(pose), isOutline: false, detailed: true, line);
        using var shape = body.Snapshot();
        using var surface = SKSurface.Create(new SKImageInfo(bounds.Right, bounds.Bottom));
        // the shape in the colour of the light, without the same shape moved away from the light
        DrawFlat(surface.Canvas, shape, Edge, SKBlendMode.SrcOver, dx: 0, dy: 0, blur: 0);
        DrawFlat(surface.Canvas, shape, SKColors.White, SKBlendMode.DstOut, dx: -EdgeWidth * Side * scale, dy: 0.65f * EdgeWidth * scale, blur: 0.35f * scale);
        return surface.Snapshot();
    }

    /// <summary>Draws the shadow of a part. PERF: its layer is no larger than the part; one as large as the figure would take longer than all else.</summary>
    void CastShadow(SKCanvas canvas, SKPicture part, float dx, float dy)
    {
        using var cover = SKColorFilter.CreateBlendMode(Shade, SKBlendMode.SrcIn);
        using var paint = new SKPaint { ColorFilter = cover, BlendMode = SKBlendMode.Multiply };
        var bounds = part.CullRect.Grow(3);
        bounds.Offset(dx, dy);
        canvas.SaveLayer(bounds, paint);
        canvas.Translate(dx, dy);
        canvas.DrawPicture(part);
        canvas.Restore();
    }

    /// <summary>Draws a shape in one colour. Pixels that are half transparent are left out, since a glow round the shape has no edge.</summary>
    static void DrawFlat(SKCanvas canvas, SKImage shape, SKColor color, SKBlendMode mode, float dx, float dy, float blur)
    {
        using var opaqueOnly = SKColorFilter.CreateTable(OpaqueOnly, OpaqueOnly, OpaqueOnly, OpaqueOnly);
        using var cover = SKColorFilter.CreateBlendMode(color, SKBlendMode.SrcIn);
        using var both = SKColorFilter.CreateCompose(cover, opaqueOnly);
        using var soft = blur > 0 ? SKImageFilter.CreateBlur(blur, blur) : null;
        using var paint = new SKPaint { ColorFilter = both, BlendMode = mode, ImageFilter = soft };
        canvas.DrawImage(shape, dx, dy, new SKSamplingOptions(SKFilterMode.Linear), paint);
    }

    /// <summary>New values of a colour channel: 0 up to 170, then rising steeply to 255.</summary>
    static readonly byte[] OpaqueOnly = [.. Enumerable.Range(0, 256).Select(alpha => (byte)Math.Clamp((alpha - 170) * 3, 0, 255))];
}
