using Engine;

namespace Game;

/// <summary>One kind of goods: what it is, how much of it there is, and the ways to where it comes from and where it goes.</summary>
public sealed class GoodsInfoPopup : Window
{
    readonly SpInfoItem item = new() { Left = 28, Top = Head + 14, bEnable = false };
    readonly Label lblPpGoodsHave = new() { Right = 24, Style = TextStyle.Title, MaxWidth = 220 };
    readonly Label lblPpGoodsInfo = new() { Left = 24, Right = 24, Top = 48, Lines = 4, Style = TextStyle.Body };
    readonly Way wayToGet, wayToUse;

    /// <param name="goToGet">Opens the screen <see cref="iGoodsGetGo"/>.</param>
    /// <param name="goToUse">Opens the screen <see cref="iGoodsUseGo"/>.</param>
    public GoodsInfoPopup(Action close, Action goToGet, Action goToUse)
    {
        (Width, Height, OnClose) = (600, 664, close);
        wayToGet = new("all_goodsget", goToGet) { Top = Head + 344 };
        wayToUse = new("all_goodsuse", goToUse) { Top = Head + 450 };
        Children =
        [
            item,
            new Panel
            {
                Left = 178, Right = 24, Top = Head + 38, Height = 88, Surface = Surface.Chip,
                Children = [new Label { Left = 28, Key = "all_havecnt3", Color = Palette.Soft, MaxWidth = 130 }, lblPpGoodsHave],
            },
            new Panel
            {
                Left = 24, Right = 24, Top = Head + 166, Height = 166, Surface = Surface.Quiet,
                Children = [new Label { Left = 24, Top = 14, Key = "all_goodsinfo", Style = TextStyle.SmallStrong, Color = Palette.Cyan }, lblPpGoodsInfo],
            },
            wayToGet, wayToUse,
        ];
    }

    /// <summary>The screens that the buttons lead to, each one of <c>Global.MOVE_...</c>, or -1 for none.</summary>
    public int iGoodsGetGo => wayToGet.Move;
    public int iGoodsUseGo => wayToUse.Move;

    /// <param name="countText">The amount as a ready text. If it is empty, it is made from the number.</param>
    public void Show(int type, int subtype, long count, string? countText)
    {
        item.SetItem(new(type, subtype, count));
        if (!string.IsNullOrEmpty(countText))
            item.CountText = GoodsIcon.HasUnits(type) ? countText : $"x{countText}";
        var ways = GoodsWays.Of(type, subtype);
        Text = SpInfoItem.NameOf(type, subtype);
        lblPpGoodsInfo.Text = StringMgr.GetItemDesc(type, subtype);
        lblPpGoodsHave.Text = ways?.Have ?? "-";
        wayToGet.Show(ways?.Get);
        wayToUse.Show(ways?.Use);
    }

    /// <summary>A row with the name of a screen and a button that leads there.</summary>
    sealed class Way : Panel
    {
        readonly Label place = new() { Left = 24, Bottom = 16, MaxWidth = 330 };
        readonly Button button;

        public Way(string title, Action go)
        {
            (Left, Right, Height, Surface) = (24, 24, 96, Surface.Card);
            button = new() { Right = 14, Width = 140, Height = 66, Hue = Hue.Mint, Key = "all_go", OnClick = go };
            Children = [new Label { Left = 24, Top = 14, Key = title, Style = TextStyle.Small, Color = Palette.Soft }, place, button];
        }

        public int Move { get; private set; } = -1;

        public void Show((int Move, string Key)? way)
        {
            Active = way != null;
            Move = way?.Move ?? -1;
            place.Key = way?.Key;
            button.Active = Move >= 0;
        }
    }
}
