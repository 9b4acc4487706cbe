using Engine;

namespace Game;

/// <summary>
/// Story scenes and lessons on the game screen. Each begins with <see cref="PlayScenario"/>; what its script asks of the game is done here,
/// and however it ends, the player gets the screen back.
/// </summary>
public partial class AdvConnectMgr : StoryBridge, IScreenMgr
{
    public static AdvConnectMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The game has just been started: its news open once.</summary>
    public static bool OPEN_NOTICE;

    public AdvConnectMgr() => stage.goSubInput.OnClick = BtnSubInputPressed;

    public static void SLocalization() => curMgr?.Localization();
    public static void SBackBtnPressed() => curMgr?.BackBtnPressed();
    public static void SCheckTutorialBooty() => curMgr?.CheckTutorialBooty();
    public static void SCheckTutorialIndex() => curMgr?.CheckTutorialIndex();
    public static void SCheckTutorialStage30() => curMgr?.CheckTutorialStage30();
    public static void SOnTutoCheck(int istep) => curMgr?.OnTutoCheck(istep);

    /// <summary>For a rebirth, which ends a story as the player would. A lesson goes on: it may have led there.</summary>
    public static void SSkipScenario()
    {
        if (curMgr is { IsPlaying: true, iPresetTuto: None } manager)
            manager.SkipScenario();
    }

    /// <summary>A scene plays.</summary>
    public static bool SIsPlaying => curMgr is { IsPlaying: true };

    /// <summary>Plays a scene; false when it can't begin now.</summary>
    public static bool SPlayScenario(string strname, bool bforce, bool bclosepopup) => curMgr?.PlayScenario(strname, bforce, bclosepopup) == true;

    static GameUIMgr Screen => GameUIMgr.curMgr!;

    protected override BattleMgr? Battle => BattleMgr.curMgr;
    protected override SoundSwitches? Sounds => SettingsMgr.curMgr?.Sounds;

    protected override void OnCreated() => curMgr = this;

    protected override void OnStarted()
    {
        base.OnStarted();
        Screen.Story.Add(stage);
        CheckTutorial();
    }

    /// <summary>Nor over a ceremony, whose pen would write through it.</summary>
    public override bool PlayScenario(string scenarioname, bool bforce, bool bclosepopup = false)
    {
        var isReading = !bforce && Screen.IsOpenTutoPopup(); // what a lesson has to say comes to its end first
        if (KanoMgr.SbShowing || isReading || !base.PlayScenario(scenarioname, bforce, bclosepopup))
            return false;
        if (bclosepopup)
            Screen.ClosePopupOnScenario();
        return true;
    }
}
