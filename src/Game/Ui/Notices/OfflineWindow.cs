using Engine;

namespace Game;

/// <summary>Tells what the party and the errands did while the player was away.</summary>
public sealed class OfflineWindow : Window
{
    readonly Label time, gold, end, max, speed, goldAway;

    public OfflineWindow(Action close, Action help)
    {
        (Width, Key) = (640, "off_title");
        (time, gold, end) = (Value(Palette.White), Value(Palette.Gold), Value(Palette.Cyan));
        (max, speed, goldAway) = (Value(Palette.Soft), Value(Palette.Soft), Value(Palette.Soft));
        Height = 870;
        Children =
        [
            new HexButton { Left = 15, Top = 13, Sign = HexButton.Help, OnClick = help },
            new PartyFigures { Top = Head + 8 },
            new Label { Top = Head + 114, Left = 40, Right = 40, Align = Align.Centre, Key = "off_msg1", Style = TextStyle.Body },
            new Label { Top = Head + 144, Left = 40, Right = 40, Align = Align.Centre, Key = "off_msg2", Style = TextStyle.Body, Color = Palette.Soft },
            new Column
            {
                Left = 24, Right = 24, Top = Head + 188, Gap = 8,
                Children =
                [
                    Line("off_time", time, Surface.Card), Line("off_qgold", gold, Surface.Prize), Line("off_endstage", end, Surface.Card),
                    Line("off_maxstagecon", max, Surface.Quiet), Line("off_speedcon", speed, Surface.Quiet, height: 78), Line("off_qgold2con", goldAway, Surface.Quiet, height: 78),
                ],
            },
            new Button { Bottom = 28, Width = 260, Height = 76, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
        ];
    }

    /// <summary>Shows ready texts, in the order of the lines.</summary>
    public void Show(string away, string questgold, string endstage, string maxstage, string stagespeed, string questgoldaway)
    {
        time.Text = away;
        gold.Text = questgold;
        end.Text = endstage;
        max.Text = maxstage;
        speed.Text = stagespeed;
        goldAway.Text = questgoldaway;
    }

    static Label Value(SkiaSharp.SKColor color) => new() { Right = 20, Width = 270, Align = Align.Right, Lines = 2, Color = color };

    static Panel Line(string key, Label value, Surface surface, float height = 60) => new()
    {
        Left = 0,
        Right = 0,
        Height = height,
        Surface = surface,
        Children = [new Label { Left = 20, Width = 280, Key = key, Lines = 2, Style = TextStyle.Body, Color = Palette.Soft }, value],
    };
}
