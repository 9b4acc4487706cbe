using SkiaSharp;

namespace Content.Baking;

/// <summary>Packs pictures on atlas pages, in rows sorted by height.</summary>
static class PagePacker
{
    /// <summary>Largest width of a page: every graphics card takes textures of this size.</summary>
    const int MaxWidth = 2048;

    /// <summary>Largest height of a page. Low pages are unpacked on several cores at once, and pages that aren't shown can leave the memory.</summary>
    const int MaxHeight = MaxWidth / 2;

    /// <summary>Transparent pixels between neighbours. Without them one would bleed into the next when a page is drawn or unpacked at half its size.</summary>
    const int Gap = 2;

    public static ((int Page, int X, int Y)[] Places, SKSizeI[] PageSizes) Pack(IReadOnlyList<SKSizeI> pictures)
    {
        var places = new (int, int, int)[pictures.Count];
        List<SKSizeI> pageSizes = [];
        var width = WidthFor(pictures);
        int x = 0, y = 0, rowHeight = 0;
        foreach (var (i, size) in pictures.Index().OrderByDescending(picture => picture.Item.Height).ThenByDescending(picture => picture.Item.Width))
        {
            if (x + size.Width > width)
            {
                x = 0;
                y += rowHeight + Gap;
                rowHeight = 0;
            }
            if (pageSizes.Count == 0 || y + size.Height > MaxHeight)
            {
                pageSizes.Add(default);
                (x, y, rowHeight) = (0, 0, 0);
            }
            places[i] = (pageSizes.Count - 1, x, y);
            rowHeight = Math.Max(rowHeight, size.Height);
            var page = pageSizes[^1];
            pageSizes[^1] = new(Math.Max(page.Width, x + size.Width), Math.Max(page.Height, y + rowHeight));
            x += size.Width + Gap;
        }
        return (places, [.. pageSizes]);
    }

    /// <summary>Width at which a single page is about square, so that small sets make small pages. Never less than the widest picture.</summary>
    static int WidthFor(IReadOnlyList<SKSizeI> pictures)
    {
        const double reserve = 1.05; // rows aren't filled to their ends, so the page must be larger than the pictures
        var area = pictures.Sum(size => (size.Width + Gap) * (long)(size.Height + Gap));
        var widest = pictures.Select(size => size.Width).DefaultIfEmpty(1).Max();
        return Math.Max(widest, Math.Min(MaxWidth, (int)Math.Sqrt(area * reserve)));
    }
}
