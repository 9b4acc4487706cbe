/*
 * Stacks the parts that subclasses add in a column above two fixed buttons, and derives the
 * window's height from that column whenever it is arranged.
 */
using Engine;

namespace Game;

/// <summary>Base of questions that can show more than a text, such as a price. The height follows from the content. "Yes" is on the right.</summary>
public class QuestionWindow : Window
{
    const float MarginTop = 20, MarginBottom = 28;

    /// <summary>
    /// The buttons' 84 plus their margin of 32 below and as much above.
    /// </summary>
    const float ButtonAreaHeight = 148;

    readonly Column body = new() { Gap = 16 };

    /// <summary>
    /// The buttons run these actions directly, so closing the window is up to them.
    /// </summary>
    public QuestionWindow(string title, (string Key, Action Do) yes, (string Key, Action Do) no)
    {
        Width = 600;
        Key = title;
        IsQuestion = true;
        btnYes = new() { Right = 32, Bottom = 32, Width = 258, Height = 84, Hue = Hue.Gold, Key = yes.Key, OnClick = yes.Do };
        btnNo = new() { Left = 32, Bottom = 32, Width = 258, Height = 84, Hue = Hue.Slate, Key = no.Key, OnClick = no.Do };
        Children = [body, btnNo, btnYes];
    }

    protected Button btnYes { get; }
    protected Button btnNo { get; }

    protected T AddPart<T>(T part) where T : Node => body.Add(part);

    protected Label AddText(TextStyle style) => AddPart(new Label { Width = 520, Lines = 0, Align = Align.Centre, Style = style });

    protected static TextStyle QuestionStyle { get; } = new(25, Bold: false);

    protected override void Arrange()
    {
        Measure(Width, Head + MarginTop + body.Height + MarginBottom + ButtonAreaHeight);
        // Positions count upwards from the window's middle. This puts the top of the body at
        // Height / 2 - Head - MarginTop, so 20 below the head.
        Put(body, 0, Height / 2 - Head - MarginTop - body.Height / 2);
    }
}
