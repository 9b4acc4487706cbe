using Engine;

namespace Game;

/// <summary>A page of the storage. Shows a text when it is empty.</summary>
public abstract class StoragePage : Panel
{
    readonly Label none = new() { Key = "msg_emptygears", Style = TextStyle.Body, Color = Palette.Muted };
    readonly Scroll view;

    private protected StoragePage(Node list)
    {
        (Surface, Left, Right, Top, Bottom) = (Surface.Well, 0, 0, 0, 0);
        Children = [view = new() { Fill = 8, Children = [list] }, none];
    }

    protected void Show(bool isEmpty) => (none.Active, view.Active) = (isEmpty, !isEmpty);

    /// <summary>
    /// Scrolls to the start only here and not at each refresh, so that the position stays while the
    /// player deals with one piece after the other.
    /// </summary>
    protected override void OnShown() => view.ToStart();
}
