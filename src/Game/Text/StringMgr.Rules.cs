using static Game.Global;

namespace Game;

/// <summary>Texts for effects, skills, conditions and chances.</summary>
public static partial class StringMgr
{
    /// <summary>The value of an effect for its text: a fraction, which the text shows in percent. Chances come ten times as high, see BonusMgr.</summary>
    static float ShownValueOf(int effect, float value) => effect switch
    {
        EFC_IndexIncCrtRate or EFC_IndexIncCrtRateAll or EFC_IndexIncAvoid or EFC_IndexIncAvoidAll or EFC_IndexGameSpd5 or EFC_IndexStage2
            or EFC_IndexIncRewRateBsCh => value / 10,
        EFC_IndexDecMonLevel => (int)(value * 100 + 0.4f), // a number of levels, which comes as 0.03 for 3
        _ => value,
    };

    /// <summary>The text of an effect, null when there is no such effect.</summary>
    public static string? GetEfcText(int iefctype, float fvalue)
        => iefctype >= 0 && iefctype < arEFC_Text.Length ? LocalizationText.GetText(arEFC_Text[iefctype], ShownValueOf(iefctype, fvalue)) : null;

    /// <summary>The text of an effect, and below it what the next level brings.</summary>
    public static string? GetAbilText(int iefctype, float fvalue, float fnextvalue, bool bmaxlevel)
    {
        var text = GetEfcText(iefctype, fvalue);
        if (text is null || bmaxlevel)
            return text;
        var nextKey = iefctype == EFC_IndexDecMonLevel ? STR_EfcNextLvInt : STR_EfcNextLv1;
        return text + BREAKLINE + LocalizationText.GetText(nextKey, ShownValueOf(iefctype, fnextvalue));
    }

    /// <summary>The text of a shop item with levels: what it brings now, and below it what the next level brings.</summary>
    /// <param name="basedesc">The item's description in the current language.</param>
    /// <param name="bnextlv">Whether to add the line for the next level.</param>
    public static string GetShopEfcText(int itemtype, int isubtype, string basedesc, int ibasevalue, int iaddvalue, int ilevel, int imaxlevel, bool bnextlv)
    {
        int value = ibasevalue + iaddvalue * ilevel;
        bool hasNext = ilevel < imaxlevel && bnextlv;
        // At level 0 the player doesn't have the item yet, and "-" can stand in place of its base value: always for the errand helper, for others if the line
        // for the next level follows. At present no other item has a base value.
        bool isErrandHelper = itemtype == TYPE_SPECIAL && isubtype == STYPE_SPECIAL_Quest;
        bool hidesBaseValue = isErrandHelper || (ibasevalue >= 1 && hasNext);
        var text = Fill(basedesc, ilevel <= 0 && hidesBaseValue ? "-" : value);
        if (!hasNext)
            return text;
        bool isPercent = (itemtype, isubtype) is (TYPE_SPECIAL, STYPE_SPECIAL_Stage or STYPE_SPECIAL_Off)
            or (TYPE_INCEFC, EFC_IndexIncReinPoint or EFC_IndexIncArtfPoint);
        return text + BREAKLINE + LocalizationText.GetText(isPercent ? STR_EfcNextLvIntPer : STR_EfcNextLvInt, value + iaddvalue);
    }

    /// <summary>The text of a condition, null when there is no such condition.</summary>
    public static string? GetCondText(int condindex, BigInteger condvalue)
    {
        if (condindex < 0 || condindex >= arStr_Cond.Length)
            return null;
        var value = condindex == COND_ReinPoint ? condvalue.ToStringFormat(0) : condvalue.ToStringFormatComma();
        return LocalizationText.GetText(arStr_Cond[condindex], value);
    }

    /// <summary>The skill's description with its values at that level. Null when there is no such skill, or when its text can't be filled.</summary>
    /// <param name="facpow">The character's own skill power.</param>
    public static string? GetSkillText(int iskillindex, int iskilllevel, float facpow)
    {
        if (DataMgr.skillDataList?.ElementAtOrDefault(iskillindex) is not { } skill)
            return null;
        int steps = Math.Max(iskilllevel - 1, 0);
        float first = skill.BaseValueF[0] + skill.IncValueF[0] * steps, second = skill.BaseValueF[1] + skill.IncValueF[1] * steps;
        // The values of the placeholders {0} to {7}.
        return TryFill(LocalizationText.GetText(skill.Con),
        [
            first,
            second,
            skill.BaseTime + skill.IncTime * steps,
            skill.ReuseTime,
            skill.BaseValueI[0] + skill.IncValueI[0] * steps,
            skill.BaseValueI[1] + skill.IncValueI[1] * steps,
            first + facpow,
            second + facpow,
        ]);
    }

    /// <summary>The chance to summon a character with <paramref name="istar"/> stars.</summary>
    /// <param name="igachatype">The kind of summon, such as <see cref="CharMgr.NSummons"/>.</param>
    /// <param name="ieventtype">The type of the event. It counts only for summons in an event.</param>
    public static string GetGachaRate(int istar, int igachatype, int ieventtype)
    {
        // The tables hold the chance, in thousandths, of getting at most so many stars.
        var cumulativeChances = (igachatype, ieventtype) switch
        {
            (CharMgr.NSummons, _) => DataMgr.constData.ar_GachaRateN,
            (CharMgr.SSummons, _) => DataMgr.constData.ar_GachaRateS,
            (CharMgr.EventSummons, CharMgr.EventB) => DataMgr.constData.ar_GachaRateEventB,
            (CharMgr.EventSummons, CharMgr.EventC) => DataMgr.constData.ar_GachaRateEventC,
            (CharMgr.EventSummons, _) => DataMgr.constData.ar_GachaRateEventA,
            _ => DataMgr.constData.ar_GachaRateDia,
        };
        return Numbers.Text($"{(cumulativeChances[istar] - cumulativeChances[istar - 1]) / 1000f:#,0.00%}");
    }

    /// <summary>The label of a button that opens a screen, null when the screen has none.</summary>
    public static string? GetGoToText(int imovetype)
    {
        var key = imovetype switch
        {
            MOVE_MOOT => "goto_moot",
            MOVE_QUEST => "goto_quest",
            MOVE_BATTLE => "goto_battle",
            MOVE_RECODE => "goto_recode",
            MOVE_CHAR => "goto_char",
            MOVE_GACHA or MOVE_GACHATICKET or MOVE_GACHAEVENT => "goto_gacha",
            MOVE_CHARWAIT => "goto_charwait",
            MOVE_DUNGEON => "goto_dungeon",
            MOVE_BOOTY => "goto_booty",
            MOVE_SHOP_ITEM => "goto_shopitem",
            MOVE_SHOP_DIA => "goto_shopdia",
            MOVE_SHOP_PREMIUM => "goto_shoppre",
            MOVE_SHOP_PACK => "goto_shoppack",
            MOVE_INDEX or MOVE_MAIL => "goto_index", // the home screen has the button of the mailbox
            MOVE_SPDG => "goto_spdg",
            MOVE_SETTINGS => "goto_settings",
            MOVE_ATTEND => "goto_attend",
            MOVE_EVDG => "goto_evdg",
            MOVE_BSCH => "goto_bsch",
            MOVE_BSCH_SHOP => "goto_bschshop",
            MOVE_ACHIEVE => "goto_achieve",
            MOVE_DAILYQUEST => "goto_dailyquest",
            MOVE_MISSION => "goto_mission",
            MOVE_GOAL => "goto_goal",
            MOVE_GEAR => "goto_gear",
            MOVE_GEARSET => "goto_gearset",
            MOVE_COMPOSE => "goto_compose",
            MOVE_PLAYERSKILL => "goto_playerskill",
            MOVE_STORAGEITEM => "goto_storageitem",
            MOVE_SPSHOP_DAY => "goto_spshopday",
            MOVE_SPSHOP_WEEK => "goto_spshopweek",
            MOVE_SPSHOP_SPECIAL or MOVE_SPSHOP_SPECIALLV => "goto_spshopspecial",
            _ => null,
        };
        return key is null ? null : LocalizationText.GetText(key);
    }
}
