using SkiaSharp;

namespace Engine;

/// <summary>A picture, or its part of an atlas page; the widget that shows one is the Sprite. Lengths are units of the screen; the page may hold more pixels than that.</summary>
/// <param name="Source">Its place on the page, which may have been unpacked smaller than it was packed.</param>
/// <param name="Detail">Pixels of the page for a unit.</param>
public sealed record Image(string Name, Page Sheet, SKRect Source, float Detail = 1)
{
    /// <summary>The kind of a picture in a bundle.</summary>
    public const string Kind = "picture";

    /// <summary>The page's pixels, for drawing at once.</summary>
    public SKImage Page => Sheet.Pixels;

    /// <summary>The packed part.</summary>
    public SKSize Extent { get; init; } = new(Source.Width / Detail, Source.Height / Detail);

    /// <summary>The whole picture, with the clear border that was cut off before packing.</summary>
    public SKSize Size { get; init; } = new(Source.Width / Detail, Source.Height / Detail);

    /// <summary>Where the packed part lies in the whole picture.</summary>
    public SKPoint Offset { get; init; }

    /// <summary>The point of the picture that stands on its place: the feet of a figure. Null is the middle.</summary>
    public SKPoint? Anchor { get; init; }

    /// <summary>The packed part as it lies round the anchor.</summary>
    internal SKRect Room => SKRect.Create(Offset.X - (Anchor?.X ?? Size.Width / 2), Offset.Y - (Anchor?.Y ?? Size.Height / 2), Extent.Width, Extent.Height);

    /// <summary>Widths of the edges that keep their size when the picture is stretched; empty for a plain picture.</summary>
    public SKRect Border { get; init; }

    /// <summary>Its atlas was closed: there is nothing left to draw.</summary>
    public bool IsGone => Sheet.IsGone;

    /// <summary>A picture from PNG, JPG or WebP bytes; null, with a line in the log, when they can't be read to their end.</summary>
    /// <param name="shown">See <see cref="Bundle.Shown"/>.</param>
    public static Image? Of(string name, ReadOnlyMemory<byte> file, float shown = 0)
    {
        if (Engine.Page.Unpack(file, 1, shown) is { } page)
            return new(name, page, page.Pixels.Info.Rect, page.Part.X) { Extent = page.Whole, Size = page.Whole };
        Log.Warning($"The picture \"{name}\" can't be read");
        return null;
    }

    /// <summary>A picture that a bundle holds by itself; null when there is none.</summary>
    public static Image? Read(Bundle bundle, string name)
        => bundle.Take(name, Kind) is { } item ? Of(name, item.Data, bundle.Shown) : null;
}
