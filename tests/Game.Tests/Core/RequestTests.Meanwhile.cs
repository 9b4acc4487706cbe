using Engine;

namespace Game.Tests.Core;

/// <summary>Events that happen while a request is underway.</summary>
public partial class RequestTests
{
    [Test]
    public void An_expired_token_is_refreshed_before_the_request()
    {
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Fault;
        Send(Ask());
        Preferences.SetText("signin.id", "user");
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
        ReplyPlain("");
        ReplyPlain("{\"error\":\"signin_over\"}");
        ReplyPlain("{\"token\":\"new\"}");
        Reply(Good);
        for (var press = 0; press < 3; press++)
        {
            end = null;
            Screen.Run(Ask().Send());
            Wait(() => DataMgr.Instance.iRefreshUserToken != DataMgr.N_Loading);
            Pass(0.2);
            Wait(() => end != null);
        }
        Assert.That(string.Join(" ", Messages), Is.EqualTo("msg_invaliduser msg_network msg_invaliduser"), "a player without a connection needn't sign in again");
        Assert.That((end, Asked[^1]), Is.EqualTo((RequestOutcome.Done, "GET /api/v14/info/time new")));
    }

    [Test]
    public void A_refused_token_is_renewed()
    {
        Preferences.SetText("signin.id", "user");
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
        Refuse(2);
        ReplyPlain("{\"token\":\"new\"}");
        Reply(Good);
        Send(Ask());
        Wait(() => DataMgr.Instance.HasFreshToken);
        end = null;
        Send(Ask());
        Assert.That((end, Asked[^1]), Is.EqualTo((RequestOutcome.Done, "GET /api/v14/info/time new")));
    }

    [Test]
    public void A_token_refresh_that_ends_after_a_sign_in_is_ignored()
    {
        Preferences.SetText("signin.id", "user");
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
        ReplyPlain("{\"token\":\"late\"}");
        DataMgr.Instance.RefreshUserToken();
        DataMgr.Instance.SetUserToken("another", "new");
        Wait(() => Asked.Count == 1 && !WebRequest.IsAnyOpen);
        World.RunFrames(2);
        Assert.That((DataMgr.Instance.strUserToken, DataMgr.Instance.strAccessToken), Is.EqualTo(("another", "new")));
    }

    [Test]
    public void A_request_waits_for_the_network_and_a_running_token_refresh()
    {
        Clock.Scale = 0;
        Network.IsReachable = false;
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        Reply(Good);
        Screen.Run(Ask().Send());
        Pass(1);
        Assert.That(Messages.Single(), Is.EqualTo("msg_checknetwork"));
        Network.IsReachable = true;
        Pass(1);
        Assert.That(Asked, Is.Empty);
        DataMgr.Instance.SetUserToken("user", "new");
        Pass(0.2);
        Wait(() => end != null);
        Assert.That((end, Asked.Single()), Is.EqualTo((RequestOutcome.Done, "GET /api/v14/info/time new")));
    }

    /// <summary>Otherwise the request would be sent with the old token, and the player would be told to sign in again.</summary>
    [Test]
    public void A_queued_request_waits_for_a_later_token_refresh()
    {
        Reply(Good);
        _ = SingleMgr.Instance;
        using (DataMgr.PlayerState.Requests.Lock())
        {
            Screen.Run(Ask().Send());
            World.RunFrames(3);
            DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        }
        Pass(0.3);
        DataMgr.Instance.SetUserToken("user", "new");
        Pass(0.2);
        Wait(() => end != null);
        Assert.That((end, Messages.Count, Asked.Single()), Is.EqualTo((RequestOutcome.Done, 0, "GET /api/v14/info/time new")));
    }

    [Test]
    public void The_end_of_the_game_stops_retries()
    {
        Refuse(12);
        Screen.Run(Ask(tries: 2).Send());
        Wait(() => Logged.Count > 0);
        Global.bForceQuit = true;
        Pass(5.1);
        Assert.That((end, Asked.Count, Messages.Count, CoverMgr.IsCoverOn()), Is.EqualTo((RequestOutcome.Fatal, 1, 0, false)));
    }

    [Test]
    public void A_reply_is_booked_and_the_cover_released_after_its_screen_has_closed(
        [Values("hidden", "stopped", "removed", "another scene")] string how, [Values] bool isServerDead)
    {
        Node screen = new();
        Scenes.Register("first", () => screen);
        Scenes.Load("first");
        World.RunFrames(1);
        ReplyPlain(isServerDead ? "" : Coded(Good));
        var isBooked = false;
        screen.Run(Ask(done: _ => isBooked = true).Send());
        Endings[Array.IndexOf(["hidden", "stopped", "removed", "another scene"], how)](screen);
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((true, true)));
        Wait(() => end != null);
        Assert.That((isBooked, Messages.Count, CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((!isServerDead, isServerDead ? 1 : 0, false, false)));
    }

    [Test]
    public void A_reply_for_the_last_player_is_dropped()
    {
        Reply(Good);
        var isBooked = false;
        Screen.Run(Ask(done: _ => isBooked = true).Send());
        DataMgr.ForgetPlayer();
        Wait(() => end != null);
        Assert.That((end, isBooked, Messages.Count, CoverMgr.IsCoverOn()), Is.EqualTo((RequestOutcome.Failed, false, 0, false)));
    }

    [Test]
    public void Requests_of_the_last_player_arent_retried()
    {
        Refuse(12);
        Screen.Run(Ask(tries: 2).Send());
        Wait(() => Logged.Count > 0);
        DataMgr.ForgetPlayer();
        Pass(5.1);
        Assert.That((end, Asked.Count, CoverMgr.IsCoverOn()), Is.EqualTo((RequestOutcome.Failed, 1, false)));
    }

    [Test]
    public void A_request_doesnt_release_a_cover_held_after_CoverReset()
    {
        Reply(Good);
        Screen.Run(Ask().Send());
        CoverMgr.CoverReset();
        CoverMgr.CoverHold();
        Wait(() => end != null);
        Assert.That(CoverMgr.IsCoverOn());
    }
}
