namespace Game;

/// <summary>A trophy that every character can earn.</summary>
public class dCharAchData
{
    public int ID;
    public string Name = "", Desc = "";
    public int SortOrder, CondType, CondValue;
    /// <summary>The number of trophies.</summary>
    public int RewCnt1;
    /// <summary>Further goods.</summary>
    public int RewType2, SubType2, RewCnt2;

    /// <summary>False for a trophy for stars that the character has from birth.</summary>
    public bool IsFor(int baseStar) => CondType != Global.COND_CharStar || CondValue > baseStar;

    /// <summary>True for the trophies for getting a character 1, 10, 20 ... 100 times: their rewards depend on its grade at birth.</summary>
    public bool PaysByGrade
    {
        get
        {
            var isFullTen = CondValue is >= 10 and <= 100 && CondValue % 10 == 0;
            return CondType == Global.COND_CharGet && (CondValue == 1 || isFullTen);
        }
    }
}

/// <summary>The trophies of one character; the <c>ID</c> is the character's.</summary>
public class dCharAchPlayData
{
    public int ID;
    public dCharAchsStruct[] achDatas = [];
}

/// <summary>The state of one trophy.</summary>
public class dCharAchsStruct
{
    public int AchId, iHave;
}

/// <summary>A list row for a character's trophy. The windows show <see cref="TaskView"/> instead.</summary>
public class rCharAchData(
    int achIndex, string name, string desc, int sortOrder, int condType, int condValue, int rewCnt1, int rewType2, int subType2, int rewCnt2)
    : ListRow
{
    const int OpenOffset = 10_000_000, ClaimedOffset = 20_000_000;

    /// <summary>Index of the trophy in the table.</summary>
    public int AchIndex = achIndex;
    /// <summary>Index of the trophy's state in the character's list.</summary>
    public int CharAchIndex = achIndex;
    public string Name = name, Desc = desc;
    public int SortOrder = sortOrder;
    /// <summary>Sort key: claimable trophies first, then open ones, then claimed ones.</summary>
    public int RealSortOrder = sortOrder + OpenOffset;
    public int CondType = condType, CondValue = condValue;
    public int RewCnt1 = rewCnt1, RewType2 = rewType2, SubType2 = subType2, RewCnt2 = rewCnt2;
    public int CurValue, IHave;

    public void ChangeIndex(int charachindex) => CharAchIndex = charachindex;
    public void ChangeReward(int irewcnt1, int irewcnt2) => (RewCnt1, RewCnt2) = (irewcnt1, irewcnt2);

    public void ChangeValue(int ivalue, int ihave)
    {
        (CurValue, IHave) = (ivalue, ihave);
        var offset = ihave switch
        {
            Global.IHAVE_GET => 0,
            Global.IHAVE_HAVE => ClaimedOffset,
            _ when ivalue >= CondValue => 0, // reached, but not marked as claimable yet
            _ => OpenOffset,
        };
        RealSortOrder = SortOrder + offset;
    }
}
