using Engine;
using SkiaSharp;

namespace Game;

/// <summary>A banner over the shop, with a title and a button that opens packs.</summary>
public sealed class ShopBanner : Button
{
    public const float BannerHeight = 247;

    /// <summary>The head of the figure, which stands at the same place in the pictures of all banners.</summary>
    static readonly (float X, float Y, float Reach) FigureHead = (588, 118, 105);

    readonly Sprite background;

    /// <summary>
    /// Fades out the right edge of the picture when the screen is wider. Otherwise an arm or a book that the
    /// edge cuts off would end in a straight line.
    /// </summary>
    readonly Sprite rightShade = new()
    {
        Right = 0,
        Top = 0,
        Width = 110,
        Height = BannerHeight,
        Active = World.Width > Theme.Width,
        Art = (canvas, r) => canvas.Fill(r, Paints.Across(r, Palette.Midnight.Fade(0), Palette.Midnight.Fade(0.6f), Palette.Midnight)),
    };

    readonly Label about = new() { Left = 36, Top = 112, Style = TextStyle.Hud, Color = Palette.Gold, MaxWidth = 330 };
    readonly Badge free = new() { Left = 236, Top = 146, Key = "all_free", Active = false };

    /// <param name="button">Text key of the button. <paramref name="icon"/> is its picture.</param>
    public ShopBanner(string picture, string title, string about, string button, string icon, Action open)
    {
        (Width, Height, Hue) = (World.Width, BannerHeight, null);
        OnClick = open;
        this.about.Key = about;
        // The picture is 250 high. The banner cuts off its lowest lines.
        background = new() { Top = 0, Width = Theme.Width, Height = 250, Atlas = DataMgr.Instance.GetAtlasBannerShop(), Picture = picture };
        Children =
        [
            new Sprite { Fill = 0, Art = DrawSides },
            new Node
            {
                Width = Theme.Width,
                Height = BannerHeight,
                Children =
                [
                    new Panel { Fill = 0, Clips = true, IsCached = true, Breathing = new() { Heads = [FigureHead] }, Children = [background] },
                    rightShade,
                    new Label { Left = 34, Top = 52, Key = title, Style = TextStyle.Display, MaxWidth = 330 }, this.about,
                    new Button { Left = 32, Top = 158, Width = 230, Height = 60, Hue = Hue.Blue, Key = button, Icon = { Picture = icon }, OnClick = open },
                    free,
                ],
            },
        ];
    }

    protected override void OnReshaped() => (Width, rightShade.Active) = (World.Width, World.Width > Theme.Width);

    /// <summary>
    /// Fills both sides of the picture on a wide screen. To the left, its outermost pixels are stretched and get darker. To the right,
    /// where a figure stands at the edge, the side is plain dark.
    /// </summary>
    void DrawSides(SKCanvas canvas, SKRect r)
    {
        if (r.Width <= Theme.Width)
            return;
        var image = background.Image;
        if (image == null || image.IsDisposed)
            return;
        var sideWidth = (r.Width - Theme.Width) / 2;
        var left = r with { Right = r.Left + sideWidth + 1 };
        var right = r with { Left = r.Right - sideWidth - 1 };
        var leftmostPixels = image.Source with { Right = image.Source.Left + 1 };
        canvas.DrawImage(image.Pixels, leftmostPixels, left, new SKSamplingOptions(SKFilterMode.Linear), Paints.Picture());
        canvas.Fill(left, Paints.Across(left, Palette.Midnight, Palette.Midnight.Fade(0.9f), Palette.Midnight.Fade(0)));
        canvas.Fill(right, Palette.Midnight);
    }

    /// <summary>Marks the banner, because there is a free pack.</summary>
    public bool HasGift { set => free.Active = value; }

    /// <summary>Shows the time left, in place of the description.</summary>
    public string TimeLeft { set => about.Text = value; }
}
