using SkiaSharp;

namespace Engine;

/// <summary>An area of the screen, with or without a surface of its own.</summary>
public class Panel : Node
{
    /// <summary>Margin around the panel for what sticks out: shadows, glows, badges on a corner.</summary>
    const float Overhang = 40;

    Snapshot? picture;
    SKPath? frame;
    SKRect frameBox;

    /// <summary>The colours of the panel; null for one that only groups its children.</summary>
    public Surface? Surface { get; set => SetAndRedraw(ref field, value); }

    /// <summary>How far the corners are cut.</summary>
    public float Cut { get; init; } = Theme.CutCard;

    /// <summary>
    /// Caches the panel's picture as long as nothing in it changes. For large areas that rarely change. Whatever changes in every frame should lie outside.
    /// </summary>
    public bool IsCached { get; set { field = value; Redraw(); } }

    /// <summary>Moves the people in the panel's picture, if that is cached.</summary>
    public BreathingPicture? Breathing { get; init => field = value == null ? null : Attach(value); }

    /// <summary>Colour of a line of light around the panel. Setting it also clips the content at the cut corners, like a picture in a frame.</summary>
    public SKColor Rim
    {
        get;
        set
        {
            field = value;
            Clips = true;
            Redraw();
        }
    }

    protected override bool FadesWhole => !IsCached; // the cached picture is a single part, and fades by itself

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Surface != null)
            canvas.Panel(Box, Surface, Cut);
    }

    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (Rim.Alpha > 0)
            canvas.Line(Frame, 5, Rim); // half of its width is clipped
    }

    internal override void ClipTo(SKCanvas canvas)
    {
        if (Rim.Alpha > 0)
            canvas.ClipPath(Frame, antialias: true);
        else
            base.ClipTo(canvas);
    }

    SKPath Frame
    {
        get
        {
            if (frame != null && frameBox == Box)
                return frame;
            frame?.Dispose();
            frameBox = Box;
            frame = Shapes.Cut(frameBox, Cut);
            return frame;
        }
    }

    internal override void DrawWhole(SKCanvas canvas, float alpha)
    {
        if (!IsCached)
        {
            picture?.Dispose();
            base.DrawWhole(canvas, alpha);
            return;
        }
        picture ??= new();
        var area = Clips ? Box : Box.Grow(Overhang);
        if (picture.BeginIfOutdated(canvas, area, IsStale) is { } pictureCanvas)
            base.DrawWhole(pictureCanvas, alpha: 1);
        picture.Draw(canvas, Paints.Picture(alpha), Breathing);
    }

    protected override void OnRemoved()
    {
        picture?.Dispose();
        frame?.Dispose();
        frame = null;
    }
}
