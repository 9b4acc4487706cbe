using Engine;

namespace Game;

/// <summary>
/// Lets stories play over a screen. It does what their scripts ask of the game besides texts and sounds, asks before one is skipped, and gives the
/// screen back. A derived class adds what only its screen can do.
/// </summary>
public abstract partial class StoryBridge : Node, IStoryBridge
{
    /// <summary>Stands for no lesson, and for no step of one.</summary>
    protected const int None = -1;

    /// <summary>Seconds for the sounds of a scene to fade.</summary>
    const float FadeSeconds = 0.2f;

    /// <summary>The names of the windows in which scenes may show their texts.</summary>
    static readonly string[] windowBase = ["BaseWindow"];

    /// <summary>The commands that scripts can give on any screen, by name. Cell 2 is the first argument, as the name is cell 1.</summary>
    static readonly Dictionary<string, Action<StoryBridge, StoryLine>> CommonCommands = new()
    {
        ["PresetSkip"] = (bridge, line) => bridge.strPresetScenario = line.Cell(2),
        ["StopScenarioSkip"] = (bridge, _) => bridge.advEngine.IsSkipping = false,
        ["SetPlayerName"] = (_, _) => { }, // scenes know it from their start
        ["ReturnToGame"] = (bridge, _) => bridge.advEngine.End(),

        ["ShowVerticalWin"] = Narrate,
        ["ShowVerticalWinVoice"] = Narrate,
        ["HideVerticalWin"] = (bridge, _) => bridge.RunPage(bridge.HideVerticalWin()),

        ["ResetBattleScene"] = (bridge, _) => bridge.Battle?.AllDamZero(false),
        ["BattleDamZeroOn"] = (bridge, _) => bridge.Battle?.AllDamZero(true),
        ["BattleDamZeroOff"] = (bridge, _) => bridge.Battle?.AllDamZero(false),

        ["BgmSoundOn"] = (bridge, _) => bridge.Sounds?.SwitchMusic(true),
        ["BgmSoundOff"] = (bridge, _) => bridge.Sounds?.SwitchMusic(false),
        ["BattleSoundOn"] = (bridge, _) => bridge.Sounds?.SwitchBattle(true),
        ["BattleSoundOff"] = (bridge, _) => bridge.Sounds?.SwitchBattle(false),
        // The fade time of music is in cell 6. Nothing reads the cells between.
        ["PlayBGM"] = (_, line) => BGMMgr.Instance.PlayScenarioBGM(line.Cell(2), fadetime: line.CellFloat(6)),
        ["StopBGM"] = (_, line) => BGMMgr.Instance.StopScenarioBGM(fadetime: line.CellFloat(6)),
        ["EndBGM"] = (_, line) => BGMMgr.Instance.EndScenarioBGM(fadetime: line.CellFloat(6)),
    };

    protected readonly StoryStage stage;

    protected StoryBridge() => stage = new(this, BackBtnPressed);

    protected abstract BattleMgr? Battle { get; }
    protected abstract SoundSwitches? Sounds { get; }

    protected StoryPlayer advEngine => stage.Player;

    public bool IsPlaying => advEngine.IsPlaying;

    /// <summary>Whether the scene is a lesson: the player turns its pages himself, and sees the game below. Those of stories turn by themselves.</summary>
    protected bool IsLesson => !advEngine.TurnsPages;

    protected override void OnStarted() => Localization();

    protected void Localization() => advEngine.Language = Global.arStrLangNameS[Global.iLanguage];

    /// <summary>Plays a scene; false if it can't begin now. That is so during a rebirth, and as long as its script isn't downloaded.</summary>
    /// <param name="bforce">Replaces a scene that plays. Otherwise the new one can't begin.</param>
    /// <param name="bclosepopup">True for a lesson: popups that are in the way are closed, and the player turns the pages.</param>
    public virtual bool PlayScenario(string scenarioname, bool bforce, bool bclosepopup = false)
    {
        var otherSceneGoesOn = IsPlaying && !bforce;
        if (otherSceneGoesOn || ReinMgr.SIsRein || Stories.Find(scenarioname) == null)
            return false;
        Log.Message("PLAY SCENARIO: " + scenarioname);
        advEngine.Jump(scenarioname);
        strPresetScenario = ""; // the scene before may have set one
        Sounds?.SwitchBattle(false);
        stage.Begin(scenarioname);
        ShowStory(on: true);
        var isLesson = bclosepopup; // only lessons close popups
        advEngine.IsSkipping = false;
        advEngine.TurnsPages = !isLesson;
        advEngine.UseWindows(windowBase);
        advEngine.Set("player_name", DataMgr.playData.PlayerName);
        stage.goBtnSkip.Active = true;
        return true;
    }

    /// <summary>Shows or hides the windows of the story and the cover below them. They are hidden while the player does what a lesson asks for.</summary>
    protected void ShowStory(bool on) => stage.goUI.Active = stage.goCover.Active = on;

    void IStoryBridge.OnDoCommand(StoryLine command)
    {
        var isKnown = Do(command);
        if (!isKnown)
            Log.Message("Unknown Message:" + command.Name);
    }

    /// <summary>Lets the script go on after each of these commands. Where it has to wait, it has a line of its own, such as "wait" or "hold".</summary>
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;

    /// <returns>Whether the command is known.</returns>
    protected virtual bool Do(StoryLine command)
    {
        if (!CommonCommands.TryGetValue(command.Name, out var act))
            return false;
        act(this, command);
        return true;
    }

    /// <summary>For the content check, which reads the scripts.</summary>
    protected static IEnumerable<string> CommonNames => CommonCommands.Keys;

    /// <summary>Gives the screen back to the player, whatever has ended the scene.</summary>
    void IStoryBridge.OnEndScenario()
    {
        Log.Message("OnEndScenario");
        stage.End();
        advEngine.StopSounds(FadeSeconds);
        ShowStory(on: false);
        Sounds?.SwitchMusic(true);
        BGMMgr.Instance.EndScenarioBGM(fadetime: 0);
        OnEnded();
    }

    /// <summary>Lets the game below go on, and be heard again.</summary>
    protected abstract void OnEnded();
}
