using Engine;

namespace Game.Tests.Boot;

/// <summary>Account functions of the settings, with a server that refuses some requests.</summary>
public class AccountTests : Online
{
    const string Linked = """{"userId":"","refresh":"","token":"","expires":"","error":""}""";

    SettingsMgr settings = null!;

    [SetUp]
    public void Open()
    {
        DataMgr.playData = new() { PlayerName = "Aurelia" };
        DataMgr.SignInGoogle = DataMgr.SignInFacebook = false;
        Services.SignIn = new ServerSignIn(Global.PRE_URL) { Keys = new Dictionary<string, string> { ["google"] = "", ["facebook"] = "" } };
        Preferences.SetText("signin.id", "user");
        settings = World.Root.Add(new SettingsMgr());
        World.RunFrames(1);
    }

    [TearDown]
    public void GiveBack()
    {
        Services.SignIn = new ServerSignIn("");
        DataMgr.SignInGoogle = DataMgr.SignInFacebook = false;
    }

    /// <summary>Lets time pass until the condition holds, including all pauses between retries.</summary>
    static void Outlast(Func<bool> condition) => Wait(() =>
    {
        Pass(0.1);
        return condition();
    });

    void Load(string code, string password)
    {
        settings.OpenDataLoad();
        var window = settings.goPpDataLoad;
        foreach (var (field, text) in window.Children.OfType<TextField>().Zip([code, password]))
            field.Text = text;
        window.Children.OfType<Button>().Single(button => button.Key == "all_ok").Click();
    }

    void Press(int provider) => settings.arBtnAccount[provider].Children.OfType<Button>().Single().Click();

    [Test]
    public void An_account_is_linked_only_after_the_server_confirmed_it()
    {
        ReplyPlain(Linked);
        Reply(new ErrorCodeMsg { code = 3 });
        Reply(new ErrorCodeMsg());
        Press(1);
        Wait(() => Asked.Count == 2);
        Assert.That(CoverMgr.IsCoverOn(), Is.True);
        Outlast(() => Messages.Count == 1);
        Assert.That((Messages.Single(), CoverMgr.IsCoverOn(), DataMgr.SignInFacebook, settings.lblAccount.Key), Is.EqualTo(("msg_linksucc", false, true, "setting_guest")));
        Outlast(() => settings.lblAccount.Key == "login_facebook");
        Press(0);
        Assert.That(Asked, Has.Count.EqualTo(3), "a linked account isn't linked again");
    }

    [TestCase("This credential is already associated with a different user account", "error_multilink")]
    [TestCase("The lamp is out", "msg_linkerror")]
    public void A_link_that_fails_says_why_and_can_be_tried_again(string error, string text)
    {
        ReplyPlain(Linked.Replace("\"error\":\"\"", $"\"error\":\"{error}\""));
        Press(0);
        Outlast(() => Messages.Count == 1);
        Assert.That((Messages[0], DataMgr.SignInGoogle, CoverMgr.IsCoverOn()), Is.EqualTo((text, false, false)));
    }

    [TestCase(0, "signin_failed")]
    [TestCase(1, "Auth Error: signin_failed")]
    public void The_error_message_of_a_provider_is_shown(int provider, string text)
    {
        Services.SignIn = new ServerSignIn(Global.PRE_URL);
        Press(provider);
        Outlast(() => Messages.Count == 1);
        Assert.That(Messages[0], Is.EqualTo(text));
    }

    [TestCase(" \u3000 ", "setname_con1")]
    [TestCase("a b c", "setname_short")]
    [TestCase("seventeen letters", null, Description = "sixteen without the blank")]
    [TestCase("등불등불등불등불등", "setname_long")]
    [TestCase("등 불", null)]
    [TestCase("Aurelia", "error_applied")]
    public void Invalid_names_are_refused(string typed, string? fault)
    {
        settings.inputPlayerName.Text = typed;
        settings.SavePlayerName();
        Assert.That(Messages, Is.EqualTo(fault == null ? [] : new[] { fault }));
    }

    [TestCase(0, null, "Velda", 1)]
    [TestCase(6, "setname_wrong", "Aurelia", 0)]
    [TestCase(9, "error_unusablename", "Aurelia", 0)]
    public void The_server_decides_about_a_new_name(int code, string? text, string name, int changes)
    {
        if (code == 0)
            Reply(new jGoodsData());
        else
            Refuse(code);
        settings.inputPlayerName.Text = "Velda";
        settings.SavePlayerNameConfirm();
        Wait(() => !CoverMgr.IsCoverOn());
        Assert.That((DataMgr.playData.PlayerName, DataMgr.playData.NameChange, Messages.FirstOrDefault()), Is.EqualTo((name, changes, text)));
    }

    [Test]
    public void A_transfer_key_is_shown_with_its_password_and_copied()
    {
        Reply(new jIdDescBody { strDesc = "" });
        Reply(new jIdDescBody { strDesc = "K7QM-22XA-P9RD-41WZ" });
        settings.inputTransferPW.Text = "abc";
        settings.SubmitTransferPW();
        Assert.That((Messages.Single(), Asked.Count), Is.EqualTo(("trans_passwordcor", 0)));
        settings.inputTransferPW.Text = " lamp ";
        settings.SubmitTransferPW();
        Wait(() => Asked.Count == 1);
        Assert.That((Clock.Scale, CoverMgr.IsCoverOn()), Is.EqualTo((0f, true)));
        Outlast(() => !CoverMgr.IsCoverOn());
        Assert.That((settings.lblTransKey.Text, settings.lblTransKeyPW.Text, Device.Clipboard, Clock.Scale > 0), Is.EqualTo(("K7QM-22XA-P9RD-41WZ", "lamp", "K7QM-22XA-P9RD-41WZ", true)));
        Assert.That(Asked[0][Asked[0].IndexOf('{')..], Is.EqualTo(Asked[1][Asked[1].IndexOf('{')..]), "the server recognizes a repeated upload by its bytes");
    }

    [TestCase("", "", "login_dataload_code")]
    [TestCase("K7QM 22XA P9RD 41WZ", "lamp", "login_dataload_code")]
    [TestCase("K7QM-22XA-P9RD-41WZ", "lam", "trans_passwordcor2")]
    public void An_invalid_transfer_key_isnt_sent(string code, string password, string text)
    {
        Load(code, password);
        Assert.That((Messages.Single(), CoverMgr.IsCoverOn()), Is.EqualTo((text, false)));
    }

    [TestCase(6, 1, "trans_codepwcor")]
    [TestCase(9, 1, "trans_used")]
    [TestCase(4, 3, "msg_network", Description = "no code ends the game here")]
    public void A_refused_transfer_key_changes_nothing(int code, int times, string text)
    {
        ReplyPlain(Linked.Replace("\"token\":\"\"", "\"token\":\"new\""));
        Reply(new jIdDescBody { strDesc = "" }); // the answer to the upload, which comes first
        for (var i = 0; i < times; i++)
            Refuse(code);
        (DataMgr.bLoad, DataMgr.charDataList, DataMgr.questDataList) = (true, [], []);
        Load("K7QM-22XA-P9RD-41WZ", "lamp");
        Assert.That(Asked, Is.Empty, "the player has to agree first");
        settings.Run(settings.LoadByCode());
        Outlast(() => Messages.Count == 1);
        World.RunFrames(1);
        Assert.That((Messages[0], DataMgr.bLoad, CoverMgr.IsCoverOn(), Clock.Scale > 0), Is.EqualTo((text, true, false, true)));
        Assert.That(Asked[1], Does.Contain(" new "), "the request has the new token");
    }

    [Test]
    public void Only_the_exact_word_deletes_an_account()
    {
        settings.inputDelete.Text = "delete_text ";
        settings.BtnDeleteAccount();
        Assert.That(Messages, Is.EqualTo(new[] { "delete_notext" }));
        for (var i = 0; i < 3; i++)
            Refuse(1);
        settings.inputDelete.Text = "delete_text";
        settings.BtnDeleteAccount();
        Outlast(() => Messages.Count == 2);
        Assert.That((Messages[1], Services.SignIn.User != null, Clock.Scale > 0), Is.EqualTo(("msg_network", true, true)));
    }
}
