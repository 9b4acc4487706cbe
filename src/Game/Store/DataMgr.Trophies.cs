namespace Game;

/// <summary>The trophies that each character can earn. In the totals a difficult one counts as several.</summary>
public partial class DataMgr
{
    internal const int HighestTrophyGrade = 6;

    static IdIndex indexOfTrophy = IdIndex.Empty;

    public static dCharAchData[]? charAchDatas;

    /// <summary>
    /// The trophies of each character, in the order of the roster. Null until the start has asked the server for them. A character's entry is null if
    /// the server didn't answer.
    /// </summary>
    public static ref dCharAchPlayData?[]? charAchList => ref PlayerState.charAchList;

    /// <summary>The highest number of trophies that one character can earn, by grade.</summary>
    public static int[] arITrophyMaxGrade = new int[HighestTrophyGrade + 1];
    /// <summary>The number of trophies that all characters together have earned, by grade.</summary>
    public static ref int[] arITrophyCnt => ref PlayerState.arITrophyCnt;

    /// <summary>Index of the trophy with this <c>ID</c>, -1 for an unknown one.</summary>
    public static int CharAchIDToIndex(int idx) => indexOfTrophy[idx];

    /// <summary>Loads the table of trophies. The player's rows have to be loaded again after it.</summary>
    public static void LoadCharAchData(dCharAchData[]? rows)
    {
        charAchDatas = rows ?? [];
        charAchList = null;
        indexOfTrophy = IdIndex.Of(charAchDatas, row => row.ID);
        arITrophyCnt = new int[HighestTrophyGrade + 1];
        arITrophyMaxGrade = new int[HighestTrophyGrade + 1];
        // PaysByGrade is true for trophies for 1, 10, 20 ... 100 copies of a character. Other servers may have trophies for other numbers of copies, which don't
        // count towards the maximum.
        var counted = Array.FindAll(charAchDatas, row => row.CondType != Global.COND_CharGet || row.PaysByGrade);
        for (var grade = 1; grade <= HighestTrophyGrade; grade++)
            arITrophyMaxGrade[grade] = counted.Where(row => row.IsFor(grade)).Sum(row => constData.TrophyWorth(row, grade).Trophies);
    }

    /// <summary>
    /// Loads the trophies of all characters. Only the first call after <see cref="LoadCharAchData"/> counts: another would add up
    /// <see cref="arITrophyCnt"/> twice.
    /// </summary>
    /// <param name="rows">Null if the server didn't answer. The game then shows no trophies until the next start.</param>
    public static void LoadCharAchPlayData(dCharAchPlayData[]? rows)
    {
        if (charAchList != null || charAchDatas == null || charDataList == null)
            return;
        charAchList = rows == null ? new dCharAchPlayData?[charDataList.Length] : TrophiesOfAll(rows);
        foreach (var character in charDataList)
            arITrophyCnt[character.BaseStar] += character.TrophyCnt;
    }

    static dCharAchPlayData[] TrophiesOfAll(dCharAchPlayData[] rows)
    {
        var sent = PlayerRows.ById(rows, row => row.ID);
        return Array.ConvertAll(charDataList, character => sent.GetValueOrDefault(character.ID)
            ?? new() { ID = character.ID, achDatas = GetBaseAchsDatas(character.BaseStar) });
    }

    /// <summary>All trophies that a character of this grade can earn, in the locked state.</summary>
    public static dCharAchsStruct[] GetBaseAchsDatas(int basestar)
        => [.. charAchDatas!.Where(row => row.IsFor(basestar)).Select(row => new dCharAchsStruct { AchId = row.ID })];

    /// <summary>The number that a trophy adds to the character's total.</summary>
    public static int GetCharAchRewCnt1(int icharindex, int iachindex) => RewardOf(icharindex, iachindex).Trophies;

    /// <summary>Diamonds for a trophy of this character.</summary>
    public static int GetCharAchRewCnt2(int icharindex, int iachindex) => RewardOf(icharindex, iachindex).Diamonds;

    static (int Trophies, int Diamonds) RewardOf(int characterIndex, int trophyIndex)
        => CharAt(characterIndex) is { } character && charAchDatas?.ElementAtOrDefault(trophyIndex) is { } trophy
            ? constData.TrophyWorth(trophy, character.BaseStar)
            : default;
}
