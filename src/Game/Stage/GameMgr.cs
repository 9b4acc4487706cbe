using Engine;

namespace Game;

/// <summary>The stage loop, and the one door through which goods come in.</summary>
public partial class GameMgr : Node
{
    public static GameMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SOfflineBattle(long totalsec) => curMgr?.OfflineBattle(totalsec);
    public static void SSetScenarioInfo() => curMgr?.SetScenarioInfo();

    partial void Localization();
    partial void OfflineBattle(long totalsec);
    partial void SetScenarioInfo();
}
