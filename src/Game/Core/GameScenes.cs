/*
 * Gives the engine a factory for each scene under its name, so registering creates no manager;
 * GameScene and SpGameUIMgr register themselves.
 */
using Engine;

namespace Game;

public static class GameScenes
{
    public const string Title = "MainSceneQorin";

    public static void Register()
    {
        Scenes.Register(Title, () => new MainMgr());
        Scenes.Register("ReloadScene", () => new ReloadMgr());
        Scenes.Register("DownloadScene", () => new DownloadMgr());
        Scenes.Register("LogoutScene", () => new LogoutMgr());
        GameScene.Register();
        SpGameUIMgr.Register();
    }
}
