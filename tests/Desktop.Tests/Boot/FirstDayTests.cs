using System.IO.Compression;
using Engine;
using Game;
using SDL;
using static Desktop.Tests.Person;

namespace Desktop.Tests;

/// <summary>
/// Plays a new player's first day in the program as players start it, with its own server and all its content, but without the window. Nothing
/// is given to the player: about an hour of fights, gold and tutorials passes in seconds.
/// </summary>
public class FirstDayTests
{
    /// <summary>
    /// Start of the day: nine o'clock on a Monday in the game's time zone. The day ends long before midnight, when other dungeons open.
    /// </summary>
    static readonly DateTime Morning = new(2027, 1, 4, 0, 0, 0, DateTimeKind.Utc);

    readonly string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
    readonly List<string> errors = [];

    static sPlayData Player => DataMgr.playData;

    /// <summary>Everything that the day has brought, as text.</summary>
    static string State => string.Join(", ",
    [
        Player.PlayerName, $"{Player.GameGold} gold", $"{Player.GameDia} diamonds",
        $"{Player.GameReinPoint} embers", $"{Player.GameArtfPoint} shards", $"stage {Player.StageBest}", $"{Player.ReinCount} rebirths",
        $"skill {DataMgr.playerskillslotData!.Slot2}", $"{DataMgr.iHaveBootyList.Count} relics", $"{Player.DgCount} dungeons",
        "heroes " + string.Join(' ', DataMgr.charDataList.Where(hero => hero.Level > 0).Select(hero => $"{hero.Path} {hero.Level}/{hero.ReinStep}")),
        "errands " + string.Join(' ', DataMgr.questDataList.Where(errand => errand.Level > 0).Select(errand => errand.Level)),
        "lessons " + string.Join(' ', Enumerable.Range(0, 7).Where(lesson => Preferences.GetInt($"tuto{lesson}clear") == 1)),
    ]);

    [SetUp]
    public void Begin()
    {
        errors.Clear();
        Global.PRE_URL = Global.PRE_URL_ASSET = null!; // other tests have set these
        DataMgr.ForgetPlayer(); // that of another test
        SetRegion("en_KR"); // a region where the player must accept the terms
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8); // a device that plays nothing, as not every machine has another
    }

    [TearDown]
    public void Leave()
    {
        CloseProgram();
        Global.PRE_URL = Global.PRE_URL_ASSET = null!;
        Downloads.TryLink = null;
        SetRegion("en_US");
        Directory.Delete(folder, recursive: true);
    }

    void OpenProgram(DateTime now)
    {
        World.Reset();
        Clock.DeviceTime = () => now.AddSeconds(Clock.TimeWithPauses);
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add(text);
        };
        GameRandom.Seed(1);
        Downloads.OpensAtOnce = true; // otherwise hours of the game would pass while pictures are read
        AppSetup.Prepare(new(folder, Server: null, Account: "", Tour: null));
        // The first start on a machine makes the art, some of it while the title is open. With fast time a day would pass meanwhile.
        var end = Environment.TickCount64 + 2 * 3_600_000; // a busy machine can take more than an hour
        while (Scenes.Current != GameScenes.Title || !IsArtMade())
        {
            Assert.That(errors, Is.Empty);
            Assert.That(Environment.TickCount64, Is.LessThan(end), () => "no art: " + string.Join(" | ", UiDriver.Texts));
            Thread.Sleep(1);
            if (Scenes.Current != GameScenes.Title)
                World.RunFrames(1);
        }
    }

    /// <summary>Whether the server has the last list of downloads, which it gets when all their files are made.</summary>
    static bool IsArtMade()
    {
        var address = Downloads.AddressOf(Global.INFO_ConAssetBundle);
        return LocalContent.IsListReady(address[Global.PRE_URL_ASSET.Length..]);
    }

    /// <summary>Closes the program as the window does.</summary>
    static void CloseProgram()
    {
        World.Pause();
        World.End();
        SaveFile.Close();
        World.Reset();
        DataMgr.ForgetPlayer();
    }

    static unsafe void SetRegion(string locale) => SDL3.SDL_SetEnvironmentVariable(SDL3.SDL_GetEnvironment(), "LANG", locale, true);

    [Test]
    public void A_new_player_reaches_a_rebirth_and_keeps_his_progress_the_next_day()
    {
        OpenProgram(Morning);
        SignIn();
        Settle();
        Assert.That((Sprite.DefaultAtlas != null, Mixer.HasDevice), Is.EqualTo((true, true)), "there are icons and sounds");
        Assert.That(DataMgr.questDataList[0].Level, Is.EqualTo(1), "the first lesson was followed");
        AssertNoCopies();

        for (var round = 0; Player.ReinCount == 0; round++)
        {
            Assert.That(Clock.TimeWithPauses, Is.LessThan(3 * 3600), $"no first rebirth: {State}");
            if (round == 30)
                GoTo("menu_home"); // a story waits there, with a ticket
            if (round == 60)
                LearnSkill();
            Spend(isOnHeroes: round % 2 == 0);
            Wait(5 * World.FrameRate);
        }
        Assert.That(Player.StageBest, Is.EqualTo(30), "the stage at which the tutorial asks for the first rebirth");
        Assert.That(Player.NSummons, Is.Zero, "the tutorial has used the ticket");

        GoTo("menu_relic"); // the tutorial leads through a dungeon
        Press(ReachableButtons("all_buy")[0]);
        Click("all_yes");
        Settle();
        Assert.That((Player.DgCount, DataMgr.iHaveBootyList.Count), Is.EqualTo((1L, 1)));

        PlayStoryAgain();
        TakeRewards();
        GoTo("menu_quest");
        var stateBefore = State;
        if (OperatingSystem.IsLinux())
            Assert.That(File.ReadAllLines("/proc/self/maps"), Has.None.Match(folder + ".*page"), "unused pictures take no room where the progress is saved");
        CloseProgram();

        OpenProgram(Morning.AddDays(1));
        Click("login_start");
        Until(() => DataMgr.bLoad);
        Assert.That(State, Is.EqualTo(stateBefore));
        var stageBefore = Player.Stage;
        Until(() => Scenes.Current == GameScene.Name);
        Settle();
        Assert.That(Player.AttendCount, Is.EqualTo(2), "the new day is counted");
        Assert.That(Player.Stage, Is.GreaterThan(stageBefore), "the party fights on by itself");
        Assert.That(errors, Is.Empty);
    }

    /// <summary>
    /// "old-game.zip" has the files that an earlier version of the program kept for a player after his first day. It must not be replaced by newer ones, as
    /// players' files aren't either.
    /// </summary>
    [Test]
    public void A_game_goes_on_after_an_update_of_the_program()
    {
        using (var files = typeof(FirstDayTests).Assembly.GetManifestResourceStream("old-game.zip")!)
            ZipFile.ExtractToDirectory(files, folder);
        OpenProgram(Morning.AddDays(1));
        Click("login_start");
        Until(() => DataMgr.bLoad);
        Assert.That(State, Is.EqualTo("player21016017, 1686 gold, 480 diamonds, 3001 embers, 9 shards, stage 30, 1 rebirths, skill 1, 1 relics, 1 dungeons, "
            + "heroes 110000 1/0 114283 1/1 110006 1/0 110007 1/0, errands 1, lessons 0 1 2 3 4 5 6"));
        Assert.That(errors, Is.Empty);
    }

    /// <summary>Downloads need no disk space of their own where this folder can have links to the files of the server.</summary>
    void AssertNoCopies()
    {
        var finished = Path.Combine(Content.Build.Builder.BundlesIn(LocalContent.Folder), "charicon");
        if (AtomicFile.TryLink(Path.Combine(folder, "link"), finished))
            Assert.That(File.GetLastWriteTimeUtc(Downloads.PathOf("charicon")!), Is.EqualTo(File.GetLastWriteTimeUtc(finished)), "a copy is newer");
    }

    static void SignIn()
    {
        Until(() => UiDriver.Texts.Contains(LocalizationText.GetText("all_agree")));
        foreach (var checkbox in World.Root.Tree().OfType<Toggle>().Where(checkbox => checkbox.IsLive))
            Press(checkbox);
        Click("all_ok");
        Click("login_guest");
        Until(() => UiDriver.Find("down_ok") != null);
        Wait(World.FrameRate); // a question takes no press before it could be read
        Click("down_ok");
        Until(() => AdvConnectMgr.SIsWatching); // the first fights, during which no window opens
        Assert.That((Player.Stage, $"{Player.GameGold}", $"{Player.GameDia}"), Is.EqualTo((1L, "10", "500")));
        Until(() => AdvConnectMgr.SIsPlaying); // the first lesson
    }

    /// <summary>Spends gold on heroes or errands. The newest errand pays best.</summary>
    static void Spend(bool isOnHeroes)
    {
        GoTo(isOnHeroes ? "menu_char" : "menu_quest");
        if (!isOnHeroes && ReachableButtons("repeat an errand") is [var automation])
            Press(automation);
        for (var presses = 0; presses < 12; presses++)
        {
            var offers = ReachableButtons(isOnHeroes ? "raise a hero" : "raise an errand");
            if (offers.Length == 0)
                break;
            Press(isOnHeroes ? offers[presses % offers.Length] : offers[^1]);
        }
    }

    /// <summary>Buys the second skill of the operator and uses it.</summary>
    static void LearnSkill()
    {
        Settle();
        var skill = SkillMgr.curMgr!.Buttons.Children[1];
        Press(skill);
        Click("300"); // the price
        Click("all_usedia");
        Click("char_equipset");
        Until(() => DataMgr.playerskillslotData!.Slot2 == 1);
        Settle();
        var usesToday = DataMgr.dailyData.Col1;
        Until(() => DataMgr.dailyData.Col1 > usesToday, meanwhile: () => Press(skill));
    }

    static void PlayStoryAgain()
    {
        GoTo("menu_home");
        Click("menu_settings");
        Click("setting_story");
        Click("Episode 1");
        Click("Story 1");
        Until(() => AdvConnectMgr.SIsPlaying);
        Settle();
    }

    static void TakeRewards()
    {
        Click("all_achieve");
        TakeAll("all_achievement", "all_getall");
        TakeAll("all_mailbox2", "all_recvall");

        static void TakeAll(string menu, string button)
        {
            var diamondsBefore = Player.GameDia;
            Click(menu);
            Click(button);
            Until(() => Player.GameDia > diamondsBefore);
            Settle();
        }
    }
}
