/*
 * Checks how a request copes with what happens between its start and its reply: token refreshes, a
 * lost network, a closed screen, another player or the end of the game. A request holds the cover,
 * waits for network and token, queues for the lock of the player state, is sent, and finally sets
 * the outcome that the tests wait for. WaitUntil lets the real exchange with the test server
 * finish, while PassTime skips the delays that the game itself counts. Whatever interrupts it, a
 * request must give back its own hold on the cover and no other.
 */
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Core;

/// <summary>Events that happen while a request is underway.</summary>
public partial class RequestTests
{
    /// <summary>The request for the time, as the server gets it after the token was renewed.</summary>
    const string RequestWithNewToken = "GET /api/v14/info/time new";

    [Test]
    public void An_expired_token_is_refreshed_before_the_request()
    {
        // This state makes the next request refresh the token before it is sent.
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Fault;
        Send(TimeRequest()); // no sign-in is remembered
        RememberSignIn();
        // An empty reply to the refresh counts as a connection problem, whereas the error below
        // means that the sign-in itself has ended. Both leave the refresh due, so the next call
        // tries it again.
        PreparePlainReply("");
        SendAfterRefresh();
        PreparePlainReply("{\"error\":\"signin_over\"}");
        SendAfterRefresh();
        Assert.That(Messages, Is.EqualTo(new[] { "msg_invaliduser", "msg_network", "msg_invaliduser" }), "a player without a connection needn't sign in again");

        PreparePlainReply("{\"token\":\"new\"}");
        PrepareReply(TimeReply);
        SendAfterRefresh();
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(Requests[^1], Is.EqualTo(RequestWithNewToken));
        Assert.That(Messages, Has.Count.EqualTo(3));

        void SendAfterRefresh()
        {
            // Cleared first, as the outcome of the previous call would end the last wait at once.
            outcome = null;
            Screen.Run(TimeRequest().Send());
            // Run has already begun the refresh when it returns, so this waits for its end and not
            // for its start.
            WaitUntil(() => DataMgr.Instance.iRefreshUserToken != DataMgr.N_Loading);
            PassTime(0.2); // the request looks for the new token from time to time
            WaitUntil(() => outcome != null);
        }
    }

    [Test]
    public void A_refused_token_is_renewed()
    {
        RememberSignIn();
        // The three replies are used in order: the refusal by the first request, the token by the
        // refresh that it sets off, and the time by the second request.
        PrepareRefusal(ERROR_503_INVALID_TOKEN);
        PreparePlainReply("{\"token\":\"new\"}");
        PrepareReply(TimeReply);
        Send(TimeRequest());
        WaitUntil(() => DataMgr.Instance.HasFreshToken);
        Send(TimeRequest());
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(Requests[^1], Is.EqualTo(RequestWithNewToken));
    }

    [Test]
    public void A_token_refresh_that_ends_after_a_sign_in_is_ignored()
    {
        RememberSignIn();
        PreparePlainReply("{\"token\":\"late\"}");
        DataMgr.Instance.RefreshUserToken();
        // Acts as a sign-in that finishes while the refresh is still underway; its tokens are the
        // newer ones.
        DataMgr.Instance.SetUserToken("another", "new");
        // The late reply must have arrived before the check, or the test would pass without
        // proving anything. The frames after it give the game the chance to handle it.
        WaitUntil(() => Requests.Count == 1 && !WebRequest.IsAnyOpen);
        World.RunFrames(2);
        Assert.That((DataMgr.Instance.strUserToken, DataMgr.Instance.strAccessToken), Is.EqualTo(("another", "new")));
    }

    [Test]
    public void A_request_waits_for_the_network_and_a_running_token_refresh()
    {
        Clock.Scale = 0; // the request goes on waiting and is sent while the game is paused
        Network.IsReachable = false;
        // Set by hand without a real refresh, so the state lasts until SetUserToken ends it below.
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        PrepareReply(TimeReply);
        Screen.Run(TimeRequest().Send());
        PassTime(1);
        Assert.That(Messages.Single(), Is.EqualTo("msg_checknetwork"));
        Network.IsReachable = true;
        PassTime(1);
        // The network is back, but the token is still loading, so nothing may be sent yet.
        Assert.That(Requests, Is.Empty);
        DataMgr.Instance.SetUserToken("user", "new");
        PassTime(0.2);
        WaitUntil(() => outcome != null);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(Requests.Single(), Is.EqualTo(RequestWithNewToken));
    }

    /// <summary>Otherwise the request would be sent with the old token, and the player would be told to sign in again.</summary>
    [Test]
    public void A_queued_request_waits_for_a_later_token_refresh()
    {
        PrepareReply(TimeReply);
        _ = SingleMgr.Instance; // creates the manager that runs requests
        // Requests take this lock one after another, so holding it keeps the new request in the
        // queue.
        using (DataMgr.PlayerState.Requests.Lock()) // as while another request is underway
        {
            Screen.Run(TimeRequest().Send());
            // These frames bring the request past its first look at the token and up to the lock.
            // The refresh begins only then, so the request has to look again once it gets the
            // lock.
            World.RunFrames(3);
            DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        }
        PassTime(0.3);
        DataMgr.Instance.SetUserToken("user", "new");
        PassTime(0.2);
        WaitUntil(() => outcome != null);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(Requests.Single(), Is.EqualTo(RequestWithNewToken));
        Assert.That(Messages, Is.Empty);
    }

    [Test]
    public void The_end_of_the_game_stops_retries()
    {
        PrepareRefusal(ERROR_503_INVALID_SERVER_DATA);
        Screen.Run(TimeRequest(tries: 2).Send());
        WaitUntil(() => Logged.Count > 0);
        // Falls into the five seconds before the second try. The request then ends as Fatal
        // without sending anything or showing a message.
        Global.bForceQuit = true;
        PassTime(5.1);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Fatal));
        Assert.That(Requests, Has.Count.EqualTo(1));
        Assert.That(Messages, Is.Empty);
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
    }

    /// <summary>
    /// NUnit combines the values, so four ways to close the screen times two kinds of reply make
    /// eight cases.
    /// </summary>
    [Test]
    public void A_reply_is_used_and_the_cover_released_after_its_screen_has_closed(
        [Values("hidden", "stopped", "removed", "another scene")] string screenState, [Values] bool isServerDead)
    {
        Node screen = new();
        // The factory hands out the node made above, so the test can run the request on it and
        // then close it.
        Scenes.Register("first", () => screen);
        Scenes.Register("next", () => new());
        Scenes.Load("first");
        World.RunFrames(1);
        // An empty reply stands for a server that gives no usable answer.
        PreparePlainReply(isServerDead ? "" : ServerReply.Encode(TimeReply));
        var isUsed = false;
        screen.Run(TimeRequest(done: _ => isUsed = true).Send());
        switch (screenState)
        {
            case "hidden": screen.Active = false; break;
            case "stopped": screen.StopRoutines(); break;
            case "removed": screen.Remove(); break;
            case "another scene": Scenes.Load("next"); break;
        }
        // Closing the screen must not end the request: it still holds the cover and counts as busy
        // until the reply is dealt with.
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((true, true)));
        WaitUntil(() => outcome != null);
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((false, false)));
        Assert.That(isUsed, Is.EqualTo(!isServerDead));
        Assert.That(Messages, Has.Count.EqualTo(isServerDead ? 1 : 0));
    }

    [Test]
    public void A_reply_for_the_last_player_is_dropped()
    {
        PrepareReply(TimeReply);
        var isUsed = false;
        Screen.Run(TimeRequest(done: _ => isUsed = true).Send());
        // The reply is still on its way, and its data would otherwise end up with the next player.
        // It is dropped as Failed, without a message, and the cover is released.
        DataMgr.ForgetPlayer();
        WaitUntil(() => outcome != null);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Failed));
        Assert.That(isUsed, Is.False);
        Assert.That(Messages, Is.Empty);
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
    }

    [Test]
    public void Requests_of_the_last_player_arent_retried()
    {
        PrepareRefusal(ERROR_503_INVALID_SERVER_DATA);
        Screen.Run(TimeRequest(tries: 2).Send());
        WaitUntil(() => Logged.Count > 0);
        // Comes while the request waits for its second try, which would act for a player who is
        // gone. Unlike at the end of the game, the outcome is Failed and not Fatal.
        DataMgr.ForgetPlayer();
        PassTime(5.1);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Failed));
        Assert.That(Requests, Has.Count.EqualTo(1));
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
    }

    [Test]
    public void A_request_doesnt_release_a_cover_held_after_CoverReset()
    {
        PrepareReply(TimeReply);
        Screen.Run(TimeRequest().Send());
        // The reset takes away the hold of the running request, and the next line adds one that
        // belongs to someone else. If the request still released at its end, the count would fall
        // from 1 to 0 and uncover the screen too early.
        CoverMgr.CoverReset();
        CoverMgr.CoverHold();
        WaitUntil(() => outcome != null);
        Assert.That(CoverMgr.IsCoverOn());
    }
}
