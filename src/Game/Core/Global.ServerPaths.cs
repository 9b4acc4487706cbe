/*
 * Builds the server's routes as compile-time constants: each joins the shared version prefix with
 * the route of one operation, so callers get a finished string without any work at run time. The
 * strings begin with a slash and hold no host, which has to be put in front before a request can
 * be sent. The groups follow the first segment after the prefix, such as info, data2, data or pvp.
 * Some names share one string, so the path alone doesn't identify the operation, and code that
 * logs or compares paths can't tell such names apart.
 */
namespace Game;

/// <summary>Paths of the game server. Where GET and POST have the same path, GET reads and POST changes.</summary>
public static partial class Global
{
    /// <summary>
    /// Holds the version segment for all groups at once, so changing it moves every route together.
    /// It ends in a slash, so routes are appended without a leading one: Api + "info/game" gives
    /// "/api/v14/info/game". Without an access modifier it is private to Global, and other classes
    /// can only use the finished constants.
    /// </summary>
    const string Api = "/api/v14/";

    /// <summary>
    /// Names and routes differ in places, so look up the constant before searching for a path:
    /// URL_PlayerName leads to info/setname, and URL_TitleScreenSet to info/index, which is
    /// separate from the data/index/ routes of URL_IndexCharSet and its neighbours.
    /// </summary>
    public const string
        URL_GameInfo = Api + "info/game",
        URL_Logout = Api + "info/logout",
        URL_ResetGDPR = Api + "info/resetgdpr",
        URL_ChangeLang = Api + "info/language",
        URL_Time = Api + "info/time",
        URL_ConstInfo = Api + "info/constant",
        URL_SystemInfo = Api + "info/system",
        URL_PlayData = Api + "info/play",
        URL_PlayerName = Api + "info/setname",
        URL_AddAccount = Api + "info/addaccount",
        URL_TitleScreenSet = Api + "info/index",
        URL_ChangeIcon = Api + "info/playericon",
        URL_ShopRefresh = Api + "info/shop";

    /// <summary>
    /// URL_AchieveStarter and URL_AchieveStarterReInit are the same string, so a switch with both
    /// as case labels wouldn't compile, and a dictionary keyed by path could hold only one entry
    /// for them. URL_Achieve, URL_DailyQuest and URL_Goal lie under achievedaily, while the starter
    /// routes and URL_Mission lie under achieve.
    /// </summary>
    public const string
        URL_DeleteAccount = Api + "data2/logout", // deletes the account. URL_Logout only reports a sign-out
        URL_Achieve = Api + "data2/achievedaily/achieve",
        URL_AchieveStarter = Api + "data2/achieve/starter",
        URL_AchieveStarterAlter = Api + "data2/achieve/starter-alter",
        URL_AchieveStarterReInit = Api + "data2/achieve/starter",
        URL_DailyQuest = Api + "data2/achievedaily/daily",
        URL_Goal = Api + "data2/achievedaily/goal",
        URL_Comeback = Api + "data2/reward/comeback",
        URL_EvDgJoin = Api + "data2/evdungeon/join",
        URL_EvDgClear = Api + "data2/evdungeon/clear",
        URL_EvDgRew = Api + "data2/evdungeon/reward",
        URL_QuestAutoDia = Api + "data2/quest/autoquestdia",
        URL_Curio = Api + "data2/curio/rewget",
        URL_AdsShow = Api + "data2/log/adsshow",
        URL_VoiceReward = Api + "data2/reward/voice",
        URL_EventRefresh = Api + "data2/event",
        URL_NoticeRefresh = Api + "data2/notice",
        URL_Mission = Api + "data2/achieve/mission",
        URL_BuyPlayerSkill = Api + "data2/opskill/buyskill",
        URL_SetPlayerSkill = Api + "data2/opskill/setskill",
        URL_ReleasePlayerSkill = Api + "data2/opskill/unsetskill";

    /// <summary>
    /// The word "all" in a gear route doesn't show which constant it belongs to: compose/all is
    /// URL_GearComposeOne, while URL_GearComposeAll and URL_GearComposeByGrade both hold
    /// stepcompose. Several mail routes differ only in their ending, such as recvcharx4 and
    /// recvcharx4set, so a shortened path can still be a valid one for another operation.
    /// </summary>
    public const string
        URL_Attend = Api + "data/attend",
        URL_CharSlot = Api + "data/char/buyslot",
        URL_CharProm = Api + "data/char/star",
        URL_CharReinUp = Api + "data/char/reinup",
        URL_CharAbilUp = Api + "data/char/abilup",
        URL_CharAbil5Up = Api + "data/char/abil5lvup",
        URL_CharAbilRelease = Api + "data/char/abilup-max",
        URL_CharSoulConvert = Api + "data/char/conv-soul",
        URL_DgRefresh = Api + "data/dungeon/refresh",
        URL_DgRefreshAds = Api + "data/dungeon/refreshads",
        URL_DgJoin = Api + "data/dungeon/join",
        URL_DgClear = Api + "data/dungeon/clear",
        URL_DgFail = Api + "data/dungeon/fail",
        URL_BootySlot = Api + "data/dungeon/buyslot",
        URL_BootyRefreshDia = Api + "data/dungeon/changebuy",
        URL_BootyRefreshAds = Api + "data/dungeon/changebuyads",
        URL_BootyRefreshFree = Api + "data/dungeon/changebuyfree",
        URL_BootyBuy = Api + "data/dungeon/buy",
        URL_BootyLvUp = Api + "data/dungeon/lvup",
        URL_BootySell = Api + "data/dungeon/sell",
        URL_ReinReturn = Api + "data/rein/return",
        URL_GetTransferKey = Api + "data/transfer/getkey",
        URL_SetTransferKey = Api + "data/transfer/setkey",
        URL_MainDaily = Api + "data/rein/maindaily", // the regular upload of the player's state
        URL_MailGetAll = Api + "data/mail/readall",
        URL_MailRecvAll = Api + "data/mail/recvall",
        URL_MailRecv = Api + "data/mail/recv",
        URL_MailRecvChar = Api + "data/mail/recvchar",
        URL_MailRecvCharSet = Api + "data/mail/recvcharset",
        URL_MailRecvCharX4Set = Api + "data/mail/recvcharx4set",
        URL_MailRecvBooty = Api + "data/mail/recvbooty",
        URL_MailRecvBootySet = Api + "data/mail/recvbootyset",
        URL_MailRecvCharRSet = Api + "data/mail/recvrandset",
        URL_ShopBuy = Api + "data/shop/itembuy",
        URL_ShopGet = Api + "data/shop/itemget",
        URL_EBoxOpen = Api + "data/gear/openebox",
        URL_GearSet = Api + "data/gear/setgear",
        URL_GearUnset = Api + "data/gear/unsetgear",
        URL_GearCompose = Api + "data/gear/compose",
        URL_GearComposeAll = Api + "data/gear/stepcompose", // not used
        URL_KanoSlot = Api + "data/kano/buyslot",
        URL_KanoKano = Api + "data/kano/kano",
        URL_KanoSayo = Api + "data/kano/sayo",
        URL_IndexCharSet = Api + "data/index/charset",
        URL_IndexBgSet = Api + "data/index/bgset",
        URL_IndexBgBuy = Api + "data/index/bgbuy",
        URL_MailRecvGRSChar = Api + "data/mail/recvrandchar",
        URL_SetGearAllByChar = Api + "data/gear/char/set",
        URL_UnsetGearAllByChar = Api + "data/gear/char/unset",
        URL_GearComposeOne = Api + "data/gear/compose/all", // all copies of one piece of gear
        URL_UnsetGearAll = Api + "data/gear/all/unset",
        URL_GearComposeByGrade = Api + "data/gear/stepcompose",
        URL_MailRecvCharX4 = Api + "data/mail/recvcharx4";

    /// <summary>
    /// The variant 1 has no number in its route: URL_CharGachaDia1 ends in dia, URL_CharGachaDia11
    /// in dia11. A route built by appending the count would therefore be right for 11 and wrong for
    /// 1. The tickets and the three events follow the same pattern.
    /// </summary>
    public const string
        URL_CharPickupRefresh = Api + "gacha/char/general/pickup",
        URL_CharGachaDia1 = Api + "gacha/char/general/dia",
        URL_CharGachaDia11 = Api + "gacha/char/general/dia11",
        URL_CharGachaN = Api + "gacha/char/ticket/n-summons",
        URL_CharGachaN11 = Api + "gacha/char/ticket/n-summons11",
        URL_CharGachaS = Api + "gacha/char/ticket/s-summons",
        URL_CharGachaS11 = Api + "gacha/char/ticket/s-summons11",
        URL_CharGachaEventA1 = Api + "gacha/char/eventa/dia",
        URL_CharGachaEventA11 = Api + "gacha/char/eventa/dia11",
        URL_CharGachaEventB1 = Api + "gacha/char/eventb/dia",
        URL_CharGachaEventB11 = Api + "gacha/char/eventb/dia11",
        URL_CharGachaEventC1 = Api + "gacha/char/eventc/dia",
        URL_CharGachaEventC11 = Api + "gacha/char/eventc/dia11";

    /// <summary>
    /// There is one route for each kind of summon, with no separate one for the variant 11.
    /// URL_CharGachaDiaRate belongs to the general summon, so its route ends in general and not in
    /// dia.
    /// </summary>
    public const string
        URL_CharGachaDiaRate = Api + "prob/general",
        URL_CharGachaNRate = Api + "prob/n-summons",
        URL_CharGachaSRate = Api + "prob/s-summons",
        URL_CharGachaEventARate = Api + "prob/eventa",
        URL_CharGachaEventBRate = Api + "prob/eventb",
        URL_CharGachaEventCRate = Api + "prob/eventc";

    /// <summary>
    /// The route of URL_CharAchGet is also the beginning of the other four, and refresh is the
    /// beginning of refresh/all. Compare whole strings here: a test with StartsWith would take
    /// URL_CharAchRefresh for URL_CharAchGet.
    /// </summary>
    public const string
        URL_CharAchGet = Api + "achieve/char",
        URL_CharAchGetAll = Api + "achieve/char/all",
        URL_CharAchBestLvRein = Api + "achieve/char/best-metric",
        URL_CharAchRefresh = Api + "achieve/char/refresh",
        URL_CharAchRefreshAll = Api + "achieve/char/refresh/all";

    /// <summary>
    /// URL_SpDgPandoraN is only a beginning: it ends in a slash, and a number has to be appended.
    /// With 25 it becomes "/api/v14/spdungeon/reward/25"; with 1 or 10 it equals URL_SpDgPandora1
    /// or URL_SpDgPandora10.
    /// </summary>
    public const string
        URL_SpDgJoin = Api + "spdungeon/join",
        URL_SpDgSave = Api + "spdungeon/save",
        URL_SpDgFail = Api + "spdungeon/fail",
        URL_SpDgClear = Api + "spdungeon/clear",
        URL_SpDgReset = Api + "spdungeon/reset",
        URL_SpDgPandora1 = Api + "spdungeon/reward/1",
        URL_SpDgPandora10 = Api + "spdungeon/reward/10",
        URL_SpDgPandoraN = Api + "spdungeon/reward/";

    /// <summary>
    /// URL_CoinShopRefresh and URL_CoinShopBuy are one string, so choosing the right constant isn't
    /// enough: the method of the request decides whether the shop is read or something is bought.
    /// </summary>
    public const string
        URL_BsChJoin = Api + "challenge/epboss/join",
        URL_BsChClear = Api + "challenge/epboss/clear",
        URL_BsChRank = Api + "challenge/epboss/ranking",
        URL_CoinShopRefresh = Api + "challenge/epboss/shop",
        URL_CoinShopBuy = Api + "challenge/epboss/shop";

    /// <summary>
    /// URL_PvpReward and URL_PvpRewardGet also share a route and depend on the method. The three
    /// requests for a match are told apart by route instead: match, matchfree and matchdia.
    /// URL_PvpPresetSave and URL_PvpPresetSelect don't share one either, as the second leads to
    /// party.
    /// </summary>
    public const string
        URL_PvpInfo = Api + "pvp/arena/info",
        URL_PvpMatch = Api + "pvp/arena/match",
        URL_PvpMatchRefresh = Api + "pvp/arena/matchfree",
        URL_PvpMatchRefreshDia = Api + "pvp/arena/matchdia",
        URL_PvpRank = Api + "pvp/arena/ranking",
        URL_PvpReward = Api + "pvp/arena/reward",
        URL_PvpRewardGet = Api + "pvp/arena/reward",
        URL_PvpBattleStart = Api + "pvp/arena/join",
        URL_PvpBattleEnd = Api + "pvp/arena/result",
        URL_PvpPresetSave = Api + "pvp/arena/preset",
        URL_PvpPresetSelect = Api + "pvp/arena/party";

    public const string
        URL_EpClear = Api + "episode/clear";

    public const string
        URL_ChatReport = Api + "chat/report";

    /// <summary>
    /// The first two names begin like URL_EventRefresh, but their routes lie under payevent, not
    /// under data2/event.
    /// </summary>
    public const string
        URL_EventItemGetDaily = Api + "payevent/getdaily",
        URL_EventItemToPointConvert = Api + "payevent/convert",
        URL_PayEventGetReward = Api + "payevent/reward";

    public const string
        URL_TimeDeal = Api + "timedeal";

    /// <summary>
    /// The counts 1 and 5 are fixed parts of the routes. Unlike URL_SpDgPandoraN, no open beginning
    /// is offered here, so another count needs its own constant.
    /// </summary>
    public const string
        URL_DreamSlotGetReward = Api + "dream-slot/1",
        URL_DreamSlotGetRewardFive = Api + "dream-slot/5",
        URL_DreamSlotDailyDreamCoint = Api + "dream-slot/coin";
}
