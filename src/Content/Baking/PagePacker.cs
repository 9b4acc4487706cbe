using SkiaSharp;

namespace Content.Baking;

/// <summary>Packs pictures on atlas pages, in rows sorted by height.</summary>
static class PagePacker
{
    /// <summary>Largest width of a page: every graphics card takes textures of this size.</summary>
    const int Side = 2048;

    /// <summary>Largest height of a page. Low pages are unpacked on several cores at once, and pages that aren't shown can leave the memory.</summary>
    const int Low = Side / 2;

    /// <summary>Transparent pixels between neighbours. Without them one would bleed into the next when a page is drawn or unpacked at half its size.</summary>
    const int Gap = 2;

    /// <summary>Returns page, x and y of each picture, and the size of each page.</summary>
    public static ((int Page, int X, int Y)[] Places, SKSizeI[] Sizes) Pack(IReadOnlyList<SKSizeI> pictures)
    {
        var places = new (int, int, int)[pictures.Count];
        List<SKSizeI> sizes = [];
        var width = WidthFor(pictures);
        int x = 0, y = 0, row = 0;
        foreach (var (i, size) in pictures.Index().OrderByDescending(picture => picture.Item.Height).ThenByDescending(picture => picture.Item.Width))
        {
            if (x + size.Width > width)
                (x, y, row) = (0, y + row + Gap, 0);
            if (sizes.Count == 0 || y + size.Height > Low)
            {
                sizes.Add(default);
                (x, y, row) = (0, 0, 0);
            }
            places[i] = (sizes.Count - 1, x, y);
            (x, row) = (x + size.Width + Gap, Math.Max(row, size.Height));
            var used = sizes[^1];
            sizes[^1] = new(Math.Max(used.Width, x - Gap), Math.Max(used.Height, y + row));
        }
        return (places, [.. sizes]);
    }

    /// <summary>Width of the pages: about square, so that small sets make small pages, and never less than the widest picture.</summary>
    static int WidthFor(IReadOnlyList<SKSizeI> pictures)
    {
        var area = pictures.Sum(size => (size.Width + Gap) * (long)(size.Height + Gap));
        var widest = pictures.Select(size => size.Width).DefaultIfEmpty(1).Max();
        return Math.Max(widest, Math.Min(Side, (int)Math.Sqrt(area * 1.05)));
    }
}
