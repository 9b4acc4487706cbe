using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>The buttons of the home screen, and the ways back to it.</summary>
class WaysFromHomeTests : Playing
{
    /// <summary>The number of the open menu, and the open popups.</summary>
    string Seen => $"{Screen.iCurMenu} {Opened}".Trim();

    [Test]
    public void Each_place_opens_from_home()
    {
        Preferences.SetInt(Global.PREFS_Tutorial5, 0);
        Screen.CheckBotMenu();
        foreach (var (button, seen) in new[]
        {
            ("all_quest", "0"), ("all_char", "1"), ("all_relic", "3"), ("all_shop", "5"), ("goto_battle", "1"),
            ("all_book", "6 goPopupBook"), ("all_storage2", "6 goPopupStorage"), ("char_summon", "1"),
        })
        {
            Click(button);
            Assert.That(Seen, Is.EqualTo(seen), button);
            Assert.That(Screen.bPnCharBuy, Is.EqualTo(button == "char_summon"), button);
            for (var press = 0; press < 3 && (Opened.Contains("goPopup") || Screen.IsNotIndex()); press++)
                PressBack();
            Assert.That(Screen.IsIndex() && !Opened.Contains("goPopup"), $"the way back from {button}");
        }

        Click("all_dungeon"); // dungeons are still locked
        Assert.That((Seen, Texts.Contains(LocalizationText.GetText("msg_dglock"))), Is.EqualTo(("6", true)));
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Screen.CheckBotMenu();
        Click("all_dungeon");
        Assert.That(Seen, Is.EqualTo("2"));
    }

    [Test]
    public void Buttons_that_come_and_go_stay_in_their_column()
    {
        foreach (var timeLeft in new[] { "23:59:59", "23:59:58", "" })
        {
            SettingsMgr.SShowTimePacks(timeLeft);
            SettingsMgr.SShowLoginBonus(true);
            World.RunFrames(2);
            SettingsMgr.SShowLoginBonus(true); // a board calls this when it is closed
            World.RunFrames(2);
            Assert.That(Texts.Contains(LocalizationText.GetText("timepack_name")), Is.EqualTo(timeLeft != ""), "the caption is shown only with a countdown");
            var settings = SettingsMgr.curMgr!;
            foreach (var button in new Node[] { settings.goBtnAcStarter, settings.trfBtn24Pack, settings.trfBtn7Days }.Where(button => button.IsLive))
            {
                var column = button.Parent!.Children.Where(other => other.IsLive);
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
        PressBack();
        Assert.That((Opened, Texts.Contains(errands)), Is.EqualTo(("", true)));
        PressBack();
        Assert.That(Opened, Is.EqualTo("goPopupQuit"));
    }
}
