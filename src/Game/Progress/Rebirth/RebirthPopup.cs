using Engine;
using SkiaSharp;

namespace Game;

/// <summary>The offer of a rebirth: the points it gives, where the next run begins, what the player keeps and what is reset.</summary>
public sealed class RebirthPopup : Window
{
    const float ContentWidth = 624, PictureHeight = 300;

    readonly LandHalf currentHalf = new(side: -1) { Alpha = 0.55f }, nextHalf = new(side: 1);
    readonly Label lblReinStage = new() { Left = 18, Top = 12, Style = TextStyle.HudSmall, MaxWidth = 280 };
    readonly Label nextStage = new() { Right = 18, Top = 12, Style = TextStyle.HudSmall, Color = Palette.Gold, MaxWidth = 280 };
    readonly Label nextLand = new() { Right = 18, Top = 36, Style = TextStyle.HudSmall, MaxWidth = 280 };
    readonly Label lblReinPoint = new() { Style = new(44, Outline: 7), Color = Palette.Magic.Lighter(0.3f), MaxWidth = 500 };
    readonly Label hint = new() { Top = Head + PictureHeight + 90, Style = TextStyle.SmallStrong, Color = Palette.Gold, MaxWidth = 560 };
    readonly Label bestTime = new() { Top = Head + PictureHeight + 254, Key = "return_away", Style = TextStyle.Small, Color = Palette.Soft, MaxWidth = ContentWidth };

    /// <param name="start">Starts the rebirth without extra points. The others add some for an advertisement and for diamonds.</param>
    public RebirthPopup(Action start, Action startAds, Action startDia)
    {
        (Width, Height, Key, IsQuestion) = (672, 824, "all_return", true);
        btnRein = StartButton(Hue.Gold, "menu_rebirth", "all_return", start);
        btnRein.Name = LessonButtons.StartRebirth;
        btnReinAds = StartButton(Hue.Violet, "icon_ad", "all_ads", startAds);
        btnReinDia = StartButton(Hue.Blue, "icon_dia", key: null, startDia); // its text is the share of extra points
        var pointsTitle = $"{LocalizationText.GetText("goods_rein")} · {LocalizationText.GetText("char_statchar")}"; // the number in brackets is part of the first
        Children =
        [
            new Panel { Top = Head, Width = ContentWidth, Height = PictureHeight, Cut = Theme.CutWindow, Rim = Palette.Magic.Lighter(0.45f),
                Children = [currentHalf, nextHalf, new Sprite { Fill = 0, Art = DrawLight }, new Sprite { Left = 0, Right = 0, Top = 0, Height = 70, Art = DrawShade }, lblReinStage, nextStage, nextLand] },
            new Sprite { Top = Head + 70, Width = 170, Height = 170, Picture = "menu_rebirth" },
            new Row
            {
                Top = Head + PictureHeight + 10, Gap = 14,
                Children =
                [
                    new Sprite { Picture = "icon_rein", Height = 68 },
                    new Column { Gap = -4, Across = Place.Start, Children = [new Label { Text = pointsTitle, Style = TextStyle.SmallStrong, Color = Palette.Soft }, lblReinPoint] },
                ],
            },
            hint,
            new Row { Top = Head + PictureHeight + 122, Gap = 12, Children = [ConsequencePanel("return_msg2", Palette.Gain, isKept: true), ConsequencePanel("return_msg1", Palette.Alarm, isKept: false)] },
            bestTime,
            new Row { Bottom = 32, Gap = 14, Children = [btnReinAds, btnReinDia, btnRein] },
        ];
    }

    Button btnRein { get; }
    public Button btnReinAds { get; }
    Button btnReinDia { get; }

    /// <param name="bonus">The part of the points that comes from bonuses.</param>
    /// <param name="isFirst">True before the first rebirth. Extra points are only offered later.</param>
    public void Show(ReinPlan plan, BigInteger bonus, bool isFirst)
    {
        var (player, rules) = (DataMgr.playData, DataMgr.constData);
        var lastStageOfGame = DataMgr.worldDataList.Max(map => map.MaxStage);
        var staysInWorld = plan.World == player.CurWorldmap;
        var has100MoreStages = player.Stage + 100 <= lastStageOfGame;
        currentHalf.Show(player.CurWorldmap);
        nextHalf.Show(plan.World);
        lblReinStage.Text = LocalizationText.GetText("return_now0", player.Stage);
        nextStage.Text = LocalizationText.GetText("return_then", plan.Stage);
        nextLand.Text = staysInWorld ? "" : LocalizationText.GetText($"episode{plan.World - 1:000}");
        lblReinPoint.Text = $"{plan.Points.ToStringFormat(0)} (+{bonus.ToStringFormat(0)})";
        hint.Text = plan.OperatorLevel > player.OperatorLevel ? LocalizationText.GetText("return_lantern", player.OperatorLevel, plan.OperatorLevel)
            : !isFirst && staysInWorld && has100MoreStages ? LocalizationText.GetText("return_further") // advice to play on for 100 more stages
            : "";
        bestTime.Active = OnClose != null && plan.Type != ReinPlan.Tutorial; // only where the player can put the rebirth off
        btnReinAds.Price.Text = $"+{rules.F_ReinAds:0%}"; // an advertisement has no price, so its extra points stand there
        btnReinDia.Text = $"+{rules.F_ReinDia:0%}";
        btnReinDia.Price.Text = $"{rules.PRICE_ReinDia}";
        btnReinAds.IsEnabled = true; // a failed advertisement may have left it disabled
        btnReinAds.Active = btnReinDia.Active = !isFirst;
    }

    static Button StartButton(Hue hue, string picture, string? key, Action start)
        => new() { Width = 200, Height = 96, Hue = hue, Icon = { Picture = picture }, Key = key, OnClick = start };

    /// <summary>Half of the picture. It shows one of the two characters in the picture of a world map.</summary>
    sealed class LandHalf : Panel
    {
        /// <summary>How far each character stands from the middle of the picture.</summary>
        const float CharacterDistance = 150;

        readonly Sprite picture;

        /// <param name="side">-1 for the left half, 1 for the right one.</param>
        public LandHalf(int side)
        {
            const float halfWidth = ContentWidth / 2;
            const float pictureWidth = PictureHeight * 688 / 300; // the picture of a story has 688 x 300
            (X, Width, Height) = (side * halfWidth / 2, halfWidth, PictureHeight);
            (Clips, IsCached) = (true, true);
            var shift = -side * CharacterDistance; // moves the picture until the character stands in the middle of this half
            var pictureMiddle = halfWidth / 2 + shift;
            var pictureLeft = pictureMiddle - pictureWidth / 2;
            var character = side < 0 ? HeadPositions.Tellers[0] : HeadPositions.Tellers[1];
            Breathing = HeadPositions.BreathingOf(SKRect.Create(pictureLeft, 0, pictureWidth, PictureHeight), character);
            picture = Add(new Sprite { X = shift, Height = PictureHeight, Atlas = DataMgr.Instance.GetAtlasStoryImg() });
        }

        public void Show(int world) => picture.Picture = $"{world - 1}";
    }

    /// <summary>Dark behind the texts, so that they are readable on any world map.</summary>
    static void DrawShade(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Down(r, Palette.Abyss.Fade(0.85f), Palette.Abyss.Fade(0.7f), Palette.Abyss.Fade(0)));

    /// <summary>A glow behind the sign in the middle of the picture.</summary>
    static void DrawLight(SKCanvas canvas, SKRect r)
        => canvas.Fill(r, Paints.Spot(r.MidX, r.MidY, 200, Palette.Magic.Lighter(0.5f).Fade(0.95f), Palette.Magic.Fade(0.4f), Palette.Magic.Fade(0)));

    static void DrawKeptMark(SKCanvas canvas, SKRect r) => canvas.Tick(r.MidX, r.MidY, r.Width);

    /// <summary>A round arrow.</summary>
    static void DrawResetMark(SKCanvas canvas, SKRect r)
    {
        using var mark = Shapes.Hexagon(r.MidX, r.MidY, r.Width, 3);
        canvas.Fill(mark, Paints.Down(mark.Bounds, Hue.Rose.Top, Hue.Rose.Bottom));
        canvas.Line(mark, 2, Palette.White);
        canvas.Sign(r.MidX, r.MidY, "M6.7 2.4 A7.1 7.1 0 1 1 4.9 -5.1 L8 -2 M8.5 -7.7 V-1.5 H2.3", 3.6f);
    }

    static Panel ConsequencePanel(string key, SKColor color, bool isKept) => new()
    {
        Width = (ContentWidth - 12) / 2,
        Height = 124,
        Surface = Surface.Quiet,
        Children =
        [
            new Sprite { Left = 14, Width = 40, Height = 40, Art = isKept ? DrawKeptMark : DrawResetMark },
            new Label { Left = 66, Right = 12, Height = 112, Lines = 4, Key = key, Style = TextStyle.Body, Color = color.Lighter(0.45f) },
        ],
    };
}
