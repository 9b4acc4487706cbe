using System.Numerics;
using Engine;

namespace Game;

/// <summary>The panel of a menu, which its area fills: <c>MenuPanels[Menu_Quest].Content = list</c>. An empty one says that the menu isn't open yet.</summary>
public sealed class AreaPanel : Node
{
    readonly string key, icon;
    readonly string? aboutKey;
    readonly TweenSlide slide = new() { Duration = 0.2f, Curve = Ease.Out, PlaysWhenShown = true };

    public AreaPanel(string key, string icon, string? aboutKey = null)
    {
        (this.key, this.icon, this.aboutKey) = (key, icon, aboutKey);
        Active = false;
        Left = Right = Top = Bottom = 0;
        Attach(slide);
    }

    /// <summary>The offset from which the panel slides in when it is shown next.</summary>
    public Vector2 SlidesFrom { set => slide.From = value; }

    public Node? Content
    {
        get;
        set
        {
            field?.Remove();
            field = value == null ? null : Add(value);
        }
    }

    protected override void OnShown() => Content ??= new ClosedNote(key, icon, aboutKey);
}
