using Engine;
using SkiaSharp;

namespace Game;

/// <summary>
/// What lies over the battle view: where the player is, where the story goes on, the boss' entrance, the cover between two stages and
/// the doors of the dungeons. Buttons and skills have places here, which others fill.
/// </summary>
public sealed class StageHud : Node
{
    const float CoverSeconds = 0.4f;

    /// <summary>Until the cover is drawn, or gone.</summary>
    public static readonly Wait CoverTime = new WaitForSeconds(CoverSeconds);

    readonly TweenAlpha twaCoverOneSide = new() { From = 1, To = 0, Duration = CoverSeconds, GameTime = true };

    readonly Label
        lblEpisode = new() { Style = TextStyle.SmallStrong, Color = Tone.Cyan, X = -112 },
        lblStage = new() { Style = TextStyle.Heading, Room = 200, X = 26 },
        lblDgType = new() { Style = TextStyle.Heading, Room = 270 },
        lblDgStep = new() { Style = TextStyle.HudSmall, Color = Tone.Lemon, Room = 320 },
        goNewStage = new() { Style = TextStyle.HudSmall, Color = Tone.Gold, Room = 320, Key = "all_newstage" },
        goMaxStage = new() { Style = TextStyle.HudSmall, Room = 320 },
        lblNextScenario = new() { Style = TextStyle.HudSmall, Room = 136, Left = 36 },
        lblNext = new() { Style = TextStyle.Display, Gradient = (Tone.White, Tone.Cyan), Room = 600, Y = -12 },
        lblNote = new() { Style = TextStyle.HudSmall, Room = 600, Y = -56 };

    readonly Bar boss = new() { Width = 340, Height = 24, Color = Tone.Alarm, Caption = { Key = "all_boss" } };
    readonly Node sign, goGroupStage, goNextScenario, goLblBossStage, banner;

    public StageHud()
    {
        (Name, Clips) = (nameof(StageHud), true);
        (Left, Right, Top, Height) = (0, 0, 0, 548);
        Children =
        [
            sign = new Sprite
            {
                Width = 316,
                Height = 44,
                Top = 90,
                Art = DrawSign,
                Children = [goGroupStage = new Node { Children = [lblEpisode, lblStage] }, lblDgType],
            },
            new Column
            {
                Top = 140,
                Gap = 3,
                Children = [goLblBossStage = new Node { Width = 340, Height = 30, Children = [boss, new Sprite { Picture = "task_boss", Width = 46, X = -174 }] }, lblDgStep, goNewStage, goMaxStage],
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
            new Sprite
            {
                Name = "sprCoverOneSide",
                Fill = 0,
                Art = static (canvas, r) => canvas.Fill(r, Ink.Down(r, Tone.Midnight, Tone.C(0x2B2466), Tone.Midnight)),
                Components = [twaCoverOneSide],
                Children = [new LanternLight { Size = 0.3f, Y = 132 }, lblNext, lblNote],
            },
            goGroupTopBtn,
            goGroupSkill,
            banner = new BossBanner { Active = false },
            goGroupDoor,
            goGroupDoorViolet,
        ];
        ShowNothing();
    }

    /// <summary>The buttons that only the campaign has, and those of the operator's skills.</summary>
    public Node goGroupTopBtn { get; } = new() { Name = nameof(goGroupTopBtn), Fill = 0 };
    public Node goGroupSkill { get; } = new() { Name = nameof(goGroupSkill), Fill = 0 };

    /// <summary>Of the daily dungeons; the violet one is that of events.</summary>
    public Door goGroupDoor { get; } = new(Tone.Bark, Tone.Amber);
    public Door goGroupDoorViolet { get; } = new(Tone.Violet, Tone.Lilac);

    /// <summary>The share of health that the boss has left.</summary>
    public float BossHealth { set => boss.Value = value; }

    static void DrawSign(SKCanvas canvas, SKRect r)
    {
        using var shape = Form.Lozenge(r);
        canvas.Fill(shape, Ink.Across(r, Tone.Abyss.Fade(0.75f), Tone.Panel.Fade(0.9f), Tone.Abyss.Fade(0.75f)));
        canvas.Line(shape, 1.8f, Ink.Across(r, Tone.Cyan.Fade(0.2f), Tone.Cyan, Tone.Cyan.Fade(0.2f)));
    }

    /// <param name="stage">Is announced while the field is dark; null for the battles of other modes.</param>
    /// <param name="note">The key of how the last battle ended.</param>
    public void Cover(long? stage = null, string note = "")
    {
        Announce(stage, note);
        twaCoverOneSide.PlayBack();
    }

    /// <inheritdoc cref="Cover"/>
    public void CoverAtOnce(long? stage = null, string note = "")
    {
        Announce(stage, note);
        twaCoverOneSide.Reset();
    }

    void Announce(long? stage, string note)
    {
        lblNext.Text = stage is { } next ? $"STAGE {next}" : "";
        (lblNote.Key, lblNote.Color) = (note, note == "all_fail" ? Tone.Blush : Tone.Gold);
    }

    public void Uncover() => twaCoverOneSide.Play();

    /// <param name="isNew">Beyond the best stage, which is shown otherwise.</param>
    public void ShowStage(int world, long stage, long best, bool isNew, bool isBoss)
    {
        lblEpisode.Text = $"EP{world}";
        lblStage.Text = $"STAGE {stage}";
        ShowBest(best);
        Show(isStage: true, isBoss);
        (goNewStage.Active, goMaxStage.Active) = (isNew, !isNew);
    }

    public void ShowBest(long best) => goMaxStage.Text = LocalizationText.GetText("all_maxstagecur", best);

    /// <summary>Another mode has the field.</summary>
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
        goNextScenario.Alpha = isStage ? 1 : 0; // whether it is shown at all is the story's matter
        ShowBossMark(isBoss);
    }

    public void ShowBossMark(bool isBoss)
    {
        goLblBossStage.Active = isBoss;
        BossHealth = 1;
    }

    /// <summary>The arena has signs of its own.</summary>
    public void ShowNothing()
    {
        Show(isStage: false, isBoss: false);
        sign.Active = lblDgStep.Active = goGroupSkill.Active = false;
    }

    public void ShowStory(long stage) => ShowHint($"STAGE {stage}");
    public void ShowStoryOver() => ShowHint(LocalizationText.GetText("all_tobecontinued"));
    public void HideStory() => goNextScenario.Active = false;

    void ShowHint(string text)
    {
        lblNextScenario.Text = text;
        goNextScenario.Active = true;
    }

    /// <summary>The boss announces itself, if anybody looks.</summary>
    public void ShowBoss() => banner.Active = IsLive;

    /// <summary>The campaign's buttons go while a run is asked for.</summary>
    public void ShowJoining()
    {
        goGroupTopBtn.Active = false;
        goGroupSkill.Active = true;
    }

    public void HideDoors() => goGroupDoor.Active = goGroupDoorViolet.Active = false;
}
