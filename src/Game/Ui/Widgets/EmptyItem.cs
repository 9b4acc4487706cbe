using Engine;

namespace Game;

/// <summary>The empty place at the end of a list of characters or relics. A press leads to where the player gets more.</summary>
public sealed class EmptyItem : Button
{
    public EmptyItem(Action pressed)
    {
        (Width, Height) = (688, 88);
        Hue = null; // the panel below is its face
        OnClick = pressed;
        Children =
        [
            new Panel { Fill = 0, Surface = Surface.Well },
            new Row { Gap = 14, Children = [new HexButton { Width = 46, Height = 46, Sign = HexButton.Plus, OnClick = pressed }, new Label { Key = "all_emptyslot", Color = Palette.Muted }] },
        ];
    }
}
