/*
 * Describes named pictures, each with an action that brings the game screen into the state to be
 * drawn. Every shot goes through Open, which overwrites shared tables in DataMgr with fixed
 * samples, lets GoalStageMgr check its goals, and only then runs the shot's own action. The trophy
 * shots start that action with GiveTrophies, because GiveTasks doesn't set up trophies. All this
 * goes to global state, so what one shot sets remains until something overwrites it.
 */
using Engine;
using static Game.Global;

namespace Game;

/// <summary>Gallery pictures of all lists of goals, with sample data of a player in the middle of the game.</summary>
public abstract class TaskShots : IShots
{
    public static IEnumerable<Shot> All =>
    [
        Open("daily", screen => Show(screen, screen.TabDailyPressed)),
        Open("achievements", screen => Show(screen, screen.TabAchievePressed)),
        Open("missions", screen => Show(screen, screen.TabMissionPressed)),
        Open("stages", screen => Show(screen, screen.TabGoalStagePressed)),
        Open("first-steps", screen => screen.GoToFirstSteps()),
        Open("trophies", screen =>
        {
            GiveTrophies();
            screen.OpenPopupTrophy();
        }),
        Open("trophies-hero", screen =>
        {
            GiveTrophies();
            CharMgr.curMgr!.CharInfoForce(0);
            DataMgr.charDataList[CharMgr.curMgr.iCurChar].SayoPlay = true;
            screen.goPopupCharAch.Active = true;
            CharAchMgr.curMgr!.ShowHeroOf(CharMgr.curMgr.iCurChar);
        }),
        Open("profile", screen =>
        {
            GiveTrophies();
            screen.OpenPopupOpInfo();
        }),
        Open("home", _ => { }),
        Open("menus", screen => screen.GoToChar()),
    ];

    static Shot Open(string name, Action<GameUIMgr> open) => ScreenShots.Shot("goals/" + name, before: 0.1f, screen =>
    {
        GiveTasks();
        GoalStageMgr.SCheckGoal();
        open(screen);
    }, after: 0.8f);

    /// <summary>Opens the popup without its request to the server.</summary>
    static void Show(GameUIMgr screen, Action tab)
    {
        tab();
        screen.goPopupAcDq.Active = true;
    }

    static void GiveTasks()
    {
        DataMgr.dailyData = new() { ReinCnt = 4, DgCnt = 3, AdsCnt = 1, CharGacha = 1, EquipUp = 2, Col1 = 14, CurioRwdCnt = 2 };
        // Zip stops at the shorter side: seven states are given, and a quest after the seventh
        // would keep its old one.
        foreach (var (quest, state) in DataMgr.dailyQuestDataList.Zip([IHAVE_HAVE, IHAVE_LOCK, IHAVE_LOCK, IHAVE_LOCK, IHAVE_LOCK, IHAVE_LOCK, IHAVE_HAVE]))
            quest.IHave = state;
        var player = DataMgr.playData;
        (player.ReinCount, player.StageRein, player.DgCount) = (41, 1120, 86);
        (player.HighestCharLv, player.HighestCharRein, player.AdsCount) = (1245, 312, 17);
        foreach (var (row, level) in DataMgr.achieveDataList.Zip([6, 7, 3, 9, 4, 2, 5, 6, 5, 3, 4]))
            row.Level = level;
        // Follows the counters and levels set above, as conditions calculated earlier would still
        // reflect the old ones.
        for (var i = 0; i < DataMgr.achieveDataList.Length; i++)
            DataMgr.CalcAchieveCond(i);
        foreach (var goal in DataMgr.goalDataList)
            goal.IHave = goal.CondCnt < 900 ? IHAVE_HAVE : IHAVE_LOCK;
        // Range(2, 5) yields five values, so the IDs run from 2 to 6. Type -1 leaves a reward slot
        // empty: missions 2 and 3 have one reward, 4 and 5 have two, and 6 has three.
        DataMgr.LoadBaseMissionData([.. Enumerable.Range(2, 5).Select(stars => new dMissionData
        {
            ID = stars, Path = "menu_star", Name = $"mission{stars}", Con = $"missioncon{stars}", BaseCond = stars switch { 5 => 3, 4 => 2, _ => 1 },
            RewType1 = TYPE_SSUMMON, RewCnt1 = 1, RewType2 = stars > 3 ? TYPE_DIA : -1, RewCnt2 = 300, RewType3 = stars > 5 ? TYPE_EBOX : -1, RewCnt3 = 10,
        })]);
        // Needs the base table loaded above. Mission 4 has reached 2 of 2, mission 5 stands at 1
        // of 3, and mission 6 gets no entry.
        DataMgr.LoadMissionData([new() { ID = 2, IHave = IHAVE_HAVE, Progress = 1 }, new() { ID = 3, IHave = IHAVE_GET, Progress = 1 },
            new() { ID = 4, IHave = IHAVE_GET, Progress = 2 }, new() { ID = 5, Progress = 1 }]);
        // Target / 2 is an integer division: a target of 1 gives progress 0, and 5 gives 2.
        // Rewards repeat every three steps: 3 of TYPE_EBOX, then 50 and 100 of TYPE_DIA.
        DataMgr.LoadBaseAchieveStarterData([.. Steps.Select((step, i) => new dAchieveStarterData
        {
            ID = i, Path = step.Icon, Name = $"starter{step.Kind:00}", Con = $"startercon{step.Kind:00}", BaseCond = step.Target,
            // Steps with a button "go" (IsAvailTry is false for them) get a condition that has one too, but is only counted by events. The sample player meets some
            // of the real conditions, and the game would report these steps to the server.
            CondType = AchieveStarterMgr.IsAvailTry(step.Kind) ? step.Kind : COND_EquipSet,
            IHave = step.State, Progress = step.Target / 2, RewType1 = i % 3 == 0 ? TYPE_EBOX : TYPE_DIA, RewCnt1 = i % 3 == 0 ? 3 : i % 3 * 50, SortOrder = i,
        })]);
    }

    /// <summary>Sample data: half of the trophies are earned, some are claimed.</summary>
    static void GiveTrophies()
    {
        (int Kind, int Target)[] rows =
        [
            (COND_CharGet, 1), (COND_CharGet, 10), (COND_CharLevel, 50), (COND_CharLevel, 150), (COND_CharLevel, 1400), (COND_CharRein, 100), (COND_CharStar, 6),
            (COND_CharKano, 1), (COND_CharSayo, 1), (COND_HomeChange, 1), (COND_DungeonClear, 10), (COND_EpClear, 4), (COND_AbilAtk, 10), (COND_AbilSpecial, 5),
        ];
        DataMgr.LoadCharAchData([.. rows.Select((row, i) => new dCharAchData
        {
            ID = i, SortOrder = i, Name = $"trophy{row.Kind}", Desc = $"trophycon{row.Kind}", CondType = row.Kind, CondValue = row.Target, RewCnt1 = 1 + i % 2, RewCnt2 = 20,
        })]);
        // Index comes before Where, so i is the place in the whole roster. TrophyCnt runs from 2
        // to 6: the character at 7 gets 2 + 7 % 5 = 4.
        foreach (var (i, character) in DataMgr.charDataList.Index().Where(hero => hero.Item.Level > 0))
            (character.BestLevel, character.GetCnt, character.DgWin, character.TrophyCnt) = (character.Level, 12, 7, 2 + i % 5);
        DataMgr.LoadCharAchPlayData([]);
        // Index 2 is used without a check, so every entry must have at least three achDatas.
        foreach (var entries in DataMgr.charAchList!)
            entries!.achDatas![2].iHave = IHAVE_HAVE;
        // Summed after loading, so that the total agrees with the counts by grade.
        DataMgr.playData.GameTrophy = DataMgr.arITrophyCnt.Sum();
    }

    /// <summary>
    /// A row's position becomes its ID and SortOrder and also decides its reward, so moving a row
    /// changes all three.
    /// </summary>
    static readonly (string Icon, int Kind, int Target, int State)[] Steps =
    [
        ("icon_gearweapon", COND_EquipLevel, 3, IHAVE_HAVE), ("icon_def", COND_EquipSet, 5, IHAVE_GET), ("task_summon", COND_CharGachaDia, 1, IHAVE_GET),
        ("task_book", COND_SpDgCnt, 1, IHAVE_LOCK), ("task_boss", COND_BsChCnt, 1, IHAVE_LOCK),
        ("task_rebirth", COND_ReinCnt, 1, IHAVE_HAVE), ("menu_party", COND_CharSlot, 9, IHAVE_LOCK), ("task_relic", COND_BootySlot, 12, IHAVE_LOCK),
        ("menu_account", COND_NameChange, 1, IHAVE_LOCK),
        ("task_login", COND_AttendCnt, 3, IHAVE_LOCK), ("menu_settings", COND_AccountLink, 1, IHAVE_LOCK), ("task_all", COND_ClearAll, 1, IHAVE_LOCK),
    ];
}
