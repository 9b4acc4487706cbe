using Engine;

namespace Game;

/// <summary>
/// Plays story scenes and lessons on the game screen. Each begins with <see cref="PlayScenario"/>. What its script asks of the game is done here, and
/// when it ends, in whatever way, the player gets the screen back.
/// </summary>
public partial class AdvConnectMgr : StoryBridge, IScreenMgr
{
    public static AdvConnectMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>True after a start, false on the return from the special dungeon. After a start the list of events opens once by itself.</summary>
    public static bool OPEN_NOTICE;

    public AdvConnectMgr() => stage.goSubInput.OnClick = BtnSubInputPressed;

    public static void SLocalization() => curMgr?.Localization();
    public static void SBackBtnPressed() => curMgr?.BackBtnPressed();
    public static void SCheckTutorialBooty() => curMgr?.CheckTutorialBooty();
    public static void SCheckTutorialIndex() => curMgr?.CheckTutorialIndex();
    public static void SCheckTutorialStage30() => curMgr?.CheckTutorialStage30();
    public static void SOnTutoCheck(int istep) => curMgr?.OnTutoCheck(istep);

    /// <summary>Skips the current story, as a rebirth begins. A lesson isn't skipped: it may have led to that rebirth.</summary>
    public static void SSkipScenario()
    {
        if (curMgr is { IsPlaying: true, iPresetTuto: None } manager)
            manager.SkipScenario();
    }

    public static bool SIsPlaying => curMgr is { IsPlaying: true };

    /// <summary>Whether a lesson plays, in which the player can press only what it points at.</summary>
    public static bool SIsTeaching => curMgr is { IsPlaying: true, IsLesson: true };

    /// <inheritdoc cref="StoryBridge.PlayScenario"/>
    public static bool SPlayScenario(string strname, bool bforce, bool bclosepopup)
        => curMgr?.PlayScenario(strname, bforce, bclosepopup) == true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override BattleMgr? Battle => BattleMgr.curMgr;
    protected override SoundSwitches? Sounds => SettingsMgr.curMgr?.Sounds;

    /// <summary>The first lesson opens a menu, whose manager has to start before.</summary>
    protected override int StartOrder => 1;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        base.OnStarted();
        Screen.Story.Add(stage);
        CheckTutorial();
    }

    /// <summary>Leaves the battle visible during a lesson. Runs after everything has moved, and before it is drawn.</summary>
    protected override void OnAfterFrame()
    {
        if (IsPlaying)
            stage.BattleHeight = IsLesson ? Screen.VisibleBattleHeight : 0;
    }

    /// <summary>Plays a scene, but not over the ceremony of a partner: the pen with which the player writes there would also draw over the story.</summary>
    public override bool PlayScenario(string scenarioname, bool bforce, bool bclosepopup = false)
    {
        var isReading = !bforce && Screen.IsOpenTutoPopup(); // the page that sums up a lesson is read first
        if (KanoMgr.SbShowing || isReading)
            return false;
        var hasBegun = base.PlayScenario(scenarioname, bforce, bclosepopup);
        if (hasBegun && bclosepopup)
            Screen.ClosePopupOnScenario();
        return hasBegun;
    }
}
