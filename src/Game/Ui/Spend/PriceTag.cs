/*
 * Shows a diamond picture beside a number on a chip; setting Price only rewrites the label, so one
 * tag can serve question after question.
 */
using Engine;

namespace Game;

/// <summary>Diamonds to pay, in plain digits.</summary>
public sealed class PriceTag : Panel
{
    readonly Label amount = new() { Style = TextStyle.Title, MaxWidth = 260 };

    public PriceTag()
    {
        (Width, Height, Surface) = (380, 72, Surface.Chip);
        Add(new Row { Gap = 12, Children = [new Sprite { Picture = "img_daydia", Height = 46 }, amount] });
    }

    public BigInteger Price { set => amount.Text = value.ToString(); }
}
