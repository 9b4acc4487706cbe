using System.Buffers.Binary;
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Progress;

/// <summary>The second rebirth of a player who can pay diamonds for it.</summary>
class RebirthTests : Playing
{
    const string RebirthPath = "/data/rein/return";

    /// <summary>The caption of the button for a rebirth with diamonds.</summary>
    const string WithDiamonds = "+100%";

    static IEnumerable<sCharData> Heroes => DataMgr.charDataList.Where(hero => hero.Level > 0);

    /// <summary>Gives the state of a run that has gone on for a while.</summary>
    [SetUp]
    public void PlayOn()
    {
        ChangePlayer(player => (player.Play.ReinCount, player.Play.GameDia) = (1, 1200));
        UntilBattleIsReady();
        Player.LatestConnect = Player.LatestConnect.AddMinutes(1); // newer than the server's state
        (Player.Stage, Player.StageBest, Player.GameGold) = (137, 137, 50_000);
        foreach (var hero in Heroes)
            hero.Level = 12;
        foreach (var errand in DataMgr.questDataList.Take(3))
            (errand.Level, errand.AutoReward) = (5, true);
        // The game saves levels when they are bought. The complete save below leaves them out.
        ConnectDBMgr.UpdateCharData(DataMgr.charDataList, bnothread: true);
        ConnectDBMgr.UpdateQuestData(DataMgr.questDataList, bnothread: true);
        SaveAll();
        ForgetRequests();
    }

    Button RebirthButton => (Button)Screen.Find(LessonButtons.Rebirth)!;

    /// <summary>All that a rebirth changes. Embers are the rebirth points; the numbers of heroes and errands are levels.</summary>
    static string State
    {
        get
        {
            var gold = Player.GameGold < 10_000 ? "poor" : "rich";
            return $"{Player.ReinCount} rebirths, {Player.GameReinPoint} embers, {Player.GameDia} diamonds, land {Player.CurWorldmap}, stage {Player.Stage}, best {Player.StageBest}, "
                + $"lantern {Player.OperatorLevel}, heroes {Heroes.Max(hero => hero.Level)}, errands {DataMgr.questDataList.Sum(quest => quest.Level)}, {gold}";
        }
    }

    const string Before = "1 rebirths, 0 embers, 1200 diamonds, land 1, stage 137, best 137, lantern 1, heroes 12, errands 15, rich";

    static string After(int embers, int diamonds = 1200)
        => $"2 rebirths, {embers} embers, {diamonds} diamonds, land 1, stage 69, best 137, lantern 2, heroes 1, errands 1, poor";

    void WaitForRebirth() => Until(() => !ReinMgr.SIsRein && !WebRequest.IsAnyOpen);

    /// <summary>A rebirth with an advertisement, with diamonds, or without either: each gives the embers that it shows.</summary>
    [TestCase("all_return", "", 178489, 1200)]
    [TestCase("+10%", "", 196338, 1200)]
    [TestCase(WithDiamonds, "all_usedia", 356979, 700)]
    public void A_rebirth_brings_what_its_popup_announces(string button, string confirm, int embers, int diamonds)
    {
        Assert.That(State, Is.EqualTo(Before));
        Click("goto_battle");
        Click(RebirthButton);
        Assert.That(Texts, Has.Member("Now: stage 137").And.Member("Then: stage 69").And.Member("178.4A (+5.1A)").And.Member("Your lantern grows brighter: level 1 becomes 2"));
        Click(button, Screen.goPopupRein);
        if (confirm != "")
            Click(confirm);
        WaitForRebirth();
        Assert.That((State, TakeRequests().Split(", ").Count(path => path == RebirthPath)), Is.EqualTo((After(embers, diamonds), 1)));
        Assert.That((ShownPopups, Clock.Scale > 0, CoverMgr.IsCoverOn()), Is.EqualTo(("goPopupReturnResult", true, false)));
        Assert.That(Texts, Has.Some.Contains("level 2").And.Some.Contains("New for your home: Meadow by day, Meadow at dusk"));
        Click("all_ok");
        Until(() => Player.Stage != 69); // until the battle goes on
    }

    [Test]
    public void The_result_shows_even_a_single_piece_of_news()
    {
        Screen.OpenPopupReturnResult(["137", "120", "2", "1 h", "40", "178A"], news: ["The lantern grew brighter"]);
        Assert.That(Texts, Does.Contain("The lantern grew brighter"));
    }

    [Test]
    public void A_rebirth_drops_summaries_that_were_still_waiting()
    {
        Screen.GoToChar();
        Click(RebirthButton);
        Screen.OpenPopupMsgTime(4000, 137, 137, 1.65f, "1", "2", "3"); // the summary of an absence, with any values
        Click("all_return", Screen.goPopupRein);
        WaitForRebirth();
        Click("all_ok");
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
    }

    /// <summary>The server carries out the first request. But the player gets and pays what he chooses the second time.</summary>
    [TestCase(WithDiamonds, 356979, 700)]
    [TestCase("all_return", 178489, 1200)]
    public void Lost_replies_cost_nothing(string secondButton, int embers, int diamonds)
    {
        using LossyConnection connection = new(RebirthPath) { RepliesToLose = 4 }; // to all three tries of the first rebirth, and to the first try of the second
        Rebirth(WithDiamonds);
        Assert.That((State, Clock.Scale > 0, TakeRequests().Split(", ").Count(path => path == RebirthPath)), Is.EqualTo((Before, true, 3)));
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_network") }));
        StartDailyCheck(); // shows that the server has carried out the rebirth
        Until(() => Messages.Count == 2, () => "the player isn't asked to restart, although the server ignores what he plays now");
        World.RunFrames(World.FrameRate); // until the animation of the rebirth is over
        Player.Stage = 137; // the battle has gone on meanwhile, and the embers depend on the stage
        Rebirth(secondButton);
        Assert.That((Player.ReinCount, Player.GameDia == diamonds, Player.GameReinPoint == embers), Is.EqualTo((2, true, true)));
    }

    /// <summary>Makes a rebirth with this button of the popup.</summary>
    void Rebirth(string button)
    {
        Screen.GoToChar();
        Click(RebirthButton);
        Click(button, Screen.goPopupRein);
        if (button == WithDiamonds)
            Click("all_usedia");
        WaitForRebirth();
    }

    [Test]
    public void A_rebirth_sends_the_gifts_of_a_level_pack_that_are_due()
    {
        const int Pack = 304; // has gifts for the levels 1, 10, 20 and 30 of the lantern. None was sent yet
        OnServer(player =>
        {
            player.Play.StageBest = 900;
            player.Shop.Single(row => row.ID == Pack).BuyCount = 1;
        });
        Player.StageBest = 900;
        DataMgr.ProductsOf(Global.SHOP_TYPE_LIMIT).Single(row => row.ID == Pack).BuyCount = 1;
        EmptyMailbox();
        Rebirth("all_return");
        Assert.That(DataMgr.mailDataList, Is.Not.Empty);
        OnServer(player => Assert.That(player.Mails.Count(mail => mail.Title == $"shopname{Pack}"), Is.EqualTo(2), "those of the levels 1 and 10"));
    }

    /// <summary>After the last stage of a land the campaign stands still, so a rebirth must be offered again.</summary>
    [Test]
    public void The_rebirth_popup_reopens_after_the_shop_was_declined()
    {
        GameMgr.curMgr!.bEpLastStageClear = true;
        Player.GameDia = 0;
        Click("goto_battle");
        Click(RebirthButton);
        Click(WithDiamonds, Screen.goPopupRein);
        Click("all_ok"); // declines the way to the shop
        Until(Screen.IsOpenPopupRein);
    }

    /// <summary>State that a killed program leaves: save file, its write-ahead log, and the player on the server.</summary>
    sealed record DiskState(byte[] File, byte[] Log, string Player);

    static string FilePath => Path.Combine(SaveFile.Folder!, "save.db");
    static string LogPath => FilePath + "-wal";

    DiskState ReadDisk()
    {
        var player = "";
        OnServer(stored => player = Json.Write(stored));
        return new(File.ReadAllBytes(FilePath), File.ReadAllBytes(LogPath), player);
    }

    /// <summary>
    /// Returns the log cut after each transaction that is new in it. A kill leaves one of these. After its header, the log has a frame for each changed page:
    /// 24 bytes about it, then its content.
    /// </summary>
    static IEnumerable<byte[]> LogsAfterTransactions(byte[] log, byte[] before)
    {
        const int HeaderSize = 32, FrameSize = 24 + 4096;
        for (var start = HeaderSize; start + FrameSize <= log.Length; start += FrameSize)
        {
            var end = start + FrameSize;
            var isNew = end > before.Length || !log.AsSpan(start, FrameSize).SequenceEqual(before.AsSpan(start, FrameSize)); // the log is overwritten from its beginning
            var databaseSize = BinaryPrimitives.ReadInt32BigEndian(log.AsSpan(start + 4)); // 0 in all frames of a transaction but the last
            if (isNew && databaseSize != 0)
                yield return log[..end];
        }
    }

    /// <summary>Starts the game from this state.</summary>
    void StartFrom(DiskState state)
    {
        LeaveGameScreen();
        World.RunFrames(2);
        SaveFile.Close();
        File.WriteAllBytes(FilePath, state.File);
        File.WriteAllBytes(LogPath, state.Log);
        var store = newcomer.Server.Store;
        store.InTransaction(() => store.Save(store.UserOf(DataMgr.Instance.strAccessToken), Json.Read<Server.Player>(state.Player)));
        newcomer.Reload(usesSaveFile: true);
    }

    [Test]
    public void A_kill_at_any_step_leaves_the_state_before_or_after_the_rebirth()
    {
        Click("goto_battle");
        Click(RebirthButton);
        Click(WithDiamonds, Screen.goPopupRein);
        (Player.PlayTime, DataMgr.dailyData.StageCnt) = (7, 7); // changes that are saved before the rebirth, so that some kills come before it
        var last = ReadDisk();
        List<DiskState> kills = [last];
        Input.Tap(UiDriver.Find("all_usedia")!);
        Until(() => ReinMgr.SIsRein);
        Until(() => !ReinMgr.SIsRein, eachFrame: AddKillsOfThisFrame);
        List<string> states = [];
        foreach (var kill in kills)
        {
            StartFrom(kill);
            states.Add($"{State}, {DataMgr.dailyData.ReinCnt} today");
        }
        Assert.That(states.Distinct(), Is.EqualTo(new[] { Before + ", 0 today", After(356979, 700) + ", 1 today" }), $"{kills.Count} kills");
        Assert.That(states.Count(state => state.StartsWith(Before, StringComparison.Ordinal)), Is.GreaterThan(1), "some kills come before the rebirth was saved");

        void AddKillsOfThisFrame()
        {
            var current = ReadDisk();
            Assert.That(current.File, Is.EqualTo(last.File), "all changes are still in the log");
            if (current.Player != last.Player)
                kills.Add(current);
            kills.AddRange(LogsAfterTransactions(current.Log, last.Log).Select(log => current with { Log = log }));
            last = current;
        }
    }
}
