using Engine;

namespace Game;

/// <summary>
/// Lets stories play over a screen: what their scripts ask of the game besides texts and sounds, the question whether to skip them, and the
/// way back. A screen adds what only it can do.
/// </summary>
public abstract partial class StoryBridge : Node, IStoryBridge
{
    protected const int None = -1;

    /// <summary>Seconds for the sounds of a scene to fade.</summary>
    const float Fade = 0.2f;

    static readonly string[] windowBase = ["BaseWindow"];

    static readonly Dictionary<string, Action<StoryBridge, StoryLine>> Common = new()
    {
        ["PresetSkip"] = (bridge, line) => bridge.strPresetScenario = line.Cell(2),
        ["StopScenarioSkip"] = (bridge, _) => bridge.advEngine.IsSkipping = false,
        ["SetPlayerName"] = (_, _) => { }, // scenes know it from their start
        ["ReturnToGame"] = (bridge, _) => bridge.advEngine.End(),

        ["ShowVerticalWin"] = Narrate,
        ["ShowVerticalWinVoice"] = Narrate,
        ["HideVerticalWin"] = (bridge, _) => bridge.Tell(bridge.HideVerticalWin()),

        ["ResetBattleScene"] = (bridge, _) => bridge.Battle?.AllDamZero(false),
        ["BattleDamZeroOn"] = (bridge, _) => bridge.Battle?.AllDamZero(true),
        ["BattleDamZeroOff"] = (bridge, _) => bridge.Battle?.AllDamZero(false),

        ["BgmSoundOn"] = (bridge, _) => bridge.Sounds?.Music(true),
        ["BgmSoundOff"] = (bridge, _) => bridge.Sounds?.Music(false),
        ["BattleSoundOn"] = (bridge, _) => bridge.Sounds?.Battle(true),
        ["BattleSoundOff"] = (bridge, _) => bridge.Sounds?.Battle(false),
        ["PlayBGM"] = (_, line) => BGMMgr.Instance.PlayScenarioBGM(line.Cell(2), line.CellFloat(6)),
        ["StopBGM"] = (_, line) => BGMMgr.Instance.StopScenarioBGM(line.CellFloat(6)),
        ["EndBGM"] = (_, line) => BGMMgr.Instance.EndScenarioBGM(line.CellFloat(6)),
    };

    protected readonly StoryStage stage;

    protected StoryBridge() => stage = new(this, BackBtnPressed);

    protected abstract BattleMgr? Battle { get; }
    protected abstract SoundSwitches? Sounds { get; }

    protected StoryPlayer advEngine => stage.Player;

    public bool IsPlaying => advEngine.IsPlaying;

    protected override void OnStarted() => Localization();

    protected void Localization() => advEngine.Language = Global.arStrLangNameS[Global.iLanguage];

    /// <summary>None begins while the evening turns back, nor before its script has come: it can be told later.</summary>
    /// <param name="bforce">Also in place of a scene that plays.</param>
    /// <param name="bclosepopup">For lessons: the player turns the pages, and nothing lies in the way.</param>
    public virtual bool PlayScenario(string scenarioname, bool bforce, bool bclosepopup = false)
    {
        if (IsPlaying && !bforce || ReinMgr.SIsRein || Stories.Find(scenarioname) == null)
            return false;
        Log.Message("PLAY SCENARIO: " + scenarioname);
        advEngine.Jump(scenarioname);
        strPresetScenario = ""; // of the scene before
        Sounds?.Battle(false);
        stage.Begin(scenarioname);
        ShowStory(true);
        (advEngine.IsSkipping, advEngine.TurnsPages) = (false, !bclosepopup);
        advEngine.UseWindows(windowBase);
        advEngine.Set("player_name", DataMgr.playData.PlayerName);
        stage.goBtnSkip.Active = true;
        return true;
    }

    /// <summary>Its windows, and the cover below them; both leave while the player does what a lesson asks for.</summary>
    protected void ShowStory(bool on) => stage.goUI.Active = stage.goCover.Active = on;

    void IStoryBridge.OnDoCommand(StoryLine command)
    {
        if (!Do(command))
            Log.Message("Unknown Message:" + command.Name);
    }

    /// <summary>Scripts say themselves where they stand still.</summary>
    void IStoryBridge.OnWait(StoryLine command) => command.Waits = false;

    /// <returns>Whether the command is known.</returns>
    protected virtual bool Do(StoryLine command)
    {
        if (!Common.TryGetValue(command.Name, out var act))
            return false;
        act(this, command);
        return true;
    }

    /// <summary>For whoever checks scripts.</summary>
    protected static IEnumerable<string> CommonNames => Common.Keys;

    /// <summary>Whatever ended the scene, the screen is the player's again.</summary>
    void IStoryBridge.OnEndScenario()
    {
        Log.Message("OnEndScenario");
        stage.End();
        advEngine.StopSounds(Fade);
        ShowStory(false);
        Sounds?.Music(true);
        BGMMgr.Instance.EndScenarioBGM(0);
        Ended();
    }

    /// <summary>The game below goes on, and is heard.</summary>
    protected abstract void Ended();
}
