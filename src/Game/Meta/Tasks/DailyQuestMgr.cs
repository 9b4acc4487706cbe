using System.Collections;
using Engine;
using static Game.Global;

namespace Game;

/// <summary>Quests of the day. Each checks one of the day's counters; a new day resets them.</summary>
public sealed class DailyQuestMgr : TaskMgr, IScreenMgr
{
    public static DailyQuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SReInitItem(int condition) => curMgr?.ReInitItem(condition);
    public static void SReInitItems() => curMgr?.ReInitItems();
    public static void SShowTasks(TaskPage page) => curMgr?.Open(page);
    public static void STakeAll() => curMgr?.TakeAll();

    static sDailyQuestData[] Quests => DataMgr.dailyQuestDataList ?? [];

    protected override IEnumerable<int> States => Quests.Select(quest => quest.IHave);
    protected override Tab Tab => Screen.goBtnDaily;

    protected override void OnCreated() => curMgr = this;

    protected override IEnumerable<TaskView> Tasks => Quests.Select(ViewOf).OrderByDescending(task => task.IsClaimable);

    TaskView ViewOf(sDailyQuestData quest, int index)
    {
        var target = quest.TargetCond;
        var done = quest.IHave == IHAVE_LOCK ? CountOf(quest.CondType) ?? 0 : target;
        return new(
            index, quest.IHave, quest.Path,
            Name: LocalizationText.GetText(quest.Name),
            Text: TextOf(quest),
            TaskView.ProgressOf(done, target),
            Rewards: [new(quest.RewType, quest.SubType, quest.RewCnt)],
            Take: () => BtnGetRewPressed(index));
    }

    /// <summary>
    /// The quest's text. For rebirth steps of characters it differs from that of the achievement with the same condition: the quest counts the day's
    /// purchases, the achievement the highest step.
    /// </summary>
    static string TextOf(sDailyQuestData quest)
        => quest.CondType == COND_CharRein
            ? LocalizationText.GetText("cond_charrein_day", quest.TargetCond)
            : StringMgr.GetCondText(quest.CondType, quest.TargetCond) ?? "";

    /// <summary>
    /// Returns the day's count for a condition, to check a quest. Checks of <see cref="COND_DailyQuestAllClear"/> are counted in Event2, a statistic that is only
    /// saved and sent to the server. To show a count, use <see cref="CountOf"/>, which changes nothing.
    /// </summary>
    public static int GetCurCond(int cond)
    {
        if (cond == COND_DailyQuestAllClear)
            DataMgr.dailyData.Event2++;
        return CountOf(cond) ?? 0;
    }

    /// <summary>Returns the day's count for a condition. Null if nothing counts it; a quest with it could never be completed.</summary>
    public static int? CountOf(int cond)
    {
        var today = DataMgr.dailyData;
        return cond switch
        {
            COND_CharRein or COND_ReinCntDay => today.ReinCnt, // one counter for both: rebirths of the player, and rebirth steps of characters
            COND_DungeonCntDay => today.DgCnt,
            COND_AdsCntDay => today.AdsCnt,
            COND_CharGacha => today.CharGacha,
            COND_EquipUpDay => today.EquipUp,
            COND_PlayerSkill => today.Col1, // the operator's skills used today
            COND_Speed2 => today.Col2, // speed boosts used today
            COND_EquipSet => today.EquipOn,
            COND_CurioGet => today.CurioRwdCnt,
            COND_DailyQuestAllClear => DailyQusetAllClear() ? 1 : 0,
            _ => null,
        };
    }

    /// <summary>True when all other quests are done, claimed or not.</summary>
    static bool DailyQusetAllClear() => Quests.Where(quest => quest.CondType != COND_DailyQuestAllClear).All(quest => quest.IHave != IHAVE_LOCK);

    /// <summary>Checks all quests, as some counters rise without a call to <see cref="SReInitItem"/>.</summary>
    public override void ReInitItems()
    {
        foreach (var quest in Quests.OrderBy(quest => quest.CondType == COND_DailyQuestAllClear)) // checked last, as it depends on the others
            CompleteIfReached(quest);
        ShowChange();
    }

    void ReInitItem(int cond)
    {
        var index = DataMgr.DQCondToIndex(cond);
        if (index < 0)
            return;
        var isCompleted = CompleteIfReached(Quests[index]);
        if (isCompleted && cond != COND_DailyQuestAllClear)
            ReInitItem(COND_DailyQuestAllClear);
        ShowChange();
    }

    /// <returns>True when the quest has just been completed.</returns>
    static bool CompleteIfReached(sDailyQuestData quest)
    {
        if (quest.IHave != IHAVE_LOCK)
            return false;
        var count = GetCurCond(quest.CondType); // not CountOf: Event2 counts these checks
        if (count < quest.TargetCond)
            return false;
        quest.IHave = IHAVE_GET;
        ConnectDBMgr.UpdateDailyQuestData(quest);
        return true;
    }

    protected override IEnumerator SvGetRew(int index) => Claim(URL_DailyQuest, Quests[index].ID, level: 0, () =>
    {
        Quests[index].IHave = IHAVE_HAVE;
        ConnectDBMgr.UpdateDailyQuestData(Quests[index]);
        ReInitItem(COND_DailyQuestAllClear); // only for the count in Event2: a claim completes no other quest
        ShowChange();
        page?.Shine(index);
    });
}
