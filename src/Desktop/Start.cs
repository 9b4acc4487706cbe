using Content.Tables;
using Engine;
using Game;

namespace Desktop;

/// <summary>Joins the layers: where files live, which server is asked, what makes sound.</summary>
static class Start
{
    /// <summary>Where everything lies that nobody named another place for.</summary>
    public static string Home { get; } = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Lunavere");

    /// <summary>The player's own: save file, settings, downloads, and the server's players.</summary>
    public static string Folder { get; private set; } = Home;

    public static void Prepare(Options options)
    {
        Memory.GiveBackLarge();
        Memory.ForgetLetterings();
        BuiltIn.Install();
        Folder = options.Data ?? Home;
        SafeFile.MakePrivate(Folder); // the key to the player's account lies in there
        Settings.Read(Folder);
        Preferences.Open(Path.Combine(Folder, "preferences.json"));
        (SaveFile.Folder, Downloads.Folder) = (Folder, Path.Combine(Folder, "downloads"));
        Page.RestingPlace = Folder;
        SoundDevice.Open();
        LocalAds.Screen = AdScreen.Open;
        World.Surroundings = Surroundings.Draw;
        Label.Translate = LocalizationText.GetText;
        SettingsMgr.ReadLanguage();
        Scenes.Register(nameof(Opening), () => new Opening(options));
        GameScenes.Register();
        Scenes.Load(nameof(Opening));
    }

    /// <param name="server">Answers for game, content, sign-in, chat and messages.</param>
    /// <param name="keys">Of accounts that the program's own server knows by name; nothing for another server, which other devices reach too.</param>
    public static void Connect(string server, Dictionary<string, string>? keys)
    {
        Global.HasOwnServer = keys != null;
        Settings.Current.GameServer = Settings.Current.ContentServer = Settings.Current.PlainContentServer = server;
        Settings.Current.PlainGameServer = server + "/plain";
        Services.Connect(server, keys);
    }
}
