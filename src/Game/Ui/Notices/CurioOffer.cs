/*
 * Builds a window with two rows that offer the same kind of goods in two amounts, each with a
 * button that runs an action given to the constructor. Show fills in the pictures and amounts, and
 * HasAd takes the upper row away and shrinks the window with it. The rows hang from the bottom
 * edge and the large picture from the top, so a change of height needs no new layout.
 */
using Engine;

namespace Game;

/// <summary>Offers the gift that flew by: the small one at once, or the large one for an advertisement.</summary>
public sealed class CurioOffer : Window
{
    const float FullHeight = 512;

    /// <summary>
    /// The distance between the rows: they sit 152 and 28 above the bottom, and 152 - 28 = 124, of
    /// which 112 is the row and 12 the gap.
    /// </summary>
    const float AdRowHeight = 124;

    readonly Sprite picture = new() { Top = Head + 10, Width = 128, Height = 128 }, large = Goods(76), small = Goods(52);

    public CurioOffer(Action watch, Action take, Action close)
    {
        (Width, Height) = (600, FullHeight);
        Key = "curio_title";
        OnClose = close;
        btnPpFlyAds = new Button { Right = 12, Width = 170, Height = 68, Hue = Hue.Violet, Key = "all_ads", Icon = { Picture = "icon_ad" }, OnClick = watch };
        Button btnTake = new() { Right = 12, Width = 170, Height = 68, Hue = Hue.Mint, Key = "all_get", OnClick = take };
        Children =
        [
            picture,
            Row(bottom: 152, large, lblCurioAdsTitle, lblPpFlyAdsRew, btnPpFlyAds, Surface.Prize),
            Row(bottom: 28, small, lblCurioNormalTitle, lblPpFlyRew, btnTake, Surface.Card),
        ];
    }

    public Label lblPpFlyAdsRew { get; } = Line(TextStyle.Strong);
    public Label lblPpFlyRew { get; } = Line(TextStyle.Strong);
    public Label lblCurioAdsTitle { get; } = Line(TextStyle.Small);
    public Label lblCurioNormalTitle { get; } = Line(TextStyle.Small);

    /// <summary>Plays the advertisement. After one that failed it is disabled for a while, and counts the seconds.</summary>
    public Button btnPpFlyAds { get; }

    /// <summary>Whether there is more for an advertisement. Otherwise its row is missing.</summary>
    public bool HasAd
    {
        set
        {
            // The button's parent is the panel made by Row, so the whole row goes and not just the
            // button. The height is then 512 - 124 = 388.
            btnPpFlyAds.Parent!.Active = value;
            Height = value ? FullHeight : FullHeight - AdRowHeight;
        }
    }

    public void Show(int irewtype, string adsRewcnt, string rewcnt)
    {
        picture.Picture = large.Picture = small.Picture = GoodsIcon.LargePictureOf(irewtype);
        (lblPpFlyAdsRew.Text, lblPpFlyRew.Text) = (adsRewcnt, rewcnt);
    }

    /// <summary>
    /// Centres the picture at 56 from the left whatever its size: one of 76 starts at 18, one of 52
    /// at 30.
    /// </summary>
    static Sprite Goods(float size) => new() { Left = 56 - size / 2, Width = size, Height = size };

    static Label Line(TextStyle style) => new() { Left = 108, Width = 262, Lines = 2, Style = style };

    static Panel Row(float bottom, Sprite goods, Label title, Label amount, Button button, Surface surface)
    {
        title.Top = 20;
        title.Color = Palette.Soft;
        amount.Bottom = 20;
        return new() { Left = 20, Right = 20, Bottom = bottom, Height = 112, Surface = surface, Children = [goods, title, amount, button] };
    }
}
