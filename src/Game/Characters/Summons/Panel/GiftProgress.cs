using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The way to the next gifts for summons: a bar with the gifts on it. A press explains how summons are counted.</summary>
public sealed class GiftProgress : Button
{
    const float BarLeft = 206, BarRight = 640, BarY = 64;

    readonly Label count = new() { Left = 24, Top = 46, Style = TextStyle.Heading, Color = Palette.Cyan, MaxWidth = 170 };
    readonly Bar progress = new() { Left = BarLeft, Top = BarY - 11, Width = BarRight - BarLeft, Height = 22, Color = Palette.Magic };
    readonly Node places = new() { Fill = 0 };
    sGachaFiftyData[] gifts = [];

    public GiftProgress()
    {
        (Width, Height) = (688, 112);
        Hue = null;
        Children = [new Label { Left = 24, Top = 14, Key = "char_giftsbymail", Style = TextStyle.SmallStrong, Color = Palette.Soft, MaxWidth = 226 }, count, progress, places];
    }

    /// <param name="summons">Number of summons that count towards the gifts.</param>
    /// <param name="gifts">In rising order. The <c>ID</c> of a gift is the number of summons that it takes. The bar ends at the last one.</param>
    public void Show(float summons, sGachaFiftyData[] gifts)
    {
        if (gifts.Length == 0)
            return;
        if (this.gifts != gifts)
            PlaceGifts(gifts);
        var allSummons = gifts[^1].ID;
        count.Text = $"{summons}/{allSummons}";
        progress.Value = summons / allSummons;
        for (var i = 0; i < gifts.Length; i++)
            ((Gift)places.Children[i]).IsReached = summons >= gifts[i].ID;
    }

    void PlaceGifts(sGachaFiftyData[] gifts)
    {
        this.gifts = gifts;
        places.RemoveChildren();
        var allSummons = gifts[^1].ID;
        foreach (var gift in gifts)
        {
            var summons = gift.ID;
            var middle = BarLeft + (BarRight - BarLeft) * summons / allSummons;
            places.Add(new Gift(gift) { Left = middle - Gift.GiftWidth / 2, Top = BarY - 41 });
        }
    }

    protected override void Arrange() { } // the parts have places of their own

    protected override void Draw(SKCanvas canvas, float alpha)
        => canvas.Panel(Box, State == ButtonState.Hover ? Surface.Card : Surface.Quiet, 16);

    sealed class Gift : Node
    {
        public const float GiftWidth = 66;

        readonly SpInfoItem goods = new() { Width = 62, Height = 66, Top = 0 };

        public Gift(sGachaFiftyData gift)
        {
            (Width, Height) = (GiftWidth, 100);
            goods.SetItem(new(gift.ItemType, gift.SubType, gift.ItemCnt));
            goods.CountText = ""; // the number below the picture is that of the summons
            Children = [goods, new Label { Top = 66, Height = 22, Width = GiftWidth, Align = Align.Centre, Text = $"{gift.ID}", Style = new(16, Bold: true, Outline: 4) }];
        }

        public bool IsReached { get; set => SetAndRedraw(ref field, value); }

        protected override void DrawOver(SKCanvas canvas, float alpha)
        {
            if (IsReached)
                canvas.DrawCached("gift reached", Rects.Around(Box.Right - 12, Box.Top + 12, 30, 30), border: 4, static (canvas, r, _) => canvas.Tick(r.MidX, r.MidY, 28));
        }
    }
}
