using System.Collections;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Shows narration, which no character speaks, on the whole screen. Japanese runs from top to bottom, its first line on the right.</summary>
public sealed class NarrationView : Cover, ITouch
{
    static readonly TextStyle Style = new(Size: 34, Bold: false, Outline: 6);
    static readonly Wait VeilStep = new WaitForRealSeconds(0.025f);

    readonly Label page = new() { Width = 600, Lines = 0, Align = Align.Centre, Style = Style };

    /// <summary>The lines of a Japanese text, the last one first.</summary>
    readonly Row columns = new() { Gap = Style.Size, Across = Place.Start };
    readonly Sprite veil = new() { Fill = 0, Art = static (canvas, r) => canvas.Fill(r, Palette.Abyss) }; // no Cover, which would take the touches

    public NarrationView()
    {
        Color = Palette.Abyss;
        Active = false;
        Children = [new Sprite { Fill = 0, Art = Lantern }, new Motes { Fill = 0 }, page, columns, veil];
    }

    public Action? OnClick { get; init; }

    /// <summary>The light of a lantern below the page.</summary>
    static void Lantern(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Spot(r.MidX, r.Bottom + 80, 1050, Palette.C(0x6A3F86).Fade(0.9f), Palette.C(0x34265E).Fade(0.7f), Palette.Deep.Fade(0.5f), Palette.Deep.Fade(0)));

    /// <summary>Specks that rise in the light.</summary>
    sealed class Motes : Node
    {
        float time;

        protected override void OnMotion()
        {
            time += Clock.RealStep;
            Redraw();
        }

        protected override void Draw(SKCanvas canvas, float alpha)
            => GlowShapes.Motes(canvas, Box, time, 26, Palette.Lemon, Palette.Magic, 0.7f * alpha);
    }

    /// <summary>How much the text is darkened, from 0 to 1.</summary>
    public float Darkness { get => veil.Alpha; set => veil.Alpha = value; }

    /// <summary>Opacity of the last line that isn't empty. Only for columns.</summary>
    float LastLineAlpha
    {
        set
        {
            var lastLine = columns.Children.OfType<Label>().FirstOrDefault(column => column.Text != ""); // columns begin with the last line
            lastLine?.Alpha = value;
        }
    }

    /// <summary>Whether the text runs from top to bottom, as Japanese does.</summary>
    public bool IsUpright { get; set; }

    /// <summary>Shows a text. Each is a page of its own; only Japanese can also add lines to a page.</summary>
    /// <param name="mode">
    /// "Line" puts a new line below those that are there. "Add" appends the text to the last line of the page, even if the lines before it are still empty.
    /// Anything else is a new page.
    /// </param>
    /// <param name="lines">The number of lines that the page will have, so that the first ones don't move later.</param>
    public IEnumerator Show(string text, string mode, int lines)
    {
        var possibleMode = IsUpright ? mode : "";
        switch (possibleMode)
        {
            case "Add":
                Text = Padded(Text + text, lines);
                break;
            case "Line":
                var earlierLines = "";
                if (lines > 1) // a page of one line shows only the new one
                    earlierLines = string.Join('\n', Text.Split('\n').Where(line => line != "")); // without the empty lines of Padded
                Text = Padded($"{earlierLines}\n{text}", lines);
                for (var alpha = 0f; alpha <= 1; alpha += 0.1f)
                {
                    LastLineAlpha = alpha;
                    yield return VeilStep;
                }
                LastLineAlpha = 1;
                break;
            default:
                if (Active)
                    yield return FadeVeil(goal: 1);
                Active = true;
                Darkness = 1;
                Text = Padded(text, lines);
                yield return FadeVeil(goal: 0);
                break;
        }
    }

    public IEnumerator Hide()
    {
        yield return FadeVeil(goal: 1);
        Active = false;
    }

    /// <summary>Darkens the page step by step, or uncovers it.</summary>
    /// <param name="goal">The value of <see cref="Darkness"/> at the end.</param>
    IEnumerator FadeVeil(float goal)
    {
        while (Darkness != goal)
        {
            Darkness = Math.Clamp(Darkness + (goal > Darkness ? 0.1f : -0.1f), 0, 1);
            yield return VeilStep;
        }
    }

    /// <summary>The text with empty lines at its end, up to this number of lines.</summary>
    static string Padded(string text, int lines)
    {
        var missingLines = lines - (text.Count('\n') + 1);
        return missingLines > 0 ? text + new string('\n', missingLines) : text;
    }

    public string Text
    {
        get;
        set
        {
            field = value;
            page.Active = !IsUpright;
            columns.Active = IsUpright;
            page.Text = value;
            columns.RemoveChildren();
            if (!IsUpright)
                return;
            var uprightText = value.Replace('、', '︑').Replace('。', '︒'); // the forms of these marks for columns
            foreach (var line in uprightText.Split('\n').Reverse())
            {
                var stackedCharacters = string.Join('\n', line.AsEnumerable());
                columns.Add(new Label { Width = Style.Size, Lines = 0, Align = Align.Centre, Style = Style, Text = stackedCharacters });
            }
        }
    } = "";

    public void Click() => OnClick?.Invoke();
}
