using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Base of the four lists of goals: marks and claims. The number of claimable rewards is counted each time and never stored,
/// so that no mark can be wrong.
/// </summary>
public abstract class TaskMgr : Node
{
    /// <summary>True while a request is under way.</summary>
    protected bool bLoading;

    /// <summary>The page that showed the list last.</summary>
    protected TaskPage? page;

    bool wasClaimPaid;

    protected static GameUIMgr Screen => GameUIMgr.curMgr!;
    protected static sPlayData Player => DataMgr.playData;

    /// <summary>
    /// The states of all rewards, in the order of the table: <see cref="Global.IHAVE_LOCK"/> (not reached), <see cref="Global.IHAVE_GET"/> (claimable) or
    /// <see cref="Global.IHAVE_HAVE"/> (claimed).
    /// </summary>
    protected abstract IEnumerable<int> States { get; }

    /// <summary>The rows of the list in display order.</summary>
    protected abstract IEnumerable<TaskView> Tasks { get; }

    protected abstract Tab Tab { get; }

    /// <summary>Claims the reward of one entry.</summary>
    protected abstract IEnumerator SvGetRew(int index);

    int iAvailCount => States.Count(state => state == Global.IHAVE_GET);

    /// <summary>Updates the mark of this tab, and those of the buttons that lead to the popup, which count all four lists.</summary>
    protected void SetBadge()
    {
        Tab.Mark.Count = iAvailCount;
        TaskMgr?[] all = [AchieveMgr.curMgr, DailyQuestMgr.curMgr, MissionMgr.curMgr, GoalStageMgr.curMgr];
        var total = all.Sum(list => list?.iAvailCount ?? 0);
        Screen.goBadgeIndex.Count = total;
        Screen.goBadge.Active = total > 0;
    }

    /// <summary>Updates the marks, and the list if it is visible.</summary>
    protected void ShowChange()
    {
        SetBadge();
        if (page is { IsLive: true })
            ShowTasks(page);
    }

    protected virtual void ShowTasks(TaskPage page) => page.Show([.. Tasks]);

    /// <summary>Shows the list when its page opens.</summary>
    protected void Open(TaskPage page)
    {
        this.page = page;
        ReInitItems();
    }

    /// <summary>Checks all entries, as some counters rise without a call to this class, and shows the result with <see cref="ShowChange"/>.</summary>
    public abstract void ReInitItems();

    protected override void OnStarted() => ReInitItems();

    public void BtnGetRewPressed(int index)
    {
        if (!bLoading && index < States.Count() && PurchaseChecks.RequireOnline())
            Run(TakeOne(index));
    }

    /// <summary>Claims one reward. If goods were sent by mail, a toast says so.</summary>
    IEnumerator TakeOne(int index)
    {
        yield return SvGetRew(index);
        if (!wasClaimPaid)
            yield break;
        var rewards = Tasks.First(task => task.TableIndex == index).Rewards;
        if (rewards.Any(good => GoodsWays.AreMailed(good.ItemType, good.SubType)))
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_confirmmail"), ftime: 2);
    }

    /// <summary>Claims all rewards one after the other and shows them together at the end.</summary>
    protected void TakeAll()
    {
        if (!bLoading && PurchaseChecks.RequireOnline())
            Run(SvGetAbleAllRew());
    }

    IEnumerator SvGetAbleAllRew()
    {
        List<GoodsGet> taken = [];
        var hold = CoverMgr.TakeHold(); // covers the screen also between the requests
        do
        {
            var claimable = Tasks.FirstOrDefault(task => task.IsClaimable);
            if (claimable == null)
                break;
            yield return SvGetRew(claimable.TableIndex);
            if (wasClaimPaid)
                taken.AddRange(claimable.Rewards);
        }
        while (wasClaimPaid);
        hold.Release();
        if (taken.Count > 0)
            GameUIMgr.SOpenPopupGoodsGet(GoodsGet.Merge(taken), Global.MOVE_ACHIEVE);
    }

    /// <param name="level">The achievement's level; 0 for tasks without levels.</param>
    /// <param name="done">Called when the server has paid the reward.</param>
    protected IEnumerator Claim(string path, int id, int level, Action done) => new Request<JsonEBoxGoodsData>(path)
    {
        Body = new jIdLvBody(id, level),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        IsComplete = reply => reply.goods is { HasDiamonds: true },
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            done();
        },
        Ended = StoreOutcome,
    }.Send();

    /// <summary>
    /// Stores whether the claim was successful. An earlier claim without a reply ends before a new one is sent, so the value is always that of the newest.
    /// </summary>
    protected void StoreOutcome(RequestOutcome outcome) => wasClaimPaid = outcome == RequestOutcome.Done;
}
