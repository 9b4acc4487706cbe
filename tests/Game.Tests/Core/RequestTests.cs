/*
 * Runs requests against replies queued beforehand and checks how they end, what the player sees
 * and when the cover is released. A test queues its replies with PrepareReply, PreparePlainReply
 * or PrepareRefusal, builds a request, often with TimeRequest, and hands it to Send, which waits
 * until the request's Ended callback has stored an outcome. Where a test must look between two
 * tries, it starts the request with Screen.Run and moves the time on itself. The callbacks write
 * outcome and isBusy, and the assertions read these together with Requests, Messages and Logged.
 */
using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Core;

public partial class RequestTests : OnlineTests
{
    /// <summary>
    /// The test of the cover expects this same time as a DateTime, so the two must change together.
    /// </summary>
    const string TimeReply = "{\"serverTime\":\"2026-05-04 03:02:01\"}";

    /// <summary>How the last request ended; null while it is underway.</summary>
    RequestOutcome? outcome;

    /// <summary>The feature's flag that a request is underway.</summary>
    bool isBusy;

    [SetUp]
    public void Begin() => (outcome, isBusy) = (null, false);

    /// <summary>A request for the time that covers the screen, written as in a feature.</summary>
    Request<JsonTimeData> TimeRequest(
        int tries = 1,
        Action<JsonTimeData>? done = null,
        Func<JsonTimeData, IEnumerator>? steps = null,
        Dictionary<eErrorCode, FailureText>? errorTexts = null,
        Dictionary<eErrorCode, Action>? errorActions = null,
        Action<eErrorCode>? failed = null,
        bool needsToken = true) => new(Global.URL_Time)
        {
            Tries = tries,
            Covers = true,
            Busy = on => isBusy = on,
            IsComplete = reply => reply.serverTime != "",
            Done = done,
            Steps = steps,
            ErrorTexts = errorTexts ?? [],
            ErrorActions = errorActions ?? [],
            Failed = failed,
            NeedsToken = needsToken,
            Ended = result => outcome = result,
        };

    /// <summary>Sends a request and waits for its end.</summary>
    void Send(Request<JsonTimeData> request)
    {
        // Some tests send several requests. Without this reset, the wait below would end at once
        // with the outcome of the request before.
        outcome = null;
        Screen.Run(request.Send());
        // Only the Ended callback sets outcome, so a request that is passed to Send must set Ended
        // itself if it isn't built by TimeRequest.
        WaitUntil(() => outcome != null);
    }

    /// <summary>Requests of battle modes are retried when the reply got lost or the server failed, but not when it refused.</summary>
    [TestCase(ERROR_503_INVALID_DATA, 1)]
    [TestCase(ERROR_503_GENERAL, 3)]
    public void ModeRequest_is_retried_after_server_errors_but_not_after_refusals(eErrorCode code, int tries)
    {
        // Queues one refusal for each expected try: a single one for ERROR_503_INVALID_DATA, three
        // for ERROR_503_GENERAL.
        for (var i = 0; i < tries; i++)
            PrepareRefusal(code);
        var run = Screen.Run(new ModeRequest<ErrorCodeMsg>("/mode").Send());
        PassTimeUntil(() => run.IsDone);
        Assert.That(Requests, Has.Count.EqualTo(tries));
        Assert.That(Messages, Has.Count.EqualTo(1));
    }

    [Test]
    public void The_cover_is_released_after_the_reply_was_used()
    {
        PrepareReply(TimeReply);
        DateTime time = default;
        var framesOfUse = 0;
        // Done gets the parsed reply, and Steps then runs over several frames. UseReply checks in
        // each of them that the cover is still on.
        Send(TimeRequest(done: reply => time = reply.ServerDateTime, steps: _ => UseReply()));
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(time, Is.EqualTo(new DateTime(2026, 5, 4, 3, 2, 1)));
        // Shows that UseReply ran to its end. If it were never run, its own assertions couldn't
        // fail.
        Assert.That(framesOfUse, Is.EqualTo(2));
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((false, false)));
        Assert.That(Messages, Is.Empty);

        IEnumerator UseReply()
        {
            for (; framesOfUse < 2; framesOfUse++)
            {
                Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((true, true)));
                yield return null;
            }
        }
    }

    /// <summary>
    /// The message tells how far the reply got: nothing arrived (msg_networknst), the body couldn't
    /// be read or lacks a part (Data Error), or its text couldn't be parsed (Parse Error).
    /// "encode:{}" parses, but then IsComplete turns it down. An error code without a handler is
    /// shown with its number and the server's text.
    /// </summary>
    [TestCase("", "msg_networknst", TestName = "no reply")]
    [TestCase("no JSON", "msg_loaddata\n(Data Error)", TestName = "no JSON")]
    [TestCase("{\"body\":\"abc\"}", "msg_loaddata\n(Data Error)", TestName = "no Base64")]
    [TestCase("{\"body\":\"AAAAAAAAAAAAAAAAAAAAAA==\"}", "msg_loaddata\n(Data Error)", TestName = "another key")]
    [TestCase("encode:{\"serverTime\":", "msg_loaddata\n(Parse Error)", TestName = "cut off")]
    [TestCase("encode:{\"serverTime\":\"tomorrow\"}", "msg_loaddata\n(Parse Error)", TestName = "no date")]
    [TestCase("encode:{}", "msg_loaddata\n(Data Error)", TestName = "a part is missing")]
    [TestCase("{\"errors\":{\"code\":0,\"message\":\"\"}}", "msg_loaddata\n(Data Error)", TestName = "code 0 is no error, and no reply")]
    [TestCase("{\"errors\":{\"code\":12,\"message\":\"server's reason\"}}", "msg_loaddata\n(12: server's reason)", TestName = "a code that nobody handles")]
    public void A_broken_reply_shows_one_message_and_releases_the_cover(string reply, string message)
    {
        // "encode:" is a mark of this test only. It is cut off, and the rest goes through
        // PrepareReply, while other cases arrive exactly as written.
        if (reply.StartsWith("encode:"))
            PrepareReply(reply["encode:".Length..]);
        else
            PreparePlainReply(reply);
        Send(TimeRequest());
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Failed));
        Assert.That(Messages, Is.EqualTo(new[] { message }));
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((false, false)));
    }

    /// <summary>The end of a run is normally sent until it is answered. Here the server has answered, so the fault is shown and there is no retry.</summary>
    [Test]
    public void An_incomplete_reply_is_reported_as_a_data_error()
    {
        // This parses without an error but has no serverTime, so only IsComplete can turn it down.
        PrepareReply("{}");
        Send(new(Global.URL_Time)
        {
            MustBeDelivered = true,
            IsQueued = true,
            IsComplete = reply => reply.serverTime != "",
            Ended = result => outcome = result,
        });
        Assert.That(Messages.Single(), Is.EqualTo("msg_loaddata\n(Data Error)"));
    }

    [Test]
    public void Retries_come_sooner_after_an_error_than_after_no_reply()
    {
        // The replies are used in this order, one for each try: none, an error, then the time.
        PreparePlainReply("");
        PrepareRefusal(ERROR_503_INVALID_SERVER_DATA);
        PrepareReply(TimeReply);
        Screen.Run(TimeRequest(tries: 3).Send());
        WaitUntil(() => Logged.Any(line => line.Contains("RecvData"))); // no reply: the next try comes after 10 seconds
        // 9.8 seconds are just short of the pause of 10, and the 0.3 below go just beyond it. In
        // the same way, 4.8 and 0.3 enclose the pause of 5 seconds after the error.
        PassTime(9.8);
        Assert.That(Requests, Has.Count.EqualTo(1));
        PassTime(0.3);
        WaitUntil(() => Logged.Any(line => line.Contains($"{(int)ERROR_503_INVALID_SERVER_DATA}"))); // the error: the next try comes after 5 seconds
        PassTime(4.8);
        Assert.That(Requests, Has.Count.EqualTo(2));
        PassTime(0.3);
        WaitUntil(() => outcome != null);
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        Assert.That(Requests, Has.Count.EqualTo(3));
        // Failed tries show nothing if a later one succeeds.
        Assert.That(Messages, Is.Empty);
    }

    [TestCase(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS, "error_multicon")]
    [TestCase(ERROR_503_BLOCK_USER, "banned")]
    [TestCase(ERROR_503_NEW_CLIENT, "error_newclient")]
    public void Some_codes_end_the_game_at_once(eErrorCode code, string message)
    {
        // Each case gets the text "banned" from the server, but only ERROR_503_BLOCK_USER shows
        // it. The other codes have texts of their own.
        PrepareRefusal(code, "banned");
        // Three tries are allowed and only one refusal is queued, so this also shows that these
        // codes aren't retried.
        Send(TimeRequest(tries: 3));
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Fatal));
        Assert.That(Messages.Single(), Is.EqualTo(message));
        Assert.That((Global.bForceQuit, Clock.Scale), Is.EqualTo((true, 0f)));
        Assert.That(DialogButton != null);
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((false, true)), "the dialog's button is the only way on");

        // Started without waiting for an outcome. The request gets three frames, in which it must
        // neither reach the server nor put the cover over the open dialog.
        Screen.Run(TimeRequest().Send());
        World.RunFrames(3);
        Assert.That(Requests, Has.Count.EqualTo(1), "no further request is sent");
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
    }

    [Test]
    public void The_player_is_forgotten_when_another_device_plays()
    {
        SaveFolder.Create();
        try
        {
            World.Root.Add(new QuietDb());
            ConnectDBMgr.UpdatePlayData(new() { PlayerName = "me" }, bnothread: true);
            RememberSignIn();
            PrepareRefusal(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS);
            Send(TimeRequest());
            Assert.That(ConnectDBMgr.GetPlayData().PlayerName, Is.Not.EqualTo("me"));
            Assert.That(Services.SignIn.User, Is.Null);
        }
        finally
        {
            SaveFolder.Delete();
        }
    }

    /// <summary>A manager that sends no requests by itself.</summary>
    sealed class QuietDb : ConnectDBMgr
    {
        /// <summary>
        /// The base class begins with a daily check, which would take the refusal that is prepared
        /// for the test's own request.
        /// </summary>
        protected override void OnStarted() { }
    }

    [Test]
    public void A_request_can_define_its_own_error_handling()
    {
        var hasRunErrorAction = false;
        var hasQuit = false;
        List<eErrorCode> failures = [];
        // Sets up one code for each kind of handling: an action without a message, a text for the
        // last try only, a plain text, the server's own message with an action, and an empty text,
        // which shows nothing.
        Request<JsonTimeData> BuyRequest(int tries = 1) => TimeRequest(tries, failed: failures.Add,
            errorActions: new() { [ERROR_503_NOT_ENOUGH_CURRENCY] = () => hasRunErrorAction = true },
            errorTexts: new()
            {
                [ERROR_503_INVALID_REQUEST] = new("error_invalidrequest", OnlyAfterLastTry: true),
                [ERROR_503_INVALID_DATA] = "error_nomail",
                [ERROR_503_CANNOT_CREATE_NEW_USER] = new(FailureText.ServerMessage, () => hasQuit = true),
                [ERROR_503_NEW_CLIENT] = "",
            });

        // Each of these codes fails at the first of two tries, since the request handles it
        // itself. ERROR_503_NEW_CLIENT would otherwise end the game, but the request's own entry
        // comes first.
        foreach (var code in new[] { ERROR_503_NOT_ENOUGH_CURRENCY, ERROR_503_INVALID_DATA, ERROR_503_NEW_CLIENT })
        {
            PrepareRefusal(code);
            Send(BuyRequest(tries: 2));
            Assert.That(outcome, Is.EqualTo(RequestOutcome.Failed));
            Assert.That(Global.bForceQuit, Is.False);
        }
        Assert.That(hasRunErrorAction);
        Assert.That(Messages, Is.EqualTo(new[] { "error_nomail" }));

        // Send isn't used here, so the outcome of the loop must be cleared by hand, or the wait
        // for the second try would end at once.
        outcome = null;
        PrepareRefusal(ERROR_503_INVALID_REQUEST);
        // With an empty log, the next line to appear marks the failure of the first try.
        Logged.Clear();
        Screen.Run(BuyRequest(tries: 2).Send());
        WaitUntil(() => Logged.Count > 0);
        Assert.That(Messages, Has.Count.EqualTo(1), "this code is reported after the last try only");
        PrepareRefusal(ERROR_503_INVALID_REQUEST);
        // Goes just beyond the pause of 5 seconds that follows an error, so that the second try
        // takes the refusal queued above.
        PassTime(5.1);
        WaitUntil(() => outcome != null);

        PrepareRefusal(ERROR_503_CANNOT_CREATE_NEW_USER, "closed till noon");
        Send(BuyRequest());
        DialogButton!();
        // The same request ends as Fatal here, not as Failed, because this code's text comes with
        // an action.
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Fatal));
        Assert.That(Messages[^1], Is.EqualTo("closed till noon"));
        Assert.That(hasQuit);
        // ERROR_503_INVALID_REQUEST was refused twice but is listed once, as both tries belong to
        // one request.
        Assert.That(failures, Is.EqualTo(new[]
        {
            ERROR_503_NOT_ENOUGH_CURRENCY, ERROR_503_INVALID_DATA, ERROR_503_NEW_CLIENT, ERROR_503_INVALID_REQUEST, ERROR_503_CANNOT_CREATE_NEW_USER,
        }), "Failed runs once for each request that has failed");
    }

    [Test]
    public void A_failed_request_of_the_start_ends_the_game()
    {
        List<string> pressed = [];
        PreparePlainReply("");
        SendAndPressButton();
        PrepareRefusal(ERROR_503_INVALID_DATA);
        SendAndPressButton();
        PrepareRefusal(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS);
        SendAndPressButton();
        // The 9 is the number of ERROR_503_INVALID_DATA, and "server's reason" is the text that
        // PrepareRefusal sends if it is given none.
        Assert.That(Messages, Is.EqualTo(new[] { "msg_networkrestart", "msg_loaddatarestart\n(9: server's reason)", "error_multicon" }));
        // The entry in QuitActions replaces the action of StartUp for its code, so "end" isn't
        // added a third time.
        Assert.That(pressed, Is.EqualTo(new[] { "end", "end", "log out" }));

        void SendAndPressButton()
        {
            Send(new(Global.URL_PlayData)
            {
                Headers = [(Global.HEADER_Language, "DE")], // as the requests of the start
                FailureTexts = FailureTexts.StartUp(() => pressed.Add("end")),
                QuitActions = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = () => pressed.Add("log out") },
                Ended = result => outcome = result,
            });
            Assert.That(outcome, Is.EqualTo(RequestOutcome.Fatal));
            DialogButton!();
        }
    }

    [Test]
    public void With_HasEncryptedErrors_a_plain_error_is_a_data_error()
    {
        // The same error is sent twice, first by PrepareReply and then by PrepareRefusal. Only the
        // first is recognised and finds its text in ErrorTexts.
        PrepareReply(new ReqError { errors = new() { code = (int)ERROR_503_INVALID_DATA } });
        Send(PostRequest());
        PrepareRefusal(ERROR_503_INVALID_DATA); // isn't encrypted
        Send(PostRequest());
        Assert.That(Messages, Is.EqualTo(new[] { "error_invaliddata", "msg_loaddata\n(Data Error)" }));
        Assert.That(Requests[0], Does.StartWith("POST"));

        Request<JsonTimeData> PostRequest() => new(Global.URL_Time)
        {
            HasEncryptedErrors = true,
            IsPost = true,
            ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" },
            Ended = result => outcome = result,
        };
    }

    [Test]
    public void Requests_before_the_sign_in_send_no_token()
    {
        // Tick sets this same value when it begins to refresh the token, so there is no fresh
        // token during this test.
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        PrepareReply(TimeReply);
        Send(TimeRequest(needsToken: false));
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Done));
        // Compares the whole line of the request, so anything added to it would fail the test.
        Assert.That(Requests.Single(), Is.EqualTo("GET /api/v14/info/time"));
    }

    [Test]
    public void An_exception_while_using_the_reply_releases_the_cover()
    {
        PrepareReply(TimeReply);
        // The delegate itself throws, before there are any steps to run. Send returns only if
        // Ended is called in this case too.
        Send(TimeRequest(steps: _ => throw new InvalidOperationException()));
        Assert.That(outcome, Is.EqualTo(RequestOutcome.Failed));
        Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((false, false)));
    }
}
