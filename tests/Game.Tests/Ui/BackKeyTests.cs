/*
 * Drives the whole game screen with simulated presses of the back key and checks which popups and
 * menus remain. The base class ScreenFixture supplies the screen, the input and the world whose
 * frames are run, together with helpers such as PressBack and ShownPopups. Tests open popups
 * either by setting Active or through the methods of the screen, press the key, and compare the
 * names of what is still shown. Together they cover the order of closing, dialogs that need an
 * answer, presses that must be ignored, and the question before leaving a fight.
 */
using System.Reflection;
using Engine;

namespace Game.Tests.Ui;

/// <summary>Each press of the back key closes exactly one thing.</summary>
public class BackKeyTests : ScreenFixture
{
    /// <summary>Adds the settings, whose manager creates the controls of their pages.</summary>
    [SetUp]
    public void AddSettings()
    {
        Screen.Managers.Add(new SettingsMgr());
        // The manager gets two frames to build the controls, without which the cases with pages of
        // the settings would have nothing to close.
        World.RunFrames(2);
    }

    /// <summary>
    /// The first argument lists the popups in the order they are opened, the second those left
    /// after one press. Rules counts as a page, so closing it brings up the settings although the
    /// test never opened them.
    /// </summary>
    [TestCase("goPopupMail goPopupCharInfo", "goPopupMail", TestName = "The newer of two closes first")]
    [TestCase("goPopupCharInfo goPopupUseDia", "goPopupCharInfo")]
    [TestCase("goPopupSettings goPopupQuit", "goPopupSettings")]
    [TestCase("goPopupSettings goPopupRate", "goPopupSettings", TestName = "A popup opened by the settings closes before them")]
    [TestCase("goPopupPlayerName", "goPopupPlayerName", TestName = "The first choice of a name can't be closed")]
    [TestCase("goPopupRules", "goPopupSettings", TestName = "A page of the settings leads back to them")]
    public void The_back_key_closes_the_right_popup(string open, string stillOpen)
    {
        // The names are looked up as public properties of the screen. Setting Active skips the
        // opening methods, so no data has to be prepared.
        foreach (var name in open.Split(' '))
            ((Popup)typeof(GameUIMgr).GetProperty(name)!.GetValue(Screen)!).Active = true;
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo(stillOpen));
    }

    [Test]
    public void The_last_opened_popup_closes_first()
    {
        Screen.OpenPopupSettings();
        Screen.OpenPopupDgResult();
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupSettings"));
    }

    /// <summary>Popups that the back key doesn't close: a card that closes by itself, and questions that must be answered.</summary>
    static readonly string[] WithoutBackAction = ["goPopupPvpVersus", "goPopupPlayerName", "goPopupRein"];

    [Test]
    public void Every_popup_reacts_to_the_back_key()
    {
        // Non-public properties are included, so a popup can't escape the check by being private.
        // The question about quitting is left out because the loop uses it as the sign of a press
        // that reached no popup.
        var popups = typeof(GameUIMgr).GetProperties(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .Where(property => property.PropertyType.IsAssignableTo(typeof(Popup)) && property.Name != nameof(Screen.goPopupQuit)).ToArray();
        // Without this, a search that found nothing would let the loop pass without testing
        // anything.
        Assert.That(popups, Has.Length.GreaterThan(120), "the search finds the popups");
        List<string> withoutBackAction = [];
        foreach (var property in popups)
        {
            var popup = (Popup)property.GetValue(Screen)!;
            popup.Active = true;
            PressBack();
            // If the popup were overlooked, the key would go on to the home screen and open the
            // question about quitting.
            Assert.That(Screen.goPopupQuit.Active, Is.False, property.Name);
            if (popup is { Children.Count: > 0, OnBack: null }) // some windows aren't created without their managers
                withoutBackAction.Add(property.Name);
            // Clears the popup and anything that closing it may have opened, so the next round
            // starts with an empty screen.
            Screen.CloseAllPopup();
            popup.Active = false;
        }
        // The comparison ignores order but works both ways: it fails for a new popup without a
        // back action, and for a listed one that has gained one.
        Assert.That(withoutBackAction, Is.EquivalentTo(WithoutBackAction), "every other popup needs a close mark or an OnBack");
    }

    [Test]
    public void The_back_key_leads_home_and_asks_there_whether_to_quit()
    {
        Screen.GoToQuest();
        PressBack();
        // The first press only leaves the quest menu. The question comes with the second, and a
        // third closes it like any other popup.
        Assert.That((ShownMenu, ShownPopups), Is.EqualTo(("home", "")));
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"));
        PressBack();
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void The_last_dialog_is_answered_first()
    {
        List<string> answers = [];
        // Dialogs stack up, so the answers come in reverse order. The key runs the action of a
        // dialog with one button, and chooses no where there are two.
        Screen.OpenPopup2Button("?", onYes: () => answers.Add("yes"), onNo: () => answers.Add("no"));
        Screen.OpenPopup1Button("!", action: () => answers.Add("first"));
        Screen.OpenPopup1Button("!", action: () => answers.Add("second"));
        PressBack();
        PressBack();
        PressBack();
        Assert.That(answers, Is.EqualTo(new[] { "second", "first", "no" }));
        Assert.That(ShownPopups, Is.Empty);
    }

    /// <summary>As after a night without a connection, in which the same message came again and again.</summary>
    [Test]
    public void A_repeated_message_opens_only_one_dialog([Values] bool hasAction)
    {
        // Three identical calls must leave a single dialog, so that one press is enough to empty
        // the screen.
        for (var time = 0; time < 3; time++)
            Screen.OpenPopup1Button("!", action: hasAction ? DoNothing : null);
        PressBack();
        Assert.That(ShownPopups, Is.Empty);

        // Delegates made from this method are equal, since they share method and target, so the
        // repeated calls really pass the same action.
        static void DoNothing() { }
    }

    [TestCase("busy")]
    [TestCase("covered")]
    [TestCase("too soon")]
    public void A_press_while_the_screen_is_busy_is_dropped(string moment)
    {
        // This popup serves as the probe: if the press got through, it would be closed.
        Screen.OpenPopupQuit();
        if (moment == "busy")
            GameUIMgr.i_Loading++;
        else if (moment == "covered")
            CoverMgr.CoverHold();
        else
        {
            Screen.OpenPopup1Button("!"); // a first press closes it, and the next one follows too soon
            Input.Key(Keys.Escape);
            World.RunFrames(1);
            Input.Key(Keys.Escape, down: false);
            World.RunFrames(1);
        }
        // The key goes down while the screen refuses it and is still held when the obstacle is
        // removed below.
        Input.Key(Keys.Escape);
        World.RunFrames(1);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"));
        // Both obstacles are static state, so they have to be removed here, also for the tests
        // that follow. The release and six more frames then show that the press wasn't merely
        // postponed.
        GameUIMgr.i_Loading = 0;
        CoverMgr.CoverReset();
        Input.Key(Keys.Escape, down: false);
        World.RunFrames(6);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"), "the refused key press has no effect later either");
    }

    [Test]
    public void A_fight_is_left_only_after_a_question()
    {
        Screen.OpenPanelBoss();
        Screen.OpenBossPlay();
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("QzPp2Button"), "the key opens a question");
        Assert.That(Screen.IsOpenBossPlay());
        // The second press answers the question with no, so the fight goes on and the player isn't
        // thrown out by pressing twice.
        PressBack();
        Assert.That(ShownPopups, Is.Empty, "the key answers it with no");
        Assert.That(Screen.IsOpenBossPlay());

        Screen.OpenPopupGoodsInfo(Global.TYPE_GOLD, isubtype: 0, icnt: 1, strcnt: null); // as opened from a mail
        Screen.BtnGoToGoodsUse();
        // The information stays open beneath the question, which is why two presses follow: the
        // first refuses the jump and the second closes the information.
        Assert.That(ShownPopups, Is.EqualTo("goPpGoodsInfo QzPp2Button"), "a jump to another menu asks too");
        Assert.That(Screen.IsOpenBossPlay());
        PressBack(); // closes the question
        PressBack(); // closes the information about the goods

        // Returns from the fight to the main page of the boss menu, where one press closes the
        // menu at once.
        Screen.OpenBossMain();
        PressBack();
        Assert.That(Screen.IsOpenBoss(), Is.False, "without a fight nothing is asked");
    }
}
