using Engine;

namespace Game;

/// <summary>Relics and gear in the save file. With <c>bnothread</c> a write is finished when the call returns.</summary>
public partial class ConnectDBMgr
{
    public static List<BootyData> GetBootyData() => Rows<BootyData>();
    public static List<BootyBuyData> GetBootyBuyData() => Rows<BootyBuyData>();

    public static void InsertGearData(List<GearData> insertList) => Insert(insertList);
    public static List<GearData> GetGearData() => Rows<GearData>();

    public static void UpdateGearData(int id, int ihave, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE GearData SET IHave = ? WHERE ID = ?", ihave, id);

    public static void UpdateGearDataEquip(int id, int equipcnt, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE GearData SET EquipCount = ? WHERE ID = ?", equipcnt, id);

    /// <summary>Updates the numbers of owned and worn pieces. Also inserts kinds that the file doesn't have yet; a new file has none.</summary>
    public static void UpdateGearData(jGearData[] datas, bool bnothread = false)
        => Write(waits: bnothread, [.. datas.Select(data => SqlDatabase.UpsertOf(RecordMapper.To<GearData>(data)))]);
}
