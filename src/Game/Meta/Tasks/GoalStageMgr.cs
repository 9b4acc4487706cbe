using System.Collections;
using Engine;
using static Game.Global;

namespace Game;

/// <summary>Rewards for reaching a stage.</summary>
public sealed class GoalStageMgr : TaskMgr, IScreenMgr
{
    public static GoalStageMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SCheckGoal() => curMgr?.ReInitItems();
    public static void SShowTasks(TaskPage page) => curMgr?.Open(page);
    public static void SGetAllAbleStageGoal() => curMgr?.TakeAll();

    static sGoalData[] Goals => DataMgr.goalDataList ?? [];

    protected override IEnumerable<int> States => Goals.Select(goal => goal.IHave);
    protected override Tab Tab => Screen.goBtnGoal;

    protected override void OnCreated() => curMgr = this;

    protected override IEnumerable<TaskView> Tasks => Goals.Select(ViewOf).OrderBy(task => task.IsClaimed);

    TaskView ViewOf(sGoalData goal, int index)
    {
        var reached = GetCurCond(goal.CondType);
        return new(
            index, goal.IHave, "icon_stage",
            Name: LocalizationText.GetText("goal_stage", goal.CondCnt),
            Text: "",
            Progress: (TaskView.ShareOf(reached, goal.CondCnt), Numbers.Text($"{reached:#,0} / {goal.CondCnt:#,0}")), // shows the best stage also beyond the target
            Rewards: [new(goal.RewType, goal.SubType, goal.RewCnt)],
            Take: () => BtnGetRewPressed(index));
    }

    public static long GetCurCond(int cond) => cond == COND_BestStage ? Player.StageBest : 0;

    /// <summary>Updates the states of all goals; also called before each stage. Only claimed goals are saved, as the rest is computed here.</summary>
    public override void ReInitItems()
    {
        foreach (var goal in Goals)
            if (goal.IHave != IHAVE_HAVE)
                goal.IHave = GetCurCond(goal.CondType) >= goal.CondCnt ? IHAVE_GET : IHAVE_LOCK;
        ShowChange();
    }

    protected override void ShowTasks(TaskPage page)
    {
        page.ShowEpisode(Player.CurWorldmap, Player.StageBest);
        base.ShowTasks(page);
    }

    protected override IEnumerator SvGetRew(int index) => Claim(URL_Goal, Goals[index].ID, level: 0, () =>
    {
        var goal = Goals[index];
        goal.IHave = IHAVE_HAVE;
        ConnectDBMgr.UpdateGoalData(goal);
        // The server sends all other rewards of goals by mail, also goods that it pays at once for missions. So GoodsWays.AreMailed doesn't apply here.
        var isMailed = goal.RewType is not (TYPE_GOLD or TYPE_DIA or TYPE_EBOX or TYPE_NSUMMON or TYPE_SSUMMON);
        if (isMailed)
            MailMgr.SLoadMailFake(); // marks the mailbox
        ShowChange();
        page?.ToStart(); // the claimed goal has moved to the end
    });
}
