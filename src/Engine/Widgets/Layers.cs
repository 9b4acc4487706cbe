namespace Engine;

/// <summary>
/// The sheets that lie over each other on a screen, from bottom to top. Dialogs lie over the covers, so that they can
/// always be answered. What lies over all scenes goes to <see cref="Scenes.Keep{T}"/>.
/// </summary>
public class Layers : Node
{
    public Layers()
    {
        Left = Right = Top = Bottom = 0;
        (Battle, Screens, Popups, InputCover) = (Sheet("Battle"), Sheet("Screens"), Sheet("Popups"), Sheet("InputCover"));
        (RebirthCover, Story, Dialogs) = (Sheet("RebirthCover"), Sheet("Story"), Sheet("Dialogs"));
    }

    public Node Battle { get; }
    public Node Screens { get; }
    public Node Popups { get; }
    public Node InputCover { get; }
    public Node RebirthCover { get; }
    public Node Story { get; }
    public Node Dialogs { get; }

    Node Sheet(string name) => Add(new Node { Name = name, Fill = 0 });
}
