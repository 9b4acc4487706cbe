using Engine;
using SkiaSharp;

namespace Content.Baking;

/// <summary>Draws pictures, cuts off their transparent borders and packs them on atlas pages.</summary>
static class AtlasBaker
{
    public static IEnumerable<BundleItem> Bake(string name, IReadOnlyList<Picture> pictures, float detail)
    {
        var baked = pictures.AsParallel().AsOrdered().Select(picture => Draw(picture, detail)).ToList();
        var (table, pages) = Pack(pictures, baked, detail);
        return Items(name, Atlas.BundleKind, table, pages);
    }

    /// <summary>The items of an atlas or a figure: a table, and the pages with its pictures.</summary>
    internal static IEnumerable<BundleItem> Items<T>(string name, string kind, T table, IEnumerable<byte[]> pages) =>
    [
        new(name, kind, Atlas.WriteTable(table)),
        .. pages.Select((page, i) => new BundleItem(Atlas.PageName(name, i), Atlas.PageKind, page)),
    ];

    internal static Baked Draw(Picture picture, float detail, bool trim = true)
    {
        var canTrim = trim && picture.Border.IsEmpty; // a nine-slice picture is stretched with its whole border
        return Baked.Draw(ToPixels(picture.Width, detail), ToPixels(picture.Height, detail), canvas =>
        {
            canvas.Scale(detail);
            picture.Draw(canvas);
            PictureCache.Clear(); // pictures are baked only once
        }, trim: canTrim);
    }

    static int ToPixels(float units, float detail) => Math.Max(1, (int)MathF.Ceiling(units * detail));

    /// <summary>
    /// Packs the pictures on pages; equal ones share a place. Disposes the bitmaps of <paramref name="baked"/>: a build has gigabytes of them.
    /// </summary>
    internal static (Atlas.Table Table, byte[][] Pages) Pack(IReadOnlyList<Picture> pictures, IReadOnlyList<Baked> baked, float detail)
    {
        var distinct = baked.DistinctBy(part => part.Hash).ToArray();
        var (places, pageSizes) = PagePacker.Pack([.. distinct.Select(part => part.Pixels.Info.Size)]);
        var distinctWithPlaces = distinct.Zip(places, (part, place) => (Part: part, Place: place)).ToArray();
        // Every picture has a row. Equal ones have the same hash, and so the same place.
        var placesByHash = distinctWithPlaces.ToDictionary(item => item.Part.Hash, item => item.Place);
        Atlas.ImageRow[] rows = [.. pictures.Zip(baked, (picture, part) => RowOf(picture, part, placesByHash[part.Hash], detail))];
        byte[][] pages = [.. pageSizes.Select((size, page) => PageOf(size, distinctWithPlaces.Where(item => item.Place.Page == page)))];
        foreach (var part in baked)
            part.Pixels.Dispose();
        return (new(detail, rows), pages);
    }

    static Atlas.ImageRow RowOf(Picture picture, Baked part, (int Page, int X, int Y) place, float detail)
    {
        var (width, height) = (ToPixels(picture.Width, detail), ToPixels(picture.Height, detail));
        var border = picture.Border;
        var isTrimmed = (part.Pixels.Width, part.Pixels.Height) != (width, height);
        return new(picture.Name, place.Page, [place.X, place.Y, part.Pixels.Width, part.Pixels.Height])
        {
            Whole = isTrimmed ? [width, height, part.Left, part.Top] : null,
            Anchor = picture.Anchor is { } anchor ? [anchor.X * detail, anchor.Y * detail] : null,
            Border = border.IsEmpty
                ? null
                : Array.ConvertAll([border.Left, border.Top, border.Right, border.Bottom], edge => (int)MathF.Round(edge * detail)),
        };
    }

    static byte[] PageOf(SKSizeI size, IEnumerable<(Baked Part, (int Page, int X, int Y) Place)> parts)
    {
        using SKBitmap page = new(new SKImageInfo(size.Width, size.Height));
        foreach (var (part, (_, x, y)) in parts)
        {
            using var pixels = part.Pixels.PeekPixels();
            pixels.ReadPixels(pixels.Info, page.GetAddress(x, y), page.RowBytes);
        }
        return Encode(page);
    }

    internal static byte[] Encode(SKBitmap page)
    {
        using var pixels = page.PeekPixels();
        const float effort = 20; // "quality" means this for lossless files: less makes them larger, and is faster
        using var file = pixels.Encode(new SKWebpEncoderOptions(SKWebpEncoderCompression.Lossless, effort));
        return file!.ToArray();
    }
}
