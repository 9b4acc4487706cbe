using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A button with the player's icon, operator level and name. It is marked while the profile leads to trophies that can be claimed.</summary>
public sealed class PlayerButton : Button
{
    readonly PlayerBadge badge = new(80) { Left = 0 };
    readonly Label level = new() { Left = 88, Top = 16, Width = 130, Height = 24, Style = new(17), Color = Palette.Gold };
    readonly Label name = new() { Left = 88, Top = 39, Width = 130, Height = 26, Style = TextStyle.SmallStrong, Plain = true };

    readonly Badge trophyMark = new() { Left = 62, Top = -2 };

    public PlayerButton()
    {
        Name = LessonButtons.Player;
        Hue = null;
        (Width, Height) = (226, 80);
        Children = [badge, level, name, trophyMark];
    }

    public void Renew()
    {
        badge.Renew();
        (level.Text, name.Text) = (Numbers.Text($"Lv.{DataMgr.playData.OperatorLevel:#,0}"), DataMgr.playData.PlayerName);
        trophyMark.Active = CharAchMgr.SIsAnyAvail;
    }

    protected override void OnShown()
    {
        base.OnShown();
        Renew();
    }

    /// <summary>Draws the plate behind the texts. The badge covers its left end.</summary>
    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var plate = new SKRect(Box.Left + 46, Box.MidY - 26, Box.Right, Box.MidY + 26);
        canvas.Panel(plate, State == ButtonState.Hover ? Surface.Card : Surface.Quiet, cut: 10);
    }
}
