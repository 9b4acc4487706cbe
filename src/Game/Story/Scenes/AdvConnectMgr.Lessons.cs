using Engine;

namespace Game;

/// <summary>When a lesson is taught, and which ones the player knows.</summary>
public partial class AdvConnectMgr
{
    const string Greet = "MG_PR_000", Errands = "MG_PR_001", Levels = "MG_PR_002", Summons = "MG_PR_003", Evening = "MG_PR_004", Relics = "MG_PR_005";

    /// <summary>
    /// The stage from which on the enemies are too strong for a new player. There a lesson leads to the first rebirth; later ones need a higher
    /// stage.
    /// </summary>
    public const int StrongNight = 30;

    /// <summary>The preferences that say which lessons are known.</summary>
    internal static readonly string[] Records =
    [
        Global.PREFS_Tutorial0, Global.PREFS_Tutorial1, Global.PREFS_Tutorial2, Global.PREFS_Tutorial3, Global.PREFS_Tutorial4, Global.PREFS_Tutorial5,
        Global.PREFS_Tutorial6,
    ];

    /// <summary>Lessons that were skipped. They don't begin by themselves again before the next start.</summary>
    readonly HashSet<string> skipped = [];

    /// <summary>Lessons that wait for a free moment, and whether each is still needed when it comes.</summary>
    readonly SortedList<string, Func<bool>> due = [];

    /// <summary>Whether the lessons were checked at the start. Only then can menus begin one.</summary>
    bool bCheckTutorial;

    static sPlayData Player => DataMgr.playData;
    static bool IsFirstEvening => Player.ReinCount <= 0;
    static bool IsBeginner => IsFirstEvening && DataMgr.questDataList![0].Level <= 0;

    static bool Knows(int lesson) => Preferences.GetInt(Records[lesson]) != 0;

    static void Record(params ReadOnlySpan<int> lessons)
    {
        foreach (var lesson in lessons)
            Preferences.SetInt(Records[lesson], 1);
        Preferences.Save();
    }

    /// <summary>Checks the lessons when the game screen starts: begins one at most, and notes those that the player can't need any more as known.</summary>
    void CheckTutorial()
    {
        if (!TeachFirst())
        {
            if (Player.DgCount > 0 || !Knows(5) && Knows(6))
                OpenDungeons(5, 6);
            if (OPEN_NOTICE && DataMgr.eventDatas.Length > 0)
                GreetingMgr.SAsk(Greeting.Event, Screen.OpenPanelEvent);
            else if (!OPEN_NOTICE)
                DataPassManager.Instance.RenewCharShopImg();
            OPEN_NOTICE = false;
        }
        bCheckTutorial = true;
    }

    /// <summary>Begins the lesson that was cut off last time, or else the first one that is due.</summary>
    bool TeachFirst()
    {
        if (Preferences.GetText(Global.PREFS_Lesson) is { Length: > 0 } cut)
        {
            Teach(cut);
            return true;
        }
        (int[] Lessons, string Scenario, bool IsDue, bool IsNew)[] road =
        [
            ([0], Greet, true, IsBeginner), ([1, 2], Errands, true, IsBeginner), ([2, 1], Levels, true, IsBeginner),
            ([3], Summons, true, IsFirstEvening && Player.UseNSummons + Player.UseSSummons == 0),
            ([4], Evening, Player.Stage >= StrongNight, IsFirstEvening),
        ];
        foreach (var (lessons, scenario, isDue, isNew) in road)
        {
            if (Knows(lessons[0]) || !isDue)
                continue;
            if (isNew)
            {
                Teach(scenario);
                return true;
            }
            Record(lessons);
        }
        return false;
    }

    void Teach(string lesson, Func<bool>? isWanted = null)
    {
        if (skipped.Contains(lesson))
            return;
        due[lesson] = isWanted ?? (() => true);
        WaitToTeach();
    }

    void WaitToTeach() => GreetingMgr.SAsk(Greeting.Lesson, TeachNext);

    /// <summary>
    /// Begins the first waiting lesson that is still needed. It is called when nothing else is open. The other lessons are asked for again at their
    /// places.
    /// </summary>
    void TeachNext()
    {
        var next = due.FirstOrDefault(lesson => lesson.Value()).Key;
        if (next != null && (Stories.Find(next) == null || !DataMgr.mine.Turns.AreHeard))
        {
            Later(WaitToTeach, 1); // its script isn't here yet, or an answer is missing, without which no run in it could begin
            return;
        }
        due.Clear();
        if (next == null)
            return;
        Screen.CloseAllPopup();
        PlayScenario(next, bforce: false, bclosepopup: true);
    }

    /// <summary>Teaches the summons. To be called when the home screen opens.</summary>
    void CheckTutorialIndex()
    {
        if (bCheckTutorial && !Knows(3))
            Teach(Summons, () => Screen.IsIndex() && !Knows(3));
    }

    /// <summary>Teaches the relics. To be called when their menu opens.</summary>
    void CheckTutorialBooty()
    {
        if (!bCheckTutorial || Knows(6))
            return;
        if (Player.DgCount > 0)
            OpenDungeons(5, 6);
        else
        {
            OpenDungeons(5); // also if the lesson is skipped
            Teach(Relics, () => Screen.iCurMenu == GameUIMgr.Menu_Booty && !Knows(6));
        }
    }

    /// <summary>To be called when the player has summoned a hero, so that it isn't taught any more.</summary>
    public static void SHasSummoned()
    {
        if (!SIsPlaying && !Knows(3))
            Record(3);
    }

    static void OpenDungeons(params ReadOnlySpan<int> lessons)
    {
        Record(lessons);
        Screen.CheckBotMenu();
    }

    /// <summary>Teaches the rebirth. To be called at each new stage; before <see cref="StrongNight"/> and after the first rebirth it does nothing.</summary>
    void CheckTutorialStage30()
    {
        if (!bCheckTutorial)
            return;
        if (!IsFirstEvening)
        {
            if (!Knows(4))
                Record(4);
        }
        else if (Player.Stage >= StrongNight)
            Teach(Evening, () => IsFirstEvening);
    }

    /// <summary>Notes a lesson as known, and opens the page that sums it up.</summary>
    void SaveTutoClear(int index)
    {
        Log.Message($"SaveTutoClear: {index}");
        if (index >= 0 && index < Records.Length)
        {
            Record(index);
            SumUp(index);
        }
        Screen.CheckBotMenu();
        iPresetTuto = None;
    }

    static void SumUp(int lesson)
    {
        if (lesson == 4)
        {
            ReinMgr.bTutoRein = false; // otherwise the offer of the rebirth can't be closed
            Screen.ClosePopupReinForce();
            if (Screen.IsOpenCharInfo())
                Screen.ClosePopupCharInfo();
        }
        if (lesson is 2 or 4 or 6)
            Screen.OpenPopupTutorial(lesson / 2);
    }
}
