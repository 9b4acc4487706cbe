using SkiaSharp;

namespace Engine;

/// <summary>Covers what lies below it and takes every touch. It fills its parent, and may darken it.</summary>
public class Cover : Node, ITouch
{
    public Cover() => Left = Right = Top = Bottom = 0;

    /// <summary>Transparent until it is set.</summary>
    public SKColor Color { get; set => SetAndRedraw(ref field, value); }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Color.Alpha > 0)
            canvas.Fill(Box, Color.Fade(alpha));
    }
}
