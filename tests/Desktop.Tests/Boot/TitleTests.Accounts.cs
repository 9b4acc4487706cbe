using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>Accounts at the title: which player's game opens.</summary>
public partial class TitleTests
{
    /// <summary>The server answers in two steps, and each can refuse.</summary>
    [TestCase("/transfer/setkey")]
    [TestCase("/info/play")]
    public void A_transfer_key_opens_the_game_of_another_device(string step)
    {
        Queue<int> codes = new([6, 9]);
        host.ReplaceReply = path => path.EndsWith(step) && codes.TryDequeue(out var code) ? Wrong($"{code}") : path.EndsWith("/transfer/setkey") ? Reply(new ErrorCodeMsg()) : null;
        Click("login_dataload");
        foreach (var (code, password, fault) in new[]
        {
            ("ABCD-EFGH-IJKL-MNO", "1234", "login_dataload_code"), (" ABCD-EFGH-IJKL-MNOP ", "123", "trans_passwordcor2"),
            ("ABCD-EFGH-IJKL-MNOP", " 1234 ", "trans_codepwcor"), ("ABCD-EFGH-IJKL-MNOP", "1234", "trans_used"), ("ABCDEFGHIJKLMNOP", "1234", ""),
        })
        {
            var fields = World.Root.Tree().OfType<TextField>().Where(field => field.IsLive).ToArray();
            (fields[0].Text, fields[1].Text) = (code, password);
            ClickIn<TransferWindow>("all_ok");
            if (fault is "" or "trans_codepwcor" or "trans_used")
                Click("all_continue");
            if (fault == "")
                break;
            Until(() => Texts.Contains(LocalizationText.GetText(fault)));
            Until(() => Services.SignIn.User == null);
            ClickIn<QzPp1Button>("all_ok");
        }
        Click("down_ok");
        UntilGame();
    }

    [Test]
    public void Progress_survives_a_logout_at_the_title()
    {
        Person = "mira";
        SignIn();
        PlayTo(stage: 30);
        CloseProgram();
        OpenProgram();
        SignOut();
        Person = "mira";
        SignIn();
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(30));

        void SignIn()
        {
            Click("all_login");
            Click("login_google");
            Until(() => Scenes.Current == "GameScene" || UiDriver.Find("down_ok") != null);
            if (UiDriver.Find("down_ok") != null)
                Click("down_ok");
            UntilGame();
        }
    }

    [Test]
    public void A_guest_keeps_his_progress_after_failed_sign_ins()
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        var name = DataMgr.playData.PlayerName;
        PlayTo(stage: 30);
        CloseProgram();

        OpenProgram();
        LoseSignIn(true);
        Click("all_ok");
        LoseSignIn(false);
        Click("login_dataload");
        foreach (var (field, text) in World.Root.Tree().OfType<TextField>().Where(field => field.IsLive).Zip(["ABCD-EFGH-IJKL-MNOP", "1234"]))
            field.Text = text;
        ClickIn<TransferWindow>("all_ok");
        Click("all_continue");
        Until(() => Texts.Contains(LocalizationText.GetText("trans_codepwcor")));
        ClickIn<QzPp1Button>("all_ok");
        for (var press = 0; press < 2; press++) // the text field takes the first
        {
            World.RunFrames(10);
            Input.Key(Keys.Escape);
            Input.Key(Keys.Escape, down: false);
        }
        World.RunFrames(1);
        Click("login_guest");
        UntilGame();
        Assert.That((DataMgr.playData.PlayerName, DataMgr.playData.Stage), Is.EqualTo((name, 30L)));
    }

    /// <summary>
    /// The device keeps one account. The next player must not inherit the guest's finished tutorials, but the device's music stays off. Only the server
    /// inside the program can open the guest's game again.
    /// </summary>
    [TestCase(false, "login_leave")]
    [TestCase(true, "login_stays")]
    public void A_guest_is_asked_before_another_account_replaces_his(bool isOwn, string question)
    {
        IsOwn = isOwn;
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        var guest = DataMgr.playData.PlayerName;
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Preferences.SetInt(Global.PREFS_BGMMute, 1);
        CloseProgram();

        OpenProgram();
        LoseSignIn(true);
        Click("all_ok");
        Assert.That(Mixer.Get("bgmvolume"), Is.EqualTo(-80), "the music stays muted on the title screen");
        LoseSignIn(false);
        Person = "mira";
        Click("all_login");
        Click("login_google");
        Until(() => Texts.Contains(LocalizationText.GetText(question)));
        Click("all_continue");
        UntilGame();
        Assert.That((Preferences.Has(Global.PREFS_Tutorial5), Preferences.GetInt(Global.PREFS_BGMMute), DataMgr.playData.PlayerName == guest), Is.EqualTo((false, 1, false)));
        CloseProgram();

        OpenProgram();
        SignOut();
        Click("login_guest");
        UntilGame();
        Assert.That(DataMgr.playData.PlayerName == guest, Is.EqualTo(isOwn));
    }

    void SignOut()
    {
        Click("setting_logout");
        Click("all_continue");
        Click("all_ok");
        Until(() => World.IsOver);
        CloseProgram();
        OpenProgram();
    }

    [TestCase("/info/constant")]
    [TestCase("/info/play")]
    [TestCase("/mail/readall")]
    [TestCase(Global.URL_CharAchRefreshAll, Description = "when the server would hear next what was played here")]
    public void The_start_ends_with_a_logout_when_another_device_plays(string step)
    {
        Click("login_guest");
        Click("down_ok");
        UntilGame();
        PlayTo(stage: 30);
        CloseProgram();
        OpenProgram();
        host.ReplaceReply = path => !path.EndsWith(step) ? null : step == Global.URL_CharAchRefreshAll ? Reply(new ReqError { errors = new() { code = 4 } }) : Wrong("4");
        Click("login_start");
        Until(() => Texts.Contains(LocalizationText.GetText("error_multicon")));
        Click("all_ok");
        Until(() => Texts.Contains(LocalizationText.GetText("msg_logoutfinish")));
        Assert.That((Scenes.Current, Services.SignIn.User), Is.EqualTo(("LogoutScene", (SignInUser?)null)));
        Click("all_ok");
        Until(() => World.IsOver);
    }

    [TestCase(false)]
    [TestCase(true, Description = "with the back key")]
    public void A_sign_in_in_the_browser_can_be_cancelled(bool isKey)
    {
        Person = "mira";
        Device.Open = _ => true;
        Click("all_login");
        Click("login_google");
        Until(() => Texts.Contains(LocalizationText.GetText("signin_browser")));
        World.RunFrames(10);
        if (isKey)
        {
            Input.Key(Keys.Escape);
            Input.Key(Keys.Escape, down: false);
        }
        else
            Input.Tap(World.Root.Tree().OfType<QzPp1Button>().Last(dialog => dialog.IsLive).Tree().OfType<Button>().Last()); // above the cover
        Until(() => Texts.Contains(LocalizationText.GetText("error_login_cancel_user")));
        Assert.That(Texts, Has.None.EqualTo(LocalizationText.GetText("signin_browser")));
        Click("all_ok");
        Click("login_guest");
        Click("down_ok");
    }

    /// <summary>The player must read the game's own text, not the provider's technical message.</summary>
    [Test]
    public void A_guest_can_start_after_a_failed_provider_sign_in()
    {
        Person = "mira";
        Click("all_login");
        Until(() => UiDriver.Find("login_google") != null);
        DropProviders();
        Click("login_google");
        Until(() => Texts.Contains(LocalizationText.GetText("error_login_fail_a", LocalizationText.GetText("msg_loginerror"))));
        Click("all_ok");
        Click("login_guest");
        Click("down_ok");
    }
}
