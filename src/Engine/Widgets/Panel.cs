using SkiaSharp;

namespace Engine;

/// <summary>A part of the screen with a surface of its own, or with none.</summary>
public class Panel : Node
{
    /// <summary>Room round the panel for what sticks out: shadows, glows, badges on a corner.</summary>
    const float Border = 40;

    Snapshot? picture;
    SKPath? frame;
    SKRect framed;

    /// <summary>What it is made of; nothing for a panel that only groups.</summary>
    public Surface? Surface { get; set => Redraw(ref field, value); }

    /// <summary>How far the corners are cut.</summary>
    public float Cut { get; set; } = Theme.CutCard;

    /// <summary>
    /// Keeps its picture as long as nothing in it changes: for large parts that mostly stand still. What changes every
    /// frame is better left outside.
    /// </summary>
    public bool Kept { get; set { field = value; Redraw(); } }

    /// <summary>Who breathes in its picture, if that is kept.</summary>
    public Breath? Breath { get; init => field = value == null ? null : Attach(value); }

    /// <summary>Frames what lies in it like a picture: its corners are cut, and this light runs round it.</summary>
    public SKColor Rim { get; set { (field, Clips) = (value, true); Redraw(); } }

    protected override bool FadesWhole => !Kept;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Surface != null)
            canvas.Panel(Box, Surface, Cut);
    }

    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (Rim.Alpha > 0)
            canvas.Line(Frame, 5, Rim); // half of it is clipped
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
            if (frame != null && framed == Box)
                return frame;
            frame?.Dispose();
            return frame = Form.Cut(framed = Box, Cut);
        }
    }

    internal override void DrawWhole(SKCanvas canvas, float alpha)
    {
        if (!Kept)
        {
            picture?.Dispose();
            base.DrawWhole(canvas, alpha);
            return;
        }
        picture ??= new();
        if (picture.Renew(canvas, Clips ? Box : Box.Grow(Border), IsStale) is { } fresh)
            base.DrawWhole(fresh, 1);
        picture.Draw(canvas, Ink.Picture(alpha), Breath);
    }

    protected override void OnRemoved()
    {
        picture?.Dispose();
        frame?.Dispose();
        frame = null;
    }
}
