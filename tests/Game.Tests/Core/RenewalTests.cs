using Engine;

namespace Game.Tests.Core;

/// <summary>Data that the server changes while the game runs, and the reports that the game sends meanwhile.</summary>
public class RenewalTests : Online
{
    static DataPassManager Renewals => DataPassManager.Instance;

    [SetUp]
    public void Begin()
    {
        TimeUtils.SetNetworkTime(new(2026, 5, 4, 0, 0, 0));
        TimeUtils.SetRenewTime(TimeUtils.DT_Now.AddHours(1));
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now.AddHours(1));
        TimeUtils.bRenewChar = TimeUtils.bRenewShop = TimeUtils.bRenewImg = TimeUtils.bRenewCoinShop = false;
        Global.PRE_URL_ASSET = Global.PRE_URL;
    }

    [TearDown]
    public void End()
    {
        Global.PRE_URL_ASSET = null!;
        LocalizationText.CreateContent("<T><K><TextKey name=\"-\"><EN>-</EN></TextKey></K></T>");
    }

    [Test]
    public void A_failed_shop_renewal_is_retried()
    {
        Renewals.RenewCharShopImg();
        TimeUtils.SetRenewTime(TimeUtils.DT_Now);
        TimeUtils.bRenewImg = false;
        for (var tries = 0; tries < 3; tries++)
            Reply("""{"sysShopDatas":[],"playShopDatas":{}}""");
        Renewals.RenewCharShopImg();
        Renewals.RenewCharShopImg();
        for (var tries = 1; tries <= 3; tries++)
        {
            Wait(() => Asked.Count == tries && Logged.Count(line => line.Contains("incomplete")) == tries);
            Assert.That((CoverMgr.IsCoverOn(), TimeUtils.bRenewShop), Is.EqualTo((tries < 3, true)));
            Pass(5.1);
        }
        Assert.That((Asked.Count, Messages.Single()), Is.EqualTo((3, "msg_loaddata\n(Data Error)")), "nothing was asked before the time");

        Reply("""{"sysShopDatas":[],"playShopDatas":{"items":[]},"renewTime":"soon"}""");
        Renewals.RenewCharShopImg();
        Wait(() => Logged.Any(line => line.Contains("soon")));
        Reply("""{"sysShopDatas":[],"playShopDatas":{"items":[]},"serverTime":"2026-05-04 02:00:00","renewTime":"2026-05-04 02:00:09"}""");
        Pass(5.1);
        Wait(() => !Renewals.IsRenewing());
        Assert.That((TimeUtils.DT_Now.Hour, TimeUtils.RenewSec, TimeUtils.bRenewShop, CoverMgr.IsCoverOn()), Is.EqualTo((2, 9, false, false)));
    }

    [Test]
    public void An_empty_picture_list_doesnt_end_the_game()
    {
        TimeUtils.bRenewImg = true;
        ReplyPlain(" ");
        Renewals.RenewCharShopImg();
        Wait(() => !Renewals.IsRenewing());
        Assert.That((Asked.Single(), Messages.Count, CoverMgr.IsCoverOn(), TimeUtils.bRenewImg), Is.EqualTo(("GET /imginfo.txt", 0, false, true)));
    }

    [TestCase(4, "error_multicon")]
    [TestCase(15, "error_newclient")]
    public void A_fatal_error_during_the_coin_shop_renewal_ends_the_game(int code, string message)
    {
        TimeUtils.SetRenewCoinTime(TimeUtils.DT_Now);
        Refuse(code);
        Renewals.RenewCoinShop();
        Wait(() => Messages.Count > 0);
        Assert.That((Messages.Single(), Clock.Scale, CoverMgr.IsCoverOn(), TimeUtils.bRenewCoinShop), Is.EqualTo((message, 0f, false, true)));
    }

    [Test]
    public void Notices_are_renewed_in_the_background_one_request_at_a_time()
    {
        DataMgr.LoadNoticeData([]);
        Refuse(4);
        Renewals.RenewNotice();
        Renewals.RenewNotice();
        Wait(() => !Renewals.IsRenewingNotice());
        Reply(new JsonNoticeData { noticeDatas = [new() { ID = 7 }] });
        Renewals.RenewNotice();
        Wait(() => !Renewals.IsRenewingNotice());
        Assert.That((Asked.Count, Messages.Count, Global.bForceQuit, DataMgr.noticeDatas!.Single().ID), Is.EqualTo((2, 0, false, 7)));
    }

    [Test]
    public void New_texts_are_fetched_from_the_content_host_without_a_token()
    {
        LocalizationText.CreateContent("<T><K><TextKey name=\"old\"><EN>Old</EN></TextKey></K></T>");
        ReplyPlain("<T><K><TextKey name=\"old\"><EN>Changed</EN></TextKey><TextKey name=\"new\"><EN>New</EN></TextKey></K></T>");
        Renewals.RenewText();
        Renewals.RenewText();
        Wait(() => LocalizationText.GetText("new") == "New");
        Assert.That((Asked.Single(), LocalizationText.GetText("old")), Is.EqualTo(("GET /XAssetBundles/LocalizeData.xml", "Old")));
    }

    [Test]
    public void While_the_game_ends_a_logout_is_sent_but_no_language_change()
    {
        Global.bForceQuit = true;
        Renewals.PostChangeLangInfo(1);
        Reply(new ErrorCodeMsg());
        Renewals.PostLogoutInfo(3);
        Wait(() => Logged.Contains("SUCCESS - Post Logout Info"));
        Assert.That((Asked.Count, Asked[0].StartsWith("POST /api/v14/info/logout token"), Renewals.IsChangingLang()), Is.EqualTo((1, true, false)));
    }
}
