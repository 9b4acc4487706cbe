namespace Game;

/// <summary>A trophy that every character can earn.</summary>
public class dCharAchData
{
    public int ID;
    public string Name = "", Desc = "";
    public int SortOrder, CondType, CondValue;
    /// <summary>The trophies it counts for, and goods on top.</summary>
    public int RewCnt1, RewType2, SubType2, RewCnt2;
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
