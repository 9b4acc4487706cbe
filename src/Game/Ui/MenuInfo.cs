/*
 * Ties the number of each menu to its picture and text keys, from which MenuHeader.Show() takes
 * the icon and title above the open menu.
 */
namespace Game;

public sealed record MenuInfo(int Number, string Picture, string NameKey, string AboutKey)
{
    public static readonly MenuInfo[] All =
    [
        new(GameUIMgr.Menu_Quest, "menu_quest", "all_quest", "tip00"),
        new(GameUIMgr.Menu_Char, "menu_char", "all_char", "tip08"),
        new(GameUIMgr.Menu_Dg, "menu_dungeon", "all_dungeon", "tip06"),
        new(GameUIMgr.Menu_Booty, "menu_relic", "all_relic", "tip12"),
        new(GameUIMgr.Menu_Shop, "menu_shop", "all_shop", "tip11"),
    ];
}
