using Engine;

namespace Game;

/// <summary>The result of a rebirth: figures of the run that has ended, and what it has unlocked.</summary>
public sealed class RebirthResult : Window
{
    const float ContentWidth = 572;

    static readonly string[] Keys = ["returnr_stage", "returnr_befstage", "returnr_count", "returnr_time", "returnr_quest", "returnr_cube"];

    readonly Label[] values = [.. Keys.Select(key => new Label { Right = 22, MaxWidth = 280, Style = TextStyle.Heading, Color = key == "returnr_cube" ? Palette.Magic.Lighter(0.3f) : Palette.White })];

    readonly ScreenEffect confetti = new("psConfetti") { Size = 2.4f };

    readonly Column column;
    readonly Label newsLabel = new() { Width = ContentWidth - 48, Lines = 0, Align = Align.Centre, Style = TextStyle.Strong, Color = Palette.Gold };

    public RebirthResult(Action close)
    {
        (Width, Key) = (ContentWidth + 48, "returnr_title");
        column = new() { Top = Head + 16, Gap = 8, Children = [.. Keys.Zip(values, MakeRow), newsLabel] };
        Children = [column, new Button { Name = LessonButtons.CloseRebirthResult, Bottom = 30, Width = 260, Height = 78, Hue = Hue.Gold, Key = "all_ok", OnClick = close }, confetti];
    }

    protected override void Arrange() => Measure(Width, Head + column.Height + 156);

    protected override void OnShown() => confetti.Play();

    static Panel MakeRow(string key, Label value) => new()
    {
        Width = ContentWidth,
        Height = 62,
        Surface = key == "returnr_cube" ? Surface.Prize : Surface.Quiet,
        Children = [new Label { Left = 22, Key = key, Style = TextStyle.Body, Color = Palette.Soft, MaxWidth = 280 }, value],
    };

    /// <param name="texts">In the order of <see cref="Keys"/>: stage reached, best stage before, number of rebirths, duration, errands, points.</param>
    /// <param name="news">What the player has got or unlocked.</param>
    public void Show(string[] texts, string[] news)
    {
        for (var i = 0; i < texts.Length; i++)
            values[i].Text = texts[i];
        newsLabel.Text = string.Join("\n", news);
        newsLabel.Active = news.Length > 0;
    }
}
