/*
 * Checks the settings page's account functions: linking a provider, renaming the player, moving
 * the account by a key, and deleting it. Each test queues the server's replies in the order in
 * which the game will ask, acts on the page, and lets time pass until a message, a request or the
 * end of the cover shows that the game is done. It then compares messages, sent requests and
 * player data. Messages are compared by their text keys. Flags and services are static, so Open
 * sets them before the page is created and Restore puts them back.
 */
using Engine;
using static Game.eErrorCode;

namespace Game.Tests.Boot;

/// <summary>Account functions of the settings, with a server that refuses some requests.</summary>
public class AccountTests : OnlineTests
{
    /// <summary>Indexes of the providers on the page.</summary>
    const int Google = 0, Facebook = 1;

    SettingsMgr settings = null!;

    /// <summary>
    /// Builds the sign-in server's reply: an empty error means success, and a token is given where
    /// a test looks for it in later requests.
    /// </summary>
    static string SignInReply(string token = "", string error = "")
        => $$"""{"userId":"","refresh":"","token":"{{token}}","expires":"","error":"{{error}}"}""";

    [SetUp]
    public void Open()
    {
        DataMgr.playData = new() { PlayerName = "Aurelia" };
        DataMgr.SignInGoogle = DataMgr.SignInFacebook = false;
        // With an older key for each provider, no browser has to ask them.
        Services.SignIn = new ServerSignIn(Global.PRE_URL) { LegacyKeys = new Dictionary<string, string> { ["google"] = "", ["facebook"] = "" } };
        Preferences.SetText("signin.id", "user");
        settings = World.Root.Add(new SettingsMgr());
        // Lets the new page run its first frame before a test touches its fields and buttons.
        World.RunFrames(1);
    }

    [TearDown]
    public void Restore()
    {
        Services.SignIn = new ServerSignIn("");
        DataMgr.SignInGoogle = DataMgr.SignInFacebook = false;
    }

    /// <summary>Enters the key of another account and presses the button that loads it.</summary>
    void EnterTransferKey(string code, string password)
    {
        settings.OpenDataLoad();
        var window = settings.goPpDataLoad;
        // Pairs the fields with the texts by their order in the window: the code first, then the
        // password.
        foreach (var (field, text) in window.Children.OfType<TextField>().Zip([code, password]))
            field.Text = text;
        window.Children.OfType<Button>().Single(button => button.Key == "all_ok").Click();
    }

    void PressLink(int provider) => settings.arBtnAccount[provider].Children.OfType<Button>().Single().Click();

    [Test]
    public void An_account_is_linked_only_after_the_server_confirmed_it()
    {
        // Replies are used up in order: the first answers the sign-in server's part of the link,
        // the next two the game server's.
        PreparePlainReply(SignInReply());
        PrepareReply(new ErrorCodeMsg { code = 3 }); // the game server hasn't noted the link, so it is told again
        PrepareReply(new ErrorCodeMsg());
        PressLink(Facebook);
        WaitUntil(() => Requests.Count == 2);
        // The second request has been sent but the link isn't finished, so the player must not be
        // able to press anything yet.
        Assert.That(CoverMgr.IsCoverOn());
        PassTimeUntil(() => Messages.Count == 1);
        Assert.That(Messages.Single(), Is.EqualTo("msg_linksucc"));
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
        Assert.That(DataMgr.SignInFacebook);
        Assert.That(settings.lblProvider.Key, Is.EqualTo("setting_guest"), "the page waits for the game server");
        // The label changes once the third request, the repeated note to the game server, has
        // succeeded.
        PassTimeUntil(() => settings.lblProvider.Key == "login_facebook");
        PressLink(Google);
        PassTimeUntil(() => !CoverMgr.IsCoverOn()); // a second link would cover the screen until its requests are answered
        // The three requests are those of the first link; pressing the other provider has sent
        // nothing.
        Assert.That(Requests, Has.Count.EqualTo(3), "an account is linked with one provider only");
    }

    [TestCase("This credential is already associated with a different user account", "error_multilink")]
    [TestCase("The lamp is out", "msg_linkerror")]
    public void A_link_that_fails_says_why_and_can_be_tried_again(string error, string text)
    {
        // The second round shows that a failure leaves no state behind that would block the button
        // or keep the cover up.
        for (var attempt = 1; attempt <= 2; attempt++)
        {
            PreparePlainReply(SignInReply(error: error));
            PressLink(Google);
            PassTimeUntil(() => Messages.Count == attempt);
            Assert.That(Messages[^1], Is.EqualTo(text));
            Assert.That(DataMgr.SignInGoogle, Is.False);
            Assert.That(CoverMgr.IsCoverOn(), Is.False);
        }
    }

    [TestCase(Google, "signin_failed")]
    [TestCase(Facebook, "Auth Error: signin_failed")]
    public void The_error_message_of_a_provider_is_shown(int provider, string text)
    {
        // Replaces the service from Open by one without older keys, so that the link fails before
        // any reply is needed. Both providers report the same error, but the page puts a prefix
        // before Facebook's.
        Services.SignIn = new ServerSignIn(Global.PRE_URL); // doesn't know how to ask the providers
        PressLink(provider);
        PassTimeUntil(() => Messages.Count == 1);
        Assert.That(Messages[0], Is.EqualTo(text));
    }

    /// <summary>
    /// Blanks don't count, and Korean letters count twice: nine of them make 18, which is over 16,
    /// while two make 4, which is enough. "a b c" has just 3.
    /// </summary>
    [TestCase(" \u3000 ", "setname_con1")]
    [TestCase("a b c", "setname_short")]
    [TestCase("seventeen letters", null, TestName = "sixteen letters without the blank are allowed")]
    [TestCase("등불등불등불등불등", "setname_long", TestName = "each Korean letter counts as two of the sixteen")]
    [TestCase("등 불", null)]
    [TestCase("Aurelia", "error_applied", TestName = "the name that the player already has")]
    public void Invalid_names_are_refused(string name, string? message)
    {
        settings.inputPlayerName.Text = name;
        settings.SavePlayerName();
        // A null message stands for a valid name, for which no message at all may appear.
        Assert.That(Messages, Is.EqualTo(message == null ? [] : new[] { message }));
    }

    [TestCase(NONE, null, "Velda")]
    [TestCase(ERROR_503_INVALID_REQUEST, "setname_wrong", "Aurelia")]
    [TestCase(ERROR_503_INVALID_DATA, "error_unusablename", "Aurelia")]
    public void The_server_decides_about_a_new_name(eErrorCode code, string? message, string nameAfterwards)
    {
        // The page must accept the name on a successful reply and tell the two refusals apart by
        // their codes.
        if (code == NONE)
            PrepareReply(new jGoodsData());
        else
            PrepareRefusal(code);
        settings.inputPlayerName.Text = "Velda";
        settings.SavePlayerNameConfirm();
        WaitUntil(() => !CoverMgr.IsCoverOn());
        Assert.That(Messages.FirstOrDefault(), Is.EqualTo(message));
        // The player keeps the old name until the server agrees, so a refusal must leave both the
        // name and the number of changes as they were.
        Assert.That(DataMgr.playData.PlayerName, Is.EqualTo(nameAfterwards));
        Assert.That(DataMgr.playData.NameChange, Is.EqualTo(code == NONE ? 1 : 0), "the number of changes");
    }

    [Test]
    public void A_transfer_key_is_shown_with_its_password_and_copied()
    {
        settings.inputTransferPW.Text = "abc";
        settings.SubmitTransferPW();
        Assert.That(Messages.Single(), Is.EqualTo("trans_passwordcor"), "it needs four letters");
        Assert.That(Requests, Is.Empty);

        // An empty key counts as a failed try even though the reply itself is no error.
        PrepareReply(new jIdDescBody { strDesc = "" }); // has no key, so the game asks again
        PrepareReply(new jIdDescBody { strDesc = "K7QM-22XA-P9RD-41WZ" });
        // The blanks around the password are cut off before it is checked and shown, so four
        // letters remain.
        settings.inputTransferPW.Text = " lamp ";
        settings.SubmitTransferPW();
        WaitUntil(() => Requests.Count == 1);
        // Checked between the first request and its repetition, while the game still waits for a
        // key.
        Assert.That(Clock.Scale, Is.Zero, "the game is paused meanwhile");
        Assert.That(CoverMgr.IsCoverOn());
        PassTimeUntil(() => !CoverMgr.IsCoverOn());
        Assert.That(Clock.Scale, Is.GreaterThan(0));
        Assert.That((settings.lblTransKey.Text, settings.lblTransKeyPW.Text), Is.EqualTo(("K7QM-22XA-P9RD-41WZ", "lamp")));
        Assert.That(Device.Clipboard, Is.EqualTo("K7QM-22XA-P9RD-41WZ"));
        Assert.That(BodyOf(Requests[0]), Is.EqualTo(BodyOf(Requests[1])), "the server recognizes a repeated upload by its bytes");

        // Drops everything before the JSON, so that differing headers don't matter to the
        // comparison.
        static string BodyOf(string request) => request[request.IndexOf('{')..];
    }

    /// <summary>
    /// The code is checked before the password, as the first case shows, where both are empty.
    /// Blanks instead of hyphens make a code invalid, and three letters are too few for a password.
    /// </summary>
    [TestCase("", "", "login_dataload_code")]
    [TestCase("K7QM 22XA P9RD 41WZ", "lamp", "login_dataload_code")]
    [TestCase("K7QM-22XA-P9RD-41WZ", "lam", "trans_passwordcor2")]
    public void An_invalid_transfer_key_isnt_sent(string code, string password, string message)
    {
        EnterTransferKey(code, password);
        Assert.That(Messages.Single(), Is.EqualTo(message));
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
    }

    /// <param name="tries">How often the game asks.</param>
    [TestCase(ERROR_503_INVALID_REQUEST, 1, "trans_codepwcor")]
    [TestCase(ERROR_503_INVALID_DATA, 1, "trans_used")]
    [TestCase(ERROR_503_FORBIDDEN_MULTI_CONNECTIONS, 3, "msg_network", TestName = "An error that otherwise ends the game is only retried and reported")]
    public void A_refused_transfer_key_changes_nothing(eErrorCode code, int tries, string message)
    {
        // The order of the replies follows the requests: sign-in, upload of the player's own
        // state, then the key, which is refused as often as the game tries.
        PreparePlainReply(SignInReply(token: "new"));
        PrepareReply(new ErrorCodeMsg()); // to the upload of the player's own state, which is sent before the key
        for (var i = 0; i < tries; i++)
            PrepareRefusal(code);
        // An account has to count as loaded here, because its state is uploaded first and the test
        // checks at the end that it is still there.
        DataMgr.bLoad = true;
        (DataMgr.charDataList, DataMgr.questDataList) = ([], []);
        EnterTransferKey("K7QM-22XA-P9RD-41WZ", "lamp");
        Assert.That(Requests, Is.Empty, "the player has to agree first");
        // Starts directly what the player's consent would start, as the button has only opened the
        // question.
        settings.Run(settings.LoadByCode());
        PassTimeUntil(() => Messages.Count == 1);
        World.RunFrames(1);
        Assert.That(Messages[0], Is.EqualTo(message));
        Assert.That(DataMgr.bLoad, "the player's own account is still loaded");
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
        Assert.That(Clock.Scale, Is.GreaterThan(0));
        // The second request, the upload, must already carry the token from the sign-in reply and
        // not an older one.
        Assert.That(Requests[1], Does.Contain(" new "), "the request has the new token");
    }

    [Test]
    public void A_deletion_needs_the_exact_word_and_the_servers_consent()
    {
        // The blank at the end already makes the word wrong: unlike the transfer password, this
        // input isn't trimmed.
        settings.inputDelete.Text = "delete_text ";
        settings.BtnDeleteAccount();
        Assert.That(Messages, Is.EqualTo(new[] { "delete_notext" }));
        // The game asks three times before it gives up, so each try needs a refusal of its own.
        const int Tries = 3;
        for (var i = 0; i < Tries; i++)
            PrepareRefusal(ERROR_503_GENERAL);
        settings.inputDelete.Text = "delete_text";
        settings.BtnDeleteAccount();
        PassTimeUntil(() => Messages.Count == 2);
        Assert.That(Messages[1], Is.EqualTo("msg_network"));
        // After a failed deletion the player must still be signed in and the game must run on, as
        // the account still exists.
        Assert.That(Services.SignIn.User, Is.Not.Null);
        Assert.That(Clock.Scale, Is.GreaterThan(0));
    }
}
