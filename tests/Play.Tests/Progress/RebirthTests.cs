using System.Buffers.Binary;
using Desktop;
using Engine;
using Game;

namespace Play.Tests.Progress;

/// <summary>The second rebirth of a player who can pay diamonds for it.</summary>
class RebirthTests : Playing
{
    const string Asks = "/data/rein/return";

    static IEnumerable<sCharData> Heroes => DataMgr.charDataList.Where(hero => hero.Level > 0);

    /// <summary>Gives the state of a run that has gone on for a while.</summary>
    [SetUp]
    public void PlayOn()
    {
        Give(player => (player.Play.ReinCount, player.Play.GameDia) = (1, 1200));
        Until(() => !GameMgr.curMgr!.bStageChange);
        Player.LatestConnect = Player.LatestConnect.AddMinutes(1); // newer than the server's state
        (Player.Stage, Player.StageBest, Player.GameGold) = (137, 137, 50_000);
        foreach (var hero in Heroes)
            hero.Level = 12;
        foreach (var errand in DataMgr.questDataList.Take(3))
            (errand.Level, errand.AutoReward) = (5, true);
        ConnectDBMgr.UpdateCharData(DataMgr.charDataList, bnothread: true);
        ConnectDBMgr.UpdateQuestData(DataMgr.questDataList, bnothread: true);
        ConnectDBMgr.UpdateDataAndTime();
        _ = NewRequests;
    }

    static Button Way
        => GameMgr.curMgr!.Hud.goGroupTopBtn.Tree().OfType<HexButton>().First(button => button.Icon.Picture == "menu_rebirth");

    static string State => $"{Player.ReinCount} rebirths, {Player.GameReinPoint} embers, {Player.GameDia} diamonds, land {Player.CurWorldmap}, stage {Player.Stage}, "
        + $"best {Player.StageBest}, lantern {Player.OperatorLevel}, heroes {Heroes.Max(hero => hero.Level)}, errands {DataMgr.questDataList.Sum(quest => quest.Level)}, {(Player.GameGold < 10_000 ? "poor" : "rich")}";

    const string Before = "1 rebirths, 0 embers, 1200 diamonds, land 1, stage 137, best 137, lantern 1, heroes 12, errands 15, rich";

    static string After(int embers, int diamonds = 1200)
        => $"2 rebirths, {embers} embers, {diamonds} diamonds, land 1, stage 69, best 137, lantern 2, heroes 1, errands 1, poor";

    void WaitForEnd() => Until(() => !ReinMgr.SIsRein && !WebRequest.IsAnyOpen);

    /// <summary>A rebirth with an advertisement, with diamonds, or without either: each gives the embers that it shows.</summary>
    [TestCase("all_return", "", 178489, 1200)]
    [TestCase("+10%", "", 196338, 1200)]
    [TestCase("+100%", "all_usedia", 356979, 700)]
    public void A_rebirth_brings_what_its_popup_announces(string way, string confirm, int embers, int diamonds)
    {
        Assert.That(State, Is.EqualTo(Before));
        Click("goto_battle");
        Click(Way);
        Assert.That(Texts, Has.Member("Now: stage 137").And.Member("Then: stage 69").And.Member("178.4A (+5.1A)").And.Member("Your lantern grows brighter: level 1 becomes 2"));
        Click(way, Screen.goPopupRein);
        if (confirm != "")
            Click(confirm);
        WaitForEnd();
        Assert.That((State, NewRequests.Split(", ").Count(path => path == Asks)), Is.EqualTo((After(embers, diamonds), 1)));
        Assert.That((Opened, Clock.Scale > 0, CoverMgr.IsCoverOn()), Is.EqualTo(("goPopupReturnResult", true, false)));
        Assert.That(Texts, Has.Some.Contains("level 2").And.Some.Contains("New for your home: Meadow by day, Meadow at dusk"));
        Click("all_ok");
        Until(() => Player.Stage != 69); // until the battle goes on
    }

    [Test]
    public void A_rebirth_drops_summaries_that_were_still_waiting()
    {
        Screen.GoToChar();
        Click(Way);
        Screen.OpenPopupMsgTime(4000, 137, 137, 1.65f, "1", "2", "3");
        Click("all_return", Screen.goPopupRein);
        WaitForEnd();
        Click("all_ok");
        World.RunFrames(2 * World.FrameRate);
        Assert.That(Opened, Is.Empty);
    }

    /// <summary>The server carries out the first request. Whatever the player chooses at last is what he gets and pays.</summary>
    [TestCase("+100%", 356979, 700)]
    [TestCase("all_return", 178489, 1200)]
    public void Lost_replies_cost_nothing(string then, int embers, int diamonds)
    {
        using LossyLine line = new(Asks) { RepliesToLose = 4 };
        Turn("+100%");
        Assert.That((State, Clock.Scale > 0, NewRequests.Split(", ").Count(path => path == Asks)), Is.EqualTo((Before, true, 3)));
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("msg_network") }));
        ConnectDBMgr.SProcessAtResume();
        Until(() => Messages.Count == 2, () => "what is played now counts nowhere, and nobody says so");
        World.RunFrames(World.FrameRate); // until the animation of the rebirth is over
        Player.Stage = 137;
        Turn(then);
        Assert.That((Player.ReinCount, Player.GameDia == diamonds, Player.GameReinPoint == embers), Is.EqualTo((2, true, true)));
    }

    void Turn(string way)
    {
        Screen.GoToChar();
        Click(Way);
        Click(way, Screen.goPopupRein);
        if (way == "+100%")
            Click("all_usedia");
        WaitForEnd();
    }

    [Test]
    public void A_higher_operator_level_sends_the_next_gift_of_its_pack()
    {
        const int Pack = 304;
        OnServer(player => (player.Play.StageBest, player.Shop.Single(row => row.ID == Pack).BuyCount) = (900, 1));
        Player.StageBest = 900;
        DataMgr.ProductsOf(Global.SHOP_TYPE_LIMIT).Single(row => row.ID == Pack).BuyCount = 1;
        DataMgr.LoadMailData(null);
        Turn("all_return");
        Assert.That(DataMgr.mailDataList, Is.Not.Empty);
        OnServer(player => Assert.That(player.Mails.Count(mail => mail.Title == $"shopname{Pack}"), Is.EqualTo(2), "the first one and that of level 10"));
    }

    /// <summary>The campaign stands still there, so a rebirth must be offered again.</summary>
    [Test]
    public void The_rebirth_popup_reopens_after_the_shop_was_declined()
    {
        (GameMgr.curMgr!.bEpLastStageClear, Player.GameDia) = (true, 0);
        Click("goto_battle");
        Click(Way);
        Click("+100%", Screen.goPopupRein);
        Click("all_ok"); // declines the way to the shop
        Until(Screen.IsOpenPopupRein);
    }

    /// <summary>State that a killed program leaves: save file, its write-ahead log, and the player on the server.</summary>
    sealed record DiskState(byte[] File, byte[] Log, string Player);

    static string FilePath => Path.Combine(SaveFile.Folder!, "save.db");
    static string LogPath => FilePath + "-wal";

    DiskState Look()
    {
        var player = "";
        OnServer(kept => player = Json.Write(kept));
        return new(File.ReadAllBytes(FilePath), File.ReadAllBytes(LogPath), player);
    }

    /// <summary>Returns the log cut after each transaction that is new in it. A kill leaves one of these.</summary>
    static IEnumerable<byte[]> Changes(byte[] log, byte[] before)
    {
        const int Head = 32, Page = 24 + 4096;
        for (var at = Head; at + Page <= log.Length; at += Page)
        {
            var isNew = at + Page > before.Length || !log.AsSpan(at, Page).SequenceEqual(before.AsSpan(at, Page)); // the log is overwritten from its beginning
            if (isNew && BinaryPrimitives.ReadInt32BigEndian(log.AsSpan(at + 4)) != 0) // the last page of a transaction holds the size of the database
                yield return log[..(at + Page)];
        }
    }

    /// <summary>Starts the game from this state.</summary>
    void StartAfter(DiskState rest)
    {
        Scenes.Register("Nothing", () => new Node());
        Scenes.Load("Nothing");
        World.RunFrames(2);
        SaveFile.Close();
        File.WriteAllBytes(FilePath, rest.File);
        File.WriteAllBytes(LogPath, rest.Log);
        var store = newcomer.Server.Store;
        store.InTransaction(() => store.Save(store.UserOf(DataMgr.Instance.strAccessToken), Json.Read<Server.Player>(rest.Player)));
        newcomer.Reload(hasSave: true);
    }

    [Test]
    public void A_kill_at_any_step_leaves_the_state_before_or_after_the_rebirth()
    {
        Click("goto_battle");
        Click(Way);
        Click("+100%", Screen.goPopupRein);
        (Player.PlayTime, DataMgr.dailyData.StageCnt) = (7, 7); // values that are saved before the rebirth, one after the other
        var last = Look();
        List<DiskState> kills = [last];
        Input.Tap(UiDriver.Find("all_usedia")!);
        Until(() => ReinMgr.SIsRein);
        Until(() =>
        {
            var rest = Look();
            Assert.That(rest.File, Is.EqualTo(last.File), "all changes are still in the log");
            if (rest.Player != last.Player)
                kills.Add(rest);
            kills.AddRange(Changes(rest.Log, last.Log).Select(log => rest with { Log = log }));
            last = rest;
            return !ReinMgr.SIsRein;
        });
        List<string> states = [];
        foreach (var rest in kills)
        {
            StartAfter(rest);
            states.Add($"{State}, {DataMgr.dailyData.ReinCnt} today");
        }
        Assert.That(states.Distinct(), Is.EqualTo(new[] { Before + ", 0 today", After(356979, 700) + ", 1 today" }), $"{kills.Count} kills");
        Assert.That(states.Count(state => state.StartsWith(Before, StringComparison.Ordinal)), Is.GreaterThan(1), "some kills come before the rebirth was saved");
    }
}
