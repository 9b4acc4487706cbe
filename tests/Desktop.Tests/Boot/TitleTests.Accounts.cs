/*
 * Plays sign-ins, transfer keys, logouts and refusals at the title and checks whose game opens
 * afterwards, mostly by player name and stage. The tests press the game's buttons by text key and
 * wait for the texts that follow. Where the server has to misbehave, `host.ReplaceReply` is asked
 * with the path: a returned reply takes the place of the host's own, and null lets the host
 * answer. CloseProgram followed by OpenProgram stands for a restart on the same device, so what
 * the next start shows must come from what was stored. SignOut brings its own restart with it.
 */
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>Accounts at the title: which player's game opens.</summary>
public partial class TitleTests
{
    /// <summary>The server answers in two steps, and each can refuse.</summary>
    [TestCase("/transfer/setkey")]
    [TestCase("/info/play")]
    public void After_refused_transfer_keys_another_one_can_be_entered(string step)
    {
        // The replies to the first two keys that reach the server.
        Queue<eErrorCode> errorCodes = new([eErrorCode.ERROR_503_INVALID_REQUEST, eErrorCode.ERROR_503_INVALID_DATA]);
        // In the "/info/play" case the key itself is accepted and the refusal comes one request
        // later; in the "/transfer/setkey" case the key is refused at once. Both must show the
        // player the same texts.
        host.ReplaceReply = path =>
        {
            // The path is compared first, so requests for other paths take no code from the queue.
            // Once both codes are used up, the third key gets through.
            if (path.EndsWith(step) && errorCodes.TryDequeue(out var code))
                return WrongReply($"{code}");
            return path.EndsWith("/transfer/setkey") ? Reply(new ErrorCodeMsg()) : null; // any other key is accepted
        };
        Click("login_dataload");
        // This entry and the next are refused before the all_continue question, so neither uses up
        // a code. The next one also shows that spaces around a key don't count, as it is the
        // password that is faulted.
        EnterKey("ABCD-EFGH-IJKL-MNO", "1234"); // a letter is missing
        ExpectFault("login_dataload_code");
        EnterKey(" ABCD-EFGH-IJKL-MNOP ", "123"); // the password is too short
        ExpectFault("trans_passwordcor2");
        // The first code from the queue, ERROR_503_INVALID_REQUEST, comes back as trans_codepwcor;
        // the second, ERROR_503_INVALID_DATA, as trans_used. The last key is accepted without its
        // hyphens.
        EnterKey("ABCD-EFGH-IJKL-MNOP", " 1234 ");
        Click("all_continue");
        ExpectFault("trans_codepwcor");
        EnterKey("ABCD-EFGH-IJKL-MNOP", "1234");
        Click("all_continue");
        ExpectFault("trans_used");
        EnterKey("ABCDEFGHIJKLMNOP", "1234");
        Click("all_continue");
        Click("down_ok");
        UntilGame();

        static void ExpectFault(string message)
        {
            UntilShown(message);
            // A refusal must leave nobody signed in. The dialog is closed only after that, so the
            // next key starts from a clean state.
            Until(() => Services.SignIn.User == null);
            ClickIn<QzPp1Button>("all_ok");
        }
    }

    /// <summary>
    /// Needs an open transfer window. Takes the live text fields in the order of the tree, the
    /// first for the key and the second for the password; with fewer than two the indexing throws.
    /// </summary>
    static void EnterKey(string key, string password)
    {
        var fields = World.Root.Tree().OfType<TextField>().Where(field => field.IsLive).ToArray();
        (fields[0].Text, fields[1].Text) = (key, password);
        ClickIn<TransferWindow>("all_ok");
    }

    [Test]
    public void Progress_survives_a_logout_at_the_title()
    {
        EnterWithAccount("mira");
        PlayTo(stage: 30);
        CloseProgram();
        OpenProgram();
        SignOut();
        EnterWithAccount("mira");
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(30));
    }

    [Test]
    public void A_guest_keeps_his_progress_after_failed_sign_ins()
    {
        // The name is remembered because a newly created guest would also be let in; name and
        // stage together show that it is the old one.
        EnterAsGuest();
        var name = DataMgr.playData.PlayerName;
        PlayTo(stage: 30);
        CloseProgram();

        OpenProgram();
        OpenChoiceOfAccounts();
        Click("login_dataload");
        // No reply is replaced here: the host itself refuses this key.
        EnterKey("ABCD-EFGH-IJKL-MNOP", "1234");
        Click("all_continue");
        UntilShown("trans_codepwcor");
        ClickIn<QzPp1Button>("all_ok");
        for (var press = 0; press < 2; press++) // the text field takes the first
        {
            // The frames let the closing dialog or the previous key press take effect before
            // Escape is pressed again.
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
    public void A_guest_is_asked_before_another_account_replaces_his(bool isOwnServer, string question)
    {
        SetOwnServer(isOwnServer);
        EnterAsGuest();
        var guest = DataMgr.playData.PlayerName;
        // One setting belongs to the player and the other to the device. After the change of
        // account the first must be gone and the second must still be 1.
        Preferences.SetInt(Global.PREFS_Tutorial5, 1);
        Preferences.SetInt(Global.PREFS_BGMMute, 1);
        CloseProgram();

        OpenProgram();
        OpenChoiceOfAccounts();
        Assert.That(Mixer.GetVolume("bgmvolume"), Is.EqualTo(-80), "the music stays muted on the title screen");
        OfferSignInAs("mira");
        Click("all_login");
        Click("login_google");
        UntilShown(question);
        Click("all_continue");
        UntilGame();
        Assert.That(DataMgr.playData.PlayerName, Is.Not.EqualTo(guest));
        Assert.That((Preferences.Has(Global.PREFS_Tutorial5), Preferences.GetInt(Global.PREFS_BGMMute)), Is.EqualTo((false, 1)));
        CloseProgram();

        OpenProgram();
        SignOut();
        Click("login_guest");
        UntilGame();
        // Checks both directions at once: with the own server the same name must return, and
        // otherwise the name must differ.
        Assert.That(DataMgr.playData.PlayerName == guest, Is.EqualTo(isOwnServer));
    }

    /// <summary>
    /// Needs the title of a program with a signed-in account. The logout ends the program, so this
    /// waits for the quit and starts it again; callers go on at the title without calling
    /// OpenProgram.
    /// </summary>
    void SignOut()
    {
        Click("setting_logout");
        Click("all_continue");
        Click("all_ok");
        Until(() => World.IsQuitting);
        CloseProgram();
        OpenProgram();
    }

    [TestCase("/info/constant")]
    [TestCase("/info/play")]
    [TestCase("/mail/readall")]
    [TestCase(Global.URL_CharAchRefreshAll, Description = "the last request before the game uploads its newer progress")]
    public void The_start_ends_with_a_logout_when_another_device_plays(string step)
    {
        EnterAsGuest();
        // Gives the device progress that the server doesn't have yet, so that the start has
        // something to upload after its last request.
        PlayTo(stage: 30);
        CloseProgram();
        OpenProgram();
        const eErrorCode OtherDevicePlays = eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS;
        var refusal = step == Global.URL_CharAchRefreshAll
            ? Reply(new ReqError { errors = new() { code = (int)OtherDevicePlays } }) // the reply to this request is encoded also if it is an error
            : WrongReply($"{OtherDevicePlays}");
        // The refusal is repeated for as long as the game asks, so trying again can't get past it.
        host.ReplaceReply = path => path.EndsWith(step) ? refusal : null;
        Click("login_start");
        UntilShown("error_multicon");
        Click("all_ok");
        UntilShown("msg_logoutfinish");
        Assert.That((Scenes.Current, Services.SignIn.User), Is.EqualTo(("LogoutScene", (SignInUser?)null)));
        Click("all_ok");
        Until(() => World.IsQuitting);
    }

    [TestCase(false)]
    [TestCase(true, Description = "with the back key")]
    public void A_sign_in_in_the_browser_can_be_cancelled(bool withBackKey)
    {
        OfferSignInAs("mira");
        // With true the game takes the browser as open and goes on waiting, so that only the
        // player can end the sign-in.
        Device.OpenAddress = _ => true; // the browser opens, but nobody signs in there
        Click("all_login");
        Click("login_google");
        UntilShown("signin_browser");
        World.RunFrames(10);
        if (withBackKey)
        {
            Input.Key(Keys.Escape);
            Input.Key(Keys.Escape, down: false);
        }
        else
        {
            // The last live dialog in the tree is the one on top, and its last button is the one
            // that cancels.
            var dialog = World.Root.Tree().OfType<QzPp1Button>().Last(dialog => dialog.IsLive);
            Input.Tap(dialog.Tree().OfType<Button>().Last()); // lies above the cover, for which Click would wait
        }
        UntilShown("error_login_cancel_user");
        Assert.That(Texts, Has.None.EqualTo(LocalizationText.GetText("signin_browser")));
        Click("all_ok");
        // The title must still be usable: a guest gets as far as the question about the download.
        Click("login_guest");
        Click("down_ok");
    }

    /// <summary>The player must read the game's own text, not the provider's technical message.</summary>
    [Test]
    public void A_guest_can_start_after_a_failed_provider_sign_in()
    {
        OfferSignInAs("mira");
        Click("all_login");
        // The providers may go only once the button is there, as the press on it is what has to
        // fail.
        Until(() => UiDriver.Find("login_google") != null);
        RemoveProviders();
        Click("login_google");
        // Compares the whole text, with the game's own reason filled in, so a provider's message
        // in its place would not match.
        Until(() => Texts.Contains(LocalizationText.GetText("error_login_fail_a", LocalizationText.GetText("msg_loginerror"))));
        Click("all_ok");
        Click("login_guest");
        Click("down_ok");
    }
}
