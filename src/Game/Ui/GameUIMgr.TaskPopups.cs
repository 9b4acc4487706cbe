/*
 * Opens and closes the task popup, the popup of the first achievements and its help page. Each
 * popup is built when its property is first read and then reused. Follow-up work goes to Show or
 * Hide as a callback, and the four tab handlers all pass through ChooseTask.
 */
using Engine;

namespace Game;

/// <summary>Achievements and daily quests, with their four tabs, and the first achievements.</summary>
public partial class GameUIMgr
{
    public Popup goPopupAcDq => field ??= Frame("all_achdq", ClosePopupAcDq);
    public Popup goPopupAcStarter => field ??= Frame("all_numission", ClosePopupAcStarter);
    /// <summary>
    /// Four untitled lines numbered from 1 come first, then four titled pairs numbered from 0, such
    /// as help_acstat0 with help_acstac0.
    /// </summary>
    public Popup goPopupAcStarterHelp => field ??= Place(() => new HelpPage("help_acstatitle", ClosePopupAcStarterHelp,
    [
        .. Enumerable.Range(1, 4).Select(line => ((string?)null, $"help_acstacon{line}")),
        .. Enumerable.Range(0, 4).Select(way => ($"help_acstat{way}", $"help_acstac{way}")),
    ]));

    /// <summary>Content of a tab, and the tab itself.</summary>
    public readonly Node goGroupAchieve = new(), goGroupDaily = new(), goGroupMission = new(), goGroupGoal = new(), goGroupAchieveStarter = new();
    public readonly Tab goBtnAchieve = new(), goBtnDaily = new(), goBtnMission = new(), goBtnGoal = new();

    public void OpenPopupAcDq() => Show(goPopupAcDq, then: () =>
    {
        MissionMgr.SBtnOnAcDq();
        GoalStageMgr.SCheckGoal();
    });

    public void ClosePopupAcDq() => HideThenRein(goPopupAcDq);

    public void TabAchievePressed() => ChooseTask(goBtnAchieve);
    public void TabDailyPressed() => ChooseTask(goBtnDaily);
    public void TabMissionPressed() => ChooseTask(goBtnMission);
    public void TabGoalStagePressed() => ChooseTask(goBtnGoal);

    void ChooseTask(Tab chosen)
    {
        // One comparison sets both tab and group, so they can't disagree: for goBtnDaily only the
        // second pair gets true, and the other three are switched off.
        foreach (var (tab, group) in new[] { (goBtnAchieve, goGroupAchieve), (goBtnDaily, goGroupDaily), (goBtnMission, goGroupMission), (goBtnGoal, goGroupGoal) })
            tab.IsChosen = group.Active = tab == chosen;
    }

    public void OpenPopupAcStarter() => Show(goPopupAcStarter);
    public void TabAchieveStarterPressed() => goGroupAchieveStarter.Active = true;
    /// <summary>
    /// Both checks hang on this way of closing; ClosePopupAcStarterOnly sets Active directly and so
    /// skips them.
    /// </summary>
    public void ClosePopupAcStarter() => Hide(goPopupAcStarter, then: () =>
    {
        CheckRate();
        CheckAutoRein();
    });

    /// <summary>Before the screen of a goal opens.</summary>
    public void ClosePopupAcStarterOnly() => goPopupAcStarter.Active = false;
    public void OpenPopupAcStarterHelp() => Show(goPopupAcStarterHelp);
    public void ClosePopupAcStarterHelp() => Hide(goPopupAcStarterHelp);
}
