using Engine;

namespace Game.Tests;

/// <summary>Marks on new products. Products 101 and 102 are in the first tab, 205 is in the last, and 300 is hidden.</summary>
public class ShopNewTests : FreshSave
{
    /// <param name="lastVersion">The version that ran last; 0 for none.</param>
    /// <param name="seenFile">The file of that version with the products that it sold.</param>
    /// <param name="newProducts">The products that are marked now.</param>
    /// <param name="newTabs">The tabs that are marked.</param>
    [TestCase(0, null, "101 102 205", "Items Packs", TestName = "At the first start all products are new")]
    [TestCase(Global.I_GAME_VER, null, "101 102 205", "Items Packs", TestName = "All products are new when the list of seen ones is lost")]
    [TestCase(Global.I_GAME_VER - 1, "101;102;end", "205", "Packs", TestName = "A new version marks its new products")]
    [TestCase(Global.I_GAME_VER - 1, "101;1x2;205;300;", "102", "Items", TestName = "Products with unreadable entries are new again")]
    [TestCase(Global.I_GAME_VER - 1, "101;102;205;end", "", "", TestName = "A new version without new products")]
    public void New_products_are_marked_until_they_were_seen(int lastVersion, string? seenFile, string newProducts, string newTabs)
    {
        var file = Path.Combine(SaveFile.Folder!, "shopItemList.txt");
        if (lastVersion > 0)
            Preferences.SetInt("lastver4new", lastVersion);
        if (seenFile != null)
            AtomicFile.Write(file, seenFile);
        DataMgr.LoadBaseShopData([Product(101, tab: 0), Product(102, tab: 0), Product(300, tab: 1, isVisible: false), Product(205, tab: 3)]);
        ShopNewMgr.CheckNewVerBackup();
        CheckMarks();
        Assert.That(File.ReadAllText(file), Is.EqualTo("101;102;205;end"));

        // The next start knows what this one has saved, without opening the shop.
        ShopNewMgr.SaveTypeListBackUp();
        DataMgr.ForgetPlayer();
        DataMgr.LoadBaseShopData([Product(400, tab: 2)]); // another product, so that the marks can only come from what was saved
        ShopNewMgr.CheckNewVerBackup();
        CheckMarks();

        void CheckMarks()
        {
            Assert.That(DataMgr.shopItemId4NewList, Is.EqualTo(new[] { 101, 102, 205 }));
            Assert.That(string.Join(' ', DataMgr.shopItemId4ShowNewList!), Is.EqualTo(newProducts));
            string[] tabs = ["Items", "Diamonds", "Premium", "Packs"];
            Assert.That(string.Join(' ', tabs.Where((_, tab) => !DataMgr.sawNewTypeList![tab])), Is.EqualTo(newTabs));
        }
    }

    static dShopData Product(int id, int tab, bool isVisible = true) => new() { ID = id, ShopType = tab, IsVisible = isVisible };
}
