using SkiaSharp;

namespace Engine.Tests.Widgets;

public class LabelTests : EmptyWorld
{
    [TearDown]
    public void Reset() => Label.Translate = key => key;

    [TestCase("Held [E80000]12[-] of 20", "Held 12 of 20", TestName = "a colour")]
    [TestCase("[url=page?{\"a\":1}]Aurelia[/url]: hi", "Aurelia: hi", TestName = "a link")]
    [TestCase("[not] [a] [mark] [12345G] [", "[not] [a] [mark] [12345G] [", TestName = "any other bracket stands")]
    [TestCase("[url=open", "[url=open", TestName = "a mark without its end")]
    [TestCase("[-][/url]x", "x", TestName = "end marks without a beginning")]
    public void Bare_text_has_no_markup(string text, string bare)
    {
        Assert.That(new Label { Text = text }.Bare, Is.EqualTo(bare));
        Assert.That(new Label { Text = text, Plain = true }.Bare, Is.EqualTo(text), "a plain text has no markup");
    }

    [Test]
    public void Colours_and_links_lie_on_their_letters()
    {
        var label = World.Root.Add(new Label { Text = "ab [FF0000][url=page]cd[/url][-] ef", Style = new(40) });
        World.Frame();
        float Middle(string before, string letters)
            => -label.Width / 2 + TextRenderer.Measure(before, label.Style) + TextRenderer.Measure(letters, label.Style) / 2;
        string? At(float x) => label.LinkAt(new(x, 0, 0));
        Assert.That((At(Middle("", "ab")), At(Middle("ab ", "cd")), At(Middle("ab cd ", "ef"))), Is.EqualTo(((string?)null, "page", (string?)null)));
        using var picture = Drawn(label);
        Assert.That(Colours(picture, -label.Width / 2, Middle("ab", " ")), Has.None.EqualTo(SKColors.Red));
        Assert.That(Colours(picture, Middle("ab", " "), Middle("ab cd", " ")), Has.Some.EqualTo(SKColors.Red));
    }

    static SKBitmap Drawn(Node node)
    {
        var bitmap = new SKBitmap(720, 200);
        using var canvas = new SKCanvas(bitmap);
        canvas.Translate(360, 100);
        node.Render(canvas, 1);
        return bitmap;
    }

    static List<SKColor> Colours(SKBitmap picture, float from, float to)
    {
        List<SKColor> colours = [];
        for (var x = 360 + (int)from; x < 360 + (int)to; x++)
            for (var y = 0; y < 200; y++)
                colours.Add(picture.GetPixel(x, y));
        return colours;
    }

    [Test]
    public void A_text_shrinks_or_wraps_into_a_fixed_width()
    {
        const string text = "A line of some length";
        var free = World.Root.Add(new Label { Text = text });
        var narrow = World.Root.Add(new Label { Text = text, Width = 100 });
        var broken = World.Root.Add(new Label { Text = text, Width = 100, Lines = 0 });
        World.Frame();
        Assert.That(free.Width, Is.EqualTo(TextRenderer.Measure(text, free.Style)).Within(0.01));
        Assert.That((narrow.Width, narrow.Height), Is.EqualTo((100f, free.Height * 11 / 21)).Within(free.Height / 2), "the letters shrink until the line fits");
        Assert.That(broken.Height, Is.EqualTo(free.Height * 3).Within(0.01), "three lines of full size");
        free.Text = "short";
        World.Frame();
        Assert.That(free.Width, Is.EqualTo(TextRenderer.Measure("short", free.Style)).Within(0.01));
    }

    [Test]
    public void Links_are_found_in_mixed_text_directions()
    {
        var label = World.Root.Add(new Label { Text = "ab [url=name]אבגד[/url] דגבא", Style = new(40) });
        World.Frame();
        Assert.That(label.LinkAt(new(TextRenderer.Measure("ab ", label.Style) - label.Width / 2 + 10, 0, 0)), Is.EqualTo("name"));
        Assert.That(label.LinkAt(new(label.Width / 2 - 10, 0, 0)), Is.Null);
    }

    [Test]
    public void A_plain_text_too_long_for_its_width_is_clipped()
    {
        using var picture = Drawn(World.Root.Add(new Label { Text = "夜の海を渡る八つの灯火の守り人", Plain = true, Width = 100, Height = 30 }));
        Assert.That(Colours(picture, -50, 50).Distinct().Count(), Is.GreaterThan(1));
        Assert.That(Colours(picture, -150, -51).Concat(Colours(picture, 51, 150)).Distinct().Count(), Is.EqualTo(1));
    }

    [Test]
    public void A_label_with_a_key_follows_the_language()
    {
        var language = "en";
        Label.Translate = key => $"{language}:{key}";
        var label = World.Root.Add(new Label { Key = "all_yes" });
        var closed = new Label { Key = "all_no" }; // not in the scene yet
        Assert.That((label.Text, closed.Text), Is.EqualTo(("en:all_yes", "en:all_no")));
        language = "de";
        Label.RetranslateAll();
        Assert.That((label.Text, closed.Text), Is.EqualTo(("de:all_yes", "de:all_no")));
        label.Text = "12";
        Label.RetranslateAll();
        Assert.That(label.Text, Is.EqualTo("12"));
    }

    [Test]
    public void A_label_takes_its_buttons_text_colour_unless_it_has_its_own()
    {
        var label = new Label();
        var own = new Label { Color = Palette.Gain };
        var button = new Button { Hue = Hue.Gold, Children = [new Row { Children = [label, own] }] };
        Assert.That((label.Color, own.Color), Is.EqualTo((Palette.OnGold, Palette.Gain)));
        button.IsEnabled = false;
        Assert.That((label.Color, own.Color), Is.EqualTo((Palette.Muted, Palette.Gain)));
    }
}
