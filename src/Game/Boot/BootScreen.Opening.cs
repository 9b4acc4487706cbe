using System.Collections;
using Engine;

namespace Game;

/// <summary>The change to the game screen.</summary>
public abstract partial class BootScreen
{
    protected IEnumerator OpenGameScene()
    {
        DataMgr.LoadDBData();
        CheckHome(DataMgr.playData);
        Status = "loading_scene";
        yield return null;
        (AdvConnectMgr.OPEN_NOTICE, SpDgMgr.OPEN_SPDG, GameUIMgr.B_SubScene) = (true, false, false);
        var load = Scenes.Load("GameScene", hold: true);
        while (load.Progress <= 0.88f)
            yield return null;
        yield return AwaitDownloads();
        if (IsOver())
            yield break;
        BGMMgr.Instance.StopBGM(0.3f, true);
        Count(AnalyticsMgr.EventOpenGameScene);
        load.IsHeld = false;
    }

    /// <summary>The last moment for what the game wouldn't open well without.</summary>
    protected virtual IEnumerator AwaitDownloads() { yield break; }

    /// <summary>The home screen shows nobody whose pictures are missing.</summary>
    static void CheckHome(sPlayData player)
    {
        var store = DataMgr.Instance;
        if (player.IndexChar >= 0 && !store.HaveAssetIndex(DataMgr.CharIDToIndex(player.IndexChar) is >= 0 and var at ? DataMgr.charDataList![at].Path : ""))
            player.IndexChar = -1;
        if (player.IndexBg >= 1 && !store.HaveAssetIndexBg(DataMgr.IndexBgIDToIndex(player.IndexBg) is >= 0 and var place ? DataMgr.indexBgDataList![place].Path : ""))
            player.IndexBg = 0;
    }
}
