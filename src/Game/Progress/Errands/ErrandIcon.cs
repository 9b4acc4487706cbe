using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An errand's picture in its frame; dark with a lock until the errand is unlocked.</summary>
sealed class ErrandIcon : Node
{
    /// <summary>The frames of an unlocked errand and of a locked one, as grades of <see cref="Skin.Frame"/>.</summary>
    const int OpenFrame = 2, LockedFrame = 0;

    readonly Sprite picture = new(), padlock = new() { Picture = "icon_lock" };
    int Frame { get; set => SetAndRedraw(ref field, value); } = OpenFrame;

    public ErrandIcon(float size)
    {
        (Width, Height) = (size, size);
        (picture.Width, picture.Height) = (size * 0.78f, size * 0.78f);
        (padlock.Width, padlock.Height) = (size * 0.5f, size * 0.5f);
        Children = [picture, padlock];
    }

    public void Show(string path, bool isOpen = true)
    {
        (picture.Atlas, picture.Picture) = (DataMgr.Instance.GetAtlasQuestIcon(), path);
        picture.Alpha = isOpen ? 1 : 0.3f;
        padlock.Active = !isOpen;
        Frame = isOpen ? OpenFrame : LockedFrame;
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Frame(Box, Frame);
}
