/*
 * Lays out a report of six values, each a label at the right of a line whose caption comes from a
 * text key. The constructor makes the value labels first, as the lines take them in as children,
 * and Show later only replaces their texts. Nothing is calculated or formatted here: the caller
 * hands over finished strings.
 */
using Engine;

namespace Game;

/// <summary>Tells what the party and the errands did while the player was away.</summary>
public sealed class OfflineWindow : Window
{
    readonly Label timeAway, errandGold, endStage, maxStage, stageSpeed, errandGoldRate;

    public OfflineWindow(Action close, Action help)
    {
        (Width, Key) = (640, "off_title");
        (timeAway, errandGold, endStage) = (Value(Palette.White), Value(Palette.Gold), Value(Palette.Cyan));
        (maxStage, stageSpeed, errandGoldRate) = (Value(Palette.Soft), Value(Palette.Soft), Value(Palette.Soft));
        // A fixed height, so it has to be raised with the lines: four of 60, two of 78 and five
        // gaps of 8 take 436, and the button at the bottom begins at 870 - 28 - 76 = 766.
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
                    Line("off_time", timeAway, Surface.Card), Line("off_qgold", errandGold, Surface.Prize),
                    Line("off_endstage", endStage, Surface.Card), Line("off_maxstagecon", maxStage, Surface.Quiet),
                    Line("off_speedcon", stageSpeed, Surface.Quiet, height: 78), Line("off_qgold2con", errandGoldRate, Surface.Quiet, height: 78),
                ],
            },
            new Button { Bottom = 28, Width = 260, Height = 76, Hue = Hue.Gold, Key = "all_ok", OnClick = close },
        ];
    }

    /// <summary>Shows ready texts, in the order of the lines.</summary>
    public void Show(string timeAway, string errandGold, string endStage, string maxStage, string stageSpeed, string errandGoldRate)
    {
        this.timeAway.Text = timeAway;
        this.errandGold.Text = errandGold;
        this.endStage.Text = endStage;
        this.maxStage.Text = maxStage;
        this.stageSpeed.Text = stageSpeed;
        this.errandGoldRate.Text = errandGoldRate;
    }

    static Label Value(SkiaSharp.SKColor color) => new() { Right = 20, Width = 270, Align = Align.Right, Lines = 2, Color = color };

    /// <summary>
    /// In a window 640 wide with 24 free on either side a line is 592 wide. The caption ends at 20
    /// + 280 = 300 and the value begins at 592 - 20 - 270 = 302, so neither can grow unless the
    /// other shrinks.
    /// </summary>
    static Panel Line(string key, Label value, Surface surface, float height = 60) => new()
    {
        Left = 0,
        Right = 0,
        Height = height,
        Surface = surface,
        Children = [new Label { Left = 20, Width = 280, Key = key, Lines = 2, Style = TextStyle.Body, Color = Palette.Soft }, value],
    };
}
