using Engine;

namespace Game;

/// <summary>Downloads the optional packs later, when a player who declined them at first asks for them in the game, and returns to the game.</summary>
public sealed class DownloadMgr : PackScreen
{
    public static void SForceStopCoroutines() => Scenes.Find<DownloadMgr>()?.StopRoutines();

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        BGMMgr.Instance.ResetBGM();
        Run(goPanelTips.ShowTips());
        Run(RunSteps(SaveConAssetBundleOnDisk, () => FillBar(to: 1), OpenGameScene));
        CoverSceneMgr.Instance.CoverOffManual(); // the game has covered the screen for the change to this scene
        AcceptInput();
    }

    /// <summary>Offers the packs even if they were declined before, as the player has asked for them.</summary>
    protected override bool AsksPlayer(int[] states) => states.Any(state => state != Global.DOWNLOAD_DONE);

    /// <summary>Shorter than at a start, as the player waits for this list alone.</summary>
    protected override float ErrorPause => 5;

    protected override (float From, float To) DownloadPart => (0.05f, 0.7f);

    /// <summary>Returns to the game without the packs. This doesn't count as declining them.</summary>
    protected override void CloseDataDownNotDown()
    {
        iDownload = -1;
        goPpDataDown.Active = false;
    }

    protected override void PressBack()
    {
        if (goPpDataDown.Active)
            CloseDataDownNotDown();
    }
}
