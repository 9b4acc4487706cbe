using SkiaSharp;

namespace Engine;

public static partial class Input
{
    static readonly HashSet<Keys> wentDown = [], down = [];

    /// <summary>The object that was pressed last. If it is a text field, it gets the keys.</summary>
    public static Node? Focus
    {
        get => field.Alive();
        set
        {
            var last = field.Alive();
            if (last == value)
                return;
            field = value;
            Send(last, static component => component.Select(on: false));
            Send(value, static component => component.Select(on: true));
        }
    }

    /// <summary>Whether the back key went down in this frame, outside of text fields.</summary>
    public static bool IsBack => WentDown(Keys.Escape);

    /// <summary>Whether a key went down in this frame, outside of text fields.</summary>
    public static bool WentDown(Keys key) => wentDown.Contains(key);

    /// <summary>Like <see cref="WentDown"/>, but only for the first caller: later ones in this frame get false.</summary>
    public static bool Consume(Keys key) => wentDown.Remove(key);

    public static bool IsDown(Keys key) => down.Contains(key);

    internal static bool IsAnyDown => down.Count > 0;

    /// <summary>
    /// The text field that is being edited, in units from the screen's upper left corner, so that an input method can open beside it. Null if there is none.
    /// </summary>
    public static SKRect? TypingArea => Focus is TextField { IsLive: true } text ? text.Area : null;

    static void HandleKey(Keys key, bool isDown)
    {
        if (!isDown)
        {
            down.Remove(key);
            return;
        }
        var isFirst = down.Add(key); // a key that is held is reported again and again
        if (Focus is TextField { IsLive: true } field)
            field.Press(key);
        else if (isFirst)
            wentDown.Add(key);
    }

    static void HandleText(string text, int? caret)
    {
        if (Focus is not TextField { IsLive: true } field)
            return;
        if (caret is { } at)
            field.Compose(text, at);
        else
            field.Type(text);
    }

    static void ResetKeys()
    {
        down.Clear();
        wentDown.Clear();
        Focus = null;
    }
}
