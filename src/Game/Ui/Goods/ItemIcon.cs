using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A piece of gear or a relic in the frame of its grade, with its stars.</summary>
public sealed class ItemIcon : Node
{
    readonly Sprite frame = new() { Fill = 0 }, picture = new();

    /// <summary>-1 for an empty frame.</summary>
    int stars;

    public ItemIcon() => Children = [frame, picture];

    /// <summary>Shows an item, or only an empty frame if its path is "".</summary>
    public void ShowGear(string path, int star) => Show(grade: star, DataMgr.Instance.GetAtlasGearIcon(), path, star);

    /// <summary>
    /// Shows a relic, or only an empty frame if its path is "". Relics have one to six stars and gear none to five, but both have the same six frames.
    /// </summary>
    public void ShowRelic(string path, int star) => Show(grade: star - 1, DataMgr.Instance.GetAtlasBootyIcon(), path, star);

    void Show(int grade, Atlas? atlas, string path, int star)
    {
        var isEmpty = path == "";
        stars = isEmpty ? -1 : star;
        frame.Picture = $"ib{Math.Clamp(grade, 0, 5)}";
        picture.Active = !isEmpty;
        picture.Atlas = atlas;
        picture.Picture = path;
        Redraw();
    }

    protected override void Arrange()
    {
        (picture.Width, picture.Height) = (Width * 0.68f, Width * 0.68f);
        Put(picture, 0, Height * 0.05f);
    }

    /// <summary>Draws the stars. An item without any gets a dark one.</summary>
    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (stars >= 0)
            canvas.DrawCached(("grade", stars), Rects.Around(Box.MidX, Box.Bottom - Height * 0.1f, Width, Height * 0.2f), border: 0,
                static (canvas, r, key) => canvas.Stars(r.MidX, r.MidY, key.stars, places: 1, r.Height * 0.9f), alpha);
    }
}
