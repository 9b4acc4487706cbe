/*
 * Turns each atlas into one sheet whose height follows from its pictures. Place sets the
 * positions, which All uses twice: at once for the height, and later in Draw, which ArtTool calls
 * with a canvas of that size.
 */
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
        // The lowest caption decides, as the last row can mix heights. An atlas without pictures
        // throws here.
        var height = (int)sprites.Max(sprite => sprite.Y + sprite.Picture.Height + Caption) + Gap;
        return (atlas.Key, Width, height, (Action<SKCanvas>)Draw);

        void Draw(SKCanvas canvas)
        {
            canvas.Clear(Palette.Panel);
            foreach (var (sprite, x, y, cellWidth) in sprites)
            {
                canvas.Save();
                // Centres a narrow picture in its cell: 40 wide in 96 moves by 28. The clip then
                // keeps it off its neighbours.
                canvas.Translate(x + (cellWidth - sprite.Width) / 2, y);
                canvas.ClipRect(new(0, 0, sprite.Width, sprite.Height));
                sprite.Draw(canvas);
                canvas.Restore();
                canvas.Text(sprite.Name, x + cellWidth / 2, y + sprite.Height + 12, new(13, Bold: false), Palette.Soft, Align.Centre, maxWidth: cellWidth + Gap - 4);
            }
        }
    });

    /// <summary>Places the pictures in rows, like words of a text. Narrow ones get wider cells, so that their names fit.</summary>
    static IEnumerable<(Picture Picture, float X, float Y, float CellWidth)> Place(IEnumerable<Picture> pictures)
    {
        float x = Gap, y = Gap, rowHeight = 0;
        foreach (var picture in pictures)
        {
            var cellWidth = MathF.Max(picture.Width, 96);
            // Cells of 96 wrap after 14, as the next would end at 1650.
            if (x + cellWidth > Width)
            {
                x = Gap;
                y += rowHeight + Caption + Gap;
                rowHeight = 0;
            }
            yield return (picture, x, y, cellWidth);
            x += cellWidth + Gap;
            rowHeight = MathF.Max(rowHeight, picture.Height);
        }
    }
}
