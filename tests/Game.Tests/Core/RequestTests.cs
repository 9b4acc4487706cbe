using System.Collections;
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Core;

public partial class RequestTests : Online
{
    const string Good = "{\"serverTime\":\"2026-05-04 03:02:01\"}";

    RequestOutcome? end;
    bool isBusy;

    [SetUp]
    public void Begin() => (end, isBusy) = (null, false);

    /// <summary>A request for the time, written as in a feature.</summary>
    Request<JsonTimeData> Ask(int tries = 1, Action<JsonTimeData>? done = null, Func<JsonTimeData, IEnumerator>? steps = null, FailureTexts? words = null,
        Dictionary<eErrorCode, FailureText>? says = null, Dictionary<eErrorCode, Action>? reacts = null, Action<eErrorCode>? failed = null, bool signed = true) => new(Global.URL_Time)
        {
            Tries = tries,
            Covers = true,
            Busy = on => isBusy = on,
            IsComplete = reply => reply.serverTime != "",
            Done = done,
            Steps = steps,
            FailureTexts = words ?? new(),
            ErrorTexts = says ?? [],
            ErrorActions = reacts ?? [],
            Failed = failed,
            NeedsToken = signed,
            Ended = how => end = how,
        };

    void Send(Request<JsonTimeData> request)
    {
        Screen.Run(request.Send());
        Wait(() => end != null);
    }

    /// <summary>Requests of battle modes are retried when the reply got lost or the server failed, but not when it refused.</summary>
    [TestCase(9, 1)]
    [TestCase(1, 3)]
    public void ModeRequest_is_retried_after_server_errors_but_not_after_refusals(int code, int times)
    {
        for (var i = 0; i < times; i++)
            Refuse(code);
        var run = Screen.Run(new ModeRequest<ErrorCodeMsg>("/mode").Send());
        Wait(() =>
        {
            World.RunFrames(1, seconds: 0.1);
            return run.IsDone;
        });
        Assert.That((Asked.Count, Messages.Count), Is.EqualTo((times, 1)));
    }

    [Test]
    public void The_cover_is_released_after_the_reply_was_used()
    {
        Reply(Good);
        DateTime time = default;
        var steps = 0;
        Send(Ask(done: reply => time = reply.ServerDateTime, steps: _ => Use()));
        Assert.That((end, time, steps), Is.EqualTo((RequestOutcome.Done, new DateTime(2026, 5, 4, 3, 2, 1), 2)));
        Assert.That((CoverMgr.IsCoverOn(), isBusy, Messages.Count), Is.EqualTo((false, false, 0)));

        IEnumerator Use()
        {
            for (; steps < 2; steps++)
            {
                Assert.That((CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((true, true)));
                yield return null;
            }
        }
    }

    [TestCase("", "msg_networknst", TestName = "no answer")]
    [TestCase("no JSON", "msg_loaddata\n(Data Error)", TestName = "no JSON")]
    [TestCase("{\"body\":\"abc\"}", "msg_loaddata\n(Data Error)", TestName = "no Base64")]
    [TestCase("{\"body\":\"AAAAAAAAAAAAAAAAAAAAAA==\"}", "msg_loaddata\n(Data Error)", TestName = "another key")]
    [TestCase("coded:{\"serverTime\":", "msg_loaddata\n(Parse Error)", TestName = "cut off")]
    [TestCase("coded:{\"serverTime\":\"tomorrow\"}", "msg_loaddata\n(Parse Error)", TestName = "no date")]
    [TestCase("coded:{}", "msg_loaddata\n(Data Error)", TestName = "a part is missing")]
    [TestCase("{\"errors\":{\"code\":0,\"message\":\"\"}}", "msg_loaddata\n(Data Error)", TestName = "code 0 is no error, and no reply")]
    [TestCase("{\"errors\":{\"code\":12,\"message\":\"why\"}}", "msg_loaddata\n(12: why)", TestName = "a code that nobody handles")]
    public void A_broken_reply_shows_one_message_and_releases_the_cover(string reply, string message)
    {
        if (reply.StartsWith("coded:"))
            Reply(reply[6..]);
        else
            ReplyPlain(reply);
        Send(Ask());
        Assert.That((end, string.Join("|", Messages), CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((RequestOutcome.Failed, message, false, false)));
    }

    /// <summary>The end of a run is normally sent until it is answered. Here the server has answered, so the fault is shown and there is no retry.</summary>
    [Test]
    public void An_incomplete_reply_is_reported_as_a_data_error()
    {
        Reply("{}");
        Send(new(Global.URL_Time) { MustBeDelivered = true, IsQueued = true, IsComplete = reply => reply.serverTime != "", Ended = how => end = how });
        Assert.That(Messages.Single(), Is.EqualTo("msg_loaddata\n(Data Error)"));
    }

    [Test]
    public void Retries_come_sooner_after_an_error_than_after_no_reply()
    {
        ReplyPlain("");
        Refuse(12);
        Reply(Good);
        Screen.Run(Ask(tries: 3).Send());
        Wait(() => Logged.Any(line => line.Contains("RecvData")));
        Pass(9.8);
        Assert.That(Asked, Has.Count.EqualTo(1));
        Pass(0.3);
        Wait(() => Logged.Any(line => line.Contains("12")));
        Pass(4.8);
        Assert.That(Asked, Has.Count.EqualTo(2));
        Pass(0.3);
        Wait(() => end != null);
        Assert.That((end, Asked.Count, Messages.Count), Is.EqualTo((RequestOutcome.Done, 3, 0)));
    }

    [TestCase(4, "error_multicon")]
    [TestCase(11, "banned")]
    [TestCase(15, "error_newclient")]
    public void Some_codes_end_the_game_at_once(int code, string message)
    {
        Refuse(code, "banned");
        Send(Ask(tries: 3));
        Assert.That((end, Messages.Single(), Global.bForceQuit, Clock.Scale), Is.EqualTo((RequestOutcome.Fatal, message, true, 0f)));
        Assert.That((CoverMgr.IsCoverOn(), isBusy, Button != null), Is.EqualTo((false, true, true)), "the dialog's button is the only way on");

        Screen.Run(Ask().Send());
        World.RunFrames(3);
        Assert.That((Asked.Count, CoverMgr.IsCoverOn()), Is.EqualTo((1, false)), "no further request is sent");
    }

    [Test]
    public void The_player_is_forgotten_when_another_device_plays()
    {
        SaveFile.Folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            World.Root.Add(new QuietDb());
            ConnectDBMgr.UpdatePlayData(new() { PlayerName = "me" }, bnothread: true);
            Preferences.SetText("signin.id", "me");
            Services.SignIn = new ServerSignIn(Global.PRE_URL);
            Refuse(4);
            Send(Ask());
            Assert.That((ConnectDBMgr.GetPlayData().PlayerName == "me", Services.SignIn.User), Is.EqualTo((false, (SignInUser?)null)));
        }
        finally
        {
            SaveFile.Close();
            Directory.Delete(SaveFile.Folder!, true);
        }
    }

    /// <summary>A manager that sends no requests by itself.</summary>
    sealed class QuietDb : ConnectDBMgr
    {
        protected override void OnStarted() { }
    }

    [Test]
    public void A_request_can_define_its_own_error_handling()
    {
        var (isPoor, isOver, back) = (false, false, new List<eErrorCode>());
        Request<JsonTimeData> Buy(int tries = 1) => Ask(tries, failed: back.Add, reacts: new() { [ERROR_503_NOT_ENOUGH_CURRENCY] = () => isPoor = true }, says: new()
        {
            [ERROR_503_INVALID_REQUEST] = new("error_invalidrequest", IsLast: true),
            [ERROR_503_INVALID_DATA] = "error_nomail",
            [ERROR_503_CANNOT_CREATE_NEW_USER] = new(FailureText.Server, () => isOver = true),
            [ERROR_503_NEW_CLIENT] = "",
        });

        foreach (var code in new[] { 7, 9, 15 })
        {
            Refuse(code);
            Send(Buy(tries: 2));
            Assert.That((end, Global.bForceQuit), Is.EqualTo((RequestOutcome.Failed, false)));
            end = null;
        }
        Refuse(6);
        Logged.Clear();
        Screen.Run(Buy(tries: 2).Send());
        Wait(() => Logged.Count > 0);
        Assert.That((isPoor, string.Join(" ", Messages)), Is.EqualTo((true, "error_nomail")), "one more try before code 6 is told");
        Refuse(6);
        Pass(5.1);
        Wait(() => end != null);

        end = null;
        Refuse(13, "closed till noon");
        Send(Buy());
        Button!();
        Assert.That((end, Messages[^1], isOver), Is.EqualTo((RequestOutcome.Fatal, "closed till noon", true)));
        Assert.That(back.Select(code => (int)code), Is.EqualTo(new[] { 7, 9, 15, 6, 13 }), "what was paid is given back each time");
    }

    [Test]
    public void A_failed_request_of_the_start_ends_the_game()
    {
        List<string> pressed = [];
        Request<JsonTimeData> Load() => new(Global.URL_PlayData)
        {
            Headers = [(Global.HEADER_Language, "DE")],
            FailureTexts = FailureTexts.StartUp(() => pressed.Add("end")),
            QuitActions = { [ERROR_503_FORBIDDEN_MULTI_CONNECTIONS] = () => pressed.Add("log out") },
            Ended = how => end = how,
        };
        foreach (var answer in new[] { () => ReplyPlain(""), () => Refuse(9), () => Refuse(4) })
        {
            answer();
            end = null;
            Send(Load());
            Assert.That(end, Is.EqualTo(RequestOutcome.Fatal));
            Button!();
        }
        Assert.That(string.Join("|", Messages), Is.EqualTo("msg_networkrestart|msg_loaddatarestart\n(9: why)|error_multicon"));
        Assert.That(pressed, Is.EqualTo(new[] { "end", "end", "log out" }));
    }

    [Test]
    public void With_HasEncryptedErrors_a_plain_error_is_a_data_error()
    {
        Request<JsonTimeData> Load()
            => new(Global.URL_Time) { HasEncryptedErrors = true, Posts = true, ErrorTexts = { [ERROR_503_INVALID_DATA] = "error_invaliddata" }, Ended = how => end = how };
        Reply(new ReqError { errors = new() { code = 9 } });
        Send(Load());
        end = null;
        Refuse(9);
        Send(Load());
        Assert.That(string.Join("|", Messages), Is.EqualTo("error_invaliddata|msg_loaddata\n(Data Error)"));
        Assert.That(Asked[0], Does.StartWith("POST"));
    }

    [Test]
    public void Requests_before_the_sign_in_send_no_token()
    {
        DataMgr.Instance.iRefreshUserToken = DataMgr.N_Loading;
        Reply(Good);
        Send(Ask(signed: false));
        Assert.That((end, Asked.Single()), Is.EqualTo((RequestOutcome.Done, "GET /api/v14/info/time")));
    }

    [Test]
    public void An_exception_while_using_the_reply_releases_the_cover()
    {
        Reply(Good);
        Send(Ask(steps: _ => throw new InvalidOperationException()));
        Assert.That((end, CoverMgr.IsCoverOn(), isBusy), Is.EqualTo((RequestOutcome.Failed, false, false)));
    }

    static readonly Action<Node>[] Endings = [screen => screen.Active = false, screen => screen.StopRoutines(), screen => screen.Remove(), _ => ChangeScene()];

    static void ChangeScene()
    {
        Scenes.Register("next", () => new());
        Scenes.Load("next");
    }
}
