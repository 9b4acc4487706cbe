/*
 * Holds the keys by which screens look up translated texts for goods, boxes, quests and level
 * gains; the values are keys, not text to show. One kind of goods can have a key in several
 * families, told apart by the prefix: goods_, goods2_, goodsc_ and goodsinfo_. The families don't
 * match entry for entry: PROM has names but no description, and TROPHY only a description. A key
 * can't be built from its constant's name or another family's key either, as GOODS_RSUMMON_SET
 * ends in "rsummon" but GOODSINFO_RSUMMON_SET in "lrsummon". GOODSINFO_EBOXES depends on its
 * order, with valid indexes from 0 (all) to 8 (ear).
 */
namespace Game;

/// <summary>Text keys that several screens use.</summary>
public static partial class Global
{
    /// <summary>Names of goods. Those that end in "X4e" are for lists of rewards.</summary>
    public const string
        GOODS_GOLD = "goods_gold",
        GOODS_DIA = "goods_dia",
        GOODS_REIN = "goods_rein",
        GOODS_PROM = "goods_prom",
        GOODS_ARTF = "goods_artf",
        GOODS_NSUMMON = "goods_nsummon",
        GOODS_SSUMMON = "goods_ssummon",
        GOODS_CSUMMON = "goods_csummon",
        GOODS_CSUMMON_SET = "goods_csummonset",
        GOODS_CSUMMON_SET_ALL = "goods_csummonseta",
        GOODS_CSUMMON_SET_LIMITED = "goods_csummonsetl",
        GOODS_CSUMMON_SET_EVENT = "goods_114239",
        GOODS_CSUMMON_NEW = "goods_csummonnewset",
        GOODS_SPSUMMON = "goods_spsummon", // a special summon
        GOODS_SRSUMMON = "goods_srsummon", // a summon of one grade
        GOODS_CSUMMON_X4e = "goods_csummonx4",
        GOODS_CSUMMON_SET_X4e = "goods_csummonsetx4",
        GOODS_CSUMMON_X4 = "goods_csummonx42",
        GOODS_CSUMMON_SET_X4 = "goods_csummonsetx42",
        GOODS_CBOOTY = "goods_cbooty",
        GOODS_CBOOTY_SET = "goods_cbootyset",
        GOODS_RSUMMON_COLLABO_SET = "goods_clrsummon",
        GOODS_RSUMMON_SET = "goods_rsummon",
        GOODS_RSUMMON_SET_ALL = "goods_rsummona",
        GOODS_RSUMMON_SET_LIMITED = "goods_rsummonl",
        GOODS_CHALLENGE_COIN = "goods_bosscoin",
        GOODS_DREAM_COIN = "goods_dreamcoin",
        GOODS_PVP_JOIN = "goods_pvpjoin",
        GOODS_ARENA_COIN = "goods_arenacoin";

    /// <summary>Names in up to two lines, for narrow places.</summary>
    public const string
        GOODS2_GOLD = "goods2_gold",
        GOODS2_DIA = "goods2_dia",
        GOODS2_REIN = "goods2_rein",
        GOODS2_PROM = "goods2_prom",
        GOODS2_ARTF = "goods2_artf",
        GOODS2_NSUMMON = "goods2_nsummon",
        GOODS2_SSUMMON = "goods2_ssummon",
        GOODS2_CSUMMON = "goods2_csummon",
        GOODS2_CSUMMON_SET = "goods2_csummonset",
        GOODS2_CSUMMON_SET_ALL = "goods2_csummonseta",
        GOODS2_CSUMMON_SET_LIMITED = "goods2_csummonsetl",
        GOODS2_CSUMMON_NEW = "goods2_csummonnewset",
        GOODS2_SPSUMMON = "goods2_spsummon",
        GOODS2_SRSUMMON = "goods2_srsummon",
        GOODS2_CSUMMON_X4 = "goods2_csummonx42",
        GOODS2_CSUMMON_SET_X4 = "goods2_csummonsetx42",
        GOODS2_CBOOTY = "goods2_cbooty",
        GOODS2_CBOOTY_SET = "goods2_cbootyset",
        GOODS2_RSUMMON_COLLABO_SET = "goods2_clrsummon",
        GOODS2_RSUMMON_SET = "goods2_rsummon",
        GOODS2_RSUMMON_SET_ALL = "goods2_rsummona",
        GOODS2_RSUMMON_SET_LIMITED = "goods2_rsummonl",
        GOODS2_CHALLENGE_COIN = "goods2_bosscoin",
        GOODS2_DREAM_COIN = "goods2_dreamcoin",
        GOODS2_PVP_JOIN = "goods2_pvpjoin",
        GOODS2_ARENA_COIN = "goods2_arenacoin";

    /// <summary>Names in colour, for goods that give a character.</summary>
    public const string
        GOODSC_SSUMMON = "goodsc_ssummon",
        GOODSC_CSUMMON = "goodsc_csummon",
        GOODSC_CSUMMON_SET = "goodsc_csummonset",
        GOODSC_CSUMMON_NEW = "goodsc_csummonnewset",
        GOODSC_SPSUMMON = "goodsc_spsummon",
        GOODSC_SRSUMMON = "goodsc_srsummon",
        GOODSC_CSUMMON_X4 = "goodsc_csummonx42",
        GOODSC_CSUMMON_SET_X4 = "goodsc_csummonsetx42";

    /// <summary>Descriptions.</summary>
    public const string
        GOODSINFO_GOLD = "goodsinfo_gold",
        GOODSINFO_DIA = "goodsinfo_dia",
        GOODSINFO_REIN = "goodsinfo_rein",
        GOODSINFO_EBOX = "goodsinfo_ebox",
        GOODSINFO_ARTF = "goodsinfo_artf",
        GOODSINFO_NSUMMON = "goodsinfo_nsummon",
        GOODSINFO_SSUMMON = "goodsinfo_ssummon",
        GOODSINFO_CSUMMON = "goodsinfo_csummon",
        GOODSINFO_CSUMMON_SET = "goodsinfo_csummonset",
        GOODSINFO_CSUMMON_SET_ALL = "goodsinfo_csummonseta",
        GOODSINFO_CSUMMON_SET_LIMITED = "goodsinfo_csummonsetl",
        GOODSINFO_CSUMMON_SET_EVENT = "goodsinfo_114239",
        GOODSINFO_CSUMMON_NEW = "goodsinfo_csummonnewset",
        GOODSINFO_SPSUMMON = "goodsinfo_spsummon",
        GOODSINFO_SRSUMMON = "goodsinfo_srsummon",
        GOODSINFO_CSUMMON_X4 = "goodsinfo_csummonx4",
        GOODSINFO_CSUMMON_SET_X4 = "goodsinfo_csummonsetx4",
        GOODSINFO_CBOOTY = "goodsinfo_cbooty",
        GOODSINFO_CBOOTY_SET = "goodsinfo_cbootyset",
        GOODSINFO_RSUMMON_COLLABO_SET = "goodsinfo_clrsummon",
        GOODSINFO_RSUMMON_SET = "goodsinfo_lrsummon",
        GOODSINFO_RSUMMON_SET_ALL = "goodsinfo_lrsummona",
        GOODSINFO_RSUMMON_SET_LIMITED = "goodsinfo_lrsummonl",
        GOODSINFO_TROPHY = "goodsinfo_trophy",
        GOODSINFO_MSTONE = "goodsinfo_mstone",
        GOODSINFO_MEYE = "goodsinfo_meye",
        GOODSINFO_SEEKTICKET = "goodsinfo_seekticket",
        GOODSINFO_CHALLENGE_COIN = "goodsinfo_bosscoin",
        GOODSINFO_DREAM_COIN = "goodsinfo_dreamcoin",
        GOODSINFO_PVP_JOIN = "goodsinfo_pvpjoin",
        GOODSINFO_ARENA_COIN = "goodsinfo_arenacoin";

    /// <summary>Descriptions of the equipment boxes, indexed by kind of box.</summary>
    public static readonly string[] GOODSINFO_EBOXES =
    [
        "goodsinfo_ebox_all", "goodsinfo_ebox_tanker", "goodsinfo_ebox_dealer", "goodsinfo_ebox_healer", "goodsinfo_ebox_weapon",
        "goodsinfo_ebox_armor", "goodsinfo_ebox_neck", "goodsinfo_ebox_ring", "goodsinfo_ebox_ear",
    ];

    /// <summary>
    /// Keys for quest messages, a general OK and the value of an effect at its next level. The
    /// three next-level keys aren't interchangeable, because each expects its number in another
    /// form, and the compiler can't notice a wrong choice since they are all plain strings. A gain
    /// of 12 points goes with STR_EfcNextLvInt, a fraction such as 0.125 with STR_EfcNextLv1, which
    /// shows it as 12.5 percent, and 12 whole percent with STR_EfcNextLvIntPer. The names of the
    /// two quest constants differ from their keys, "questneed" and "questmax", so search for both
    /// when changing a text.
    /// </summary>
    public const string
        STR_NewQuest = "msg_questneed",
        STR_NoQuest = "msg_questmax",
        STR_OK = "all_ok",
        STR_EfcNextLvInt = "all_nextlvint", // the value at the next level: a whole number
        STR_EfcNextLv1 = "all_nextlv1", // a fraction, shown in percent with decimals
        STR_EfcNextLvIntPer = "all_nextlvintp", // whole percent
        STR_PlayerSKill = "all_playerskill", // not used
        STR_SettingPS = "char_equipsetting"; // not used
}
