using Engine;

namespace Game;

/// <summary>One of the two kinds of tickets: how many the player has, and buttons that use them or show the chances.</summary>
public sealed class TicketPlace : Panel
{
    readonly Label held = new() { Left = 134, Top = 70, Height = 40, Style = TextStyle.Title, Color = Palette.Cyan, MaxWidth = 80 };

    public TicketPlace(string picture, string key)
    {
        (Width, Height) = (340, 220);
        Surface = Surface.Card;
        Children =
        [
            new Sprite { Left = 18, Top = 18, Width = 104, Height = 100, Picture = picture },
            new Label { Left = 134, Top = 22, Height = 36, Key = key, Style = TextStyle.Heading, MaxWidth = 196 },
            held,
            Rates = new() { Right = 14, Top = 66, Width = 108, Height = 48, Hue = Hue.Slate, Key = "all_rate" },
            Use = new() { Left = 14, Right = 14, Bottom = 12, Height = 76, Hue = Hue.Violet, Key = "char_summonnow", Icon = { Picture = picture } },
        ];
    }

    public Button Use { get; }
    public Button Rates { get; }

    public int Held { set => held.Text = Numbers.Text($"× {value:#,0}"); }
}
