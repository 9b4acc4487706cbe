/*
 * Opens and closes the popups of the game's screen and checks three things: which popup is left,
 * how bright the screen is meanwhile, and which action a question runs. Many tests take their
 * steps as names of GameUIMgr methods in one text, which CallAll runs in order through reflection.
 * A closed popup stops counting as shown at once, but its picture stays in ClosingPopups until it
 * has faded, so several tests run frames and measure pixels in between. The later tests cover
 * payments, received goods and the shop's texts.
 */
using Engine;
using SkiaSharp;
using static Game.Global;

namespace Game.Tests.Ui;

/// <summary>Closing a window leads back to the one from which it was opened.</summary>
public class PopupTests : ScreenFixture
{
    /// <summary>
    /// Each case lists the calls and then the popups left open. The way back depends on what was
    /// open before, not only on what closes: the same ranking returns to the episodes in one case
    /// and to the list in another, because the episodes were closed first there.
    /// </summary>
    [TestCase("OpenPopupCharInfo OpenPopupIllust ClosePopupIllust", "goPopupCharInfo")]
    [TestCase("OpenPopupCharInfo SetReturnCharNew SetReturnBook ClosePopupCharInfo ClosePopupBook", "goPopupCharNew", TestName = "Two ways back at once")]
    [TestCase("OpenPopupMail OpenPopupCharNew ClosePopupMailOnly ClosePopupCharNew", "goPopupMail")]
    [TestCase("OpenPopupMail ClosePopupMail OpenPopupCharNew ClosePopupCharNew", "", TestName = "A closed mailbox stays away when a new hero was shown")]
    [TestCase("ClosePopupEquipSelect", "", TestName = "A chooser that was never open brings nothing back")]
    [TestCase("OpenPopupCharInfo OpenPopupEquipSelect ClosePopupEquipSelect", "goPopupCharInfo")]
    [TestCase("OpenPopupBootyBuySucc", "", TestName = "No bought relic is shown after its offers were closed")]
    [TestCase("OpenPopupRankingList OpenPopupRankingEpisode OpenPopupRanking ClosePopupRanking", "goPopupRankingEpisode")]
    [TestCase("OpenPopupRankingList OpenPopupRankingEpisode ClosePopupRankingEpisode OpenPopupRanking ClosePopupRanking", "goPopupRankingList")]
    [TestCase("OpenPopupAttend ClosePopupAttend", "", TestName = "A calendar opened elsewhere doesn't lead to the settings")]
    [TestCase("OpenPopupOpInfo OpenPopupKanoSet OpenPopupKanoCur ClosePopupKanoCur", "goPopupKanoSet")]
    [TestCase("OpenPopupOpInfo OpenPopupKanoCur ClosePopupKanoCur", "goPopupOpInfo")]
    [TestCase("OpenPopupOpInfo OpenPopupIndexChar ClosePopupIndexCharOnly OpenPopupIndexBg ClosePopupIndexBg", "", TestName = "Once a character is chosen, the profile stays away")]
    [TestCase("OpenPopupRein ClosePopupRein", "goPopupRein", TestName = "The rebirth popup can't be closed after the end of a world")]
    [TestCase("OpenPopupReinClosable ClosePopupRein", "")]
    [TestCase("OpenPopupTimePackTemp", "", TestName = "A list of packs that was never open isn't brought back")]
    [TestCase("OpenPopupTimePack OpenPopupPackBuy", "goPopupPackBuy")]
    [TestCase("OpenPopupTimePack OpenPopupPackBuy ClosePopupPackBuyTemp OpenPopupPackBuyTemp ClosePopupPackBuy", "goPopupTimePack", TestName = "A purchase that failed")]
    [TestCase("OpenPopupTimePack OpenPopupPackBuy ClosePopupPackBuyTemp ClosePopupPackBuyComp OpenPopupTimeDeal ClosePopupTimeDeal", "", TestName = "A purchase that worked")]
    public void Closing_a_popup_leads_back(string steps, string open)
    {
        CallAll(steps);
        Assert.That(ShownPopups, Is.EqualTo(open));
        // Each load that a step begins must also have ended, or the counter stays above zero and
        // the screen remains busy.
        Assert.That(GameUIMgr.i_Loading, Is.Zero);
    }

    void CallAll(string methods)
    {
        foreach (var name in methods.Split(' '))
        {
            // A name that doesn't exist gives null and fails at the next line, so renaming a
            // method in GameUIMgr also means changing the texts of the cases.
            var method = typeof(GameUIMgr).GetMethod(name)!;
            // A method with a parameter gets true, which asks for the way back to be remembered.
            method.Invoke(Screen, method.GetParameters().Length == 0 ? [] : [true]); // only SetReturn... has a parameter: whether to return
        }
    }

    /// <summary>
    /// The popup is activated directly through its property, without its opening method, so each
    /// case tests nothing but the closing. Both names belong together and are looked up by
    /// reflection; the second has to be written out as a text.
    /// </summary>
    [TestCase(nameof(GameUIMgr.goPopupSettings), "ClosePopupSettings")]
    [TestCase(nameof(GameUIMgr.goPpGoodsGet), "ClosePopupGoodsGet")]
    [TestCase(nameof(GameUIMgr.goPpGoodsInfo), "ClosePopupGoodsInfo")]
    [TestCase(nameof(GameUIMgr.goPopupUseDia), "ClosePopupUseDiaOK")]
    [TestCase(nameof(GameUIMgr.goPopupReturnResult), "ClosePopupReturnResult")]
    [TestCase(nameof(GameUIMgr.goPopupBootyInfo), "ClosePopupBootyInfo")]
    [TestCase(nameof(GameUIMgr.goPopupEvent), "ClosePopupEvent")]
    [TestCase(nameof(GameUIMgr.goPopupGachaRate), "ClosePopupGachaRate")]
    [TestCase(nameof(GameUIMgr.goPopupDreamSlot), "ClosePopupDreamSlot")]
    [TestCase(nameof(GameUIMgr.goPopupTutorial), "ClosePopupTutorial")]
    [TestCase(nameof(GameUIMgr.goPopupCharInfo), "ClosePopupCharInfo")]
    [TestCase(nameof(GameUIMgr.goPopupCharNew), "ClosePopupCharNewNoUnload")]
    public void A_closed_popup_fades_out_and_is_removed(string popup, string close)
    {
        ((Popup)typeof(GameUIMgr).GetProperty(popup)!.GetValue(Screen)!).Active = true;
        World.RunFrames(2);
        CallAll(close);
        // Right after the call the popup no longer counts as open, and exactly one picture of it
        // is left to fade out.
        Assert.That((ShownPopups, Screen.ClosingPopups.Children.Count), Is.EqualTo(("", 1)));
        // Ten frames have to be enough for the whole fade; a picture that stays would lie over the
        // screen and remain in memory.
        World.RunFrames(10);
        Assert.That(Screen.ClosingPopups.Children, Is.Empty);
    }

    /// <summary>Otherwise the popup, which lay in the dark below the question, would flash up.</summary>
    [Test]
    public void An_answered_question_fades_out_above_the_popup_that_it_closes()
    {
        Screen.OpenPopupRankingList();
        // The yes action closes the popup below, so question and popup begin to fade in the same
        // moment.
        Screen.OpenPopup2Button("Really?", onYes: Screen.ClosePopupRankingList);
        World.RunFrames(10);
        // Measured with both windows fully open, as the darkest state from which the fade begins.
        var before = BrightnessAt(x: 100);
        // Takes the open question, as the pool may also hold windows that aren't in use.
        Screen.Dialogs.Tree().OfType<QzPp2Button>().First(question => question.IsOpen()).BtnYesPressed();
        World.RunFrames(1);
        // Two pictures fade out now: the question and the popup that its answer closed.
        Assert.That((ShownPopups, Screen.ClosingPopups.Children.Count), Is.EqualTo(("", 2)));
        // After a single frame the screen may hardly have changed. If the popup's picture lay
        // above that of the question, this place would suddenly be much brighter.
        Assert.That(BrightnessAt(x: 100), Is.EqualTo(before).Within(8).Percent);
    }

    /// <summary>A popup darkens the whole screen. If its picture shrank as it fades, a bright rim would flash up around it.</summary>
    [Test]
    public void The_screen_lights_up_evenly_when_a_popup_closes()
    {
        ShowWhiteScreen();
        Screen.OpenPopupRankingList();
        // Lets the popup finish opening, so that the frames below show nothing but its fade.
        World.RunFrames(10);
        Screen.ClosePopupRankingList();
        for (var frame = 0; frame < 5; frame++)
        {
            World.RunFrames(1);
            // Column 0 is the outermost edge and column 30 lies a little further in. A shrinking
            // picture would uncover the edge first, which would then be far brighter than its
            // neighbour.
            Assert.That(BrightnessAt(x: 0), Is.EqualTo(BrightnessAt(x: 30)).Within(15).Percent, $"frame {frame}");
        }
    }

    /// <summary>If one popup went before the next has darkened the screen, it would flash.</summary>
    [TestCase("OpenPopupRankingList", "OpenPopupRankingEpisode", "ClosePopupRankingEpisode")]
    [TestCase("OpenPopupTimePack", "OpenPopupPackBuy", "ClosePopupPackBuy")]
    [TestCase("OpenPopupKanoSet", "OpenPopupKanoCur", "ClosePopupKanoCur")]
    public void The_screen_stays_dark_while_one_popup_replaces_another(string open, params string[] steps)
    {
        // On a white ground a gap in the darkness shows up as a clear jump in brightness; on the
        // game's dark scenery it could go unnoticed.
        ShowWhiteScreen();
        CallAll(open);
        World.RunFrames(10);
        // The reference is the screen with the first popup fully open. It serves both changes, to
        // the second popup and back.
        var before = BrightnessAt(x: 0);
        // The first step opens a popup over the current one, the second closes it again, and each
        // is watched for five frames without waiting in between.
        foreach (var replace in steps)
        {
            CallAll(replace);
            for (var frame = 0; frame < 5; frame++)
            {
                World.RunFrames(1);
                // Allows a fifth more light than before. If the old popup's shade went before the
                // new one had built up, white would shine through and exceed this.
                Assert.That(BrightnessAt(x: 0), Is.LessThan(before * 1.2), $"{ShownPopups}, frame {frame}");
            }
        }
    }

    /// <summary>The result of a lost fight darkens the screen at once, and so does the question that fades out. Together they would flash black.</summary>
    [Test]
    public void The_screen_gets_no_darker_when_the_player_leaves_a_fight()
    {
        ShowWhiteScreen();
        // The result opens inside the yes action, so its shade is there at once while that of the
        // question is still fading.
        Screen.OpenPopup2Button("Leave?", onYes: () =>
        {
            Screen.OpenPopupDgResult();
            Screen.goPopupDgResult.Window.ShowLoss();
        });
        World.RunFrames(10);
        var before = BrightnessAt(x: 0);
        Screen.Dialogs.Tree().OfType<QzPp2Button>().First(question => question.IsOpen()).BtnYesPressed();
        for (var frame = 0; frame < 5; frame++)
        {
            World.RunFrames(1);
            // The limit works in both directions: two full shades on top of each other would be
            // too dark, and none at all too bright.
            Assert.That(BrightnessAt(x: 0), Is.EqualTo(before).Within(20).Percent, $"frame {frame}");
        }
    }

    /// <summary>
    /// The sprite goes into Screens, below the popups, so their shade falls on it.
    /// </summary>
    void ShowWhiteScreen() => Screen.Screens.Add(new Sprite { Fill = 0, Art = static (canvas, r) => canvas.Fill(r, Palette.White) });

    /// <summary>The mean brightness of a vertical line beside the popups, 0 to 255.</summary>
    static double BrightnessAt(int x)
    {
        using SKBitmap picture = new(World.Width, World.Height);
        using SKCanvas canvas = new(picture);
        // Draws at the size of the world, so one pixel is one unit and x can be given in the
        // world's measure, counted from the left edge of the picture.
        World.Draw(canvas, picture.Width, picture.Height);
        // The green channel alone stands for the brightness. That is enough here, as values are
        // only compared with others from the same scene.
        return Enumerable.Range(0, picture.Height).Average(y => picture.GetPixel(x, y).Green);
    }

    /// <summary>With a new size all cached pictures of the popup would be drawn again, only for the moment in which it fades out.</summary>
    [Test]
    public void A_popup_keeps_its_resolution_while_it_fades_out()
    {
        // As a child of the popup the recorder is drawn whenever the popup is, and keeps the scale
        // of the latest drawing.
        var recorder = Screen.goPopupSettings.Add(new ResolutionRecorder());
        Screen.OpenPopupSettings();
        World.RunFrames(10);
        using SKBitmap screen = new(World.Width * 3 / 2, World.Height * 3 / 2);
        using SKCanvas canvas = new(screen);
        // The picture is one and a half times as large as the world in both directions, so the
        // popup is drawn at 1.5 pixels per unit.
        World.Draw(canvas, screen.Width, screen.Height);
        var resolutionWhileOpen = recorder.PixelsPerUnit;
        Screen.ClosePopupSettings(); // draws the popup once more, into the picture that fades out
        // Both values are read after a drawing of their own: the first while the popup was open,
        // the second when its fading picture was made. Had that picture been made at the world's
        // own size, the second would be 1.
        Assert.That((resolutionWhileOpen, recorder.PixelsPerUnit), Is.EqualTo((1.5f, 1.5f)));
    }

    /// <summary>
    /// Draws nothing itself, so it doesn't change the popup that it observes.
    /// </summary>
    sealed class ResolutionRecorder : Node
    {
        public float PixelsPerUnit;
        protected override void Draw(SKCanvas canvas, float alpha) => PixelsPerUnit = canvas.Detail();
    }

    /// <summary>
    /// Each case leaves a way back behind, either by a SetReturn call or by opening one popup from
    /// another. CloseAllPopup has to forget these too, as closing the popups one by one would
    /// otherwise follow them.
    /// </summary>
    [TestCase("OpenPopupBook SetReturnBook OpenPopupCharInfo")]
    [TestCase("OpenPopupMail OpenPopupCharNew SetReturnCharNew ClosePopupCharNewNoUnload OpenPopupCharInfo")]
    [TestCase("OpenPopupCharSel SetReturnCharSel OpenPopupCharInfo")]
    [TestCase("OpenPopupBootySel SetReturnBootySel OpenPopupBootyInfo")]
    [TestCase("OpenPopupCharInfo SetReturnCharInfo OpenPopupIllust")]
    [TestCase("OpenPopupOpInfo OpenPopupIndexChar")]
    public void CloseAllPopup_reopens_no_popup(string steps)
    {
        CallAll(steps);
        Screen.CloseAllPopup();
        Assert.That(ShownPopups, Is.Empty);
        Assert.That(GameUIMgr.i_Loading, Is.Zero);
        // A way back that was only left unused, not cleared, would show itself here, when an
        // unrelated popup closes.
        Screen.OpenPopupCharInfo();
        Screen.ClosePopupCharInfo();
        Assert.That(ShownPopups, Is.Empty, "closing the next popup reopens none either");
    }

    /// <summary>For each question about a payment: the text of its yes button, and how to open it.</summary>
    static readonly Dictionary<string, (string YesText, Action<GameUIMgr, Action, Action> Open)> PaymentQuestions = new()
    {
        ["diamonds"] = ("all_usedia", (screen, yes, no) => screen.OpenPopupUseDia("", 1500, yes, no)),
        ["own words"] = ("all_reset", (screen, yes, no) => screen.OpenPopupUseDiaMsg("?", "all_reset", 1500, yes, no)),
        ["the shop"] = ("all_buy", (screen, yes, no) => OpenShopQuestion(screen, yes, no)),
        ["no price"] = ("all_yes", (screen, yes, no) => screen.OpenPopupConfirm(yes, no)),
    };

    /// <summary>
    /// The tests get the names alone, which keeps their titles readable, and look up the actions in
    /// the dictionary. NUnit needs a static member for this.
    /// </summary>
    static IEnumerable<string> QuestionNames => PaymentQuestions.Keys;

    /// <summary>Asks whether to buy diamonds for 1,500.</summary>
    static void OpenShopQuestion(GameUIMgr screen, Action yes, Action? no, string? price = null)
        => screen.OpenPopupUseDiaShop(
            1500, yes, no, SHOP_TYPE_DIA, ishopindex: 0, TYPE_DIA, isubtype: 0, iconName: "", itemName: "Diamonds", itemDesc: "", price);

    [Test]
    public void Only_a_confirmed_price_is_paid([ValueSource(nameof(QuestionNames))] string question, [Values("yes", "no", "back", "a jump")] string answer)
    {
        DataMgr.shopDataWList = [[], [new()]]; // a product in the tab of diamonds
        // A list instead of a flag also reveals an action that runs twice, or a yes followed by a
        // no.
        List<string> answers = [];
        var (yesText, open) = PaymentQuestions[question];
        open(Screen, () => answers.Add("paid"), () => answers.Add("kept"));
        // Gives the question time to open before it is answered.
        World.RunFrames(10);
        // Three of the four answers aren't a yes. Going back and jumping away press no button of
        // the question, but still have to run the no action, so that the caller learns that
        // nothing was bought.
        switch (answer)
        {
            case "yes": Click(yesText); break;
            case "no": Click("all_cancel"); break;
            case "back": PressBack(); break;
            case "a jump": Screen.CloseAllPopup(); break;
        }
        // Exactly one entry is allowed. An empty list would mean that the caller waits for an
        // answer forever.
        Assert.That(answers, Is.EqualTo(new[] { answer == "yes" ? "paid" : "kept" }));
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void Nothing_is_paid_while_the_screen_is_busy()
    {
        var answers = "";
        Screen.OpenPopupUseDia("", 1500, () => answers += "paid ", () => answers += "kept ");
        // Both answers come while the screen is busy and must be ignored completely: the question
        // stays open and neither action runs.
        GameUIMgr.RunAsBusy(() =>
        {
            Screen.ClosePopupUseDiaOK();
            Screen.ClosePopupUseDia();
        });
        Assert.That((ShownPopups, answers), Is.EqualTo(("goPopupUseDia", "")));
        Assert.That(Texts(Screen.goPopupUseDia), Does.Contain("1500"), "the price is written out, not as 1.5A");
        // No longer busy, the same call now works, so ignoring the first one didn't spoil the
        // question.
        Screen.ClosePopupUseDiaOK();
        // This question has no action for no. If that of the first question were still stored,
        // closing it would add "kept " to the answers.
        Screen.OpenPopupUseDia("", 1, () => { });
        Screen.ClosePopupUseDia();
        Assert.That((ShownPopups, answers), Is.EqualTo(("", "paid ")), "the next question doesn't run the actions of this one");
    }

    /// <summary>
    /// Without a text the number itself, 1500, is put into the question; a given text is used as it
    /// stands, with its comma.
    /// </summary>
    [TestCase(null, "Pay 1500 for it?")]
    [TestCase("1,500", "Pay 1,500 for it?")]
    public void The_shop_tells_the_price_also_without_a_text_for_it(string? price, string question)
    {
        DataMgr.shopDataWList = [[], [new()]]; // a product in the tab of diamonds
        // The missing no action is allowed as well: the question has to open without it.
        OpenShopQuestion(Screen, yes: () => { }, no: null, price);
        Assert.That(Texts(Screen.goPopupUseDiaShop), Does.Contain(question));
    }

    /// <summary>
    /// The limits are 1 and 11 tickets. 10 is the highest number that still locks the larger
    /// button, and 0 locks both.
    /// </summary>
    [TestCase(11, true, true)]
    [TestCase(10, true, false)]
    [TestCase(0, false, false)]
    public void Ticket_buttons_need_enough_tickets(int held, bool canUseOne, bool canUseEleven)
    {
        // Set before the popup opens, as the buttons are judged on opening.
        DataMgr.playData.NSummons = held;
        Screen.OpenPopupUseTicketNormal();
        var window = Screen.goPopupUseTicket.Window;
        Assert.That((window.bcTicketUseOne.IsEnabled, window.bcTicketUseEleven.IsEnabled), Is.EqualTo((canUseOne, canUseEleven)));
    }

    [Test]
    public void Received_goods_appear_one_by_one()
    {
        // Counts only cells that are live, so cells that are prepared but not yet shown are left
        // out.
        int ShownGoods() => Screen.goPpGoodsGet.Tree().OfType<SpInfoItem>().Count(cell => cell.IsLive);
        // The three goods cover both ways of writing an amount: diamonds as a plain count, gold as
        // a short number with a letter.
        Screen.OpenPopupGoodsGet([new(TYPE_DIA, 0, 1), new(TYPE_DIA, 0, 2), new(TYPE_GOLD, 6, 12)], MOVE_MAIL);
        List<int> counts = [ShownGoods()];
        for (var i = 0; i < 3; i++)
        {
            World.RunFrames(6);
            counts.Add(ShownGoods());
        }
        // The first appears at once and the next two within six frames each. The fourth count
        // makes sure that it ends at three.
        Assert.That(counts, Is.EqualTo(new[] { 1, 2, 3, 3 }));
        // The subtype of gold is a power of ten: 12 with subtype 6 is 12 million, written 12.0B,
        // as A stands for thousands and B for millions. Diamonds show their count after an x.
        Assert.That(Texts(Screen.goPpGoodsGet), Does.Contain("12.0B").And.Contain("x2"));
        // Opened while the first goods are still on show, so this must neither replace them nor
        // get lost.
        Screen.OpenPopupGoodsGet([new(TYPE_GOLD, 0, 7654321)], MOVE_BSCH_SHOP);
        Assert.That(Texts(Screen.goPpGoodsGet), Does.Contain("12.0B"), "further goods wait until the popup closes");
        Screen.ClosePopupGoodsGet();
        World.RunFrames(20);
        // The waiting goods have taken over the popup by themselves, and the three old cells are
        // gone.
        Assert.That(ShownGoods(), Is.EqualTo(1));
        Assert.That(Screen.IsOpenGoodsInfo());
        // 7,654,321 gold is 7.65 million. The decimals are cut off, not rounded, hence 7.6B
        // instead of 7.7B.
        Assert.That(Texts(Screen.goPpGoodsGet), Does.Contain("7.6B").And.Contain("msg_confirmmailget"));
    }

    /// <param name="text">The amount as a text, if it isn't the count.</param>
    /// <param name="earnedAt">The menu where the goods are earned, -1 for nowhere.</param>
    /// <param name="usedAt">The menu where they are used, -1 for nowhere.</param>
    [TestCase(TYPE_GOLD, 3, 5, null, "5.0A", MOVE_QUEST, MOVE_CHAR)]
    [TestCase(TYPE_DIA, 0, 5, "2,000", "x2,000", MOVE_SHOP_DIA, MOVE_GACHA)]
    [TestCase(TYPE_TROPHY, 0, 5, null, "x5", MOVE_CHAR, -1)]
    [TestCase(TYPE_PVP_JOIN, 0, 5, null, "x5", -1, MOVE_ARENA)]
    [TestCase(TYPE_CSUMMON, 5, 1, null, "x1", MOVE_BSCH_SHOP, MOVE_MAIL)]
    [TestCase(TYPE_SEEKTICKET, 0, 5, null, "x5", -1, -1, TestName = "Goods without a place of their own")]
    public void Goods_lead_to_where_they_are_earned_and_used(int type, int subtype, int count, string? text, string shown, int earnedAt, int usedAt)
    {
        // A text replaces the count: with count 5 and the text "2,000" the popup shows x2,000.
        // Without one, gold is scaled by its subtype, so 5 with subtype 3 becomes 5.0A, and other
        // goods show x5.
        Screen.OpenPopupGoodsInfo(type, subtype, count, text);
        var window = Screen.goPpGoodsInfo.Window;
        // The window stores both targets on opening, and its buttons use them later. They depend
        // on the kind of goods and for some also on the subtype, and either may be missing.
        Assert.That((window.iGoodsGetGo, window.iGoodsUseGo), Is.EqualTo((earnedAt, usedAt)));
        Assert.That(Texts(Screen.goPpGoodsInfo), Does.Contain(shown));
    }

    [Test]
    public void Jumping_to_a_menu_keeps_unanswered_results_open([Values("goPopupBossResult", "goPopupPvpResult", "goPopupUseTicket")] string result)
    {
        ((Popup)typeof(GameUIMgr).GetProperty(result)!.GetValue(Screen)!).Active = true;
        // Gold is used at the heroes, which is where the jump has to end.
        Screen.OpenPopupGoodsInfo(TYPE_GOLD, isubtype: 0, icnt: 1, strcnt: null);
        Screen.BtnGoToGoodsUse();
        // The jump closes the popup about the goods but not the result, which still needs the
        // player's answer and therefore lies open over the new menu.
        Assert.That((ShownPopups, ShownMenu), Is.EqualTo((result, "heroes")));
    }

    [Test]
    public void Accepted_rules_are_remembered()
    {
        Screen.OpenPopupRulesConfirm();
        // Closing this popup counts as accepting the rules and stores 1 in the preferences.
        Screen.ClosePopupRulesConfirm();
        Assert.That((ShownPopups, Preferences.GetInt(PREFS_Rules)), Is.EqualTo(("", 1)));
    }

    [Test]
    public void The_settings_are_marked_while_a_daily_check_has_to_be_repeated([Values] bool mustRepeat)
    {
        Screen.GoToIndex();
        // The argument says whether the check has to be repeated. The badge has to follow it in
        // both directions, so it must also go out again.
        Screen.OnOffAttendSelf(mustRepeat);
        Assert.That(Screen.goSettingBadge.IsLive, Is.EqualTo(mustRepeat));
    }

    [Test]
    public void Using_goods_opens_their_menu()
    {
        Screen.OpenPopupMail();
        Screen.OpenPopupGoodsInfo(TYPE_GOLD, isubtype: 0, icnt: 1, strcnt: null);
        Screen.BtnGoToGoodsUse();
        // Unlike the results of fights, the mailbox has nothing left to answer, so the jump closes
        // it together with the popup about the goods.
        Assert.That((ShownPopups, ShownMenu), Is.EqualTo(("", "heroes")));
    }

    /// <summary>
    /// The row's count is 100. The errand helper begins with it and gets 10 s faster with each level. Other products add it with each level, and boosts show
    /// it as minutes.
    /// </summary>
    [TestCase(TYPE_SPECIAL, STYPE_SPECIAL_Quest, 3, "effect 70")]
    [TestCase(TYPE_SPECIAL, STYPE_SPECIAL_Quest, 0, "effect -")]
    [TestCase(TYPE_SPECIAL, STYPE_SPECIAL_Stage, 3, "effect 300")]
    [TestCase(TYPE_DUNGEON, 0, 3, "effect 300")]
    [TestCase(TYPE_BOOST, 0, 0, "effect 1")]
    public void Effects_of_the_shop(int type, int subtype, int level, string effect)
    {
        const int MaxLevel = 5; // there is a next level, but without withNextLevel the text leaves it out
        sShopData row = new() { Desc = "effect {0}", ItemType = type, SubType = subtype, BuyMulti = MaxLevel, ItemCount = [100, 0, 0, 0] };
        // Traced with the count 100: the errand helper at level 3 has 100 - 3 x 10 = 70, and a
        // dash at level 0, when it isn't owned yet. Stages and dungeons give 3 x 100 = 300. A
        // boost doesn't depend on a level: 100 seconds are one full minute, and the rest is cut
        // off.
        Assert.That(ProductRules.EffectOf(row, level, withNextLevel: false), Is.EqualTo(effect));
    }

    /// <summary>
    /// Labels that aren't live are left out, so a test can't pass because of a text that the player
    /// doesn't see.
    /// </summary>
    static List<string> Texts(Popup popup) => [.. popup.Tree().OfType<Label>().Where(label => label.IsLive).Select(label => label.Text)];
}
