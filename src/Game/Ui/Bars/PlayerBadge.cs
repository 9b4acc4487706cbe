/*
 * Shows the player's icon over a hexagonal frame. Nothing here calls Renew: the owner must, as
 * PlayerButton does when it is shown.
 */
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The player's icon in its golden frame.</summary>
public sealed class PlayerBadge : Node
{
    readonly Sprite picture;

    public PlayerBadge(float size)
    {
        (Width, Height) = (size, size);
        Add(picture = new() { Width = size * 0.7f, Height = size * 0.7f });
    }

    public void Renew()
    {
        // Null if the list is missing or has no such ID; the lantern is then shown without an
        // atlas.
        var pictureName = Array.Find(DataMgr.opIconDataList ?? [], icon => icon.ID == DataMgr.playData.PlayerIcon)?.Path;
        picture.Atlas = pictureName == null ? null : DataMgr.Instance.GetAtlasPlayerIcon();
        picture.Picture = pictureName ?? "menu_lantern";
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("player badge", Box, border: 6, static (canvas, r, _) =>
    {
        using var frame = Shapes.Hexagon(r.MidX, r.MidY, r.Height, 6);
        canvas.Fill(frame, Paints.Down(r, Palette.Raised, Palette.Deep));
        // Twice as wide as the golden line, so 1.5 units of it stay visible on either side.
        canvas.Line(frame, 6, Palette.Abyss);
        canvas.Line(frame, 3, Paints.Down(r, Palette.Gold.Lighter(0.6f), Palette.Gold));
    });
}
