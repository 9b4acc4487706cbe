using Content.Art;
using Content.Tables;
using Engine;
using Game;

namespace Desktop;

/// <summary>Connects the layers at the start: folders of files, server, sound, advertisements and screens.</summary>
static class AppSetup
{
    public static string DefaultFolder { get; } = Path.Combine(
        // Without "DoNotVerify" the path is empty if the user has no such folder yet.
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Lunavere");

    public static IconArt Icon { get; } = ObjectIcons.Lantern(IconMaterial.Gold, Palette.Amber);

    /// <summary>Folder of the player's files: save file, settings, downloads and the accounts of the program's own server.</summary>
    public static string Folder { get; private set; } = DefaultFolder;

    public static void Prepare(Options options)
    {
        Memory.ReturnFreedMemory();
        Memory.LimitFontCache();
        BuiltIn.Install();
        Folder = options.Data ?? DefaultFolder;
        AtomicFile.MakePrivateFolder(Folder); // the folder has the key to the player's account
        Settings.Read(Folder);
        Preferences.Open(Path.Combine(Folder, "preferences.json"));
        SaveFile.Folder = Folder;
        Downloads.Folder = Path.Combine(Folder, "downloads");
        // Not the player's folder: 200 MB of pictures could use up his quota, and if it is on a network drive, an interruption would end the program.
        Page.SwapFolder = "/var/tmp"; // only Linux uses it
        GameWindow.NameProgram("Lunavere");
        SoundDevice.Open();
        LocalAds.ShowAd = AdScreen.Open;
        if (OperatingSystem.IsLinux())
            Services.Notifications = new DesktopNotifications("Lunavere", Icon);
        World.WindowBackground = WindowBackground.Draw;
        Label.Translate = LocalizationText.GetText;
        SettingsMgr.ReadLanguage();
        Scenes.Register(nameof(SplashScreen), () => new SplashScreen(options));
        GameScenes.Register();
        Scenes.Load(nameof(SplashScreen));
    }

    /// <param name="server">Address of the server for game, content, sign-in, chat and messages.</param>
    /// <param name="isOwnServer">Whether this program has started the server. Any other one is also reached by other devices.</param>
    /// <param name="legacyKeys">Keys of old accounts on the program's own server, by provider.</param>
    public static void Connect(string server, bool isOwnServer, Dictionary<string, string>? legacyKeys)
    {
        Global.HasOwnServer = isOwnServer;
        Downloads.TryLink = isOwnServer ? LocalContent.TryLink : null;
        Settings.Current.GameServer = Settings.Current.ContentServer = Settings.Current.PlainContentServer = server;
        Settings.Current.PlainGameServer = server + "/plain"; // takes readable JSON, for development
        Services.Connect(server, isShared: !isOwnServer, legacyKeys);
    }
}
