/*
 * Lays icon, name and an optional value over a button that draws its own card and arrow, so a
 * press anywhere on the row runs the action.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A row that opens a page: its icon, its name, its current value, and an arrow.</summary>
sealed class SettingsRow : Button
{
    public SettingsRow(string icon, string key, Action action, Label? value = null)
    {
        (Width, Height, Hue) = (600, 72, null);
        OnClick = action;
        Add(new Sprite { Left = 19, Width = 46, Height = 46, Picture = icon });
        Add(new Label { Left = 80, Width = 300, Lines = 2, Key = key });
        // The caller's label is placed and styled here but keeps its colour and text. It ends 52
        // before the right edge, which leaves room for the arrow.
        if (value == null)
            return;
        (value.Right, value.Width, value.Style) = (52, 200, TextStyle.Body);
        Add(value);
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var box = Box;
        canvas.Panel(box, State == ButtonState.Hover ? Surface.Chosen : Surface.Card);
        canvas.Sign(box.Right - 28, box.MidY, "M-4 -8 L4 0 L-4 8", 3.5f);
    }
}
