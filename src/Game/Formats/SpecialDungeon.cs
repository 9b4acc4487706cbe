namespace Game;

public class JsonSpDgStageData : JsonItems<jSpDgStageData>;

public class JsonSpCharData : JsonItems<jSpCharData>;

/// <summary>The three sets of reward boxes: how many of each are opened, how many there are, and the rewards still inside.</summary>
public class JsonPlaySpRewData
{
    public int SetOpen1, SetOpen2, SetOpen3;
    public int SetMax1, SetMax2, SetMax3;
    public jPlaySpRewData[]? item1, item2, item3;
}

/// <summary>The reply to a reset of the run.</summary>
public class JsonPlaySpGoodData
{
    public jGoodsData? goods;
    public jPlaySpDgData? playSpDgData;
}

/// <summary>The reply to opened reward boxes.</summary>
public class JsonPlaySpOpenData
{
    public dEquipData? equipData;
    public jGoodsData? goods;
    public jPlaySpDgData? playSpDgData;
    public jPlaySpRewData[]? openDatas;
    public JsonPlaySpRewData? playSpRewDatas;
}

/// <summary>
/// The state of a run after a stage. <see cref="jPlaySpDgData"/> and <see cref="jSpCharData"/> explain the fields. After a win those of the enemies are left out.
/// </summary>
public class JsonSpDgSaveData
{
    public int DgType, DgDiff, DgStage, CurEnemyCnt;
    public jSpCharData[]? charDatas;
    public float[]? arFEnemyHp;
    public int[]? arIEnemySTime;
    public float fBossHp;
    public int iBossSTime;

    public JsonSpDgSaveData() { }

    public JsonSpDgSaveData(int type, int diff, int stage, int defeatedCount, IEnumerable<sEnemyData> party)
    {
        DgType = type;
        DgDiff = diff;
        DgStage = stage;
        CurEnemyCnt = defeatedCount;
        charDatas =
        [
            .. party.Select(member => new jSpCharData
            {
                ID = member.ID,
                fHp = member.fCurHp,
                iReuseActive = member.iActiveTime,
                iReuseKano = member.iKanoTime,
            }),
        ];
    }

    public JsonSpDgSaveData(
        int type, int diff, int stage, int defeatedCount, IEnumerable<sEnemyData> party, float[] enemyHp, int[] enemyTimes, float bossHp, int bossTime)
        : this(type, diff, stage, defeatedCount, party)
    {
        arFEnemyHp = [.. enemyHp];
        arIEnemySTime = [.. enemyTimes];
        fBossHp = bossHp;
        iBossSTime = bossTime;
    }
}

/// <summary>A list row for a reward in a set of boxes. The window shows <see cref="PrizeView"/> instead.</summary>
public class rPdrData(int itemType, int subType, int count, int left, int max = -1) : ListRow
{
    public int ItemType = itemType, SubType = subType, ItemCount = count, CurCount = left;
    /// <summary>-1 for no limit.</summary>
    public int MaxCount = max;

    public rPdrData(jPlaySpRewData reward) : this(reward.ItemType, reward.SubType, reward.ItemCount, reward.CurCount, reward.MaxCount) { }

    public void UpdateInfo(int curcnt) => CurCount = curcnt;
}
