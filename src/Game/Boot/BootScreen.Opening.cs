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
        (AdvConnectMgr.OPEN_NOTICE, SpDgMgr.OPEN_SPDG) = (true, false);
        var load = Scenes.Load("GameScene", hold: true);
        while (load.Progress <= 0.88f)
            yield return null;
        yield return AwaitDownloads();
        while (ExpectHome())
            yield return null;
        if (IsOver())
            yield break;
        BGMMgr.Instance.StopBGM(0.3f, true);
        Count(AnalyticsMgr.EventOpenGameScene);
        load.IsHeld = false;
    }

    /// <summary>Has the home read that the game will open with.</summary>
    /// <returns>Whether some of it is still on its way.</returns>
    protected static bool ExpectHome()
    {
        var (store, hero, place) = (DataMgr.Instance, DataMgr.CharOf(DataMgr.playData.IndexChar)?.Path ?? IndexMgr.IndexCharBase, PlaceAt(DataMgr.playData.IndexBg));
        store.ExpectIndex(hero);
        store.ExpectIndexBg(place);
        store.ExpectScreenIcons();
        return store.IsIndexExpected(hero) || store.IsIndexBgExpected(place) || store.AreScreenIconsExpected;
    }

    /// <summary>The last moment for what the game wouldn't open well without.</summary>
    protected virtual IEnumerator AwaitDownloads() { yield break; }

    /// <summary>The home screen shows nobody whose pictures are missing.</summary>
    static void CheckHome(sPlayData player)
    {
        var store = DataMgr.Instance;
        if (player.IndexChar >= 0 && !store.HaveAssetIndex(DataMgr.CharOf(player.IndexChar)?.Path ?? ""))
            player.IndexChar = -1;
        if (player.IndexBg >= 1 && !store.HaveAssetIndexBg(PlaceAt(player.IndexBg)))
            player.IndexBg = 0;
    }

    static string PlaceAt(int id) => DataMgr.IndexBgIDToIndex(id) is >= 0 and var at ? DataMgr.indexBgDataList![at].Path : "";
}
