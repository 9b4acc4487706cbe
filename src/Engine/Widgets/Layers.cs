using System.Collections;
using System.Numerics;

namespace Engine;

/// <summary>
/// The layers of a screen, from bottom to top: <c>new Layers { Popups = { quit, shop } }</c>. Dialogs lie over the covers, so that they can always be answered.
/// Objects that lie over all scenes are added with <see cref="Scenes.Keep{T}"/>.
/// </summary>
public class Layers : Node
{
    public Layers()
    {
        Left = Right = Top = Bottom = 0;
        foreach (var layer in new[] { Battle, Screens, Popups, ClosingPopups, InputCover, RebirthCover, Story, Dialogs })
            Add(layer);
    }

    public ScreenLayer Battle { get; } = new() { Name = "Battle" };
    public ScreenLayer Screens { get; } = new() { Name = "Screens" };
    public ScreenLayer Popups { get; } = new() { Name = "Popups" };

    public ScreenLayer ClosingPopups { get; } = new() { Name = "ClosingPopups" };

    public ScreenLayer InputCover { get; } = new() { Name = "InputCover" };
    public ScreenLayer RebirthCover { get; } = new() { Name = "RebirthCover" };
    public ScreenLayer Story { get; } = new() { Name = "Story" };
    public ScreenLayer Dialogs { get; } = new() { Name = "Dialogs" };

    /// <summary>The topmost object at a point of the screen that handles touches, among those that a request covers.</summary>
    internal Node? HitBelowCover(Vector3 point) => Popups.Hit(point) ?? Screens.Hit(point) ?? Battle.Hit(point);
}

/// <summary>One of the <see cref="Layers"/>. It is enumerable so that its children can be listed in braces.</summary>
public sealed class ScreenLayer : Node, IEnumerable<Node>
{
    public ScreenLayer() => Left = Right = Top = Bottom = 0;

    public IEnumerator<Node> GetEnumerator() => Children.GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
