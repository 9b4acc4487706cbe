using Engine;

namespace Game;

/// <summary>The place of a menu or a side mode on the game screen. Its area fills it: <c>MenuPanels[Menu_Quest].Content = list</c>.</summary>
public sealed class AreaPanel : Node
{
    public AreaPanel(string name)
    {
        (Name, Active) = (name, false);
        Left = Right = Top = Bottom = 0;
    }

    public Node? Content
    {
        get;
        set
        {
            field?.Remove();
            field = value == null ? null : Add(value);
        }
    }
}
