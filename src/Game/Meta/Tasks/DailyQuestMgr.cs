using System.Collections;
using Engine;
using static Game.Global;

namespace Game;

/// <summary>Quests of the day. Each looks at one of today's counters; a new day begins them anew.</summary>
public sealed class DailyQuestMgr : TaskMgr, IScreenMgr
{
    public static DailyQuestMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SLocalization(bool detail) { } // a change of language ends the game
    public static void SReInitItem(int condition) => curMgr?.ReInitItem(condition);
    public static void SReInitItems() => curMgr?.ReInitItems();
    public static void SShowTasks(TaskPage page) => curMgr?.Open(page);
    public static void STakeAll() => curMgr?.TakeAll();

    static sDailyQuestData[] Quests => DataMgr.dailyQuestDataList ?? [];

    protected override IEnumerable<int> States => Quests.Select(quest => quest.IHave);
    protected override Tab Tab => Screen.goBtnDaily;

    protected override void OnCreated() => curMgr = this;

    /// <summary>First what can be claimed.</summary>
    protected override IEnumerable<TaskView> Tasks => Quests.Select((quest, i) => new TaskView(
        i, quest.IHave, quest.Path, LocalizationText.GetText(quest.Name), TextOf(quest),
        TaskView.PartOf(quest.IHave == IHAVE_LOCK ? CountOf(quest.CondType) : quest.TargetCond, quest.TargetCond),
        [new(quest.RewType, quest.SubType, quest.RewCnt)], () => BtnGetRewPressed(i))).OrderByDescending(task => task.State == IHAVE_GET);

    /// <summary>Here each kindling counts, however many steps it goes.</summary>
    static string TextOf(sDailyQuestData quest) => quest.CondType == COND_CharRein
        ? LocalizationText.GetText("cond_charrein_day", quest.TargetCond) : StringMgr.GetCondText(quest.CondType, quest.TargetCond) ?? "";

    public static int GetCurCond(int cond)
    {
        if (cond == COND_DailyQuestAllClear)
            DataMgr.dailyData.Event2++;
        return CountOf(cond);
    }

    static int CountOf(int cond)
    {
        var today = DataMgr.dailyData;
        return cond switch
        {
            COND_CharRein or COND_ReinCntDay => today.ReinCnt,
            COND_DungeonCntDay => today.DgCnt,
            COND_AdsCntDay => today.AdsCnt,
            COND_CharGacha => today.CharGacha,
            COND_EquipUpDay => today.EquipUp,
            COND_PlayerSkill => today.Col1,
            COND_Speed2 => today.Col2,
            COND_EquipSet => today.EquipOn,
            COND_CurioGet => today.CurioRwdCnt,
            COND_DailyQuestAllClear => DailyQusetAllClear() ? 1 : 0,
            _ => 0,
        };
    }

    /// <summary>All others are done, claimed or not.</summary>
    static bool DailyQusetAllClear() => Quests.All(quest => quest.CondType == COND_DailyQuestAllClear || quest.IHave != IHAVE_LOCK);

    /// <summary>All quests, also after counters that nobody reported.</summary>
    public override void ReInitItems()
    {
        foreach (var quest in Quests.OrderBy(quest => quest.CondType == COND_DailyQuestAllClear)) // which looks at the others
            Check(quest);
        ShowChange();
    }

    void ReInitItem(int cond)
    {
        if (DataMgr.DQCondToIndex(cond) is not (>= 0 and var index))
            return;
        if (Check(Quests[index]) && cond != COND_DailyQuestAllClear)
            ReInitItem(COND_DailyQuestAllClear);
        ShowChange();
    }

    /// <returns>Whether the quest has just been done.</returns>
    static bool Check(sDailyQuestData quest)
    {
        if (quest.IHave != IHAVE_LOCK || GetCurCond(quest.CondType) < quest.TargetCond)
            return false;
        quest.IHave = IHAVE_GET;
        ConnectDBMgr.UpdateDailyQuestData(quest, false);
        return true;
    }

    protected override IEnumerator SvGetRew(int index) => Claim(URL_DailyQuest, Quests[index].ID, 0, () =>
    {
        Quests[index].IHave = IHAVE_HAVE;
        ConnectDBMgr.UpdateDailyQuestData(Quests[index], false);
        ReInitItem(COND_DailyQuestAllClear);
        ShowChange();
        page?.Shine(index);
    });
}
