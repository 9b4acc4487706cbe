namespace Game;

public partial class ConnectDBMgr
{
    /// <summary>Inserts the rows one by one, so that a row that exists already doesn't make the others fail.</summary>
    public static void InsertDgClearData(List<DgClearData> insertList) => insertList.ForEach(row => Insert([row]));

    public static List<DgClearData> GetDgClearData() => Rows<DgClearData>();
    public static void UpdateDgClearData(int idx, int idgdiff, DateTime updatedat, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE DgClearData SET DgDiff = ?, UpdatedAt = ? WHERE ID = ?", idgdiff, updatedat, idx);
}
