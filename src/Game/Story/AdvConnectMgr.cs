using Engine;

namespace Game;

/// <summary>Story scenes and tutorials.</summary>
public partial class AdvConnectMgr : Node, IScreenMgr
{
    public static AdvConnectMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>The game has just been started: its news open once.</summary>
    public static bool OPEN_NOTICE;

    public static void SLocalization() => curMgr?.Localization();
    public static void SBackBtnPressed() => curMgr?.BackBtnPressed();
    public static void SCheckTutorialBooty() => curMgr?.CheckTutorialBooty();
    public static void SCheckTutorialIndex() => curMgr?.CheckTutorialIndex();
    public static void SCheckTutorialStage30() => curMgr?.CheckTutorialStage30();
    public static void SOnTutoCheck(int istep) => curMgr?.OnTutoCheck(istep);
    /// <summary>Ends the scene as its skip button does, where that one is shown.</summary>
    public static void SSkipScenario() => curMgr?.SkipScenario();
    public static void SResumeScenario() => curMgr?.ResumeScenario();
    public static void SCheckRulesConfirm() => curMgr?.CheckRulesConfirm();

    partial void Localization();
    partial void BackBtnPressed();
    partial void CheckTutorialBooty();
    partial void CheckTutorialIndex();
    partial void CheckTutorialStage30();
    partial void OnTutoCheck(int istep);
    partial void SkipScenario();
    partial void ResumeScenario();
    partial void CheckRulesConfirm();

    /// <summary>A scene plays.</summary>
    public static bool SIsPlaying => curMgr is { IsPlaying: true };

    bool IsPlaying { get; set; }

    /// <summary>Plays a scene; false when it can't begin now. None does while the evening turns back.</summary>
    public static bool SPlayScenario(string strname, bool bforce, bool bclosepopup)
    {
        var isPlaying = false;
        if (!ReinMgr.SIsRein)
            curMgr?.PlayScenario(strname, bforce, bclosepopup, ref isPlaying);
        return isPlaying;
    }

    partial void PlayScenario(string strname, bool bforce, bool bclosepopup, ref bool isPlaying);
}
