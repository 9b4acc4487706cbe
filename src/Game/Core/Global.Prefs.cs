using Engine;

namespace Game;

/// <summary>Keys of the preferences, which this device stores.</summary>
public static partial class Global
{
    /// <summary>Versions of downloads: {0} is the file, {1} the prefix of the pictures' language.</summary>
    public const string
        PREFS_AB = "ab_{0}",
        PREFS_EV = "ev_{1}{0}",
        PREFS_GA = "ga_{1}{0}";

    /// <summary>States of the optional packs (<see cref="AssetPack"/>).</summary>
    public const string
        PREFS_ConAsset = "conasset",
        PREFS_AniAsset = "aniasset",
        PREFS_VoiceAsset = "voiceasset";

    public const string
        PREFS_UIK = "uik", // the signed-in user
        PREFS_PLF = "plf", // how he signed in
        PREFS_Linked = "linked", // whether the account is linked to a provider
        PREFS_Opening = "opening", // set while the opening story hasn't been shown
        PREFS_Deleted = "deleted", // prefix before a user: his account that the server was asked to delete
        PREFS_GDPR = "rpdg", // the answer to the question for consent
        PREFS_Agree = "eerga", // the answer to the terms of use
        PREFS_RATE = "rrf"; // whether the player was asked for a rating

    /// <summary>
    /// Subscribed topics of push messages. "tpcall" is used for a number and a text, which overwrite each other. Both topics are then subscribed again,
    /// which does no harm.
    /// </summary>
    public const string
        PREFS_TopicAll = "tpcall",
        PREFS_TopicOSType = "tpcall",
        PREFS_TopicLang = "tpclng",
        PREFS_TopicNoti = "tpcnoti",
        PREFS_TopicNotiType = "tpcnoti"; // not used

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
        PREFS_BsChAds = "bschads", // boosts by advertisements that are left for the boss challenge
        PREFS_PartyBoss = "bschparty", // the party of the boss challenge
        PREFS_SkillRest = "skillrest", // when each of the operator's skills is ready again, in seconds
        PREFS_UpdatedPvpParty = "partypvp", // whether the party of the arena was uploaded today
        PREFS_Rules = "rulesconfirm", // whether the player has confirmed the rules
        PREFS_ReturnTime = "returntime", // when the last rebirth was
        PREFS_ATTEND = "attend", // whether the player was told that the gifts of the first day are in the mailbox
        PREFS_EventFormat = "evb_{0}"; // whether the event with this ID was seen

    /// <summary>Lessons that the player has finished, and where the story stands.</summary>
    public const string
        PREFS_Tutorial0 = "tuto0clear",
        PREFS_Tutorial1 = "tuto1clear",
        PREFS_Tutorial2 = "tuto2clear",
        PREFS_Tutorial3 = "tuto3clear",
        PREFS_Tutorial4 = "tuto4clear",
        PREFS_Tutorial5 = "tuto5clear",
        PREFS_Tutorial6 = "tuto6clear",
        PREFS_Lesson = "lesson", // the lesson that the end of the program has cut off
        PREFS_Scene = "scene"; // the next scene of the story

    /// <summary>Not written any more: earlier versions kept the boosts here.</summary>
    public const string
        PREFS_BoostAccel2 = "boostaccel2",
        PREFS_BoostAccel3 = "boostaccel3",
        PREFS_BoostPrime = "boostprime",
        PREFS_BoostStage2 = "booststage2",
        PREFS_BoostRein = "boostrein",
        PREFS_BoostArtf = "boostartf";

    /// <summary>New products of the shop: the game's version when they were last compared, and the tabs that the player has seen since.</summary>
    public const string
        PREFS_Lastver4new = "lastver4new",
        PREFS_SawItem = "sawitem",
        PREFS_SawPremium = "sawpremium",
        PREFS_SawDia = "sawdia",
        PREFS_SawPackage = "sawpackage";

    /// <summary>Choices of the person at this device, such as language and volume.</summary>
    static readonly string[] ChoiceKeys = [PREFS_Language, PREFS_BGMMute, PREFS_SEMute, PREFS_VoiceMute, PREFS_PushOff, PREFS_NotibarOnOff];

    /// <summary>
    /// Preferences that are deleted with an account. The versions of downloaded files, seen news, the day's attendance and <see cref="PREFS_TopicNoti"/> stay.
    /// <see cref="PREFS_ConAsset"/> is deleted although it is about this device's files: the next start sets it again.
    /// </summary>
    static readonly string[] AccountKeys =
    [
        PREFS_TopicAll, PREFS_TopicLang, PREFS_PLF, PREFS_Linked, PREFS_GDPR, PREFS_Agree, PREFS_UIK, PREFS_Opening, PREFS_RATE, PREFS_ChatChannel,
        PREFS_ChatBlock, PREFS_BsChAds, PREFS_Rules, PREFS_ConAsset, PREFS_ReturnTime, PREFS_UpdatedPvpParty, PREFS_Tutorial0, PREFS_Tutorial1,
        PREFS_Tutorial2, PREFS_Tutorial3, PREFS_Tutorial4, PREFS_Tutorial5, PREFS_Tutorial6, PREFS_Lesson, PREFS_Scene, PREFS_BoostAccel2,
        PREFS_BoostAccel3, PREFS_BoostPrime, PREFS_BoostStage2, PREFS_BoostRein, PREFS_BoostArtf, PREFS_PartyBoss, PREFS_KanoOnOff, PREFS_SkillRest,
    ];

    /// <summary>Deletes the preferences of the account: at a sign-out, and when an account or the game on this device starts anew.</summary>
    /// <param name="keepsChoices">True when another account opens without a sign-out, as it may belong to the same person.</param>
    public static void ResetPrefs(bool keepsChoices = false)
    {
        foreach (var key in keepsChoices ? AccountKeys : [.. AccountKeys, .. ChoiceKeys])
            Preferences.Delete(key);
        Preferences.Save();
    }
}
