using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A piece of gear or a relic in the frame of its grade, with its stars.</summary>
public sealed class ItemFace : Node
{
    readonly Sprite frame = new() { Fill = 0 }, icon = new();
    int stars;

    public ItemFace() => Children = [frame, icon];

    /// <summary>Shows an item, or only an empty frame if its path is "".</summary>
    public void ShowGear(string path, int star) => Show(star, DataMgr.Instance.GetAtlasGearIcon(), path, star);

    /// <inheritdoc cref="ShowGear"/>
    public void ShowRelic(string path, int star) => Show(star - 1, DataMgr.Instance.GetAtlasBootyIcon(), path, star);

    void Show(int grade, Atlas? atlas, string path, int star)
    {
        (icon.Active, stars) = (path != "", path == "" ? -1 : star);
        (frame.Picture, icon.Atlas, icon.Picture) = ($"ib{Math.Clamp(grade, 0, 5)}", atlas, path);
        Redraw();
    }

    protected override void Arrange()
    {
        (icon.Width, icon.Height) = (Width * 0.68f, Width * 0.68f);
        Put(icon, 0, Height * 0.05f);
    }

    /// <summary>Draws the stars. An item without any gets a dark one.</summary>
    protected override void DrawOver(SKCanvas canvas, float alpha)
    {
        if (stars >= 0)
            canvas.DrawCached(("grade", stars), Rects.Around(Box.MidX, Box.Bottom - Height * 0.1f, Width, Height * 0.2f), 0,
                static (canvas, r, what) => canvas.Stars(r.MidX, r.MidY, what.stars, 1, r.Height * 0.9f), alpha);
    }
}
