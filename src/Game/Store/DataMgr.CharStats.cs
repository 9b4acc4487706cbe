namespace Game;

public partial class DataMgr
{
    public static BigInteger CalcCharAtk(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
        => CharStatOf(basevalue, level, reinstep, basestar, curstar);
    public static BigInteger CalcCharDef(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
        => CharStatOf(basevalue, level, reinstep, basestar, curstar);
    public static BigInteger CalcCharHp(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
        => CharStatOf(basevalue, level, reinstep, basestar, curstar);

    internal static BigInteger CharStatOf(BigInteger basevalue, long level, long reinstep, int basestar, int curstar)
        => constData.HeroStat(basevalue, level, reinstep, basestar, curstar);

    /// <summary>Converts the range of the tables into a distance in battle.</summary>
    public static float CalcAtkRange(float fatkrange) => Global.REV_AtkRange1 + fatkrange * Global.REV_AtkRange2;

    /// <summary>
    /// Converts the points of the tables into seconds between two attacks: 1.6 without points, and a tenth less for each point. The constants for "max" and "min"
    /// are no limits, but together the time without points.
    /// </summary>
    public static float CalcAtkTime(float points) => Global.REV_AtkTimeMax + points * Global.REV_AtkSpd + Global.REV_AtkTimeMin;

    public static float CalcCharAbilValue(int iabilindex, int iabillevel, int iabiltype, int ibasestar)
        => constData.AbilityValue(iabilindex, iabillevel, iabiltype, ibasestar);
}
