using Engine;
using static Game.DataMgr;
using static Game.Global;

namespace Game;

/// <summary>
/// Finds products that the shop didn't sell in the last version of the game, to mark them as new. No screen shows such
/// marks at the moment, so the methods that the shop calls are empty. The others are kept for a screen that will show them:
/// it has to call <see cref="CheckNewVerBackup"/> and <see cref="SaveTypeListBackUp"/>.
/// </summary>
public static class ShopNewMgr
{
    /// <summary>The preference of each tab: 1 when nothing in it is new.</summary>
    static readonly string[] TabPreferences = [PREFS_SawItem, PREFS_SawDia, PREFS_SawPremium, PREFS_SawPackage];

    static string SeenFile => PathOf("shopItemList.txt");
    static string NewFile => PathOf("shopNewItemList.txt");

    static string PathOf(string name) => Path.Combine(SaveFile.Folder ?? ".", name);

    public static void CheckNewVer() { }
    public static void SaveTypeList() { }

    /// <summary>
    /// Compares the products with those of the last version, once for each version: what is new stays new until the
    /// next one. At the first start all are new.
    /// </summary>
    public static void CheckNewVerBackup()
    {
        var hasSeen = Preferences.Has(PREFS_Lastver4new) && File.Exists(SeenFile);
        if (hasSeen && Preferences.GetInt(PREFS_Lastver4new) == I_GAME_VER)
        {
            Log.Message("  -- not Change game ver");
            shopItemId4NewList = Load(SeenFile);
            if (File.Exists(NewFile))
                shopItemId4ShowNewList = Load(NewFile);
            LoadTypeList();
            return;
        }
        Log.Message(hasSeen ? "  -- Change game ver" : "  -- not haskey ver");
        Compare(hasSeen ? Load(SeenFile) : []);
        Save(SeenFile, shopItemId4NewList!);
        Save(NewFile, shopItemId4ShowNewList!);
        Preferences.SetInt(PREFS_Lastver4new, I_GAME_VER);
    }

    static void Compare(List<int> seen)
    {
        var offered = Enumerable.Range(0, TabPreferences.Length).SelectMany(ProductsOf).Where(product => product.IsVisible).ToList();
        var news = offered.FindAll(product => !seen.Contains(product.ID));
        shopItemId4NewList = [.. offered.Select(product => product.ID)]; // not only new ones: the next version is compared with all of them
        shopItemId4ShowNewList = [.. news.Select(product => product.ID)];
        sawNewTypeList = [.. TabPreferences.Select((_, tab) => news.TrueForAll(product => product.ShopType != tab))];
    }

    public static void LoadTypeList() => sawNewTypeList = [.. TabPreferences.Select(tab => Preferences.GetInt(tab) == 1)];

    public static void SaveTypeListBackUp()
    {
        foreach (var (tab, saw) in TabPreferences.Zip(sawNewTypeList ?? []))
            Preferences.SetInt(tab, saw ? 1 : 0);
    }

    /// <summary>Reads a list such as "101;205;end". Parts that are no numbers are left out.</summary>
    static List<int> Load(string path)
    {
        List<int> ids = [];
        foreach (var part in File.ReadAllText(path).Split(';'))
            if (int.TryParse(part, out var id) && id > 0)
                ids.Add(id);
        return ids;
    }

    static void Save(string path, List<int> ids) => AtomicFile.Write(path, string.Concat(ids.Select(id => $"{id};")) + "end");
}
