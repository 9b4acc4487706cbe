using Engine;

namespace Game;

/// <summary>Keys under which the device keeps settings and small marks.</summary>
public static partial class Global
{
    /// <summary>Versions of downloads: {0} is the file, {1} the language's prefix of pictures.</summary>
    public const string
        PREFS_AB = "ab_{0}",
        PREFS_EV = "ev_{1}{0}",
        PREFS_GA = "ga_{1}{0}",
        PREFS_ConAsset = "conasset",
        PREFS_AniAsset = "aniasset",
        PREFS_VoiceAsset = "voiceasset";

    public const string
        PREFS_UIK = "uik", // the signed-in user
        PREFS_PLF = "plf", // how he signed in
        PREFS_Linked = "linked", // a provider opens his game too
        PREFS_Opening = "opening", // still to be told
        PREFS_Deleted = "deleted", // before a user: the account that the server was asked to delete for him
        PREFS_GDPR = "rpdg",
        PREFS_Agree = "eerga",
        PREFS_RATE = "rrf";

    /// <summary>Push topics. "tpcall" holds a number and a text in turn.</summary>
    public const string
        PREFS_TopicAll = "tpcall",
        PREFS_TopicOSType = "tpcall",
        PREFS_TopicLang = "tpclng",
        PREFS_TopicNoti = "tpcnoti",
        PREFS_TopicNotiType = "tpcnoti";

    public const string
        PREFS_Language = "ilang",
        PREFS_BGMMute = "bgmmute",
        PREFS_SEMute = "semute",
        PREFS_VoiceMute = "voicemute",
        PREFS_PushOff = "pushoff",
        PREFS_NotibarOnOff = "NotibarOnOff",
        PREFS_KanoOnOff = "kanoonoff",
        PREFS_ChatChannel = "chatchannel",
        PREFS_ChatBlock = "chatblock";

    public const string
        PREFS_BsChAds = "bschads",
        PREFS_PartyBoss = "bschparty",
        PREFS_SkillRest = "skillrest", // the second at which each of the operator's skills is ready
        PREFS_UpdatedPvpParty = "partypvp",
        PREFS_Rules = "rulesconfirm",
        PREFS_ReturnTime = "returntime",
        PREFS_ATTEND = "attend",
        PREFS_EventFormat = "evb_{0}";

    public const string
        PREFS_Tutorial0 = "tuto0clear",
        PREFS_Tutorial1 = "tuto1clear",
        PREFS_Tutorial2 = "tuto2clear",
        PREFS_Tutorial3 = "tuto3clear",
        PREFS_Tutorial4 = "tuto4clear",
        PREFS_Tutorial5 = "tuto5clear",
        PREFS_Tutorial6 = "tuto6clear",
        PREFS_Lesson = "lesson",
        PREFS_Scene = "scene"; // of the story: the next to be told

    public const string
        PREFS_BoostAccel2 = "boostaccel2",
        PREFS_BoostAccel3 = "boostaccel3",
        PREFS_BoostPrime = "boostprime",
        PREFS_BoostStage2 = "booststage2",
        PREFS_BoostRein = "boostrein",
        PREFS_BoostArtf = "boostartf";

    public const string
        PREFS_Lastver4new = "lastver4new",
        PREFS_SawItem = "sawitem",
        PREFS_SawPremium = "sawpremium",
        PREFS_SawDia = "sawdia",
        PREFS_SawPackage = "sawpackage";

    /// <summary>How whoever sits here wants the game to speak and sound.</summary>
    static readonly string[] Choices = [PREFS_Language, PREFS_BGMMute, PREFS_SEMute, PREFS_VoiceMute, PREFS_PushOff, PREFS_NotibarOnOff];

    /// <summary>What belongs to an account or a play-through. Downloads, seen news and the day's attendance outlast it.</summary>
    static readonly string[] OfTheAccount =
    [
        PREFS_TopicAll, PREFS_TopicLang, PREFS_PLF, PREFS_Linked, PREFS_GDPR, PREFS_Agree, PREFS_UIK, PREFS_Opening, PREFS_RATE, PREFS_ChatChannel,
        PREFS_ChatBlock, PREFS_BsChAds, PREFS_Rules, PREFS_ConAsset, PREFS_ReturnTime, PREFS_UpdatedPvpParty, PREFS_Tutorial0, PREFS_Tutorial1,
        PREFS_Tutorial2, PREFS_Tutorial3, PREFS_Tutorial4, PREFS_Tutorial5, PREFS_Tutorial6, PREFS_Lesson, PREFS_Scene, PREFS_BoostAccel2,
        PREFS_BoostAccel3, PREFS_BoostPrime, PREFS_BoostStage2, PREFS_BoostRein, PREFS_BoostArtf, PREFS_PartyBoss, PREFS_KanoOnOff, PREFS_SkillRest,
    ];

    /// <summary>At a sign-out, and when an account begins anew, or the game on this device.</summary>
    /// <param name="keepsChoices">Nobody has signed out: another account has opened, perhaps on another server, and the same player may have it.</param>
    public static void ResetPrefs(bool keepsChoices = false)
    {
        foreach (var key in keepsChoices ? OfTheAccount : [.. OfTheAccount, .. Choices])
            Preferences.Delete(key);
        Preferences.Save();
    }
}
