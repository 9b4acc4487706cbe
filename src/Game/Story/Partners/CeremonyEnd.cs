/*
 * Lays the closing name and text over a ceremony's picture that keeps moving. Say fills in the
 * words, Begin takes the picture in and starts the fade, and ShowAtOnce cuts that fade short.
 */
using Engine;

namespace Game;

/// <summary>The last words of a ceremony, over its picture.</summary>
public sealed class CeremonyEnd : Node
{
    public const float FadeSeconds = 0.5f;

    readonly Label name = new() { Top = 0, MaxWidth = 640, Style = new(Size: 64, Outline: 10), Color = Palette.Gold };
    readonly Label text = new() { Top = 100, Width = 640, Height = 100, Lines = 3, Align = Align.Centre, Style = TextStyle.Heading with { Outline = 7 }, Color = Palette.Cream };
    readonly TweenAlpha fadeIn = new() { From = 0, To = 1, Duration = FadeSeconds };
    readonly Node words;

    public CeremonyEnd()
    {
        Left = Right = Top = Bottom = 0;
        words = Add(new Node { Bottom = 60, Width = 680, Height = 230, Children = [name, new Divider { Top = 88, Width = 560, Color = Palette.Gold }, text] });
        // The fade belongs to the words alone; the picture is added beside them, not inside, and
        // so stays fully visible.
        words.Attach(fadeIn);
    }

    public void Say(string name, string text)
    {
        this.name.Text = name;
        this.text.Text = text;
    }

    /// <param name="picture">The picture of the ceremony, which goes on.</param>
    public void Begin(Node picture)
    {
        Add(picture, index: 0); // behind the words
        fadeIn.Replay();
    }

    public void ShowAtOnce()
    {
        // Stopping comes first, so that the fade can't change the alpha again after it is set to
        // 1.
        fadeIn.Stop();
        words.Alpha = 1;
    }
}
