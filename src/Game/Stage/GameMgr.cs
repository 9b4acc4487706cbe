using Engine;

namespace Game;

/// <summary>The stage loop, and the one door through which goods come in.</summary>
public partial class GameMgr : Node
{
    public static GameMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>What lies over the battle view: signs of the stage, covers, doors. It is hidden together with the view.</summary>
    public Node Hud { get; } = new() { Name = "StageHud", Top = 0, Left = 0, Right = 0, Height = 548 };

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SOfflineBattle(long totalsec) => curMgr?.OfflineBattle(totalsec);
    public static void SSetScenarioInfo() => curMgr?.SetScenarioInfo();

    /// <summary>A battle of another mode is being prepared: no way back until it stands.</summary>
    public static bool SIsSpJoining => curMgr is { IsSpJoining: true };

    /// <summary>The last stage of the furthest world is won.</summary>
    public static bool SIsEpLastStageClear => curMgr is { bEpLastStageClear: true };

    public bool IsSpJoining { get; set; }
    public bool bEpLastStageClear { get; set; }

    public static void SAddGold(BigInteger bigold) => curMgr?.AddGold(bigold);

    partial void AddGold(BigInteger bigold);
    partial void Localization();
    partial void OfflineBattle(long totalsec);
    partial void SetScenarioInfo();
}
