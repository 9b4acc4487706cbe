using System.Collections;
using Engine;

namespace Game;

/// <summary>The boards of a new day, one after the other in one window: that of the first week, the daily one, that of an event.</summary>
public partial class AttendMgr
{
    /// <summary>A board that is still to be shown.</summary>
    /// <param name="Hero">Who shows it, by the ID.</param>
    /// <param name="IsNews">It tells of gifts that have just come. Else the player only looks.</param>
    readonly record struct Board(int Hero, Func<Node> Fill, bool IsNews = false, Action? Shown = null);

    readonly Queue<Func<Board>> pending = [];

    /// <summary>The next board is on its way.</summary>
    bool bLoading;

    string strBefIndex = "", strBefIndexBG = "";

    /// <summary>A check has told whether a day has begun. Who fights past midnight sees only the gifts of the new one; all of them lie in the mail.</summary>
    void SetAttend(JsonAttendData reply)
    {
        if (!reply.isNewAttend || DataMgr.mine.AttendShown == TimeUtils.NowLocal().Date)
            return;
        pending.Clear();
        var player = reply.playData!;
        if (reply.isNewAttendStarter)
            pending.Enqueue(() => Starter(player.AttendStarterCount, isNews: true));
        pending.Enqueue(() => Daily(player.AttendCount));
        if (Array.Exists(DataMgr.eventDatas, feast => feast.LimitDate <= TimeUtils.DT_Now))
            EventMgr.SRefreshItems(); // the game has run past its end
        if (reply.AttendSpecial > 0 && Feast is { Rewards.items.Length: >= SpecialBoard.Days } known)
            pending.Enqueue(() => Special(Feast ?? known, reply.AttendSpecial));
        AskForTurn();
    }

    static jEventData? Feast => DataMgr.eventDatas.ElementAtOrDefault(EventMgr.SGetAttendSpIndex());

    void AskForTurn() => GreetingMgr.SAsk(Greeting.Attendance, () => CheckAttendGet());

    /// <summary>A story has closed the boards: those that are left come after it.</summary>
    void GoOn()
    {
        if (pending.Count > 0)
            AskForTurn();
    }

    bool CheckAttendGet()
    {
        if (bLoading)
            return false;
        if (pending.Count == 0)
            return true;
        Run(Show(pending.Peek()()));
        return false;
    }

    IEnumerator Show(Board board)
    {
        bLoading = true;
        var (path, place) = (DataMgr.CharOf(board.Hero)?.Path ?? "", DataMgr.constData.AttendBg);
        var store = DataMgr.Instance;
        store.ExpectIndex(path);
        store.ExpectIndexBg(place);
        while (store.IsIndexExpected(path) || store.IsIndexBgExpected(place))
            yield return null;
        var isOpen = Screen.goPopupAttendGet.Active;
        if (board.IsNews && !isOpen && !GreetingMgr.IsFree)
        {
            bLoading = false; // the player has begun something while hero and place were read
            AskForTurn();
            yield break;
        }
        if (isOpen)
            yield return Boards.Darken();
        Dress(board.Fill(), path, place);
        if (!isOpen)
            Screen.OpenPopupAttendGet();
        if (board.IsNews)
        {
            pending.Dequeue();
            DataMgr.mine.AttendShown = TimeUtils.NowLocal().Date;
            asGetDia.Play();
            MailMgr.SLoadMailFake();
        }
        bLoading = false;
        board.Shown?.Invoke();
    }

    /// <summary>Who or what isn't on this device leaves the one before in place.</summary>
    void Dress(Node board, string path, string place)
    {
        var (hero, picture) = (path == strBefIndex ? null : DataMgr.Instance.GetSkDataIndex(path), place == strBefIndexBG ? null : DataMgr.Instance.GetIndexBG(place));
        var (heroBefore, placeBefore) = (strBefIndex, strBefIndexBG);
        Boards.Show(board, picture, hero);
        if (hero != null)
        {
            strBefIndex = path;
            DataMgr.Instance.UnloadAssetIndex(heroBefore);
        }
        if (picture != null)
        {
            strBefIndexBG = place;
            DataMgr.Instance.UnloadAssetIndexBG(placeBefore);
        }
    }

    /// <summary>The window has closed, in whatever way. The boards that are left follow later: the player may have left by pressing on a gift.</summary>
    internal void LetGo()
    {
        StopRoutines();
        bLoading = false;
        Boards.Undress();
        DataMgr.Instance.UnloadAssetIndex(strBefIndex);
        DataMgr.Instance.UnloadAssetIndexBG(strBefIndexBG);
        strBefIndex = strBefIndexBG = "";
        Later(GoOn);
    }

    /// <summary>After the very first day the player hears where the gifts are.</summary>
    void CloseAttendGet()
    {
        if (DataMgr.playData is not { AttendGrade: <= 0, AttendCount: <= 1 } || Preferences.GetInt(Global.PREFS_ATTEND) == 1)
            return;
        Preferences.SetInt(Global.PREFS_ATTEND, 1);
        Preferences.Save();
        GameUIMgr.SOpenToast(LocalizationText.GetText("attend_mailmsg"), 3);
    }
}
