using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An errand's picture in its frame; dark with a lock until the errand is unlocked.</summary>
sealed class ErrandFace : Node
{
    /// <summary>The frames of an unlocked errand and of a locked one, as grades of <see cref="Skin.Frame"/>.</summary>
    const int OpenFrame = 2, LockedFrame = 0;

    readonly Sprite icon = new(), padlock = new() { Picture = "icon_lock" };
    int frame = OpenFrame;

    /// <param name="size">Width and height of the frame.</param>
    public ErrandFace(float size)
    {
        (Width, Height) = (size, size);
        (icon.Width, icon.Height, padlock.Width, padlock.Height) = (size * 0.78f, size * 0.78f, size * 0.5f, size * 0.5f);
        Children = [icon, padlock];
    }

    public void Show(string picture, bool isOpen = true)
    {
        (icon.Atlas, icon.Picture, icon.Alpha) = (DataMgr.Instance.GetAtlasQuestIcon(), picture, isOpen ? 1 : 0.3f);
        padlock.Active = !isOpen;
        Redraw(ref frame, isOpen ? OpenFrame : LockedFrame);
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Frame(Box, frame);
}
