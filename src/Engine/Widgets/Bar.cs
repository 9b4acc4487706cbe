using SkiaSharp;

namespace Engine;

/// <summary>A progress bar.</summary>
public class Bar : Node
{
    /// <summary>
    /// The filled share. It isn't limited, because the game reads it back; only the drawing ends at 0 and 1. NaN, as for 0 of 0, shows an empty bar.
    /// </summary>
    public float Value { get; set => SetAndRedraw(ref field, value); }

    public SKColor Color { get; set => SetAndRedraw(ref field, value); } = Palette.Cyan;

    public Label Caption
        => field ??= Add(new Label { Left = 12, Right = 12, Top = 0, Bottom = 0, Align = Align.Centre, Style = new(Math.Clamp(Height * 0.72f, 15, 20), Outline: 4) });

    public string Text { get => Caption.Text; set => Caption.Text = value; }

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Progress(Box, float.IsNaN(Value) ? 0 : Value, Color);
}
