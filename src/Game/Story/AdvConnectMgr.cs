using Engine;

namespace Game;

/// <summary>
/// Story scenes and lessons on the game screen. Each begins with <see cref="PlayScenario"/>; what its script asks of the game is done here,
/// and however it ends, the player gets the screen back.
/// </summary>
public partial class AdvConnectMgr : Node, IScreenMgr, IStoryBridge
{
    public static AdvConnectMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The game has just been started: its news open once.</summary>
    public static bool OPEN_NOTICE;

    /// <summary>Seconds for the sounds of a scene to fade.</summary>
    const float Fade = 0.2f;

    static readonly string[] windowBase = ["BaseWindow"];

    readonly StoryStage stage;

    public AdvConnectMgr() => stage = new(this, BackBtnPressed, BtnSubInputPressed);

    public static void SLocalization() => curMgr?.Localization();
    public static void SBackBtnPressed() => curMgr?.BackBtnPressed();
    public static void SCheckTutorialBooty() => curMgr?.CheckTutorialBooty();
    public static void SCheckTutorialIndex() => curMgr?.CheckTutorialIndex();
    public static void SCheckTutorialStage30() => curMgr?.CheckTutorialStage30();
    public static void SOnTutoCheck(int istep) => curMgr?.OnTutoCheck(istep);

    /// <summary>For a rebirth, which ends a scene as the player would. A lesson that must be heard out, or has led to this rebirth, goes on.</summary>
    public static void SSkipScenario()
    {
        if (curMgr is { IsPlaying: true, stage.goBtnSkip.Active: true, iSubInput: not Rebirth } manager)
            manager.SkipScenario();
    }

    /// <summary>A scene plays.</summary>
    public static bool SIsPlaying => curMgr is { IsPlaying: true };

    /// <summary>Plays a scene; false when it can't begin now.</summary>
    public static bool SPlayScenario(string strname, bool bforce, bool bclosepopup) => curMgr?.PlayScenario(strname, bforce, bclosepopup) == true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    StoryPlayer advEngine => stage.Player;

    bool IsPlaying { get; set; }

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        Screen.Story.Add(stage);
        Localization();
        CheckTutorial();
    }

    void Localization() => advEngine.Language = Global.arStrLangNameS[Global.iLanguage];

    /// <summary>None begins while the evening turns back.</summary>
    /// <param name="bforce">Also in place of a scene that plays.</param>
    /// <param name="bclosepopup">For lessons: the player turns the pages, and nothing lies in the way.</param>
    public bool PlayScenario(string scenarioname, bool bforce, bool bclosepopup)
    {
        if (IsPlaying && !bforce || ReinMgr.SIsRein)
            return false;
        IsPlaying = true;
        Log.Message("PLAY SCENARIO: " + scenarioname);
        SettingsMgr.SBattleSoundOff();
        stage.Begin(scenarioname);
        ShowStory(true);
        (advEngine.IsSkipping, advEngine.TurnsPages) = (false, !bclosepopup);
        if (bclosepopup)
            Screen.ClosePopupOnScenario();
        advEngine.UseWindows(windowBase);
        advEngine.Set("player_name", DataMgr.playData.PlayerName);
        stage.goBtnSkip.Active = true;
        advEngine.Jump(scenarioname);
        return true;
    }

    /// <summary>Its windows, and the cover below them; both leave while the player does what a lesson asks for.</summary>
    void ShowStory(bool on) => stage.goUI.Active = stage.goCover.Active = on;
}
