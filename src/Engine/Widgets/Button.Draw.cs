using SkiaSharp;

namespace Engine;

/// <summary>Content of a button: a caption, and either an icon beside it, or icon and price below it.</summary>
public partial class Button
{
    /// <summary>How far the content is drawn above its place: the face lies on a base, so its middle is higher than that of the button.</summary>
    protected const float ContentLift = 2.5f;

    Label? caption, price;
    Sprite? icon;

    public Label Caption => caption ??= AddLabel();

    /// <summary>The icon. Set its picture with <c>Icon = { Picture = "icon_dia" }</c>.</summary>
    public Sprite Icon => icon ??= Add(new Sprite(), index: 0);

    /// <summary>The price. Set its text with <c>Price = { Text = "3,000" }</c>.</summary>
    public Label Price => price ??= AddLabel();

    protected bool HasCaption => caption != null;
    protected bool HasIcon => icon != null;

    Label AddLabel() => Add(new Label { Lines = 2, Align = Align.Centre }, index: 0); // below other children, such as a badge

    protected override void Arrange()
    {
        const float usualWidth = 140, usualHeight = 68, sideMargins = 56;
        Measure(caption == null ? usualWidth : MathF.Max(usualWidth, WidthOf(caption) + sideMargins), usualHeight);
        // The size of the letters depends on the height of the button.
        var style = Height switch { > 70 => TextStyle.Heading, > 52 => TextStyle.Strong, _ => TextStyle.SmallStrong };
        var shownCaption = IfShown(caption);
        var shownPrice = IfShown(price);
        if (shownPrice == null)
        {
            PutLine(shownCaption, style, y: 0, Height - 6);
        }
        else if (shownCaption == null)
        {
            PutLine(shownPrice, style, y: 0, Height - 6);
        }
        else
        {
            shownCaption.SetDefaultStyle(TextStyle.SmallStrong);
            (shownCaption.Width, shownCaption.Height) = (Width - 14, Height * 0.4f);
            const float nearerToPrice = 2.5f;
            Put(shownCaption, 0, Height * 0.2f - nearerToPrice);
            PutLine(shownPrice, TextStyle.Strong, y: -Height * 0.16f, Height * 0.46f);
        }
    }

    static Label? IfShown(Label? label) => label is { Active: true, Text: not "" } ? label : null;

    /// <summary>Gives a text two lines if it would be hard to read on one, and can break. Returns whether it did.</summary>
    protected static bool BreakIfTooLong(Label label, TextStyle style, float maxWidth)
    {
        var isLong = TextRenderer.Measure(label.VisibleText, style) > maxWidth && TextRenderer.SplitLines(label.VisibleText, maxWidth, style).Count > 1;
        label.Lines = isLong ? 2 : 1;
        return isLong;
    }

    /// <summary>The width that a text needs, and a little more, so that no rounding error makes the label shrink it.</summary>
    static float WidthOf(Label label) => TextRenderer.Measure(label.VisibleText, label.Style) + 1;

    /// <summary>Places icon and text side by side, centred together, or the one that there is.</summary>
    void PutLine(Label? label, TextStyle style, float y, float height)
    {
        var iconSize = 0f;
        if (icon is { Active: true })
            iconSize = label == null ? Height * 0.72f : style.Size * 1.45f;
        var gap = iconSize > 0 && label != null ? 4 : 0;
        var width = 0f;
        if (label != null)
        {
            var margins = Hue == null ? 8 : 14; // without a face the text may come nearer to the edges
            var room = Width - margins - iconSize - gap;
            const float heightForTwoLines = 40;
            const float maxExcess = 1.25f; // a text that is longer than its room by less than this factor shrinks, and stays on one line
            var hasTwoLines = false;
            if (height > heightForTwoLines)
                hasTwoLines = BreakIfTooLong(label, style, room * maxExcess);
            label.SetDefaultStyle(hasTwoLines ? style with { Size = style.Size * 0.8f } : style);
            width = MathF.Min(WidthOf(label), room);
            (label.Width, label.Height) = (width, height);
            var roomOfIcon = iconSize + gap;
            Put(label, x: roomOfIcon / 2, y);
        }
        if (iconSize == 0)
            return;
        (icon!.Width, icon.Height) = (iconSize, iconSize);
        var roomOfText = width + gap;
        Put(icon, x: -roomOfText / 2, y);
    }

    internal override Hue? TextHue => IsEnabled ? Hue : Hue.Disabled;

    protected override bool FadesWhole => true;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (Hue != null)
            canvas.ButtonFace(Box, Hue, State);
    }

    /// <summary>Moves the content with the face, which lies on a base and sinks when it is pressed.</summary>
    protected override void DrawChildren(SKCanvas canvas, float alpha)
    {
        canvas.Save();
        canvas.Translate(0, State == ButtonState.Pressed ? 0.5f : -ContentLift);
        base.DrawChildren(canvas, alpha);
        canvas.Restore();
    }
}
