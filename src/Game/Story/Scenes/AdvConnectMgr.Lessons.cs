using Engine;

namespace Game;

/// <summary>When a lesson is taught, and which ones the player knows.</summary>
public partial class AdvConnectMgr
{
    const string Greet = "MG_PR_000", Errands = "MG_PR_001", Levels = "MG_PR_002", Summons = "MG_PR_003", Evening = "MG_PR_004", Relics = "MG_PR_005";

    /// <summary>From this stage on the night becomes too strong for a first evening, and a lesson turns it back: sooner than later ones may be.</summary>
    public const int StrongNight = 30;

    /// <summary>Preferences, one for each lesson that is known.</summary>
    internal static readonly string[] Records =
    [
        Global.PREFS_Tutorial0, Global.PREFS_Tutorial1, Global.PREFS_Tutorial2, Global.PREFS_Tutorial3, Global.PREFS_Tutorial4, Global.PREFS_Tutorial5,
        Global.PREFS_Tutorial6,
    ];

    /// <summary>Whoever skips a lesson isn't asked again before the next start.</summary>
    readonly HashSet<string> skipped = [];

    /// <summary>Lessons that wait for their turn, and whether they are wanted when it comes.</summary>
    readonly SortedList<string, Func<bool>> due = [];

    /// <summary>The look at the start is over; the menus may teach from here on.</summary>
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

    /// <summary>At the start of the game screen: at most one lesson, and what the player can't need any more counts as known.</summary>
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

    /// <summary>One that was cut off goes on where it stood, whatever the player has done in it.</summary>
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

    /// <summary>Nothing else is open: the first that is still wanted begins. The others are asked for again where they belong.</summary>
    void TeachNext()
    {
        var next = due.FirstOrDefault(lesson => lesson.Value()).Key;
        if (next != null && (Stories.Find(next) == null || !DataMgr.mine.Turns.AreHeard))
        {
            Later(WaitToTeach, 1); // its script is still on its way, or an answer without which no run in it could begin
            return;
        }
        due.Clear();
        if (next == null)
            return;
        Screen.CloseAllPopup();
        PlayScenario(next, bforce: false, bclosepopup: true);
    }

    /// <summary>The player is at home.</summary>
    void CheckTutorialIndex()
    {
        if (bCheckTutorial && !Knows(3))
            Teach(Summons, () => Screen.IsIndex() && !Knows(3));
    }

    /// <summary>The player looks at the relics.</summary>
    void CheckTutorialBooty()
    {
        if (!bCheckTutorial || Knows(6))
            return;
        if (Player.DgCount > 0)
            OpenDungeons(5, 6);
        else
        {
            OpenDungeons(5); // whatever becomes of the lesson
            Teach(Relics, () => Screen.iCurMenu == GameUIMgr.Menu_Booty && !Knows(6));
        }
    }

    /// <summary>Whoever has summoned somebody isn't taught it any more.</summary>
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

    /// <summary>At each new stage of a strong night, until the first evening has been turned back.</summary>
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

    /// <summary>A lesson is known; its page sums it up.</summary>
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
            ReinMgr.bTutoRein = false; // or the offer would stay, whatever is closed
            Screen.ClosePopupReinForce();
            if (Screen.IsOpenCharInfo())
                Screen.ClosePopupCharInfo();
        }
        if (lesson is 2 or 4 or 6)
            Screen.OpenPopupTutorial(lesson / 2);
    }
}
