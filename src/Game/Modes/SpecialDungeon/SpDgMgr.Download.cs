using System.Collections;

namespace Game;

/// <summary>The pictures of the special dungeon, which are downloaded when the player opens it for the first time.</summary>
public partial class SpDgMgr
{
    /// <summary>Whether pictures are missing, and have to be downloaded first.</summary>
    public static bool IsNewSpDg() => DataMgr.MissingSubAsset.Length > 0;

    public void DownloadSpAsset() => Run(SpAssetDownload());

    IEnumerator SpAssetDownload()
    {
        var hold = CoverMgr.TakeHold();
        BundleDownloader fetch = new(DataMgr.MissingSubAsset);
        yield return fetch.Run(this);
        hold.Release();
        if (fetch.Fault is { } fault)
        {
            Screen.OpenPopup1Button(fault.Text);
            yield break;
        }
        DataMgr.Instance.UnloadSpDungeonForce(); // closes the old files; the next use opens the new ones
        SetSpDg();
        Screen.OpenPanelSpDgForce();
    }
}
