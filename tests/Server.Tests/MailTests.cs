/*
 * Checks how gifts in the mailbox are opened: heroes and relics singly, by choice or at random,
 * and goods all at once. Receive puts a mail straight into the player's state and then fetches the
 * mailbox over HTTP, as a game does before it opens anything. That fetch matters, since opening
 * all leaves out mails that the game hasn't been sent. An emptied mailbox is recognised by its
 * single placeholder mail.
 */
using Game;

namespace Server.Tests;

class MailTests : PlayerFixture
{
    /// <summary>The sub type of a mail with a draw holds the grades of its heroes as flags.</summary>
    const int FourOrFiveStars = 1 << 3 | 1 << 4;

    /// <summary>ID of the single mail that the server sends for an empty mailbox.</summary>
    const int NoMail = -1;

    async Task<dMailData> Receive(int type, int subType, long count = 1)
    {
        // The newest mail comes last in the reply, so the last item is the one added here.
        Change(client, player => Mailbox.Add(player, Now, type, subType, count, "mailtitle_event"));
        return (await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items![^1];
    }

    /// <param name="subType">Stars of the characters on offer; 0 where the mail lists these itself.</param>
    [TestCase(Global.TYPE_CSUMMON, 4, Global.URL_MailRecvChar, 1)]
    [TestCase(Global.TYPE_CSUMMON_SET, 0, Global.URL_MailRecvCharSet, 1)]
    [TestCase(Global.TYPE_CSUMMON_NEW, 0, Global.URL_MailRecvCharSet, 1)]
    [TestCase(Global.TYPE_CSUMMON_X4, 5, Global.URL_MailRecvCharX4, 4)]
    [TestCase(Global.TYPE_CSUMMON_SET_X4, 0, Global.URL_MailRecvCharX4Set, 4)]
    [TestCase(Global.TYPE_GRADE_RANDOM_SUMMONS, FourOrFiveStars, Global.URL_MailRecvGRSChar, 1)]
    [TestCase(Global.TYPE_RSUMMON_COLLABO_SET, 0, Global.URL_MailRecvCharRSet, 1)]
    [TestCase(Global.TYPE_RSUMMON_SET, 0, Global.URL_MailRecvCharRSet, 1)]
    public async Task Characters_can_be_received_by_mail(int type, int subType, string path, int copies)
    {
        var mail = await Receive(type, subType);
        var isRandom = path is Global.URL_MailRecvGRSChar or Global.URL_MailRecvCharRSet;
        var hasList = mail.ItemSrc1 != "";
        // Some mails list the heroes on offer, separated by commas, and the first is taken.
        // Otherwise any hero with the stars of the sub type will do; for a random mail the choice
        // doesn't matter, so the first row is enough.
        var chosen = hasList
            ? int.Parse(mail.ItemSrc1.Split(',')[0])
            : MasterData.Tables.charDatas!.First(row => isRandom || row.BaseStar == subType).ID;
        const int NotOffered = 9999;
        await client.Post<JsonCharMailGoodsData>(path, new jIdLvBody(mail.ID, NotOffered));
        Assert.That(client.Code, Is.EqualTo(isRandom ? NoError : Unknown), "only an offered character can be chosen, and a random one ignores the choice");
        if (isRandom)
            mail = await Receive(type, subType); // the first one is open now
        var opened = (await client.Post<JsonCharMailGoodsData>(path, new jIdLvBody(mail.ID, chosen)))!;
        // The player may have had the hero before, so the count can be higher than the copies in
        // the mail.
        Assert.That(opened.charData!.GetCnt, Is.GreaterThanOrEqualTo(copies));
        Assert.That(opened.charData.CharCount, Is.EqualTo(opened.charData.GetCnt - 1), "the first copy is the character itself");
        Assert.That(MasterData.Characters[opened.charData.ID].BaseStar, Is.GreaterThanOrEqualTo(4));
        Assert.That(opened.mailDatas!.items!.Single().ID, Is.EqualTo(NoMail));
        // Opening the same mail again must fail, so that a repeated request doesn't bring a second
        // hero.
        await client.Post<JsonCharMailGoodsData>(path, new jIdLvBody(mail.ID, chosen));
        Assert.That(client.Code, Is.EqualTo(StateDiffers));
    }

    [Test]
    public async Task A_relic_that_the_player_has_already_becomes_shards()
    {
        var mail = await Receive(Global.TYPE_CBOOTY_SET, 0);
        var relic = int.Parse(mail.ItemSrc1.Split(',')[0]);
        var kept = (await client.Post<JsonBootyMailGoodsData>(Global.URL_MailRecvBootySet, new jIdLvBody(mail.ID, relic)))!;
        Assert.That((kept.bootyData!.dataId, kept.goods!._GameArtfPoint), Is.EqualTo((relic, "0")));
        mail = await Receive(Global.TYPE_CBOOTY_SET, 0);
        // The ID from the first mail is chosen again, now that the player has this relic.
        var paid = (await client.Post<JsonBootyMailGoodsData>(Global.URL_MailRecvBootySet, new jIdLvBody(mail.ID, relic)))!;
        Assert.That(paid.bootyData!.dataId, Is.EqualTo(-1), "no relic is added");
        Assert.That(paid.goods!._GameArtfPoint, Is.Not.EqualTo("0"));
    }

    [Test]
    public async Task Opening_all_takes_only_what_the_game_has_seen()
    {
        await Receive(Global.TYPE_DIA, 0, 70);
        await Receive(Global.TYPE_GOLD, subType: 3, 5_000_000_000); // sent as text, to which the three zeros of the sub type are not added
        await Receive(Global.TYPE_CSUMMON, 4);
        Change(client, player => Mailbox.Add(player, Now, Global.TYPE_GOLD, 0, 5, "mailtitle_event")); // the game hasn't asked for its mails since
        var opened = (await client.Get<JsonMailGoodsData>(Global.URL_MailRecvAll))!;
        // The player had 500 diamonds, so 70 more make 570, while recvGoods holds just what the
        // mails brought.
        Assert.That((opened.goods!._GameDia, opened.recvGoods!._GameDia), Is.EqualTo(("570", "70")));
        Assert.That(opened.ownGoods!.Single().Count, Is.EqualTo("5000000000"));
        // The mail with heroes stays, as it is opened by a request of its own that names the hero.
        // The gold that stays is the unseen one, which was added last.
        Assert.That(opened.mailDatas!.items!.Select(mail => mail.ItemType1), Is.EqualTo(new[] { Global.TYPE_CSUMMON, Global.TYPE_GOLD }));

        Now = Now.AddDays(31);
        await client.SignInAgain();
        // Index 1 is the gold left over above. The game has seen it by now, so only its age can be
        // the reason for the refusal.
        await client.Post<JsonMailGoodsData>(Global.URL_MailRecv, new jIdLvBody(opened.mailDatas.items![1].ID));
        Assert.That(client.Code, Is.EqualTo(Unknown), "an expired mail can't be claimed");
        Assert.That((await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Single().ID, Is.EqualTo(NoMail));
    }
}
