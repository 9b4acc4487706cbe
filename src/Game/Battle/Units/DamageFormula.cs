namespace Game;

/// <summary>Calculates the damage of a hit. Keep the single precision and the order of operations: the same fight has to end the same way.</summary>
static class DamageFormula
{
    const int LeadingDigits = 4;

    /// <summary>
    /// The damage is attack² / (attack + defence), calculated with the leading digits: late in the
    /// game the numbers have hundreds of them.
    /// </summary>
    /// <param name="fdefign">The share of the defence that counts.</param>
    public static BigInteger CalcDamage(BigInteger biatk, BigInteger bidef, float fdefign)
    {
        if (fdefign < 1)
            bidef = BigInteger.MultiplyFloat(bidef, fdefign);
        var damage = Calc(biatk, bidef);
        return damage < 1 ? 1 : damage;
    }

    static BigInteger Calc(BigInteger biatk, BigInteger bidef)
    {
        // The leading digits of both on a common scale: an attack of 45678 against 1234567 gives 4567 and 123456, with 5 and 7 digits.
        var (atk, atkDigits, def, defDigits) = BigInteger.Left4Info(biatk, bidef);
        if (atkDigits == defDigits && atk == def)
            return biatk / 2;
        if (atkDigits - defDigits >= 4)
            return biatk - bidef; // nearly the same as the formula when the defence is this small
        if (defDigits - atkDigits >= 6)
            return 1; // Left4Info has left no digits of an attack that is so much shorter

        // The damage for the leading digits. It is then multiplied by 10 for each other digit of the attack.
        var leadingDamage = (float)(atk * atk) / (float)(atk + def);
        var otherDigits = atkDigits - LeadingDigits;
        if (biatk >= bidef)
            return BigInteger.WithZeros((int)MathF.Ceiling(leadingDamage), Math.Max(otherDigits, 0));
        // Against a higher defence the damage for the leading digits can be below 1, so its decimals count too.
        return atkDigits switch
        {
            <= LeadingDigits => (int)MathF.Ceiling(leadingDamage),
            < 19 => (ulong)(leadingDamage * MathF.Pow(10, otherDigits)), // fits into a ulong; rounded down, unlike the others
            _ => BigInteger.WithZeros((int)MathF.Ceiling(leadingDamage * 10000), otherDigits - 4), // can be longer: keeps four decimals
        };
    }

    /// <summary>The formula for the arena. It also includes the affinity.</summary>
    public static long CalcDamage(long iatk, long idef, float fdefign, float fsynastry)
    {
        float atk = iatk, def = idef;
        const float roundUp = 0.9999f;
        var damage = fsynastry * (atk / (atk + def * fdefign)) * atk;
        return (long)(roundUp + damage); // NaN, for 0 against 0, becomes 0
    }

    /// <summary>Factor of the affinity: the advantage of the attacker's kind of damage and element over those of the target.</summary>
    /// <param name="ictype">The target's kind.</param>
    /// <param name="iatype">The target's element.</param>
    public static float GetSynastry(int ictype, int iatype, int ictypeatk, int iatypeatk)
        => CTypeSynastry(ictype, ictypeatk) * ATypeSynastry(iatype, iatypeatk);

    static float CTypeSynastry(int ictype, int ictypeatk)
        => (ictype, ictypeatk) is (Global.CTYPE_PHYSIC, Global.CTYPE_MAGIC) or (Global.CTYPE_MAGIC, Global.CTYPE_PHYSIC)
            ? DataMgr.constData.BTL_SynAtk
            : 1;

    /// <summary>Each element beats the one before it, and the first beats the last.</summary>
    static float ATypeSynastry(int iatype, int iatypeatk)
    {
        if (iatype is < Global.ATYPE_FIRE or > Global.ATYPE_WIND)
            return 1;
        var strongerElement = iatype == Global.ATYPE_WIND ? Global.ATYPE_FIRE : iatype + 1;
        return iatypeatk == strongerElement ? DataMgr.constData.BTL_SynAType : 1;
    }
}
