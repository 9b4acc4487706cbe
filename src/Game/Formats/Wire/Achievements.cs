namespace Game;

public class jAchieveData
{
    public int ID, Level, IHave;
}

public class JsonAchieveData : JsonItems<jAchieveData>;

/// <summary>A step of the beginner's chain.</summary>
public class jAchieveStarterData
{
    public int ID, IHave, Progress;
}

public class JsonAchieveStarterData : JsonItems<jAchieveStarterData>;

public class JsonAchieveStarterReInitData
{
    public JsonAchieveStarterData playStarterDatas = new();
}

public class jMissionData
{
    public int ID, IHave, Progress;
}

public class JsonMissionData : JsonItems<jMissionData>;

public class jDailyQuestData
{
    public int ID, IHave;
}

public class JsonDailyQuestData : JsonItems<jDailyQuestData>;

/// <summary>The state of a reward for reaching a stage.</summary>
public class jGoalData
{
    public int ID, IHave;
}

public class JsonGoalData : JsonItems<jGoalData>;

/// <summary>The player's counters of a game day. Several are only stored: see <see cref="DailyData"/> for those that the game reads.</summary>
public class jDailyData : IWireText
{
    public int ID, StageCnt, ReinCnt, DgCnt, DgWinCnt, PvpCnt, PvpWinCnt, AdsCnt;
    public int CharGacha, CharRefreshCnt, EquipUp;
    /// <summary>How often advertisements and flying rewards have brought diamonds today. Both have a daily limit.</summary>
    public int AdsDiaCnt, CurioDiaCnt;
    public int PlayerSkillCnt, Speed2Cnt;
    public int EquipSet, EquipOn, CurioRwdCnt, AllClear, Col3, Event1, Event2, Event3;
    public DateTime DailyDateTime;
    public int Locale;
    [TextOf(nameof(DailyDateTime))] public string DailyDate = "";

    public jDailyData() { }

    /// <summary>For uploads: without the counters that only the server raises.</summary>
    public jDailyData(DailyData row)
    {
        (ID, StageCnt, ReinCnt, DgCnt, DgWinCnt) = (row.ID, row.StageCnt, row.ReinCnt, row.DgCnt, row.DgWinCnt);
        (PvpCnt, PvpWinCnt, AdsCnt, CharGacha, EquipUp) = (row.PvpCnt, row.PvpWinCnt, row.AdsCnt, row.CharGacha, row.EquipUp);
        (CurioRwdCnt, EquipOn) = (row.CurioRwdCnt, row.EquipOn);
        (PlayerSkillCnt, Speed2Cnt) = (row.Col1, row.Col2);
        (Col3, Event1, Event2, Event3) = (row.Col3, row.Event1, row.Event2, row.Event3);
    }

    public DailyData ToDailyData()
    {
        var row = RecordMapper.To<DailyData>(this, without: [nameof(DailyData.Col1), nameof(DailyData.Col2)]);
        row.ID = 1; // the save file has a single row
        row.Col1 = PlayerSkillCnt;
        row.Col2 = Speed2Cnt;
        return row;
    }
}
