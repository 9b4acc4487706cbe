/*
 * Builds the popup of the goals with its tabs and pages, and the popup of the first steps with its
 * help. Popups and pages are made when their property is first read and then kept, while tabs and
 * badges exist from the start. A pressed tab leads to ChooseTab, which leaves one page active.
 * Each page gets its tasks and its claim of all rewards from the manager whose static methods it
 * is given.
 */
using Engine;

namespace Game;

/// <summary>The popup of the goals (<c>AcDq</c>: achievements and daily quests) with its four tabs, and that of the beginner's chain.</summary>
public partial class GameUIMgr
{
    public Popup goPopupAcDq => field ??= MakePopup(() => new Window
    {
        Width = 672,
        Height = 1160,
        Key = "all_achdq",
        OnClose = ClosePopupAcDq,
        Children =
        [
            new Row
            {
                // Four tabs of 154 and three gaps of 8 take 640, which is the window's 672 less 16
                // on either side. The pages start 74 below Head, 12 under the tabs' height of 62.
                Top = Window.Head, Gap = 8,
                Children =
                [
                    SetUpTab(goBtnDaily, "all_dailyquest", TabDailyPressed), SetUpTab(goBtnAchieve, "all_achievement", TabAchievePressed),
                    SetUpTab(goBtnMission, "all_mission", TabMissionPressed), SetUpTab(goBtnGoal, "all_stagegoal", TabGoalStagePressed),
                ],
            },
            new Node { Left = 16, Right = 16, Top = Window.Head + 74, Bottom = 18, Children = [goGroupDaily, goGroupAchieve, goGroupMission, goGroupGoal] },
        ],
    });

    public Popup<FirstStepsWindow> goPopupAcStarter
        => field ??= MakePopup(() => new FirstStepsWindow(AchieveStarterMgr.SShowSteps, ClosePopupAcStarter, OpenPopupAcStarterHelp));

    /// <summary>
    /// The first four lines have no heading and use help_acstacon1 to 4. The next four count from
    /// 0, so their keys end in 0 to 3.
    /// </summary>
    public Popup goPopupAcStarterHelp => field ??= MakePopup(() => new HelpPage("help_acstatitle", ClosePopupAcStarterHelp,
    [
        .. Enumerable.Range(1, 4).Select(line => (Heading: (string?)null, Where: (string?)null, Text: $"help_acstacon{line}")),
        .. Enumerable.Range(0, 4).Select(place => (Heading: $"help_acstat{place}", Where: $"help_acstan{place}", Text: $"help_acstac{place}")),
    ]));

    /// <summary>
    /// TimeLeft is a function because the page is made only once: a plain number would keep the
    /// time of that moment.
    /// </summary>
    public TaskPage goGroupDaily
        => field ??= new(DailyQuestMgr.SShowTasks, DailyQuestMgr.STakeAll) { TimeLeft = () => TimeUtils.NextDaySec };
    public TaskPage goGroupAchieve => field ??= new(AchieveMgr.SShowTasks, AchieveMgr.SGetAllAbleAchieve);
    public TaskPage goGroupMission => field ??= new(MissionMgr.SShowTasks, MissionMgr.STakeAll);
    public TaskPage goGroupGoal => field ??= new(GoalStageMgr.SShowTasks, GoalStageMgr.SGetAllAbleStageGoal);

    /// <summary>
    /// These exist before the popup does, so that managers can reach their tab at any time. Size,
    /// text and action come only from SetUpTab.
    /// </summary>
    public readonly Tab goBtnAchieve = new(), goBtnDaily = new(), goBtnMission = new(), goBtnGoal = new();

    /// <summary>Marks claimable rewards on the home button of the menus.</summary>
    public readonly Badge goBadge = CornerBadge();

    /// <summary>Marks claimable rewards on the home screen's button for goals.</summary>
    public readonly Badge goBadgeIndex = CornerBadge();

    /// <summary>Marks claimable rewards on the home screen's button for first steps.</summary>
    public readonly Badge goBadgeStarter = CornerBadge();

    static Badge CornerBadge() => new() { Right = -6, Top = -8, Active = false };

    public void OpenPopupAcDq() => Show(goPopupAcDq, then: () =>
    {
        MissionMgr.SLoadMissions();
        GoalStageMgr.SCheckGoal(); // the best stage may have risen since the last check
    });

    public void ClosePopupAcDq() => Hide(goPopupAcDq);

    public void TabAchievePressed() => ChooseTab(goBtnAchieve);
    public void TabDailyPressed() => ChooseTab(goBtnDaily);
    public void TabMissionPressed() => ChooseTab(goBtnMission);
    public void TabGoalStagePressed() => ChooseTab(goBtnGoal);

    /// <summary>
    /// Returns the tab it was given, so that the call can stand in the list of children.
    /// </summary>
    static Tab SetUpTab(Tab tab, string key, Action pressed)
    {
        (tab.Width, tab.Height, tab.Key, tab.OnClick) = (154, 62, key, pressed);
        return tab;
    }

    void ChooseTab(Tab chosen)
    {
        // The four pages share one area, so all but the chosen one must be inactive. A new tab
        // needs its pair here as well as its place in the popup.
        foreach (var (tab, page) in new[] { (goBtnAchieve, goGroupAchieve), (goBtnDaily, goGroupDaily), (goBtnMission, goGroupMission), (goBtnGoal, goGroupGoal) })
        {
            tab.IsChosen = tab == chosen;
            page.Active = tab == chosen;
        }
    }

    public void OpenPopupAcStarter() => Show(goPopupAcStarter);

    /// <summary>
    /// CheckRate belongs to this way of closing. ClosePopupAcStarterOnly leaves it out, as another
    /// screen follows.
    /// </summary>
    public void ClosePopupAcStarter() => Hide(goPopupAcStarter, then: CheckRate);

    /// <summary>Closes the window when a step leads to another screen.</summary>
    public void ClosePopupAcStarterOnly() => goPopupAcStarter.Active = false;
    public void OpenPopupAcStarterHelp() => Show(goPopupAcStarterHelp);
    public void ClosePopupAcStarterHelp() => Hide(goPopupAcStarterHelp);
}
