/*
 * Shows how many unopened equipment boxes the player holds of each kind, with one button that
 * opens them. The cells are built once from the global list of names; Show then only passes new
 * counts to them and switches the button. A cell changes its picture, text and colours when its
 * Count is set.
 */
using Engine;

namespace Game;

/// <summary>The window of the unopened equipment boxes, by kind. All are opened at once.</summary>
public sealed class BoxWindow : Window
{
    /// <summary>
    /// The position in the name list is the kind, and it also indexes the icon and picture arrays,
    /// so these must keep the same order.
    /// </summary>
    readonly BoxCell[] boxes = [.. Global.arStrEBoxName.Select((name, kind) => new BoxCell(kind, name))];
    readonly Button open;

    public BoxWindow(Action close, Action open)
    {
        (Width, Height) = (640, 850);
        Key = "all_haveebox";
        OnClose = close;
        Children =
        [
            new Grid { Top = Head + 16, Columns = 3, Gap = 10, Children = boxes },
            this.open = new() { Bottom = 28, Width = 380, Height = 84, Hue = Hue.Gold, Key = "all_open", OnClick = open },
        ];
    }

    /// <summary>
    /// Expects the counts in the order of the kinds. For 0, 3, 0 only the second cell is lit, and
    /// the button is enabled.
    /// </summary>
    public void Show(int[] held)
    {
        // Zip stops at the shorter side, so a cell beyond the end of held keeps its earlier look.
        foreach (var (box, count) in boxes.Zip(held))
            box.Count = count;
        open.IsEnabled = held.Any(count => count > 0);
    }

    sealed class BoxCell : Panel
    {
        readonly Sprite picture = new() { Top = 10, Width = 100, Height = 100 };
        readonly Label count = new() { Right = 14, Top = 84, Style = TextStyle.Hud };
        readonly int kind;

        public BoxCell(int kind, string name)
        {
            this.kind = kind;
            (Width, Height) = (192, 190);
            Children =
            [
                picture,
                new Sprite { Left = 14, Top = 80, Width = 38, Height = 38, Picture = Global.arStrEBoxIcon[kind] },
                count,
                new Label { Bottom = 8, Width = 176, Height = 56, Key = name, Lines = 2, Align = Align.Centre, Style = TextStyle.SmallStrong },
            ];
        }

        public int Count
        {
            // The box picture and the surface for its state are chosen only here, so a new cell is
            // incomplete until its first count arrives, even if that is 0.
            set
            {
                picture.Picture = (value > 0 ? Global.arStrEBoxImg : Global.arStrEBoxImgGray)[kind];
                count.Text = Numbers.Text($"x{value:#,0}");
                count.Color = value > 0 ? Palette.Gold : Palette.Muted;
                Surface = value > 0 ? Surface.Card : Surface.Quiet;
            }
        }
    }
}
