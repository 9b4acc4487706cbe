using Engine;

namespace Game;

/// <summary>A banner over the shop: who keeps this stall, and what is there.</summary>
public sealed class ShopBanner : Button
{
    public const float High = 247;

    readonly Label about = new() { Left = 36, Top = 112, Style = TextStyle.Hud, Color = Tone.Gold, Room = 330 };
    readonly Badge free = new() { Left = 236, Top = 146, Key = "all_free", Active = false };

    /// <param name="go">The key of what its button says.</param>
    public ShopBanner(string picture, string title, string about, string go, string icon, Action open)
    {
        (Width, Height, Hue, OnClick, this.about.Key) = (Theme.Width, High, null, open, about);
        Children =
        [
            new Panel
            {
                Fill = 0, Clips = true, Kept = true, Breath = new() { Heads = [(588, 118, 105)] },
                Children = [new Sprite { Top = 0, Width = Theme.Width, Height = 250, Atlas = DataMgr.Instance.GetAtlasBannerShop(), Picture = picture }],
            },
            new Label { Left = 34, Top = 52, Key = title, Style = TextStyle.Display, Room = 330 }, this.about,
            new Button { Left = 32, Top = 158, Width = 230, Height = 60, Hue = Hue.Violet, Key = go, Icon = { Picture = icon }, OnClick = open },
            free,
        ];
    }

    /// <summary>Something waits here that costs nothing.</summary>
    public bool HasGift { set => free.Active = value; }

    /// <summary>How long it is there.</summary>
    public string TimeLeft { set => about.Text = value; }

    protected override void Arrange() { }
}
