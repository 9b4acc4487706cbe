using SkiaSharp;

namespace Engine;

/// <summary>A separator: a line of light with a small hexagon.</summary>
public class Divider : Node
{
    public Divider() => Height = 14;

    public SKColor Color { get; set => SetAndRedraw(ref field, value); } = Palette.Cyan;

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.LightLine(Box.MidX, Box.MidY, Width, Color);
}
