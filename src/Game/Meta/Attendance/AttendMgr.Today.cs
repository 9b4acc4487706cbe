using System.Collections;
using Engine;

namespace Game;

/// <summary>The boards of a new day, one after the other in one window: the beginner's, the daily one, that of an event.</summary>
public partial class AttendMgr
{
    /// <param name="Hero"><c>ID</c> of the character shown with it.</param>
    /// <param name="Fill">Fills the board and returns it.</param>
    /// <param name="HasNewGifts">True when it shows gifts that have just arrived; false when the player opened it himself.</param>
    readonly record struct Board(int Hero, Func<Node> Fill, bool HasNewGifts = false, Action? OnShown = null);

    /// <summary>The boards that the player hasn't seen yet. Each is created when its turn comes.</summary>
    readonly Queue<Func<Board>> pending = [];

    /// <summary>True while the pictures of the next board load.</summary>
    bool bLoading;

    /// <summary>Art name of the character that the window shows.</summary>
    string strBefIndex = "";

    /// <summary>Art name of the background that the window shows.</summary>
    string strBefIndexBG = "";

    /// <summary>
    /// Queues the boards after the server has reported a new day. Boards of an earlier day that the player hasn't seen are dropped;
    /// their gifts are in the mailbox all the same.
    /// </summary>
    void SetAttend(JsonAttendData reply)
    {
        if (!reply.isNewAttend || DataMgr.PlayerState.AttendShown == TimeUtils.NowLocal().Date)
            return;
        pending.Clear();
        var player = reply.playData!;
        if (reply.isNewAttendStarter)
            pending.Enqueue(() => MakeStarterBoard(player.AttendStarterCount, hasNewGifts: true));
        pending.Enqueue(() => MakeDailyBoard(player.AttendCount));
        if (Array.Exists(DataMgr.eventDatas, eventData => eventData.LimitDate <= TimeUtils.DT_Now))
            EventMgr.SRefreshItems(); // an event has ended while the game ran
        if (reply.AttendSpecial > 0 && SpecialEvent is { Rewards.items.Length: >= SpecialBoard.Days } reportedEvent)
            pending.Enqueue(() =>
            {
                // The list of events may have been renewed since, so the event is read again. If the new list lacks it, the old record is shown.
                var newestData = SpecialEvent ?? reportedEvent;
                return MakeSpecialBoard(newestData, reply.AttendSpecial);
            });
        QueueNextBoard();
    }

    static jEventData? SpecialEvent => DataMgr.eventDatas.ElementAtOrDefault(EventMgr.SGetAttendSpIndex());

    void QueueNextBoard() => AutoPopupMgr.SQueue(AutoPopup.Attendance, open: ShowNextBoard);

    /// <summary>Queues the remaining boards again, after something else has closed the window.</summary>
    void QueueRemaining()
    {
        if (pending.Count > 0)
            QueueNextBoard();
    }

    /// <summary>Shows the next of today's boards, if there is one; true when all were shown.</summary>
    bool CheckAttendGet()
    {
        var wereAllShown = !bLoading && pending.Count == 0;
        ShowNextBoard();
        return wereAllShown;
    }

    void ShowNextBoard()
    {
        if (bLoading || pending.Count == 0)
            return;
        var createBoard = pending.Peek();
        Run(LoadAndShow(createBoard()));
    }

    IEnumerator LoadAndShow(Board board)
    {
        bLoading = true;
        var heroPath = DataMgr.CharOf(board.Hero)?.Path ?? "";
        var backgroundPath = DataMgr.constData.AttendBg;
        var store = DataMgr.Instance;
        store.PreloadIndex(heroPath);
        store.PreloadIndexBg(backgroundPath);
        while (store.IsIndexPreloading(heroPath) || store.IsIndexBgPreloading(backgroundPath))
            yield return null;
        var isOpen = Screen.goPopupAttendGet.Active;
        var isFromQueue = board.HasNewGifts; // a board that the player opens himself has no new gifts
        if (isFromQueue && !isOpen && !AutoPopupMgr.IsPlayerFree)
        {
            bLoading = false; // the player has opened something else while the pictures loaded
            QueueNextBoard();
            yield break;
        }
        if (isOpen)
            yield return Window.Darken();
        ShowBoard(board.Fill(), heroPath, backgroundPath);
        if (!isOpen)
            Screen.OpenPopupAttendGet();
        if (isFromQueue)
        {
            pending.Dequeue(); // only now that the board is visible, so that none is lost if something else is open
            DataMgr.PlayerState.AttendShown = TimeUtils.NowLocal().Date;
            asGetDia.Play();
            MailMgr.SLoadMailFake(); // marks the mailbox, where the gifts are
        }
        bLoading = false;
        board.OnShown?.Invoke();
    }

    /// <summary>Shows a board with its character and background. When a picture isn't on this device, the previous one stays.</summary>
    void ShowBoard(Node board, string heroPath, string backgroundPath)
    {
        var hero = heroPath == strBefIndex ? null : DataMgr.Instance.GetSkDataIndex(heroPath);
        var background = backgroundPath == strBefIndexBG ? null : DataMgr.Instance.GetIndexBG(backgroundPath);
        Window.Show(board, background, hero);
        // The previous pictures are released only now that the window doesn't show them any more.
        if (hero != null)
        {
            DataMgr.Instance.UnloadAssetIndex(strBefIndex);
            strBefIndex = heroPath;
        }
        if (background != null)
        {
            DataMgr.Instance.UnloadAssetIndexBG(strBefIndexBG);
            strBefIndexBG = backgroundPath;
        }
    }

    /// <summary>
    /// Releases the pictures when the window closes. If boards remain, as when a press on a gift has closed the window, they are queued again.
    /// </summary>
    internal void ReleasePictures()
    {
        StopRoutines();
        bLoading = false;
        Window.ClearPictures();
        DataMgr.Instance.UnloadAssetIndex(strBefIndex);
        DataMgr.Instance.UnloadAssetIndexBG(strBefIndexBG);
        strBefIndex = strBefIndexBG = "";
        Later(QueueRemaining); // is cancelled if the whole screen closes
    }

    /// <summary>Tells the player after the boards of his very first day that the gifts are in the mailbox.</summary>
    void CloseAttendGet()
    {
        var isFirstDay = DataMgr.playData is { AttendGrade: <= 0, AttendCount: <= 1 }; // the first day of the first month
        if (!isFirstDay || Preferences.GetInt(Global.PREFS_ATTEND) == 1)
            return;
        Preferences.SetInt(Global.PREFS_ATTEND, 1);
        Preferences.Save();
        GameUIMgr.SOpenToast(LocalizationText.GetText("attend_mailmsg"), ftime: 3);
    }
}
