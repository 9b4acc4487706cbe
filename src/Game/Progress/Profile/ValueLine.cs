using Engine;

namespace Game;

/// <summary>A row with a name and a value. The value is green unless it is 0.</summary>
sealed class ValueLine : Panel
{
    readonly Label amount = new() { Right = 16, Style = TextStyle.Strong };

    public ValueLine(string key, float width, string text)
    {
        (Width, Height, Surface) = (width, 50, Surface.Quiet);
        Children = [new Label { Left = 16, Width = width - 130, Height = 40, Lines = 2, Key = key, Style = TextStyle.Body, Color = Palette.Soft }, amount];
        Text = text;
    }

    public string Text
    {
        set
        {
            amount.Text = value;
            var isZero = !value.Any(letter => letter is >= '1' and <= '9');
            amount.Color = isZero ? Palette.Muted : Palette.Gain;
        }
    }
}
