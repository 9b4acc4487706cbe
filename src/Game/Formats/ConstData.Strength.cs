namespace Game;

/// <summary>
/// Formulas for the stats of heroes and monsters and for the effects of abilities and relics, shared with the server.
/// Each multiplication rounds down, so another order of the steps gives other results.
/// </summary>
public partial class sConstData
{
    /// <summary>Growth of a stat over the first 10,000 rebirth steps. The power for more steps at once would overflow a double.</summary>
    double ReinGrowth => Math.Pow(F_CharReinConst1, Global.CheckReinMax);

    /// <summary>Attack, defence or health of a hero.</summary>
    public BigInteger HeroStat(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
    {
        curstar = Math.Min(curstar, Global.STAR_Max);
        reinstep = Math.Min(reinstep, ar_CharMaxRein[curstar]);
        level = Math.Min(level, ar_CharMaxLevel[curstar]);

        float stars = ar_FGradeConst[basestar] * Math.Max(0, curstar - basestar);
        var value = BigInteger.MultiplyFloat(basevalue, stars) + basevalue;
        double growth = Math.Pow(F_CharLvConst1, level - 1.0);
        double[] factors = reinstep < Global.CheckReinMax
            ? [growth, Math.Pow(F_CharReinConst1, reinstep)]
            : [growth, ReinGrowth, Math.Pow(F_CharReinConst1, reinstep - Global.CheckReinMax)];
        if (growth < Global.CheckDouble150)
            factors = [factors[0] * factors[1], .. factors[2..]];
        foreach (var factor in factors)
            value = BigInteger.MultiplyDouble(value, factor);
        return value;
    }

    /// <summary>
    /// The share of the stage reached at which a run begins after a rebirth: twice <see cref="EFC_OpBonus4"/> percent, and once more for every 5
    /// levels of the operator up to level 20.
    /// </summary>
    public float HeadStart(int oplevel) => EFC_OpBonus4 * 0.01f * (Math.Min(oplevel, 20) / 5 + 2);

    /// <summary>Growth factors of one stat of monsters.</summary>
    readonly record struct MonsterGrowth(double Near, double Far, double Leader, double Fifty, double TwoFifty, double Middle, double Middle50, double Boss);

    public BigInteger MonsterAtk(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(F_MonAtkNear1, F_MonAtkFar1, F_MonAtkFar1, F_MonAtkConst2, F_MonAtkConst3, F_MonAtkMiddle1, F_MonAtkMiddle2, F_MonAtkBoss1));

    public BigInteger MonsterDef(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(F_MonDefNear1, F_MonDefFar1, F_MonDefNear1, F_MonDefConst2, F_MonDefConst3, F_MonDefMiddle1, F_MonDefMiddle2, F_MonDefBoss1));

    public BigInteger MonsterHp(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(F_MonHpNear1, F_MonHpFar1, F_MonHpNear1, F_MonHpConst2, F_MonHpConst3, F_MonHpMiddle1, F_MonHpMiddle2, F_MonHpBoss1));

    BigInteger MonsterStat(long istage, BigInteger basevalue, int imontype, int ipostype, in MonsterGrowth rates)
    {
        double fifty = Math.Pow(rates.Fifty, istage / 50), twoFifty = Math.Pow(rates.TwoFifty, istage / 250);
        var isMiddle50 = istage % 50 == 0 && istage % 100 != 0;
        var (growth, rank) = imontype switch
        {
            Global.MTYPE_Middle => (rates.Leader, isMiddle50 ? rates.Middle50 : rates.Middle),
            Global.MTYPE_Boss => (rates.Leader, rates.Boss),
            _ => (ipostype != 0 ? rates.Far : rates.Near, 1.0),
        };
        double stages = rank * Math.Pow(growth, istage - 1.0);
        if (fifty < Global.CheckDouble150 && stages < Global.CheckDouble150)
            return BigInteger.MultiplyDouble(basevalue, twoFifty * (fifty * stages));
        var value = BigInteger.MultiplyDouble(basevalue, stages);
        return fifty >= Global.CheckDouble265
            ? BigInteger.MultiplyDouble(BigInteger.MultiplyDouble(value, fifty), twoFifty)
            : BigInteger.MultiplyDouble(value, fifty * twoFifty);
    }

    public BigInteger DungeonStat(int difficulty, BigInteger basevalue) => DungeonStat(arF_DgConstDiff[difficulty], basevalue);

    /// <param name="hardness">The constant of a difficulty from the dungeon's table.</param>
    public BigInteger DungeonStat(double hardness, BigInteger basevalue)
        => BigInteger.MultiplyDouble(basevalue, Math.Pow(F_DgMonConst1, hardness * hardness));

    /// <summary>Bonus of an ability at a level: 0.05 is 5 %.</summary>
    public float AbilityValue(int iabilindex, int iabillevel, int iabiltype, int ibasestar)
    {
        iabillevel = Math.Min(iabillevel, arF_AbilValueAtk.Length - 1);
        return iabilindex switch
        {
            0 => arF_AbilValueAtk[iabillevel],
            1 => arF_AbilValueDef[iabillevel],
            2 => arF_AbilValueHp[iabillevel],
            3 => arF_AbilValuePrime[iabillevel],
            4 => MathF.Floor(ValueOf(arF_AbilBaseValue, iabiltype) * 10) * ibasestar * iabillevel * 0.001f,
            _ => 0,
        };
    }

    /// <summary>Bonus of a relic at a level, or of a relic set, which counts as level 1.</summary>
    public float RelicValue(int iefctype, int ibasestar, int iproper, int ilevel)
    {
        if (iefctype < 0 || ilevel < 1)
            return 0;
        float full = MathF.Floor(ValueOf(arF_BootyBaseValue, iefctype) * ibasestar * iproper);
        return MathF.Floor(full + full / F_BootyEfcConst1 * (ilevel - 1)) * 0.01f;
    }

    /// <summary>Returns 0 for effects that the table doesn't have yet: the server may send newer ones.</summary>
    static float ValueOf(float[] table, int effect) => effect >= 0 && effect < table.Length ? table[effect] : 0;
}
