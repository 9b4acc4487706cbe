/*
 * Checks what labels show, where their links lie, how large they become and where their text and
 * colour come from. Expected places are measured with TextRenderer in the label's own style and
 * count from the label's middle. For colours and clipping, Draw renders a label into a bitmap and
 * ColoursBetween collects the pixels of a range of columns. Label.Translate is static and shared
 * by all labels, so it is reset after each test.
 */
using SkiaSharp;

namespace Engine.Tests.Widgets;

public class LabelTests : EmptyWorld
{
    /// <summary>
    /// NUnit calls this after a failed test too, so a changed translation can't leak into the next
    /// test.
    /// </summary>
    [TearDown]
    public void ResetTranslation() => Label.Translate = key => key;

    /// <summary>
    /// Only known marks are removed. The G in [12345G] is no hexadecimal digit, so the bracket
    /// stays as text, while the target of a link may contain braces and quotes.
    /// </summary>
    [TestCase("Held [E80000]12[-] of 20", "Held 12 of 20", TestName = "a colour")]
    [TestCase("[url=page?{\"a\":1}]Aurelia[/url]: hi", "Aurelia: hi", TestName = "a link")]
    [TestCase("[not] [a] [mark] [12345G] [", "[not] [a] [mark] [12345G] [", TestName = "any other bracket stands")]
    [TestCase("[url=open", "[url=open", TestName = "a mark without its end")]
    [TestCase("[-][/url]x", "x", TestName = "end marks without a beginning")]
    public void The_visible_text_has_no_markup(string text, string visible)
    {
        Assert.That(new Label { Text = text }.VisibleText, Is.EqualTo(visible));
        Assert.That(new Label { Text = text, Plain = true }.VisibleText, Is.EqualTo(text), "a plain text has no markup");
    }

    [Test]
    public void Colours_and_links_lie_on_their_letters()
    {
        var label = World.Root.Add(new Label { Text = "ab [FF0000][url=page]cd[/url][-] ef", Style = new(40) });
        World.Frame();
        Assert.That(LinkAt(MiddleOf("ab", before: "")), Is.Null);
        Assert.That(LinkAt(MiddleOf("cd", before: "ab ")), Is.EqualTo("page"));
        Assert.That(LinkAt(MiddleOf("ef", before: "ab cd ")), Is.Null);
        using var picture = Draw(label);
        // The middles of the two spaces serve as borders, because no letter reaches there. Soft
        // edges of the letters thus can't blur the result.
        var (firstSpace, secondSpace) = (MiddleOf(" ", before: "ab"), MiddleOf(" ", before: "ab cd"));
        Assert.That(ColoursBetween(-label.Width / 2, firstSpace, picture), Has.None.EqualTo(SKColors.Red));
        Assert.That(ColoursBetween(firstSpace, secondSpace, picture), Has.Some.EqualTo(SKColors.Red));

        // The place of some letters, from the middle of the label.
        float MiddleOf(string letters, string before)
            => -label.Width / 2 + TextRenderer.Measure(before, label.Style) + TextRenderer.Measure(letters, label.Style) / 2;

        string? LinkAt(float x) => label.LinkAt(new(x, 0, 0));
    }

    /// <summary>Size of the pictures. The node is drawn in their middle.</summary>
    const int Width = 720, Height = 200;

    static SKBitmap Draw(Node node)
    {
        // The caller owns the bitmap and has to dispose of it. The canvas is needed only here.
        SKBitmap picture = new(Width, Height);
        using SKCanvas canvas = new(picture);
        // Moves the origin to pixel (360, 100), so that x = 0 of the node is column 360 of the
        // picture.
        canvas.Translate(Width / 2, Height / 2);
        node.Render(canvas, 1);
        return picture;
    }

    /// <summary>The colours of all pixels between two places, which count from the middle.</summary>
    static List<SKColor> ColoursBetween(float left, float right, SKBitmap picture)
    {
        List<SKColor> colours = [];
        // The right end is excluded: from -50 to 50 are the columns 310 to 409.
        for (var x = Width / 2 + (int)left; x < Width / 2 + (int)right; x++)
            for (var y = 0; y < Height; y++)
                colours.Add(picture.GetPixel(x, y));
        return colours;
    }

    [Test]
    public void A_text_shrinks_or_wraps_into_a_fixed_width()
    {
        const string text = "A line of some length";
        var free = World.Root.Add(new Label { Text = text });
        var narrow = World.Root.Add(new Label { Text = text, Width = 100 });
        // Zero lines means as many as the text needs. Without it the label keeps one line and
        // makes the letters smaller.
        var wrapped = World.Root.Add(new Label { Text = text, Width = 100, Lines = 0 });
        World.Frame();
        Assert.That(free.Width, Is.EqualTo(TextRenderer.Measure(text, free.Style)).Within(0.01));
        Assert.That(narrow.Width, Is.EqualTo(100));
        Assert.That(narrow.Height, Is.EqualTo(free.Height * 11 / 21).Within(0.01), "the letters shrink from 21 to 11");
        Assert.That(wrapped.Height, Is.EqualTo(free.Height * 3).Within(0.01), "three lines of full size");
        // The width follows the new text only with the next frame, which does the layout.
        free.Text = "short";
        World.Frame();
        Assert.That(free.Width, Is.EqualTo(TextRenderer.Measure("short", free.Style)).Within(0.01));
    }

    [Test]
    public void Links_are_found_in_mixed_text_directions()
    {
        var label = World.Root.Add(new Label { Text = "ab [url=name]אבגד[/url] דגבא", Style = new(40) });
        World.Frame();
        var linkStart = TextRenderer.Measure("ab ", label.Style) - label.Width / 2;
        // Ten units to the right of "ab " must be within the linked word, and ten units before the
        // right end within the word without a link.
        Assert.That(label.LinkAt(new(linkStart + 10, 0, 0)), Is.EqualTo("name"));
        Assert.That(label.LinkAt(new(label.Width / 2 - 10, 0, 0)), Is.Null);
    }

    [Test]
    public void A_plain_text_too_long_for_its_width_is_clipped()
    {
        using var picture = Draw(World.Root.Add(new Label { Text = "夜の海を渡る八つの灯火の守り人", Plain = true, Width = 100, Height = 30 }));
        // More than one colour proves that some text was drawn. Without this the empty margins
        // would prove nothing. The margins leave out the columns 309 and 410, right beside the
        // label.
        Assert.That(ColoursBetween(-50, 50, picture).Distinct().Count(), Is.GreaterThan(1));
        Assert.That(ColoursBetween(-150, -51, picture), Has.All.EqualTo(SKColors.Empty));
        Assert.That(ColoursBetween(51, 150, picture), Has.All.EqualTo(SKColors.Empty));
    }

    [Test]
    public void A_label_with_a_key_follows_the_language()
    {
        var language = "en";
        // The function reads the variable at each call, so changing it later changes the language,
        // but the labels keep their old text until RetranslateAll.
        Label.Translate = key => $"{language}:{key}";
        var label = World.Root.Add(new Label { Key = "all_yes" });
        // RetranslateAll must reach this label too, although no walk through the scene would find
        // it.
        var closed = new Label { Key = "all_no" }; // not in the scene yet
        Assert.That((label.Text, closed.Text), Is.EqualTo(("en:all_yes", "en:all_no")));
        language = "de";
        Label.RetranslateAll();
        Assert.That((label.Text, closed.Text), Is.EqualTo(("de:all_yes", "de:all_no")));
        label.Text = "12";
        Label.RetranslateAll();
        Assert.That(label.Text, Is.EqualTo("12"), "a text replaces the key");
    }

    [Test]
    public void A_label_takes_its_buttons_text_colour_unless_it_has_its_own()
    {
        var label = new Label();
        var own = new Label { Color = Palette.Gain };
        // The labels are within a row, so the colour has to come from the button further up and
        // not just from the direct parent. It changes with IsEnabled at once, without a frame.
        var button = new Button { Hue = Hue.Gold, Children = [new Row { Children = [label, own] }] };
        Assert.That((label.Color, own.Color), Is.EqualTo((Palette.OnGold, Palette.Gain)));
        button.IsEnabled = false;
        Assert.That((label.Color, own.Color), Is.EqualTo((Palette.Muted, Palette.Gain)));
    }
}
