namespace Game;

/// <summary>Heals the unit or takes its health, at once or every second.</summary>
public partial class CharFSM
{
    readonly List<Global.sAutoHeal> autoIncHpList = [], autoDecHpList = [];

    /// <param name="fhealrate">Share of the full health.</param>
    public void SetHeal(float fhealrate, int iskillindex)
    {
        if (!IsFighting)
            return;
        var factor = 1f;
        foreach (var skill in passives)
            if (HealSkills.Contains(skill.UsableSkill))
                factor = skill.Values.F0; // not multiplied, see ExclusiveGroups
        var heal = Times(biHp, factor * fhealrate);
        biBtlHp += heal;
        if (biBtlHp > biHp)
            biBtlHp = biHp;
        ShowHeal(heal);
        UpdateHpBar();
        marks.Add(EffectKind.Heal, iskillindex);
        ReportHealth();
    }

    /// <summary>Heals once for each second of <paramref name="ftime"/>, the first time at once.</summary>
    public void AutoIncHp(float fpercent, float ftime, int iskillindex)
    {
        if (!IsFighting)
            return;
        autoIncHpList.Add(new() { fTime = ftime - 1, fValue = fpercent, iSkillIndex = iskillindex });
        SetHeal(fpercent, iskillindex);
        marks.Add(EffectKind.HealOverTime, iskillindex);
    }

    /// <summary>Takes a share of the full health once for each second of <paramref name="ftime"/>, the first time at once.</summary>
    public void AutoDecHp(float fpercent, float ftime, int iskillindex)
    {
        if (!IsFighting)
            return;
        autoDecHpList.Add(new() { fTime = ftime - 1, fValue = fpercent, iSkillIndex = iskillindex });
        if (SetDamagePureHpRate(fpercent))
            return;
        if (iskillindex == Global.Actv_Acid)
            marks.Play("Acid"); // the splash; the mark that stays is added next
        marks.Add(EffectKind.HarmOverTime, iskillindex);
    }

    void ShowHeal(BigInteger heal)
    {
        if (bPvp)
            battleMgr.ShowHeal(GetDmgTrfPos(), iTeam, BigInteger.ToInt64(heal));
        else
            battleMgr.ShowHeal(GetDmgTrfPos(), iTeam, heal);
    }

    void UpdateHpBar()
    {
        hpBar.Node.Active = true;
        var share = bPvp ? (float)BigInteger.ToInt64(biBtlHp) / BigInteger.ToInt64(biHp) : BigInteger.DivideToFloat(biBtlHp, biHp);
        hpBar.SetValue(share);
    }
}
