using System.Collections;
using Engine;
using static Game.eErrorCode;
using static Game.Global;

namespace Game;

/// <summary>Missions. The server counts them, so the game requests them whenever the goals open.</summary>
public sealed class MissionMgr : TaskMgr, IScreenMgr
{
    public static MissionMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLoadMissions() => curMgr?.BtnOnAcDq();
    public static void SShowTasks(TaskPage page) => curMgr?.Open(page);
    public static void STakeAll() => curMgr?.TakeAll();

    /// <summary>Updates the missions after a character has got a star.</summary>
    public static void SReInitItems() => curMgr?.ReInitItems();

    static sMissionData[] Missions => DataMgr.missionDataList ?? [];

    protected override IEnumerable<int> States => Missions.Select(mission => mission.IHave);
    protected override Tab Tab => Screen.goBtnMission;

    protected override void OnCreated() => curMgr = this;

    /// <summary>Indices of the missions claimed since the start, in that order. The order of earlier ones isn't stored.</summary>
    readonly List<int> claimed = [];

    /// <summary>The rows of the list: claimable ones first, the last claimed one at the end.</summary>
    protected override IEnumerable<TaskView> Tasks
    {
        get
        {
            var tasks = Missions.Select(ViewOf).ToLookup(task => task.State);
            var claimedSinceStart = tasks[IHAVE_HAVE].Where(task => claimed.Contains(task.TableIndex)).OrderBy(task => claimed.IndexOf(task.TableIndex));
            // The order of the others isn't stored, so they are sorted by the table, the last one first.
            var claimedEarlier = tasks[IHAVE_HAVE].Where(task => !claimed.Contains(task.TableIndex)).Reverse();
            return [.. tasks[IHAVE_GET], .. tasks[IHAVE_LOCK], .. claimedEarlier, .. claimedSinceStart];
        }
    }

    TaskView ViewOf(sMissionData mission, int index) => new(
        index, mission.IHave, mission.Path,
        Name: LocalizationText.GetText(mission.Name),
        Text: LocalizationText.GetText(mission.Con),
        ProgressOf(mission),
        Rewards: RewardsOf(mission),
        Take: () => BtnGetRewPressed(index));

    static List<GoodsGet> RewardsOf(sMissionData mission)
    {
        List<GoodsGet> rewards = [];
        foreach (var (i, type) in mission.RewTypes.Index())
            if (type >= 0)
                rewards.Add(new(type, mission.SubTypes[i], mission.RewCnts[i]));
        return rewards;
    }

    static (float, string) ProgressOf(sMissionData mission)
    {
        var (done, target) = (mission.Progress, mission.BaseCond);
        return (TaskView.ShareOf(done, target), $"{CountText(Math.Min(done, target))} / {CountText(target)}");

        string CountText(int count) => mission.CondType == COND_ReinPoint ? new BigInteger(count).ToStringFormat(0) : $"{count}";
    }

    /// <summary>Counts characters with added stars here too, otherwise their mission would be claimable only after the goals were opened.</summary>
    public override void ReInitItems()
    {
        foreach (var mission in Missions)
            if (mission is { IHave: IHAVE_LOCK, CondType: COND_CharEvoCnt })
            {
                var neededStars = mission.subCondType;
                var raised = DataMgr.charDataList.Count(hero => hero.CurStar >= neededStars && hero.CurStar > hero.BaseStar);
                mission.Progress = Math.Max(mission.Progress, raised);
                mission.IHave = mission.Progress >= mission.BaseCond ? IHAVE_GET : IHAVE_LOCK;
            }
        ShowChange();
    }

    void BtnOnAcDq()
    {
        if (!bLoading && PurchaseChecks.RequireOnline())
            Run(SvGetMission());
    }

    IEnumerator SvGetMission() => new Request<JsonMissionData>(URL_Mission)
    {
        Covers = true,
        IsQueued = true, // a claim without a reply is sent again first, otherwise its mission would still be claimable in the list
        Busy = on => bLoading = on,
        ErrorTexts = { [ERROR_503_DISCREPANT_DETAIL] = "error_readmail" }, // part of the protocol; our server never sends it for a list
        IsComplete = reply => reply.items is { Length: > 0 },
        Done = Store,
    }.Send();

    void Store(JsonMissionData reply)
    {
        DataMgr.LoadMissionData(reply.items);
        ShowChange();
        page?.ToStart();
    }

    protected override IEnumerator SvGetRew(int index) => new Request<JsonMissionGoodsData>(URL_Mission)
    {
        Body = new jIdLvBody(Missions[index].ID),
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = FailureText.Mismatch,
        IsComplete = reply => reply.goods != null,
        Done = reply =>
        {
            GameMgr.SetGoods(reply.goods);
            GameMgr.SetEquipBox(reply.equipData);
            DataMgr.LoadMissionData(reply.missionDatas?.items);
            Missions[index].IHave = IHAVE_HAVE; // the reply may have no list
            claimed.Add(index);
            if (RewardsOf(Missions[index]).Any(good => GoodsWays.AreMailed(good.ItemType, good.SubType)))
                MailMgr.SLoadMailFake(); // marks the mailbox, where the reward is
            ShowChange();
            page?.ToStart();
            page?.Shine(index);
        },
        Ended = StoreOutcome,
    }.Send();
}
