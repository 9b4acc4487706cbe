using Engine;
using SkiaSharp;

namespace Game;

/// <param name="Type">The type of the goods, or <see cref="Tokens"/>.</param>
public sealed record GoodsView(int Type, string Name, string About, long Count, Action? Press)
{
    /// <summary>In place of a type: tokens of an event, which are no goods elsewhere.</summary>
    public const int Tokens = -1;
}

/// <summary>The page with the boxes, tickets and tokens that the player has.</summary>
public sealed class GoodsPage : StoragePage
{
    readonly Column list;

    public GoodsPage() => list = AddList(new Column { Gap = 10, Margin = 4 });

    public void Show(IEnumerable<GoodsView> goods)
    {
        list.RemoveChildren();
        foreach (var row in goods)
            list.Add(new GoodsRow(row));
        Show(isEmpty: list.Children.Count == 0);
    }

    sealed class GoodsRow : Button
    {
        public GoodsRow(GoodsView goods)
        {
            (Width, Height) = (538, 112);
            Hue = null;
            OnClick = goods.Press;
            Sprite icon = new() { Left = 20, Width = 76, Height = 76 };
            if (goods.Type == GoodsView.Tokens)
                icon.Picture = DungeonMgr.TokenIcon;
            else
                GoodsIcon.Show(icon, goods.Type, subtype: 0);
            Children =
            [
                icon,
                new Label { Left = 116, Top = 16, Text = goods.Name, MaxWidth = 310 },
                new Label { Left = 116, Top = 44, Width = 310, Height = 56, Lines = 2, Text = goods.About, Style = TextStyle.Small, Color = Palette.Soft },
                new Label { Right = 22, Text = Numbers.Text($"x{goods.Count:#,0}"), Style = TextStyle.Heading, Color = Palette.Gold, MaxWidth = 90 },
            ];
        }

        protected override void Arrange() { } // icon and texts have places of their own

        protected override void Draw(SKCanvas canvas, float alpha)
            => canvas.Panel(Box, State == ButtonState.Hover ? Surface.Chosen : Surface.Card);
    }
}
