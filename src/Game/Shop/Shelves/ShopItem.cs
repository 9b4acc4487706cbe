/*
 * Shows one product of a shop tab as a card, with its icon and texts on the left and its price or
 * sold-out note on the right. UpdateData fills the card from a ShopView and remembers that row.
 * ShowBuyEfc later compares the remembered row with a purchased ID, so the page can call it on all
 * its cells and only matching ones flash.
 */
using Engine;
using SkiaSharp;

namespace Game;

public sealed class ShopItem : Cell<ShopView>
{
    /// <summary>
    /// ShopPage also divides the extra screen height by this plus the gap, to decide whether the
    /// keeper still has room.
    /// </summary>
    public const float RowHeight = 116;

    /// <summary>
    /// The text starts 12 after the icon (12 + 100 + 12 = 124) and ends at 496, which leaves 10
    /// before the price button at 688 - 14 - 168 = 506.
    /// </summary>
    const float RowWidth = 688, TextLeft = 124, TextWidth = 372;

    readonly Panel card = new() { Fill = 0, Surface = Surface.Card };
    readonly ProductIcon icon = new() { Left = 12, Width = 100, Height = 100 };
    readonly Label
        name = new() { Style = TextStyle.Heading, MaxWidth = TextWidth },
        about = new() { Width = TextWidth, Lines = 2, Align = Align.Left, Style = TextStyle.Small, Color = Palette.Soft },
        limit = new() { Style = TextStyle.SmallStrong, Color = Palette.Cyan, MaxWidth = TextWidth };
    readonly PriceButton buy = new() { Right = 14, Width = 168, Height = 76 };
    /// <summary>
    /// Takes the same place as the price button, so UpdateData activates exactly one of the two.
    /// </summary>
    readonly Column soldOut;
    readonly Label soldOutText = new() { Style = TextStyle.Strong, Color = Palette.Gain, MaxWidth = 170 };
    readonly Row gift;
    readonly Label giftCount = new() { Style = TextStyle.HudSmall };
    readonly Flash flash = new() { Fill = 0 };
    ShopView? shown;

    public ShopItem()
    {
        (Width, Height) = (RowWidth, RowHeight);
        soldOut = new() { Right = 14, Width = 168, Gap = 2, Children = [new Sprite { Width = 40, Height = 40, Art = static (canvas, r) => canvas.Tick(r.MidX, r.MidY, r.Width) }, soldOutText] };
        gift = new() { Left = 2, Bottom = 4, Gap = 0, Children = [new Sprite { Picture = "icon_event", Width = 36, Height = 36 }, giftCount] };
        Children =
        [
            card, icon, new Column { Left = TextLeft, Top = 0, Bottom = 0, Gap = 2, Across = Place.Start, Children = [name, about, limit] },
            buy, soldOut, gift, flash,
        ];
    }

    /// <summary>
    /// Sets every part that depends on the row, including those it hides, so nothing of a previous
    /// row remains.
    /// </summary>
    public override void UpdateData(ShopView row)
    {
        shown = row;
        icon.Show(row.Picture, row.Grade);
        (name.Text, about.Text, limit.Text) = (row.Name, row.About, row.Limit);
        (about.Active, limit.Active) = (row.About != "", row.Limit != "");
        var isSoldOut = row.SoldOutText != "";
        buy.Active = !isSoldOut;
        soldOut.Active = isSoldOut;
        soldOutText.Text = row.SoldOutText;
        buy.Show(row.Offer);
        var hasGift = row.EventGoods > 0;
        gift.Active = hasGift;
        giftCount.Text = $"x{row.EventGoods}";
        // Event goods take precedence: a sold-out product that has them still gets the prize
        // surface.
        card.Surface = hasGift ? Surface.Prize
            : isSoldOut ? Surface.Quiet
            : Surface.Card;
    }

    /// <summary>Plays a flash if this product was bought.</summary>
    public void ShowBuyEfc(int id)
    {
        // Before the first UpdateData there is no row, and null equals no ID.
        if (shown?.ID == id)
            flash.Play();
    }

    sealed class ProductIcon : Node
    {
        readonly Sprite picture = new() { Width = 62, Height = 62, Y = 2, Atlas = DataMgr.Instance.GetAtlasShopIcon() };
        /// <summary>
        /// The frame is painted in Draw from this value, so a change has to request a redraw.
        /// </summary>
        int Grade { get; set => SetAndRedraw(ref field, value); }

        public ProductIcon() => Add(picture);

        public void Show(string picture, int grade)
        {
            this.picture.Picture = picture;
            Grade = grade;
        }

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.GoodsFace(Box, Grade);
    }
}
