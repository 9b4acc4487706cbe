using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Packs that were still being made when the game opened: a new player shouldn't wait for what the first evening doesn't show. They come
/// beside the game, unasked, from the program's own server.
/// </summary>
static class LatePacks
{
    const float Pause = 5;

    public static IEnumerator Bring()
    {
        HostRecord<ABInfoListCon> list;
        do
        {
            yield return new WaitForRealSeconds(Pause);
            list = new(Downloads.AddressOf(Global.INFO_ConAssetBundle));
            yield return list.Load();
        }
        while (list.Text == "");
        if (list.Record == null)
            yield break; // the next start says so
        HostRecord<ABInfoList> sub = new(Downloads.AddressOf(Global.INFO_SubAssetBundle));
        yield return sub.Load();
        DataMgr.subABList = sub.Record ?? DataMgr.subABList;
        foreach (var pack in new[] { DataMgr.conAsset, DataMgr.aniAsset, DataMgr.voiceAsset })
        {
            pack.Check(list.Record);
            Fetch fetch = new(pack.Missing!);
            yield return fetch.Run(SingleMgr.Instance);
            if (fetch.Fault != null)
                yield break;
            pack.Finish();
        }
        yield return new Fetch(DataMgr.MissingSubAsset).Run(SingleMgr.Instance);
        SpDgMgr.SSetSpDgStage(); // its rooms may be open, and have had no pictures
        DataMgr.Instance.ReInitAssetVoice();
    }
}
