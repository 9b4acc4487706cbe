using Engine;

namespace Game;

/// <summary>The page with the player's relics, the places that are still free, and a button that buys one more.</summary>
public sealed class RelicPage : Node
{
    readonly RelicRow[] rows;
    readonly EmptyItem[] emptyPlaces;
    readonly Button buyPlaceButton;

    readonly Panel buyPlaceRow;
    readonly Label count = new() { Left = 84, Top = 42, Style = TextStyle.SmallStrong, Color = Palette.Cyan };
    readonly Scroll list;
    readonly Column content;

    /// <summary>Number of relics at the beginning of the list that have their highest level.</summary>
    int maxedAbove;

    /// <param name="showInfo">Opens the window of a relic. Gets its index in the list, as <paramref name="levelUp"/> does.</param>
    public RelicPage(int maxPlaces, Action<int> showInfo, Action<int> levelUp, Action openOffers, Action buyPlace)
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        rows = [.. Enumerable.Range(0, maxPlaces).Select(place => new RelicRow(caption: "all_lvup", sound: "levelup", () => showInfo(place), () => levelUp(place)))];
        emptyPlaces = [.. Enumerable.Range(0, maxPlaces).Select(_ => new EmptyItem(openOffers))];
        buyPlaceButton = new() { Right = 12, Width = 170, Height = 66, Hue = Hue.Blue, Icon = { Picture = "icon_dia" }, OnClick = buyPlace };
        buyPlaceRow = new()
        {
            Width = 688,
            Height = 88,
            Surface = Surface.Quiet,
            Children = [new HexButton { Left = 26, Width = 50, Height = 50, Sign = HexButton.Plus, OnClick = buyPlace }, new Label { Left = 100, Key = "all_addslot", MaxWidth = 390 }, buyPlaceButton],
        };
        Children =
        [
            new Sprite { Left = 18, Top = 10, Width = 56, Height = 56, Picture = "menu_relic" },
            new Label { Left = 84, Top = 8, Key = "all_slotrelic", Style = TextStyle.Heading, MaxWidth = 300 }, count,
            new Button { Name = LessonButtons.NewRelic, Right = 16, Top = 6, Width = 290, Height = 66, Hue = Hue.Gold, Key = "all_buyrelic", OnClick = openOffers },
            list = new() { Left = 0, Right = 0, Top = 80, Bottom = 0, Children = [content = new() { Gap = 8, Margin = 4, Children = [.. rows, .. emptyPlaces, buyPlaceRow, new Node { Height = 16 }] }] },
        ];
    }

    /// <param name="places">Number of places that the player has.</param>
    /// <param name="price">Price of one more place.</param>
    public void Show(IReadOnlyList<RelicView> held, int places, string price)
    {
        for (var place = 0; place < rows.Length; place++)
        {
            rows[place].Active = place < held.Count;
            if (place < held.Count)
                rows[place].Show(held[place]);
            emptyPlaces[place].Active = place >= held.Count && place < places;
        }
        maxedAbove = held.TakeWhile(relic => relic.Price == "").Count();
        buyPlaceRow.Active = places < rows.Length;
        buyPlaceButton.Text = price;
        count.Text = Numbers.Text($"{held.Count:#,0} / {places:#,0}");
    }

    public void ShowFlash(int place) => rows[place].ShowFlash();

    /// <summary>Scrolls to the first relic that can be raised. After some weeks it is far down, below those that have their highest level.</summary>
    public void ToNext()
    {
        LayoutNow(); // the rows may have changed, and their heights with them
        var heightAbove = rows.Take(maxedAbove).Sum(row => row.Height + content.Gap);
        list.ScrolledShare = heightAbove / MathF.Max(1, content.Height - list.Height);
    }

    public void ToEnd() => list.ToEnd();
}
