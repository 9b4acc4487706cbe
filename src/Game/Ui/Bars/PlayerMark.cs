/*
 * Shows the player's picture, level and name in a button with fixed positions. OnShown calls
 * Renew, which copies the values from DataMgr.playData, so a change while the button is visible
 * needs another call of Renew. Draw paints the plate first and then the frame over its left end.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Who plays: picture, lantern level and name.</summary>
public sealed class PlayerMark : Button
{
    readonly Sprite picture = new() { Left = 0, Width = 56, Height = 56, X = 0 };
    readonly Label level = new() { Left = 88, Top = 16, Width = 130, Height = 24, Style = new(17), Color = Tone.Gold };
    readonly Label name = new() { Left = 88, Top = 39, Width = 130, Height = 26, Style = TextStyle.SmallStrong, Plain = true };

    public PlayerMark()
    {
        (Hue, Width, Height) = (null, 226, 80);
        // Centres the picture in the frame: 12 + 56 / 2 = 40, the x that Draw uses.
        picture.Left = 12;
        Children = [picture, level, name];
    }

    /// <summary>Shows the player as the store knows him.</summary>
    public void Renew()
    {
        var player = DataMgr.playData;
        // Without a list or a matching ID this is null, which selects the lantern and no atlas.
        var icon = Array.Find(DataMgr.opIconDataList ?? [], icon => icon.ID == player.PlayerIcon)?.Path;
        picture.Atlas = icon == null ? null : DataMgr.Instance.GetAtlasPlayerIcon();
        picture.Picture = icon ?? "menu_lantern";
        (level.Text, name.Text) = ($"Lv.{player.OperatorLevel:#,0}", player.PlayerName);
    }

    protected override void OnShown()
    {
        base.OnShown();
        Renew();
    }

    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        var (x, y) = (Box.Left + 40, Box.MidY);
        canvas.Panel(new SKRect(x + 6, y - 26, Box.Right, y + 26), State == ButtonState.Hover ? Surface.Card : Surface.Quiet, 10);
        // The plate changes with the hover state, so it stays outside the picture that is kept
        // under this key.
        canvas.Keep("player mark", Zone.Around(x, y, 80, 80), 6, static (canvas, r, _) =>
        {
            using var frame = Form.Hexagon(r.MidX, r.MidY, 80, 6);
            canvas.Fill(frame, Ink.Down(r, Tone.Raised, Tone.Deep));
            canvas.Line(frame, 6, Tone.Abyss);
            canvas.Line(frame, 3, Ink.Down(r, Tone.Gold.Lighter(0.6f), Tone.Gold));
        });
    }
}
