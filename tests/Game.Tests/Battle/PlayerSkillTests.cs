/*
 * Plays through the lantern skills the way a player does, by calling the button handlers or
 * clicking the three skill buttons, and checks what comes of it. Open fills the static DataMgr
 * with fresh data and builds a screen around an EmptyBattle before each test. Tests that talk to
 * the server first prepare its reply, then press, confirm the price if one is asked, and wait
 * until the reply has taken effect. The cooldown tests instead let time pass and compare the
 * button texts.
 */
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Battle;

/// <summary>The lantern skills on the game screen: bought, equipped, used, removed.</summary>
public class PlayerSkillTests : OnlineTests
{
    /// <summary>A battle without units, which allows the skills or not.</summary>
    sealed class EmptyBattle : BattleMgr
    {
        /// <summary>
        /// The cooldown test clears this for a single click, which must then start no cooldown.
        /// </summary>
        public bool AllowsSkills = true;
        public override bool IsAvailPlayerSkill() => AllowsSkills;
        public void SetMode(BattleMode mode) => Mode = mode;
    }

    /// <summary>
    /// Open replaces these three before each test, so no cooldown or open window is carried over
    /// through them.
    /// </summary>
    EmptyBattle battle = null!;
    PlayerSkillMgr skills = null!;
    GameUIMgr screen = null!;

    /// <summary>
    /// Looked up at each use, because Open puts a new object into DataMgr.
    /// </summary>
    static sPlayerSKillSlot Slots => DataMgr.playerskillslotData!;

    /// <summary>The texts of the three skill buttons, with a "!" if one can be pressed: "! 1:00 !" while the second cools down.</summary>
    string ButtonTexts => ButtonTextsOf(skills);

    Button[] Buttons => [.. skills.skillMgr.Buttons.Children.OfType<Button>()];

    static string ButtonTextsOf(PlayerSkillMgr skills) => string.Join(' ', skills.skillMgr.Buttons.Children.OfType<Button>().Select(TextOf));

    /// <summary>
    /// Single throws unless the button has exactly one label. A free button without text gives "!",
    /// a locked one with a minute left gives "1:00".
    /// </summary>
    static string TextOf(Button button)
    {
        var text = button.Children.OfType<Label>().Single().Text;
        return button.IsEnabled ? text + "!" : text;
    }

    [SetUp]
    public void Open()
    {
        DataMgr.playData = new() { GameDia = 1000 };
        (DataMgr.equipData, DataMgr.dailyData) = (new(), new());
        (DataMgr.spDungeon, DataMgr.bossChallenge) = (new() { ID = -1 }, new() { ID = -1 }); // -1: there is none
        // The tests count on these numbers: a purchase leaves 1000 - 300 = 700 diamonds, a
        // cooldown begins at 1:00, and a lasting effect takes ten seconds.
        DataMgr.LoadBasePlayerSkillData([.. Enumerable.Range(0, 8).Select(skill => new dPlayerskillData { ID = skill, Price = 300, ReuseTime = 60, BaseTime = 10 })]);
        // -1 marks an empty slot. Only the first is filled, so the next skill equipped goes into
        // Slot2.
        DataMgr.playerskillslotData = new() { Slot1 = 0, Slot2 = -1, Slot3 = -1 };
        battle = new();
        skills = new(battle);
        screen = new() { Managers = { new GameMgr(battle) { Active = false }, skills, new StorageMgr() } };
        World.Root.Add(screen);
        PassTime(1);
    }

    [TearDown]
    public void Close() => GameUIMgr.i_Loading = 100; // as before a game screen has started

    [Test]
    public void A_skill_can_be_bought_equipped_and_removed()
    {
        // The reply carries the new balance, 1000 - 300.
        PrepareReply(new jGoodsData { _GameDia = "700" });
        skills.BtnGetBuyPSPressed(5);
        // Buying first asks for the price in a popup, and the request goes out only after this OK.
        screen.ClosePopupUseDiaOK();
        WaitUntil(() => DataMgr.playerskillDataList[5].SHave == 1);
        Assert.That(DataMgr.playData.GameDia, Is.EqualTo((BigInteger)700));

        PrepareReply(new ErrorCodeMsg());
        skills.BtnSlotPressed(5);
        // This press must send nothing, which the list of requests at the end proves: it has
        // "setskill" only once.
        skills.BtnSlotPressed(5); // while the first request is underway
        WaitUntil(() => Slots.Slot2 == 5);

        PrepareReply(new jGoodsData { _GameDia = "600" });
        // Slots are counted from 0 here, so 1 means Slot2. Removing costs 100, hence the 600 in
        // the reply.
        skills.BtnRLPressed(1); // removes the skill from the second slot
        screen.ClosePopupUseDiaOK();
        WaitUntil(() => Slots.Slot2 == -1);
        // The second word of a request is its path, so "POST /a/buyskill" would give "buyskill".
        var requests = Requests.Select(request => request.Split(' ')[1].Split('/')[^1]); // the last part of each path
        Assert.That(requests, Is.EqualTo(new[] { "buyskill", "setskill", "unsetskill" }));
    }

    [Test]
    public void Effects_of_an_equipped_skill_are_preloaded()
    {
        string[] effects = ["skills/PlayerPhysicalUp", "marks/NaturalForce"];
        // Empty bundles are enough, since only their loading is checked and nothing is drawn from
        // them.
        foreach (var effect in effects)
            Resources.Add("Battle/" + effect, () => Bundle.Pack([]));
        battle.Art = new();
        PrepareReply(new ErrorCodeMsg());
        skills.BtnSlotPressed(Global.Actv_PhysicalUp - Global.Actv_Heri); // the player's skills are numbered from Actv_Heri on
        WaitUntil(() => effects.All(IsPreloaded));

        bool IsPreloaded(string effect)
        {
            // WaitUntil calls this again and again, so older lines must go, or a match from an
            // earlier call could count.
            Logged.Clear();
            DataMgr.Instance.CheckDicAssets(); // logs each open bundle with the number of its users; a preloaded one has none yet
            return Logged.Contains($"effect [ {effect} ] : 0");
        }
    }

    [Test]
    public void A_refused_removal_changes_nothing_and_can_be_retried()
    {
        // The second round shows that a refusal leaves nothing locked: if the first request still
        // counted as underway, the second press would be ignored and the number of messages would
        // stay at 1.
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            PrepareRefusal(ERROR_503_INVALID_SERVER_DATA);
            skills.BtnRLPressed(0);
            screen.ClosePopupUseDiaOK();
            WaitUntil(() => Messages.Count == attempt);
        }
        Assert.That(Slots.Slot1, Is.Zero, "skill 0 is still there");
        Assert.That(DataMgr.playData.GameDia, Is.EqualTo((BigInteger)1000));
    }

    /// <param name="isQuestion">Whether the message has two buttons.</param>
    [TestCase("buy", ERROR_503_INVALID_REQUEST, "msg_loaddata\n(6: server's reason)")]
    [TestCase("buy", ERROR_503_NOT_ENOUGH_CURRENCY, "msg_nodia", true)]
    [TestCase("equip", ERROR_503_INVALID_REQUEST, "error_invalidrequest")]
    [TestCase("equip", ERROR_503_NOT_ENOUGH_CURRENCY, "msg_nojoin", true)]
    [TestCase("remove", ERROR_503_INVALID_REQUEST, "error_invalidrequest")]
    [TestCase("remove", ERROR_503_NOT_ENOUGH_CURRENCY, "msg_nodia", true)]
    public void A_refusal_shows_its_message(string action, eErrorCode code, string message, bool isQuestion = false)
    {
        PrepareRefusal(code);
        switch (action)
        {
            case "buy": skills.BtnGetBuyPSPressed(5); break;
            case "equip": skills.BtnSlotPressed(5); break;
            case "remove": skills.BtnRLPressed(0); break;
        }
        // Equipping asks for no price, so this matters only for buying and removing.
        screen.ClosePopupUseDiaOK();
        var questions = screen.Find<DialogPool<QzPp2Button>>()!;
        // A message with one button ends up in Messages, one with two buttons in the window pool.
        // Waiting for either lets a wrong kind fail at the assertion below.
        WaitUntil(() => Messages.Count > 0 || questions.TopWindow != null);
        if (isQuestion)
            Assert.That(questions.TopWindow!.Tree().OfType<Label>().Select(label => label.Text), Has.Member(message));
        else
            Assert.That(Messages, Is.EqualTo(new[] { message }));
    }

    [Test]
    public void With_too_few_diamonds_no_price_is_asked()
    {
        // One less than the cheaper of the two prices, so both presses must stop before the popup.
        DataMgr.playData.GameDia = 99; // a skill costs 300, and removing one 100
        skills.BtnGetBuyPSPressed(5);
        skills.BtnRLPressed(0);
        Assert.That(screen.goPopupUseDia.Active, Is.False);
        Assert.That(Requests, Is.Empty);
    }

    [Test]
    public void A_used_skill_cools_down_in_real_time()
    {
        Slots.Slot2 = 6;
        // Kept for the whole test, so the same button objects must stay in use while their slots
        // change.
        var buttons = Buttons;
        Assert.That(ButtonTexts, Is.EqualTo("! ! !"));

        // Stops the game's time but not the real time, in which PassTime goes on.
        Clock.Scale = 0;
        buttons[0].Click();
        PassTime(0.1);
        Assert.That(ButtonTexts, Is.EqualTo("! ! !"), "nothing is used while the game stands still");

        Clock.Scale = 1;
        // Allowed again right after the click and before any frame runs, so the click itself has
        // to be refused.
        battle.AllowsSkills = false;
        buttons[0].Click();
        battle.AllowsSkills = true;
        buttons[1].Click();
        PassTime(0.1);
        // The rest is rounded up: after 0.1 of 60 seconds it still shows 1:00, and a second later,
        // with 58.9 left, 0:59.
        Assert.That(ButtonTexts, Is.EqualTo("! 1:00 !"));

        Clock.Scale = 0;
        PassTime(1);
        Assert.That(ButtonTexts, Is.EqualTo("! 0:59 !"), "a pause doesn't stop it");
        // Makes 60.1 seconds since the click, just past the cooldown of 60.
        PassTime(59);
        Assert.That(ButtonTexts, Is.EqualTo("! ! !"));
        // Of the three clicks so far, the one during the pause and the refused one don't count.
        Assert.That(DataMgr.dailyData.Col1, Is.EqualTo(1), "Col1 counts the skills used today");

        Clock.Scale = 1;
        buttons[1].Click();
        // Empties the slot while its new cooldown has only just begun.
        Slots.Slot2 = -1;
        PassTime(0.1);
        Assert.That(ButtonTexts, Is.EqualTo("! ! !"), "an empty slot has no cooldown");
        buttons[2].Click();
        Assert.That(skills.Panel.IsLive, "an empty place leads to the skills");

        Slots.Slot2 = 5;
        // A second manager stands for the restarted game. It has to take over what the first one
        // stored, yet drop the cooldown of the skill that was in the slot before.
        var restarted = World.Root.Add(new PlayerSkillMgr(battle));
        PassTime(0.1);
        Assert.That(ButtonTextsOf(restarted), Is.EqualTo("! ! !"), "a skill put into a used slot has no cooldown, also after a restart");
    }

    [Test]
    public void Cooldowns_also_run_while_the_program_is_paused()
    {
        Buttons[0].Click();
        // A single frame that lasts 40 seconds, as after a pause of the program. It leaves 60 - 40
        // = 20 seconds.
        World.RunFrames(1, seconds: 40);
        Assert.That(ButtonTexts, Is.EqualTo("0:20 ! !"));

        const int LastingSkill = 6; // works for ten seconds, while skill 0 in the first slot acts only once
        Slots.Slot2 = LastingSkill;
        Buttons[1].Click();
        // The cooldown of 60 seconds is over after these 90, but the effect has not used up any of
        // its ten, so the button shows 0:10. The first skill has no effect to wait for and is
        // free.
        World.RunFrames(1, seconds: 90);
        Assert.That(ButtonTexts, Is.EqualTo("! 0:10 !"), "its effect of ten seconds stands still during a pause, and the skill stays locked until the effect ends");

        // In this mode the long frame must not shorten the cooldown, which therefore still shows
        // the full minute.
        battle.SetMode(BattleMode.Challange);
        Buttons[0].Click();
        World.RunFrames(1, seconds: 90);
        Assert.That(ButtonTexts, Does.StartWith("1:00"), "otherwise players could pause the program to use more skills within the time limit");
    }

    /// <summary>
    /// What is left is 60 seconds minus the time since the use: 60 - 20 gives 0:40, and after 90
    /// seconds the skill is free.
    /// </summary>
    [TestCase(0, "1:00 ! !")]
    [TestCase(20, "0:40 ! !")]
    [TestCase(90, "! ! !")]
    public void Cooldowns_survive_a_restart(int secondsLater, string buttonTexts)
    {
        Buttons[0].Click();
        // Moves only the network time ahead, without running frames, so the new manager must work
        // out the rest from the stored time of use.
        TimeUtils.SetNetworkTime(TimeUtils.DT_Now.AddSeconds(secondsLater));
        var restarted = World.Root.Add(new PlayerSkillMgr(battle));
        PassTime(0.1);
        Assert.That(ButtonTextsOf(restarted), Is.EqualTo(buttonTexts));
    }

    [Test]
    public void The_special_dungeon_scene_has_its_own_cooldowns()
    {
        Buttons[0].Click();
        var sceneSkills = World.Root.Add(new SpSkillMgr(new()));
        PassTime(0.1);
        // A running cooldown is written like "1:00", so a colon in any label would give it away.
        Assert.That(sceneSkills.Buttons.Tree().OfType<Label>().Select(label => label.Text), Has.None.Contains(":"));
    }
}
