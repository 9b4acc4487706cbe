using static Game.Global;

namespace Game;

/// <summary>How much of some goods the player has, where they come from and what they are for.</summary>
/// <param name="Have">The amount as a text.</param>
/// <param name="Get">The screen where they are found: one of <c>Global.MOVE_...</c>, or -1 if no button leads there, and the key of its name.</param>
/// <param name="Use">The same for where they are spent.</param>
readonly record struct GoodsWays(string Have, (int Move, string Key) Get, (int Move, string Key) Use)
{
    /// <summary>Null for goods that have no place of their own.</summary>
    public static GoodsWays? Of(int type, int subtype)
    {
        var player = DataMgr.playData;
        return type switch
        {
            TYPE_GOLD => new(player.GameGold.ToStringFormat(0), (MOVE_QUEST, "all_quest"), (MOVE_CHAR, "moveto_lvup")),
            TYPE_DIA => new(player.GameDia.ToStringFormatComma(), (MOVE_SHOP_DIA, "all_shop"), (MOVE_GACHA, "char_summon")),
            TYPE_REIN => new(player.GameReinPoint.ToStringFormat(0), (MOVE_RECODE, "all_return"), (MOVE_CHARWAIT, "moveto_reinup")),
            TYPE_EBOX => new(Digits(DataMgr.equipData.Boxes.ElementAtOrDefault(subtype)), (MOVE_DUNGEON, "all_dungeon"), (MOVE_STORAGEITEM, "moveto_stritem")),
            TYPE_ARTF => new(player.GameArtfPoint.ToStringFormat(0), (MOVE_DUNGEON, "all_dungeon"), (MOVE_BOOTY, "all_relic")),
            TYPE_NSUMMON => new(Digits(player.NSummons), (MOVE_SPSHOP_DAY, "sppack_name"), (MOVE_GACHATICKET, "char_summon")),
            TYPE_SSUMMON => new(Digits(player.SSummons), (MOVE_SPSHOP_WEEK, "sppack_name"), (MOVE_GACHATICKET, "char_summon")),
            TYPE_CSUMMON => subtype == 5 ? ByMail(MOVE_BSCH_SHOP, "bsch_shop") : ByMail(MOVE_EVDG, "moveto_event"),
            TYPE_CSUMMON_SET => DataMgr.GetIdSetType(subtype) == DataMgr.SetOfEvent
                ? ByMail(MOVE_INDEX, "moveto_event")
                : ByMail(MOVE_SPSHOP_SPECIAL, "sppack_name"),
            TYPE_GRADE_RANDOM_SUMMONS => subtype == (int)RangeGrade.Grade5 ? ByMail(MOVE_ATTEND, "all_attend") : ByMail(MOVE_MISSION, "all_achievement"),
            TYPE_CSUMMON_X4 or TYPE_CSUMMON_SET_X4 => ByMail(MOVE_SPSHOP_SPECIAL, "sppack_name"),
            TYPE_CBOOTY or TYPE_CBOOTY_SET => ByMail(MOVE_SHOP_PACK, "all_shop"),
            TYPE_RSUMMON_COLLABO_SET => ByMail(MOVE_SPDG, "moveto_spdg"),
            TYPE_RSUMMON_SET => DataMgr.GetIdSetType(subtype) is DataMgr.SetOfAll or DataMgr.SetOfLimited
                ? ByMail(MOVE_SPDG, "moveto_spdg")
                : ByMail(MOVE_SHOP_PACK, "all_shop"),
            TYPE_TROPHY => new(Digits(player.GameTrophy), (MOVE_CHAR, "moveto_charach"), (-1, "moveto_prepare")),
            TYPE_CHALLENGE_COIN => new(Digits(player.ChallengeCoin), (MOVE_BSCH, "all_bsch"), (MOVE_BSCH_SHOP, "bsch_shop")),
            TYPE_CSUMMON_NEW => ByMail(MOVE_BSCH, "all_bsch"),
            TYPE_DREAM_COIN => new(Digits(player.DreamCoin), (MOVE_DREAMSLOT, "all_dreambubble"), (MOVE_DREAMSLOT, "all_dreambubble")),
            TYPE_PVP_JOIN => new(Digits(player.PvpJoin), (-1, "all_attend"), (MOVE_ARENA, "all_arena")),
            TYPE_ARENA_COIN => new(Digits(player.ArenaCoin), (MOVE_ARENA, "all_arena"), (MOVE_ARENA_SHOP, "arena_shop")),
            _ => null,
        };
    }

    /// <summary>For goods that wait in the mail until the player uses them there. The player never holds any, so the amount is always 0.</summary>
    static GoodsWays ByMail(int move, string key) => new("0", (move, key), (MOVE_MAIL, "moveto_mail"));

    /// <summary>Whether the goods wait in the mailbox, wherever they were won or bought.</summary>
    public static bool AreMailed(int type, int subtype) => Of(type, subtype)?.Use.Move == MOVE_MAIL;

    static string Digits(long count) => Numbers.Text($"{count:#,0}");
}
