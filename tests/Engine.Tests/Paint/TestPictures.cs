using SkiaSharp;

namespace Engine.Tests.Paint;

static class TestPictures
{
    public static byte[] ToPng(this SKBitmap bitmap) => bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();

    /// <summary>A PNG file with squares of 10 x 10 pixels in a row.</summary>
    public static byte[] RowOfSquares(params SKColor[] colours)
    {
        using SKBitmap bitmap = new(colours.Length * 10, 10);
        for (var i = 0; i < colours.Length; i++)
            bitmap.Erase(colours[i], new SKRectI(i * 10, 0, (i + 1) * 10, 10));
        return bitmap.ToPng();
    }

    /// <summary>Fills the upper half of an area with red, the lower one with blue.</summary>
    public static void DrawRedOverBlue(SKCanvas canvas, SKRect area)
    {
        canvas.Fill(area with { Bottom = area.MidY }, SKColors.Red);
        canvas.Fill(area with { Top = area.MidY }, SKColors.Blue);
    }

    /// <param name="detail">Pixels of the page for a unit of the screen.</param>
    public static Atlas AtlasOf(byte[] page, float detail, params Atlas.ImageRow[] images)
        => Atlas.Read(BundleOf(Atlas.BundleKind, new Atlas.Table(detail, images), page), Name)!;

    /// <param name="detail">Pixels of the page for a unit of the screen.</param>
    public static Figure FigureOf(byte[] page, float detail, Atlas.ImageRow[] images, params Figure.ClipRow[] clips)
        => Figure.Read(BundleOf(Figure.BundleKind, new Figure.Table(new(detail, images), clips), page), Name)!;

    const string Name = "picture";

    static Bundle BundleOf<T>(string kind, T table, byte[] page)
        => new(Bundle.Pack([new(Name, kind, Atlas.WriteTable(table)), new(Atlas.PageName(Name, 0), Atlas.PageKind, page)]));
}
