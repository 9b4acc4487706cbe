using Engine;

namespace Game;

/// <summary>A page of the storage, which says so when nothing lies there.</summary>
public abstract class StoragePage : Panel
{
    readonly Label none = new() { Key = "msg_emptygears", Style = TextStyle.Body, Color = Tone.Muted };
    readonly Scroll view;

    private protected StoragePage(Node list)
    {
        (Surface, Left, Right, Top, Bottom) = (Surface.Well, 0, 0, 0, 0);
        Children = [view = new() { Fill = 8, Children = [list] }, none];
    }

    protected void Show(bool isEmpty) => (none.Active, view.Active) = (isEmpty, !isEmpty);

    /// <summary>Whoever takes one piece after the other stays where he is.</summary>
    protected override void OnShown() => view.ToStart();
}
