using Engine;

namespace Game.Tests;

/// <summary>Marks on new products. Products 101 and 102 are in the first tab, 205 is in the last, and 300 is hidden.</summary>
public class ShopNewTests : FreshSave
{
    [TestCase(0, null, "101 102 205", "Items Packs", TestName = "At the first start all products are new")]
    [TestCase(Global.I_GAME_VER, null, "101 102 205", "Items Packs", TestName = "All products are new when the list of seen ones is lost")]
    [TestCase(Global.I_GAME_VER - 1, "101;102;end", "205", "Packs", TestName = "A new version marks its new products")]
    [TestCase(Global.I_GAME_VER - 1, "101;1x2;205;300;", "102", "Items", TestName = "Products with unreadable entries are new again")]
    [TestCase(Global.I_GAME_VER - 1, "101;102;205;end", "", "", TestName = "A new version without new products")]
    public void New_products_are_marked_until_they_were_seen(int version, string? seen, string news, string tabs)
    {
        Preferences.Open(null);
        var file = Path.Combine(SaveFile.Folder!, "shopItemList.txt");
        if (version > 0)
            Preferences.SetInt("lastver4new", version);
        if (seen != null)
            AtomicFile.Write(file, seen);
        DataMgr.LoadBaseShopData([Product(101, 0), Product(102, 0), Product(300, 1, isVisible: false), Product(205, 3)]);
        ShopNewMgr.CheckNewVerBackup();
        Check();
        Assert.That(File.ReadAllText(file), Is.EqualTo("101;102;205;end"));

        // The next start knows what this one has saved, without opening the shop.
        ShopNewMgr.SaveTypeListBackUp();
        DataMgr.ForgetPlayer();
        DataMgr.LoadBaseShopData([Product(400, 2)]);
        ShopNewMgr.CheckNewVerBackup();
        Check();

        void Check() => Assert.That((Text(DataMgr.shopItemId4NewList!), Text(DataMgr.shopItemId4ShowNewList!), NewTabs()), Is.EqualTo(("101 102 205", news, tabs)));
    }

    static string Text(IEnumerable<int> ids) => string.Join(' ', ids);

    static string NewTabs()
        => string.Join(' ', new[] { "Items", "Diamonds", "Premium", "Packs" }.Where((_, tab) => !DataMgr.sawNewTypeList![tab]));

    static dShopData Product(int id, int tab, bool isVisible = true) => new() { ID = id, ShopType = tab, IsVisible = isVisible };
}
