using Engine;
using SkiaSharp;

namespace Game;

/// <summary>An errand's picture in its frame; dark with a lock until the errand is unlocked.</summary>
sealed class ErrandFace : Node
{
    const int Open = 2, Closed = 0;

    readonly Sprite icon = new(), closed = new() { Picture = "icon_lock" };
    int grade = Open;

    /// <param name="size">Width and height of the frame.</param>
    public ErrandFace(float size)
    {
        (Width, Height) = (size, size);
        (icon.Width, icon.Height, closed.Width, closed.Height) = (size * 0.78f, size * 0.78f, size * 0.5f, size * 0.5f);
        Children = [icon, closed];
    }

    public void Show(string picture, bool isOpen = true)
    {
        (icon.Atlas, icon.Picture, icon.Alpha) = (DataMgr.Instance.GetAtlasQuestIcon(), picture, isOpen ? 1 : 0.3f);
        closed.Active = !isOpen;
        Redraw(ref grade, isOpen ? Open : Closed);
    }

    protected override void Draw(SKCanvas canvas, float alpha) => canvas.Frame(Box, grade);
}
