using Engine;

namespace Game;

/// <summary>The list of all prizes with their chances.</summary>
public sealed class DreamRates : Window
{
    readonly Column rows = new() { Gap = 6 };

    public DreamRates(Action close)
    {
        (Width, Height, Key, OnClose) = (620, 930, "dreamslot_rew", close);
        Children = [new Scroll { Left = 20, Right = 20, Top = Head + 4, Bottom = 20, Children = [rows] }];
    }

    public void Show(IEnumerable<(GoodsGet Prize, string Name, string Rate)> prizes)
    {
        rows.RemoveChildren();
        foreach (var (prize, name, rate) in prizes)
        {
            SpInfoItem picture = new() { Left = 14, Width = 58, Height = 64 };
            picture.SetItem(prize);
            picture.CountText = "";
            rows.Add(new Panel
            {
                Width = 576,
                Height = 74,
                Surface = Surface.Card,
                Children =
                [
                    picture,
                    new Label { Left = 88, Width = 350, Height = 54, Lines = 2, Text = name },
                    new Label { Right = 20, Text = rate, Style = TextStyle.Strong, Color = Palette.Cyan },
                ],
            });
        }
    }
}
