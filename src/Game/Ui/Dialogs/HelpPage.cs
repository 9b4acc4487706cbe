using Engine;

namespace Game;

/// <summary>Explains something in a few paragraphs. What doesn't fit scrolls.</summary>
public sealed class HelpPage : Window
{
    const float ContentWidth = 592, MaxHeight = 1100;

    /// <summary>Margins above and below the scrolling view.</summary>
    const float MarginTop = 12, MarginBottom = 20;

    /// <summary>Room within the view below the text.</summary>
    const float SpaceBelowText = 8;

    readonly Scroll view;
    readonly Column column = new() { Gap = 10, Along = Place.Start };

    /// <param name="paragraphs">For each paragraph the keys of its heading, of the place that it is about, and of its text.</param>
    public HelpPage(string title, Action close, params IEnumerable<(string? Heading, string? Where, string Text)> paragraphs)
    {
        (Width, OnClose) = (640, close);
        view = Add(new Scroll { Width = ContentWidth, Children = [column] });
        Write(title, paragraphs);
    }

    public HelpPage(string title, Action close, params IEnumerable<(string? Heading, string Text)> paragraphs)
        : this(title, close, paragraphs.Select(WithoutPlace)) { }

    public HelpPage(string title, Action close, params IEnumerable<string> texts) : this(title, close, texts.Select(text => ((string?)null, text))) { }

    /// <summary>Shows another text, for help that depends on where it was opened.</summary>
    public void Show(string title, params IEnumerable<(string? Heading, string Text)> paragraphs)
        => Write(title, paragraphs.Select(WithoutPlace));

    static (string? Heading, string? Where, string Text) WithoutPlace((string? Heading, string Text) paragraph)
        => (paragraph.Heading, null, paragraph.Text);

    void Write(string title, IEnumerable<(string? Heading, string? Where, string Text)> paragraphs)
    {
        Key = title;
        column.RemoveChildren();
        foreach (var (heading, where, text) in paragraphs)
            column.Add(Paragraph(heading, where, text));
    }

    static Panel Paragraph(string? heading, string? where, string text) => new ParagraphPanel
    {
        Surface = Surface.Quiet,
        Children =
        [
            new Column
            {
                Gap = 4,
                Across = Place.Start,
                Children =
                [
                    new Row
                    {
                        Gap = 14, Active = heading != null,
                        Children = [new Label { Key = heading, Color = Palette.Gold }, new Label { Key = where, Active = where != null, Style = TextStyle.Small, Color = Palette.Cyan }],
                    },
                    new Label { Key = text, Width = ContentWidth - 48, Lines = 0, Align = Align.Left, Style = TextStyle.Body },
                ],
            },
        ],
    };

    protected override void OnShown() => view.ToStart();

    protected override void Arrange()
    {
        Measure(Width, MathF.Min(MaxHeight, Head + column.Height + (MarginTop + SpaceBelowText + MarginBottom)));
        view.Height = Height - Head - (MarginTop + MarginBottom);
        var (spaceAbove, spaceBelow) = (Head + MarginTop, MarginBottom);
        Put(view, 0, (spaceBelow - spaceAbove) / 2); // it lies below the middle of the window, as there is more space above it
    }

    sealed class ParagraphPanel : Panel
    {
        protected override void Arrange() => Measure(ContentWidth, Children[0].Height + 32);
    }
}
