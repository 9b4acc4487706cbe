using System.Collections;
using Engine;

namespace Game;

/// <summary>The ways out of the game screen. Each holds the input cover, until the next scene resets it.</summary>
public partial class GameUIMgr
{
    /// <summary>Methods that release the bundles which screens still hold. Called before the next scene is created.</summary>
    static readonly Action[] Unloads =
    [
        PvpMgr.SUnloadResources, IndexMgr.SUnloadSpine, CharMgr.SUnloadSpine, KanoMgr.SUnloadAssetKano,
    ];

    /// <summary>Blocks the input of the whole screen, popups included. Nothing shows it at present: operations hold <see cref="CoverMgr"/> instead.</summary>
    readonly Cover goCover = new() { Name = "goCover", Active = false };

    public void ShowCover() => goCover.Active = true;
    public void HideCover() => goCover.Active = false;

    public void GoToSpGameScene() => Leave(SpGameUIMgr.Scene);
    public void GoToMainScene() => Leave(GameScenes.Title);
    public void GoToReloadScene() => Leave("ReloadScene");

    /// <summary>Saves, and opens the scene for downloads, from which the player comes back.</summary>
    public void GoToDownloadScene()
    {
        BlockUntilNextScene();
        Run(MoveSceneDownload());
    }

    public void GoToLogoutScene() => LogOut(LogoutMgr.LOGOUT_SELF);

    /// <summary>Signs out to ask for consent anew.</summary>
    public void GoToLogoutSceneGDPR() => LogOut(LogoutMgr.LOGOUT_SELF, bgdpr: true);

    /// <summary>Signs out of an account that was deleted, so nothing is uploaded.</summary>
    public void GoToLogoutSceneDelete() => LogOut(LogoutMgr.LOGOUT_DELETE);

    void LogOut(int itype, bool bgdpr = false)
    {
        LogoutMgr.bGDPR = bgdpr;
        LogoutMgr.SetLogoutType(itype);
        Global.ResetPrefs();
        DataMgr.ResetSpDgPrefs();
        Leave("LogoutScene");
    }

    void Leave(string scene)
    {
        BlockUntilNextScene();
        foreach (var unload in Unloads)
            unload();
        Scenes.Load(scene);
    }

    /// <summary>Blocks the input. The next scene resets <see cref="CoverMgr"/>, and the next game screen the other two.</summary>
    void BlockUntilNextScene()
    {
        CoverMgr.CoverHold();
        i_Loading++;
        bMoveScene = true;
    }

    IEnumerator MoveSceneDownload()
    {
        if (ConnectDBMgr.curMgr is { } db)
            yield return db.CoSaveData();
        CoverSceneMgr.Instance.LoadScene("DownloadScene"); // closes all bundles itself, so Unloads isn't needed
    }
}
