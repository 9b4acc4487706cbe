using Engine;

namespace Game;

/// <summary>When a lesson is taught, and which ones the player knows.</summary>
public partial class AdvConnectMgr
{
    /// <summary>The lessons, in their order. Scripts name them by these numbers.</summary>
    internal enum Lesson { Intro, Errands, Levels, Summons, Rebirth, Dungeons, Relics }

    /// <summary>Of each lesson: the preference that says whether it is known, its script, and the page that sums it up (0 for none).</summary>
    internal static readonly (string Preference, string Script, int Page)[] Lessons =
    [
        (Global.PREFS_Tutorial0, "MG_PR_000", 0),
        (Global.PREFS_Tutorial1, "MG_PR_001", 0),
        (Global.PREFS_Tutorial2, "MG_PR_002", 1),
        (Global.PREFS_Tutorial3, "MG_PR_003", 0),
        (Global.PREFS_Tutorial4, "MG_PR_004", 2),
        (Global.PREFS_Tutorial5, "MG_PR_005", 0), // one script teaches dungeons and relics
        (Global.PREFS_Tutorial6, "MG_PR_005", 3),
    ];

    /// <summary>
    /// The stage from which on the enemies are too strong for a new player. There a lesson leads to the first rebirth; later ones need a higher
    /// stage.
    /// </summary>
    public const int RebirthLessonStage = 30;

    /// <summary>The stage at which the first lesson begins. Before that, a new player watches his first fights.</summary>
    const int IntroStage = 3;

    /// <summary>Scripts of lessons that were skipped. They don't begin by themselves again before the next start.</summary>
    readonly HashSet<string> skippedLessons = [];

    /// <summary>
    /// Scripts of lessons that wait for a free moment, and whether each is still needed when it comes. They are sorted by name, which is the order in which they
    /// are taught.
    /// </summary>
    readonly SortedList<string, Func<bool>> waitingLessons = [];

    /// <summary>Whether the lessons were checked at the start. Only then can menus begin one.</summary>
    bool bCheckTutorial;

    static sPlayData Player => DataMgr.playData;
    static bool IsBeforeFirstRebirth => Player.ReinCount <= 0;
    static bool IsBeginner => IsBeforeFirstRebirth && DataMgr.questDataList[0].Level <= 0;

    static string Script(Lesson lesson) => Lessons[(int)lesson].Script;
    static bool Knows(Lesson lesson) => Preferences.GetInt(Lessons[(int)lesson].Preference) != 0;

    static void MarkAsKnown(Lesson lesson)
    {
        Preferences.SetInt(Lessons[(int)lesson].Preference, 1);
        Preferences.Save();
    }

    /// <summary>Checks the lessons when the game screen starts: begins one at most, and notes those that the player can't need any more as known.</summary>
    void CheckTutorial()
    {
        var isTeaching = TeachFirst();
        if (!isTeaching)
        {
            var hasBeenInDungeon = Player.DgCount > 0;
            var knowsOnlyRelics = Knows(Lesson.Relics) && !Knows(Lesson.Dungeons); // one script teaches both
            if (hasBeenInDungeon || knowsOnlyRelics)
            {
                MarkAsKnown(Lesson.Dungeons);
                MarkAsKnown(Lesson.Relics);
                Screen.CheckBotMenu();
            }
            if (!OPEN_NOTICE)
                DataPassManager.Instance.RenewCharShopImg(); // reloads what got out of date while the player was in the special dungeon
            else if (DataMgr.eventDatas.Length > 0)
                AutoPopupMgr.SQueue(AutoPopup.Event, Screen.OpenPanelEvent);
            OPEN_NOTICE = false;
        }
        bCheckTutorial = true;
    }

    /// <summary>Begins the lesson that the end of the program has interrupted, or else the first one that is due.</summary>
    bool TeachFirst()
    {
        var interruptedLesson = Preferences.GetText(Global.PREFS_Lesson);
        if (interruptedLesson != "")
        {
            Teach(interruptedLesson);
            return true;
        }
        for (var lesson = Lesson.Intro; lesson <= Lesson.Rebirth; lesson++)
        {
            var isTooEarly = lesson == Lesson.Rebirth && Player.Stage < RebirthLessonStage;
            if (Knows(lesson) || isTooEarly)
                continue;
            var isNeeded = lesson switch
            {
                Lesson.Summons => IsBeforeFirstRebirth && Player.UseNSummons + Player.UseSSummons == 0,
                Lesson.Rebirth => IsBeforeFirstRebirth,
                _ => IsBeginner,
            };
            if (isNeeded)
            {
                if (lesson == Lesson.Intro && Player.Stage < IntroStage)
                {
                    Screen.GoToChar(); // a menu over which the player sees his first fights
                    Input.MarkNewContent(isUnknown: true); // he may still tap through the opening story, and would open a hero's page
                }
                Teach(Script(lesson));
                return true;
            }
            MarkAsKnown(lesson);
        }
        return false;
    }

    /// <summary>Lets a lesson begin at the next free moment.</summary>
    /// <param name="isNeeded">Asked at that moment. Null if the lesson is needed in any case.</param>
    void Teach(string script, Func<bool>? isNeeded = null)
    {
        if (skippedLessons.Contains(script))
            return;
        waitingLessons[script] = isNeeded ?? (() => true);
        WaitToTeach();
    }

    /// <summary>
    /// Whether a new player watches his first fights. No window opens by itself then. It ends when he has won them, or opens a menu without a view
    /// of the battle.
    /// </summary>
    public static bool SIsWatching
        => curMgr is { } manager && manager.waitingLessons.ContainsKey(Script(Lesson.Intro)) && Player.Stage < IntroStage
            && Screen.Battle.Active;

    void WaitToTeach() => AutoPopupMgr.SQueue(AutoPopup.Lesson, TeachNext);

    /// <summary>
    /// Begins the first waiting lesson that is still needed. It is called when nothing else is open. The others are dropped: the places in the game that need
    /// them ask for them again.
    /// </summary>
    void TeachNext()
    {
        var next = waitingLessons.Keys.FirstOrDefault(IsStillNeeded);
        if (next == null)
        {
            waitingLessons.Clear();
            return;
        }
        var isDownloaded = Stories.Find(next) != null;
        if (!isDownloaded || !DataMgr.PlayerState.Requests.AreAllAnswered) // a lesson may begin a run, which needs all earlier replies
        {
            Later(WaitToTeach, delay: 1);
            return;
        }
        waitingLessons.Clear();
        Screen.CloseAllPopup();
        PlayScenario(next, bforce: false, bclosepopup: true);

        bool IsStillNeeded(string script) => waitingLessons[script]();
    }

    /// <summary>Teaches the summons. To be called when the home screen opens.</summary>
    void CheckTutorialIndex()
    {
        if (bCheckTutorial && !Knows(Lesson.Summons))
            Teach(Script(Lesson.Summons), () => Screen.IsIndex() && !Knows(Lesson.Summons));
    }

    /// <summary>Teaches the relics. To be called when their menu opens.</summary>
    void CheckTutorialBooty()
    {
        if (!bCheckTutorial || Knows(Lesson.Relics))
            return;
        MarkAsKnown(Lesson.Dungeons); // unlocks the menu of the dungeons, even if the lesson is skipped
        Screen.CheckBotMenu();
        if (Player.DgCount > 0)
            MarkAsKnown(Lesson.Relics);
        else
            Teach(Script(Lesson.Relics), () => Screen.iCurMenu == GameUIMgr.Menu_Booty && !Knows(Lesson.Relics));
    }

    /// <summary>To be called when the player has summoned a hero, so that it isn't taught any more.</summary>
    public static void SOnSummoned()
    {
        if (!SIsPlaying && !Knows(Lesson.Summons)) // the lesson itself notes this at its end
            MarkAsKnown(Lesson.Summons);
    }

    /// <summary>Teaches the rebirth. To be called at each new stage; before <see cref="RebirthLessonStage"/> and after the first rebirth it does nothing.</summary>
    void CheckTutorialStage30()
    {
        if (!bCheckTutorial)
            return;
        if (!IsBeforeFirstRebirth)
        {
            if (!Knows(Lesson.Rebirth))
                MarkAsKnown(Lesson.Rebirth);
        }
        else if (Player.Stage >= RebirthLessonStage)
            Teach(Script(Lesson.Rebirth), () => IsBeforeFirstRebirth);
    }

    /// <summary>Notes a lesson as known, and ends it.</summary>
    void SaveTutoClear(int index)
    {
        Log.Message($"SaveTutoClear: {index}");
        if (index >= 0 && index < Lessons.Length)
        {
            MarkAsKnown((Lesson)index);
            EndLesson((Lesson)index);
        }
        Screen.CheckBotMenu();
        iPresetTuto = None;
    }

    /// <summary>Closes the popups that the lesson of the rebirth has opened, and opens the page that sums up the lesson.</summary>
    static void EndLesson(Lesson lesson)
    {
        if (lesson == Lesson.Rebirth)
        {
            ReinMgr.bTutoRein = false; // otherwise the offer of the rebirth can't be closed
            Screen.ClosePopupReinForce();
            if (Screen.IsOpenCharInfo())
                Screen.ClosePopupCharInfo();
        }
        var page = Lessons[(int)lesson].Page;
        if (page > 0)
            Screen.OpenPopupTutorial(page);
    }
}
