using Engine;

namespace Game;

/// <summary>An amount that the player owns, with its picture.</summary>
public sealed class Chip : Panel
{
    public Chip(string picture, float width)
    {
        (Surface, Width, Height) = (Surface.Chip, width, 42);
        Add(new Sprite { Left = -2, Width = 42, Height = 42, Picture = picture });
        Amount = Add(new Label { Left = 44, Right = 16, Height = 42, Align = Align.Right, Style = TextStyle.Strong });
    }

    public Label Amount { get; }

    /// <summary>Adds a button that leads to where the player gets more of it.</summary>
    public Action OnMore
    {
        init
        {
            Amount.Right = 40;
            const string smallPlus = "M-6 0 H6 M0 -6 V6";
            Add(new HexButton { Right = 0, Width = 36, Height = 36, Hue = Hue.Mint, Sign = smallPlus, OnClick = value });
        }
    }
}
