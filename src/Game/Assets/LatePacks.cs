using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Downloads the packs that were still being made when the game opened: a new player shouldn't wait for what the first run doesn't show. They
/// come from the server on this machine, so the player isn't asked. Each bundle comes as soon as it is made, otherwise a summoned hero would have a
/// stand-in until the last one is.
/// </summary>
static class LatePacks
{
    /// <summary>Seconds until the next check which files are made.</summary>
    const float CheckInterval = 2;

    public static IEnumerator DownloadAll()
    {
        HostRecord<ABInfoListCon> list;
        HashSet<string> begun = [];
        do
        {
            yield return new WaitForRealSeconds(CheckInterval);
            var made = Array.FindAll(Downloads.LateBundles, file => !begun.Contains(file.Name));
            begun.UnionWith(made.Select(file => file.Name)); // one that fails is downloaded below, with all others that are missing then
            yield return new BundleDownloader(Downloads.Missing(made)).Run(SingleMgr.Instance);
            list = new(Downloads.AddressOf(Global.INFO_ConAssetBundle));
            yield return list.Load();
        }
        while (list.Text == ""); // until all files are made
        if (list.Record == null)
            yield break; // the next start tries again, and tells the player
        HostRecord<ABInfoList> sub = new(Downloads.AddressOf(Global.INFO_SubAssetBundle));
        yield return sub.Load();
        DataMgr.subABList = sub.Record ?? DataMgr.subABList;
        foreach (var pack in new[] { DataMgr.conAsset, DataMgr.aniAsset, DataMgr.voiceAsset })
        {
            pack.FindMissing(list.Record);
            BundleDownloader downloader = new(pack.Missing!);
            yield return downloader.Run(SingleMgr.Instance);
            if (downloader.Fault != null)
                yield break;
            pack.MarkComplete();
        }
        yield return new BundleDownloader(DataMgr.MissingSubAsset).Run(SingleMgr.Instance); // if one fails, the special dungeon offers it when it opens
        SpDgMgr.SSetSpDgStage(); // its stages may be open already, without their pictures
        DataMgr.Instance.ReInitAssetVoice();
    }
}
