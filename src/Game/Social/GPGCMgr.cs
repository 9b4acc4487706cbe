namespace Game;

/// <summary>Achievements and rankings of a phone's games platform. A desktop has none, so nothing happens.</summary>
public static class GPGCMgr
{
    public static void SSignIn() { }
    public static void SShowAchUI() { }
    public static void SShowLBUI() { }
    public static void SUnlockAchEP(int iep) { }
    public static void SReportLBStage(long istage) { }
}
