/*
 * Gives one menu's button its look in each state. MenuBar disables the button of the open menu, so
 * here the disabled state also means "chosen". ShowState sizes and colours the picture and name,
 * and Draw puts a glowing hexagon behind them.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A button in the <see cref="MenuBar"/>. That of the open menu stands out, and is disabled.</summary>
public sealed class MenuBarButton : PlaceButton
{
    static readonly TextStyle Quiet = new(19, Outline: 4), Chosen = new(21, Outline: 4);

    readonly TweenSlide jump = new() { From = new(0, -34), Duration = 0.24f, Curve = Ease.Pop };
    bool wasChosen;

    public MenuBarButton(MenuInfo info) : base(info.Picture, info.NameKey)
    {
        Height = MenuBar.BarHeight;
        (name.Bottom, name.Width) = (8, 134);
        Attach(jump);
        ShowState();
    }

    protected override string DefaultSound => "tab";

    bool IsChosen => State == ButtonState.Disabled;

    protected override void ShowState()
    {
        base.ShowState();
        picture.Width = picture.Height = State switch
        {
            ButtonState.Disabled => 74,
            ButtonState.Hover => 66,
            ButtonState.Pressed => 58,
            _ => 62,
        };
        picture.Y = IsChosen ? 26 : 16;
        // Jumps only on the change to chosen. ShowState can run again while the menu stays open,
        // and wasChosen keeps that from replaying the jump.
        if (IsChosen && !wasChosen)
            jump.Replay();
        wasChosen = IsChosen;
        name.Style = IsChosen ? Chosen : Quiet;
        // Chosen comes before locked: the open menu's name is white even if the button is locked.
        name.Color = IsChosen ? Palette.White
            : IsLocked ? Palette.Muted
            : Palette.Soft;
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (!IsChosen)
            return;
        const float size = 124;
        // The buttons share one picture under this key, so nothing in it may depend on a single
        // button.
        canvas.DrawCached("menu stand", Rects.Around(0, -20, size, size), border: 24, static (canvas, r, _) =>
        {
            using var stand = Shapes.Hexagon(r.MidX, r.MidY, size, 9);
            canvas.Blur(stand, Palette.Cyan.Fade(0.55f), 10);
            canvas.Fill(stand, Paints.Down(stand.Bounds, Palette.C(0x4A86DA), Palette.C(0x1E3274)));
            canvas.Line(stand, 3, Paints.Down(stand.Bounds, Palette.White, Palette.Cyan.Fade(0.5f)));
        });
    }
}
