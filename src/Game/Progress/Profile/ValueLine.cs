using Engine;

namespace Game;

/// <summary>A row with a name and a value. The value is green unless it is 0.</summary>
sealed class ValueLine : Panel
{
    readonly Label name = new() { Left = 16, Height = 40, Lines = 2, Style = TextStyle.Body, Color = Palette.Soft };
    readonly Label amount = new() { Right = 16, Style = TextStyle.Strong };

    public ValueLine(string key, float width, string text)
    {
        (Width, Height, Surface) = (width, 50, Surface.Quiet);
        name.Key = key;
        Children = [name, amount];
        Text = text;
    }

    public string Text
    {
        set
        {
            amount.Text = value;
            name.Width = Width - 40 - MathF.Max(90, TextRenderer.Measure(value, amount.Style)); // a long number leaves the name less room
            var isZero = !value.Any(letter => letter is >= '1' and <= '9');
            amount.Color = isZero ? Palette.Muted : Palette.Gain;
        }
    }
}
