/*
 * Tests typing in a TextField through the simulated Input: editing keys, the length limit, the tab
 * key, input methods and focus. AddField puts a focused field into the world before each test.
 * TextAfter turns a short notation into typed text and key presses, runs one frame and returns the
 * content of that field. Calls build on each other, as the field keeps its text and caret in
 * between.
 */
using SkiaSharp;

namespace Engine.Tests.Widgets;

public class TextFieldTests : EmptyWorld
{
    TextField field = null!;

    [SetUp]
    public void AddField() => field = World.Root.Add(new TextField { IsFocused = true });

    /// <summary>Types a text and returns the field's content. Names in angle brackets are keys, with + for shift and ^ for control.</summary>
    string TextAfter(string typed)
    {
        // Both brackets split, so text has even and keys have odd places: "abc<Left><Backspace>"
        // gives "abc", "Left", "", "Backspace", "". The empty text between two keys keeps the
        // order.
        var parts = typed.Split('<', '>'); // a text and a key in turn
        for (var i = 0; i < parts.Length; i++)
            if (i % 2 == 0)
                Input.Type(parts[i]);
            else
                PressKey(parts[i]);
        World.Frame();
        return field.Text;
    }

    static void PressKey(string name)
    {
        // Only the held key is released below. The key itself stays down, so a test that needs a
        // second press must release it first.
        var held = name[0] switch { '+' => Keys.Shift, '^' => Keys.Control, _ => Keys.None };
        Input.Key(held);
        Input.Key(Enum.Parse<Keys>(name.TrimStart('+', '^')));
        Input.Key(held, down: false);
    }

    [TestCase("abc<Left><Backspace>", "ac", TestName = "erases before the caret")]
    [TestCase("abc<Home><Delete>d", "dbc", TestName = "erases behind the caret")]
    [TestCase("abc<+Left><+Left>x", "ax", TestName = "replaces what is marked")]
    [TestCase("abc<^A><^X>-<^V><^V>", "-abcabc", TestName = "cuts and pastes")]
    [TestCase("a👩‍🚀<Backspace>", "a", TestName = "a sign of several characters goes at once")]
    [TestCase("a\nb\tc", "abc", TestName = "line breaks and tabs are left out")]
    public void Edits(string typed, string text) => Assert.That(TextAfter(typed), Is.EqualTo(text));

    [Test]
    public void A_limit_cuts_the_text_but_never_splits_a_character()
    {
        field.Limit = 5;
        // The sign consists of 2 + 1 + 2 = 5 UTF-16 characters, and 3 + 5 is over the limit, so it
        // is left out as a whole.
        Assert.That(TextAfter("abc<Left>👩‍🚀"), Is.EqualTo("abc"), "the sign needs the room of five letters");
        // The caret still stands before c, with room for two more.
        Assert.That(TextAfter("12345"), Is.EqualTo("ab12c"));
        field.Text = "1234567";
        Assert.That(field.Text, Is.EqualTo("12345"), "also when the program sets it");
    }

    [Test]
    public void The_tab_key_leads_through_the_fields_of_a_window()
    {
        World.Root.Add(new TextField()); // below the window
        field.Remove();
        TextField hidden = new() { Active = false }, last = new();
        field = new() { IsFocused = true };
        World.Root.Add(new Window { Children = [field, hidden, last] });
        // Typing follows the focus: a in the first field, b in the last, c in the first again, and
        // d in the last by going backwards. The hidden field and the one below the window are
        // passed over.
        TextAfter("a<Tab>b<Tab>c<+Tab>d");
        Assert.That(field.Text, Is.EqualTo("ac"));
        Assert.That(last.Text, Is.EqualTo("bd"));
    }

    [Test]
    public void An_input_method_gets_the_keys_while_it_composes()
    {
        Input.Type("x");
        Input.Compose("とう", caret: 2);
        // The key belongs to the input method, so x survives, and the composed text isn't part of
        // Text yet.
        Assert.That(TextAfter("<Backspace>"), Is.EqualTo("x"));
        Assert.That(Input.TypingArea, Is.EqualTo(new SKRect(180, 609, 540, 671)), "the field in the middle of the screen, wherever its caret is");
        Input.Compose("", caret: 0);
        // After the composing has ended, the field gets the keys again: the first erases the new
        // sign, the second the x.
        Assert.That(TextAfter("灯<Backspace><Backspace>"), Is.Empty);
    }

    [Test]
    public void Composing_replaces_what_is_selected()
    {
        TextAfter("abc<^A>");
        Input.Compose("홍", caret: 1);
        // The selection goes as soon as composing starts, before anything is entered.
        Assert.That(TextAfter(""), Is.Empty);
    }

    [Test]
    public void Keys_reach_the_game_only_while_no_field_is_focused()
    {
        Assert.That(TextAfter("c<C>"), Is.EqualTo("c"));
        Assert.That(Input.WentDown(Keys.C), Is.False);
        // The C key is still down from TextAfter; without this release, the next press wouldn't be
        // a new one.
        Input.Key(Keys.C, down: false);
        Input.Pointer(0, 300, Phase.Began); // a touch elsewhere
        Assert.That(TextAfter("c<C>"), Is.EqualTo("c"), "no second letter");
        Assert.That(Input.WentDown(Keys.C));
        Assert.That(Input.TypingArea, Is.Null);
    }
}
