using Engine;

namespace Game;

/// <summary>
/// The place of a popup. Its window is built when it is first opened: of the hundred and fifty popups most never are.
/// </summary>
public sealed class Popup : Node
{
    readonly Func<Node> build;

    public Popup(string name, Func<Node> build)
    {
        (Name, this.build, Active) = (name, build, false);
        Left = Right = Top = Bottom = 0;
    }

    /// <summary>What the popup shows.</summary>
    public Node Window => field ??= Add(build());

    /// <summary>What opens last lies on top.</summary>
    protected override void OnShown()
    {
        _ = Window;
        Parent?.Add(this);
    }
}
