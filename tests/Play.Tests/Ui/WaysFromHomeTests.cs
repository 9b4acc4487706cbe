/*
 * Presses the buttons of the home screen and checks where they lead, how the back key returns, and
 * how the buttons themselves appear and hide. A place is compared as a pair of menu and open
 * popups, with home being the index menu without a popup. Each round of the first test must end at
 * home, because the next button is pressed there.
 */
using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>The buttons of the home screen, and the ways back to it.</summary>
class WaysFromHomeTests : Playing
{
    [Test]
    public void Each_place_opens_from_home()
    {
        var home = (GameUIMgr.Menu_Index, "");
        foreach (var (button, menu, popup) in new[]
        {
            ("all_quest", GameUIMgr.Menu_Quest, ""),
            ("all_char", GameUIMgr.Menu_Char, ""),
            ("all_relic", GameUIMgr.Menu_Booty, ""),
            ("all_shop", GameUIMgr.Menu_Shop, ""),
            ("goto_battle", GameUIMgr.Menu_Char, ""),
            ("all_book", GameUIMgr.Menu_Index, "goPopupBook"),
            ("all_storage2", GameUIMgr.Menu_Index, "goPopupStorage"),
            ("char_summon", GameUIMgr.Menu_Char, ""),
        })
        {
            Click(button);
            Assert.That(CurrentPage, Is.EqualTo((menu, popup)), button);
            // Several buttons lead to the same menu, so this flag tells the summon page from the
            // plain character screen.
            Assert.That(Screen.bPnCharBuy, Is.EqualTo(button == "char_summon"), button);
            // Stops as soon as home is reached, since one more press there would open the question
            // about quitting.
            for (var press = 0; press < 3 && CurrentPage != home; press++)
                PressBack();
            Assert.That(CurrentPage, Is.EqualTo(home), $"the way back from {button}");
        }

        // The locked case comes first because it stays at home, where the button can be pressed
        // again once the dungeons are open.
        SetDungeonsOpen(false);
        Click("all_dungeon");
        Assert.That((CurrentPage, ShowsText("msg_dglock")), Is.EqualTo((home, true)));
        SetDungeonsOpen(true);
        Click("all_dungeon");
        Assert.That(CurrentPage, Is.EqualTo((GameUIMgr.Menu_Dg, "")));
    }

    [Test]
    public void Buttons_that_come_and_go_stay_in_their_column()
    {
        // Covers a countdown that appears, one that ticks on, and one that ends, which must take
        // its caption away.
        foreach (var timeLeft in new[] { "23:59:59", "23:59:58", "" })
        {
            SettingsMgr.SShowTimePacks(timeLeft);
            SettingsMgr.SShowLoginBonus(true);
            World.RunFrames(2);
            SettingsMgr.SShowLoginBonus(true); // a board calls this when it is closed
            World.RunFrames(2);
            Assert.That(ShowsText("timepack_name"), Is.EqualTo(timeLeft != ""), "the caption is shown only with a countdown");
            var settings = SettingsMgr.curMgr!;
            foreach (var button in new Node[] { settings.goBtnAcStarter, settings.trfBtn24Pack, settings.trfBtn7Days }.Where(button => button.IsLive))
            {
                var column = button.Parent!.Children.Where(other => other.IsLive);
                // One distinct X among the live siblings means that they all stand in one column.
                Assert.That(column.Select(other => other.Position.X).Distinct().Count(), Is.EqualTo(1), button.Name);
            }
        }
    }

    [Test]
    public void View_mode_hides_the_buttons_until_the_next_press()
    {
        var errands = LocalizationText.GetText("all_quest");
        Click("all_mode");
        Assert.That(Texts, Does.Not.Contain(errands));
        // The first press back only ends the view mode. The second acts as usual at home and asks
        // about quitting.
        PressBack();
        Assert.That((ShownPopups, Texts.Contains(errands)), Is.EqualTo(("", true)));
        PressBack();
        Assert.That(ShownPopups, Is.EqualTo("goPopupQuit"));
    }
}
