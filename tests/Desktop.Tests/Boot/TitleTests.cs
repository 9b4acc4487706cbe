/*
 * Starts the game at its title against the simulated host and checks how far the start gets and
 * what the player reads if it stops. A start asks for /info/game and the consent settings before
 * the sign-in; afterwards come the player's data, the bundles and the game scene. A test picks a
 * path, and `host.ReplaceReply` answers it with what WrongReply makes from a short name: a plain
 * fault, a game record with another version or state, or a server error. Reply encodes a record as
 * the server does, so the game decodes it in its usual way.
 */
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>The title scene with the real game server.</summary>
public partial class TitleTests : Journey
{
    [Test]
    public void A_second_start_needs_no_downloads()
    {
        EnterAsGuest();
        Assert.That(DataMgr.playData.GameDia.ToString(), Is.EqualTo("500"));
        DataMgr.playData.GameGold = 77;
        ConnectDBMgr.SProcessAtQuit();
        CloseProgram();

        OpenProgram();
        Click("login_start");
        // Cleared so that the requests of the first start, which did download bundles, don't
        // count.
        host.RequestedPaths.Clear();
        Until(() => Scenes.Current == GameScene.Name, seconds: 0); // nothing on the way waits for the clock
        // The .txt lists may be asked for again, but no bundle may.
        Assert.That(host.RequestedPaths.Where(path => path.Contains("/Android/") && !path.EndsWith(".txt")), Is.Empty, "nothing is downloaded again");
    }

    /// <summary>Every reply to the path is wrong in the given way.</summary>
    /// <param name="kind">See <see cref="WrongReply"/>.</param>
    /// <param name="expected">Text on the screen, or its key.</param>
    [TestCase("/info/game", "maintenance", "exc_inspecttitle")]
    [TestCase("/info/game", "newer server", "exc_ver")]
    [TestCase("/info/game", nameof(eErrorCode.ERROR_503_NEW_CLIENT), "exc_ver")]
    [TestCase("/info/game", "older server", "msg_networkrestart", TestName = "A server of an older version is refused")]
    [TestCase("/info/game", "garbage", "msg_networkrestart")]
    [TestCase("/pubvendors", "garbage", "(Parse Error)")]
    [TestCase("/pubvendors", "nothing", "(Data Error)")]
    [TestCase("/info/constant", "garbage", "msg_loaddatarestart")]
    [TestCase("/info/system", "cut", "msg_networkrestart")]
    [TestCase("/info/play", nameof(eErrorCode.ERROR_503_CANNOT_CREATE_NEW_USER), "server's reason")]
    [TestCase("/info/play", nameof(eErrorCode.ERROR_503_INVALID_DATA), "msg_loaddatarestart")]
    [TestCase("assetinfo.txt", "page", "Failed to connect server. Please restart the game.")]
    [TestCase("/base/3", "page", "msg_networkrestart")]
    [TestCase("/base/3", "cut", "msg_networkrestart")]
    [TestCase("/char/refresh/all", "garbage", "down_title", TestName = "No trophies: the start goes on")]
    [TestCase("/char/refresh/all", "encoded error", "(9: server's reason)")]
    [TestCase("/mail/readall", "cut", "down_title", TestName = "No mailbox: the start goes on")]
    public void A_failed_start_shows_its_reason(string path, string kind, string expected)
    {
        // Compares the end of the path, so "assetinfo.txt" also hits conassetinfo.txt. The reply
        // stays wrong however often the game tries again.
        host.ReplaceReply = requested => requested.EndsWith(path) ? WrongReply(kind) : null;
        // These two requests come before the sign-in, so if they fail the test must look for the
        // message at once and not wait for the guest button.
        var isAskedBeforeSignIn = path is "/info/game" or "/pubvendors";
        if (!isAskedBeforeSignIn)
            Click("login_guest");
        // The expected text may be part of a longer one. Cases that expect down_title are faults
        // the start tolerates: the game goes on to the question about the download.
        Until(() => Texts.Any(text => text.Contains(LocalizationText.GetText(expected))), seconds: 0.05);
        Assert.That(Scenes.Current, Is.EqualTo(GameScenes.Title));
    }

    /// <param name="kind">A kind of fault, or the name of an error code.</param>
    static (int Status, byte[] Body) WrongReply(string kind) => kind switch
    {
        "garbage" => (200, "??"u8.ToArray()),
        "nothing" => (200, " "u8.ToArray()),
        "page" => (200, "<html>Sign in to the hotel's network</html>"u8.ToArray()),
        "cut" => (0, new byte[500]),
        "busy" => (503, []),
        "maintenance" => Reply(new JsonGameData { gameVer = Global.I_GAME_VER, inspectNow = 1, serverTimeNow = Clock.UtcNow }),
        "newer server" => Reply(new JsonGameData { gameVer = Global.I_GAME_VER + 1, gameMinVer = Global.I_GAME_VER + 1, serverTimeNow = Clock.UtcNow }),
        "older server" => Reply(new JsonGameData { gameVer = Global.I_GAME_VER - 1, gameMinVer = Global.I_GAME_VER - 1, serverTimeNow = Clock.UtcNow }),
        "encoded error" => Reply(new ReqError { errors = new() { code = (int)eErrorCode.ERROR_503_INVALID_DATA, message = "server's reason" } }),
        _ => (503, Json.WriteBytes(new ReqError { errors = new() { code = (int)Enum.Parse<eErrorCode>(kind), message = "server's reason" } })),
    };

    /// <summary>Returns a reply that is encoded as the server does it.</summary>
    static (int Status, byte[] Body) Reply(object record) => (200, AsteriskCode.EncodeReply(Json.WriteBytes(record)));

    [Test]
    public void Consent_is_asked_once_and_needs_a_tick()
    {
        // The host says that consent is needed; it has to do so before the title asks.
        host.PutJson("/getconfig/pubvendors", new EEAConfirm { is_request_in_eea_or_unknown = true });
        UntilShown("all_gdprcon1");
        Click("all_ok");
        Assert.That(Texts, Has.Member(LocalizationText.GetText("all_gdprcon1")), "the question stays open until its box is ticked");
        // Ticks the box directly, as it is a Toggle and not a button, and then leaves three frames
        // for the tick to take effect.
        Input.Tap(World.Root.Tree().OfType<Toggle>().First(checkbox => checkbox.IsLive));
        World.RunFrames(3);
        Click("all_ok");
        Click("login_guest");
        // The answer must be both in memory and in the preferences, where it outlasts the program.
        Assert.That((DataMgr.IsGDPR, DataMgr.IsGDPRAgree, Preferences.GetInt(Global.PREFS_GDPR)), Is.EqualTo((true, true, 1)));
    }

    /// <summary>The game sends the result first, so that the player's state, which it then asks for, includes what the run brought.</summary>
    [TestCase(true)]
    [TestCase(false)]
    public void An_unconfirmed_run_result_is_sent_before_the_player_is_loaded(bool isReceived)
    {
        EnterAsGuest();
        // Leaves the same trace as a program that ended after sending the result but before
        // hearing that it had arrived.
        UnconfirmedRequests.Save(Global.URL_DgClear, new jDgClearBody());
        CloseProgram();
        host.RequestedPaths.Clear();
        // Status 0 with an empty body stands for a lost connection: the game gets no confirmation.
        host.ReplaceReply = path => path == Global.URL_DgClear && !isReceived ? (0, []) : null;
        OpenProgram();
        Click("login_start");
        if (isReceived)
            UntilGame();
        else
            UntilShown("msg_networkrestart");
        string[] expected = isReceived ? [Global.URL_DgClear, Global.URL_PlayData] : [Global.URL_DgClear];
        // Distinct merges repeated tries but keeps the order of first appearance, so the order is
        // still checked. Without a confirmation, the player's data must not be requested at all.
        Assert.That(host.RequestedPaths.Where(path => path is Global.URL_DgClear or Global.URL_PlayData).Distinct(), Is.EqualTo(expected));
        // The result leaves the list once it is confirmed; after a lost reply it must still be
        // there for the next start.
        Assert.That(ConnectDBMgr.GetUnconfirmed(), Has.Count.EqualTo(isReceived ? 0 : 1));
    }

    [Test]
    public void The_opening_story_plays_once_after_its_download()
    {
        // The story's files arrive as a web page. The player is told so, and the game must open
        // all the same, without the story.
        host.ReplaceReply = path => path.Contains("Scenario") ? WrongReply("page") : null;
        Click("login_guest");
        Click("down_ok");
        UntilShown("error_down_scenario");
        UntilGame();

        host.ReplaceReply = null;
        // The failed download must not count as watched: the first restart plays the story, and
        // the second goes straight to the game.
        foreach (var isShown in new[] { true, false })
        {
            CloseProgram();
            OpenProgram();
            Click("login_start");
            Assert.That(WatchOpeningUntilGame(), Is.EqualTo(isShown));
        }
    }

    [Test]
    public void An_exit_message_of_the_server_stops_the_sign_in()
    {
        UntilShown("login_guest");
        // The message carries the time at which it ends: an hour ago means it is over, and an hour
        // ahead means it is in force.
        DataMgr.CheckMessageDataS(Global.MDK_Exit, WireText.FormatDate(TimeUtils.DT_Now.AddHours(-1)));
        Assert.That(MainMgr.b_Inspect, Is.False, "a message whose time has passed has no effect");
        DataMgr.CheckMessageDataS(Global.MDK_Exit, WireText.FormatDate(TimeUtils.DT_Now.AddHours(1)));
        Click("login_guest");
        UntilShown("msg_exitforce");
        // The sign-in must stop before an account exists, not after one has been created and
        // stored.
        Assert.That(Preferences.GetText(Global.PREFS_UIK), Is.Empty, "no account was created");
        Click("all_ok");
        Until(() => World.IsQuitting);
    }

    [Test]
    public void The_title_waits_for_the_network()
    {
        Network.IsReachable = false;
        UntilShown("msg_checknetwork");
        Network.IsReachable = true;
        Click("all_ok");
        // This press is the check itself: the guest button can be pressed only if the title goes
        // on once the network is back.
        Click("login_guest");
    }
}
