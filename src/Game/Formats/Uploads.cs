namespace Game;

/// <summary>The player's progress as the game uploads it. The server takes over only what the game counts itself.</summary>
public abstract class JsonProgress
{
    public dPlayData? playData;
    public jStageData[]? stageDatas;
    public dEquipData? equipData;
    public jDailyData? dailyData;
    public jCharData[]? charItems;

    protected JsonProgress() { }

    protected JsonProgress(sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day, IEnumerable<sCharData> characters)
    {
        playData = player.ToDPlayData();
        stageDatas = RecordMapper.ToArray<jStageData>(stages);
        equipData = boxes.ToDEquipData();
        dailyData = new(day);
        charItems = [.. characters.Select(character => new jCharData(character))];
    }
}

/// <summary>The regular upload: every few minutes, at a start that finds newer progress here than on the server, and before a sign-out.</summary>
public class JsonMainDailyData : JsonProgress
{
    public jQuestData[]? questItems;

    public JsonMainDailyData() { }

    public JsonMainDailyData(
        sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day, IEnumerable<sCharData> characters, IEnumerable<sQuestData> quests)
        : base(player, stages, boxes, day, characters)
        => questItems = RecordMapper.ToArray<jQuestData>(quests);
}

/// <summary>The upload for a transfer to another device, which downloads it with the player's password.</summary>
public class JsonSaveAllData : JsonMainDailyData
{
    public jIdDescBody? transData;

    public JsonSaveAllData() { }

    public JsonSaveAllData(
        jIdDescBody password,
        sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day, IEnumerable<sCharData> characters, IEnumerable<sQuestData> quests)
        : base(player, stages, boxes, day, characters, quests)
        => transData = password;
}

/// <summary>The progress after a rebirth. The records of the game itself change only when the reply arrives.</summary>
public class JsonReinMainData : JsonProgress
{
    /// <summary>How the rebirth was paid (<see cref="ReinPlan.Type"/>).</summary>
    public int ReturnType;
    public string _ReturnReinPoint = ""; // rebirth points that it gives
    public int ReturnABox; // equipment boxes that it gives

    /// <summary>Where the next run begins. The server stores it, so a lost reply doesn't change the start of that run.</summary>
    public int ReturnWorldmap;
    public long ReturnStage;

    public jLogReinBody? logData;

    public JsonReinMainData() { }

    /// <param name="points">The rebirth points that it gives.</param>
    /// <param name="pointsBefore">The player's rebirth points before it, as text for <see cref="logData"/>.</param>
    /// <param name="pointsGranted"><paramref name="points"/> as text for <see cref="logData"/>.</param>
    public JsonReinMainData(
        int type, BigInteger points, int boxesGranted,
        sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day,
        string pointsBefore, string pointsGranted, IEnumerable<sCharData> characters)
        : base(player, stages, boxes, day, characters)
    {
        ReturnType = type;
        _ReturnReinPoint = points.ToString();
        ReturnABox = boxesGranted;
        logData = new() { prevReinPoint = pointsBefore, reinPointDelta = pointsGranted, schId = -1 };

        playData!.StageRein = Math.Max(playData.StageRein, playData.Stage);
        playData.StageBest = Math.Max(playData.StageBest, playData.StageRein);
        playData.OperatorLevel = sPlayData.OperatorLevelAt(playData.StageBest);
        playData.GameReinPoint += points;
        equipData!.ABox += boxesGranted;
        equipData.AccumEBox += boxesGranted;
    }
}

/// <summary>The reply to a rebirth.</summary>
public class JsonReinResultData
{
    public jGoodsData? goods;
    public JsonPlayerIconData? operatorDatas;
    public JsonIndexBgData? playIndexBgDatas;
    public dPlayData? playData;
}
