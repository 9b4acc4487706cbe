namespace Game;

/// <summary>
/// Formulas for the stats of heroes and monsters and for the effects of abilities and relics, shared with the server.
/// Each multiplication rounds down, so another order of the steps gives other results.
/// </summary>
public partial class sConstData
{
    /// <summary>Attack, defence or health of a hero.</summary>
    public BigInteger HeroStat(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
    {
        curstar = Math.Min(curstar, Global.STAR_Max);
        reinstep = Math.Min(reinstep, ar_CharMaxRein[curstar]);
        level = Math.Min(level, ar_CharMaxLevel[curstar]);

        float shareOfStars = ar_FGradeConst[basestar] * Math.Max(0, curstar - basestar);
        var value = BigInteger.MultiplyFloat(basevalue, shareOfStars) + basevalue;
        double levelGrowth = Math.Pow(F_CharLvConst1, level - 1.0);
        double reinGrowth = Math.Pow(F_CharReinConst1, Math.Min(reinstep, Global.CheckReinMax));
        // With the built-in limits, levels give at most 1e32 and rebirth steps 1e180, so their product fits into a double. Only tables with higher limits need
        // the separate factors below.
        var fitsInOneFactor = levelGrowth < Global.CheckDouble150;
        value = fitsInOneFactor
            ? BigInteger.MultiplyDouble(value, levelGrowth * reinGrowth)
            : BigInteger.MultiplyDouble(BigInteger.MultiplyDouble(value, levelGrowth), reinGrowth);
        if (reinstep >= Global.CheckReinMax)
            value = BigInteger.MultiplyDouble(value, Math.Pow(F_CharReinConst1, reinstep - Global.CheckReinMax)); // the steps that reinGrowth leaves out
        return value;
    }

    /// <summary>
    /// The share of the stage reached at which a run begins after a rebirth: twice <see cref="EFC_OpBonus4"/> percent, and once more for every 5
    /// levels of the operator up to level 20.
    /// </summary>
    public float HeadStart(int oplevel) => EFC_OpBonus4 * 0.01f * (Math.Min(oplevel, 20) / 5 + 2);

    static readonly float[] EarlyHeadStarts = [0, 0.5f, 0.4f, 0.3f, 0.3f, 0.3f, 0.3f, 0.3f];

    /// <summary>
    /// The least share at which a run begins after one of the first rebirths. The bonuses are still small then, and the way back through stages that were
    /// won before would take much of the first evenings. Higher values would make the first two weeks shorter.
    /// </summary>
    /// <param name="rebirths">The number of rebirths before this one. For the first the share is 0: its way back is short, and the lesson goes on there.</param>
    public static float EarlyHeadStart(long rebirths)
        => rebirths >= 0 && rebirths < EarlyHeadStarts.Length ? EarlyHeadStarts[rebirths] : 0;

    /// <summary>Growth factors of one stat of monsters.</summary>
    /// <param name="Near">For each stage, of a normal monster that fights at close range.</param>
    /// <param name="Far">For each stage, of a normal monster that fights from a distance.</param>
    /// <param name="Leader">For each stage, of a boss.</param>
    /// <param name="Per50">For each 50 stages.</param>
    /// <param name="Per250">For each 250 stages.</param>
    /// <param name="Middle">Factor of a middle boss.</param>
    /// <param name="Middle50">Factor of a middle boss of the stages 50, 150, 250 ...</param>
    /// <param name="Boss">Factor of a boss.</param>
    readonly record struct MonsterGrowth(
        double Near, double Far, double Leader, double Per50, double Per250, double Middle, double Middle50, double Boss);

    // "ipostype" is the monster's role, one of Global.PTYPE_... Only those in front fight at close range.
    // Bosses of all roles grow in attack like fighters from a distance, and in defence and health like those at close range.

    public BigInteger MonsterAtk(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(Near: F_MonAtkNear1, Far: F_MonAtkFar1, Leader: F_MonAtkFar1,
            Per50: F_MonAtkConst2, Per250: F_MonAtkConst3,
            Middle: F_MonAtkMiddle1, Middle50: F_MonAtkMiddle2, Boss: F_MonAtkBoss1));

    public BigInteger MonsterDef(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(Near: F_MonDefNear1, Far: F_MonDefFar1, Leader: F_MonDefNear1,
            Per50: F_MonDefConst2, Per250: F_MonDefConst3,
            Middle: F_MonDefMiddle1, Middle50: F_MonDefMiddle2, Boss: F_MonDefBoss1));

    public BigInteger MonsterHp(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(Near: F_MonHpNear1, Far: F_MonHpFar1, Leader: F_MonHpNear1,
            Per50: F_MonHpConst2, Per250: F_MonHpConst3,
            Middle: F_MonHpMiddle1, Middle50: F_MonHpMiddle2, Boss: F_MonHpBoss1));

    BigInteger MonsterStat(long istage, BigInteger basevalue, int imontype, int ipostype, in MonsterGrowth rates)
    {
        double growthPer50 = Math.Pow(rates.Per50, istage / 50), growthPer250 = Math.Pow(rates.Per250, istage / 250);
        var isMiddle50 = istage % 50 == 0 && istage % 100 != 0;
        var (stageRate, rankFactor) = imontype switch
        {
            Global.MTYPE_Middle => (rates.Leader, isMiddle50 ? rates.Middle50 : rates.Middle),
            Global.MTYPE_Boss => (rates.Leader, rates.Boss),
            _ => (ipostype == Global.PTYPE_FRONT ? rates.Near : rates.Far, 1.0), // also a last boss, whose base values are higher instead
        };
        double growth = rankFactor * Math.Pow(stageRate, istage - 1.0);
        // The three factors are multiplied with each other as far as a double can hold the product. growthPer250 isn't checked, as it is by far the smallest:
        // only about 10 at the stage where growth reaches 1e150.
        var fitsInOneFactor = growthPer50 < Global.CheckDouble150 && growth < Global.CheckDouble150;
        if (fitsInOneFactor)
            return BigInteger.MultiplyDouble(basevalue, growthPer250 * (growthPer50 * growth));
        var value = BigInteger.MultiplyDouble(basevalue, growth);
        var needsThreeFactors = growthPer50 >= Global.CheckDouble265;
        return needsThreeFactors
            ? BigInteger.MultiplyDouble(BigInteger.MultiplyDouble(value, growthPer50), growthPer250)
            : BigInteger.MultiplyDouble(value, growthPer50 * growthPer250);
    }

    /// <summary>Attack, defence or health of an enemy in a daily dungeon.</summary>
    public BigInteger DungeonStat(int difficulty, BigInteger basevalue) => DungeonStat(arF_DgConstDiff[difficulty], basevalue);

    /// <param name="hardness">The constant of a difficulty from the dungeon's table.</param>
    public BigInteger DungeonStat(double hardness, BigInteger basevalue)
        => BigInteger.MultiplyDouble(basevalue, Math.Pow(F_DgMonConst1, hardness * hardness));

    /// <summary>Bonus of an ability at a level: 0.05 is 5 %, but for a chance 0.5 is 5 % (see <see cref="BonusMgr{T}"/>).</summary>
    public float AbilityValue(int iabilindex, int iabillevel, int iabiltype, int ibasestar)
    {
        iabillevel = Math.Min(iabillevel, arF_AbilValueAtk.Length - 1);
        return iabilindex switch
        {
            0 => arF_AbilValueAtk[iabillevel],
            1 => arF_AbilValueDef[iabillevel],
            2 => arF_AbilValueHp[iabillevel],
            3 => arF_AbilValuePrime[iabillevel],
            SpecialAbility => SpecialAbilityValue(iabiltype, ibasestar, iabillevel),
            _ => 0,
        };
    }

    float SpecialAbilityValue(int type, int baseStar, int level)
    {
        float tenthsOfPercent = MathF.Floor(ValueOf(arF_AbilBaseValue, type) * 10);
        return tenthsOfPercent * baseStar * level * 0.001f;
    }

    /// <summary>Bonus of a relic at a level, or of a relic set, which counts as level 1.</summary>
    /// <param name="iproper">The relic's own factor, <see cref="sBootyData.Proper"/>.</param>
    public float RelicValue(int iefctype, int ibasestar, int iproper, int ilevel)
    {
        if (iefctype < 0 || ilevel < 1)
            return 0;
        float percent = MathF.Floor(ValueOf(arF_BootyBaseValue, iefctype) * ibasestar * iproper); // at level 1
        float addedByLevel = percent / F_BootyEfcConst1;
        return MathF.Floor(percent + addedByLevel * (ilevel - 1)) * 0.01f;
    }

    /// <summary>Returns 0 for effects that the table doesn't have yet: the server may send newer ones.</summary>
    static float ValueOf(float[] table, int effect) => effect >= 0 && effect < table.Length ? table[effect] : 0;
}
