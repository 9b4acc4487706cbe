using Engine;
using SkiaSharp;

namespace Content.Art.Sheets;

static class FieldSheets
{
    internal static readonly Land[] Places = [.. AssetRecipes.Backgrounds.Values.Select(field => field.Land).DistinctBy(land => land.Name)];

    /// <summary>Draws each land at each hour, as the battle shows it. Two lands share a row: image tools refuse sheets above 16,000 pixels.</summary>
    public static void Lands(SKCanvas canvas)
    {
        for (var i = 0; i < Places.Length * 3; i++)
        {
            var (field, r) = (new Field(Places[i / 3], (Hour)(i % 3)), Rects.Box(i % 6 * 724, i / 6 * 552, 720, 548));
            FieldArt.View(canvas, r, field, 0.62f, 59, 112);
            canvas.At(r.Left, r.Top, 1, () =>
            {
                canvas.ClipRect(new(0, 0, 720, 548));
                WeatherArt.Draw(canvas, field, 1);
            });
        }
    }
}
