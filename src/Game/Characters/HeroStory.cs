using Engine;

namespace Game;

/// <summary>The window with two short stories about a hero. It is as high as they need.</summary>
public sealed class HeroStory : Window
{
    /// <summary>Greatest height of the stories. Longer ones scroll.</summary>
    const float MaxTextHeight = 700;

    const float TextTop = Head + 220, TextBottom = 24;

    readonly Portrait face = new() { Left = 30, Top = Head + 8, Width = 150, Height = 194 };
    readonly Label
        name = new() { Left = 204, Top = Head + 30, Style = TextStyle.Display, MaxWidth = 420 },
        origin = new() { Left = 204, Top = Head + 130, Style = TextStyle.Body, Color = Palette.Soft, MaxWidth = 420 };
    readonly Sprite stars = new() { Left = 204, Top = Head + 90, Width = 200, Height = 32 };
    readonly Column stories;
    readonly Scroll view = new() { Left = 24, Right = 24, Top = TextTop, Bottom = TextBottom, Surface = Surface.Well };
    readonly Label[] titles = [TextLabel(TextStyle.Heading), TextLabel(TextStyle.Heading)],
        texts = [TextLabel(new(23, Bold: false)), TextLabel(new(23, Bold: false))];

    public HeroStory(Action close)
    {
        Width = 672;
        Key = "all_charstory";
        OnClose = close;
        titles[0].Color = titles[1].Color = Palette.Gold;
        stories = view.Add(new Column { Gap = 14, Margin = 20, Across = Place.Start, Children = [titles[0], texts[0], new Divider { Width = 560 }, titles[1], texts[1]] });
        Children = [face, name, stars, origin, view];
    }

    public void Show(sCharData character, int starCount)
    {
        face.Show(character.Path, starCount);
        stars.Art = (canvas, r) => canvas.Stars(r.Left, r.MidY, starCount, size: 28, align: Align.Left);
        name.Key = character.Name;
        origin.Key = $"area{character.Area:000}";
        // "da" and "sa" are the titles of the two stories, "db" and "sb" their texts.
        titles[0].Key = $"char_da_{character.Path}";
        texts[0].Key = $"char_db_{character.Path}";
        titles[1].Key = $"char_sa_{character.Path}";
        texts[1].Key = $"char_sb_{character.Path}";
        view.ToStart();
    }

    protected override void Arrange() => Measure(Width, TextTop + TextBottom + MathF.Min(stories.Height, MaxTextHeight));

    /// <summary>A text of any length.</summary>
    static Label TextLabel(TextStyle style) => new() { Width = 570, Lines = 0, Align = Align.Left, Style = style };
}
