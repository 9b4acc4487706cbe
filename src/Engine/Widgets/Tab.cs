/*
 * Draws a tab in its chosen, hovered or idle look; setting IsChosen restyles this tab alone, so
 * whoever owns a group must clear the previous choice.
 */
using SkiaSharp;

namespace Engine;

/// <summary>A button that selects what is shown below it.</summary>
public class Tab : Button
{
    public Tab()
    {
        Hue = null;
        Caption.Style = TextStyle.SmallStrong;
        Caption.Color = Palette.Soft;
    }

    public bool IsChosen
    {
        get;
        set
        {
            SetAndRedraw(ref field, value);
            Caption.Color = value ? Palette.White : Palette.Soft;
        }
    }

    protected override string DefaultSound => "tab";

    /// <summary>
    /// The first read creates the badge and adds it as a child. It starts inactive, so set Active
    /// to show it.
    /// </summary>
    public Badge Mark => field ??= Add(new Badge { Right = -4, Top = -10, Active = false });

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var box = Box;
        if (IsChosen)
            canvas.Panel(box with { Top = box.Top - 4 }, Surface.Chosen, cut: 12);
        else
            canvas.Panel(box, State == ButtonState.Hover ? Surface.Card : Surface.Quiet, cut: 12);
    }
}
