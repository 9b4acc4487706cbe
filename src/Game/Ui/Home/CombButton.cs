/*
 * Draws a hexagon whose colours depend on the button's kind and state, with the icon above the
 * name. HomeMenu sets such buttons in rows, Step apart.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A hexagonal button on the home screen that leads to a place of the game. Those of the menus and of the arena are brighter.</summary>
public sealed class CombButton : PlaceButton
{
    /// <summary>The distance between two buttons.</summary>
    public const float Step = 114;

    const float Size = 124;

    readonly bool isMenu;

    /// <summary>
    /// The box is 114 by 99.2, so neighbours in a row touch without overlapping, while the hexagon
    /// is drawn in a square of 124 that reaches beyond it.
    /// </summary>
    public CombButton(string icon, string key, bool isMenu = false) : base(icon, key)
    {
        (Width, Height) = (Step, Size * 0.8f);
        this.isMenu = isMenu;
        picture.Y = 14;
        picture.Width = picture.Height = isMenu ? 60 : 54;
        (name.Y, name.Width, name.Height) = (-30, 105, 26);
        name.Style = new(18, Outline: 4);
        ShowState();
    }

    protected override void ShowState()
    {
        base.ShowState();
        name.Color = IsLocked ? Palette.Muted : Palette.White;
    }

    /// <summary>
    /// Buttons of the same kind and state share one cached drawing, so whatever else changes the
    /// look must join the key.
    /// </summary>
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached(("comb", isMenu, State), Rects.Around(0, 0, Size, Size), border: 16, static (canvas, r, key) =>
    {
        var (_, isMenu, state) = key;
        var light = state switch { ButtonState.Hover => 0.16f, ButtonState.Pressed => -0.2f, _ => 0 };
        using var shape = Shapes.Hexagon(r.MidX, r.MidY, Size, 8);
        canvas.Blur(shape, Palette.Abyss.Fade(0.7f), 5, 4);
        var (top, foot) = isMenu ? (0x4470C4u, 0x1B2C6Au) : (0x2E4082u, 0x151E46u);
        canvas.Fill(shape, Paints.Down(r, Lit(top, light), Lit(foot, light)));
        canvas.Line(shape, 2.2f, Paints.Down(r, isMenu ? Palette.White : Palette.Edge, Palette.Edge.Fade(0.2f)));
    });

    /// <summary>
    /// The sign picks the direction: -0.2 darkens by 0.2, 0.16 lightens by 0.16.
    /// </summary>
    static SKColor Lit(uint rgb, float light) => light < 0 ? Palette.C(rgb).Darker(-light) : Palette.C(rgb).Lighter(light);
}
