using Engine;

namespace Game;

/// <summary>What the evening brought that was just turned back.</summary>
public sealed class RebirthResult : Window
{
    static readonly string[] Lines = ["returnr_stage", "returnr_befstage", "returnr_count", "returnr_time", "returnr_quest", "returnr_cube"];

    readonly Label[] values = [.. Lines.Select(line => new Label { Right = 22, Room = 280, Style = TextStyle.Heading, Color = line == "returnr_cube" ? Tone.Magic.Lighter(0.3f) : Tone.White })];

    readonly Moment joy = new("psConfetti") { Size = 2.4f };

    public RebirthResult(Action close)
    {
        (Width, Height, Key) = (620, 700, "returnr_title");
        Children =
        [
            new Column { Left = 24, Right = 24, Top = Head + 20, Gap = 10, Children = [.. Lines.Zip(values, Line)] },
            new Button { Bottom = 30, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
            joy,
        ];
    }

    protected override void OnShown() => joy.Play();

    static Panel Line(string key, Label value) => new()
    {
        Left = 0,
        Right = 0,
        Height = 66,
        Surface = key == "returnr_cube" ? Surface.Prize : Surface.Quiet,
        Children = [new Label { Left = 22, Key = key, Style = TextStyle.Body, Color = Tone.Soft, Room = 280 }, value],
    };

    /// <param name="texts">In the order of the lines: the stage reached, the best before, how many evenings, the time, errands, points.</param>
    public void Show(params ReadOnlySpan<string> texts)
    {
        for (var i = 0; i < texts.Length; i++)
            values[i].Text = texts[i];
    }
}
