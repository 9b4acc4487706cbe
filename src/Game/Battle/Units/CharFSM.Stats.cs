namespace Game;

/// <summary>
/// What the unit can do: its base values, raised by the account's bonuses, its passive skills and what works on it for a time.
/// Everything is counted in single precision and in this order.
/// </summary>
public partial class CharFSM
{
    /// <summary>However much it is slowed, a unit strikes at a tenth of its pace.</summary>
    const float LeastSpeed = 0.1f;

    static readonly int[]
        RangeSkills = [Global.Pasv_Sniper, Global.Pasv_Sniper2],
        DefIgnSkills = [Global.Pasv_Penetration, Global.Pasv_Infilltrate],
        CrtSkills = [Global.Pasv_DetectWeak, Global.Pasv_Analysis],
        AvoidSkills = [Global.Pasv_QuickMove, Global.Pasv_DanceMusic],
        SpdSkills = [Global.Pasv_AtkAccel, Global.Pasv_Frenzy, Global.Pasv_Franticness],
        DefSkills = [Global.Pasv_PhReinforce, Global.Pasv_StrDefense, Global.Pasv_Patience],
        AtkSkills = [Global.Pasv_StrAttack, Global.Pasv_FightSpirit, Global.Pasv_Hatred],
        HealSkills = [Global.Pasv_ExResilience, Global.Pasv_SereneMind];

    /// <summary>Of two skills in one of these groups, only the partner's counts in the end.</summary>
    public static readonly int[][] OneCounts = [SpdSkills, DefSkills, AtkSkills, HealSkills];

    /// <summary>What a saved fighter of the arena brings along in place of the account's bonuses.</summary>
    readonly record struct OwnBonuses(
        int AvoidRate, int CrtRate, float CrtPow, float DamDec, float AtkRange, float AtkTime, float MoveSpd, float DefIgn, float AcPow);

    OwnBonuses own;

    BigInteger biInitAtk = 100, biInitDef = 10, biInitHp = 500;
    int iInitCriticalRate, iInitAvoidRate;
    float fInitCriticalPow, fInitDamDec, fInitAtkTime, fInitAtkRange, fInitMoveSpd;

    BigInteger biAtk = 100, biDef = 10, biHp = 500;

    /// <summary>The health that is left of <see cref="biHp"/>.</summary>
    BigInteger biBtlHp = 500;

    /// <summary>Of one hit, when a normal attack has several.</summary>
    BigInteger biAtkNormal = 100;
    int iAtkCnt = 1;

    /// <summary>Chances in thousandths.</summary>
    int iCriticalRate, iAvoidRate;

    /// <summary>What the damage that it takes, and the defence of its target, are multiplied with.</summary>
    float fDamDec = 1, fDefIgn = 1;
    float fCriticalPow = 1.5f, fAtkTime = 2, fAtkRange = 0.2f, fMoveSpd = 0.2f;

    /// <summary>What its side adds to attack and defence, and to attack alone.</summary>
    float fForceImpr, fAbsoluteGrasp;

    int iBulletType = -1;

    public void SetCharInfo(
        int ibullet, BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp, int icrtrate, float fcrtpow, int iavdrate, float fdamdec,
        float fatktime, float fatkrange, float fmovespd, int iatkcnt)
    {
        own = default;
        SetStats(ibullet, biatkpw, bidefpw, bihp, icrtrate, fcrtpow, iavdrate, fdamdec, fatktime, fatkrange, fmovespd, iatkcnt);
    }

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
            slot.Forget();
        (iBulletType, iAtkCnt) = (ibullet, iatkcnt);
        (biInitAtk, biInitDef, biInitHp) = (biatkpw, bidefpw, bihp);
        (iInitCriticalRate, fInitCriticalPow, iInitAvoidRate, fInitDamDec) = (icrtrate, fcrtpow, iavdrate, fdamdec);
        fInitAtkTime = Global.REV_AtkTimeMax + fatktime * Global.REV_AtkSpd + Global.REV_AtkTimeMin;
        fInitMoveSpd = fmovespd * Global.REV_MoveSpd;

        var range = 0f;
        foreach (var skill in passives)
            if (RangeSkills.Contains(skill.Held))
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
        ReportLoss();
        bAttackable = bDeadFirst = false;
        SetStateForce(eState.Idle);
    }

    /// <summary>What an earlier stage left of its health.</summary>
    public void SetCharHpForce(float fhp)
    {
        biBtlHp = Times(biHp, fhp);
        hpBar.SetValue(fhp);
        ReportLoss();
    }

    /// <summary>To be called after a battle: stats of the campaign may not fit into the arena's 64 bits, and the arena counts them once more before it sets its own.</summary>
    public void ForgetStats() => (biInitAtk, biInitDef, biInitHp) = (0, 0, 0);

    /// <summary>The player raised the character; it keeps its share of health.</summary>
    public void UpdateCharInfo(BigInteger biatkpw, BigInteger bidefpw, BigInteger bihp)
    {
        (biInitAtk, biInitDef, biInitHp) = (biatkpw, bidefpw, bihp);
        UpdateCharAtk();
        UpdateCharDef();
        UpdateCharHp();
    }

    public void UpdateCharAtk(bool bsetup = false)
    {
        var total = HasAccount ? AAtkMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange) : 1;
        var rate = Grown(SumOf(Cause.Atk), Global.Pasv_ContractDevil, Global.Pasv_Dash, Global.Pasv_EqualExchange);
        biAtk = Times(biInitAtk, Factor(total, PassiveOf(AtkSkills, bsetup) + (rate + 1 + fForceImpr + fAbsoluteGrasp)));
        biAtkNormal = biAtk / iAtkCnt;
    }

    public void UpdateCharDef(bool bsetup = false)
    {
        var total = HasAccount ? ADefMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange) : 1;
        biDef = Times(biInitDef, Factor(total, PassiveOf(DefSkills, bsetup) + (fForceImpr + (SumOf(Cause.Def) + 1))));
    }

    /// <summary>The share of health that is left stays the same.</summary>
    public void UpdateCharHp(bool bsetup = false)
    {
        var (full, total) = (biInitHp, 1f);
        if (HasAccount)
            total = AHpMgr.Instance.GetTotalPercent(iCharIndex, InDungeon, bChallange);
        else if (!bDungeon && !bPvp)
            total = MHpMgr.Instance.GetDecPercent();
        if (!HasAccount && (bsetup || !bSubInc))
            (full, total) = (Times(full, total), 1); // as a base ignores Factor, but not this
        full = Times(full, Factor(total, SumOf(Cause.HP) + 1));
        biHp = full < 1 ? 1 : full;
        biBtlHp = Times(biHp, hpBar.GetValue());
    }

    public void UpdateCharCriticalRate()
        => iCriticalRate = ThousandthsOf(CrtSkills) + (HasAccount ? CRateMgr.Instance.GetTotalPercent(iCharIndex, false) : own.CrtRate)
            + iInitCriticalRate + (int)SumOf(Cause.Crt);

    public void UpdateCharAvoidRate()
        => iAvoidRate = ThousandthsOf(AvoidSkills) + (HasAccount ? ARateMgr.Instance.GetTotalPercent(iCharIndex, false) : own.AvoidRate)
            + iInitAvoidRate + (int)SumOf(Cause.Avd);

    public void UpdateCharCriticalPow()
        => fCriticalPow = (HasAccount ? CPowMgr.Instance.GetTotalPercent(iCharIndex, false) : own.CrtPow) + fInitCriticalPow;

    public void UpdateCharDamDec() => fDamDec = HasAccount
        ? DDecMgr.Instance.GetDecPercent(iCharIndex, fInitDamDec, false)
        : DDecMgr.Instance.CalcDecPercent(fInitDamDec, own.DamDec);

    public void UpdateCharDefIgn()
    {
        var ignored = PassiveOf(DefIgnSkills, sums: true);
        fDefIgn = HasAccount ? DIgnMgr.Instance.GetDecPercent(iCharIndex, ignored, false) : DIgnMgr.Instance.CalcDecPercent(ignored + own.DefIgn);
    }

    public void UpdateCharRange()
        => fAtkRange = fInitAtkRange * ((HasAccount ? ARangeMgr.Instance.GetTotalPercent(iCharIndex, false) : own.AtkRange) + 1);

    public void UpdateCharMov()
    {
        var total = HasAccount ? AMovMgr.Instance.GetTotalPercent(iCharIndex, false) : own.MoveSpd;
        fMoveSpd = fInitMoveSpd * Math.Max(total + 1 + Grown(SumOf(Cause.Mov), Global.Pasv_ContractDevil), 0);
    }

    /// <summary>Slows that add up must not turn the time round: the unit would strike without a pause.</summary>
    public void UpdateCharSpd(bool bsetup = false)
    {
        var total = HasAccount ? ATimeMgr.Instance.GetTotalPercent(iCharIndex, false) : own.AtkTime;
        fAtkTime = fInitAtkTime / Math.Max(PassiveOf(SpdSkills, bsetup) + (total + 1 + SumOf(Cause.Spd)), LeastSpeed);
    }

    /// <summary>What the account or the unit adds to the power of active skills.</summary>
    float GetCharAcPow() => bPvp ? own.AcPow : HasAccount ? AcPowMgr.Instance.GetTotalPercent(iCharIndex, false) : 0;

    public BigInteger GetCharAtkBattle() => biAtk;
    public BigInteger GetCharHpBattle() => biBtlHp;
    public long GetCharHpBattleL() => BigInteger.ToInt64(biBtlHp);
    public float GetCharHpFloat() => hpBar.GetValue();

    /// <summary>The event's dungeon is none for the bonuses.</summary>
    bool InDungeon => bDungeon && !bEvDungeon;

    /// <summary>Bases stay as they are.</summary>
    float Factor(float total, float rate) => bSubInc ? Math.Max(total * rate, 0) : 1;

    /// <summary>What the held skills of a group give.</summary>
    /// <param name="sums">The partner's adds to the own one, as at the start of a battle. Later it takes its place.</param>
    float PassiveOf(int[] group, bool sums)
    {
        var rate = 0f;
        foreach (var skill in passives)
            if (group.Contains(skill.Held))
                rate = sums ? rate + skill.Values.F0 : skill.Values.F0;
        return rate;
    }

    int ThousandthsOf(int[] group)
    {
        var rate = 0;
        foreach (var skill in passives)
            if (group.Contains(skill.Held))
                rate += (int)MathF.Floor(skill.Values.F0 * 1000);
        return rate;
    }

    /// <summary>A rate with what these passive skills have gathered in the battle.</summary>
    float Grown(float rate, params ReadOnlySpan<int> skills)
    {
        foreach (var skill in passives)
            if (skills.Contains(skill.iSkill))
                rate += skill.fIncRate;
        return rate;
    }
}
