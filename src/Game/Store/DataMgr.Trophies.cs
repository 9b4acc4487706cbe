namespace Game;

/// <summary>The trophies that each character can earn.</summary>
public partial class DataMgr
{
    internal const int Stars = 7;

    static IdIndex trophies = IdIndex.Empty;

    public static dCharAchData[]? charAchDatas;

    /// <summary>The trophies of each character, in the order of the roster. Null until they are loaded from the server.</summary>
    public static ref dCharAchPlayData?[]? charAchList => ref PlayerState.charAchList;

    /// <summary>By grade: the highest number of trophies that one character can earn, and the number earned by all.</summary>
    public static int[] arITrophyMaxGrade = new int[Stars];
    public static ref int[] arITrophyCnt => ref PlayerState.arITrophyCnt;

    public static int CharAchIDToIndex(int idx) => trophies[idx];

    /// <summary>Loads the table of trophies. The player's rows have to be loaded again after it.</summary>
    public static void LoadCharAchData(dCharAchData[]? rows)
    {
        charAchDatas = rows ?? [];
        charAchList = null;
        trophies = IdIndex.Of(charAchDatas, row => row.ID);
        (arITrophyCnt, arITrophyMaxGrade) = (new int[Stars], new int[Stars]);
        for (var star = 1; star < Stars; star++)
            arITrophyMaxGrade[star] = charAchDatas.Where(row => row.IsFor(star) && (row.PaysByGrade || row.CondType != Global.COND_CharGet))
                .Sum(row => constData.TrophyWorth(row, star).Trophies);
    }

    public static void LoadCharAchPlayData(dCharAchPlayData[]? rows)
    {
        if (charAchList != null || charAchDatas == null || charDataList == null)
            return;
        var sent = (rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID);
        charAchList = Array.ConvertAll(charDataList, character =>
        {
            if (rows == null)
                return null;
            return sent.GetValueOrDefault(character.ID) ?? new dCharAchPlayData { ID = character.ID, achDatas = GetBaseAchsDatas(character.BaseStar) };
        });
        foreach (var character in charDataList)
            arITrophyCnt[character.BaseStar] += character.TrophyCnt;
    }

    /// <summary>All trophies that a character of this grade can earn, in the locked state.</summary>
    public static dCharAchsStruct[] GetBaseAchsDatas(int basestar)
        => [.. charAchDatas!.Where(row => row.IsFor(basestar)).Select(row => new dCharAchsStruct { AchId = row.ID })];

    public static int GetCharAchRewCnt1(int icharindex, int iachindex) => WorthAt(icharindex, iachindex).Trophies;
    public static int GetCharAchRewCnt2(int icharindex, int iachindex) => WorthAt(icharindex, iachindex).Diamonds;

    static (int Trophies, int Diamonds) WorthAt(int character, int achievement)
        => CharAt(character) is { } owner && charAchDatas?.ElementAtOrDefault(achievement) is { } trophy
            ? constData.TrophyWorth(trophy, owner.BaseStar)
            : default;
}
