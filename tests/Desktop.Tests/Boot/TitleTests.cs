using Engine;
using Game;
using SkiaSharp;

namespace Desktop.Tests;

/// <summary>The title scene before the real game server, on the roads that players take.</summary>
public class TitleTests : Journey
{
    [Test]
    public void A_new_player_gets_into_the_game_and_returns_at_once()
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        Assert.That(DataMgr.playData.GameDia.ToString(), Is.EqualTo("500"));
        DataMgr.playData.GameGold = 77;
        ConnectDBMgr.SProcessAtQuit();
        World.End();
        SaveFile.Close();

        OpenProgram();
        Click("login_start");
        host.Asked.Clear();
        Until(() => Scenes.Current == "GameScene", seconds: 0); // nothing on the way waits for the clock
        Assert.That(host.Asked.Where(path => path.Contains("/Android/") && !path.EndsWith(".txt")), Is.Empty, "downloaded again");
    }

    /// <summary>Each answer fails in its way as often as the game asks.</summary>
    [TestCase("/info/game", "maintenance", "exc_inspecttitle")]
    [TestCase("/info/game", "old", "exc_ver")]
    [TestCase("/info/game", "15", "exc_ver")]
    [TestCase("/info/game", "plain", "msg_networkrestart", TestName = "An older server may only stand where the settings say")]
    [TestCase("/info/game", "garbage", "msg_networkrestart")]
    [TestCase("/pubvendors", "garbage", "(Parse Error)")]
    [TestCase("/pubvendors", "nothing", "(Data Error)")]
    [TestCase("/info/constant", "garbage", "msg_loaddatarestart")]
    [TestCase("/info/system", "cut", "msg_networkrestart")]
    [TestCase("/info/play", "13", "why")]
    [TestCase("/info/play", "9", "msg_loaddatarestart")]
    [TestCase("assetinfo.txt", "page", "Failed to connect server. Please restart the game.")]
    [TestCase("/base/3", "page", "msg_networkrestart")]
    [TestCase("/base/3", "cut", "msg_networkrestart")]
    [TestCase("/char/refresh/all", "garbage", "down_title", TestName = "No trophies: the start goes on")]
    [TestCase("/char/refresh/all", "coded", "(9: why)")]
    [TestCase("/mail/readall", "cut", "down_title", TestName = "No mailbox: the start goes on")]
    public void What_fails_for_good_is_said(string path, string how, string expected)
    {
        host.Instead = asked => asked.EndsWith(path) ? Wrong(how) : null;
        if (path is not ("/info/game" or "/pubvendors"))
            Click("login_guest");
        Until(() => Texts.Any(text => text.Contains(LocalizationText.GetText(expected))), seconds: 0.05);
        Assert.That(Scenes.Current, Is.EqualTo(GameScenes.Title));
    }

    static (int, byte[]) Wrong(string how) => how switch
    {
        "garbage" => (200, "??"u8.ToArray()),
        "nothing" => (200, " "u8.ToArray()),
        "page" => (200, "<html>Sign in to the hotel's network</html>"u8.ToArray()),
        "cut" => (0, new byte[500]),
        "maintenance" => Reply(new JsonGameData { gameVer = 64, inspectNow = 1, serverTimeNow = Clock.UtcNow }),
        "old" => Reply(new JsonGameData { gameVer = 65, gameMinVer = 65, serverTimeNow = Clock.UtcNow }),
        "plain" => Reply(new JsonGameData { gameVer = 63, gameMinVer = 63, serverTimeNow = Clock.UtcNow }),
        "coded" => Reply(new ReqError { errors = new() { code = 9, message = "why" } }),
        _ => (503, Json.WriteBytes(new ReqError { errors = new() { code = int.Parse(how), message = "why" } })),
    };

    static (int, byte[]) Reply(object record) => (200, AsteriskCode.EncodeReply(Json.WriteBytes(record)));

    /// <summary>Wrong once in each way, then right: all files arrive whole.</summary>
    [Test]
    public void Downloads_survive_wrong_answers_and_the_end_of_the_program()
    {
        Queue<string> wrong = new(["cut", "page", "garbage", "503"]);
        host.Instead = path => path.Contains("/base/") && wrong.TryDequeue(out var how) ? Wrong(how) : path.EndsWith("/base/4") ? Wrong("cut") : null;
        Click("login_guest");
        Until(() => Kept("base/0", "base/1", "base/2", "base/3"), seconds: 0.05);

        OpenProgram(); // killed: nothing was closed or saved
        (host.Instead, var before) = (null, host.Asked.Count);
        Click("login_start");
        Click("down_ok");
        UntilGame();
        Assert.That(Kept("base/4", "con/a", "con/b", "ani/a"));
        Assert.That(host.Asked.Skip(before).Where(path => path.Contains("/base/")), Is.EqualTo(new[] { "/XAssetBundles/Android/base/4" }));
    }

    bool Kept(params string[] names) => names.All(name => File.Exists($"{folder}/downloads/AssetBundles/{name}.abpk")
        && File.ReadAllBytes($"{folder}/downloads/AssetBundles/{name}.abpk").SequenceEqual(host.Files["/XAssetBundles/Android/" + name])
        && Downloads.HasVersion(name));

    [Test]
    public void A_name_from_a_list_never_leads_out_of_the_folder()
    {
        host.Put("/XAssetBundles/Android/assetinfo.txt", new ABInfoList { items = [new() { Name = "../evil", HashVersion = "1" }] });
        host.Instead = path => path.EndsWith("evil") ? (200, Bundle.Pack([])) : null;
        Click("login_guest");
        Until(() => Texts.Any(text => text.Contains("evil")));
        Assert.That(Directory.EnumerateFiles(folder, "evil*", SearchOption.AllDirectories), Is.Empty);
    }

    [Test]
    public void Consent_is_asked_once_and_needs_a_tick()
    {
        host.Put("/getconfig/pubvendors", new EEAConfirm { is_request_in_eea_or_unknown = true });
        Until(() => Texts.Contains(LocalizationText.GetText("all_gdprcon1")));
        Click("all_ok");
        Assert.That(Texts, Has.Member(LocalizationText.GetText("all_gdprcon1")), "nothing is ticked");
        Input.Tap(World.Root.Tree().OfType<Toggle>().First(tick => tick.IsLive));
        World.RunFrames(3);
        Click("all_ok");
        Click("login_guest");
        Assert.That((DataMgr.IsGDPR, DataMgr.IsGDPRAgree, Preferences.GetInt(Global.PREFS_GDPR)), Is.EqualTo((true, true, 1)));
    }

    /// <summary>The server answers in two steps; both can have something against the entry.</summary>
    [TestCase("/transfer/setkey")]
    [TestCase("/info/play")]
    public void The_game_of_another_device_goes_on_here(string step)
    {
        Queue<int> codes = new([6, 9]);
        host.Instead = path => path.EndsWith(step) && codes.TryDequeue(out var code) ? Wrong($"{code}") : path.EndsWith("/transfer/setkey") ? Reply(new ErrorCodeMsg()) : null;
        Click("login_dataload");
        foreach (var (code, password, fault) in new[]
        {
            ("ABCD-EFGH-IJKL-MNO", "1234", "login_dataload_code"), (" ABCD-EFGH-IJKL-MNOP ", "123", "trans_passwordcor2"),
            ("ABCD-EFGH-IJKL-MNOP", " 1234 ", "trans_codepwcor"), ("ABCD-EFGH-IJKL-MNOP", "1234", "trans_used"), ("ABCDEFGHIJKLMNOP", "1234", ""),
        })
        {
            var fields = World.Root.Tree().OfType<TextField>().Where(field => field.IsLive).ToArray();
            (fields[0].Text, fields[1].Text) = (code, password);
            ClickIn<TransferWindow>("all_ok");
            if (fault is "" or "trans_codepwcor" or "trans_used")
                Click("all_continue");
            if (fault == "")
                break;
            Until(() => Texts.Contains(LocalizationText.GetText(fault)));
            Until(() => Services.SignIn.User == null);
            ClickIn<QzPp1Button>("all_ok");
        }
        Click("down_ok");
        UntilGame();
    }

    /// <summary>What it brought is in the state that comes next, so there is no state before it.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void The_end_of_the_last_run_is_told_first(bool isHeard)
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        Untold.Keep(Global.URL_DgClear, new jDgClearBody());
        CloseProgram();
        host.Asked.Clear();
        host.Instead = path => path == Global.URL_DgClear && !isHeard ? (0, []) : null;
        OpenProgram();
        Click("login_start");
        if (isHeard)
            UntilGame();
        else
            Until(() => Texts.Contains(LocalizationText.GetText("msg_networkrestart")));
        Assert.That(host.Asked.Where(path => path is Global.URL_DgClear or Global.URL_PlayData).Distinct(), Is.EqualTo(isHeard ? [Global.URL_DgClear, Global.URL_PlayData] : new[] { Global.URL_DgClear }));
        Assert.That(ConnectDBMgr.GetUntold() == null, Is.EqualTo(isHeard));
    }

    [Test]
    public void Who_logs_out_here_makes_room_for_another_and_loses_nothing()
    {
        ((ServerSignIn)Services.SignIn).AccountName = "mira";
        SignIn();
        PlayTo(stage: 30);
        CloseProgram();
        OpenProgram();
        Click("setting_logout");
        Click("all_continue");
        Click("all_ok");
        Until(() => World.IsOver);
        CloseProgram();
        OpenProgram();
        ((ServerSignIn)Services.SignIn).AccountName = "mira";
        SignIn();
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(30));

        void SignIn()
        {
            Click("all_login");
            Click("login_google");
            Until(() => Scenes.Current == "GameScene" || Guide.Find("down_ok") != null);
            if (Guide.Find("down_ok") != null)
                Click("down_ok");
            UntilGame();
        }
    }

    [Test]
    public void The_opening_story_is_told_once_when_it_has_arrived()
    {
        const string story = "Once there were eight lanterns.";
        host.Instead = path => path.Contains("Scenario") ? Wrong("page") : null;
        Click("login_guest");
        Click("down_ok");
        Until(() => Texts.Contains(LocalizationText.GetText("error_down_scenario")));
        UntilGame();

        host.Instead = null;
        foreach (var isTold in new[] { true, false })
        {
            CloseProgram();
            OpenProgram();
            Click("login_start");
            var heard = false;
            Until(() =>
            {
                heard |= Texts.Contains(story);
                return Scenes.Current == "GameScene";
            });
            Assert.That(heard, Is.EqualTo(isTold));
        }
    }

    [Test]
    public void A_guest_keeps_account_and_progress_whatever_he_tries_here()
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        var name = DataMgr.playData.PlayerName;
        PlayTo(stage: 30);
        CloseProgram();

        OpenProgram();
        LoseSignIn(true);
        Click("all_ok");
        LoseSignIn(false);
        Click("login_dataload");
        foreach (var (field, text) in World.Root.Tree().OfType<TextField>().Where(field => field.IsLive).Zip(["ABCD-EFGH-IJKL-MNOP", "1234"]))
            field.Text = text;
        ClickIn<TransferWindow>("all_ok");
        Click("all_continue");
        Until(() => Texts.Contains(LocalizationText.GetText("trans_codepwcor")));
        ClickIn<QzPp1Button>("all_ok");
        for (var press = 0; press < 2; press++) // the field takes the first
        {
            World.RunFrames(10);
            Input.Key(Keys.Escape);
            Input.Key(Keys.Escape, down: false);
        }
        World.RunFrames(1);
        Click("login_guest");
        UntilGame();
        Assert.That((DataMgr.playData.PlayerName, DataMgr.playData.Stage), Is.EqualTo((name, 30L)));
    }

    [Test]
    public void An_end_that_the_server_asks_for_reaches_the_player_at_the_click()
    {
        Until(() => Texts.Contains(LocalizationText.GetText("login_guest")));
        DataMgr.CheckMessageDataS(Global.MDK_Exit, WireText.Of(TimeUtils.DT_Now.AddHours(-1)));
        Assert.That(MainMgr.b_Inspect, Is.False, "its time has passed");
        DataMgr.CheckMessageDataS(Global.MDK_Exit, WireText.Of(TimeUtils.DT_Now.AddHours(1)));
        Click("login_guest");
        Until(() => Texts.Contains(LocalizationText.GetText("msg_exitforce")));
        Assert.That(Preferences.GetText(Global.PREFS_UIK), Is.Empty, "no account begins any more");
        Click("all_ok");
        Until(() => World.IsOver);
    }

    [TestCase("/info/constant")]
    [TestCase("/info/play")]
    [TestCase("/mail/readall")]
    public void Who_plays_elsewhere_is_led_out(string step)
    {
        host.Instead = path => path.EndsWith(step) ? Wrong("4") : null;
        Click("login_guest");
        Until(() => Texts.Contains(LocalizationText.GetText("error_multicon")));
        Click("all_ok");
        Until(() => Texts.Contains(LocalizationText.GetText("msg_logoutfinish")));
        Assert.That((Scenes.Current, Services.SignIn.User), Is.EqualTo(("LogoutScene", (SignInUser?)null)));
        Click("all_ok");
        Until(() => World.IsOver);
    }

    /// <summary>The host has the first in Korean too.</summary>
    [Test]
    public void Pictures_come_in_the_language_that_there_is()
    {
        Until(() => Texts.Contains(LocalizationText.GetText("login_guest")));
        var picture = Picture();
        host.Put("/imginfo.txt", new ABInfoList { items = [new() { Name = "both.png", HashVersion = "1" }, new() { Type = 1, Name = "plain.png", HashVersion = "1" }] });
        (host.Files["/XEvents/ko_both.png"], host.Files["/XGachas/plain.png"]) = (picture, picture);
        foreach (var next in new[] { 0, 1 })
        {
            Global.iLanguage = 1;
            DataPassManager.Instance.RenewImage();
            Until(() => host.Asked.Contains("/XEvents/ko_both.png"));
            Global.iLanguage = next; // chosen while they are on their way
            Until(() => !DataPassManager.Instance.IsRenewingImg());
        }
        Global.iLanguage = 0;
        Assert.That(Directory.EnumerateFiles(folder + "/downloads", "*.png", SearchOption.AllDirectories).Select(Path.GetFileName), Is.EquivalentTo(new[] { "ko_both.png", "plain.png" }));
        Assert.That(host.Asked.Count(path => path.EndsWith("/plain.png")), Is.EqualTo(1));
    }

    static byte[] Picture()
    {
        using SKBitmap bitmap = new(4, 4);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    [Test]
    public void A_full_disk_says_how_much_room_is_needed()
    {
        FullDisk fetch = new([new() { Name = "base/0", HashVersion = "1", Size = 100 << 20 }]);
        World.Root.Run(fetch.Run(World.Root));
        Until(() => fetch.Fault != null);
        Assert.That(fetch.Fault!.Text, Is.EqualTo(LocalizationText.GetText("error_down_fulldisk", StringMgr.SizeText("139MB"))));
    }

    sealed class FullDisk(ABInfo[] files) : Fetch(files)
    {
        protected override void Write(string path, byte[] data) => throw new DiskFullException(path);
    }

    [Test]
    public void Without_a_network_the_title_waits_for_it()
    {
        Network.IsReachable = false;
        Until(() => Texts.Contains(LocalizationText.GetText("msg_checknetwork")));
        Network.IsReachable = true;
        Click("all_ok");
        Click("login_guest");
    }

    /// <summary>The service's own words aren't for players.</summary>
    [Test]
    public void A_refused_provider_is_told_and_leaves_the_other_ways_open()
    {
        ((ServerSignIn)Services.SignIn).AccountName = new('a', 1000); // longer than the server takes
        Click("all_login");
        Click("login_google");
        Until(() => Texts.Contains(LocalizationText.GetText("error_login_fail_a", LocalizationText.GetText("msg_loginerror"))));
        Click("all_ok");
        Click("login_guest");
        Click("down_ok");
    }

    [Test]
    public void Downloads_are_cleared_once_the_host_says_what_they_are()
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        CloseProgram();
        OpenProgram();
        host.Instead = path => path.EndsWith("conassetinfo.txt") ? Wrong("garbage") : null;
        Click("all_cachedelete");
        ClickIn<QzPp2Button>("all_ok");
        Until(() => Texts.Any(text => text.Contains("(Conasset Parse Error)")), seconds: 0.1);
        Click("all_ok");
        Assert.That(Downloads.IsPresent("base/0") && Downloads.IsPresent("ani/a"));

        host.Instead = null;
        Click("all_cachedelete");
        ClickIn<QzPp2Button>("all_ok");
        Until(() => Texts.Contains(LocalizationText.GetText("msg_cachedeletecomp")));
        Click("all_ok");
        Assert.That(Downloads.IsPresent("base/0") || Downloads.IsPresent("ani/a"), Is.False);
        Click("login_start");
        Click("down_ok");
        UntilGame();
        Assert.That(Downloads.IsPresent("base/0") && Downloads.IsPresent("ani/a"));
    }
}
