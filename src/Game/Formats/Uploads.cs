namespace Game;

/// <summary>The player's progress as it stands. The client is its master and sends it whole.</summary>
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
        stageDatas = Copy.All<jStageData>(stages);
        equipData = boxes.ToDEquipData();
        dailyData = new(day);
        charItems = [.. characters.Select(character => new jCharData(character))];
    }
}

/// <summary>Sent every few minutes, at a start that finds more here than the server knows, and before a sign-out.</summary>
public class JsonMainDailyData : JsonProgress
{
    public jQuestData[]? questItems;

    public JsonMainDailyData() { }

    public JsonMainDailyData(
        sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day, IEnumerable<sCharData> characters, IEnumerable<sQuestData> quests)
        : base(player, stages, boxes, day, characters)
        => questItems = Copy.All<jQuestData>(quests);
}

/// <summary>Left for another device, which fetches it with the player's password.</summary>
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

/// <summary>The progress as a rebirth leaves it; the player's own records wait for the reply.</summary>
public class JsonReinMainData : JsonProgress
{
    public int ReturnType;
    public string _ReturnReinPoint = "";
    public int ReturnABox;

    /// <summary>Where the next run begins. Whoever loses the reply goes on from there all the same.</summary>
    public int ReturnWorldmap;
    public long ReturnStage;

    public jLogReinBody? logData;

    public JsonReinMainData() { }

    /// <param name="pointsBefore">As the player sees them, like <paramref name="pointsGranted"/>.</param>
    public JsonReinMainData(
        int type, BigInteger points, int boxesGranted,
        sPlayData player, IEnumerable<StageData> stages, sEquipData boxes, DailyData day,
        string pointsBefore, string pointsGranted, IEnumerable<sCharData> characters)
        : base(player, stages, boxes, day, characters)
    {
        (ReturnType, _ReturnReinPoint, ReturnABox) = (type, points.ToString(), boxesGranted);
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
