namespace Game;

/// <summary>The three skills: active, passive, and the one for a partner.</summary>
public partial class CharMgr
{
    /// <summary>The skill that is described in full.</summary>
    int iCurSkill;

    public void PressSkill(int skill)
    {
        iCurSkill = skill;
        SetCharSkillPp();
    }

    void SetCharSkillPp()
    {
        var character = CurChar;
        // A hero who is only shown has the active skill, once the player has him.
        var activeLevel = !bInfoShowOnly ? character.ActvLevel : character.Level >= 1 ? 1 : 0;
        var passiveLevel = bInfoShowOnly ? 0 : character.PasvLevel;
        var partnerLevel = !bInfoShowOnly && DataMgr.IsNowKano(iCurChar) ? character.KanoLevel : 0;
        (int Skill, int Level, string Closed)[] skills =
        [
            (character.ActiveSkill, activeLevel, "all_active"),
            (character.PassiveSkill, passiveLevel, "all_openatprom"),
            (character.KanoSkill, partnerLevel, "all_kano"),
        ];
        var (price, canPay) = SkillPrice(skills[iCurSkill].Level);
        Page.Skills.Show([.. skills.Select(skill => SkillOf(skill.Skill, skill.Level, skill.Closed))], iCurSkill, price, canPay);
    }

    SkillView SkillOf(int index, int level, string closed)
    {
        var skill = DataMgr.skillDataList[index];
        var power = AcPowMgr.Instance.GetTotalPercent(iCurChar, bpvp: false);
        return new(skill.Path, skill.Name, IsPassive: skill.Type == 0, level, closed,
            StringMgr.GetSkillText(index, level, power) ?? "", StringMgr.GetSkillText(index, level + 1, power) ?? "");
    }

    (string Price, bool CanPay) SkillPrice(int level)
    {
        if (!bInfoShowOnly && level >= DataMgr.constData.I_CharMaxSkillLv)
            return ("all_max", false);
        if (bInfoShowOnly || level < 1 || DataMgr.constData.arI_PRICE_CharSkill.ElementAtOrDefault(level) == 0)
            return ("-", false);
        var copies = DataMgr.constData.arI_PRICE_CharSkill[level];
        return ($"{CurChar.CharCount} / {copies}", CurChar.CharCount >= copies);
    }

    /// <summary>Only shows a message: skills can't be raised yet.</summary>
    public void BtnSkillUpPressed()
    {
        if (!bLoading)
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_prepare"), 2);
    }
}
