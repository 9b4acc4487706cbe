/*
 * Opens messages, questions and news through the game's screen and closes them as a player would,
 * by key, touch or button. Dialogs lie in a stack, so the uppermost is answered first, and input
 * has to stop at questions. Dismiss and PressTopButton simulate the presses and run the frames in
 * which the game reacts and in which a closed window fades. News go through a queue of their own,
 * of which one line is visible at a time.
 */
using Engine;

namespace Game.Tests.Ui;

/// <summary>Dialogs, news about other players, and the summary of an absence.</summary>
public class NoticeTests : ScreenFixture
{
    [Test]
    public void Too_many_dialogs_are_dropped_unless_they_end_the_game()
    {
        var answers = "";
        for (var i = 0; i < 6; i++)
        {
            // The action runs long after the loop. Without a copy in each round, all actions would
            // share i and append its last value, 6.
            var number = i;
            Screen.OpenPopup1Button("!", action: () => answers += number);
        }
        // The flag counts at the moment of opening: it marks this dialog as one that mustn't be
        // dropped, and is false again before any answer is given.
        Global.bForceQuit = true;
        Screen.OpenPopup1Button("The end", action: () => answers += "end");
        Global.bForceQuit = false;
        while (ShownPopups != "")
            PressBack();
        // Dialogs 0, 1 and 2 were kept and 3, 4 and 5 dropped, while the one that ends the game
        // came on top regardless. Closing from the top gives "end", then 2, 1, 0.
        Assert.That(answers, Is.EqualTo("end210"), "only the first three dialogs wait below it");
    }

    /// <summary>The owner of a server can send all players a text of any length.</summary>
    [Test]
    public void A_long_passing_message_keeps_the_size_of_its_letters()
    {
        Screen.OpenToast(string.Join(' ', Enumerable.Repeat("lanterns", 40)), ftime: 7);
        World.RunFrames(1);
        var toast = Screen.Dialogs.Tree().OfType<PopupToast>().Single();
        // GetShownText tells the size at which the letters are really drawn, so a text squeezed
        // into a fixed box would be noticed.
        var (size, text) = toast.Tree().OfType<Label>().Single().GetShownText();
        Assert.That((size, toast.Height > text.Height), Is.EqualTo((TextStyle.Strong.Size, true)));
    }

    /// <summary>Messages close one after the other, the uppermost first. A dialog with an action waits for its button.</summary>
    [Test]
    public void Messages_close_by_enter_or_a_touch_beside_them([Values] bool isTouch)
    {
        Screen.OpenPopup2Button("?");
        Screen.OpenPopup1Button("!", action: () => { });
        Screen.OpenPopup1Button("first");
        Screen.OpenPopup1Button("second");
        if (isTouch)
            Dismiss(isTouch: true);
        // All four windows are still open: the question and three messages.
        Assert.That(OpenMessageCount, Is.EqualTo(4), "the first touch was meant for what the message has just covered");
        // A second has to pass before a message accepts a touch, so the presses below count.
        World.RunFrames(World.FrameRate);
        // "second" closes first (3 left), then "first" (2 left). The third press changes nothing,
        // as the message with an action waits for its button and also protects the question below
        // it.
        foreach (var stillOpen in new[] { 3, 2, 2 })
        {
            Dismiss(isTouch);
            Assert.That(OpenMessageCount, Is.EqualTo(stillOpen));
        }
    }

    static void Dismiss(bool isTouch)
    {
        if (isTouch)
        {
            // The point lies beside the dialogs, so neither press nor release hits a button.
            Input.Pointer(0, 600, Phase.Began);
            Input.Pointer(0, 600, Phase.Ended);
        }
        else
            Input.Key(Keys.Enter);
        // The key stays down for three frames so that the game sees it, and is released before the
        // next call, which needs a new press. The half second after it lets the closed window go
        // and the next one become ready.
        World.RunFrames(3);
        Input.Key(Keys.Enter, down: false);
        World.RunFrames(World.FrameRate / 2);
    }

    /// <summary>The lowest one, goPopupQuit, is a question and stays open.</summary>
    [Test]
    public void Popups_without_choices_close_by_enter_or_a_touch_beside_them([Values] bool isTouch)
    {
        Screen.OpenPopupQuit();
        OpenSummary();
        Screen.OpenPopupTimeHelp();
        Screen.OpenPopup1Button("!");
        World.RunFrames(World.FrameRate);
        // One window goes per press, from the top down. The last name stands twice to prove that a
        // further press leaves the question open.
        foreach (var stillOpen in new[] { "goPopupQuit goPopupMsgTime goPopupTimeHelp", "goPopupQuit goPopupMsgTime", "goPopupQuit", "goPopupQuit" })
        {
            Dismiss(isTouch);
            Assert.That(ShownPopups, Is.EqualTo(stillOpen));
        }
    }

    /// <summary>A press that raises the window closes a message only by its button, and never answers a question.</summary>
    [Test]
    public void A_press_that_raises_the_window_answers_no_question()
    {
        Screen.OpenPopupQuit();
        Screen.OpenPopup2Button("Pay?");
        Screen.OpenPopup1Button("!");
        World.RunFrames(World.FrameRate);
        // Set before the press, as the game has to know while handling it that this click also
        // brought the window to the front.
        Input.HasRaisedWindow = true;
        Dismiss(isTouch: true);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit QzPp2Button QzPp1Button"), "this press must not close the message, as nobody has read it");
        PressTopButton(raisesWindow: true);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit QzPp2Button"), "its own button closes the message");
        PressTopButton(raisesWindow: true);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit QzPp2Button"));
        PressTopButton(raisesWindow: false);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"));
        PressTopButton(raisesWindow: true);
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"));

        void PressTopButton(bool raisesWindow)
        {
            // Waits until the window that was uncovered by the last press accepts input.
            World.RunFrames(World.FrameRate);
            Input.HasRaisedWindow = raisesWindow;
            // Of all live buttons, takes the last one that is itself hit at its own position.
            // Buttons covered by a window above return that window's parts instead and are passed
            // over.
            Input.Tap(Screen.Tree().OfType<Button>().Last(button => button.IsLive && Input.ObjectAt(button.ToWorld(default)) == button));
            World.RunFrames(3);
        }
    }

    /// <summary>Opens the summary of an absence of 25 hours.</summary>
    void OpenSummary() => Screen.OpenPopupMsgTime(
        itime: 90061, endstage: 12, maxstage: 50, stagemin: 1.65f, questgold: "1", goldhour: "2", gold48: "3");

    /// <summary>
    /// The window of a question is also a QzPp1Button, so OfType counts questions and messages
    /// alike.
    /// </summary>
    int OpenMessageCount => Screen.Dialogs.Tree().OfType<QzPp1Button>().Count(window => window.Active);

    [Test]
    public void News_are_shown_one_by_one_and_at_most_ten_wait()
    {
        DataMgr.charDataList = [new() { Name = "Velda" }];
        var bar = Screen.Find<PpNotibar>()!;
        // The bar keeps its line as first child and the label as first child of that line. An
        // inactive line counts as no text, even if the label still holds the last one.
        string Shown() => bar.Children[0] is { Active: true } line ? ((Label)line.Children[0]).Text : "";
        // With two dollar signs only double braces insert a value, so the single braces of the
        // JSON stay as they are. Param1 chooses the hero, here the only one in the list, and
        // Param2 becomes the number at the end.
        string News(string name, string text = "won")
            => $$"""{"Type":"charpromote","Text":"{{text}}","Param1":"0","Param2":"6","Name":"{{name}}"}""";
        // Neither of these two may throw, take a place on the bar or hold up the news that follow.
        Screen.OpenNotibar("{"); // can't be read
        Screen.OpenNotibar(News("Mira", text: "{0}{0}{0}")); // no key of a text
        foreach (var name in new[] { "Rowan", "Aurelia", "Piet" })
            Screen.OpenNotibar(News(name));
        Assert.That(Shown(), Is.EqualTo("Rowan Velda 6"));
        World.RunFrames(3 * World.FrameRate + 10); // until Rowan's line has faded out
        Assert.That(Shown(), Is.Empty, "the player's own deeds are no news");
        World.RunFrames(2 * World.FrameRate); // the bar looks for further news every five seconds
        Assert.That(Shown(), Is.EqualTo("Piet Velda 6"));
        for (var i = 0; i < 12; i++)
            Screen.OpenNotibar(News($"{i}"));
        // Twelve arrive while Piet's line is still showing, so none leaves the queue meanwhile and
        // two are dropped.
        Assert.That(bar.QueueCount(), Is.EqualTo(10));
    }

    [Test]
    public void The_summary_of_an_absence_shows_stages_without_rounding_errors()
    {
        OpenSummary();
        Assert.That(ShownPopups, Is.EqualTo("goPopupMsgTime"));
        // As a float, 1.65 is stored slightly too small, so 60 times its exact value lies just
        // below 99. Cutting off the decimals would give 98 stages an hour.
        Assert.That(Screen.Popups.Tree().OfType<Label>().Select(label => label.Text), Does.Contain("1.65 a minute, 99 an hour"));
    }
}
