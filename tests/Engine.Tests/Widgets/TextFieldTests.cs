namespace Engine.Tests.Widgets;

public class TextFieldTests : EmptyWorld
{
    TextField field = null!;

    [SetUp]
    public void Make() => field = World.Root.Add(new TextField { IsFocused = true });

    /// <summary>Types the text and returns the field's content. Names in angle brackets are keys, with + for shift and ^ for control.</summary>
    string After(string keys)
    {
        foreach (var part in keys.Split('<', '>').Select((text, i) => (text, IsKey: i % 2 == 1)))
            if (!part.IsKey)
                Input.Type(part.text);
            else
            {
                var held = part.text[0] switch { '+' => Keys.Shift, '^' => Keys.Control, _ => Keys.None };
                Input.Key(held);
                Input.Key(Enum.Parse<Keys>(part.text.TrimStart('+', '^')));
                Input.Key(held, down: false);
            }
        World.Frame();
        return field.Text;
    }

    [TestCase("abc<Left><Backspace>", "ac", TestName = "erases before the caret")]
    [TestCase("abc<Home><Delete>d", "dbc", TestName = "erases behind the caret")]
    [TestCase("abc<+Left><+Left>x", "ax", TestName = "replaces what is marked")]
    [TestCase("abc<^A><^X>-<^V><^V>", "-abcabc", TestName = "cuts and pastes")]
    [TestCase("a👩‍🚀<Backspace>", "a", TestName = "a sign of several characters goes at once")]
    [TestCase("a\nb\tc", "abc", TestName = "line breaks and tabs are left out")]
    public void Edits(string keys, string text) => Assert.That(After(keys), Is.EqualTo(text));

    [Test]
    public void A_limit_cuts_the_text_but_never_splits_a_character()
    {
        field.Limit = 5;
        Assert.That(After("abc<Left>👩‍🚀"), Is.EqualTo("abc"));
        Assert.That(After("12345"), Is.EqualTo("ab12c"));
        field.Text = "1234567";
        Assert.That(field.Text, Is.EqualTo("12345"), "also when the program sets it");
    }

    [Test]
    public void The_tab_key_leads_through_the_fields_of_a_window()
    {
        World.Root.Add(new TextField()); // below the window
        field.Remove();
        TextField hidden = new() { Active = false }, last = new();
        World.Root.Add(new Window { Children = [field = new() { IsFocused = true }, hidden, last] });
        After("a<Tab>b<Tab>c<+Tab>d");
        Assert.That((field.Text, last.Text), Is.EqualTo(("ac", "bd")));
    }

    [Test]
    public void An_input_method_gets_the_keys_while_it_composes()
    {
        Input.Type("x");
        Input.Compose("とう", 2);
        Assert.That(After("<Backspace>"), Is.EqualTo("x"));
        Input.Compose("", 0);
        Assert.That(After("灯<Backspace><Backspace>"), Is.Empty);
        Assert.That(Input.TypingArea, Is.EqualTo(new SkiaSharp.SKRect(180, 609, 540, 671)));
    }

    [Test]
    public void Keys_reach_the_game_only_while_no_field_is_focused()
    {
        After("r<R>");
        Assert.That((Input.WentDown(Keys.R), field.Text), Is.EqualTo((false, "r")));
        Input.Key(Keys.R, down: false);
        Input.Pointer(0, 300, Phase.Began); // a touch elsewhere
        After("r<R>");
        Assert.That((Input.WentDown(Keys.R), field.Text, Input.TypingArea), Is.EqualTo((true, "r", (SkiaSharp.SKRect?)null)));
    }
}
