/*
 * Opens a hero and a relic from the book's tabs and checks by the names of the shown popups that
 * one back press leads from a detail page to the book, and one from the tab of sets closes it.
 */
using Game;

namespace Play.Tests.Items;

class BookTests : Playing
{
    [Test]
    public void Closing_a_detail_page_returns_to_the_book()
    {
        ChangePlayer(player => player.Relics = [new() { ID = 6, Level = 3 }]);
        Screen.GoToBook();
        foreach (var (tab, page) in new[] { ("all_char", "goPopupCharInfo"), ("all_relic", "goPopupBootyInfo") })
        {
            Click(tab, Screen.goPopupBook);
            Click(Screen.goPopupBook.Tree().OfType<BookCell>().First());
            Assert.That(ShownPopups, Is.EqualTo(page));
            PressBack();
            Assert.That(ShownPopups, Is.EqualTo("goPopupBook"));
        }
        Click("all_set", Screen.goPopupBook);
        Assert.That(Texts, Has.Some.EqualTo("0 / 6"), "complete sets of relics");
        PressBack();
        Assert.That(ShownPopups, Is.Empty);
    }
}
