namespace Game;

/// <summary>Cleared dungeons, and the modes that only run for a time.</summary>
public partial class DataMgr
{
    /// <summary>Loads the cleared difficulties from the save file and adds a row for each new type of dungeon.</summary>
    public static void LoadDgClearData()
    {
        var clears = ConnectDBMgr.GetDgClearData();
        var lastId = clears.Count > 0 ? clears[^1].ID : 0;
        var newTypes = Enumerable.Range(0, dungeonDataWList.Count).Skip(clears.Count);
        List<DgClearData> missing = [.. newTypes.Select((type, index) => new DgClearData { ID = lastId + 1 + index, Type = type })];
        ConnectDBMgr.InsertDgClearData(missing);
        dgClearList = [.. clears, .. missing];
        iHighestDgDiff = HighestOf(dgClearList);
    }

    /// <summary>
    /// Loads the server's cleared difficulties, one for each type in order. Only these count for <see cref="iHighestDgDiff"/>, as the server pays the
    /// achievement that depends on it.
    /// </summary>
    public static void LoadDgClearData(jDgClearData?[]? rows)
    {
        LoadDgClearData();
        List<DgClearData> sent = [];
        foreach (var (clear, row) in dgClearList.Zip(rows ?? []))
        {
            if (row == null)
                continue;
            (clear.DgDiff, clear.UpdatedAt) = (row.DgDiff, row.UpdatedTime);
            ConnectDBMgr.UpdateDgClearData(clear.ID, clear.DgDiff, clear.UpdatedAt);
            sent.Add(clear);
        }
        iHighestDgDiff = HighestOf(sent);
    }

    /// <summary>The highest cleared difficulty, -1 for none. A type that was never cleared has difficulty 0 too, but no date.</summary>
    static int HighestOf(IEnumerable<DgClearData> clears)
        => clears.Where(clear => clear.UpdatedAt > DateTime.MinValue).Select(clear => clear.DgDiff).DefaultIfEmpty(-1).Max();

    public static void LoadEvDgData(jEvDgData? definition, jEvDgStageData[]? stages, jEvDgRewData[]? rewards)
    {
        var isComplete = definition != null && stages is { Length: > 0 } && rewards is { Length: > 0 };
        eventDungeon = isComplete ? definition! : new() { ID = -1 };
        var isRunning = eventDungeon.ID >= 0;
        evDgStageList = isRunning ? stages! : [];
        evDgRewList = isRunning ? rewards! : [];
    }

    /// <summary>Loads the player's progress in the event dungeon. An incomplete record counts as none.</summary>
    public static void LoadPlayEvDgData(jPlayEvDgData? play) => playEvDgData = play?.arRewCount != null ? play : null;

    /// <summary>Loads the special dungeon, which needs the stages of all four difficulties.</summary>
    public static void LoadSpDgData(jSpDgData? definition, jSpDgStageData[]? stages)
    {
        const int difficulties = 4, stagesOfEach = 7, allStages = difficulties * stagesOfEach;
        var isComplete = definition != null && stages?.Length >= allStages;
        spDungeon = isComplete ? definition! : new() { ID = -1 };
        spDgStageWList = spDungeon.ID >= 0 ? [.. stages!.Take(allStages).Select(jSpDgStageData.ToSpdgStageData).Chunk(stagesOfEach)] : null;
    }

    /// <summary>Loads the player's run in the special dungeon. An incomplete record counts as none.</summary>
    public static void LoadPlaySpDgData(jPlaySpDgData? play)
        => spDgPlayData = play is { arICharIndex: not null, arFEnemyHp: not null, arIEnemySTime: not null } ? play : null;
    /// <summary>Loads the states of the player's characters in the special dungeon. Null keeps the present ones.</summary>
    public static void LoadBaseSpCharData(jSpCharData[]? rows) => spCharList = rows ?? spCharList;
    public static void LoadRewSpDgData(JsonPlaySpRewData? rewards) => spDgRewData = rewards?.item1 is { Length: > 0 } ? rewards : null;

    public static void LoadBsChData(jBsChData? definition, jBsChGroupData? group, JsonBsChRewData? rewards)
    {
        bossChallenge = definition != null && group != null ? definition : new() { ID = -1 };
        (bsChGroup, bsChRewards) = (null, null);
        if (bossChallenge.ID < 0)
            return;
        bsChGroup = group;
        bsChRewards = rewards?.items;
        if (bsChRewards is null or [])
            bsChRewards = JsonBsChRewSubData.LocalDatas();
        var rankTiers = bsChRewards[0].Rewards.TakeWhile(tier => !tier.IsRankPer); // all groups have the same tiers; the later ones are in percent
        bsChMaxRank = rankTiers.Select(tier => tier.RankMax).Append(1).Max();
    }

    public static void LoadPlayBsChData(jPlayBsChData? play) => playBsChData = play;

    /// <summary>Loads the ranking. Without one the player has no rank.</summary>
    public static void LoadRankBsChData(int totalrank, int myrank, jBsChRankData[]? ranks)
    {
        bsChRanks = ranks;
        bsChMyRank = ranks != null ? myrank : -1;
        bsChTotalRank = ranks != null ? totalrank : 10; // nothing reads the 10 without a rank
    }

    public static void LoadPvpData(jPvpData? season, jPvpPlayData? play)
    {
        if (season is { ID: >= 0 } && play != null)
        {
            pvpData = season;
            pvpPlayData = play;
        }
        else
        {
            pvpData = new() { ID = -1 };
            pvpPlayData = PlayerState.EmptyPvpPlayData();
        }
    }

    /// <summary>Loads the player's state in the present season. Null keeps the present one.</summary>
    public static void LoadPvpData(jPvpPlayData? play) => pvpPlayData = play ?? pvpPlayData;
}
