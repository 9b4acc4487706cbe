using System.Collections;
using Engine;

namespace Game;

/// <summary>Loads and opens the game screen.</summary>
public abstract partial class BootScreen
{
    protected IEnumerator OpenGameScene()
    {
        DataMgr.LoadDBData();
        CheckHome(DataMgr.playData);
        Status = "loading_scene";
        yield return null; // draws the status before the scene is created
        (AdvConnectMgr.OPEN_NOTICE, SpDgMgr.OPEN_SPDG) = (true, false); // shows the news, and not the special dungeon as after a run there
        var load = Scenes.Load("GameScene", hold: true);
        yield return AwaitDownloads();
        while (PreloadHome())
            yield return null;
        if (CheckOver())
            yield break;
        BGMMgr.Instance.StopBGM(fadetime: 0.3f);
        ReportStep(AnalyticsMgr.EventOpenGameScene);
        load.IsHeld = false;
    }

    /// <summary>Starts loading the pictures of the home screen in the background.</summary>
    /// <returns>True while some of them are still loading.</returns>
    protected static bool PreloadHome()
    {
        var store = DataMgr.Instance;
        var hero = DataMgr.CharOf(DataMgr.playData.IndexChar)?.Path ?? IndexMgr.IndexCharBase;
        var place = PlaceAt(DataMgr.playData.IndexBg);
        store.PreloadIndex(hero);
        store.PreloadIndexBg(place);
        store.PreloadScreenIcons();
        return store.IsIndexPreloading(hero) || store.IsIndexBgPreloading(place) || store.AreScreenIconsPreloading;
    }

    /// <summary>Waits for downloads that the game should have before it opens.</summary>
    protected virtual IEnumerator AwaitDownloads() { yield break; }

    /// <summary>Resets the home screen's character or background if its pictures are missing.</summary>
    static void CheckHome(sPlayData player)
    {
        var store = DataMgr.Instance;
        if (player.IndexChar >= 0 && !store.HaveAssetIndex(DataMgr.CharOf(player.IndexChar)?.Path ?? ""))
            player.IndexChar = -1;
        if (player.IndexBg >= 1 && !store.HaveAssetIndexBg(PlaceAt(player.IndexBg)))
            player.IndexBg = 0;
    }

    static string PlaceAt(int id)
    {
        var index = DataMgr.IndexBgIDToIndex(id);
        return index >= 0 ? DataMgr.indexBgDataList[index].Path : "";
    }
}
