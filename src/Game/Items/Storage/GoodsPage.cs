using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A kind of goods in the storage.</summary>
/// <param name="Type">The type of the goods. Tokens of an event have none: -1.</param>
public sealed record GoodsView(int Type, string Name, string About, long Count, Action? Press);

/// <summary>The page with the boxes, tickets and tokens that the player has.</summary>
public sealed class GoodsPage : StoragePage
{
    readonly Column list;

    public GoodsPage() : this(new() { Gap = 10, Margin = 4 }) { }
    GoodsPage(Column list) : base(list) => this.list = list;

    public void Show(IEnumerable<GoodsView> goods)
    {
        list.RemoveChildren();
        foreach (var good in goods)
            list.Add(new Line(good));
        Show(list.Children.Count == 0);
    }

    sealed class Line : Button
    {
        public Line(GoodsView good)
        {
            (Width, Height, Hue, OnClick) = (538, 112, null, good.Press);
            Sprite icon = new() { Left = 20, Width = 76, Height = 76 };
            if (GoodsIcon.Show(icon, good.Type, 0) == null)
                icon.Picture = DungeonMgr.TokenIcon;
            Children =
            [
                icon,
                new Label { Left = 116, Top = 16, Text = good.Name, MaxWidth = 310 },
                new Label { Left = 116, Top = 44, Width = 310, Height = 56, Lines = 2, Text = good.About, Style = TextStyle.Small, Color = Palette.Soft },
                new Label { Right = 22, Text = Numbers.Text($"x{good.Count:#,0}"), Style = TextStyle.Heading, Color = Palette.Gold, MaxWidth = 90 },
            ];
        }

        protected override void Arrange() { }

        protected override void Draw(SKCanvas canvas, float alpha)
            => canvas.Panel(Box, State == ButtonState.Hover ? Surface.Chosen : Surface.Card);
    }
}
