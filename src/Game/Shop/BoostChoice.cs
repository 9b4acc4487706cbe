using Engine;

namespace Game;

/// <summary>
/// A choice in the <see cref="BoostPopup"/>: something for an advertisement or for diamonds.
/// <see cref="ShopMgr"/> fills it and sets what its button does.
/// </summary>
public sealed class BoostChoice : Panel
{
    readonly Sprite picture;

    public BoostChoice(string picture, Button buy)
    {
        (Width, Height, Surface) = (592, 128, Surface.Card);
        this.picture = new() { Left = 18, Width = 92, Height = 92, Picture = picture };
        (buy.Right, buy.Width, buy.Height) = (14, 172, 76);
        Buy = buy;
        Children =
        [
            this.picture,
            new Column { Left = 126, Gap = 2, Across = Place.Start, Children = [Title, Text, Time] },
            buy,
        ];
    }

    public Label Title { get; } = new() { MaxWidth = 268 };
    public Label Text { get; } = new() { Width = 268, Lines = 2, Align = Align.Left, Style = TextStyle.Small, Color = Palette.Soft };

    /// <summary>Time until it is available again.</summary>
    public Label Time { get; } = new() { Style = TextStyle.SmallStrong, Color = Palette.Cyan, Active = false };

    public Button Buy { get; }

    public bool IsAvailable
    {
        get => Buy.IsEnabled;
        set
        {
            (Buy.IsEnabled, Time.Active) = (value, !value);
            (Surface, picture.Color) = value ? (Surface.Card, Palette.White) : (Surface.Quiet, Palette.C(0x808080));
        }
    }
}
