/*
 * Lists the example pictures of the widgets and builds what they show. All pairs a name and, for
 * some, a size with a builder method, which returns a fresh tree of nodes. The builders share the
 * words in several languages, the painted Disc and the small labelled Box, none of which keeps
 * state. Two of them touch global state: Fields takes the input focus, and the labels of Languages
 * switch the text language while they are drawn. A new example needs both a builder and an entry
 * in All.
 */
using SkiaSharp;

namespace Engine;

public abstract partial class WidgetShots : IShots
{
    /// <summary>
    /// The code before each text is assigned to TextRenderer.Language while that text is drawn. It
    /// matters most for Japanese and Chinese, which share characters that are written differently.
    /// </summary>
    static readonly (string Language, string Text)[] Words =
    [
        ("en", "Lantern bearers, to me!"),
        ("de", "Laternenträger, zu mir!"),
        ("fr", "Porteurs de lanternes, à moi !"),
        ("es", "¡Faroleros, a mí!"),
        ("pt", "Lanterneiros, a mim!"),
        ("ru", "Светоносцы, ко мне!"),
        ("id", "Pembawa lentera, kemari!"),
        ("it", "Portatori di lanterne, a me!"),
        ("ja", "灯守たちよ、集え！"),
        ("ko", "등불지기들이여, 이리로!"),
        ("zh-CN", "掌灯人，到我这里来！"),
        ("zh-TW", "掌燈人，到我這裡來！"),
    ];

    /// <summary>
    /// Every read creates new Shot objects. They receive the builder itself and not a finished
    /// tree. The entries without numbers use the default size of Shot.
    /// </summary>
    public static IEnumerable<Shot> All =>
    [
        new("widgets/buttons", Buttons, 720, 760),
        new("widgets/texts", Texts, 720, 760),
        new("widgets/languages", Languages, 720, 640),
        new("widgets/fields", Fields, 720, 420),
        new("widgets/sprites", Sprites, 720, 300),
        new("widgets/layouts", Layouts, 720, 520),
        new("widgets/marks", Marks, 720, 420),
        new("widgets/screen", Screen),
        new("widgets/window", Popup),
        new("widgets/dialog", Dialog),
        new("widgets/story", Story, 720, 400),
    ];

    /// <summary>
    /// Lets an object initialiser write State, so that a picture can show hovering without a
    /// pointer.
    /// </summary>
    sealed class ButtonInState : Button
    {
        public ButtonState ShownState { init => State = value; }
    }

    static Column Buttons()
    {
        // One row for each hue and one button for each value of ButtonState, so a new state
        // appears by itself. Four states take 4 * 160 + 3 * 12 = 676 of the 720 units, but a fifth
        // would need 848. ShownState stands after IsEnabled in the initialiser, so the wanted
        // state is the last one written.
        Hue[] hues = [Hue.Gold, Hue.Blue, Hue.Mint, Hue.Violet, Hue.Rose, Hue.Slate];
        // The checkboxes replace the toggle's default width of 92 by 46, which equals its height.
        // The box is drawn half a height from the left edge, at 23, and so sits in the middle.
        return new()
        {
            Children =
            [
                .. hues.Select(hue => new Row
                {
                    Gap = 12,
                    Children =
                    [
                        .. Enum.GetValues<ButtonState>().Select(state => new ButtonInState
                        {
                            Width = 160, Height = 64, Hue = hue, Text = state.ToString(), IsEnabled = state != ButtonState.Disabled, ShownState = state,
                        }),
                    ],
                }),
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        new Button { Hue = Hue.Gold, Width = 150, Height = 64, Text = "Level up", Price = { Text = "12.4B" }, Icon = { Art = Disc } },
                        new Button { Hue = Hue.Gold, Width = 150, Height = 64, Text = "Level up", Price = { Text = "12.4B" }, Icon = { Art = Disc }, IsEnabled = false },
                        new Button { Hue = Hue.Gold, Width = 150, Height = 76, Price = { Text = "3,000" }, Icon = { Art = Disc } },
                        new Button { Hue = Hue.Violet, Width = 130, Height = 52, Text = "Watch", Icon = { Art = Disc } },
                        new Button { Hue = Hue.Slate, Width = 70, Height = 52, Icon = { Art = Disc } },
                    ],
                },
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        new Button { Text = "As wide as its words" }, new Button { Width = 150, Height = 64, Text = "Breaks before it shrinks" },
                        new Button { Width = 120, Height = 40, Text = "Long for this" },
                        new HexButton { Hue = Hue.Night, Width = 72, Height = 72, Icon = { Art = Disc }, Text = "Mail", Children = [new Badge { Text = "2", Right = -6, Top = -6 }] },
                    ],
                },
                new Row
                {
                    Gap = 12,
                    Children =
                    [
                        new HexButton { Sign = HexButton.Cross }, new HexButton { Sign = HexButton.Back }, new HexButton { Sign = HexButton.Next },
                        new HexButton { Sign = HexButton.Plus, IsEnabled = false },
                        new Toggle { Words = ("ON", "OFF"), IsOn = true }, new Toggle { Words = ("ON", "OFF") },
                        new Toggle { IsCheckbox = true, Width = 46, IsOn = true }, new Toggle { IsCheckbox = true, Width = 46 },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// The same colour mark is given once to a normal label and once to one with Plain set, to
    /// compare how they treat it. The labels in quiet panels are held to a fixed room, which shows
    /// what happens to a line that is too long.
    /// </summary>
    static Column Texts() => new()
    {
        Gap = 4,
        Children =
        [
            new Label { Text = "Display 46", Style = TextStyle.Display },
            new Label { Text = "Title 32", Style = TextStyle.Title },
            new Label { Text = "Heading 25", Style = TextStyle.Heading, Color = Palette.Gold },
            new Label { Text = "Hud 22, outlined", Style = TextStyle.Hud },
            new Label { Text = "A gradient", Style = TextStyle.Display, Gradient = (Palette.Lemon, Palette.Coral) },
            new Label { Text = "A shadow, and italic", Style = TextStyle.Title, Shadow = new(3, -3), Italic = true },
            new Label { Text = "Held [E80000]12[-] of 20, [url=page]a link[/url], [not a mark]" },
            new Label { Text = "Plain [E80000]12[-]", Plain = true },
            new Panel { Surface = Surface.Quiet, Width = 300, Height = 50, Children = [new Label { Left = 10, Right = 10, Text = "This line is much too long for its room" }] },
            new Panel { Surface = Surface.Quiet, Width = 300, Height = 70, Children = [new Label { Fill = 8, Lines = 2, Align = Align.Centre, Text = "This line breaks before it shrinks" }] },
            new Panel
            {
                Surface = Surface.Quiet, Width = 420, Height = 140,
                Children =
                [
                    new Label
                    {
                        // Left and Right fix the width at 420 - 2 * 16 = 388, where the text must
                        // break. Bottom is left out, so the height can follow the number of lines;
                        // the panel itself stays 140 high.
                        Left = 16, Right = 16, Top = 12, Lines = 0, Style = TextStyle.Body,
                        Text = "A paragraph takes as many lines as it needs, and grows downwards from its upper edge.\nA new line is kept.",
                    },
                ],
            },
        ],
    };

    static Column Languages() => new()
    {
        Gap = 4,
        Children = [.. Words.Select(word => new LabelInLanguage(word.Language) { Text = word.Text, Style = TextStyle.Heading })],
    };

    /// <summary>A label that is always drawn in its own language. The language is a global setting, so the label changes it meanwhile.</summary>
    sealed class LabelInLanguage(string language) : Label
    {
        internal override void Render(SKCanvas canvas, float alpha)
        {
            // Read at each drawing and not in the constructor, so that the language in force at
            // that moment is the one restored.
            var usual = TextRenderer.Language;
            TextRenderer.Language = language;
            base.Render(canvas, alpha);
            // Without this, whatever is drawn after the last label would still use that label's
            // language.
            TextRenderer.Language = usual;
        }
    }

    /// <summary>
    /// Building this example moves the global input focus to the field with the name, because
    /// IsFocused assigns Input.Focus.
    /// </summary>
    static Column Fields()
    {
        var focused = new TextField { Text = "Aurelia", IsFocused = true };
        // Must come after the focus is set, because a change of focus collapses the selection to
        // the caret. Afterwards the anchor is 0 and the caret 7, so all of "Aurelia" is selected.
        focused.SelectAll();
        // The values include both ends and one above the full bar. The colour changes above 1 and
        // not at 1, so 1 still has the gain colour while 1.7 has the other one and reads 170%.
        return new()
        {
            Gap = 16,
            Children =
            [
                new TextField { Placeholder = { Text = "Enter a name" } },
                focused,
                .. new[] { 0, 0.02f, 0.3f, 0.98f, 1, 1.7f }.Select(value => new Bar { Width = 360, Height = 26, Value = value, Text = $"{value:P0}", Color = value > 1 ? Palette.Magic : Palette.Gain }),
            ],
        };
    }

    /// <summary>
    /// Stands in for a picture wherever a sprite or an icon needs art. It fills the box it is
    /// given, so the same method serves any size.
    /// </summary>
    static void Disc(SKCanvas canvas, SKRect box)
    {
        // The shape is disposed when the method ends, thus after the fill has used it.
        using var disc = Shapes.Oval(box);
        canvas.Fill(disc, Paints.Across(box, Palette.Gold, Palette.Rose));
    }

    /// <summary>
    /// The seven sprites need 7 * 80 + 6 * 16 = 656 of the 720 units.
    /// </summary>
    static Row Sprites() => new()
    {
        Gap = 16,
        Children =
        [
            .. new Sprite[]
            {
                new(), new() { FlipX = true }, new() { Color = Palette.Sky }, new() { VisibleShare = 0.6f }, new() { VisibleShare = 0.6f, VisibleFrom = Side.Bottom },
                new() { Alpha = 0.4f }, new() { Turn = 30, Scale = new(1, 0.5f) },
            }.Select(sprite =>
            {
                // Sets what the sprites have in common, so the list above holds only the
                // differences; a size or art given there would be overwritten here. The same
                // object is returned, and the spread runs through the query once.
                sprite.Width = 80;
                sprite.Height = 80;
                sprite.Art = Disc;
                return sprite;
            }),
        ],
    };

    /// <summary>
    /// The badge on the idle tab is given as a child of its own instead of through Mark, which
    /// would start inactive. The five surfaces take 5 * 120 = 600 units, so the default gap between
    /// them may be at most 30 before the row exceeds 720.
    /// </summary>
    static Column Marks() => new()
    {
        Gap = 16,
        Children =
        [
            new Row { Children = [new Tab { Text = "Chosen", IsChosen = true }, new Tab { Text = "Idle", Children = [new Badge { Text = "3", Right = -10, Top = -10 }] }, new Tab { Text = "Idle" }] },
            new Row { Gap = 16, Children = [new Badge(), new Badge { Text = "3" }, new Badge { Text = "99+" }, new Badge { Text = "New" }] },
            new Row
            {
                Children =
                [
                    .. new[] { Surface.Card, Surface.Quiet, Surface.Chosen, Surface.Prize, Surface.Well }.Select(surface => new Panel { Surface = surface, Width = 120, Height = 80 }),
                ],
            },
            new Divider { Width = 500 },
            new Row
            {
                Gap = 24,
                Children =
                [
                    new Panel { Surface = Surface.Chip, Width = 220, Height = 44, Children = [new Label { Text = "845.3B", Right = 16 }] },
                    new Panel { Surface = Surface.Toast, Width = 240, Height = 58, Children = [new Label { Text = "Party saved" }] },
                ],
            },
        ],
    };

    static Panel Box(string text, float width = 90, float height = 50) => new()
    {
        Surface = Surface.Card,
        Width = width,
        Height = height,
        Children = [new Label { Fill = 4, Align = Align.Centre, Text = text }],
    };

    /// <summary>
    /// The widest box makes the column 150 wide, and Place.Start puts the 60 free units to the
    /// right of the narrower ones. Eight boxes in three columns give lines of 3, 3 and 2, so the
    /// picture also shows an incomplete last line.
    /// </summary>
    static Row Layouts() => new()
    {
        Gap = 24,
        Children =
        [
            new Column { Across = Place.Start, Children = [Box("left"), Box("wide", 150), Box("high", 90, 90)] },
            new Grid { Columns = 3, Children = [.. Enumerable.Range(1, 8).Select(i => Box($"{i}"))] },
        ],
    };
}
