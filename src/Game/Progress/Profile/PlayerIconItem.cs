/*
 * Draws one icon of the list in IconWindow: UpdateData fills the cell from a row, and a click
 * passes that row's IconIndex to the function given to the constructor.
 */
using Engine;

namespace Game;

/// <summary>An icon in the list, with a lock until the player owns it.</summary>
public sealed class PlayerIconItem : Cell<rPlayerIconData>
{
    public const float Size = 136;

    readonly Panel background = new() { Fill = 0 };
    readonly Sprite icon = new() { Width = 90, Height = 100 }, locked = new() { Width = 50, Height = 50, Picture = "icon_lock" };

    /// <summary>
    /// The click reads this when it happens, so a cell that has got another row reports the icon it
    /// shows now. Null until the first UpdateData.
    /// </summary>
    rPlayerIconData? row;

    public PlayerIconItem(Action<int> choose)
    {
        (Width, Height) = (Size, Size);
        Children = [background, new Button { Fill = 0, Hue = null, OnClick = () => choose(row!.IconIndex), Children = [icon, locked] }];
    }

    public override void UpdateData(rPlayerIconData row)
    {
        this.row = row;
        var isLocked = row.IHave == Global.IHAVE_LOCK;
        (icon.Atlas, icon.Picture) = (DataMgr.Instance.GetAtlasPlayerIcon(), row.Path);
        // A locked icon is only dimmed: its button stays enabled, so a click on it also reaches
        // the function.
        icon.Alpha = isLocked ? 0.35f : 1;
        locked.Active = isLocked;
        background.Surface = row.bSelected ? Surface.Chosen : Surface.Quiet;
    }
}
