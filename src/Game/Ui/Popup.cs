using Engine;

namespace Game;

/// <summary>
/// The place of a popup. Its window is built when it is first opened or asked for: of more than a hundred popups most never are.
/// </summary>
public abstract class Popup : Node
{
    private protected Popup(string name)
    {
        (Name, Active) = (name, false);
        Left = Right = Top = Bottom = 0;
    }

    private protected abstract Node Built { get; }

    public Closing Closing { get; init; }

    /// <summary>What the back key does: as the window's close mark, unless the place says otherwise. Where there is neither it does nothing.</summary>
    public Action? OnBack { get => field ?? (Built as Window)?.OnClose; init; }

    /// <summary>What is left to do when the popup was hidden together with all others.</summary>
    public Action? OnSwept { get; init; }

    /// <summary>What opens last lies on top.</summary>
    protected override void OnShown()
    {
        _ = Built;
        Parent?.Add(this);
    }
}

/// <inheritdoc/>
public sealed class Popup<T>(string name, Func<T> build) : Popup(name) where T : Node
{
    /// <summary>What the popup shows.</summary>
    public T Window => field ??= Add(build());

    private protected override Node Built => Window;
}
