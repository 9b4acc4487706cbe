namespace Game;

/// <summary>A daily dungeon: its background, the weekdays on which it is open (flags), and the kind of box it gives.</summary>
public class sDgTypeData
{
    public int ID;
    public string BgName = "";
    public int OpenDays, EBoxType;

    /// <summary>Built-in rows, used when the server sends none: a dungeon for each workday and one for the weekend.</summary>
    public static sDgTypeData[] LoadDgTypeData() =>
    [
        new() { ID = 0, BgName = "glow_desert", OpenDays = (int)Global.Days.Monday, EBoxType = Global.EBoxWeapon },
        new() { ID = 1, BgName = "temple", OpenDays = (int)Global.Days.Tuesday, EBoxType = Global.EBoxArmor },
        new() { ID = 2, BgName = "dungeon", OpenDays = (int)Global.Days.Wednesday, EBoxType = Global.EBoxNecklace },
        new() { ID = 3, BgName = "underground_dungeon2", OpenDays = (int)Global.Days.Thursday, EBoxType = Global.EBoxRing },
        new() { ID = 4, BgName = "waterfall", OpenDays = (int)Global.Days.Friday, EBoxType = Global.EBoxEar },
        new() { ID = 5, BgName = "snow_field", OpenDays = (int)(Global.Days.Saturday | Global.Days.Sunday), EBoxType = Global.EBoxAll },
    ];
}

/// <summary>A daily dungeon as the server sends it.</summary>
public class dDgTypeData : sDgTypeData
{
    public static sDgTypeData[] ToSDungeonDatas(dDgTypeData[] rows) => RecordMapper.ToArray<sDgTypeData>(rows);
}

/// <summary>A difficulty of a daily dungeon with up to three kinds of enemies.</summary>
public class sDungeonData
{
    /// <summary>
    /// <c>SubType</c> is a passive skill that all enemies get: an immunity (<see cref="Global.Pasv_ImPhysic"/>, <see cref="Global.Pasv_ImMagic"/>), or
    /// <see cref="Global.Pasv_AtkAccel"/>.
    /// </summary>
    public int Type, DgDiff, SubType;
    /// <summary>The reward: relic points and equipment boxes.</summary>
    public BigInteger biArtfPoint = 0;
    public int RewEBoxCnt;
    /// <summary>The kinds of enemies, as indices in the dungeons' table, and how many there are of each.</summary>
    public int[] arEnemyIndex = new int[Global.DgEnemyCnt], arEnemyCnt = new int[Global.DgEnemyCnt];
}

public class dDungeonData : sDungeonData, IWireText
{
    [TextOf(nameof(biArtfPoint))] public string ArtfPoint = "";

    public static sDungeonData ToSDungeonData(dDungeonData row) => RecordMapper.FitArrays(RecordMapper.To<sDungeonData>(row));
}

/// <summary>A difficulty in the list of a daily dungeon. <c>Diff</c> counts from 1.</summary>
public class rDgDiffData(int diff, int subType, string artf, int ebox, int eboxType, bool playable) : ListRow
{
    public int Diff = diff, SubType = subType;
    public string RewardArtf = artf;
    public int RewardEBox = ebox, EBoxType = eboxType;
    public bool Playable = playable;

    public bool IsTooStrong;

    public void UpdateReward(string strrew, int iboxrew) => (RewardArtf, RewardEBox) = (strrew, iboxrew);
}

/// <summary>A difficulty in the list of the event dungeon. <c>Diff</c> counts from 1, <c>RewardChaos</c> is the number of materials for a win.</summary>
public class rEvDgDiffData(int diff, int subType, int chaos, bool playable) : ListRow
{
    public int Diff = diff, SubType = subType, RewardChaos = chaos;
    public bool Playable = playable;

    public bool IsTooStrong;
}

public class JsonEvDgStageData : JsonItems<jEvDgStageData>;

public class JsonEvDgRewardData : JsonItems<jEvDgRewData>;
