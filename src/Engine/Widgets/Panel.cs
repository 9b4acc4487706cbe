using SkiaSharp;

namespace Engine;

/// <summary>A part of the screen with a surface of its own, or with none.</summary>
public class Panel : Node
{
    /// <summary>Room round the panel for what sticks out: shadows, glows, badges on a corner.</summary>
    const float Border = 40;

    Snapshot? picture;

    /// <summary>What it is made of; nothing for a panel that only groups.</summary>
    public Surface? Surface { get; set => Redraw(ref field, value); }

    /// <summary>How far the corners are cut.</summary>
    public float Cut { get; set; } = Theme.CutCard;

    /// <summary>
    /// Keeps its picture as long as nothing in it changes: for large parts that mostly stand still. What changes every
    /// frame is better left outside.
    /// </summary>
    public bool Kept { get; set { field = value; Redraw(); } }

    protected override bool FadesWhole => !Kept;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Surface != null)
            canvas.Panel(Box, Surface, Cut);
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
        picture.Draw(canvas, Ink.Picture(alpha));
    }

    protected override void OnRemoved() => picture?.Dispose();
}
