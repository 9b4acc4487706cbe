using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture: a file of its own, or a part of an atlas page. The widget that shows one is <see cref="Sprite"/>. Lengths are in units of the screen; the page
/// may have more pixels than that.
/// </summary>
/// <param name="Source">Its rectangle on the page, which may have been unpacked smaller than it was packed.</param>
/// <param name="Detail">Pixels of the page per unit.</param>
public sealed record Image(string Name, Page Page, SKRect Source, float Detail = 1)
{
    public const string BundleKind = "picture";

    /// <summary>The page's pixels. Read this for each drawing, because it marks the page as used.</summary>
    public SKImage Pixels => Page.Pixels;

    /// <summary>Size of the part that was packed.</summary>
    public SKSize Extent { get; init; } = new(Source.Width / Detail, Source.Height / Detail);

    /// <summary>Size of the whole picture, with the transparent border that was cut off before packing.</summary>
    public SKSize Size { get; init; } = new(Source.Width / Detail, Source.Height / Detail);

    /// <summary>Where the packed part lies in the whole picture.</summary>
    public SKPoint Offset { get; init; }

    /// <summary>The point of the picture that lies at its position, such as the feet of a figure. Null stands for the middle.</summary>
    public SKPoint? Anchor { get; init; }

    internal SKPoint AnchorOrMiddle => Anchor ?? new(Size.Width / 2, Size.Height / 2);

    /// <summary>Rectangle of the packed part, relative to the anchor.</summary>
    internal SKRect Bounds => SKRect.Create(Offset.X - AnchorOrMiddle.X, Offset.Y - AnchorOrMiddle.Y, Extent.Width, Extent.Height);

    /// <summary>Widths of the edges that keep their size when the picture is stretched; empty for a plain picture.</summary>
    public SKRect Border { get; init; }

    public bool IsDisposed => Page.IsDisposed;

    /// <summary>Reads a PNG, JPG or WebP file. Returns null and logs a warning if it is damaged or incomplete.</summary>
    /// <param name="largestScale">See <see cref="Bundle.LargestScale"/>.</param>
    public static Image? FromFile(string name, ReadOnlyMemory<byte> file, float largestScale = 0)
    {
        // The file has one pixel per unit, but may be unpacked smaller.
        if (Engine.Page.Unpack(file, detail: 1, largestScale) is { } page)
            return new(name, page, Source: page.Pixels.Info.Rect, Detail: page.Scale.X) { Extent = page.FullSize, Size = page.FullSize };
        Log.Warning($"The picture \"{name}\" can't be read");
        return null;
    }

    /// <summary>Reads a picture that has an entry of its own in a bundle; null if there is none.</summary>
    public static Image? Read(Bundle bundle, string name)
        => bundle.Take(name, BundleKind) is { } item ? FromFile(name, item.Data, bundle.LargestScale) : null;
}
