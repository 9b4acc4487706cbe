/*
 * Sends mails on the server, claims them through the mailbox and compares what the player holds
 * before and after. Send replaces the server's mails, OpenBox loads them into the game, and Held
 * reads the amount of one kind of goods. Heroes and relics are checked through their own records
 * and the popups that present them. The later tests lose replies or requests with LossyConnection,
 * and check that goods arrive exactly once, whether the player presses again, reopens the mailbox,
 * changes the screen or restarts the game.
 */
using Engine;
using Game;
using Server;

namespace Play.Tests.Meta;

/// <summary>The mailbox: all kinds of mails, claimed singly and all at once, also when replies get lost.</summary>
class MailTests : Playing
{
    /// <summary>Replaces the mails on the server.</summary>
    /// <param name="mails">For gold and rebirth points the sub-type is a number of zeros behind the count, for heroes and relics it is their grade.</param>
    void Send(params (int Type, int SubType, long Count)[] mails) => OnServer(player =>
    {
        // Empties the mailbox first, so that mails from earlier steps or a new account can't
        // disturb the counts.
        player.Mails = [];
        foreach (var (type, subType, count) in mails)
            Mailbox.Add(player, Clock.UtcNow, type, subType, count, "mailtitle_event");
    });

    /// <summary>Opens the mailbox from home, as players do.</summary>
    void OpenBox()
    {
        // Amounts are compared exactly, so earnings from the battle mustn't be mixed in with the
        // goods from mails.
        StopEarning();
        Screen.GoToIndex();
        Click("all_mailbox2");
        // The mails arrive with a reply, and until then there is nothing to claim.
        Until(() => !MailMgr.SbMailLoading);
    }

    /// <summary>How much the player has of a kind of goods.</summary>
    long Held(int type) => type switch
    {
        Global.TYPE_DIA => BigInteger.ToInt64(Player.GameDia),
        Global.TYPE_GOLD => BigInteger.ToInt64(Player.GameGold),
        Global.TYPE_REIN => BigInteger.ToInt64(Player.GameReinPoint),
        Global.TYPE_ARTF => BigInteger.ToInt64(Player.GameArtfPoint),
        Global.TYPE_EBOX => DataMgr.equipData.WeaponBox,
        Global.TYPE_NSUMMON => Player.NSummons,
        Global.TYPE_SSUMMON => Player.SSummons,
        Global.TYPE_CHALLENGE_COIN => (int)Player.ChallengeCoin,
        Global.TYPE_DREAM_COIN => Player.DreamCoin,
        Global.TYPE_PVP_JOIN => Player.PvpJoin,
        Global.TYPE_ARENA_COIN => Player.ArenaCoin,
        Global.TYPE_PAYEVENT_ITEM => Player.PayEventGoods,
        _ => Player.GameTrophy,
    };

    /// <summary>A mail of each kind, and how much it gives.</summary>
    static readonly (int Type, int SubType, long Count, long Gives)[] Goods =
    [
        (Global.TYPE_DIA, 0, 70, 70),
        (Global.TYPE_GOLD, 2, 5, 500),
        (Global.TYPE_REIN, 0, 30, 30),
        (Global.TYPE_ARTF, 0, 12, 12),
        (Global.TYPE_EBOX, Global.EBoxWeapon, 4, 4),
        (Global.TYPE_NSUMMON, 0, 2, 2),
        (Global.TYPE_SSUMMON, 0, 3, 3),
        (Global.TYPE_CHALLENGE_COIN, 0, 9, 9),
        (Global.TYPE_DREAM_COIN, 0, 5, 5),
        (Global.TYPE_PVP_JOIN, 0, 1, 1),
        (Global.TYPE_ARENA_COIN, 0, 8, 8),
        (Global.TYPE_PAYEVENT_ITEM, 0, 6, 6),
        (Global.TYPE_TROPHY, 0, 2, 2),
    ];

    [TestCaseSource(nameof(Goods))]
    public void A_mail_gives_its_goods_once((int Type, int SubType, long Count, long Gives) mail)
    {
        // The gold mail shows how the sub-type works: a count of 5 with sub-type 2 gives 5 with
        // two zeros, which is 500.
        Send((mail.Type, mail.SubType, mail.Count));
        var before = Held(mail.Type);
        OpenBox();
        Click("all_recv");
        // Opening the mailbox sends readall and the claim sends recv. A further request, such as a
        // second claim, would fail the comparison.
        Assert.That((TakeRequests(), Held(mail.Type) - before, ShownPopups), Is.EqualTo(("/data/mail/readall, /data/mail/recv", mail.Gives, "goPopupMail goPpGoodsGet")));
        Screen.ClosePopupGoodsGet();
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("mail_empty")));
    }

    [Test]
    public void The_list_keeps_its_position_after_a_mail_was_claimed()
    {
        // Forty mails make the list long enough to be scrolled to its middle.
        Send([.. Enumerable.Repeat((Global.TYPE_DIA, 0, 3L), 40)]);
        OpenBox();
        var list = Screen.goPopupMail.Find<Scroll>()!;
        list.ScrolledShare = 0.5f;
        Click("all_recv");
        Screen.ClosePopupGoodsGet();
        // The tolerance is far below one, so the number of mails still has to be exactly 39.
        Assert.That((DataMgr.mailDataList.Count, list.ScrolledShare), Is.EqualTo((39, 0.5f)).Within(0.02f));
        PressBack();
        OpenBox();
        Assert.That(list.ScrolledShare, Is.Zero);
    }

    [Test]
    public void The_mailbox_opens_with_the_time_of_now()
    {
        // Opens and closes the mailbox once, so that the second opening two seconds later could
        // still show the old time.
        OpenBox();
        PressBack();
        World.RunFrames(2 * World.FrameRate);
        Screen.OpenPopupMail();
        // The test runs no frames after the opening, so the text has to be right from the start
        // and not only after its next update.
        Assert.That(ShowsText("setting_utctime", $"{Clock.UtcNow:HH:mm:ss}"));
    }

    [Test]
    public void The_button_over_the_battle_is_marked_while_there_is_mail()
    {
        // Looked up once and kept, as the same badge has to change while mail arrives and is
        // claimed.
        var mark = Screen.Find<TopBar>()!.Find<HexButton>()!.Find<Badge>()!;
        Send((Global.TYPE_GOLD, 0, 3));
        OpenBox();
        Assert.That(mark.Active);
        Click("all_recv");
        Assert.That(mark.Active, Is.False);
    }

    [Test]
    public void Claim_all_leaves_only_mails_that_need_a_choice()
    {
        // Gold is sent in many mails instead, and trophies can't be claimed together with others.
        var goods = Array.FindAll(Goods, mail => mail.Type is not (Global.TYPE_GOLD or Global.TYPE_TROPHY));
        var choiceOfHero = (Global.TYPE_CSUMMON, 4, 1L);
        var threeGold = (Global.TYPE_GOLD, 0, 3L);
        // Besides the choice of a hero there are 120 gold mails and one for each of the other
        // kinds, so claiming all has to cope with a long list of mixed goods.
        Send([choiceOfHero, .. Enumerable.Repeat(threeGold, 120), .. goods.Select(mail => (mail.Type, mail.SubType, mail.Count))]);
        var goldBefore = Held(Global.TYPE_GOLD);
        // Has to be computed before the claim: for each kind, what the player holds now plus what
        // its mail gives.
        var expected = Array.ConvertAll(goods, mail => Held(mail.Type) + mail.Gives);
        OpenBox();
        Click("all_recvall");
        Assert.That(Held(Global.TYPE_GOLD) - goldBefore, Is.EqualTo(3 * 120));
        Assert.That(goods.Select(mail => Held(mail.Type)), Is.EqualTo(expected));
        Assert.That(DataMgr.mailDataList.Single().ItemType1, Is.EqualTo(Global.TYPE_CSUMMON));
        Screen.ClosePopupGoodsGet();
        // Only the choice is left, so this press sends nothing. The requests checked below contain
        // a single recvall, and the last message says that nothing can be received.
        Click("all_recvall");
        Assert.That((TakeRequests(), Messages[^1]), Is.EqualTo(("/data/mail/readall, /data/mail/recvall", LocalizationText.GetText("msg_norecvmail"))));
    }

    [TestCase(Global.TYPE_CSUMMON, 4, "recvchar", 1)]
    [TestCase(Global.TYPE_CSUMMON_SET, 0, "recvcharset", 1)]
    [TestCase(Global.TYPE_CSUMMON_NEW, 0, "recvcharset", 1)]
    [TestCase(Global.TYPE_CSUMMON_X4, 4, "recvcharx4", 4)]
    [TestCase(Global.TYPE_CSUMMON_SET_X4, 0, "recvcharx4set", 4)]
    [TestCase(Global.TYPE_GRADE_RANDOM_SUMMONS, (int)Global.RangeGrade.Grade5, "recvrandchar", 1)]
    [TestCase(Global.TYPE_RSUMMON_SET, 0, "recvrandset", 1)]
    public void A_claimed_hero_is_shown_and_joins(int type, int subType, string path, int copies)
    {
        Send((type, subType, 1));
        // A hero may be random or already owned, so the one received is found by comparing the
        // numbers of copies.
        var copiesBefore = Array.ConvertAll(DataMgr.charDataList, character => character.GetCnt);
        OpenBox();
        // Mails with a choice need more steps: pick a tile, look at the hero's details through the
        // card, return and confirm. The others give their hero on the first press.
        if (MailMgr.IsChoice(type))
        {
            Click("mail_choose");
            PressBack();
            Assert.That(ShownPopups, Is.EqualTo("goPopupMail"), "the hero can be chosen later");
            Click("mail_choose");
            Click(Screen.Popups.Tree().OfType<CharSelItem>().Last(tile => tile.IsLive).Find<Button>()!);
            Click(Screen.Find<CharSelCard>()!);
            Assert.That(ShownPopups, Is.EqualTo("goPopupCharInfo"));
            PressBack();
            ClickTake();
        }
        else
            Click("all_recv");
        // Only the last request matters here, as loading the mailbox comes before it.
        Assert.That((TakeRequests().Split(", ")[^1], ShownPopups), Is.EqualTo(($"/data/mail/{path}", "goPopupCharNew")));
        // Single fails if no hero or more than one has gained copies. The x4 mails have to give 4
        // copies of one hero, not four heroes.
        var (index, hero) = DataMgr.charDataList.Index().Single(row => row.Item.GetCnt > copiesBefore[row.Index]);
        Assert.That((hero.GetCnt - copiesBefore[index], hero.Level >= 1), Is.EqualTo((copies, true)));
        PressBack(); // skips the animation of the reveal
        Click("char_closer");
        Assert.That(ShownPopups, Is.EqualTo("goPopupCharInfo"));
        PressBack();
        Click("all_ok");
        Assert.That((ShownPopups, Screen.IsIndex()), Is.EqualTo(("goPopupMail", true)));
    }

    /// <summary>Copies of a hero who has all stars only become souls, so the player needs to know it before he takes one.</summary>
    [TestCase(0, "New")]
    [TestCase(5, "★5  Copies 2/3")]
    [TestCase(6, "★6  Souls +100")]
    [TestCase(6, "★6  Souls +400", Global.TYPE_CSUMMON_X4)]
    public void A_hero_of_choice_is_shown_with_the_stars_and_copies_that_the_player_has(int stars, string held, int type = Global.TYPE_CSUMMON)
    {
        const int grade = 5;
        // The expected texts belong to this hero, so it has to be the one whose tile is pressed
        // first below. With 0 stars the level is 0 and the hero counts as new; with 6 the level is
        // 1 and CurStar is 6.
        var hero = DataMgr.charDataList.First(hero => hero.BaseStar == grade);
        (hero.Level, hero.CurStar, hero.CharCount) = (stars > 0 ? 1 : 0, Math.Max(stars, grade), 2);
        Send((type, grade, 1));
        OpenBox();
        Click("mail_choose");
        Click(Screen.Popups.Tree().OfType<CharSelItem>().First(tile => tile.IsLive).Find<Button>()!);
        Assert.That(ShowsText(held));
    }

    /// <summary>Presses the button that takes the chosen hero or relic, and names it.</summary>
    static void ClickTake() => Click(Texts.Last(text => text.StartsWith("Take ", StringComparison.Ordinal)));

    /// <summary>
    /// Ends with the press that takes the relic. If the player already owns it, a question follows,
    /// which the caller has to answer.
    /// </summary>
    void ChooseFirstRelic()
    {
        Click("mail_choose");
        Click(Screen.Popups.Tree().OfType<BootySelItem>().First(tile => tile.IsLive).Find<Button>()!);
        ClickTake();
    }

    [TestCase(false, "goPopupMail goBootyBuySucc")]
    [TestCase(true, "goPopupMail goPpGoodsGet", TestName = "An owned relic can be exchanged for shards")]
    public void A_chosen_relic_is_received_or_exchanged(bool isOwned, string popups)
    {
        Send((Global.TYPE_CBOOTY, 2, 1));
        OpenBox();
        // An owned relic is made by claiming a first mail in full. The second mail then offers the
        // same relic again.
        if (isOwned)
        {
            ChooseFirstRelic();
            Screen.ClosePopupBootyBuySucc();
            Send((Global.TYPE_CBOOTY, 2, 1));
            OpenBox();
        }
        ChooseFirstRelic();
        if (isOwned)
        {
            // Declining has to lead back to the selection with the relic still chosen, so that it
            // can be taken right away.
            Click("all_no");
            Assert.That(ShownPopups, Is.EqualTo("goPopupBootySel"));
            ClickTake();
            Click("all_yes");
        }
        var relic = DataMgr.bootyDataList.First(relic => relic.BaseStar == 2);
        // The level stays 1 in both cases, as a second copy doesn't raise it. Points are above
        // zero only after the exchange.
        Assert.That((ShownPopups, relic.Level, Player.GameArtfPoint > 0), Is.EqualTo((popups, 1, isOwned)));
    }

    // Lost replies

    [TestCase(Global.TYPE_DIA, false)]
    [TestCase(Global.TYPE_GOLD, false)]
    [TestCase(Global.TYPE_GOLD, true)]
    public void A_mail_with_a_lost_reply_is_paid_once(int type, bool isAll)
    {
        Send((type, 0, 40), (type, 0, 2));
        OpenBox();
        var before = Held(type);
        var (path, button, gives, mailsLeft) = isAll
            ? (Global.URL_MailRecvAll, "all_recvall", 42, 0)
            : (Global.URL_MailRecv, "all_recv", 2, 1); // only the mail with 2 is claimed
        using LossyConnection connection = new(path) { RepliesToLose = 1 };
        Click(button);
        Assert.That((Held(type) - before, Messages[^1]), Is.EqualTo((0, LocalizationText.GetText("msg_networknst"))));
        // The second press has to bring the result of the first claim. For a single mail that is 2
        // with the mail of 40 left; claiming the next mail as well would give 42 and leave none.
        Click(button);
        Assert.That((Held(type) - before, DataMgr.mailDataList.Count), Is.EqualTo((gives, mailsLeft)));
    }

    [TestCase(Global.TYPE_DIA)]
    [TestCase(Global.TYPE_GOLD)]
    public void Goods_with_a_lost_reply_arrive_when_the_mailbox_reopens(int type)
    {
        Send((type, 0, 40));
        OpenBox();
        var before = Held(type);
        using LossyConnection connection = new(Global.URL_MailRecvAll) { RepliesToLose = 1 };
        Click("all_recvall");
        Assert.That(Held(type) - before, Is.Zero);
        Screen.CloseAllPopup();
        // The server has already emptied the mailbox for the first claim. The new mail of 2 tells
        // the two payments apart: reopening brings 40, and claiming all then makes it 42.
        Send((type, 0, 2));
        OpenBox();
        Assert.That(Held(type) - before, Is.EqualTo(40));
        PressBack(); // closes the list of what was received
        Click("all_recvall");
        // The one message is that of the lost reply.
        Assert.That((Held(type) - before, Messages.Count), Is.EqualTo((42, 1)), "no claim was refused");
    }

    /// <summary>The player has been told that a reply got lost. That there was nothing to claim doesn't matter to him any more.</summary>
    [TestCase(Global.TYPE_DIA)]
    [TestCase(Global.TYPE_GOLD)]
    public void A_refusal_that_arrives_late_shows_no_message(int type)
    {
        Send((type, 0, 40));
        OpenBox();
        var before = Held(type);
        using LossyConnection connection = new(Global.URL_MailRecvAll) { LosesRequests = true };
        Click("all_recv"); // doesn't reach the server
        connection.LosesRequests = false;
        connection.RepliesToLose = 1;
        Click("all_recvall"); // the first claim is sent again before it and takes the only mail, so this one is refused, and the reply gets lost
        Screen.CloseAllPopup();
        // Clears the requests made so far, so that the list below begins with the one that is sent
        // again when the mailbox opens.
        ForgetRequests();
        OpenBox();
        Assert.That(TakeRequests(), Does.StartWith($"/data/mail/recvall {(int)eErrorCode.ERROR_503_DISCREPANT_DETAIL}"));
        // The 40 are paid once, by the first claim. The two messages belong to the two failed
        // presses, so the refusal added none.
        Assert.That((Held(type) - before, Messages.Count), Is.EqualTo((40, 2)));
    }

    /// <summary>The reply with the hero or relic got lost. The mail is gone, so only a retry can bring them before the next start.</summary>
    /// <param name="isOpened">Whether the player opens the mailbox again.</param>
    /// <param name="isElsewhere">Whether the reply arrives after a fight in another scene.</param>
    [TestCase(Global.TYPE_RSUMMON_SET, 0, "recvrandset", true)]
    [TestCase(Global.TYPE_RSUMMON_SET, 0, "recvrandset", false)]
    [TestCase(Global.TYPE_CBOOTY, 2, "recvbooty", true)]
    [TestCase(Global.TYPE_RSUMMON_SET, 0, "recvrandset", true, true, TestName = "A hero with a lost reply arrives on another screen")]
    public void A_hero_or_relic_with_a_lost_reply_arrives_later(int type, int subType, string path, bool isOpened, bool isElsewhere = false)
    {
        Send((type, subType, 1));
        var before = HeroesAndRelics();
        OpenBox();
        using LossyConnection connection = new(path) { RepliesToLose = 1 };
        if (type == Global.TYPE_CBOOTY)
            ChooseFirstRelic();
        else
            Click("all_recv");
        Screen.CloseAllPopup();
        if (isElsewhere)
            OpenGameScreen(); // as after a fight in another scene
        // The reply can arrive in two ways: opening the mailbox has to bring it at once, and
        // otherwise it has to come by itself while time passes.
        if (isOpened)
            OpenBox();
        else
            Until(() => HeroesAndRelics() > before);
        // One more hero or relic, and no message except that of the lost reply.
        Assert.That((HeroesAndRelics() - before, string.Join(' ', Messages)), Is.EqualTo((1, LocalizationText.GetText("msg_networknst"))));
        if (isOpened)
            return;
        Screen.ClosePopupCharNew();
        Assert.That(ShownPopups, Is.Empty, "the mailbox was closed and stays closed");

        // Adds up the copies of owned heroes and the number of relics, so that a hero who is
        // already owned also counts as an arrival.
        static int HeroesAndRelics()
            => DataMgr.charDataList.Where(character => character.Level > 0).Sum(character => character.GetCnt) + DataMgr.iHaveBootyList.Count;
    }

    [TestCase(false)]
    [TestCase(true, TestName = "Gold of a mail survives with a newer save file")]
    public void Gold_of_a_mail_survives_the_end_of_the_program(bool usesSaveFile)
    {
        SaveAll();
        newcomer.Reload(usesSaveFile); // without the save file the player has the gold that the server knows, which is less
        // Read after the reload, as the amounts then depend on whether the save file was used.
        var (gold, points) = (Held(Global.TYPE_GOLD), Held(Global.TYPE_REIN));
        OpenGameScreen();
        Send((Global.TYPE_GOLD, 0, 4_000_000), (Global.TYPE_REIN, 0, 7));
        OpenBox();
        using LossyConnection connection = new(Global.URL_MailRecvAll) { RepliesToLose = 1 };
        Click("all_recvall");
        // The first start has to bring the goods whose reply was lost. The next two show that they
        // are neither lost nor paid again.
        for (var start = 0; start < 3; start++)
        {
            newcomer.Reload(usesSaveFile);
            OpenGameScreen();
            // Whole-number division drops the party's earnings as long as they stay below a
            // million, so 4,000,000 and a little more still counts as 4.
            var millions = (Held(Global.TYPE_GOLD) - gold) / 1_000_000; // the party also earns a little
            Assert.That((millions, Held(Global.TYPE_REIN) - points), Is.EqualTo((4, 7)), $"start {start}");
        }
    }
}
