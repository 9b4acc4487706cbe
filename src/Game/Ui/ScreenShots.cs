using Engine;

namespace Game;

/// <summary>The game screen in its menus, with a player in the middle of the game.</summary>
public static class ScreenShots
{
    public static IEnumerable<Shot> All =>
    [
        Shot("home", _ => { }),
        Shot("errands", screen => screen.GoToQuest()),
        Shot("heroes", screen => screen.GoToChar()),
        Shot("dungeons", screen => screen.BtnBotMenuPressed(GameUIMgr.Menu_Dg)),
        Shot("relics", screen => screen.GoToBooty()),
        Shot("shop", screen => screen.GoToShopItem()),
        Shot("summons", screen => screen.GoToGacha()),
        Shot("away", screen => screen.OpenPopupMsgTime(49_560, 1284, 1500, 1.65f, "845.3B", "32.1B", "1.54T")),
        Shot("gift", screen => screen.OpenPopupFlyRew(Global.TYPE_DIA, "x30", "x10")),
        Shot("gift-taken", screen => screen.OpenPopupFlyRewGet(Global.TYPE_DIA, "x30")),
        Shot("notice", screen => screen.GoToForum()),
    ];

    static Shot Shot(string name, Action<GameUIMgr> open) => new("screen/" + name, () =>
    {
        SamplePlayer();
        var screen = GameScene.Make();
        screen.Later(() => open(screen));
        return screen;
    });

    static void SamplePlayer()
    {
        DataMgr.SetDBMgr(new());
        DataMgr.LoadDBData();
        var player = DataMgr.playData;
        (player.PlayerName, player.OperatorLevel, player.Stage, player.StageBest) = ("Aurelia", 128, 1284, 1284);
        (player.GameGold, player.GameDia, player.GameReinPoint, player.GameArtfPoint) = (new("845300000000"), 12480, 8420, 1310000);
        player.ChallengeCoin = 640;
        DataMgr.equipData.ABox = 3;
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
    }
}
