/*
 * Drives the settings and the name change as a player would, by pressing buttons and comparing the
 * popups, texts, messages and requests that result. OpenSettings runs before each test, so each
 * one starts with the settings open and a download on offer. Most tests walk through a table of
 * rows with Press, and each row starts where the one before it ended, so rows can't be reordered
 * or removed singly. Some tests replace global state such as the opener of addresses or the
 * connection.
 */
using Engine;
using Game;

namespace Play.Tests.Ui;

/// <summary>The settings with their pages, and the player's name.</summary>
class SettingsTests : Playing
{
    [SetUp]
    public void OpenSettings()
    {
        DataMgr.conAsset.FindMissing(new() { items = [new() { Name = "missing" }] }); // otherwise no download is offered
        Screen.GoToSetting();
    }

    /// <summary>Presses buttons one after the other. "back" is the back key.</summary>
    void Press(string buttons)
    {
        // Splits at spaces, so a key or caption that contains a space can't be pressed this way.
        foreach (var button in buttons.Split(' '))
            if (button == "back")
                PressBack();
            else
                Click(button);
    }

    [Test]
    public void Each_page_leads_back_to_the_settings()
    {
        // The popups listed are all those that are open after the row. "setting_delete", for
        // example, is pressed on the account page that the row before it opened, and so adds a
        // second name.
        foreach (var (buttons, opened) in new[]
        {
            ("all_language", "goPopupLang"),
            ("back", "goPopupSettings"),
            ("setting_account", "goPopupAccount"),
            ("setting_delete", "goPopupAccount goPopupDeleteAccount"),
            ("back back", "goPopupAccount"), // the first leaves the text field
            ("back all_credit", "goPopupCredit"),
            ("back setting_download", "goPopupSettings QzPp2Button"),
            ("back setting_logout", "goPopupSettings QzPp2Button"),
            ("all_cancel back", ""),
        })
        {
            Press(buttons);
            // The empty text for the requests also checks that merely looking at these pages sends
            // nothing to the server.
            Assert.That((ShownPopups, TakeRequests()), Is.EqualTo((opened, "")), buttons);
        }
    }

    [Test]
    public void Finished_downloads_are_no_longer_offered()
    {
        var size = StringMgr.TranslateSize("5MB");
        // 5 << 20 is 5 * 1,048,576 = 5,242,880 bytes, which the settings must show as the
        // translated "5MB".
        DataMgr.conAsset.FindMissing(new() { items = [new() { Name = "missing", Size = 5 << 20 }] });
        // The settings are closed and opened again before each look at the texts, so the test
        // covers what a newly opened page shows.
        Press("back");
        Screen.GoToSetting();
        Assert.That(Texts, Has.Member(size));
        DataMgr.conAsset.MarkComplete();
        Press("back");
        Screen.GoToSetting();
        Assert.That(Texts, Has.No.Member(size));
    }

    [Test]
    public void A_selected_language_can_be_reset()
    {
        // After the reset, "all_ok" must lead straight back to the settings with language 0. A
        // question left open would add its name to the shown popups.
        Press("all_language 日本語 all_reset2 all_ok");
        Assert.That((ShownPopups, Global.iLanguage), Is.EqualTo(("goPopupSettings", 0)), "keeping the current language needs no confirmation");
    }

    /// <summary>These buttons exist only if the server's owner has entered web pages and a mail address.</summary>
    [Test]
    public void Links_open_their_pages()
    {
        var (usualOpen, lastAddress) = (Device.OpenAddress, "");
        // Records the address instead of opening it. Unescaping lets the table below spell
        // subjects with plain brackets and spaces.
        Device.OpenAddress = address =>
        {
            lastAddress = Uri.UnescapeDataString(address);
            return true;
        };
        var settings = Settings.Current;
        (settings.TermsPage, settings.PolicyPage, settings.NewsPage) = ("https://terms/", "https://policy/", "https://news/");
        (settings.ForumPage, settings.UpdatePage, settings.ContactAddress) = ("https://forum/", "https://update/", "help@lunavere");
        try
        {
            Assert.That(Texts, Does.Not.Contain(LocalizationText.GetText("setting_community")), "the home screen was built before the addresses were set");
            // Builds the home screen anew, as its community button depends on the addresses that
            // were there when it was built.
            OpenGameScreen();
            Assert.That(Texts, Does.Contain(LocalizationText.GetText("setting_community")));
            Screen.GoToSetting();
            foreach (var (buttons, address) in new[]
            {
                ("setting_community", "https://forum/"),
                ("setting_twitter", "https://news/"),
                ("setting_review rate_go", "https://update/"),
                ("setting_policy rules_agree", "https://terms/"),
                ("rules_policy", "https://policy/"),
                ("back setting_contact email_iap", "mailto:help@lunavere?subject=[Payment] "),
                ("email_opinion", "mailto:help@lunavere?subject=[Opinion] "),
                ("email_etc", "mailto:help@lunavere?subject=[Etc] "),
                ("email_game", "mailto:help@lunavere?subject=[Game] "),
            })
            {
                Press(buttons);
                // Only the start is compared, because the text of a mail follows its subject. The
                // address of the last row stays in lastAddress for the checks after the loop.
                Assert.That(lastAddress, Does.StartWith(address), buttons);
            }
            // The mail tells the support who writes and from which device; diubf is the player's code.
            foreach (var fact in new[] { Player.PlayerName, DataMgr.diubf, Device.Graphics.Name, Device.AdvertisingId, Global.GetGameVersion() })
                Assert.That(lastAddress, Does.Contain($": {fact}"));
            Assert.That(lastAddress, Does.Not.Contain(", ,"), "no fact is empty");
        }
        finally
        {
            // The opener and the addresses outlive this test, so they are reset even if an
            // assertion throws.
            Device.OpenAddress = usualOpen;
            settings.TermsPage = settings.PolicyPage = settings.NewsPage = settings.ForumPage = settings.UpdatePage = settings.ContactAddress = "";
        }
    }

    [Test]
    public void A_transfer_key_can_be_created_copied_and_pasted()
    {
        DataMgr.TransferOn = true;
        Press("setting_data");
        Screen.goPopupTransPW.Find<TextField>()!.Text = "lamp";
        Press("all_continue trans_copy");
        Assert.That(ShownPopups, Is.EqualTo("goPopupSettings goPopupTransKey"));
        Press("back setting_account login_dataload trans_paste");
        // The fields come in the order of the tree: first the key, then the password.
        TextField[] fields = [.. Screen.goPopupDataLoad.Tree().OfType<TextField>()];
        var (key, password) = (fields[0], fields[1]);
        Assert.That(key.Text.Split('-'), Has.Length.EqualTo(4).And.All.Length.EqualTo(4), "the pasted key has four groups of four signs");
        // The spaces around the password must be gone after "all_ok", as the check below expects
        // "lamp".
        password.Text = " lamp ";
        Network.IsReachable = false;
        Press("all_ok");
        // The connection returns only after the press, so the first "all_ok" fails and the same
        // press then reaches the question.
        Network.IsReachable = true;
        Assert.That((ShownPopups, password.Text), Is.EqualTo(("goPopupDataLoad", "lamp")), "no confirmation is asked without a connection");
        Press("all_ok");
        Assert.That(ShownPopups, Is.EqualTo("goPopupDataLoad QzPp2Button"));
        Press("all_cancel back");
        // Creating the key is the one request expected: the attempt without a connection and the
        // cancelled question must send nothing.
        Assert.That((ShownPopups, TakeRequests()), Is.EqualTo(("", "/data/transfer/getkey")));
        Assert.That(Messages, Is.EqualTo(new[] { "trans_copyed", "msg_checknetwork" }.Select(LocalizationText.GetText)));
    }

    /// <summary>The first letter of each kind of sound (background music, effects, voices), or "-" if it is muted.</summary>
    static string AudibleSounds
    {
        get
        {
            const int Silence = -80; // decibels of a muted volume
            // Gives one sign for each volume in a fixed order, so muted voices alone read "b e -".
            // A volume of exactly -80 counts as muted.
            return string.Join(' ', new[] { "bgmvolume", "efmvolume", "voicevolume" }.Select(volume => Mixer.GetVolume(volume) > Silence ? volume[0] : '-'));
        }
    }

    [Test]
    public void Muted_sounds_stay_muted_after_a_restart()
    {
        // The presses add up: music off, voices off, music on again, effects off. That leaves "b -
        // -", which must also hold after the restart.
        foreach (var (key, audible) in new[] { ("setting_bgm", "- e v"), ("setting_voice", "- e -"), ("setting_bgm", "b e -"), ("setting_se", "b - -") })
        {
            var toggles = Screen.goPopupSettings.Tree().OfType<Toggle>();
            // A toggle is found by the key of a label beside it under the same parent.
            Click(toggles.Single(toggle => toggle.Parent!.Children.OfType<Label>().Any(label => label.Key == key)));
            Screen.GoToChar();
            Assert.That(AudibleSounds, Is.EqualTo(audible), key);
        }
        OpenGameScreen();
        Screen.GoToChar();
        Assert.That(AudibleSounds, Is.EqualTo("b - -"));
    }

    [Test]
    public void The_first_name_change_is_free_and_later_ones_need_a_confirmation()
    {
        // Closes the settings that OpenSettings opened, as this test starts from the player's
        // button.
        Screen.CloseAllPopup();
        var firstName = Player.PlayerName;
        Click(Screen.Tree().OfType<PlayerButton>().First(button => button.IsLive));
        // Backing out in the first row must not use up the free change, so "Velda" still costs
        // nothing and the diamonds stay at 500. The next change costs 100 and leaves 400. "Mi" is
        // too short: it sends no request and changes neither name nor diamonds.
        foreach (var (buttons, typedName, requests, diamondsAndName) in new[]
        {
            ("msg_change back back", "Velda", "", $"500 {firstName}"),
            ("msg_change all_ok", "Velda", "/info/setname", "500 Velda"),
            ("msg_change all_ok", "Velda II", "/info/setname", "400 VeldaII"), // names have no spaces
            ("msg_change back", "Mi", "", "400 VeldaII"),
        })
        {
            Click("op_changename");
            Assert.That(ShownPopups, Is.EqualTo("goPopupPlayerName"), "the name takes the place of the profile");
            Screen.goPopupPlayerName.Find<TextField>()!.Text = typedName;
            Press(buttons);
            Assert.That((TakeRequests(), $"{Player.GameDia} {Player.PlayerName}", ShownPopups), Is.EqualTo((requests, diamondsAndName, "goPopupOpInfo")), $"{typedName}: {buttons}");
        }
        // The short name in the last row is the only one that may cause a message.
        Assert.That(Messages, Is.EqualTo(new[] { LocalizationText.GetText("setname_short") }));
    }
}
