using Engine;
using Game;
using SDL;

namespace Desktop.Tests;

/// <summary>The program as players start it, with its own server and all its content. Only the window is missing.</summary>
public class WholeRoadTests
{
    readonly string folder = Path.Combine(Path.GetTempPath(), Guid.NewGuid().ToString("N"));
    readonly List<string> errors = [];

    static sPlayData Player => DataMgr.playData;

    static object State => (Player.PlayerName, $"{Player.GameGold}", $"{Player.GameDia}", Player.StageBest, DataMgr.playerskillslotData!.Slot2);

    [TearDown]
    public void Leave()
    {
        CloseProgram();
        World.Reset();
        DataMgr.ForgetPlayer();
        SetRegion("en_US");
        Directory.Delete(folder, recursive: true);
    }

    [SetUp]
    public void Begin()
    {
        Global.PRE_URL = Global.PRE_URL_ASSET = null!; // other tests have named servers of their own
        SetRegion("en_KR"); // where the terms are asked for
    }

    void OpenProgram(double hoursLater = 0)
    {
        var now = Clock.UtcNow.AddHours(hoursLater);
        World.Reset();
        Clock.Device = () => now.AddSeconds(Clock.TrueTime); // hours of play pass in moments
        Log.Sink = (kind, text) =>
        {
            if (kind == "ERROR")
                errors.Add(text);
        };
        Start.Prepare(new(folder, Server: null, Account: "", Tour: null));
        Until(() => Scenes.Current == GameScenes.Title, minutes: 15);
        while (!Craft.HasList(Downloads.AddressOf(Global.INFO_ConAssetBundle)[Global.PRE_URL_ASSET.Length..])) // the first start on a machine makes the art beside the title; here a day would pass meanwhile
            Thread.Sleep(100);
    }

    /// <summary>As the window does.</summary>
    static void CloseProgram()
    {
        World.Pause();
        World.End();
        SaveFile.Close();
    }

    [Test]
    public void A_new_player_gets_on_and_finds_everything_again()
    {
        OpenProgram();
        Until(() => IsSaid("all_agree"));
        foreach (var tick in World.Root.Tree().OfType<Toggle>().Where(tick => tick.IsLive))
        {
            Input.Tap(tick);
            World.RunFrames(3);
        }
        Click("all_ok");
        Click("login_guest");
        Click("down_ok");
        Until(() => Guide.Texts.Contains(Stories.Read(Stories.Find("MainDownload")![^1].Text))); // the game opens when it has been told
        Until(() => AdvConnectMgr.SIsPlaying);
        Assert.That((Player.Stage, $"{Player.GameGold}", $"{Player.GameDia}"), Is.EqualTo((1L, "10", "500")));
        Learn();
        Click("all_ok");
        SeeNews();

        // He leaves them to it, until they meet somebody who is too strong.
        Until(() => Player.StageBest > 1);
        Assert.That(Player.GameGold > 50);
        Until(() => Player.Stage < Player.StageBest);

        var skill = SkillMgr.curMgr!.Buttons.Children[1];
        Input.Tap(skill);
        Click("300");
        Click("all_usedia");
        Click("char_equipset");
        Until(() => DataMgr.playerskillslotData!.Slot2 == 1);
        GameUIMgr.curMgr!.ClosePopupStorage();
        var used = DataMgr.dailyData.Col1;
        Until(() => DataMgr.dailyData.Col1 > used, meanwhile: () => Input.Tap(skill));

        Player.Stage = 1; // there is a way to go
        var left = State;
        CloseProgram();
        OpenProgram(hoursLater: 2);
        Click("login_start");
        Until(() => Scenes.Current == GameScene.Name);
        Assert.That(State, Is.EqualTo(left));
        Until(() => AdvConnectMgr.SIsPlaying);
        Learn(); // at home for the first time
        Until(() => IsSaid("off_maxstage", Player.Stage), meanwhile: () =>
        {
            if (GameUIMgr.curMgr is { goPopupAttendGet.Active: true })
                PressBack(); // the day is told again when the program ended before the server knew that it had been read
        });
        Assert.That(Player.Stage, Is.GreaterThan(3), "the party went on alone");
        Assert.That(errors, Is.Empty);
    }

    static unsafe void SetRegion(string locale) => SDL3.SDL_SetEnvironmentVariable(SDL3.SDL_GetEnvironment(), "LANG", locale, true);

    static bool IsSaid(string key, params object[] values) => Guide.Texts.Contains(LocalizationText.GetText(key, values));

    /// <summary>The gifts and news of a day open by themselves, one after the other.</summary>
    static void SeeNews()
    {
        Until(() => GameUIMgr.curMgr is { goPopupAttendGet.Active: true });
        Until(() => !GreetingMgr.SIsWaiting && GameUIMgr.curMgr!.IsFree, meanwhile: () =>
        {
            if (!GameUIMgr.curMgr!.IsFree)
                PressBack();
        });
    }

    static void PressBack()
    {
        foreach (var isDown in new[] { true, false })
        {
            Input.Key(Keys.Escape, isDown);
            World.RunFrames(20);
        }
    }

    static void Click(string key)
    {
        Button? button = null;
        var calm = 0;
        Until(() => (calm = (button = Guide.Find(key)) == null || CoverMgr.IsCoverOn() ? 0 : calm + 1) > 10); // its window stands still, and nothing covers it
        Input.Tap(button!);
        World.RunFrames(3);
    }

    /// <summary>Does all that a lesson says.</summary>
    static void Learn() => Until(() => !AdvConnectMgr.SIsPlaying, meanwhile: () =>
    {
        if (Guide.Follow())
            World.RunFrames(5);
    });

    static void Until(Func<bool> condition, double minutes = 1, Action? meanwhile = null)
    {
        for (var end = Environment.TickCount64 + minutes * 60_000; !condition(); World.RunFrames(1))
        {
            Assert.That(Environment.TickCount64, Is.LessThan(end), () => "nothing comes after " + string.Join(" | ", Guide.Texts));
            meanwhile?.Invoke();
            Aside.Finish();
        }
    }
}
