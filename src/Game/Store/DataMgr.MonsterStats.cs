namespace Game;

/// <summary>The stats of monsters at a stage and in dungeons, and the rewards of dungeons.</summary>
public partial class DataMgr
{
    /// <summary>The highest kind of monster in a stage, as a <c>Global.MTYPE_...</c>.</summary>
    public static int GetHighestMon(long istage)
        => istage % constData.STAGE_UnitMiddle != 0 ? Global.MTYPE_Normal
        : istage % constData.STAGE_UnitBoss == 0 ? Global.MTYPE_Boss
        : Global.MTYPE_Middle;

    public static BigInteger CalcMonAtk(long istage, BigInteger basevalue, int imontype, int ipostype)
        => constData.MonsterAtk(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcMonDef(long istage, BigInteger basevalue, int imontype, int ipostype)
        => constData.MonsterDef(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcMonHp(long istage, BigInteger basevalue, int imontype, int ipostype)
        => constData.MonsterHp(istage, basevalue, imontype, ipostype);
    public static BigInteger CalcDgMonStat(int idgdiff, BigInteger basevalue) => constData.DungeonStat(idgdiff, basevalue);

    /// <summary>A stat in the event dungeon. <paramref name="idgdiff"/> is an index into its stages; the type isn't used.</summary>
    public static BigInteger CalcEvDgMonStat(int idgtype, int idgdiff, BigInteger basevalue)
    {
        float difficulty = evDgStageList[idgdiff].DgDiffConst;
        return BigInteger.MultiplyDouble(basevalue, Math.Pow(eventDungeon.DgMonConst1, difficulty * difficulty));
    }

    /// <summary>Relic points for a cleared dungeon, with all bonuses.</summary>
    public static BigInteger GetDgRewArtf(int idgtype, int idgdiff)
        => BigInteger.MultiplyFloat(DungeonOf(idgtype, idgdiff).biArtfPoint, ArtfPointMgr.Instance.fTotalPercent);

    /// <summary>Equipment boxes for a cleared dungeon.</summary>
    public static int GetDgRewEBox(int idgtype, int idgdiff) => DungeonOf(idgtype, idgdiff).RewEBoxCnt;

    /// <summary>The row of a difficulty. An index beyond the table counts as 0: a new day can bring a shorter table while a run goes on.</summary>
    static sDungeonData DungeonOf(int type, int difficulty)
    {
        var difficulties = dungeonDataWList.ElementAtOrDefault(type) ?? dungeonDataWList[0];
        return difficulties.ElementAtOrDefault(difficulty) ?? difficulties[0];
    }
}
