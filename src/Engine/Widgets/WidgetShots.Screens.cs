/*
 * Builds sample screens and windows out of the engine's own widgets, filled with fixed texts, so
 * that they can be drawn without game data. Story, Screen, Popup and Dialog are handed to All,
 * which pairs them with a name; Offer is a helper that Screen calls for its list. Each call
 * returns a new tree of nodes and keeps nothing between calls. Disc serves as the art wherever a
 * picture or an icon is needed.
 */
namespace Engine;

public abstract partial class WidgetShots
{
    static StoryWindow Story() => new()
    {
        Active = true,
        Speaker = "Mira",
        Text = "The lanterns along the road went out one by one. Did you hear that sound, too? It came from the marsh, where nobody has lived since the flood.",
    };

    /// <summary>
    /// One tab matches "Items" and is chosen. The twelve offers need 12 * 114 = 1368 units of
    /// height even without gaps and margin.
    /// </summary>
    static Layers Screen() => new()
    {
        Screens =
        {
            new Row { Top = 60, Children = [.. new[] { "Items", "Diamonds", "Premium", "Packs" }.Select(text => new Tab { Width = 166, Text = text, IsChosen = text == "Items" })] },
            new Scroll { Left = 0, Right = 0, Top = 140, Bottom = 40, Children = [new Column { Margin = 6, Children = [.. Enumerable.Range(1, 12).Select(Offer)] }] },
        },
    };

    /// <summary>
    /// Offer 3 gets the prize surface. The price is number * 280 with the group separators of the
    /// current culture, so offer 4 costs 1,120 in English. The picture ends at 14 + 86 = 100, the
    /// words start at 124 and the button at 688 - 12 - 166 = 510; longer words must stay within
    /// those 386 units.
    /// </summary>
    static Panel Offer(int number) => new()
    {
        Width = 688,
        Height = 114,
        Surface = number == 3 ? Surface.Prize : Surface.Card,
        Children =
        [
            new Sprite { Left = 14, Width = 86, Height = 86, Art = Disc },
            new Column
            {
                Left = 124,
                Gap = 2,
                Across = Place.Start,
                Children =
                [
                    new Label { Text = $"Offer {number}" },
                    new Label { Text = "What it is, in one line", Style = TextStyle.Small, Color = Palette.Soft },
                    new Label { Text = "2 of 3 today", Style = TextStyle.SmallStrong, Color = Palette.Cyan },
                ],
            },
            new Button { Right = 12, Width = 166, Height = 74, Hue = Hue.Gold, Icon = { Art = Disc }, Price = { Text = $"{number * 280:N0}" } },
        ],
    };

    static Window Popup() => new()
    {
        Width = 640,
        Height = 560,
        Text = "Settings",
        OnClose = () => { },
        Children =
        [
            new Scroll
            {
                // The width left is 640 - 2 * 20 = 600, the same as that of the panels inside, so
                // change them together. The buttons below reach up to 24 + 78 = 102, which leaves
                // 18 units under the list.
                Left = 20, Right = 20, Top = Window.Head, Bottom = 120,
                Children =
                [
                    new Column
                    {
                        // IsOn is set while Words is still null; setting Words then picks the key,
                        // so "Voices" gets OFF and the other four ON.
                        Children =
                        [
                            .. new[] { "Music", "Effects", "Voices", "Messages", "Language" }.Select(text => new Panel
                            {
                                Surface = Surface.Card,
                                Width = 600,
                                Height = 84,
                                Children = [new Label { Left = 24, Text = text }, new Toggle { Right = 20, IsOn = text != "Voices", Words = ("ON", "OFF") }],
                            }),
                        ],
                    },
                ],
            },
            new Row
            {
                Bottom = 24,
                Gap = 20,
                Children = [new Button { Width = 280, Height = 78, Hue = Hue.Rose, Text = "Log out" }, new Button { Width = 280, Height = 78, Text = "Community" }],
            },
        ],
    };

    /// <summary>
    /// The buttons start 360 - 40 - 88 = 232 below the upper edge and the question at 80, so it has
    /// 152 units before it would run into them.
    /// </summary>
    static Window Dialog() => new()
    {
        Width = 600,
        Height = 360,
        Children =
        [
            new Label { Top = 80, Left = 40, Right = 40, Align = Align.Centre, Lines = 0, Style = new(25, Bold: false), Text = "You need 520 more diamonds.\nDo you want to visit the shop?" },
            new Row
            {
                Bottom = 40,
                Gap = 20,
                Children = [new Button { Width = 258, Height = 88, Hue = Hue.Slate, Text = "Not now" }, new Button { Width = 258, Height = 88, Hue = Hue.Gold, Text = "To the shop" }],
            },
        ],
    };
}
