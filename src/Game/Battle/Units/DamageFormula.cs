namespace Game;

/// <summary>What a blow does once it meets its target. Single precision, in this order: the same fight must have the same end.</summary>
static class DamageFormula
{
    /// <summary>
    /// Attack times attack through attack and defence, counted on the four leading digits: late in the game the numbers have hundreds.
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
        var (atk, atkDigits, def, defDigits) = BigInteger.Left4Info(biatk, bidef);
        if (atkDigits == defDigits && atk == def)
            return biatk / 2;
        if (biatk >= bidef)
            return atkDigits - defDigits >= 4 ? biatk - bidef : BigInteger.WithZeros((int)MathF.Ceiling(Ratio(atk, def)), Math.Max(atkDigits - 4, 0));
        if (defDigits - atkDigits >= 6)
            return 1;
        var ratio = Ratio(atk, def);
        return atkDigits switch
        {
            <= 4 => (int)MathF.Ceiling(ratio),
            < 19 => (ulong)(ratio * MathF.Pow(10, atkDigits - 4)),
            _ => BigInteger.WithZeros((int)MathF.Ceiling(ratio * 10000), atkDigits - 8),
        };
    }

    static float Ratio(int atk, int def) => (float)(atk * atk) / (float)(atk + def);

    /// <summary>The form of the arena, where also the affinity weighs here.</summary>
    public static long CalcDamage(long iatk, long idef, float fdefign, float fsynastry)
    {
        float atk = iatk, def = idef;
        return (long)(0.9999f + fsynastry * (atk / (atk + def * fdefign)) * atk); // nothing against nothing is nothing
    }

    /// <summary>The advantage of a kind of damage, and of an element, over those of its target.</summary>
    /// <param name="ictype">The target's kind.</param>
    /// <param name="iatype">The target's element.</param>
    public static float GetSynastry(int ictype, int iatype, int ictypeatk, int iatypeatk)
        => CTypeSynastry(ictype, ictypeatk) * ATypeSynastry(iatype, iatypeatk);

    static float CTypeSynastry(int ictype, int ictypeatk)
        => (ictype, ictypeatk) is (Global.CTYPE_PHYSIC, Global.CTYPE_MAGIC) or (Global.CTYPE_MAGIC, Global.CTYPE_PHYSIC) ? DataMgr.constData.BTL_SynAtk : 1;

    /// <summary>Each element beats the one before it.</summary>
    static float ATypeSynastry(int iatype, int iatypeatk)
        => iatype is >= Global.ATYPE_FIRE and <= Global.ATYPE_WIND && iatypeatk == iatype % 4 + 1 ? DataMgr.constData.BTL_SynAType : 1;
}
