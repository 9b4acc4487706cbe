using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Draws pictures, cuts off their clear borders and packs them on pages.</summary>
static class AtlasBaker
{
    public static IEnumerable<BundleItem> Bake(string name, IReadOnlyList<Picture> pictures, float detail)
    {
        var baked = pictures.AsParallel().AsOrdered().Select(picture => Draw(picture, detail)).ToList();
        var (table, pages) = Pack(pictures, baked, detail);
        return Items(name, Atlas.Kind, table, pages);
    }

    internal static IEnumerable<BundleItem> Items<T>(string name, string kind, T table, IEnumerable<byte[]> pages) =>
    [
        new(name, kind, Atlas.Write(table)),
        .. pages.Select((page, i) => new BundleItem(Atlas.PageName(name, i), Atlas.PageKind, page)),
    ];

    /// <param name="trim">Whether a clear border may be cut off.</param>
    internal static Baked Draw(Picture picture, float detail, bool trim = true) => Baked.Draw(Pixels(picture.Width, detail), Pixels(picture.Height, detail),
        canvas =>
    {
        canvas.Scale(detail);
        picture.Draw(canvas);
    }, trim && picture.Border.IsEmpty);

    static int Pixels(float units, float detail) => Math.Max(1, (int)MathF.Ceiling(units * detail));

    /// <summary>Pictures that look the same share a place.</summary>
    internal static (Atlas.Table Table, byte[][] Pages) Pack(IReadOnlyList<Picture> pictures, IReadOnlyList<Baked> baked, float detail)
    {
        var parts = baked.DistinctBy(part => part.Sum).ToArray();
        var numbers = parts.Index().ToDictionary(part => part.Item.Sum, part => part.Index);
        var (places, sizes) = Pages.Pack([.. parts.Select(part => part.Pixels.Info.Size)]);
        var bitmaps = Array.ConvertAll(sizes, size => new SKBitmap(new SKImageInfo(size.Width, size.Height)));
        var canvases = Array.ConvertAll(bitmaps, bitmap => new SKCanvas(bitmap));
        var rows = new Atlas.Row[baked.Count];
        for (var i = 0; i < rows.Length; i++)
        {
            var (picture, part, (page, x, y)) = (pictures[i], baked[i], places[numbers[baked[i].Sum]]);
            var (width, height) = (Pixels(picture.Width, detail), Pixels(picture.Height, detail));
            canvases[page].DrawBitmap(part.Pixels, x, y, SKSamplingOptions.Default);
            rows[i] = new(picture.Name, page, [x, y, part.Pixels.Width, part.Pixels.Height])
            {
                Whole = (part.Left, part.Top, part.Pixels.Width, part.Pixels.Height) == (0, 0, width, height) ? null : [width, height, part.Left, part.Top],
                Anchor = picture.Anchor is { } anchor ? [anchor.X * detail, anchor.Y * detail] : null,
                Border = picture.Border.IsEmpty ? null : [.. new[] { picture.Border.Left, picture.Border.Top, picture.Border.Right,
                    picture.Border.Bottom }.Select(edge => (int)MathF.Round(edge * detail))],
            };
        }
        return (new(detail, rows), [.. bitmaps.Select(Encode)]);
    }

    internal static byte[] Encode(SKBitmap page)
    {
        using var pixels = page.PeekPixels();
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, 20));
        return file!.ToArray();
    }
}
