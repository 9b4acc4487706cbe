using Engine;
using Game;

namespace Play.Tests.Meta;

class AutoPopupTests : Playing
{
    /// <summary>Asks for three windows, one of them twice. They open in another order.</summary>
    void AskForWindows()
    {
        AutoPopupMgr.SQueue(AutoPopup.Deal, Screen.OpenPopupTimeDealTemp);
        Screen.OpenPopupComeback();
        Screen.OpenPopupMsgTime(4000, 12, 50, 1.65f, "1", "2", "3"); // the summary of an absence, with any values
        Screen.OpenPopupComeback();
    }

    [Test]
    public void Popups_open_one_by_one_in_their_order()
    {
        AskForWindows();
        foreach (var popup in new[] { "goPopupMsgTime", "goPopupComeback", "goPopupTimeDeal" })
        {
            Until(() => ShownPopups != "");
            World.RunFrames(World.FrameRate);
            Assert.That(ShownPopups, Is.EqualTo(popup));
            PressBack();
        }
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
    }

    /// <summary>An event opens a page of its own. While the player buys levels, the next press would hit it.</summary>
    [Test]
    public void Events_wait_for_the_home_screen()
    {
        Screen.GoToChar();
        AutoPopupMgr.SQueue(AutoPopup.Event, Screen.OpenPopupComeback); // any window serves as the event's
        World.RunFrames(2 * World.FrameRate);
        Assert.That(ShownPopups, Is.Empty);
        Screen.GoToIndex();
        Until(() => ShownPopups == "goPopupComeback");
    }

    /// <summary>The touch was meant for what the popup has just covered.</summary>
    [Test]
    public void The_first_touch_doesnt_close_a_popup()
    {
        Screen.OpenPopupComeback();
        Until(() => ShownPopups != "");
        var close = Screen.goPopupComeback.Tree().OfType<Button>().Last(button => button.IsLive);
        Input.Tap(close);
        World.RunFrames(World.FrameRate);
        Assert.That(ShownPopups, Is.EqualTo("goPopupComeback"));
        Input.Tap(close);
        World.RunFrames(5);
        Assert.That(ShownPopups, Is.Empty);
    }

    [TestCase("a popup")]
    [TestCase("a dialog")]
    [TestCase("a fight")]
    [TestCase("the summons")]
    [TestCase("the map")]
    [TestCase("a request")]
    public void No_popup_opens_over_something_else(string occupation)
    {
        var leave = Occupy(occupation);
        AskForWindows();
        var before = ShownPopups;
        World.RunFrames(3 * World.FrameRate);
        Assert.That(ShownPopups, Is.EqualTo(before));
        leave();
        Until(() => ShownPopups == "goPopupMsgTime");
    }

    /// <summary>Opens something that the player is busy with.</summary>
    /// <returns>Closes it.</returns>
    Action Occupy(string occupation)
    {
        switch (occupation)
        {
            case "a popup":
                Screen.OpenPopupSettings();
                return PressBack;
            case "a dialog":
                Screen.OpenPopup1Button("!");
                return PressBack;
            case "a fight":
                Screen.GoToDungeon();
                Screen.OpenPanelDgPlay();
                return Screen.ClosePanelDgPlay;
            case "the summons":
                Screen.GoToGacha();
                return Screen.GoToIndex;
            case "the map":
                Screen.GoToWorldMap();
                return Screen.GoToIndex;
            default: // a request
                CoverMgr.CoverHold();
                return CoverMgr.CoverRelease;
        }
    }
}
