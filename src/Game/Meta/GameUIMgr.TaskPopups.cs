/*
 * Holds the window with the four task tabs, the window of the first achievements and its help
 * page. The groups and tabs are fields that exist from the start, while the windows are built
 * around them on first use. Other code can therefore fill a group or change a tab before its
 * window was ever opened. ChooseTask keeps tabs and groups in step.
 */
using Engine;

namespace Game;

/// <summary>Achievements and daily quests, with their four tabs, and the first achievements.</summary>
public partial class GameUIMgr
{
    public Popup goPopupAcDq => field ??= Place(() => new Window
    {
        Width = 672,
        Height = 1160,
        Key = "all_achdq",
        OnClose = ClosePopupAcDq,
        Children =
        [
            new Row
            {
                // Four tabs of 154 and three gaps of 8 make 640, which is the window's 672 less
                // the 16 that the panel below leaves on each side.
                Top = Window.Head, Gap = 8,
                Children =
                [
                    Tab(goBtnDaily, "all_dailyquest", TabDailyPressed), Tab(goBtnAchieve, "all_achievement", TabAchievePressed),
                    Tab(goBtnMission, "all_mission", TabMissionPressed), Tab(goBtnGoal, "all_stagegoal", TabGoalStagePressed),
                ],
            },
            new Panel { Left = 16, Right = 16, Top = Window.Head + 74, Bottom = 20, Surface = Surface.Well, Children = [goGroupDaily, goGroupAchieve, goGroupMission, goGroupGoal] },
        ],
    });

    public Popup goPopupAcStarter => field ??= Place(() => new Window { Width = 672, Height = 1160, Key = "all_numission", OnClose = ClosePopupAcStarter, Children = [goGroupAchieveStarter] });
    /// <summary>
    /// Gives eight entries: four without a title, help_acstacon1 to help_acstacon4, then four with
    /// one, from help_acstat0 with help_acstac0 to help_acstat3 with help_acstac3.
    /// </summary>
    public Popup goPopupAcStarterHelp => field ??= Place(() => new HelpPage("help_acstatitle", ClosePopupAcStarterHelp,
    [
        .. Enumerable.Range(1, 4).Select(line => ((string?)null, $"help_acstacon{line}")),
        .. Enumerable.Range(0, 4).Select(way => ($"help_acstat{way}", $"help_acstac{way}")),
    ]));

    /// <summary>For the lists, which their areas put there; and the tabs, which carry the badges.</summary>
    public readonly Node goGroupAchieve = new() { Fill = 10 }, goGroupDaily = new() { Fill = 10 }, goGroupMission = new() { Fill = 10 }, goGroupGoal = new() { Fill = 10 },
        goGroupAchieveStarter = new() { Left = 20, Right = 20, Top = Window.Head, Bottom = 24 };
    public readonly Tab goBtnAchieve = new(), goBtnDaily = new(), goBtnMission = new(), goBtnGoal = new();

    /// <summary>
    /// The managers are called in the step that follows the showing; SCheckGoal does nothing while
    /// there is no GoalStageMgr.
    /// </summary>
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

    /// <summary>
    /// Completes a tab that already exists as a field and returns the same object, so that it can
    /// stand in the list of children.
    /// </summary>
    static Tab Tab(Tab tab, string key, Action pressed)
    {
        (tab.Width, tab.Height, tab.Key, tab.OnClick) = (154, 62, key, pressed);
        return tab;
    }

    /// <summary>
    /// Compares each tab with the chosen one and gives the result to the tab and its group alike.
    /// With goBtnDaily the daily pair gets true and the other three pairs false, so one list shows
    /// at a time.
    /// </summary>
    void ChooseTask(Tab chosen)
    {
        foreach (var (tab, group) in new[] { (goBtnAchieve, goGroupAchieve), (goBtnDaily, goGroupDaily), (goBtnMission, goGroupMission), (goBtnGoal, goGroupGoal) })
            tab.IsChosen = group.Active = tab == chosen;
    }

    public void OpenPopupAcStarter() => Show(goPopupAcStarter);
    /// <summary>
    /// This window has a single group and no tabs, so there is nothing to switch off.
    /// </summary>
    public void TabAchieveStarterPressed() => goGroupAchieveStarter.Active = true;
    /// <summary>
    /// Both checks belong to the step after hiding, so they don't run when the popup is closed
    /// through ClosePopupAcStarterOnly.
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
