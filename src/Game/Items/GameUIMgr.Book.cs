namespace Game;

/// <summary>The book of everything.</summary>
public partial class GameUIMgr
{
    public Popup goPopupBook => field ??= Frame("all_book", ClosePopupBook, 1220);

    public void SetReturnBook(bool breturn) => bReturnBook = breturn;

    public void OpenPopupBook() => Show(goPopupBook);
    public void ClosePopupBook() => HideThenRein(goPopupBook);
}
