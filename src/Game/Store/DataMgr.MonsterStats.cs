namespace Game;

/// <summary>How strong monsters are at a stage and in dungeons, and what a dungeon pays.</summary>
public partial class DataMgr
{
    /// <summary>The strongest monster of a stage by <c>Global.MTYPE_...</c>; a normal one where none stands above the rest.</summary>
    public static int GetHighestMon(long istage)
        => istage % constData.STAGE_UnitMiddle != 0 ? Global.MTYPE_Normal
        : istage % constData.STAGE_UnitBoss == 0 ? Global.MTYPE_Boss
        : Global.MTYPE_Middle;

    public static BigInteger CalcMonAtk(long istage, BigInteger basevalue, int imontype, int ipostype) => constData.MonsterAtk(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcMonDef(long istage, BigInteger basevalue, int imontype, int ipostype) => constData.MonsterDef(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcMonHp(long istage, BigInteger basevalue, int imontype, int ipostype) => constData.MonsterHp(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcDgMonStat(int idgdiff, BigInteger basevalue) => constData.DungeonStat(idgdiff, basevalue);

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
