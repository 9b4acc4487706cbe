using System.Collections;
using Engine;

namespace Game;

/// <summary>Loads and opens the game screen.</summary>
public abstract partial class BootScreen
{
    protected IEnumerator OpenGameScene()
    {
        DataMgr.LoadDBData();
        ResetMissingHome(DataMgr.playData);
        StatusKey = "loading_scene";
        yield return null; // draws the status before the scene is created
        AdvConnectMgr.OPEN_NOTICE = true; // the game screen shows the news first
        SpDgMgr.OPEN_SPDG = false; // it opens the special dungeon only after a run there
        var load = Scenes.Load("GameScene", hold: true);
        yield return AwaitDownloads();
        PreloadHome();
        while (IsHomePreloading)
        {
            yield return null;
            PreloadHome(); // keeps open what has been loaded: pictures that no screen uses are closed after a while
        }
        if (StopIfOver())
            yield break;
        BGMMgr.Instance.StopBGM(fadetime: 0.3f);
        ReportStep(AnalyticsMgr.EventOpenGameScene);
        load.IsHeld = false;
    }

    static string HomeHero => DataMgr.CharOf(DataMgr.playData.IndexChar)?.Path ?? IndexMgr.IndexCharBase;

    static string HomePlace => PlaceAt(DataMgr.playData.IndexBg);

    protected static void PreloadHome()
    {
        var store = DataMgr.Instance;
        store.PreloadIndex(HomeHero);
        store.PreloadIndexBg(HomePlace);
        store.PreloadScreenIcons();
    }

    static bool IsHomePreloading
    {
        get
        {
            var store = DataMgr.Instance;
            return store.IsIndexPreloading(HomeHero) || store.IsIndexBgPreloading(HomePlace) || store.AreScreenIconsPreloading;
        }
    }

    /// <summary>Waits for downloads that the game should have before it opens.</summary>
    protected virtual IEnumerator AwaitDownloads() { yield break; }

    static void ResetMissingHome(sPlayData player)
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
