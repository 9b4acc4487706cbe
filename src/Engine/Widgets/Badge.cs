using SkiaSharp;

namespace Engine;

/// <summary>A mark on something that waits for the player, with or without a text.</summary>
public class Badge : Node
{
    // The colour is set because texts on a disabled button are grey by default, and some screens disable the tab that is chosen.
    readonly Label label = new() { Style = new(16), Color = Palette.White };

    public Badge() => Add(label);

    public string Text { get => label.Text; set => label.Text = value; }

    /// <summary>Shows how many things wait. 0 hides the badge.</summary>
    public int Count
    {
        set
        {
            Active = value > 0;
            Text = $"{value}";
        }
    }

    /// <inheritdoc cref="Label.Key"/>
    public string? Key { get => label.Key; set => label.Key = value; }

    protected override void Arrange()
    {
        var width = Skin.BadgeWidth(Text);
        Measure(width, Text.Length > 2 ? 28 : width); // a short text stands in a regular hexagon
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.BadgeFace(Box);
}
