/*
 * Checks what a change of language does to the running game and to the stored preferences. The
 * first test swaps the index and lets the settings refresh the texts on display; the second picks
 * a language as a player would and runs frames until the game quits. Language, translator and
 * texts are static, so the teardown puts them back for later fixtures.
 */
using Engine;

namespace Game.Tests.Boot;

public class LanguageTests
{
    const int Japanese = 8, German = 4;

    [TearDown]
    public void Restore()
    {
        Global.iLanguage = 0;
        LocalizationText.SetLanguage("EN");
        Label.Translate = key => key;
        LocalizationText.CreateContent("<T><K><TextKey name=\"-\"><EN>-</EN></TextKey></K></T>"); // replaces the texts of the test
    }

    [Test]
    public void Visible_texts_follow_a_change_of_language()
    {
        World.Reset();
        Preferences.Open(null);
        // The fixed time makes the clock label predictable: 9, 5 and 3 are padded to 09:05:03 and
        // fill {0}, whose place differs between the two languages.
        Clock.DeviceTime = () => new(2031, 3, 5, 9, 5, 3);
        Label.Translate = LocalizationText.GetText;
        LocalizationText.CreateContent("""
            <T><K>
            <TextKey name="all_settings"><EN>Settings</EN><DE>Einstellungen</DE></TextKey>
            <TextKey name="setting_utctime"><EN>UTC {0}</EN><DE>{0} Weltzeit</DE></TextKey>
            </K></T>
            """);
        var settings = World.Root.Add(new SettingsMgr());
        var page = World.Root.Add(SettingsPage.Build(new()));
        World.RunFrames(1);
        Assert.That((page.Text, settings.lblUTCTime.Text), Is.EqualTo(("Settings", "UTC 09:05:03")));
        // The index alone changes no label; ChangeLanguage applies it to labels that already
        // exist.
        Global.iLanguage = German;
        settings.ChangeLanguage(bdetail: true);
        Assert.That((page.Text, settings.lblUTCTime.Text), Is.EqualTo(("Einstellungen", "09:05:03 Weltzeit")));
    }

    [Test]
    public void A_new_language_ends_the_game_also_without_a_network()
    {
        World.Reset();
        Preferences.Open(null);
        CoverMgr.CoverReset();
        var settings = World.Root.Add(new SettingsMgr());
        // Unreachable until the finally block, since this flag is static and would disturb other
        // tests.
        Network.IsReachable = false;
        try
        {
            settings.TglLanguageSelected(Japanese);
            settings.SaveSettingsLang();
            World.RunFrames(60);
        }
        finally { Network.IsReachable = true; }
        Assert.That(World.IsQuitting);
        Assert.That(Preferences.GetInt(Global.PREFS_Language), Is.EqualTo(Japanese));
    }
}
