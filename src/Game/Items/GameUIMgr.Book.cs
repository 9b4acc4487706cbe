/*
 * Builds the book popup on first use and passes its tab presses to the current BookMgr, if there
 * is one.
 */
namespace Game;

public partial class GameUIMgr
{
    public Popup<BookWindow> goPopupBook
        => field ??= MakePopup(() => new BookWindow(ClosePopupBook, tab => BookMgr.curMgr?.TabPressed(tab)));

    /// <summary>
    /// ClosePopupBootyInfo hands this flag to ReopenIf together with OpenPopupBook.
    /// </summary>
    public void SetReturnBook(bool breturn) => bReturnBook = breturn;

    public void OpenPopupBook() => Show(goPopupBook);
    public void ClosePopupBook() => Hide(goPopupBook);
}
