using SkiaSharp;

namespace Engine;

/// <summary>Lies over what is below and swallows every touch. It fills its parent, and may darken it.</summary>
public class Cover : Node, ITouch, IColored
{
    public Cover() => Left = Right = Top = Bottom = 0;

    /// <summary>Clear, as long as nobody sets it.</summary>
    public SKColor Color { get; set => Redraw(ref field, value); }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Color.Alpha > 0)
            canvas.Fill(Box, Color.Fade(alpha));
    }
}
