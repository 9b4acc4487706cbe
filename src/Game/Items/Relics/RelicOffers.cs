using Engine;

namespace Game;

/// <summary>The relics on offer, with buttons that buy them, and two that refresh the offers.</summary>
public sealed class RelicOffers : Node
{
    readonly RelicRow[] offers;
    readonly Button refreshButton, adButton;
    readonly Label time = new() { Left = 84, Top = 44, Style = TextStyle.SmallStrong, Color = Palette.Cyan };
    readonly Scroll list;
    readonly Label emptyNote = new() { Y = -30, Style = TextStyle.Body, Color = Palette.Muted };

    public RelicOffers(int places, Action close, Action<int> showInfo, Action<int> buy, Action refresh, Action refreshForAd)
    {
        (Left, Right, Top, Bottom) = (0, 0, GameUIMgr.MenuTop, MenuBar.BarHeight);
        offers = [.. Enumerable.Range(0, places).Select(place => new RelicRow(caption: "all_buy", sound: "buy", () => showInfo(place), () => buy(place)))];
        Children =
        [
            new NightSky(),
            new Node
            {
                Top = 0,
                Width = Theme.Width, // as wide as the list below it, whatever the window
                Height = 80,
                Children =
                [
                    new HexButton { Left = 14, Top = 10, Sign = HexButton.Back, OnClick = close },
                    new Label { Left = 84, Top = 8, Key = "all_changerelic", Style = TextStyle.Heading, MaxWidth = 270 }, time,
                    adButton = new() { Right = 202, Top = 6, Width = 150, Height = 66, Hue = Hue.Violet, Icon = { Picture = "icon_ad" }, OnClick = refreshForAd },
                    refreshButton = new() { Right = 16, Top = 6, Width = 178, Height = 66, Hue = Hue.Blue, Sound = DataMgr.GetSound("dice"), OnClick = refresh },
                ],
            },
            list = new() { Left = 0, Right = 0, Top = 80, Bottom = 0, Children = [new Column { Gap = 8, Margin = 4, Children = [.. offers] }] }, emptyNote,
        ];
    }

    protected override void OnReshaped() => Top = GameUIMgr.MenuTop;

    /// <param name="relics">The relic of each offer, null if it is sold.</param>
    /// <param name="hasOthers">Whether there are other relics left. If not, a refresh would bring the same ones, and its buttons are hidden.</param>
    public void Show(IReadOnlyList<RelicView?> relics, bool hasOthers)
    {
        time.Active = adButton.Active = refreshButton.Active = hasOthers;
        for (var place = 0; place < offers.Length; place++)
        {
            offers[place].Active = relics.ElementAtOrDefault(place) != null;
            if (offers[place].Active)
                offers[place].Show(relics[place]!);
        }
        emptyNote.Active = !offers.Any(offer => offer.Active);
        emptyNote.Key = hasOthers ? "msg_emptygears" : "msg_allrelics";
        list.ToStart();
    }

    /// <param name="timeLeft">Time until the next free refresh.</param>
    /// <param name="price">Price of a refresh before that, null when it is free.</param>
    public void ShowRefresh(string timeLeft, string? price)
    {
        time.Text = timeLeft;
        refreshButton.Icon.Active = price != null;
        refreshButton.Icon.Picture = "icon_dia";
        refreshButton.Text = price ?? LocalizationText.GetText("all_free");
    }

    /// <param name="adsLeft">How many advertisements are left today.</param>
    public void ShowAdsButton(string adsLeft, bool isEnabled)
    {
        adButton.Text = adsLeft;
        adButton.IsEnabled = isEnabled;
    }
}
