/*
 * Compares the player's lifetime values with the targets of the achievements, stores changed
 * states and supplies the rows that the task window shows. ReInitItems checks all achievements and
 * ReInitItem the one for a condition; both go through UpdateState and then refresh the display. A
 * claim moves the row on to its next level, or marks it as claimed for good after the last. The
 * static entry points do nothing while no manager exists.
 */
using System.Collections;
using Engine;
using static Game.Global;

namespace Game;

/// <summary>Achievements. Each has levels: after a claim the next level has a higher target.</summary>
public sealed class AchieveMgr : TaskMgr, IScreenMgr
{
    public static AchieveMgr? curMgr { get => field.Alive(); private set; }

    public static void SForceStopCoroutines() => curMgr?.StopRoutines();
    public static void SReInitItem(int condition) => curMgr?.ReInitItem(condition);
    public static void SShowTasks(TaskPage page) => curMgr?.Open(page);
    public static void SGetAllAbleAchieve() => curMgr?.TakeAll();

    static sAchieveData[] Achievements => DataMgr.achieveDataList ?? [];

    protected override IEnumerable<int> States => Achievements.Select(row => row.IHave);
    protected override Tab Tab => Screen.goBtnAchieve;

    protected override void OnCreated() => curMgr = this;

    /// <summary>
    /// Claimable tasks come first. ViewOf gets its index before the sorting, so a claim still finds
    /// the right row in Achievements.
    /// </summary>
    protected override IEnumerable<TaskView> Tasks => Achievements.Select(ViewOf).OrderByDescending(task => task.IsClaimable);

    TaskView ViewOf(sAchieveData row, int index) => new(
        index, row.IHave, row.Path,
        Name: Numbers.Text($"{LocalizationText.GetText(row.Name)} ({row.Level:#,0})"),
        Text: StringMgr.GetCondText(row.CondType, row.TargetCond) ?? "",
        ProgressOf(row),
        Rewards: [new(row.RewType, row.SubType, row.RewCnt)],
        Take: () => BtnGetRewPressed(index));

    static (float, string) ProgressOf(sAchieveData row)
    {
        var (done, target) = (GetCurCond(row.CondType), row.TargetCond);
        // Caps the text at the target: 130 of 100 shows as "100 / 100".
        var shown = done < target ? done : target;
        return (TaskView.ShareOf(done, target), $"{CountText(shown)} / {CountText(target)}");

        string CountText(BigInteger count) => row.CondType == COND_ReinPoint ? count.ToStringFormat(0) : count.ToStringFormatComma();
    }

    /// <summary>The player's lifetime value for a condition.</summary>
    public static BigInteger GetCurCond(int cond) => cond switch
    {
        COND_ReinStage => Player.StageRein,
        COND_ReinCnt => Player.ReinCount,
        COND_ReinPoint => Player.GameReinPoint + Player.UseReinPoint,
        COND_OpLevel => Player.OperatorLevel,
        COND_DungeonCnt => Player.DgCount,
        COND_DungeonDiff => DataMgr.iHighestDgDiff + 1, // difficulties count from 0
        COND_EBoxCnt => DataMgr.equipData.AccumEBox,
        COND_CharLevel => Player.HighestCharLv,
        COND_CharRein => Player.HighestCharRein,
        COND_EquipLevel => Player.HighestEquipLv,
        COND_AdsCnt => Player.AdsCount,
        _ => 0,
    };

    public override void ReInitItems()
    {
        foreach (var row in Achievements)
            UpdateState(row);
        ShowChange();
    }

    /// <summary>
    /// Checks only a locked achievement, so unlike ReInitItems it can't lock a claimable one again.
    /// A condition without an achievement gives a negative index and is ignored.
    /// </summary>
    void ReInitItem(int cond)
    {
        var index = DataMgr.AchCondToIndex(cond);
        if (index < 0 || Achievements[index].IHave != IHAVE_LOCK)
            return;
        UpdateState(Achievements[index]);
        ShowChange();
    }

    /// <summary>
    /// Updates the state of an achievement. A claimable one (<see cref="IHAVE_GET"/>) is locked again if the player's values are too low for it, as they can
    /// be after the older state of another device was loaded.
    /// </summary>
    static void UpdateState(sAchieveData row)
    {
        if (row.IHave == IHAVE_HAVE) // claimed
            return;
        var state = ReachedState(row);
        // Without a change nothing is written, so frequent checks cost no database update.
        if (state == row.IHave)
            return;
        row.IHave = state;
        ConnectDBMgr.UpdateAchieveData(row);
    }

    static int ReachedState(sAchieveData row) => GetCurCond(row.CondType) >= row.TargetCond ? IHAVE_GET : IHAVE_LOCK;

    /// <summary>
    /// The ID and level are read before the claim starts, so the request names the level being
    /// claimed and not the one that the callback sets.
    /// </summary>
    protected override IEnumerator SvGetRew(int index) => Claim(URL_Achieve, Achievements[index].ID, Achievements[index].Level, () =>
    {
        var row = Achievements[index];
        // With a maximum of 5, a claim at level 4 leads to level 5, and a claim at level 5 ends
        // the achievement. A maximum of 0 has no end.
        var hasNextLevel = row.MaxLevel < 1 || row.Level < row.MaxLevel; // without a maximum the levels never end
        if (hasNextLevel)
        {
            row.Level++;
            // Needs the raised level, and the state below needs this new target, so the order of
            // these three lines matters.
            row.TargetCond = row.TargetAt(row.Level);
            // Lifetime values aren't reset by a claim, so the next level can be claimable at once:
            // with a value of 130, a new target of 120 is already reached.
            row.IHave = ReachedState(row);
        }
        else
            row.IHave = IHAVE_HAVE;
        ConnectDBMgr.UpdateAchieveData(row);
        ShowChange();
        page?.Shine(index);
    });
}
