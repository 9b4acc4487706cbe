using Desktop;
using Engine;
using Game;
using Server;
using SkiaSharp;

namespace Play.Tests;

/// <summary>
/// Base of tests on the whole game screen of a new player, with the real server. A test gives him what he needs (<see cref="ChangePlayer"/>), presses
/// buttons, and checks which requests were sent and what the player then has in the game and on the server. A battle runs behind the menus.
/// </summary>
abstract class Playing : NewPlayer
{
    /// <summary>
    /// Timeouts in seconds of the game and of real time. Both must pass before a test fails: on a busy machine a tutorial of a minute takes long, and
    /// results of other threads don't arrive sooner when hours pass in the game.
    /// </summary>
    const int Timeout = 600, RealTimeout = 20;

    /// <summary>IDs of gear for tankers.</summary>
    protected const int TinSword = 0, TinArmour = 1, CopperSword = 15;

    protected GameUIMgr Screen { get; private set; } = null!;

    protected static sPlayData Player => DataMgr.playData;

    /// <summary>Creates the game screen. Tests of stories and tutorials override it; here there are none.</summary>
    protected virtual GameUIMgr MakeScreen() => Newcomer.MakeScreen();

    [SetUp]
    public void StartGame()
    {
        Scenes.Register(GameScene.Name, MakeScreen);
        OpenGameScreen();
    }

    /// <summary>Opens the game screen, or opens it again as after a fight in another scene.</summary>
    protected void OpenGameScreen()
    {
        SkipGreetings();
        Scenes.Load(GameScene.Name);
        World.RunFrames(1);
        Screen = GameUIMgr.curMgr!;
        Until(() => !IsDailyCheckRunning && GameUIMgr.i_Loading == 0);
        UntilIdle();
        newcomer.Answered.Clear();
    }

    /// <summary>Creates the windows of all popups, which otherwise are created when they first open.</summary>
    protected void MakeWindows()
    {
        foreach (var popup in typeof(GameUIMgr).GetProperties().Where(property => property.PropertyType.IsAssignableTo(typeof(Popup))))
            popup.PropertyType.GetProperty("Window")?.GetValue(popup.GetValue(Screen));
    }

    /// <summary>Kills the program at the current frame and starts it again.</summary>
    /// <param name="away">Time between the two.</param>
    protected void Kill(TimeSpan away = default)
    {
        newcomer.Kill(away);
        StartGame();
    }

    /// <summary>Marks the gifts and notices of the day as seen.</summary>
    protected static void SkipGreetings()
    {
        DataMgr.PlayerState.AttendShown = TimeUtils.NowLocal().Date;
        DataMgr.IsShowNotice = false;
    }

    /// <summary>
    /// Changes the player on the server, and replaces the game's state by that of the server. What a test changes only in the game, such as gold, has to be
    /// changed after it.
    /// </summary>
    protected void ChangePlayer(Action<Player> change)
    {
        OnServer(change);
        newcomer.Reload();
        OpenGameScreen();
    }

    /// <summary>The number of mails with this title that the server has for the player.</summary>
    protected int CountMails(string title)
    {
        var count = 0;
        OnServer(player => count = player.Mails.Count(mail => mail.Title == title));
        return count;
    }

    /// <summary>Runs an action while the server can't save, as when its disk is full.</summary>
    protected void WithFullDisk(Action act)
    {
        using SqlDatabase players = new(Path.Combine(SaveFile.Folder!, "players.db"));
        players.Run("create trigger Full before update on Account begin select raise(abort, 'no room'); end");
        act();
        players.Run("drop trigger Full");
        newcomer.Errors.Clear(); // the server logs what it couldn't save
    }

    /// <summary>Empties the game's list of mails. The server keeps them.</summary>
    protected static void EmptyMailbox() => DataMgr.LoadMailData(null);

    /// <summary>Lets the game take all files of a pack for downloaded.</summary>
    protected static void MarkDownloaded(AssetPack pack) => pack.FindMissing(new()); // an empty list: no file is missing

    /// <summary>Saves everything at once, as the game does before it closes.</summary>
    protected static void SaveAll() => ConnectDBMgr.UpdateDataAndTime();

    protected int AdsShown { get; private set; }

    /// <summary>Lets each further advertisement end in this way as soon as it is shown.</summary>
    /// <param name="meanwhile">Called while the advertisement is shown.</param>
    protected void SetAdEnd(AdEnd end, Action? meanwhile = null) => LocalAds.ShowAd = close =>
    {
        AdsShown++;
        meanwhile?.Invoke();
        close(end);
    };

    /// <summary>Stops battles and errands, so that the player earns nothing from them.</summary>
    protected static void StopEarning() => GameMgr.curMgr!.Active = QuestMgr.curMgr!.Active = false;

    /// <summary>Unlocks the dungeons, or locks them as before their tutorial.</summary>
    protected void SetDungeonsOpen(bool areOpen)
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, areOpen ? 1 : 0);
        Screen.CheckBotMenu();
    }

    /// <summary>Ends the player's day on the server. The game's next daily check begins a new one.</summary>
    protected void EndDay() => OnServer(player => player.LastDay--);

    /// <summary>Lets the game ask the server whether a new day has begun, as when the program resumes.</summary>
    protected static void StartDailyCheck() => ConnectDBMgr.SProcessAtResume();

    protected static bool IsDailyCheckRunning => ConnectDBMgr.curMgr!.IsAttendChecking();

    /// <summary>Signs the player in on another device, so that this one must start again.</summary>
    protected void PlayElsewhere()
        => newcomer.Server.Store.SetPlayingDevice(newcomer.Server.Store.UserOf(DataMgr.Instance.strAccessToken), "another device");

    /// <summary>Runs an action whose requests come from another device, so that the server refuses them.</summary>
    protected static void AsAnotherDevice(Action act)
    {
        var device = Global.DeviceID;
        Global.DeviceID = "another";
        try
        {
            act();
        }
        finally
        {
            Global.DeviceID = device;
        }
    }

    /// <summary>
    /// Waits for all replies, and returns the paths of the requests since the last call, without "/api/v14". Those that failed have their error code
    /// behind them (<see cref="eErrorCode"/>). The regular upload is left out, since its time isn't fixed, and so are the reports of the first steps, which
    /// any feature can cause.
    /// </summary>
    protected string TakeRequests()
    {
        Until(() => !WebRequest.IsAnyOpen, () => "a reply is missing; those that came: " + string.Join(", ", newcomer.Answered));
        List<string> requests = [];
        while (newcomer.Answered.TryDequeue(out var request))
        {
            var isUpload = Global.URL_MainDaily.EndsWith(request.Path, StringComparison.Ordinal);
            var isFirstStep = Global.URL_AchieveStarterAlter.EndsWith(request.Path, StringComparison.Ordinal);
            if (!isUpload && !isFirstStep)
                requests.Add(request.Code == 0 ? request.Path : $"{request.Path} {request.Code}");
        }
        return string.Join(", ", requests);
    }

    /// <summary>Lets the next <see cref="TakeRequests"/> return only requests that are sent from now on.</summary>
    protected void ForgetRequests() => TakeRequests();

    /// <summary>Names of the open popups and dialogs, the lowest first.</summary>
    protected string ShownPopups
    {
        get
        {
            var popups = Screen.Popups.Where(popup => popup.Active).Select(popup => popup.Name);
            var dialogs = Screen.Dialogs.Tree().Where(node => node is QzPp1Button { Active: true }).Select(dialog => dialog.GetType().Name);
            return string.Join(' ', popups.Concat(dialogs));
        }
    }

    protected (int Menu, string Popups) CurrentPage => (Screen.iCurMenu, ShownPopups);

    protected static IEnumerable<string> Texts => UiDriver.Texts;

    protected static bool ShowsText(string key, params object[] values) => Texts.Contains(LocalizationText.GetText(key, values));

    /// <summary>The topmost visible button with this key, also while a cover blocks the input.</summary>
    protected static Button ButtonWith(string key) => World.Root.Tree().OfType<Button>().Last(button => button.IsLive && button.Key == key);

    protected static int[] CampaignParty => [.. DataMgr.Deployed.Select(hero => hero.ID)];

    /// <summary>The heroes that the player owns, as a party.</summary>
    protected static int[] PartyOfOwned(Player player)
        => new PartyChar([.. player.Characters.Where(hero => hero.Level > 0).Select(hero => hero.ID)]).chars;

    protected bool HasBadge(string button)
        => Screen.Tree().Any(node => node.Name == button && node.Tree().OfType<Badge>().Any(badge => badge.IsLive));

    /// <summary>The visible buttons on the open tab of the hero's page.</summary>
    protected Button[] HeroTabButtons
    {
        get
        {
            var openTab = Screen.goPopupCharInfo.Window.Tree().OfType<HeroTab>().Single(tab => tab.IsLive);
            return [.. openTab.Tree().OfType<Button>().Where(button => button.IsLive)];
        }
    }

    protected static SKBitmap Draw()
    {
        SKBitmap picture = new(World.Width, World.Height);
        using SKCanvas canvas = new(picture);
        World.Draw(canvas, World.Width, World.Height);
        return picture;
    }

    /// <summary>Presses the topmost button with this text as soon as a press gets through, and waits for the server's reply.</summary>
    /// <param name="key">The key of the text, or the text itself.</param>
    protected static void Click(string key) => Press(() => UiDriver.Find(key), key);

    protected static void Click(string key, Node part) => Press(() => UiDriver.Find(key, [part]), key);

    /// <summary>Presses a button that has no text.</summary>
    protected static void Click(Button button)
        => Press(() => button.IsLive && button.IsEnabled && !CoverMgr.IsCoverOn() ? button : null, button.Name);

    static void Press(Func<Button?> find, string name)
    {
        Until(() => find() != null, () => $"no button \"{name}\" among {string.Join(" | ", Texts)}");
        var button = find()!;
        UntilWindowStandsStill();
        Until(() => !CoverMgr.IsCoverOn()); // a request may have begun meanwhile
        if (name == "all_usedia")
            AssertQuestionNamesPurchase();
        Finger.Press(button);
        UntilIdle();
    }

    static void AssertQuestionNamesPurchase()
        => Assert.That(Texts, Has.No.Member(LocalizationText.GetText("msg_usedia")), "the question must say what the diamonds buy, not only that they are spent");

    protected static void PressBack()
    {
        Input.Key(Keys.Escape);
        World.RunFrames(1);
        Input.Key(Keys.Escape, false);
        World.RunFrames(6); // for a moment after a press the game ignores the key
    }

    /// <summary>Runs the game, frame by frame, until the condition holds.</summary>
    /// <param name="failure">Makes the message of the failed test if it never does.</param>
    /// <param name="eachFrame">Called each time before the condition is checked.</param>
    protected static void Until(Func<bool> condition, Func<string>? failure = null, Action? eachFrame = null)
    {
        failure ??= () => "the condition never holds; shown texts: " + string.Join(" | ", Texts);
        var (end, realEnd) = (Clock.TimeWithPauses + Timeout, Environment.TickCount64 + RealTimeout * 1000);
        while (true)
        {
            eachFrame?.Invoke();
            if (condition())
                return;
            Assert.That(Clock.TimeWithPauses < end || Environment.TickCount64 < realEnd, failure);
            Newcomer.WaitForAnswers(); // otherwise minutes of the game would pass while the server or other threads work
            World.RunFrames(1);
        }
    }

    /// <summary>Waits until all replies have come and no cover blocks the player's input.</summary>
    protected static void UntilIdle() => Until(() => !WebRequest.IsAnyOpen && !CoverMgr.IsCoverOn());

    /// <summary>Waits until a window that has just opened takes presses.</summary>
    protected static void UntilWindowStandsStill() => World.RunFrames(10);

    protected static void UntilBattleIsReady() => Until(() => !GameMgr.curMgr!.bStageChange);

    /// <summary>Waits until the game screen is back from the special dungeon's own scene, and shows its rooms.</summary>
    protected static void UntilArchiveIsShown() => Until(() =>
    {
        var isCovered = CoverSceneMgr.Instance.IsCoverOn() || CoverMgr.IsCoverOn();
        return GameUIMgr.curMgr is { } screen && screen.IsOpenSpDg() && !isCovered;
    });

    protected static void LeaveGameScreen()
    {
        Scenes.Register("elsewhere", () => new Node());
        Scenes.Load("elsewhere");
    }

    /// <summary>Leaves the game screen for another scene, and sends a request there. The game first repeats the requests whose replies were lost.</summary>
    protected static void FetchLostRepliesElsewhere()
    {
        LeaveGameScreen();
        World.RunFrames(2);
        var harmless = new Request<ErrorCodeMsg>(Global.URL_IndexBgSet) { Body = new jIdLvBody(Player.IndexBg), Covers = true }; // changes nothing
        SingleMgr.Instance.Run(harmless.Send());
        Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
    }

    /// <summary>Skips the ceremony of a partner and closes its last window.</summary>
    protected void SkipCeremony()
    {
        Click("all_skipdo");
        Until(() => !KanoMgr.SbShowing);
        World.RunFrames(5);
        Screen.ClosePopupKanoEnd();
    }

    [TearDown]
    public void EndTest()
    {
        LocalAds.ShowAd = null;
        AdsShown = 0;
        Assert.That(Errors, Is.Empty);
    }
}
