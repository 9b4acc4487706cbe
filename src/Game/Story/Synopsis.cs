using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Pages of text in place of a scene, for what happened long before. Where people write downwards it does so too, and there a line can also
/// come alone, or go on.
/// </summary>
public sealed class Synopsis : Node, ITouch
{
    public const int VW_Page = 0, VW_Line = 1, VW_Add = 2;

    /// <summary>Seconds in which the page or a line comes.</summary>
    const float Seconds = 0.25f;

    const float LineWide = 56;

    readonly Label page = new() { Width = 600, Lines = 0, Align = Align.Centre, Style = TextStyle.Heading };
    readonly Row columns = new() { Gap = 0 };
    readonly TweenAlpha turn;
    readonly List<string> lines = [];
    readonly Action touched;

    /// <param name="touched">The reader wants to go on.</param>
    public Synopsis(Action touched)
    {
        (Left, Right, Top, Bottom, Active, this.touched) = (0, 0, 0, 0, false, touched);
        Children = [new NightSky(), page, columns];
        turn = Attach(new TweenAlpha { Duration = Seconds });
    }

    /// <param name="count">Lines for which there is room, so that those that come later move nothing.</param>
    public IEnumerator ShowVerticalWin(string text, int mode, int count, bool isVertical)
    {
        (page.Active, columns.Active) = (!isVertical, isVertical);
        if (!isVertical || mode == VW_Page)
        {
            if (Active)
                yield return Fade(0);
            (page.Text, Active) = (text, true);
            lines.Clear();
            lines.AddRange(text.Split('\n'));
            Write(count);
            yield return Fade(1);
            yield break;
        }
        if (mode == VW_Add && lines.Count > 0)
            lines[^1] += text;
        else
            lines.Add(text);
        Write(count);
        Active = true;
        if (mode != VW_Line)
            yield break;
        columns.Children[Math.Max(0, columns.Children.Count - lines.Count)].Attach(new TweenAlpha { From = 0, Duration = Seconds });
        yield return new WaitForRealSeconds(Seconds);
    }

    /// <summary>From the right to the left, each letter below the one before it.</summary>
    void Write(int count)
    {
        columns.RemoveChildren();
        for (var line = Math.Max(count, lines.Count) - 1; line >= 0; line--)
            columns.Add(new Node
            {
                Width = LineWide,
                Height = 1000,
                Children = [new Label { Top = 0, Width = LineWide, Lines = 0, Align = Align.Centre, Style = TextStyle.Heading, Text = string.Join('\n', lines.ElementAtOrDefault(line)?.ToCharArray() ?? []) }],
            });
    }

    public IEnumerator HideVerticalWin()
    {
        yield return Fade(0);
        Active = false;
    }

    IEnumerator Fade(float to)
    {
        (turn.From, turn.To) = (1 - to, to);
        turn.Replay();
        yield return new WaitForRealSeconds(Seconds);
    }

    void ITouch.Click() => touched();
}
