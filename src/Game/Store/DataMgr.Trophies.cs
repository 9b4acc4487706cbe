namespace Game;

/// <summary>What each character can achieve, and the trophies that it pays.</summary>
public partial class DataMgr
{
    internal const int Stars = 7;
    const int BelowStars = 9, StageWins = 35;

    static IdIndex trophies = IdIndex.Empty;

    public static dCharAchData[]? charAchDatas;

    /// <summary>A row for each character, in the order of the characters; absent until the server was asked.</summary>
    public static ref dCharAchPlayData?[]? charAchList => ref mine.charAchList;

    /// <summary>By grade: the trophies won, and the most that one character can win.</summary>
    public static int[] arITrophyMaxGrade = new int[Stars];
    public static ref int[] arITrophyCnt => ref mine.arITrophyCnt;

    public static int CharAchIDToIndex(int idx) => trophies[idx];

    /// <summary>After these the player's rows are asked for anew.</summary>
    public static void LoadCharAchData(dCharAchData[]? rows)
    {
        charAchDatas = rows ?? [];
        charAchList = null;
        trophies = IdIndex.Of(charAchDatas, row => row.ID);
        (arITrophyCnt, arITrophyMaxGrade) = (new int[Stars], new int[Stars]);
        for (var star = 1; star < Stars; star++)
            arITrophyMaxGrade[star] = charAchDatas.Where(row => AppliesTo(row, star))
                .Sum(row => RewardOf(row, star, constData.arWCharAchGetRew1, row.CondType == StageWins ? 0 : row.RewCnt1));
    }

    static bool AppliesTo(dCharAchData row, int star) => row.CondType != BelowStars || star < row.CondValue;

    public static void LoadCharAchPlayData(dCharAchPlayData[]? rows)
    {
        if (charAchList != null || charAchDatas == null || charDataList == null)
            return;
        var sent = (rows ?? []).DistinctBy(row => row.ID).ToDictionary(row => row.ID);
        charAchList = Array.ConvertAll(charDataList, character => rows == null ? null : sent.GetValueOrDefault(character.ID)
            ?? new dCharAchPlayData { ID = character.ID, achDatas = GetBaseAchsDatas(character.BaseStar) });
        foreach (var character in charDataList)
            arITrophyCnt[character.BaseStar] += character.TrophyCnt;
    }

    /// <summary>All that a character of this grade can achieve, with nothing claimed.</summary>
    public static dCharAchsStruct[] GetBaseAchsDatas(int basestar)
        => [.. charAchDatas!.Where(row => AppliesTo(row, basestar)).Select(row => new dCharAchsStruct { AchId = row.ID })];

    public static int GetCharAchRewCnt1(int icharindex, int iachindex) => RewardAt(icharindex, iachindex, constData.arWCharAchGetRew1, row => row.RewCnt1);
    public static int GetCharAchRewCnt2(int icharindex, int iachindex) => RewardAt(icharindex, iachindex, constData.arWCharAchGetRew2, row => row.RewCnt2);

    static int RewardAt(int character, int achievement, int[][] byGrade, Func<dCharAchData, int> own)
        => CharAt(character) is { } who && charAchDatas?.ElementAtOrDefault(achievement) is { } row ? RewardOf(row, who.BaseStar, byGrade, own(row)) : 0;

    /// <summary>Stage wins pay by grade, from the constants: columns for 1, 10, 20 ... 100 wins.</summary>
    static int RewardOf(dCharAchData row, int star, int[][] byGrade, int otherwise)
        => row.CondType == StageWins && (row.CondValue == 1 || row.CondValue is >= 10 and <= 100 && row.CondValue % 10 == 0)
            ? byGrade[star][row.CondValue / 10]
            : otherwise;
}
