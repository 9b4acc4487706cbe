namespace Game;

/// <summary>How strong monsters are at a stage and in dungeons, and what a dungeon pays.</summary>
public partial class DataMgr
{
    /// <summary>How one stat of a monster grows.</summary>
    readonly record struct MonsterGrowth(double Near, double Far, double Leader, double Fifty, double TwoFifty, double Middle, double Middle50, double Boss);

    /// <summary>The strongest monster of a stage by <c>Global.MTYPE_...</c>; a normal one where none stands above the rest.</summary>
    public static int GetHighestMon(long istage)
        => istage % constData.STAGE_UnitMiddle != 0 ? Global.MTYPE_Normal
        : istage % constData.STAGE_UnitBoss == 0 ? Global.MTYPE_Boss
        : Global.MTYPE_Middle;

    public static BigInteger CalcMonAtk(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(constData.F_MonAtkNear1, constData.F_MonAtkFar1, constData.F_MonAtkFar1, constData.F_MonAtkConst2, constData.F_MonAtkConst3,
            constData.F_MonAtkMiddle1, constData.F_MonAtkMiddle2, constData.F_MonAtkBoss1));

    public static BigInteger CalcMonDef(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(constData.F_MonDefNear1, constData.F_MonDefFar1, constData.F_MonDefNear1, constData.F_MonDefConst2, constData.F_MonDefConst3,
            constData.F_MonDefMiddle1, constData.F_MonDefMiddle2, constData.F_MonDefBoss1));

    public static BigInteger CalcMonHp(long istage, BigInteger basevalue, int imontype, int ipostype) => MonsterStat(istage, basevalue, imontype, ipostype,
        new(constData.F_MonHpNear1, constData.F_MonHpFar1, constData.F_MonHpNear1, constData.F_MonHpConst2, constData.F_MonHpConst3,
            constData.F_MonHpMiddle1, constData.F_MonHpMiddle2, constData.F_MonHpBoss1));

    static BigInteger MonsterStat(long istage, BigInteger basevalue, int imontype, int ipostype, in MonsterGrowth of)
    {
        double fifty = Math.Pow(of.Fifty, istage / 50), twoFifty = Math.Pow(of.TwoFifty, istage / 250);
        var (growth, rank) = imontype switch
        {
            Global.MTYPE_Middle => (of.Leader, istage % 50 == 0 && istage % 100 != 0 ? of.Middle50 : of.Middle),
            Global.MTYPE_Boss => (of.Leader, of.Boss),
            _ => (ipostype != 0 ? of.Far : of.Near, 1.0),
        };
        double stages = rank * Math.Pow(growth, istage - 1.0);
        if (fifty < Global.CheckDouble150 && stages < Global.CheckDouble150)
            return BigInteger.MultiplyDouble(basevalue, twoFifty * (fifty * stages));
        var value = BigInteger.MultiplyDouble(basevalue, stages);
        return fifty >= Global.CheckDouble265
            ? BigInteger.MultiplyDouble(BigInteger.MultiplyDouble(value, fifty), twoFifty)
            : BigInteger.MultiplyDouble(value, fifty * twoFifty);
    }

    public static BigInteger CalcDgMonStat(int idgdiff, BigInteger basevalue)
    {
        double c = constData.arF_DgConstDiff[idgdiff];
        return BigInteger.MultiplyDouble(basevalue, Math.Pow(constData.F_DgMonConst1, c * c));
    }

    /// <summary>The difficulty is a place in the event's list of stages; the type plays no part.</summary>
    public static BigInteger CalcEvDgMonStat(int idgtype, int idgdiff, BigInteger basevalue)
    {
        float d = evDgStageList[idgdiff].DgDiffConst;
        return BigInteger.MultiplyDouble(basevalue, Math.Pow(eventDungeon.DgMonConst1, d * d));
    }

    /// <summary>Relic points for one clear, with all bonuses.</summary>
    public static BigInteger GetDgRewArtf(int idgtype, int idgdiff) => BigInteger.MultiplyFloat(DungeonOf(idgtype, idgdiff).biArtfPoint, ArtfPointMgr.Instance.fTotalPercent);

    /// <summary>Equipment boxes for one clear.</summary>
    public static int GetDgRewEBox(int idgtype, int idgdiff) => DungeonOf(idgtype, idgdiff).RewEBoxCnt;

    static sDungeonData DungeonOf(int type, int difficulty)
    {
        var ofType = dungeonDataWList[type >= 0 && type < dungeonDataWList.Count ? type : 0];
        return ofType[difficulty >= 0 && difficulty < ofType.Count ? difficulty : 0];
    }
}
