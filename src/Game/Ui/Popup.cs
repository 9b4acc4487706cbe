using Engine;

namespace Game;

/// <summary>A popup. Its window is built when it is first opened or asked for: of more than a hundred popups most never are.</summary>
public abstract class Popup : Node
{
    private protected Popup(string name)
    {
        Name = name;
        Active = false;
        Left = Right = Top = Bottom = 0;
    }

    /// <summary>Returns the window, which is built if it is needed for the first time.</summary>
    private protected abstract Node BuildOnce();

    public Closing Closing { get; init; }

    /// <summary>Action of the back key. By default that of the window's close mark. Without either the key does nothing.</summary>
    public Action? OnBack { get => field ?? (BuildOnce() as Window)?.OnClose; init; }

    /// <summary>Whether the player can do nothing in it but read and close it.</summary>
    public bool IsInfoOnly
    {
        get
        {
            if (OnBack is { } close && BuildOnce() is Window window)
                return window.Tree().Where(node => node.IsLive && node is ITouch).All(node => InformsOrCloses(node, close));
            return false;

            static bool InformsOrCloses(Node touchable, Action close) => touchable switch
            {
                Window or Scroll or SpInfoItem or HexButton { Sign: HexButton.Help } => true,
                Button button => button.OnClick == close,
                _ => false,
            };
        }
    }

    /// <summary>Lets a touch beside the window close it, as long as it only tells something.</summary>
    private protected T MakeDismissible<T>(T built) where T : Node
    {
        if (built is Window window)
            window.Attach(new TouchBeside(() =>
            {
                if (IsInfoOnly)
                    OnBack!();
            }));
        return built;
    }

    public Action? OnClosedWithAll { get; init; }

    /// <summary>Puts the popup on top of the others, as it was opened last.</summary>
    protected override void OnShown()
    {
        BuildOnce();
        Parent?.Add(this);
    }
}

/// <inheritdoc/>
public sealed class Popup<T>(string name, Func<T> build) : Popup(name) where T : Node
{
    public T Window => field ??= Add(MakeDismissible(build()));

    private protected override Node BuildOnce() => Window;
}
