/*
 * Lays out a strip 96 high across the top once, in the constructor, with the caller's tips node
 * between the player and mail buttons; later only the mail badge changes, through HasMail.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The bar over the battle: the player, a tip that passes by, mail and settings.</summary>
public sealed class TopBar : Node
{
    /// <summary>
    /// Stays hidden until HasMail is set to true. The offsets of -4 let it stick out over the
    /// button's corner.
    /// </summary>
    readonly Badge mailBadge = new() { Right = -4, Top = -4, Active = false };

    public TopBar(GameUIMgr screen, Node tips)
    {
        Name = nameof(TopBar);
        (Left, Right, Top, Height) = (0, 0, 0, 96);
        HexButton mail = new() { Right = 81, Top = 20, Width = 62, Height = 62, Hue = Hue.Night, Icon = { Picture = "menu_mail" }, OnClick = screen.GoToMail };
        mail.Add(mailBadge);
        Children =
        [
            new PlayerButton { Left = 14, Top = 12, OnClick = screen.OpenPopupOpInfo }, tips,
            mail,
            new HexButton { Right = 13, Top = 20, Width = 62, Height = 62, Hue = Hue.Night, Icon = { Picture = "menu_settings" }, OnClick = screen.GoToSetting },
        ];
    }

    public bool HasMail { set => mailBadge.Active = value; }

    /// <summary>
    /// The lambda is static and captures nothing, so the gradient depends on the box alone.
    /// </summary>
    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("top bar", Box, border: 0, static (canvas, r, _) =>
        canvas.Fill(r, Paints.Down(r, Palette.Abyss.Fade(0.7f), Palette.Abyss.Fade(0))));
}
