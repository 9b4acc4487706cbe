using SkiaSharp;

namespace Engine;

/// <summary>Content of a button: a caption, and either an icon beside it, or icon and price below it.</summary>
public partial class Button
{
    Label? caption, price;
    Sprite? icon;

    public Label Caption => caption ??= AddLabel();

    /// <summary>The icon. Set its picture with <c>Icon = { Picture = "icon_dia" }</c>.</summary>
    public Sprite Icon => icon ??= Add(new Sprite(), 0);

    /// <summary>The price. Set its text with <c>Price = { Text = "3,000" }</c>.</summary>
    public Label Price => price ??= AddLabel();

    protected bool HasCaption => caption != null;
    protected bool HasIcon => icon != null;

    Label AddLabel() => Add(new Label { Lines = 2, Align = Align.Centre }, 0);

    protected override void Arrange()
    {
        Measure(caption == null ? 140 : MathF.Max(140, WidthOf(caption) + 56), 68);
        // The size of the letters depends on the height of the button.
        var style = Height switch { > 70 => TextStyle.Heading, > 52 => TextStyle.Strong, _ => TextStyle.SmallStrong };
        var words = IfShown(caption);
        if (IfShown(price) is not { } cost)
        {
            PutLine(words, style, 0, Height - 6);
        }
        else if (words == null)
        {
            PutLine(cost, style, 0, Height - 6);
        }
        else
        {
            words.SetDefaultStyle(TextStyle.SmallStrong);
            (words.Width, words.Height) = (Width - 14, Height * 0.4f);
            Put(words, 0, Height * 0.2f - 2.5f);
            PutLine(cost, TextStyle.Strong, -Height * 0.16f, Height * 0.46f);
        }
    }

    static Label? IfShown(Label? label) => label is { Active: true, Text: not "" } ? label : null;

    /// <summary>Gives a text two lines if it would be hard to read on one, and can break. Returns whether it did.</summary>
    protected static bool BreakIfTooLong(Label label, TextStyle style, float most)
    {
        var isLong = TextRenderer.Measure(label.Bare, style) > most && TextRenderer.SplitLines(label.Bare, most, style).Count > 1;
        label.Lines = isLong ? 2 : 1;
        return isLong;
    }

    static float WidthOf(Label label) => TextRenderer.Measure(label.Bare, label.Style) + 1;

    /// <summary>Places icon and text side by side in the middle, or the one that there is.</summary>
    void PutLine(Label? label, TextStyle style, float y, float height)
    {
        var side = icon is not { Active: true } ? 0 : label == null ? Height * 0.72f : style.Size * 1.45f;
        var gap = side > 0 && label != null ? 4 : 0;
        var width = 0f;
        if (label != null)
        {
            var room = Width - (Hue == null ? 8 : 14) - side - gap;
            var isLong = height > 40 && BreakIfTooLong(label, style, room * 1.25f);
            label.SetDefaultStyle(isLong ? style with { Size = style.Size * 0.8f } : style);
            width = MathF.Min(WidthOf(label), room);
            (label.Width, label.Height) = (width, height);
            Put(label, (side + gap) / 2, y);
        }
        if (side == 0)
            return;
        (icon!.Width, icon.Height) = (side, side);
        Put(icon, -(width + gap) / 2, y);
    }

    internal override Hue? TextHue => IsEnabled ? Hue : Hue.Asleep;

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Hue != null)
            canvas.Face(Box, Hue, State);
    }

    /// <summary>Moves the content with the face, which lies on a base and sinks when it is pressed.</summary>
    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        canvas.Save();
        canvas.Translate(0, State == ButtonState.Pressed ? 0.5f : -2.5f);
        base.DrawChildren(canvas, alpha);
        canvas.Restore();
    }
}
