namespace Game;

/// <summary>
/// Damage to the unit. A call in here can kill the unit or its attacker, end the battle and even start the next
/// one. Read the unit's state again after it.
/// </summary>
public partial class CharFSM
{
    /// <summary>Applies a hit, lowered by the unit's defence.</summary>
    /// <param name="ibullet">Type of the bullet, which decides the hit effect; -1 for the usual one.</param>
    /// <param name="breflectable">False for damage that was reflected itself.</param>
    /// <returns>Whether the unit is dead.</returns>
    public bool SetDamage(Attack attack, int ibullet = -1, bool breflectable = true)
    {
        if (IsInvulnerable)
            return false;
        if (IsDead())
            return true;
        var isCritical = CRateMgr.Instance.IsWithinBound(attack.iCrtRate); // draws a random number
        var affinity = AffinityOf(attack);
        var amount = AmountOf(attack, affinity, isCritical);
        var takenShare = fDamDec; // 1 takes all damage, in spite of the name
        if (TryEvade())
            return false;
        var getsThrough = PassShields(ref amount, ref takenShare, isCritical, breflectable);
        if (!getsThrough)
            return false;

        BigInteger damage = bPvp
            ? DamageFormula.CalcDamage(BigInteger.ToInt64(amount), BigInteger.ToInt64(biDef), attack.fDefIgn, affinity)
            : DamageFormula.CalcDamage(amount, biDef, attack.fDefIgn);
        damage = Reduced(damage, takenShare);
        var takesDamage = React(ref damage, attack, breflectable, isShare: false);
        if (!takesDamage)
            return false;
        ShowDamageEfc(ibullet);
        return LoseHealth(damage, isCritical, attack.iIndex);
    }

    /// <summary>The damage of a hit before shields and defence. In the arena the affinity isn't included, because the damage formula applies it.</summary>
    BigInteger AmountOf(in Attack attack, float affinity, bool isCritical)
    {
        if (bPvp && !isCritical)
            return attack.biDamage; // Times would round it even at a rate of 1
        var rate = bPvp ? 1 : affinity;
        if (isCritical)
            rate *= attack.fCrtPow;
        return Times(attack.biDamage, rate);
    }

    /// <summary>Applies a hit that takes a share of the unit's health, whatever its defence.</summary>
    /// <param name="bfullhp">A share of the full health, not of what is left.</param>
    public bool SetDamageHpRate(Attack attack, float fdamrate, bool bfullhp, bool breflectable = true)
    {
        if (IsInvulnerable)
            return false;
        if (IsDead())
            return true;
        var isCritical = CRateMgr.Instance.IsWithinBound(attack.iCrtRate);
        var affinity = AffinityOf(attack);
        var rate = bPvp ? fdamrate : affinity * fdamrate;
        if (isCritical)
            rate *= attack.fCrtPow;
        if (TryEvade())
            return false;
        var damage = Times(bfullhp ? biHp : biBtlHp, rate);
        var unused = 1f; // shields that only weaken a hit don't weaken this one
        var getsThrough = PassShields(ref damage, ref unused, isCritical, breflectable);
        if (!getsThrough)
            return false;
        if (bPvp)
            damage = Times(damage, affinity); // in the arena the affinity counts after the shields
        var takesDamage = React(ref damage, attack, breflectable, isShare: true);
        if (!takesDamage)
            return false;
        ShowDamageEfc();
        return LoseHealth(damage, isCritical: false, attack.iIndex); // the number never looks critical
    }

    /// <summary>Applies the damage of burns, poison and wounds. Only the general damage reduction lowers it.</summary>
    bool SetDamagePure(BigInteger damage)
    {
        if (IsInvulnerable)
            return false;
        if (IsDead())
            return true;
        return LoseHealth(Reduced(damage, fDamDec));
    }

    /// <summary>Takes a share of the full health. Nothing lowers this damage.</summary>
    bool SetDamagePureHpRate(float fdamrate)
    {
        if (IsInvulnerable)
            return false;
        if (IsDead())
            return true;
        return LoseHealth(Times(biHp, fdamrate));
    }

    bool IsInvulnerable => !bBattleNow || bRevive;

    float AffinityOf(in Attack attack) => DamageFormula.GetSynastry(iCType, iAType, attack.iCType, attack.iAType);

    /// <summary>Applies a damage reduction. The damage is at least 1: in the arena before the reduction, elsewhere after it.</summary>
    BigInteger Reduced(BigInteger damage, float factor)
    {
        if (bPvp)
        {
            var atLeastOne = damage < 1 ? 1 : damage;
            return factor > 0 ? Times(atLeastOne, factor) : 0;
        }
        damage = factor > 0 ? BigInteger.MultiplyFloat(damage, factor) : 0;
        return damage < 1 ? 1 : damage;
    }

    bool TryEvade()
    {
        var bonus = 0;
        foreach (var skill in passives)
            switch (skill.UsableSkill)
            {
                // If both its own skill and its partner skill are of this kind, the partner skill counts.
                case Global.Pasv_ForceHeal or Global.Pasv_NaturalHeal when hpBar.GetValue() < skill.Values.BaseF1:
                    bonus = skill.Values.I0;
                    break;
                case Global.Pasv_Impotent when Roll.Percent(skill.Values.I0):
                    return true; // unlike other misses, it shows no word and sets off no passive skill
            }
        var isEvaded = ARateMgr.Instance.IsWithinBound(iAvoidRate + bonus); // draws a random number
        if (!isEvaded)
            return false;
        battleMgr.ShowSubText(GetDmgTrfPos(), iTeam, Global.eSubText.Miss);
        OnPasvAvoid();
        return true;
    }

    /// <summary>Lets passive skills react to a hit. False when no damage is left, or the battle has ended.</summary>
    /// <param name="isShare">The hit takes a share of the health.</param>
    bool React(ref BigInteger damage, in Attack attack, bool breflectable, bool isShare)
    {
        foreach (var skill in passives)
            switch (skill.UsableSkill)
            {
                case Global.Pasv_ImPhysic when attack.iCType == Global.CTYPE_PHYSIC:
                case Global.Pasv_ImMagic when attack.iCType == Global.CTYPE_MAGIC:
                    damage = Times(damage, 1 - skill.Values.F0);
                    var word = skill.UsableSkill == Global.Pasv_ImPhysic ? Global.eSubText.ImPhysic : Global.eSubText.ImMagic;
                    battleMgr.ShowSubText(GetDmgTrfPos(), iTeam, word);
                    if (damage < 1)
                        return false;
                    break;
                case Global.Pasv_PhReinforce when attack.iIndex >= 0 && breflectable && Roll.Percent(skill.Values.BaseI0):
                    ShowSkill(skill);
                    // A rule of the arena: only damage of a hit by share is reflected in single precision, with Times. Elsewhere both do the same.
                    var reflected = isShare ? Times(damage, skill.Values.F1) : BigInteger.MultiplyFloat(damage, skill.Values.F1);
                    ReflectDamage(reflected);
                    break;
                case Global.Pasv_ProtectSword when Roll.Percent(skill.Values.BaseI0) && skill.IsCooldownOver:
                    RestartCooldown(skill);
                    ShowSkill(skill);
                    battleMgr.IncAtkAll(iTeam, skill.Values.F0, skill.Values.Time, NoMark);
                    battleMgr.IncDefAll(iTeam, skill.Values.F0, skill.Values.Time, NoMark);
                    break;
                case Global.Pasv_AbsorpDam when Roll.Percent(skill.Values.BaseI0):
                    SetHeal(isShare ? skill.Values.F1 : skill.Values.F0, Global.Pasv_AbsorpDam);
                    break;
            }
        return bBattleNow; // reflected damage can have won the battle
    }

    /// <summary>Reflects damage to the unit's current target, which isn't always the attacker.</summary>
    void ReflectDamage(BigInteger damage)
        => battleMgr.SetTargetDamageNoReflect(Attack.Neutral(iTeam, iIndex, damage, defenceShare: 0), iTargetIndex);

    /// <param name="from">Slot of the unit that dealt the damage, -1 when none is credited.</param>
    bool LoseHealth(BigInteger damage, bool isCritical = false, int from = -1)
    {
        biBtlHp -= damage;
        ShowDamage(damage, isCritical);
        var isDead = biBtlHp < 1;
        if (isDead)
            biBtlHp = 0;
        UpdateHpBar();
        ReportEnemyHealth();
        if (isDead)
            SetDead(bforce: false);
        else
            UseProtectivePassives();
        ReportHealth();
        if (from >= 0 && (bChallange || bPvp))
            battleMgr.AddDeal(iTeam, from, damage);
        return isDead;
    }

    void UseProtectivePassives()
    {
        foreach (var skill in passives)
            switch (skill.UsableSkill)
            {
                case Global.Pasv_Heroine when skill.IsCooldownOver && hpBar.GetValue() <= skill.Values.F0:
                    RestartCooldown(skill);
                    ShieldProtect(fprotecthp: ShieldTakesAll, skill.Values.Time, freflect: 0, Global.Pasv_Heroine, fdamdec: 0);
                    break;
                case Global.Pasv_ProtectGodns when skill.IsCooldownOver && hpBar.GetValue() <= skill.Values.F1:
                    RestartCooldown(skill);
                    AutoIncHp(skill.Values.F0, skill.Values.Time, Global.Pasv_ProtectGodns);
                    ShieldProtectRate(skill.Values.I0, skill.Values.Time, Global.Pasv_ProtectGodns);
                    break;
            }
    }

    void ShowDamage(BigInteger damage, bool isCritical)
    {
        if (bPvp)
            battleMgr.ShowDamage(GetDmgTrfPos(), iTeam, isCritical, BigInteger.ToInt64(damage));
        else
            battleMgr.ShowDamage(GetDmgTrfPos(), iTeam, isCritical, damage);
    }

    /// <summary>Reports the health of an enemy to the battle, where bosses drop coins for what they have lost.</summary>
    void ReportEnemyHealth()
    {
        if (iTeam == BattleMgr.TEAM_ENEMY)
            battleMgr.DecEnemyHp(iIndex, hpBar.GetValue());
    }
}
