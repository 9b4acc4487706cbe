using Engine;

namespace Game;

/// <summary>What the smaller popups of the settings are made of.</summary>
static class PageParts
{
    public const float Wide = 500;

    /// <summary>A title, content below each other, and at the foot the one thing to do.</summary>
    public static Window Popup(float height, string title, Action? close, Button act, params Node[] content)
    {
        (act.Bottom, act.Width, act.Height) = (32, 290, 78);
        return new()
        {
            Width = 600,
            Height = height,
            Key = title,
            OnClose = close,
            Children = [new Column { Top = Window.Head + 16, Gap = 18, Children = content }, act],
        };
    }

    public static Button Act(string key, Action action, Hue? hue = null) => new() { Hue = hue ?? Hue.Gold, Key = key, OnClick = action };

    public static Label Message(string key) => new() { Width = Wide, Lines = 0, Align = Align.Centre, Style = TextStyle.Body, Key = key };

    /// <param name="field">Belongs to who reads it.</param>
    /// <param name="key">What to write there.</param>
    public static TextField Field(TextField field, string? key = null)
    {
        field.Width = Wide;
        if (key != null)
            field.Placeholder.Key = key;
        return field;
    }
}
