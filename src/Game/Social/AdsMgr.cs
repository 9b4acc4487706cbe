using Engine;

namespace Game;

/// <summary>Rewarded advertisements.</summary>
public partial class AdsMgr : Node
{
    public static AdsMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>An advertisement is on the screen.</summary>
    public static bool B_ADS_PLAY;

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SInit() => curMgr?.Init();

    /// <param name="itype">What it pays for.</param>
    /// <param name="zonename">Its place in the game, for the reports.</param>
    /// <param name="igetrewtype">The goods, and as a text how many, also for the reports.</param>
    public static void SShowRewardAds(int adstype, int itype, string zonename, int igetrewtype, string strgetrewcnt, int irewindex1, int irewindex2)
        => curMgr?.ShowRewardAds(adstype, itype, zonename, igetrewtype, strgetrewcnt, irewindex1, irewindex2);

    partial void ShowRewardAds(int adstype, int itype, string zonename, int igetrewtype, string strgetrewcnt, int irewindex1, int irewindex2);
    partial void Init();
}
