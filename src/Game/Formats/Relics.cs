namespace Game;

/// <summary>A relic and its level, 0 when the player doesn't own it.</summary>
public class sBootyData
{
    public int ID;
    public string Path = "", Name = "";
    public int SetType, BaseStar;
    /// <summary>Multiplies the effects, as the grade does.</summary>
    public int Proper;
    public int[] arEfcType = new int[Global.BootyEfcCnt];
    public float[] arCurEfc = new float[Global.BootyEfcCnt];
    /// <summary>Handles of the bonuses that the effects give.</summary>
    public int[] arEfcBootyIndex = new int[Global.BootyEfcCnt];
    public int Level;
}

/// <summary>A relic as the server sends it.</summary>
public class dBootyData : sBootyData
{
    public static sBootyData[] ToSBootyDatas(dBootyData[] rows)
        => Array.ConvertAll(rows, row => RecordMapper.FitArrays(RecordMapper.To<sBootyData>(row)));
}

/// <summary>A set of up to four relics and the bonus for owning all of them.</summary>
public class sBootySetData
{
    public int ID;
    public string Name = "";
    public int BaseStar, Proper;
    /// <summary><c>ID</c>s of the relics, below 1 for an empty place.</summary>
    public int[] arSetItem = new int[Global.BootySetItemCnt];
    public int[] arEfcType = new int[Global.BootySetEfcCnt];
    public float[] arBaseEfc = new float[Global.BootySetEfcCnt];
    /// <summary>Handles of the bonuses that the effects give.</summary>
    public int[] arEfcBootySetIndex = new int[Global.BootySetEfcCnt];
    public bool[] arHaveItem = new bool[Global.BootySetItemCnt];
}

public class dBootySetData : sBootySetData
{
    public static sBootySetData[] ToSBootySetDatas(dBootySetData[] rows)
        => Array.ConvertAll(rows, row => RecordMapper.FitArrays(RecordMapper.To<sBootySetData>(row)));
}
