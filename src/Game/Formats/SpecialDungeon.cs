namespace Game;

/// <summary>A reward of a set of boxes.</summary>
public class rPdrData(int itemType, int subType, int count, int taken, int max = -1) : ListRow
{
    public int ItemType = itemType, SubType = subType, ItemCount = count, CurCount = taken;
    /// <summary>-1 for no limit.</summary>
    public int MaxCount = max;

    public void UpdateInfo(int curcnt) => CurCount = curcnt;
}
