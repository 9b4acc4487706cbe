using Engine;

namespace Game;

/// <summary>The game's fixed names and numbers, a file each subject, and the few values that hold for the whole run.</summary>
public static partial class Global
{
    public const int
        I_MAJOR_VER = 1,
        I_GAME_VER = 64, // the version that the server compares
        I_CLOSE_VER = 0,
        I_DETAIL_VER = 4,
        I_DB_VER = 16;

    /// <summary>Where the build runs, and a word for one that isn't for players.</summary>
    public const string STR_BUILD_PLATFORM = "G", BUILD_TYPE = "";

    public static string GetGameVersion() => $"Ver.{I_MAJOR_VER}.{I_GAME_VER}.{I_CLOSE_VER}{I_DETAIL_VER}{STR_BUILD_PLATFORM}{BUILD_TYPE}";

    static string? UserAgent;
    public static string GetUserAgent() => UserAgent ??= $"{Device.Model} / {Device.System}";

    /// <summary>The servers in use. The version check may move them once.</summary>
    public static string PRE_URL { get => field ?? PURL_LIVE; set; }
    public static string PRE_URL_ASSET { get => field ?? AURL_LIVE; set; }

    /// <summary>The server belongs to this program: no other device reaches it.</summary>
    public static bool HasOwnServer;

    /// <summary>The key of a text that promises other devices something, or of what holds where the server is the program's own.</summary>
    public static string Here(string key) => HasOwnServer ? key + "_own" : key;

    public static string PURL_LIVE => Settings.Current.GameServer;
    public static string AURL_LIVE => Settings.Current.ContentServer;
    public static string PURL_DEV => Settings.Current.PlainGameServer;
    public static string AURL_DEV => Settings.Current.PlainContentServer;
    public static string MURL_Update => Settings.Current.UpdatePage;
    public static string MURL_Agreements => Settings.Current.TermsPage;
    public static string MURL_Policy => Settings.Current.PolicyPage;
    public static string MURL_TWPage => Settings.Current.NewsPage;
    public static string MURL_EEA => (Settings.Current.ConsentServer is { Length: > 0 } server ? server : PRE_URL_ASSET) + "/getconfig/pubvendors";

    public static string DeviceID = "";

    /// <summary>The run must end: requests stop at their next step. Never cleared.</summary>
    public static bool bForceQuit;

    /// <summary>The last attendance check found a new day.</summary>
    public static bool bFirstConnect;

    /// <summary>The current language, an index into the four tables.</summary>
    public static int iLanguage;

    public static readonly string[] arStrLangName = ["EN", "KO", "ES", "PT", "DE", "FR", "RU", "IT", "JA", "CN", "TW", "IN"];

    /// <summary>Pictures with text in them have a prefix, but for English.</summary>
    public static readonly string[] arStrLangNameSpr = [.. arStrLangName.Select(name => name == "EN" ? "" : name.ToLowerInvariant() + "_")];
    /// <summary>Their names in stories.</summary>
    public static readonly string[] arStrLangNameS = ["English", "Korean", "ES", "PT", "DE", "FR", "RU", "IT", "Japanese", "Simplified", "Traditional", "IN"];
    public static readonly string[] arStrLangTopic = [.. arStrLangName.Select(name => "lang_" + name.ToLowerInvariant())];
}
