using Game;

namespace Server;

/// <summary>The player's progress in the conditions of achievements and missions, as far as the server knows it.</summary>
static class Progress
{
    /// <summary>The progress; -1 for what only the game counts.</summary>
    /// <param name="player">Whose progress.</param>
    /// <param name="condition">A "COND_" code.</param>
    /// <param name="minStars">Minimum number of stars, for characters that were promoted.</param>
    public static long Of(Player player, int condition, int minStars = 0) => condition switch
    {
        Global.COND_ReinStage => player.Play.StageRein,
        Global.COND_ReinCnt => player.Play.ReinCount,
        Global.COND_OpLevel => player.Play.OperatorLevel,
        Global.COND_DungeonCnt => player.Play.DgCount,
        Global.COND_CharLevel => player.Play.HighestCharLv,
        Global.COND_CharRein => player.Play.HighestCharRein,
        Global.COND_CharStar => player.Characters.Where(character => character.Level > 0).Max(character => character.CurStar),
        Global.COND_BestStage => player.Play.StageBest,
        Global.COND_AttendCnt => player.Days,
        Global.COND_CharEvoCnt => player.Characters.Count(character => character.CurStar >= minStars && character.CurStar > MasterData.Characters[character.ID].BaseStar),
        Global.COND_CharSlot => player.Play.BattleSlot - Global.CNT_BattleSlotBase,
        Global.COND_BootySlot => player.Play.BootySlot - MasterData.Constants.BOOTY_SlotMin,
        Global.COND_NameChange => player.Play.NameChange,
        Global.COND_DungeonClear => player.Play.DgWinCount,
        Global.COND_UseDia => BigInteger.ToInt64(player.Play.UseDia),
        Global.COND_EBoxCnt or Global.COND_AdsCnt or Global.COND_CharGacha or Global.COND_CharGachaDia or Global.COND_CharKano or Global.COND_CharSayo
            or Global.COND_EquipComposeMonth or Global.COND_EquipSet or Global.COND_HomeChange or Global.COND_EpClear or Global.COND_CurioGet => player.Counts[condition],
        _ => -1,
    };
}
