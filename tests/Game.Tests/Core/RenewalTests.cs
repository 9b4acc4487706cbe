/*
 * Drives DataPassManager against the test server of the base class, which answers requests with
 * the prepared replies in order. A renewal is due while its flag is set; the flag falls only after
 * a complete reply, so a failed renewal can be started again. Shop renewals hold the cover and
 * report errors to the player, while notices and texts are fetched silently. The tests mix real
 * waiting for the server with PassTime, which moves the game's own clock past retry delays.
 */
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Core;

/// <summary>Data that the server changes while the game runs, and the reports that the game sends meanwhile.</summary>
public class RenewalTests : OnlineTests
{
    static DataPassManager Renewals => DataPassManager.Instance;

    [SetUp]
    public void Begin()
    {
        // The time comes first, since the due times below are reckoned from it. An hour's distance
        // and cleared flags mean that nothing is due until a test says so.
        TimeUtils.SetNetworkTime(new(2026, 5, 4, 0, 0, 0));
        TimeUtils.SetRenewTime(TimeUtils.DT_Now.AddHours(1));
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now.AddHours(1));
        TimeUtils.bRenewChar = TimeUtils.bRenewShop = TimeUtils.bRenewImg = TimeUtils.bRenewCoinShop = false;
        // Sends requests for content to the same test server as the others.
        Global.PRE_URL_ASSET = Global.PRE_URL;
    }

    [TearDown]
    public void End()
    {
        Global.PRE_URL_ASSET = null!;
        LocalizationText.CreateContent("<T><K><TextKey name=\"-\"><EN>-</EN></TextKey></K></T>"); // replaces the texts of the test
    }

    [Test]
    public void A_failed_shop_renewal_is_retried()
    {
        Renewals.RenewCharShopImg(); // nothing is due yet
        TimeUtils.SetRenewTime(TimeUtils.DT_Now); // now characters, shop and pictures are due
        TimeUtils.bRenewImg = false; // the request for the pictures would take one of the replies below
        // One incomplete reply for each of the three tries.
        for (var i = 0; i < 3; i++)
            PrepareReply("""{"sysShopDatas":[],"playShopDatas":{}}"""); // without the items of the player
        Renewals.RenewCharShopImg();
        // Must add no request, or the counts below would be exceeded.
        Renewals.RenewCharShopImg(); // the first call is still underway
        for (var tries = 1; tries <= 3; tries++)
        {
            // The request count shows that the server was asked, and the log line that the game
            // has dealt with the reply. Waiting for the first alone could check the cover too
            // early.
            WaitUntil(() => Requests.Count == tries && Logged.Count(line => line.Contains("incomplete")) == tries);
            // The cover stays through the pauses between tries and goes after the third, when the
            // message appears.
            Assert.That(CoverMgr.IsCoverOn(), Is.EqualTo(tries < 3));
            Assert.That(TimeUtils.bRenewShop, "the renewal is still due");
            PassTime(5.1); // a retry comes after five seconds
        }
        Assert.That(Requests, Has.Count.EqualTo(3));
        Assert.That(Messages.Single(), Is.EqualTo("msg_loaddata\n(Data Error)"));

        // The shop data is complete this time, but "soon" can't be read as a time, so the reply
        // still counts as failed and is retried.
        PrepareReply("""{"sysShopDatas":[],"playShopDatas":{"items":[]},"renewTime":"soon"}"""); // no time
        Renewals.RenewCharShopImg();
        WaitUntil(() => Logged.Any(line => line.Contains("soon")));
        PrepareReply("""{"sysShopDatas":[],"playShopDatas":{"items":[]},"serverTime":"2026-05-04 02:00:00","renewTime":"2026-05-04 02:00:09"}""");
        PassTime(5.1);
        WaitUntil(() => !Renewals.IsRenewing());
        Assert.That(TimeUtils.DT_Now.Hour, Is.EqualTo(2));
        // From 02:00:00 to 02:00:09 are nine seconds; the clock has taken over the server's time,
        // so the hour is 2 instead of 0.
        Assert.That(TimeUtils.RenewSec, Is.EqualTo(9), "seconds until the next renewal");
        Assert.That((TimeUtils.bRenewShop, CoverMgr.IsCoverOn()), Is.EqualTo((false, false)));
    }

    [Test]
    public void An_empty_picture_list_doesnt_end_the_game()
    {
        // Set directly, so that the pictures alone are due and one request is expected.
        TimeUtils.bRenewImg = true;
        PreparePlainReply(" ");
        Renewals.RenewCharShopImg();
        WaitUntil(() => !Renewals.IsRenewing());
        Assert.That(Requests.Single(), Is.EqualTo("GET /imginfo.txt"));
        Assert.That(Messages, Is.Empty);
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
        // A blank list is passed over without a message, and the flag stays set so that a later
        // call asks again.
        Assert.That(TimeUtils.bRenewImg, "the renewal is still due");

        PreparePlainReply("""{"items":[]}""");
        Renewals.RenewCharShopImg();
        WaitUntil(() => !Renewals.IsRenewing());
        Assert.That(TimeUtils.bRenewImg, Is.False, "a complete list is requested only once");
    }

    [TestCase(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS, "error_multicon")]
    [TestCase(ERROR_503_NEW_CLIENT, "error_newclient")]
    public void A_fatal_error_during_the_coin_shop_renewal_ends_the_game(eErrorCode code, string message)
    {
        // A due time equal to the present already counts as due.
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now);
        PrepareRefusal(code);
        Renewals.RenewCoinShop();
        WaitUntil(() => Messages.Count > 0);
        Assert.That(Messages.Single(), Is.EqualTo(message));
        // Delegates are equal if target and method are the same, so this identifies the handler
        // without ending the game.
        Assert.That(DialogButton == SingleMgr.Instance.GameFinishOnly, "the button ends the game without saving");
        // The game stands still behind the dialog, and the cover is gone so that the button can be
        // pressed.
        Assert.That((Clock.Scale, CoverMgr.IsCoverOn()), Is.EqualTo((0f, false)));
        Assert.That(TimeUtils.bRenewCoinShop, "the renewal is still due");
    }

    [Test]
    public void Notices_are_renewed_in_the_background_one_request_at_a_time()
    {
        DataMgr.LoadNoticeData([]);
        // The same refusal ends the game in the coin shop test.
        PrepareRefusal(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS);
        Renewals.RenewNotice();
        Renewals.RenewNotice(); // the first call is still underway
        WaitUntil(() => !Renewals.IsRenewingNotice());
        PrepareReply(new JsonNoticeData { noticeDatas = [new() { ID = 7 }] });
        Renewals.RenewNotice();
        WaitUntil(() => !Renewals.IsRenewingNotice());
        // Three calls make two requests, as the second call found one running. The refusal doesn't
        // block the later renewal.
        Assert.That(Requests, Has.Count.EqualTo(2));
        Assert.That(DataMgr.noticeDatas!.Single().ID, Is.EqualTo(7));
        Assert.That(Messages, Is.Empty, "the refusal is left to requests that the player waits for");
        Assert.That(Global.bForceQuit, Is.False);
    }

    [Test]
    public void New_texts_are_fetched_from_the_content_host_without_a_token()
    {
        LocalizationText.CreateContent("<T><K><TextKey name=\"old\"><EN>Old</EN></TextKey></K></T>");
        // The file changes one known key and adds another, to tell replacing from adding.
        PreparePlainReply("<T><K><TextKey name=\"old\"><EN>Changed</EN></TextKey><TextKey name=\"new\"><EN>New</EN></TextKey></K></T>");
        Renewals.RenewText();
        Renewals.RenewText(); // the first call is still underway
        WaitUntil(() => LocalizationText.GetText("new") == "New");
        // A request with a token would have it at the end of the line, as the logout below does.
        Assert.That(Requests.Single(), Is.EqualTo("GET /XAssetBundles/LocalizeData.xml"));
        Assert.That(LocalizationText.GetText("old"), Is.EqualTo("Old"), "known texts don't change while the game runs");
    }

    [Test]
    public void While_the_game_ends_a_logout_is_sent_but_no_language_change()
    {
        Global.bForceQuit = true;
        // No reply is prepared for this call, because it must send nothing; the one below is meant
        // for the logout.
        Renewals.PostChangeLangInfo(1);
        PrepareReply(new ErrorCodeMsg());
        Renewals.PostLogoutInfo(LogoutMgr.LOGOUT_FAIL);
        WaitUntil(() => Logged.Contains("SUCCESS - Post Logout Info"));
        Assert.That(Requests.Single(), Does.StartWith("POST /api/v14/info/logout token"));
        Assert.That(Renewals.IsChangingLang(), Is.False);
    }
}
