using Engine;

namespace Game;

/// <summary>Fetches the optional packs that a player did without at first, and returns to the game.</summary>
public sealed class DownloadMgr : PackScreen
{
    public static void SForceStopCoroutines() => Scenes.Find<DownloadMgr>()?.StopRoutines();

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        BGMMgr.Instance.ResetBGM();
        Run(goPanelTips.ShowTips());
        Run(InTurn(SaveConAssetBundleOnDisk, () => FillBar(1), OpenGameScene));
        CoverSceneMgr.Instance.CoverOffManual();
        i_Loading -= 100;
    }

    /// <summary>The player came for them, so an earlier refusal doesn't count.</summary>
    protected override bool Offers(int[] answers) => answers.Any(answer => answer >= 0);

    protected override float ErrorPause => 5;

    protected override (float From, float To) DownloadPart => (0.05f, 0.7f);

    /// <summary>Back to the game without them; that is no refusal of the packs.</summary>
    protected override void CloseDataDownNotDown() => (iDownload, goPpDataDown.Active) = (-1, false);

    protected override void PressBack()
    {
        if (goPpDataDown.Active)
            CloseDataDownNotDown();
    }
}
