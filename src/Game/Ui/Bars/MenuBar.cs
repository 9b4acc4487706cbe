using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The bar with the buttons of all menus, at the foot of the screen.</summary>
public sealed class MenuBar : Node
{
    public const float BarHeight = 136;

    /// <summary>The buttons by the menus' numbers; the home screen has none here.</summary>
    readonly MenuBarButton?[] arBtnBotMenu = new MenuBarButton?[GameUIMgr.Menu_Index + 1];

    public MenuBar(GameUIMgr screen)
    {
        Name = nameof(MenuBar);
        (Left, Right, Bottom, Height) = (0, 0, 0, BarHeight);
        // All buttons have the dungeons' message, as no other menu can be locked.
        foreach (var info in MenuInfo.All)
            arBtnBotMenu[info.Number] = Add(new MenuBarButton(info) { OnClick = () => screen.BtnBotMenuPressed(info.Number), OnLocked = screen.TellDungeonLocked });
    }

    protected override void Arrange()
    {
        for (var i = 0; i < Children.Count; i++)
            (Children[i].Left, Children[i].Width) = (i * Width / Children.Count, Width / Children.Count);
    }

    /// <summary>Marks the button of the open menu, which stands out and can't be pressed.</summary>
    public void Choose(int menu)
    {
        for (var i = 0; i < arBtnBotMenu.Length; i++)
            arBtnBotMenu[i]?.IsEnabled = i != menu;
        Redraw();
    }

    public void SetLocked(int menu, bool locked) => arBtnBotMenu[menu]?.IsLocked = locked;

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        canvas.DrawCached("menu bar", Box, border: 0, static (canvas, r, _) =>
        {
            canvas.Fill(r, Paints.Down(r, Palette.C(0x23326C), Palette.C(0x0C1230)));
            canvas.Fill(new SKRect(r.Left, r.Top, r.Right, r.Top + 2), Paints.Across(r, Palette.Edge.Fade(0.3f), Palette.Edge.Fade(0.9f), Palette.Edge.Fade(0.3f)));
            var buttonWidth = r.Width / MenuInfo.All.Length;
            for (var x = r.Left + buttonWidth; x < r.Right - 1; x += buttonWidth)
            {
                var line = Rects.Around(x, r.Top + 64, 1.5f, 76);
                canvas.Fill(line, Paints.Down(line, Palette.Edge.Fade(0), Palette.Edge.Fade(0.4f), Palette.Edge.Fade(0)));
            }
        });
    }
}
