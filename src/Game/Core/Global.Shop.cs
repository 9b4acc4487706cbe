namespace Game;

/// <summary>Kinds of shop items and countdowns. The numbers are those of the tables.</summary>
public static partial class Global
{
    /// <summary>Where a product is sold. The first four are the tabs of the shop.</summary>
    public const int
        SHOP_TYPE_ITEM = 0,
        SHOP_TYPE_DIA = 1,
        SHOP_TYPE_PREMIUM = 2,
        SHOP_TYPE_PACK = 3,
        SHOP_TYPE_CHECK = 10, // from here on: products outside the tabs
        SHOP_TYPE_DAY = 21,
        SHOP_TYPE_WEEK = 22,
        SHOP_TYPE_LIMIT = 31,
        SHOP_TYPE_TIME_DEAL = 41;

    /// <summary>
    /// Special boosts and packs. DItem and DPack are sold each day, WItem and WPack each week, Day1 to Day14 in the first days of an account, LvUp for
    /// levels of the operator. 7Pack2 comes with a boost of rebirth points, 7Pack3 of relic points, 7Pack6 of speed. It lasts a day, or 7 or 14 where the
    /// name ends so (<see cref="PackRules"/>).
    /// </summary>
    public const int
        STYPE_SPECIAL_Quest = 0,
        STYPE_SPECIAL_Stage = 1,
        STYPE_SPECIAL_Off = 2,
        STYPE_SPECIAL_Dream = 32,
        STYPE_DIA_MONTHLY = 23001,
        STYPE_PACK_Day1 = 20012,
        STYPE_PACK_Day3 = 20013,
        STYPE_PACK_Day7 = 20014,
        STYPE_PACK_Day14 = 20015,
        STYPE_PACK_DItem1 = 20101,
        STYPE_PACK_DItem2 = 20102,
        STYPE_PACK_DItem3 = 20103,
        STYPE_PACK_DItem4 = 20104,
        STYPE_PACK_DItem5 = 20105,
        STYPE_PACK_DPack1 = 20121,
        STYPE_PACK_DPack2 = 20122,
        STYPE_PACK_DPack3 = 20123,
        STYPE_PACK_DPack4 = 20124,
        STYPE_PACK_DPack5 = 20125,
        STYPE_PACK_DPack6 = 20126,
        STYPE_PACK_DPack7 = 20127,
        STYPE_PACK_DPack8 = 20128,
        STYPE_PACK_DPack9 = 20129,
        STYPE_PACK_WItem1 = 20701,
        STYPE_PACK_WItem2 = 20702,
        STYPE_PACK_WItem3 = 20703,
        STYPE_PACK_WItem4 = 20704,
        STYPE_PACK_WItem5 = 20705,
        STYPE_PACK_WPack1 = 20721,
        STYPE_PACK_WPack2 = 20722,
        STYPE_PACK_WPack3 = 20723,
        STYPE_PACK_WPack4 = 20724,
        STYPE_PACK_WPack5 = 20725,
        STYPE_PACK_WPack6 = 20726,
        STYPE_PACK_WPack7 = 20727,
        STYPE_PACK_WPack8 = 20728,
        STYPE_PACK_WPack9 = 20729,
        STYPE_PACK_Beginner = 30801,
        STYPE_PACK_Limited = 30802,
        STYPE_PACK_Kano = 30803,
        STYPE_PACK_LvUpA = 30901,
        STYPE_PACK_LvUpB = 30902,
        STYPE_PACK_LvUpC = 30903,
        STYPE_PACK_7Pack2 = 701,
        STYPE_PACK_7Pack3 = 702,
        STYPE_PACK_7Pack6 = 705,
        STYPE_PACK_7Pack2_7 = 711,
        STYPE_PACK_7Pack3_7 = 712,
        STYPE_PACK_7Pack6_7 = 715,
        STYPE_PACK_7Pack2_14 = 721,
        STYPE_PACK_7Pack3_14 = 722,
        STYPE_PACK_7Pack6_14 = 725,
        STYPE_PACK_Monthly = 800;

    /// <summary>Timed boosts. Values below 0 aren't boosts from the shop.</summary>
    public const int
        STYPE_BOOST_AccelNotInit = -99, // not used
        STYPE_BOOST_AccelNone = -2,
        STYPE_BOOST_Accel5 = -1, // a burst of speed
        STYPE_BOOST_Accel5Abil = -11, // a burst that an ability has caused
        STYPE_BOOST_Accel2 = 0, // the slower of the two speed boosts
        STYPE_BOOST_Accel3 = 1,
        STYPE_BOOST_Prime = 2, // raises only attack, despite its name
        STYPE_BOOST_Stage2 = 3, // raises the chance to skip a stage
        STYPE_BOOST_Rein = 4, // raises rebirth points
        STYPE_BOOST_Artf = 5; // raises relic points

    /// <summary>Kinds of countdowns.</summary>
    public const int
        LT_CHAR = 0, // summons
        LT_BOOTY = 1, // relics
        LT_DG = 3, // daily dungeons
        LT_SHOP = 4,
        LT_PVP = 5,
        LT_BOOST = 6,
        LT_EVDG = 7; // event dungeon

    /// <summary>Numbers of the countdowns within each kind. Those of the boosts (B) are the numbers of <c>STYPE_BOOST_...</c></summary>
    public const int
        LT_B_Accel2 = 0,
        LT_B_Accel3 = 1,
        LT_B_Prime = 2,
        LT_B_Stage2 = 3,
        LT_B_Rein = 4,
        LT_B_Artf = 5,
        LT_CHAR_Refresh = 0,
        LT_BOOTY_Refresh = 0,
        LT_DG_Reset = 0,
        LT_DG_Join = 1,
        LT_EVDG_Join = 0,
        LT_PVP_MatchRefresh = 0,
        LTCNT_BOOST = 6; // number of boosts
}
