using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The way to the next gifts for summons: a bar with the gifts on it. A press explains how summons are counted.</summary>
public sealed class GiftProgress : Button
{
    const float From = 206, To = 640, Middle = 64;

    readonly Label count = new() { Left = 24, Top = 46, Style = TextStyle.Heading, Color = Palette.Cyan, MaxWidth = 170 };
    readonly Bar progress = new() { Left = From, Top = Middle - 11, Width = To - From, Height = 22, Color = Palette.Magic };
    readonly Node places = new() { Fill = 0 };
    sGachaFiftyData[] gifts = [];

    public GiftProgress()
    {
        (Width, Height, Hue) = (688, 112, null);
        Children = [new Label { Left = 24, Top = 14, Key = "char_giftsbymail", Style = TextStyle.SmallStrong, Color = Palette.Soft, MaxWidth = 226 }, count, progress, places];
    }

    /// <param name="gifts">In rising order. The bar ends at the last one.</param>
    public void Show(float summons, sGachaFiftyData[] gifts)
    {
        if (gifts.Length == 0)
            return;
        if (this.gifts != gifts)
            Set(gifts);
        var length = gifts[^1].ID;
        (count.Text, progress.Value) = ($"{summons}/{length}", summons / length);
        for (var i = 0; i < gifts.Length; i++)
            ((Gift)places.Children[i]).IsReached = summons >= gifts[i].ID;
    }

    void Set(sGachaFiftyData[] gifts)
    {
        this.gifts = gifts;
        places.RemoveChildren();
        foreach (var gift in gifts)
            places.Add(new Gift(gift) { Left = From + (To - From) * gift.ID / gifts[^1].ID - 33, Top = Middle - 41 });
    }

    protected override void Arrange() { }

    protected override void Draw(SKCanvas canvas, float alpha)
        => canvas.Panel(Box, State == ButtonState.Hover ? Surface.Card : Surface.Quiet, 16);

    sealed class Gift : Node
    {
        readonly SpInfoItem goods = new() { Width = 62, Height = 66, Top = 0 };

        public Gift(sGachaFiftyData gift)
        {
            (Width, Height) = (66, 100);
            goods.SetItem(new(gift.ItemType, gift.SubType, gift.ItemCnt));
            goods.Count = "";
            Children = [goods, new Label { Top = 66, Height = 22, Width = 66, Align = Align.Centre, Text = $"{gift.ID}", Style = new(16, true, 4) }];
        }

        public bool IsReached { get; set => Redraw(ref field, value); }

        protected override void DrawOver(SKCanvas canvas, float alpha)
        {
            if (IsReached)
                canvas.DrawCached("gift reached", Rects.Around(Box.Right - 12, Box.Top + 12, 30, 30), 4, static (canvas, r, _) => canvas.Tick(r.MidX, r.MidY, 28));
        }
    }
}
