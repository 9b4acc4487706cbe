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
