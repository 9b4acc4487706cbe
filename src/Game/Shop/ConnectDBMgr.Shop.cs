/*
 * Inserts and reads ShopData rows, and updates a row's purchase count by its ID; bnothread is
 * passed on as waits.
 */
namespace Game;

public partial class ConnectDBMgr
{
    public static void InsertShopData(List<ShopData> insertList) => Insert(insertList);
    public static List<ShopData> GetShopData() => Rows<ShopData>();
    public static void UpdateShopData(int id, int buycount, bool bnothread = false)
        => Write(waits: bnothread, "UPDATE ShopData SET BuyCount = ? WHERE ID = ?", buycount, id);
}
