using Engine;
using SkiaSharp;

namespace Content.Art.Sheets;

static class FieldSheets
{
    internal static readonly Land[] AllLands = [.. AssetRecipes.Backgrounds.Values.Select(field => field.Land).DistinctBy(land => land.Name)];

    /// <summary>Draws each land at each hour, as the battle shows it. Two lands share a row: image tools refuse sheets above 16,000 pixels.</summary>
    public static void Lands(SKCanvas canvas)
    {
        for (var i = 0; i < AllLands.Length * 3; i++)
        {
            var field = new Field(AllLands[i / 3], (Hour)(i % 3));
            var r = Rects.Box(i % 6 * 724, i / 6 * 552, 720, 548);
            FieldArt.DrawView(canvas, r, field, scale: 0.62f, x: 59, y: 112); // the middle of the field
            canvas.At(r.Left, r.Top, scale: 1, () =>
            {
                canvas.ClipRect(new(0, 0, 720, 548));
                WeatherArt.Draw(canvas, field, moment: 1);
            });
        }
    }
}
