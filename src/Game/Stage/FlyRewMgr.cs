using Engine;

namespace Game;

/// <summary>Rewards that fly by.</summary>
public partial class FlyRewMgr : Node
{
    public static FlyRewMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization() => curMgr?.Localization();
    public static void SShowRewAds() => curMgr?.ShowRewAds();
    public static void SGetReward() => curMgr?.GetReward();
    public static void SNoReward() => curMgr?.NoReward();

    partial void Localization();
    partial void ShowRewAds();
    partial void GetReward();
    partial void NoReward();
}
