using Engine;

namespace Game;

public abstract class StoragePage : Panel
{
    readonly Label emptyNote = new() { Key = "msg_emptygears", Style = TextStyle.Body, Color = Palette.Muted };
    readonly Scroll view = new() { Fill = 8 };

    private protected StoragePage()
    {
        Surface = Surface.Well;
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Children = [view, emptyNote];
    }

    private protected T AddList<T>(T list) where T : Node => view.Add(list);

    protected void Show(bool isEmpty)
    {
        emptyNote.Active = isEmpty;
        view.Active = !isEmpty;
    }

    /// <summary>
    /// Scrolls to the start only here and not at each refresh, so that the position stays while the player deals with one piece after the other.
    /// </summary>
    protected override void OnShown() => view.ToStart();
}
