/*
 * Holds the building blocks that the popup pages share. Popup and Question both create a Page,
 * which stacks the content in a column, puts the main button below it and takes its height from
 * the column. MainButton, Message and Field make the parts that callers pass in.
 */
using Engine;

namespace Game;

static class PageParts
{
    /// <summary>
    /// Four tiles and the three gaps between them fill a width of 600.
    /// </summary>
    public const float ContentWidth = 500, TileWidth = (600 - 3 * Theme.Gap) / 4, TileHeight = 104;

    /// <summary>A popup with a title, a column of content, and one button at the bottom. It is as high as its texts need.</summary>
    public static Window Popup(string title, Action? close, Button mainButton, params Node[] content)
        => new Page(mainButton, content) { Key = title, OnClose = close };

    public static Window Question(string title, Action close, Button mainButton, params Node[] content)
        => new Page(mainButton, content) { Key = title, OnClose = close, IsQuestion = true };

    sealed class Page : Window
    {
        readonly Column column;

        /// <summary>
        /// Runs before the initialisers in Popup and Question, so Key, OnClose and IsQuestion
        /// aren't set yet.
        /// </summary>
        public Page(Button mainButton, Node[] content)
        {
            // The main button's own size and place are overwritten here.
            Width = 600;
            (mainButton.Bottom, mainButton.Width, mainButton.Height) = (32, 290, 78);
            column = Add(new Column { Top = Head + 16, Gap = 18, Children = content });
            // Enter in a field acts as the main button. Only fields passed directly as content are
            // found, not nested ones.
            foreach (var field in content.OfType<TextField>())
                field.OnSubmit = () =>
                {
                    field.IsFocused = false; // so a second press of the enter key does nothing
                    mainButton.Click();
                };
            Add(mainButton);
        }

        /// <summary>
        /// The 160 is 16 above the column, 78 + 32 for the button and its margin, and 34 between
        /// the two.
        /// </summary>
        protected override void Arrange() => Measure(Width, Head + column.Height + 160);
    }

    public static Button MainButton(string key, Action action, Hue? hue = null)
        => new() { Hue = hue ?? Hue.Gold, Key = key, OnClick = action };

    public static Button Tile(string icon, string key, Action action, float width = TileWidth) => Tile(new(), icon, key, action, width);

    /// <summary>
    /// Fills a button that the caller already holds. Call it once per button, as each call adds
    /// another icon and label.
    /// </summary>
    public static Button Tile(Button button, string icon, string key, Action action, float width = TileWidth)
    {
        (button.Width, button.Height, button.Hue) = (width, TileHeight, Hue.Slate);
        button.OnClick = action;
        button.Add(new Sprite { Top = 8, Width = 48, Height = 48, Picture = icon });
        button.Add(new Label { Left = 3, Right = 3, Bottom = 2, Height = 48, Lines = 2, Align = Align.Centre, Style = TextStyle.SmallStrong, Key = key });
        return button;
    }

    public static Label Message(string key)
        => new() { Width = ContentWidth, Lines = 0, Align = Align.Centre, Style = TextStyle.Body, Key = key };

    /// <param name="field">Created by the caller, who reads its text.</param>
    public static TextField Field(TextField field, string? key = null)
    {
        field.Width = ContentWidth;
        if (key != null)
            field.Placeholder.Key = key;
        return field;
    }
}
