using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The picture above menus that don't show the battle: the place of the home screen, with the first three heroes of the party.</summary>
public sealed class MenuHeader : Node
{
    readonly Sprite place = new();
    readonly Weather weather = new();
    readonly Sprite icon = new() { Left = 24, Bottom = 40, Width = 72, Height = 72 };
    readonly Label name = new() { Left = 108, Bottom = 44, Style = TextStyle.Display };
    readonly PartyFigures heroes = new(clip: "Idle") { Right = 10, Bottom = 8 };

    public MenuHeader()
    {
        Left = Right = Top = 0;
        Clips = true;
        Active = false;
        Children = [place, weather, new Darkening(), new Node { Width = Theme.Width, Top = 0, Bottom = 0, Children = [icon, name, heroes] }];
    }

    /// <param name="height">The height down to the resource bar.</param>
    public void Show(Image? picture, Image? weatherPicture, MenuInfo menu, float height)
    {
        place.Image = picture;
        weather.Picture = weatherPicture;
        Height = height;
        Active = true;
        place.Width = place.Height = MathF.Max(World.Width, height);
        icon.Picture = menu.Picture;
        name.Key = menu.NameKey;
        heroes.Active = menu.Number != GameUIMgr.Menu_Booty; // there the table of all bonuses would cover their heads
    }

    sealed class Darkening : Node
    {
        public Darkening() => Left = Right = Top = Bottom = 0;

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("vista", Box, border: 0, static (canvas, r, _) =>
            canvas.Fill(r, Paints.Down(r, Palette.Abyss.Fade(0.55f), Palette.Abyss.Fade(0.1f), Palette.Midnight.Fade(0.95f))));
    }
}
