namespace Game;

/// <summary>How strong a character is. Rounding is part of the rules: each multiplication cuts, so the order of steps stands.</summary>
public partial class DataMgr
{
    public static BigInteger CalcCharAtk(BigInteger basevalue, long level, long reinstep, int basestar, int curstar) => CharStatOf(basevalue, level, reinstep, basestar, curstar);
    public static BigInteger CalcCharDef(BigInteger basevalue, long level, long reinstep, int basestar, int curstar) => CharStatOf(basevalue, level, reinstep, basestar, curstar);
    public static BigInteger CalcCharHp(BigInteger basevalue, long level, long reinstep, int basestar, int curstar) => CharStatOf(basevalue, level, reinstep, basestar, curstar);

    /// <summary>What the first 10,000 rebirth steps make of a stat. With more of them at once the number would be none any more.</summary>
    static double dCharReinConst1 => Math.Pow(constData.F_CharReinConst1, Global.CheckReinMax);

    /// <summary>The one formula of the three above.</summary>
    internal static BigInteger CharStatOf(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
    {
        curstar = Math.Min(curstar, Global.STAR_Max);
        reinstep = Math.Min(reinstep, constData.ar_CharMaxRein[curstar]);
        level = Math.Min(level, constData.ar_CharMaxLevel[curstar]);

        float stars = constData.ar_FGradeConst[basestar] * Math.Max(0, curstar - basestar);
        var value = BigInteger.MultiplyFloat(basevalue, stars) + basevalue;
        double growth = Math.Pow(constData.F_CharLvConst1, level - 1.0);
        double[] factors = reinstep < Global.CheckReinMax
            ? [growth, Math.Pow(constData.F_CharReinConst1, reinstep)]
            : [growth, dCharReinConst1, Math.Pow(constData.F_CharReinConst1, reinstep - Global.CheckReinMax)];
        if (growth < Global.CheckDouble150)
            factors = [factors[0] * factors[1], .. factors[2..]];
        foreach (var factor in factors)
            value = BigInteger.MultiplyDouble(value, factor);
        return value;
    }

    /// <summary>From the range of the tables to the length on the field.</summary>
    public static float CalcAtkRange(float fatkrange) => Global.REV_AtkRange1 + fatkrange * Global.REV_AtkRange2;

    /// <summary>What an ability gives at a level, 0.05 for 5 %.</summary>
    public static float CalcCharAbilValue(int iabilindex, int iabillevel, int iabiltype, int ibasestar)
    {
        iabillevel = Math.Min(iabillevel, constData.arF_AbilValueAtk.Length - 1);
        return iabilindex switch
        {
            0 => constData.arF_AbilValueAtk[iabillevel],
            1 => constData.arF_AbilValueDef[iabillevel],
            2 => constData.arF_AbilValueHp[iabillevel],
            3 => constData.arF_AbilValuePrime[iabillevel],
            4 => MathF.Floor(ValueOf(constData.arF_AbilBaseValue, iabiltype) * 10) * ibasestar * iabillevel * 0.001f,
            _ => 0,
        };
    }

    /// <summary>Effects may be newer than the table of their values; such an effect gives nothing.</summary>
    static float ValueOf(float[] table, int effect) => effect >= 0 && effect < table.Length ? table[effect] : 0;
}
