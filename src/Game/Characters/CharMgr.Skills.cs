namespace Game;

/// <summary>The three skills: active, passive, and the one for a partner.</summary>
public partial class CharMgr
{
    int iCurSkill;

    public void PressSkill(int skill)
    {
        iCurSkill = skill;
        SetCharSkillPp();
    }

    void SetCharSkillPp()
    {
        var character = CurChar;
        int activeLevel, passiveLevel = 0, partnerLevel = 0;
        if (bInfoShowOnly) // then only the active skill is open, and only if the player has the hero
            activeLevel = character.Level >= 1 ? 1 : 0;
        else
        {
            activeLevel = character.ActvLevel;
            passiveLevel = character.PasvLevel;
            if (DataMgr.IsNowKano(iCurChar))
                partnerLevel = character.KanoLevel;
        }
        SkillView[] skills =
        [
            ViewOfSkill(character.ActiveSkill, activeLevel, lockedKey: "all_active"),
            ViewOfSkill(character.PassiveSkill, passiveLevel, lockedKey: "all_openatprom"),
            ViewOfSkill(character.KanoSkill, partnerLevel, lockedKey: "all_kano"),
        ];
        var (price, canPay) = SkillPrice(skills[iCurSkill].Level);
        Page.Skills.Show(skills, iCurSkill, price, canPay);
    }

    SkillView ViewOfSkill(int index, int level, string lockedKey)
    {
        var skill = DataMgr.skillDataList[index];
        var activeSkillBonus = AcPowMgr.Instance.GetTotalPercent(iCurChar, bpvp: false);
        return new(skill.Path, skill.Name, IsPassive: skill.Type == Global.SKILL_PASV, level, lockedKey,
            StringMgr.GetSkillText(index, level, activeSkillBonus) ?? "", StringMgr.GetSkillText(index, level + 1, activeSkillBonus) ?? "");
    }

    /// <summary>The price of the next level as <see cref="HeroSkills.Show"/> takes it.</summary>
    (string Price, bool CanPay) SkillPrice(int level)
    {
        if (bInfoShowOnly)
            return ("-", false);
        if (level >= DataMgr.constData.I_CharMaxSkillLv)
            return ("all_max", false);
        var copies = DataMgr.constData.arI_PRICE_CharSkill.ElementAtOrDefault(level);
        if (level < 1 || copies == 0) // locked, or the table has no price
            return ("-", false);
        return ($"{CurChar.CharCount} / {copies}", CurChar.CharCount >= copies);
    }

    /// <summary>Only shows a message: skills can't be raised yet.</summary>
    public void BtnSkillUpPressed()
    {
        if (!bLoading)
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_prepare"), ftime: 2);
    }
}
