using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// All that lies over the battle view: the number of the stage, the stage at which the story goes on, the boss' entrance, and the
/// <see cref="Curtains"/>. Buttons and skills have places here, which other areas fill.
/// </summary>
public sealed class StageHud : Node
{
    /// <summary>The height of the battle view, and so of this HUD, on a screen of the usual shape.</summary>
    public const float HudHeight = 548;

    /// <summary>How far the labels and the offers beside them reach down from the top.</summary>
    public const float LabelsBottom = 200;

    readonly Label
        lblEpisode = new() { Style = TextStyle.SmallStrong, Color = Palette.Cyan, X = -112 },
        lblStage = new() { Style = TextStyle.Heading, MaxWidth = 200, X = 26 },
        lblDgType = new() { Style = TextStyle.Heading, MaxWidth = 270 },
        lblDgStep = new() { Style = TextStyle.HudSmall, Color = Palette.Lemon, MaxWidth = 320 },
        goNewStage = new() { Style = TextStyle.HudSmall, Color = Palette.Gold, MaxWidth = 320, Key = "all_newstage" },
        goMaxStage = new() { Style = TextStyle.HudSmall, MaxWidth = 320 },
        lblNextScenario = new() { Style = TextStyle.HudSmall, Left = 36, Width = 142, Height = 46, Lines = 2 };

    readonly Bar bossBar = new() { Width = 316, Height = 24, Color = Palette.Alarm };
    readonly Node sign, goGroupStage, goNextScenario, goLblBossStage;
    readonly BossBanner bossBanner = new() { Active = false };

    public StageHud()
    {
        Name = nameof(StageHud);
        Clips = true;
        Left = Right = Top = Bottom = 0;
        Children =
        [
            new Column
            {
                Top = 140,
                Gap = 3,
                Children = [goLblBossStage = new Node { Width = 316, Height = 30, Children = [bossBar, new Sprite { Picture = "task_boss", Width = 46, X = -162 }] }, lblDgStep, goNewStage, goMaxStage],
            },
            goNextScenario = new Node
            {
                Name = nameof(goNextScenario),
                Active = false,
                Width = 180,
                Height = 34,
                Right = 6,
                Top = 95,
                Children = [new Sprite { Picture = "menu_story", Width = 32, Left = 0 }, lblNextScenario],
            },
            Curtains.CoverCamera,
            sign = new Sprite
            {
                Width = 316,
                Height = 44,
                Top = 90,
                Art = DrawSign,
                Children = [goGroupStage = new Node { Children = [lblEpisode, lblStage] }, lblDgType],
            },
            goGroupTopBtn,
            goGroupSkill,
            bossBanner,
            BeginBanner,
            Curtains.DoorCamera,
        ];
        ShowNothing();
    }

    /// <summary>The buttons that only the campaign has.</summary>
    public Node goGroupTopBtn { get; } = new() { Name = nameof(goGroupTopBtn), Fill = 0 };
    public Node goGroupSkill { get; } = new() { Name = nameof(goGroupSkill), Fill = 0 };

    public BeginBanner BeginBanner { get; } = new() { Active = false };

    /// <summary>The cover and the doors. <see cref="GameMgr"/> is their parent, as they have to move even while this HUD is hidden.</summary>
    public Curtains Curtains { get; } = new();

    /// <summary>The share of health that the boss has left.</summary>
    public float BossHealth { set => bossBar.Value = value; }

    /// <summary>Seconds in which the sign turns from its edge to its full height.</summary>
    const float HalfTurn = 0.16f;
    /// <summary>Seconds for which the new number glows.</summary>
    const float GlowTime = 1.4f;

    /// <summary>The time at which the turning sign stands on its edge: from then on it shows its new number.</summary>
    double flipsAt = double.NegativeInfinity;

    /// <summary>Turns the sign over to the next stage. Its number changes when the field is covered.</summary>
    public void FlipSign() => flipsAt = Clock.Time + Curtains.CoverSeconds;

    protected override void OnAfterFrame()
    {
        sign.Alpha = 1 - Curtains.SignCoverage;
        if (double.IsNegativeInfinity(flipsAt))
            return;
        var sinceFlip = (float)(Clock.Time - flipsAt); // below 0 while the sign still turns towards its edge
        if (sinceFlip > GlowTime)
            flipsAt = double.NegativeInfinity; // ends the animation; the lines below draw its last state in this frame
        var faded = Math.Clamp((sinceFlip - GlowTime / 2) * 2 / GlowTime, 0, 1); // the glow fades in the second half of its time
        var shine = sinceFlip < 0 ? 0 : 1 - Ease.Both(faded);
        var size = 1 + 0.1f * shine;
        var secondsFromEdge = MathF.Abs(sinceFlip);
        var visibleHeight = MathF.Min(1, secondsFromEdge / HalfTurn);
        sign.Scale = new(size, size * visibleHeight);
        lblStage.Color = Palette.White.Mix(Palette.Gold, shine);
    }

    public bool HasBossEntered { set => bossBar.Color = value ? Palette.Alarm : Palette.Slate; }

    static void DrawSign(SKCanvas canvas, SKRect r)
    {
        using var shape = Shapes.Lozenge(r);
        canvas.Fill(shape, Paints.Across(r, Palette.Abyss.Fade(0.75f), Palette.Panel.Fade(0.9f), Palette.Abyss.Fade(0.75f)));
        canvas.Line(shape, 1.8f, Paints.Across(r, Palette.Cyan.Fade(0.2f), Palette.Cyan, Palette.Cyan.Fade(0.2f)));
    }

    /// <param name="isNew">The stage is beyond the best one. Otherwise the best one is shown, too.</param>
    public void ShowStage(int world, long stage, long best, bool isNew, bool isBoss)
    {
        lblEpisode.Text = LocalizationText.GetText("episode_short", world);
        lblStage.Text = LocalizationText.GetText("stage_number", stage);
        ShowBest(best);
        Show(isStage: true, isBoss);
        goNewStage.Active = isNew;
        goMaxStage.Active = !isNew;
        HasBossEntered = false; // in the campaign the boss comes in later than the others
    }

    public void ShowBest(long best) => goMaxStage.Text = LocalizationText.GetText("all_maxstagecur", best);

    public void ShowMode(string title, string difficulty, bool isBoss = false)
    {
        (lblDgType.Text, lblDgStep.Text) = (title, difficulty);
        Show(isStage: false, isBoss);
    }

    void Show(bool isStage, bool isBoss)
    {
        sign.Active = goGroupSkill.Active = true;
        goGroupStage.Active = goGroupTopBtn.Active = isStage;
        lblDgType.Active = lblDgStep.Active = !isStage;
        goNewStage.Active = goMaxStage.Active = false;
        goNextScenario.Alpha = isStage ? 1 : 0; // ShowStory and HideStory decide whether it is there at all
        ShowBossMark(isBoss);
    }

    /// <summary>Shows the health bar of a boss who isn't announced yet, or hides it.</summary>
    public void ShowBossMark(bool isBoss)
    {
        goLblBossStage.Active = isBoss;
        bossBar.Caption.Key = "all_boss";
        bossBanner.Active = false;
        BossHealth = 1;
        HasBossEntered = true; // assumed until the battle reports whether he has
    }

    /// <summary>Hides all labels: the arena has its own.</summary>
    public void ShowNothing()
    {
        Show(isStage: false, isBoss: false);
        sign.Active = lblDgStep.Active = goGroupSkill.Active = false;
    }

    public void ShowStory(long stage) => ShowHint(LocalizationText.GetText("stage_number", stage));
    public void ShowStoryOver() => ShowHint(LocalizationText.GetText("all_tobecontinued"));
    public void HideStory() => goNextScenario.Active = false;

    void ShowHint(string text)
    {
        lblNextScenario.Text = text;
        goNextScenario.Active = true;
    }

    /// <summary>Shortest time in seconds between two sounds of a boss: a party can fight the same one for hours.</summary>
    const float BossSoundGap = 20;

    /// <summary>Announces that the stage has a large boss, who comes later.</summary>
    public void WarnOfBoss()
    {
        if (IsLive)
            bossBanner.Announce("all_boss");
    }

    /// <summary>Shows the name of the boss on his health bar.</summary>
    /// <param name="name">The key of his name.</param>
    public void NameBoss(string name) => bossBar.Caption.Key = name;

    /// <summary>Names the boss, and announces him unless the battle is hidden.</summary>
    /// <param name="name">The key of his name.</param>
    public void ShowBoss(string name)
    {
        NameBoss(name);
        if (!IsLive)
            return;
        bossBanner.Announce(name);
        EventSounds.Play("bossenters", BossSoundGap, EventSounds.BattleVolume);
    }

    /// <summary>Hides the campaign's buttons while the server is asked for a run.</summary>
    public void ShowJoining()
    {
        goGroupTopBtn.Active = false;
        goGroupSkill.Active = true; // after an arena battle they may still be hidden
    }
}
