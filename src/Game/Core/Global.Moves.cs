namespace Game;

/// <summary>
/// Screens that banners, events and achievements can open, with the numbers of the tables. <see cref="GameUIMgr.GoToMove"/> opens them; those for events from
/// 200001 on are opened by <see cref="EventMgr"/>.
/// </summary>
public static partial class Global
{
    public const int
        MOVE_MOOT = 0, // opens nothing
        MOVE_QUEST = 1,
        MOVE_BATTLE = 2,
        MOVE_RECODE = 3, // the rebirth
        MOVE_CHAR = 10,
        MOVE_GACHA = 11,
        MOVE_CHARWAIT = 12, // characters who aren't in the party
        MOVE_GACHATICKET = 14,
        MOVE_GACHAEVENT = 15,
        MOVE_DUNGEON = 20,
        MOVE_BOOTY = 30,
        MOVE_SHOP_ITEM = 50,
        MOVE_SHOP_DIA = 51,
        MOVE_SHOP_PREMIUM = 52,
        MOVE_SHOP_PACK = 53,
        MOVE_SHOP_ITEM_SUB = 54,
        MOVE_INDEX = 60,
        MOVE_SPDG = 61,
        MOVE_SETTINGS = 62,
        MOVE_ATTEND = 63,
        MOVE_MAIL = 64,
        MOVE_EVDG = 65,
        MOVE_BSCH = 66,
        MOVE_BSCH_SHOP = 67,
        MOVE_DREAMSLOT = 68,
        MOVE_ACHIEVE = 70,
        MOVE_DAILYQUEST = 71,
        MOVE_MISSION = 72,
        MOVE_GOAL = 73,
        MOVE_GEAR = 80,
        MOVE_GEARSET = 81,
        MOVE_COMPOSE = 82,
        MOVE_PLAYERSKILL = 83,
        MOVE_STORAGEITEM = 84,
        MOVE_SPSHOP_DAY = 90,
        MOVE_SPSHOP_WEEK = 91,
        MOVE_SPSHOP_SPECIAL = 92,
        MOVE_SPSHOP_SPECIALLV = 93,
        MOVE_ARENA = 100,
        MOVE_ARENA_SHOP = 101,
        MOVE_CHARGE = 200001,
        MOVE_ATTENDSP = 200002,
        MOVE_EVENT_SITEM = 200050,
        MOVE_EVENT_SDIA = 200051,
        MOVE_EVENT_SPREMIUM = 200052,
        MOVE_EVENT_SPACK = 200053,
        MOVE_EVENT_SPDAY = 200090,
        MOVE_EVENT_SPWEEK = 200091,
        MOVE_EVENT_SPSPECIAL = 200092,
        MOVE_EVENT_MAYDAY = 200093; // the monthly event
}
