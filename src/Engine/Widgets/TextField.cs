using System.Globalization;

namespace Engine;

/// <summary>A line of text that the player edits. A touch gives it the focus; a touch elsewhere or the back key takes it away.</summary>
public partial class TextField : Node, ITouch
{
    int caret;

    /// <summary>The index at which the selection began; without a selection it is that of the caret.</summary>
    int anchor;

    public TextField() => (Width, Height) = (360, 62);

    public string Text
    {
        get;
        set
        {
            value = WithoutControlCharacters(value ?? ""); // an entry of a new array can be null without a warning of the compiler
            if (Limit > 0)
                value = Cut(value, Limit);
            if (field == value)
                return;
            field = value;
            caret = anchor = Math.Min(caret, value.Length);
            Redraw();
        }
    } = "";

    /// <summary>The text that is shown while the field is empty. All other children are also shown only then.</summary>
    public Label Placeholder
        => field ??= Add(new Label { Left = Indent, Right = Indent, Top = 0, Bottom = 0, Style = TextStyle.Body, Color = Palette.Muted });

    /// <summary>Maximum number of characters; 0 for no limit.</summary>
    public int Limit
    {
        get;
        set
        {
            field = value;
            Text = Text; // cuts a text that is too long
        }
    }

    /// <summary>Called when the player presses the enter key.</summary>
    public Action? OnSubmit { get; set; }

    public bool IsFocused
    {
        get => Input.Focus == this;
        set
        {
            if (value)
                Input.Focus = this;
            else if (IsFocused)
                Input.Focus = null;
        }
    }

    public string Selection => Text[SelectionStart..SelectionEnd];

    int SelectionStart => Math.Min(caret, anchor);
    int SelectionEnd => Math.Max(caret, anchor);

    public void SelectAll() => SetSelection(0, Text.Length);

    void SetSelection(int from, int to)
    {
        (anchor, caret) = (from, to);
        composed = "";
        composedCaret = 0;
        Redraw();
    }

    /// <summary>Deselects the text when the field gets or loses the focus.</summary>
    void ITouch.Select(bool on) => SetSelection(caret, caret);

    void MoveTo(int place)
    {
        var selects = Input.IsDown(Keys.Shift);
        SetSelection(from: selects ? anchor : place, to: place);
    }

    /// <summary>Replaces the selection with a text.</summary>
    internal void Type(string text)
    {
        var before = Text[..SelectionStart];
        var after = Text[SelectionEnd..];
        text = WithoutControlCharacters(text);
        if (Limit > 0)
            text = Cut(text, Limit - before.Length - after.Length);
        Text = before + text + after;
        var place = before.Length + text.Length;
        SetSelection(place, place);
    }

    internal void Press(Keys key)
    {
        // An input method gets all keys until it is done.
        if (composed != "")
            return;
        var withControl = Input.IsDown(Keys.Control);
        var withShift = Input.IsDown(Keys.Shift);
        switch (key)
        {
            case Keys.Escape: IsFocused = false; break;
            case Keys.Tab when withShift: Neighbour(-1).IsFocused = true; break;
            case Keys.Tab: Neighbour(1).IsFocused = true; break;
            case Keys.Enter: World.Guard(() => OnSubmit?.Invoke()); break;
            case Keys.Backspace: Erase(Before(caret)); break;
            case Keys.Delete: Erase(After(caret)); break;
            case Keys.Left: MoveTo(Before(caret)); break;
            case Keys.Right: MoveTo(After(caret)); break;
            case Keys.Home or Keys.Up: MoveTo(0); break;
            case Keys.End or Keys.Down: MoveTo(Text.Length); break;
            case Keys.A when withControl: SelectAll(); break;
            case Keys.C when withControl: Copy(); break;
            case Keys.X when withControl: Copy(); Type(""); break;
            case Keys.V when withControl: Type(Device.Clipboard); break;
        }
    }

    /// <summary>The next or previous text field of the same window. The first follows on the last.</summary>
    TextField Neighbour(int step)
    {
        Node window = this;
        while (window is not Window && window.Parent is { } outer)
            window = outer;
        TextField[] fields = [.. window.Tree().OfType<TextField>().Where(field => field.IsLive)];
        return fields[(Array.IndexOf(fields, this) + step + fields.Length) % fields.Length];
    }

    /// <summary>Deletes the selected text or, if there is none, the text between the caret and another index.</summary>
    void Erase(int to)
    {
        if (caret == anchor)
            anchor = to;
        Type("");
    }

    void Copy()
    {
        if (Selection != "")
            Device.Clipboard = Selection;
    }

    /// <summary>The index behind the next character. What looks like one character can be several in a string.</summary>
    int After(int place) => place < Text.Length ? place + StringInfo.GetNextTextElementLength(Text, place) : place;

    int Before(int place)
    {
        var last = 0;
        for (var next = 0; next < place; next = After(next))
            last = next;
        return last;
    }

    static string WithoutControlCharacters(string text) => string.Concat(text.Where(sign => !char.IsControl(sign)));

    /// <summary>Cuts a text to a maximum length without splitting a visible character.</summary>
    static string Cut(string text, int length)
    {
        var end = 0;
        while (end < text.Length)
        {
            var next = end + StringInfo.GetNextTextElementLength(text, end);
            if (next > length)
                break;
            end = next;
        }
        return text[..end];
    }
}
