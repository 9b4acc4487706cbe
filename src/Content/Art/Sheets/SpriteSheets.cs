using Content.Baking;
using Engine;
using SkiaSharp;

namespace Content.Art.Sheets;

/// <summary>Sheets of all sprites of an atlas with their names.</summary>
static class SpriteSheets
{
    const int Width = 1580, Gap = 14, Caption = 24;

    public static IEnumerable<(string Name, int Width, int Height, Action<SKCanvas> Draw)> All => Atlases.All.Select(atlas =>
    {
        var sprites = Place(atlas.Value()).ToArray();
        return (atlas.Key, Width, (int)sprites.Max(sprite => sprite.Y + sprite.Picture.Height + Caption) + Gap, (Action<SKCanvas>)(canvas =>
        {
            canvas.Clear(Palette.Panel);
            foreach (var (sprite, x, y, room) in sprites)
            {
                canvas.Save();
                canvas.Translate(x + (room - sprite.Width) / 2, y);
                canvas.ClipRect(new(0, 0, sprite.Width, sprite.Height));
                sprite.Draw(canvas);
                canvas.Restore();
                canvas.Text(sprite.Name, x + room / 2, y + sprite.Height + 12, new(13, false), Palette.Soft, Align.Centre, room + Gap - 4);
            }
        }));
    });

    /// <summary>Places the pictures in rows, like words of a text.</summary>
    static IEnumerable<(Picture Picture, float X, float Y, float Room)> Place(IEnumerable<Picture> pictures)
    {
        float x = Gap, y = Gap, high = 0;
        foreach (var picture in pictures)
        {
            var room = MathF.Max(picture.Width, 96);
            if (x + room > Width)
                (x, y, high) = (Gap, y + high + Caption + Gap, 0);
            yield return (picture, x, y, room);
            (x, high) = (x + room + Gap, MathF.Max(high, picture.Height));
        }
    }
}
