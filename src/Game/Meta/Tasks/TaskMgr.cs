using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// What the four lists of goals share: badges, and the way a reward is claimed. How many can be claimed is counted whenever somebody asks,
/// and kept nowhere: so no badge is ever left behind.
/// </summary>
public abstract class TaskMgr : Node
{
    /// <summary>A question to the server is under way.</summary>
    protected bool bLoading;

    /// <summary>Where the list was last seen.</summary>
    protected TaskPage? page;

    /// <summary>The last claim was paid.</summary>
    bool isPaid;

    protected static GameUIMgr Screen => GameUIMgr.curMgr!;
    protected static sPlayData Player => DataMgr.playData;

    /// <summary>The states of all rewards, by the places of their entries.</summary>
    protected abstract IEnumerable<int> States { get; }

    /// <summary>As the player sees them.</summary>
    protected abstract IEnumerable<TaskView> Tasks { get; }

    protected abstract Tab Tab { get; }

    /// <summary>Claims the reward of one entry.</summary>
    protected abstract IEnumerator SvGetRew(int index);

    int iAvailCount => States.Count(state => state == Global.IHAVE_GET);

    /// <summary>Those of the own tab, and those of the ways to the popup, which all four lists light.</summary>
    protected void SetBadge()
    {
        Tab.Mark.Count = iAvailCount;
        TaskMgr?[] all = [AchieveMgr.curMgr, DailyQuestMgr.curMgr, MissionMgr.curMgr, GoalStageMgr.curMgr];
        Screen.goBadgeIndex.Count = all.Sum(list => list?.iAvailCount ?? 0);
        Screen.goBadge.Active = Screen.goBadgeIndex.Active;
    }

    /// <summary>Something has changed: who looks at the list sees it.</summary>
    protected void ShowChange()
    {
        SetBadge();
        if (page is { IsLive: true })
            ShowTasks(page);
    }

    protected virtual void ShowTasks(TaskPage page) => page.Show([.. Tasks]);

    /// <summary>The list comes into view.</summary>
    protected void Open(TaskPage page)
    {
        this.page = page;
        ReInitItems();
    }

    /// <summary>Looks at all entries: some counters rise without a word.</summary>
    public virtual void ReInitItems() => ShowChange();

    protected override void OnStarted() => ReInitItems();

    public void BtnGetRewPressed(int index)
    {
        if (!bLoading && index < States.Count() && Purse.IsOnline())
            Run(TakeOne(index));
    }

    /// <summary>Goods are seen to come, but for those that lie in the mail.</summary>
    IEnumerator TakeOne(int index)
    {
        yield return SvGetRew(index);
        if (isPaid && Tasks.First(task => task.Entry == index).Rewards.Any(good => GoodsWays.ComeByMail(good.ItemType, good.SubType)))
            GameUIMgr.SOpenToast(LocalizationText.GetText("msg_confirmmail"), 2);
    }

    /// <summary>Claims one reward after the other, and tells at the end what they were.</summary>
    protected void TakeAll()
    {
        if (!bLoading && Purse.IsOnline())
            Run(SvGetAbleAllRew());
    }

    IEnumerator SvGetAbleAllRew()
    {
        List<GoodsGet> taken = [];
        var hold = CoverMgr.Take();
        do
        {
            var ready = Tasks.FirstOrDefault(task => task.State == Global.IHAVE_GET);
            if (ready == null)
                break;
            yield return SvGetRew(ready.Entry);
            if (isPaid)
                taken.AddRange(ready.Rewards);
        }
        while (isPaid);
        hold.Release();
        if (taken.Count > 0)
            GameUIMgr.SOpenPopupGoodsGet(GoodsGet.Sum(taken), Global.MOVE_ACHIEVE);
    }

    /// <param name="done">Only when the server has paid.</param>
    protected IEnumerator Claim(string path, int id, int level, Action done) => new Request<JsonEBoxGoodsData>(path)
    {
        Body = new jIdLvBody(id, level),
        Covers = true,
        Busy = on => bLoading = on,
        Says = RequestWord.Mismatch,
        IsComplete = reply => reply.goods is { GameDia: not null, _GameDia: not "" },
        Done = reply =>
        {
            GameMgr.SSetGoods(reply.goods);
            GameMgr.SSetEquipBox(reply.equipData);
            done();
        },
        Ended = Note,
    }.Send();

    /// <summary>A claim whose answer got lost is heard before the one that was asked for.</summary>
    protected void Note(End end) => isPaid = end == End.Done;
}
