namespace Game;

/// <summary>
/// Stats of the unit: its base values, raised by the account's bonuses, its passive skills and changes for a time. Keep the single
/// precision and the order of operations: both decide the results.
/// </summary>
public partial class CharFSM
{
    /// <summary>Lower limit of the attack speed: a tenth of the normal one.</summary>
    const float MinAttackSpeed = 0.1f;

    static readonly int[]
        RangeSkills = [Global.Pasv_Sniper, Global.Pasv_Sniper2],
        DefIgnSkills = [Global.Pasv_Penetration, Global.Pasv_Infilltrate],
        CrtSkills = [Global.Pasv_DetectWeak, Global.Pasv_Analysis],
        AvoidSkills = [Global.Pasv_QuickMove, Global.Pasv_DanceMusic],
        SpdSkills = [Global.Pasv_AtkAccel, Global.Pasv_Frenzy, Global.Pasv_Franticness],
        DefSkills = [Global.Pasv_PhReinforce, Global.Pasv_StrDefense, Global.Pasv_Patience],
        AtkSkills = [Global.Pasv_StrAttack, Global.Pasv_FightSpirit, Global.Pasv_Hatred],
        HealSkills = [Global.Pasv_ExResilience, Global.Pasv_SereneMind];

    /// <summary>
    /// Groups of skills that don't add up: if the unit's own skill and its partner skill are in the same group, only the partner skill counts.
    /// An exception is a rule too: the set-up of a battle adds up their bonuses on a stat. The sum stays until the stat is next recalculated.
    /// </summary>
    public static readonly int[][] ExclusiveGroups = [SpdSkills, DefSkills, AtkSkills, HealSkills];

    /// <summary>Bonuses of a saved arena fighter, in place of those of the account.</summary>
    readonly record struct OwnBonuses(
        int AvoidRate, int CrtRate, float CrtPow, float DamDec, float AtkRange, float AtkTime, float MoveSpd, float DefIgn, float AcPow);

    OwnBonuses own;

    // Base values, without any bonus. These numbers and those below only count until the first set-up.
    BigInteger biInitAtk = 100, biInitDef = 10, biInitHp = 500;
    int iInitCriticalRate, iInitAvoidRate;
    float fInitCriticalPow, fInitDamDec, fInitAtkTime, fInitAtkRange, fInitMoveSpd;

    // Stats with all bonuses
    BigInteger biAtk = 100, biDef = 10, biHp = 500;

    /// <summary>Health that is left of <see cref="biHp"/>.</summary>
    BigInteger biBtlHp = 500;

    /// <summary>Attack of a single hit, when a normal attack has several.</summary>
    BigInteger biAtkNormal = 100;
    int iAtkCnt = 1;

    /// <summary>Chances in thousandths.</summary>
    int iCriticalRate, iAvoidRate;

    /// <summary>Factor of the damage that the unit takes.</summary>
    float fDamDec = 1;

    /// <summary>Factor of its target's defence.</summary>
    float fDefIgn = 1;
    float fCriticalPow = 1.5f, fAtkTime = 2, fAtkRange = 0.2f, fMoveSpd = 0.2f;

    /// <summary>Bonus from the unit's side on attack and defence.</summary>
    float fForceImpr;

    /// <summary>Bonus from the unit's side on attack alone.</summary>
    float fAbsoluteGrasp;

    int iBulletType = -1;

    public void SetCharInfo(
        int ibullet, BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp, int icrtrate, float fcrtpow, int iavdrate, float fdamdec,
        float fatktime, float fatkrange, float fmovespd, int iatkcnt)
    {
        own = default;
        SetStats(ibullet, biatkpw, bidefpw, bihp, icrtrate, fcrtpow, iavdrate, fdamdec, fatktime, fatkrange, fmovespd, iatkcnt);
    }

    /// <summary>Sets the stats of an arena fighter. The parameters that end with "add" are its bonuses.</summary>
    public void SetCharInfoPvp(
        int ibullet, int iatkcnt, long iatkpw, long idefpw, long ihp, int iavdrate, int icrtrate, float fcrtpow, float fdamdec,
        float fatkrange, float fatktime, float fmovespd, int iavdrateadd, int icrtrateadd, float fcrtpowadd, float fdamdecadd,
        float fatkrangeadd, float fatktimeadd, float fmovespdadd, float fdefignadd, float facpowadd)
    {
        own = new(iavdrateadd, icrtrateadd, fcrtpowadd, fdamdecadd, fatkrangeadd, fatktimeadd, fmovespdadd, fdefignadd, facpowadd);
        SetStats(ibullet, iatkpw, idefpw, ihp, icrtrate, fcrtpow, iavdrate, fdamdec, fatktime, fatkrange, fmovespd, iatkcnt);
    }

    void SetStats(
        int ibullet, BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp, int icrtrate, float fcrtpow, int iavdrate, float fdamdec,
        float fatktime, float fatkrange, float fmovespd, int iatkcnt)
    {
        foreach (var slot in slots)
            slot.ResetCounters();
        iBulletType = ibullet;
        iAtkCnt = iatkcnt;
        (biInitAtk, biInitDef, biInitHp) = (biatkpw, bidefpw, bihp);
        iInitCriticalRate = icrtrate;
        fInitCriticalPow = fcrtpow;
        iInitAvoidRate = iavdrate;
        fInitDamDec = fdamdec;
        fInitAtkTime = DataMgr.CalcAtkTime(fatktime);
        fInitMoveSpd = fmovespd * Global.REV_MoveSpd;

        var range = 0f;
        foreach (var skill in passives)
            if (RangeSkills.Contains(skill.UsableSkill))
                range += skill.Values.I0;
        fInitAtkRange = DataMgr.CalcAtkRange(range + fatkrange);

        hpBar.SetValue(1);
        UpdateCharCriticalRate();
        UpdateCharCriticalPow();
        UpdateCharDamDec();
        UpdateCharAvoidRate();
        UpdateCharRange();
        UpdateCharDefIgn();
        UpdateCharMov();
        UpdateCharSpd(bsetup: true);
        UpdateCharAtk(bsetup: true);
        UpdateCharDef(bsetup: true);
        UpdateCharHp(bsetup: true);
        ReportEnemyHealth();
        bAttackable = bDeadFirst = false;
        SetStateForce(eState.Idle);
    }

    /// <summary>Sets the share of health that an earlier stage left.</summary>
    public void SetCharHpForce(float fhp)
    {
        biBtlHp = Times(biHp, fhp);
        hpBar.SetValue(fhp);
        ReportEnemyHealth();
    }

    /// <summary>
    /// Clears the base values after a battle. The arena removes the effects of the last battle before it sets its own values. This recalculates all
    /// stats from the old values, and those of a stage may not fit into the arena's 64 bits.
    /// </summary>
    public void ForgetStats() => (biInitAtk, biInitDef, biInitHp) = (0, 0, 0);

    /// <summary>Sets new base values after the player has raised the character. The share of health stays the same.</summary>
    public void UpdateCharInfo(BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp)
    {
        (biInitAtk, biInitDef, biInitHp) = (biatkpw, bidefpw, bihp);
        UpdateCharAtk();
        UpdateCharDef();
        UpdateCharHp();
    }

    /// <param name="bsetup">Called by the set-up of a battle, see <see cref="ExclusiveGroups"/>.</param>
    public void UpdateCharAtk(bool bsetup = false)
    {
        var accountFactor = UsesAccountBonuses ? AAtkMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange) : 1;
        var rate = WithGatheredBonuses(SumOf(EffectKind.Atk), Global.Pasv_ContractDevil, Global.Pasv_Dash, Global.Pasv_EqualExchange);
        var passiveBonus = PassiveBonusOf(AtkSkills, addsPartnerSkill: bsetup);
        var bonusFactor = passiveBonus + (rate + 1 + fForceImpr + fAbsoluteGrasp);
        biAtk = Times(biInitAtk, Factor(accountFactor, bonusFactor));
        biAtkNormal = biAtk / iAtkCnt;
    }

    public void UpdateCharDef(bool bsetup = false)
    {
        var accountFactor = UsesAccountBonuses ? ADefMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange) : 1;
        var passiveBonus = PassiveBonusOf(DefSkills, addsPartnerSkill: bsetup);
        var bonusFactor = passiveBonus + (fForceImpr + (SumOf(EffectKind.Def) + 1));
        biDef = Times(biInitDef, Factor(accountFactor, bonusFactor));
    }

    /// <summary>Recalculates the full health. The share that is left stays the same.</summary>
    public void UpdateCharHp(bool bsetup = false)
    {
        var bonusFactor = SumOf(EffectKind.HP) + 1;
        BigInteger full;
        if (UsesAccountBonuses)
        {
            var accountFactor = AHpMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange);
            full = Times(biInitHp, Factor(accountFactor, bonusFactor));
        }
        else
        {
            var monsterFactor = bDungeon || bPvp ? 1 : MHpMgr.Instance.GetDecPercent(); // the player's bonuses weaken monsters, but not those of dungeons
            // A rule: the set-up of a battle rounds after each factor, and later recalculations round only once.
            // Bases (!bSubInc) always need the two steps, because Factor is 1 for them and would leave out monsterFactor.
            if (bsetup || !bSubInc)
            {
                var weakened = Times(biInitHp, monsterFactor);
                full = Times(weakened, Factor(accountFactor: 1, bonusFactor));
            }
            else
                full = Times(biInitHp, Factor(monsterFactor, bonusFactor));
        }
        biHp = full < 1 ? 1 : full;
        biBtlHp = Times(biHp, hpBar.GetValue());
    }

    public void UpdateCharCriticalRate()
    {
        var bonus = UsesAccountBonuses ? CRateMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.CrtRate;
        iCriticalRate = iInitCriticalRate + bonus + PassiveChanceOf(CrtSkills) + (int)SumOf(EffectKind.Crt);
    }

    public void UpdateCharAvoidRate()
    {
        var bonus = UsesAccountBonuses ? ARateMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.AvoidRate;
        iAvoidRate = iInitAvoidRate + bonus + PassiveChanceOf(AvoidSkills) + (int)SumOf(EffectKind.Avd);
    }

    public void UpdateCharCriticalPow()
    {
        var bonus = UsesAccountBonuses ? CPowMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.CrtPow;
        fCriticalPow = bonus + fInitCriticalPow;
    }

    public void UpdateCharDamDec() => fDamDec = UsesAccountBonuses
        ? DDecMgr.Instance.GetDecPercent(iCharIndex, fInitDamDec, bpvp: false)
        : DDecMgr.Instance.CalcDecPercent(fInitDamDec, own.DamDec);

    public void UpdateCharDefIgn()
    {
        var ignored = PassiveBonusOf(DefIgnSkills, addsPartnerSkill: true);
        fDefIgn = UsesAccountBonuses
            ? DIgnMgr.Instance.GetDecPercent(iCharIndex, ignored, bpvp: false)
            : DIgnMgr.Instance.CalcDecPercent(ignored + own.DefIgn);
    }

    public void UpdateCharRange()
    {
        var bonus = UsesAccountBonuses ? ARangeMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.AtkRange;
        fAtkRange = fInitAtkRange * (bonus + 1);
    }

    public void UpdateCharMov()
    {
        var bonus = UsesAccountBonuses ? AMovMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.MoveSpd;
        var rate = WithGatheredBonuses(SumOf(EffectKind.Mov), Global.Pasv_ContractDevil);
        fMoveSpd = fInitMoveSpd * Math.Max(bonus + 1 + rate, 0);
    }

    /// <summary>
    /// Recalculates the attack time. <see cref="MinAttackSpeed"/> keeps it positive: with a negative one, a
    /// slowed unit would attack without a pause.
    /// </summary>
    public void UpdateCharSpd(bool bsetup = false)
    {
        var bonus = UsesAccountBonuses ? ATimeMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.AtkTime;
        var speed = PassiveBonusOf(SpdSkills, addsPartnerSkill: bsetup) + (bonus + 1 + SumOf(EffectKind.Spd));
        fAtkTime = fInitAtkTime / Math.Max(speed, MinAttackSpeed);
    }

    /// <summary>Bonus on the power of active skills.</summary>
    float GetCharAcPow() => UsesAccountBonuses ? AcPowMgr.Instance.GetTotalPercent(iCharIndex, bpvp: false) : own.AcPow;

    public BigInteger GetCharAtkBattle() => biAtk;
    public BigInteger GetCharHpBattle() => biBtlHp;
    public long GetCharHpBattleL() => BigInteger.ToInt64(biBtlHp);
    public float GetCharHpFloat() => hpBar.GetValue();

    /// <summary>Whether the bonuses for dungeons count. In the event's dungeon they don't.</summary>
    bool InDungeon => bDungeon && !bEvDungeon;

    /// <summary>Factor of a stat. Bonuses don't change bases.</summary>
    float Factor(float accountFactor, float bonusFactor) => bSubInc ? Math.Max(accountFactor * bonusFactor, 0) : 1;

    /// <param name="addsPartnerSkill">The bonus of the partner skill is added to that of the unit's own skill. Otherwise it replaces it.</param>
    float PassiveBonusOf(int[] group, bool addsPartnerSkill)
    {
        var rate = 0f;
        foreach (var skill in passives)
            if (group.Contains(skill.UsableSkill))
                rate = addsPartnerSkill ? rate + skill.Values.F0 : skill.Values.F0;
        return rate;
    }

    int PassiveChanceOf(int[] group)
    {
        var rate = 0;
        foreach (var skill in passives)
            if (group.Contains(skill.UsableSkill))
                rate += (int)MathF.Floor(skill.Values.F0 * 1000);
        return rate;
    }

    float WithGatheredBonuses(float rate, params ReadOnlySpan<int> skills)
    {
        foreach (var skill in passives)
            if (skills.Contains(skill.Index))
                rate += skill.GatheredBonus;
        return rate;
    }
}
