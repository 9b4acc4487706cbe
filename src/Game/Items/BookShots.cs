/*
 * Defines a shot for each tab of the book; relics are given first, because cells read ownership
 * when the tab is shown.
 */
using Engine;

namespace Game;

public abstract class BookShots : IShots
{
    public static IEnumerable<Shot> All => [Open("heroes", BookMgr.HeroesTab), Open("relics", BookMgr.RelicsTab), Open("sets", BookMgr.SetsTab)];

    static Shot Open(string name, int tab) => ScreenShots.Shot("book/" + name, before: 0.1f, screen =>
    {
        RelicShots.GiveRelics();
        screen.GoToBook();
        BookMgr.curMgr!.TabPressed(tab);
    }, after: 0.4f);
}
