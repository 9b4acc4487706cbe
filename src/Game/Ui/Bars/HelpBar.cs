using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A tip that passes by.</summary>
public sealed class HelpBar : Node
{
    public HelpBar() => (Name, Width, Height, Clips) = (nameof(HelpBar), 310, 42, true);

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Panel(Box, Surface.Chip);
}
