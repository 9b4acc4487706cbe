using Engine;

namespace Game;

/// <summary>The game's constants, one file for each subject. This file has the version, the addresses of the servers and the state of the whole run.</summary>
public static partial class Global
{
    public const int
        I_MAJOR_VER = 1,
        I_GAME_VER = 64, // the version that the server compares
        I_CLOSE_VER = 0,
        I_DETAIL_VER = 4,
        I_DB_VER = 16; // the version of the save file's tables

    /// <summary>Letter of the platform in the version text.</summary>
    public const string STR_BUILD_PLATFORM = "G";
    /// <summary>Suffix of the version text for test builds.</summary>
    public const string BUILD_TYPE = "";

    /// <summary>The version as the player reads it, such as "Ver.1.64.04G".</summary>
    public static string GetGameVersion() => $"Ver.{I_MAJOR_VER}.{I_GAME_VER}.{I_CLOSE_VER}{I_DETAIL_VER}{STR_BUILD_PLATFORM}{BUILD_TYPE}";

    static string? UserAgent;
    public static string GetUserAgent() => UserAgent ??= $"{Device.Model} / {Device.System}";

    /// <summary>Addresses of the game server and the content server in use. The version check may change them once.</summary>
    public static string PRE_URL { get => field ?? PURL_LIVE; set; }
    public static string PRE_URL_ASSET { get => field ?? AURL_LIVE; set; }

    /// <summary>True when the program runs its own server, which no other device can reach.</summary>
    public static bool HasOwnServer;

    /// <summary>Returns the key of a text about other devices, or of its variant for a program with its own server.</summary>
    public static string TextKeyForServer(string key) => HasOwnServer ? key + "_own" : key;

    // The addresses of the settings. LIVE are the usual servers, DEV those for development.
    public static string PURL_LIVE => Settings.Current.GameServer;
    public static string AURL_LIVE => Settings.Current.ContentServer;
    public static string PURL_DEV => Settings.Current.PlainGameServer;
    public static string AURL_DEV => Settings.Current.PlainContentServer;
    public static string MURL_Update => Settings.Current.UpdatePage;
    public static string MURL_Agreements => Settings.Current.TermsPage;
    public static string MURL_Policy => Settings.Current.PolicyPage;
    public static string MURL_TWPage => Settings.Current.NewsPage;
    public static string MURL_EEA => ConsentServer + "/getconfig/pubvendors";
    static string ConsentServer => Settings.Current.ConsentServer is { Length: > 0 } server ? server : PRE_URL_ASSET;

    public static string DeviceID = "";

    /// <summary>True when the program has to end: requests stop at their next step. Never reset.</summary>
    public static bool bForceQuit;

    /// <summary>True when the last attendance check found a new day.</summary>
    public static bool bFirstConnect;

    /// <summary>The current language, an index into the tables below.</summary>
    public static int iLanguage;

    public static readonly string[] arStrLangName = ["EN", "KO", "ES", "PT", "DE", "FR", "RU", "IT", "JA", "CN", "TW", "IN"];

    /// <summary>Prefixes of pictures that contain text. English has none.</summary>
    public static readonly string[] arStrLangNameSpr = [.. arStrLangName.Select(name => name == "EN" ? "" : name.ToLowerInvariant() + "_")];
    /// <summary>Names of the languages in story scripts.</summary>
    public static readonly string[] arStrLangNameS = ["English", "Korean", "ES", "PT", "DE", "FR", "RU", "IT", "Japanese", "Simplified", "Traditional", "IN"];
    /// <summary>Topics of push messages for each language.</summary>
    public static readonly string[] arStrLangTopic = [.. arStrLangName.Select(name => "lang_" + name.ToLowerInvariant())];
}
