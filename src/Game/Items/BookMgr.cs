using Engine;

namespace Game;

/// <summary>The collection book: all heroes, relics and sets of relics, owned or not.</summary>
public partial class BookMgr : Node, IScreenMgr
{
    public static BookMgr? curMgr { get => field.Alive(); private set; }

    public static void SRenewChar() => curMgr?.RenewChar();

    internal const int HeroesTab = 0, RelicsTab = 1, SetsTab = 2;

    int openTab;

    protected override void OnCreated() => curMgr = this;

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static BookWindow Window => Screen.goPopupBook.Window;

    /// <summary>Opens the book on the page of the heroes.</summary>
    public void OpenPopupBook()
    {
        DataPassManager.Instance.RenewCharShopImg(); // loads new heroes and pictures, if they are due
        Screen.OpenPopupBook();
        TabCharPressed();
    }

    public void TabPressed(int tab)
    {
        if (tab == RelicsTab)
            TabBootyPressed();
        else if (tab == SetsTab)
            TabSetPressed();
        else
            TabCharPressed();
    }

    public void TabCharPressed() => Show(HeroesTab,
        from id in DataMgr.arICharIDBookSort
        let index = DataMgr.CharIDToIndex(id)
        where DataMgr.IsVisibleBook(index)
        let hero = DataMgr.charDataList[index]
        select new BookEntry(index, hero.Path, hero.Name, hero.BaseStar, IsOwned: hero.Level > 0, HasExtraStars: hero.BaseStar < hero.CurStar),
        hero => new HeroBookCell(hero, BtnBookCharPressed));

    public void TabBootyPressed() => Show(RelicsTab,
        from relic in DataMgr.bootyDataList.Index()
        orderby DataMgr.BootySortOrderBook(relic.Index)
        select new BookEntry(relic.Index, relic.Item.Path, relic.Item.Name, relic.Item.BaseStar, IsOwned: relic.Item.Level > 0),
        relic => new RelicBookCell(relic, BtnBookBootyPressed));

    void Show(int tab, IEnumerable<BookEntry> entries, Func<BookEntry, BookCell> makeCell)
    {
        openTab = tab;
        var all = entries.ToList();
        var cellsByGrade = all.GroupBy(entry => entry.Stars).Select(grade => (Grade: grade.Key, Cells: grade.Select(makeCell).ToArray()));
        Window.Show(tab, found: all.Count(entry => entry.IsOwned), total: all.Count, cellsByGrade);
    }

    public void TabSetPressed()
    {
        openTab = SetsTab;
        var sets = DataMgr.bootySetList;
        var completeSets = sets.Count(set => set.arHaveItem.All(isOwned => isOwned));
        Window.Show(SetsTab, found: completeSets, total: sets.Length, sets.Select(set =>
        {
            RelicSet view = new();
            view.Show(set);
            return view;
        }));
    }

    /// <summary>Refreshes the page of the heroes, because a new day can have brought new ones.</summary>
    void RenewChar()
    {
        if (Screen.goPopupBook.Active && openTab == HeroesTab)
            TabCharPressed();
    }

    // The next two methods close the book for another window. SetReturnBook lets the book open again when that window closes.

    public void BtnBookCharPressed(int index)
    {
        Screen.SetReturnBook(true);
        CharMgr.SBtnCharInfoLv1PpPressedTypeB(index, CharMgr.InfoBook); // opens the hero's page, only for viewing
        Screen.ClosePopupBook();
    }

    public void BtnBookBootyPressed(int index)
    {
        Screen.SetReturnBook(true);
        BootyMgr.SShowBootyInfoLv1(index);
        Screen.ClosePopupBook();
    }
}
