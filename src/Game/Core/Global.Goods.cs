namespace Game;

/// <summary>Types of goods in rewards, prices and shop items.</summary>
public static partial class Global
{
    public const int
        TYPE_ONLYADD = -3, // not used
        TYPE_ONLYNONE = -2, // not used
        TYPE_NONE = -1,
        TYPE_GOLD = 0,
        TYPE_DIA = 1,
        TYPE_ADS = 2, // a watched advertisement as a price
        TYPE_REIN = 3, // rebirth points
        TYPE_CASH = 4, // real money
        TYPE_PROM = 5, // promotion points, for stars of characters
        TYPE_BOOST = 6, // a timed boost
        TYPE_ITEM = 7, // not used
        TYPE_PACKAGE = 8,
        TYPE_EBOX = 9, // equipment boxes
        TYPE_INCEFC = 10, // a lasting bonus on rebirth points or relic points
        TYPE_SPECIAL = 11, // a lasting bonus on errands, stages or absences
        TYPE_DUNGEON = 12, // entries into daily dungeons
        TYPE_ARTF = 13, // relic points
        TYPE_NSUMMON = 14, // tickets for normal summons
        TYPE_NSUMMON11 = 114, // eleven at once
        TYPE_SSUMMON = 15, // tickets for special summons
        TYPE_SSUMMON11 = 115, // eleven at once
        TYPE_CSUMMON = 16, // a character of the player's choice
        TYPE_CSUMMON_SET = 17, // one of a set
        TYPE_GRADE_RANDOM_SUMMONS = 18, // a random character of some grades
        TYPE_CSUMMON_X4 = 19, // a choice that gives the character four times
        TYPE_Eleven_Gachas = 20, // not used
        TYPE_CSUMMON_SET_X4 = 21,
        TYPE_CBOOTY = 22, // a relic of the player's choice
        TYPE_CBOOTY_SET = 23,
        TYPE_RSUMMON_COLLABO_SET = 24, // a random character of a set of guests
        TYPE_RSUMMON_SET = 25, // a random character of a set
        TYPE_TROPHY = 26,
        TYPE_MSTONE = 27, // never given
        TYPE_MEYE = 28, // never given
        TYPE_SEEKTICKET = 29, // never given
        TYPE_CHALLENGE_COIN = 30,
        TYPE_CSUMMON_NEW = 31, // a five-star character of the player's choice
        TYPE_DREAM_COIN = 32,
        TYPE_PVP_JOIN = 33, // tickets for the arena
        TYPE_ARENA_COIN = 34,
        TYPE_PAYEVENT_ITEM = 35; // goods of the monthly event

    /// <summary>Goods of a set can stand for a single character or relic instead. Their sub type is then one of these numbers plus its ID.</summary>
    public const int
        SUBTYPE_SUMMON_SET = 100000, // not used
        SUBTYPE_SUMMON_ID = 200000, // a character
        SUBTYPE_CBOOTY = 500000; // a relic

    /// <summary>States of a reward or collectable.</summary>
    public const int
        IHAVE_LOCK = 0, // not reached yet
        IHAVE_GET = 1, // can be claimed
        IHAVE_HAVE = 2; // claimed, or owned
}
