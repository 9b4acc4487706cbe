using Engine;

namespace Game;

/// <summary>All that lies over the game while a story is told: the speakers, the text, and the ways to skip it.</summary>
public sealed class StoryStage : Node
{
    readonly StoryWindow window = new() { Name = "BaseWindow" };
    readonly Speakers speakers = new();

    string spokenText = "";

    /// <param name="skip">Asks whether to skip.</param>
    public StoryStage(IStoryBridge bridge, Action skip)
    {
        Name = nameof(StoryStage);
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        goUI = new() { Fill = 0, Active = false, Children = [speakers, window] };
        goVerticalWin = new() { OnClick = () => Player!.Touch() };
        goBtnSkip = new() { Right = 14, Top = 12, Width = 144, Height = 74, Hue = Hue.Night, Key = "all_skipdo", OnClick = skip, Active = false };
        Children = [goSubCover, goSubInput, goCover, goUI, goVerticalWin, sprSubRect, goBtnSkip, goPpSkip];
        Player = Attach(new StoryPlayer
        {
            Bridge = bridge,
            Windows = [window],
            LoadFailed = AnalyticsMgr.ReportStoryFault,
            FindSound = DataMgr.GetSound,
            Address = Global.PRE_URL_ASSET + Global.SRL_ScenarioAsset,
        });
    }

    public StoryPlayer Player { get; }

    /// <summary>The windows of the story. <see cref="goCover"/> keeps the player from the game below them.</summary>
    public Node goUI { get; }
    public StoryShade goCover { get; } = new() { Active = false };

    /// <summary>Points at what the player has to press next.</summary>
    public Spotlight goSubInput { get; } = new();
    /// <summary>Covers a part of the screen that the player must not use.</summary>
    public Cover goSubCover { get; } = new() { Active = false };

    /// <summary>The frame that a script can draw around a part of the screen.</summary>
    public Node sprSubRect { get; } = new Sprite { Active = false, Art = static (canvas, r) => canvas.Line(Shapes.Cut(r, Theme.CutCard), 5, Palette.Gold) };
    public NarrationView goVerticalWin { get; }
    public Button goBtnSkip { get; }
    public QzPp2Button goPpSkip { get; } = new();

    /// <inheritdoc cref="StoryShade.BattleHeight"/>
    public float BattleHeight { set => goCover.BattleHeight = goSubInput.BattleHeight = value; }

    /// <summary>Prepares a new scene: reads the figures of all who speak in it.</summary>
    public void Begin(string scenario)
    {
        Forget();
        var texts = (Stories.Find(scenario) ?? []).Where(line => line.Name == ""); // the others are commands
        speakers.Preload(texts.Select(text => Stories.Translate(text.Speaker)));
    }

    /// <summary>Removes all that belongs to the scene.</summary>
    public void End()
    {
        Forget();
        goVerticalWin.Active = goBtnSkip.Active = goPpSkip.Active = goSubCover.Active = sprSubRect.Active = false;
    }

    void Forget()
    {
        spokenText = "";
        speakers.Leave();
    }

    protected override void OnFrame()
    {
        Player.IsCovered = Input.ObjectAt(default) is not (StoryWindow or NarrationView); // something else lies over the middle of the screen
        if (window.Text == spokenText)
            return;
        spokenText = window.Text;
        speakers.Speak(window.Speaker, spokenText);
    }
}
