/*
 * Plays through linking, logout, deletion, renaming, downloads and the move to another device as a
 * player would: the tests click buttons by name, wait for a message, restart the program and then
 * read the state in DataMgr. The setup leaves each test in the game as a guest with only the
 * necessary downloads. The host plays the network: ReplaceReply puts a made-up answer in place of
 * the real one, or lets a request through by returning null, and RequestedPaths records what was
 * asked for. Many actions end the program, so a restart has to follow before the result can be
 * seen.
 */
using System.Collections.Concurrent;
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>What players do with their account in the game's settings.</summary>
public class AccountTests : Journey
{
    protected override Node MakeGame() => GameScene.Make();

    /// <summary>
    /// Runs before each test, and is called again where a test begins on a second device. As it
    /// takes only the necessary files, "ani/a" is still absent afterwards.
    /// </summary>
    [SetUp]
    public void EnterWithNecessaryDownloads()
    {
        Click("login_guest");
        Click("down_necessary");
        Click("down_ok");
        UntilGame();
    }

    /// <summary>
    /// The buttons are clicked in the given order, so each must be on the screen once the one
    /// before it was clicked. Without buttons this only opens the settings.
    /// </summary>
    static void PressInSettings(params string[] buttons)
    {
        GameUIMgr.curMgr!.OpenPopupSettings();
        foreach (var button in buttons)
            Click(button);
    }

    /// <summary>
    /// Counts only the live text fields, in the order of the tree, and throws if there are too few.
    /// In the transfer window 0 is the key and 1 the password.
    /// </summary>
    static void EnterText(string text, int field = 0)
        => World.Root.Tree().OfType<TextField>().Where(input => input.IsLive).ElementAt(field).Text = text;

    /// <summary>Closes the last dialog, which ends the program, and starts it again.</summary>
    void ConfirmEnd()
    {
        Click("all_ok");
        RestartAfterEnd();
    }

    /// <summary>
    /// Waits until the game itself asks to quit, so a test fails if an action that should end the
    /// program doesn't. ConfirmEnd first clicks the last dialog away; a change of language has none
    /// and comes here directly.
    /// </summary>
    void RestartAfterEnd()
    {
        Until(() => World.IsQuitting);
        CloseProgram();
        OpenProgram();
    }

    /// <summary>
    /// Sets values that a new player can't have, so lost progress is noticed. The gold is too large
    /// for a signed 64-bit number, which also shows that no digits are lost on the way. The level
    /// is passed on to be saved, while gold and stage are only set in memory.
    /// </summary>
    static void MakeProgress()
    {
        (DataMgr.playData.GameGold, DataMgr.playData.Stage) = (new BigInteger("12345678901234567890"), 42);
        DataMgr.charDataList[0].Level = 7;
        ConnectDBMgr.UpdateCharDataLevel([DataMgr.charDataList[0]]);
    }

    /// <summary>Checks the player's state. The party fights on meanwhile, so a few more coins and stages are allowed.</summary>
    static void AssertProgress()
    {
        // 14 of the 20 digits are compared. The last six are 567890, so the party may earn up to
        // 432,109 coins before the compared part changes.
        Assert.That(DataMgr.playData.GameGold.ToString(), Does.StartWith("12345678901234"));
        Assert.That(DataMgr.playData.Stage, Is.InRange(42, 49));
        Assert.That(DataMgr.charDataList[0].Level, Is.EqualTo(7));
    }

    /// <param name="place">Where the player signs out.</param>
    /// <param name="lostPath">Beginning of the paths whose requests don't reach the server meanwhile.</param>
    [TestCase("settings")]
    [TestCase("settings", "/api", Description = "the last progress doesn't reach the server")]
    [TestCase("settings", Global.URL_DgClear, Description = "only the result of a won run doesn't reach the server")]
    [TestCase("title")]
    public void A_linked_account_survives_the_logout(string place, string lostPath = "")
    {
        OfferSignInAs("mira");
        PressInSettings("setting_account", "login_google");
        UntilShown("msg_linksucc");
        Click("all_ok");
        MakeProgress();
        if (place == "title")
        {
            CloseProgram();
            OpenProgram();
            UntilShown("login_start");
        }
        else
            GameUIMgr.curMgr!.ClosePopupAccount();
        // Both ways lead to the same button: on the title screen after a restart, or in the
        // settings once the account window above them is closed.
        Click("setting_logout");
        Assert.That(IsShown("msg_logout"));
        if (lostPath != "")
        {
            UnconfirmedRequests.Save(Global.URL_DgClear, new jDgClearBody()); // as after a won run
            // Status 0 with no content stands for a request that never arrived. "/api" stops all
            // paths that begin so, the other case only the result of the run.
            host.ReplaceReply = path => path.StartsWith(lostPath) ? (0, []) : null;
        }
        Click("all_continue");
        UntilShown("msg_logoutfinish", seconds: 0.1);
        host.ReplaceReply = null;
        // Forgets the requests made so far, so the last check sees only what is sent from here on.
        host.RequestedPaths.Clear();
        ConfirmEnd();

        EnterWithAccount("mira");
        AssertProgress();
        Assert.That(DataMgr.SignInGoogle);
        // Without a lost path the result went out during the logout, so it must not be sent a
        // second time.
        Assert.That(host.RequestedPaths.Contains(Global.URL_DgClear), Is.EqualTo(lostPath != ""), "the lost result is sent again");
    }

    [Test]
    public void Logout_works_while_another_device_plays()
    {
        // The logout sends this request first. Unlike that of URL_DgClear, its error isn't encrypted.
        UnconfirmedRequests.Save(Global.URL_EvDgClear, new jDgClearBody());
        PressInSettings("setting_logout");
        // The refusal comes with status 200, so the game has to recognise it by the code in the
        // content.
        ReqError refusal = new() { errors = new() { code = (int)eErrorCode.ERROR_503_FORBIDDEN_MULTI_CONNECTIONS } };
        host.ReplaceReply = path => path == Global.URL_EvDgClear ? (200, Json.WriteBytes(refusal)) : null;
        Click("all_continue");
        UntilShown("error_multicon");
        // The player is signed out although the server refused the request.
        Assert.That(Services.SignIn.User, Is.Null);
        Click("all_ok");
        Until(() => World.IsQuitting);
    }

    /// <summary>What happens to the request that deletes an account.</summary>
    public enum DeletionCase { Answered, ReplyLost, ReplyLostAndSignedOut, RequestLost }

    /// <summary>
    /// Values without arguments runs the test once for each member of the enum.
    /// </summary>
    [Test]
    public void A_deleted_account_is_gone_if_the_server_got_the_request([Values] DeletionCase deletion)
    {
        var isReplyLost = deletion is DeletionCase.ReplyLost or DeletionCase.ReplyLostAndSignedOut;
        SetOwnServer(true); // here guests can come back
        CloseProgram();
        OpenProgram();
        Click("login_guest");
        UntilGame();
        var name = DataMgr.playData.PlayerName;
        MakeProgress();
        PressInSettings("setting_account", "setting_delete");
        EnterText(LocalizationText.GetText("delete_text"));
        // With LostReplyPath the server carries out the deletion and only its answer is lost; with
        // ReplaceReply it never hears of it. The game can't tell these apart and shows msg_network
        // for both.
        if (isReplyLost)
            host.LostReplyPath = Global.URL_DeleteAccount;
        else if (deletion == DeletionCase.RequestLost)
            host.ReplaceReply = path => path == Global.URL_DeleteAccount ? (0, []) : null;
        Click("setting_delete");
        UntilShown(deletion == DeletionCase.Answered ? "msg_logoutfinish" : "msg_network", seconds: 0.1);
        (host.ReplaceReply, host.LostReplyPath) = (null, "");
        // The player gives up and signs out, although the server has already deleted the account.
        if (deletion == DeletionCase.ReplyLostAndSignedOut)
        {
            Click("all_ok");
            GameUIMgr.curMgr!.ClosePopupAccount();
            Click("setting_logout");
            Click("all_continue");
            UntilShown("msg_logoutfinish", seconds: 0.1);
        }
        // True for Answered and ReplyLostAndSignedOut, where the next start offers a guest login.
        // In the other two cases the device still has its sign-in and goes on with login_start.
        var isSignedOut = IsShown("msg_logoutfinish");
        if (isSignedOut)
            ConfirmEnd();
        else
        {
            CloseProgram();
            OpenProgram();
        }
        Click(isSignedOut ? "login_guest" : "login_start");
        var isOpeningShown = WatchOpeningUntilGame();
        // Only a lost request leaves the account alive. Then the old name and stage 42 come back
        // and no opening is shown; in the other cases a new player begins at stage 1.
        var isNewPlayer = deletion != DeletionCase.RequestLost;
        Assert.That(DataMgr.playData.PlayerName != name, Is.EqualTo(isNewPlayer));
        Assert.That(DataMgr.playData.Stage, Is.EqualTo(isNewPlayer ? 1 : 42));
        Assert.That(isOpeningShown, Is.EqualTo(isNewPlayer));
    }

    [Test]
    public void Consent_that_was_taken_back_is_asked_for_again()
    {
        (DataMgr.IsGDPR, DataMgr.IsGDPRAgree) = (true, true);
        // The consent is entered as given, in memory and in the preferences, so there is something
        // to take back.
        Preferences.SetInt(Global.PREFS_GDPR, 1);
        PressInSettings("setting_policy", "all_gdprreset", "all_continue");
        UntilShown("msg_logoutfinish");
        // From here on the host says that this player must be asked. It comes after the logout, so
        // the next start is the one that asks.
        host.PutJson("/getconfig/pubvendors", new EEAConfirm { is_request_in_eea_or_unknown = true });
        ConfirmEnd();
        UntilShown("all_gdprcon1");
    }

    [Test]
    public void The_next_start_uses_the_chosen_language()
    {
        PressInSettings("all_language", "Deutsch", "all_ok", "all_yes");
        RestartAfterEnd();
        Assert.That(SingleMgr.StartsAgain, "the program starts again by itself");
        Click("login_start");
        UntilGame();
        const int German = 4;
        // The choice must have reached three places: the index in use, the loaded texts and the
        // saved preference.
        Assert.That((Global.iLanguage, LocalizationText.Language, Preferences.GetInt(Global.PREFS_TopicLang)), Is.EqualTo((German, "DE", German)));
    }

    [Test]
    public void The_first_name_change_is_free()
    {
        GameUIMgr.curMgr!.OpenPopupOpInfo();
        Rename("Velda of Harbour");
        // The game removes the spaces from the name. Waiting for the cover to go as well makes
        // sure that the change is complete before the next click.
        Until(() => DataMgr.playData.PlayerName == "VeldaofHarbour" && !CoverMgr.IsCoverOn());
        Assert.That(Texts.Count(text => text == "VeldaofHarbour"), Is.EqualTo(2), "the new name is on the profile and on the screen below it");
        Rename("Velda");
        Until(() => DataMgr.playData.PlayerName == "Velda" && !CoverMgr.IsCoverOn());
        Assert.That(DataMgr.playData.GameDia.ToString(), Is.EqualTo("400"), "of 500 diamonds the second change has cost 100");

        DataMgr.playData.GameDia = 99; // one too few
        // Calls EnterName and not Rename, because the lack of diamonds is reported before there is
        // anything to confirm with all_ok.
        EnterName("Mirelle");
        Assert.That(IsShown("msg_nodia"));

        static void Rename(string name)
        {
            EnterName(name);
            Click("all_ok");
        }

        static void EnterName(string name)
        {
            Click("op_changename");
            EnterText(name);
            Click("msg_change");
        }
    }

    [Test]
    public void Logout_works_after_failed_uploads()
    {
        // The request is answered with status 200, but "?" is no valid JSON, so the upload fails
        // on its content and not on the connection.
        host.ReplaceReply = path => path.EndsWith("/maindaily") ? (200, "?"u8.ToArray()) : null;
        PressInSettings("setting_logout");
        Assert.That(IsShown("msg_logoutguest"));
        Click("all_continue");
        UntilShown("msg_logoutfinish", seconds: 0.1);
        Assert.That(host.RequestedPaths.Count(path => path.EndsWith("/maindaily")), Is.EqualTo(4), "after four tries the game gives up the upload");
        Assert.That(Services.SignIn.User, Is.Null);
        ConfirmEnd();
        UntilShown("login_guest");
    }

    /// <summary>The server inside the program has no other players, so it can give a guest's game back.</summary>
    [Test]
    public void A_guest_can_return_after_a_logout_on_his_own_server()
    {
        SetOwnServer(true);
        // The setup has entered the game on the other server, so a new start is needed to sign in
        // on this one.
        CloseProgram();
        OpenProgram();
        Click("login_guest");
        UntilGame();
        // The name identifies the guest after all three returns below: from the settings, after
        // taking back the consent, and from the title screen.
        var name = DataMgr.playData.PlayerName;

        PressInSettings("setting_logout");
        Assert.That(IsShown("login_stays"));
        LeaveAndReturn();

        (DataMgr.IsGDPR, DataMgr.IsGDPRAgree) = (true, true);
        PressInSettings("setting_policy", "all_gdprreset");
        Assert.That(IsShown("login_stays"), Is.False, "this question is about the consent");
        LeaveAndReturn();

        CloseProgram();
        OpenProgram();
        UntilShown("login_start");
        Click("setting_logout");
        Assert.That(IsShown("login_stays"));
        LeaveAndReturn();

        // Needs the question about leaving to be open. It ends in the running game again, so the
        // calls can follow each other. A new guest would have another name.
        void LeaveAndReturn()
        {
            Click("all_continue");
            UntilShown("msg_logoutfinish");
            ConfirmEnd();
            Click("login_guest");
            UntilGame();
            Assert.That(DataMgr.playData.PlayerName, Is.EqualTo(name));
        }
    }

    [Test]
    public void Skipped_downloads_can_be_fetched_from_the_settings()
    {
        Assert.That(Downloads.IsPresent("ani/a"), Is.False);
        PressInSettings("setting_download", "all_yes");
        UntilShown("down_msg1");
        World.RunFrames(10);
        Input.Key(Keys.Escape); // the player changes his mind
        UntilGame();
        // Leaving the question with Escape must not have fetched anything.
        Assert.That(Downloads.IsPresent("ani/a"), Is.False);

        PressInSettings("setting_download", "all_yes", "down_ok");
        UntilGame();
        Assert.That(Downloads.IsPresent("ani/a") && !SpDgMgr.IsNewSpDg(), "everything was downloaded, also the special dungeon's files");
        PressInSettings("setting_download");
        Assert.That(IsShown("down_nothing"));
    }

    [Test]
    public void Late_packs_are_downloaded_once_when_they_are_built()
    {
        CloseProgram();
        OpenProgram("other"); // a device without downloads
        // isListMade switches the server from building its files to having them. listReplies
        // counts the requests for the list from then on, as earlier ones are expected to repeat.
        var (isListMade, listReplies) = (false, 0);
        SetOwnServer(true);
        host.ReplaceReply = path =>
        {
            if (path != "/XAssetBundles/Android/conassetinfo.txt")
                return null;
            if (!isListMade)
                return (200, " "u8.ToArray()); // as the server answers while it still builds the files
            listReplies++;
            return null;
        };
        // LateBundles is static and would reach later tests, so it is emptied even if a check
        // fails.
        try
        {
            Click("login_guest");
            UntilGame();
            PressInSettings("setting_download");
            Assert.That(IsShown("error_down_asset"), "no download starts while the files are still being built");
            Downloads.LateBundles = [new() { Name = "con/a", HashVersion = "1" }, new() { Name = "con/lost", HashVersion = "1" }]; // the host has only the first
            // The late pack arrives while the list is still unfinished, so it doesn't depend on
            // it, and the missing "con/lost" doesn't hold it up.
            Until(() => Downloads.IsPresent("con/a"), seconds: 0.1);
            isListMade = true;
            Until(() => Downloads.IsPresent("ani/a") && Downloads.IsPresent("sub/a"), seconds: 0.1);
            // Gives a needless further request time to show up before they are counted.
            World.RunFrames(60, seconds: 0.1);
            Assert.That(listReplies, Is.EqualTo(1), "once everything is there, the list isn't requested again");
        }
        finally { Downloads.LateBundles = []; }
    }

    [TestCase("settings")]
    [TestCase("title")]
    public void Entering_ones_own_transfer_key_keeps_newer_progress(string place)
    {
        // The key is made before the progress, so restoring the state from that moment would lose
        // the stage and the level.
        var key = GetTransferKey();
        GameUIMgr.curMgr!.CloseAllPopup();
        MakeProgress();
        PlayTo(stage: 42);
        if (place == "settings")
            PressInSettings("setting_account");
        else
        {
            SignOut();
            Click("login_guest"); // another player in between
            UntilGame();
            SignOut();
        }
        Click("login_dataload");
        EnterTransferKey(key);
        // Remembered before the click, because in the settings case the game is already running
        // and UntilGame alone could be content with the old scene.
        var scene = Scenes.Current;
        Click("all_continue");
        Until(() => Scenes.Current != scene);
        UntilGame();
        AssertProgress();

        // Signs out on the title screen and ends there after another start, ready for a guest
        // login or a transfer key.
        void SignOut()
        {
            CloseProgram();
            OpenProgram();
            Click("setting_logout");
            Click("all_continue");
            UntilShown("msg_logoutfinish");
            ConfirmEnd();
        }
    }

    const string TransferPassword = "lamp";

    static string GetTransferKey()
    {
        PressInSettings("setting_data");
        EnterText(TransferPassword);
        Click("all_continue");
        // The label is still empty right after the click, so the key can be read only once it is
        // filled and the cover is gone.
        Until(() => SettingsMgr.curMgr!.lblTransKey.Text != "" && !CoverMgr.IsCoverOn());
        return SettingsMgr.curMgr!.lblTransKey.Text;
    }

    static void EnterTransferKey(string key)
    {
        EnterText(key);
        EnterText(TransferPassword, field: 1);
        // The window is named because other dialogs have a button all_ok too.
        ClickIn<TransferWindow>("all_ok");
    }

    /// <summary>The other device has a game of its own, which was played later than the account that moves there.</summary>
    [TestCase(false)]
    [TestCase(true, Description = "the program is killed before the account has arrived")]
    public void An_account_moves_to_another_device_with_all_it_has(bool isKilled)
    {
        MakeProgress();
        var key = GetTransferKey();
        var (name, code) = (DataMgr.playData.PlayerName, DataMgr.PlayerCode);
        CloseProgram();

        OpenProgram("other");
        EnterWithNecessaryDownloads();
        // This game is further than the one that moves in, with stage 99 against 42 and level 50
        // against 7. If the better or later progress won, AssertProgress would fail.
        DataMgr.playData.Stage = DataMgr.playData.StageBest = 99;
        DataMgr.charDataList[0].Level = 50;
        DataMgr.questDataList[0].AutoReward = true;
        ConnectDBMgr.UpdateQuestData(DataMgr.questDataList);
        Assert.That(DataMgr.playData.PlayerName, Is.Not.EqualTo(name));
        World.RunFrames(60, seconds: 1); // until the progress is saved and uploaded
        PressInSettings("setting_account", "login_dataload");
        EnterTransferKey(key);
        Assert.That(Texts, Has.Some.Contains(DataMgr.playData.PlayerName).And.Contains("99"), "the question names the progress that will be lost");
        UnconfirmedRequests.Save(Global.URL_DgClear, new jDgClearBody());
        ConcurrentQueue<string> log = []; // other threads write too
        // Listening begins after this device's own start, so any start event in the log comes from
        // what follows the transfer.
        Log.Sink = (_, text) => log.Enqueue(text);
        Click("all_continue");
        // Waits only for the scene in between, so the kill comes before the game has opened with
        // the new account.
        Until(() => Scenes.Current == "ReloadScene");
        if (isKilled)
        {
            World.RunFrames(1);
            OpenProgram("other"); // after a kill: nothing was closed or saved
            Click("login_start");
        }
        UntilGame();
        AssertMoved();
        var isStartReported = log.Any(line => line.Contains("EventLoad") || line.Contains("EventOpenGameScene"));
        Assert.That(isStartReported, Is.EqualTo(isKilled), "a reload isn't reported as another start");
        Assert.That(host.RequestedPaths, Has.None.EqualTo(Global.URL_DgClear), "the result of the replaced account's run isn't sent");

        // The next start must not find anything of the old account either.
        CloseProgram();
        OpenProgram("other");
        Click("login_start");
        UntilGame();
        AssertMoved();

        // Name and code prove that it is the moved account, and the switched-off AutoReward that
        // no quest of the replaced game is left.
        void AssertMoved()
        {
            AssertProgress();
            Assert.That((DataMgr.playData.PlayerName, DataMgr.PlayerCode, DataMgr.questDataList[0].AutoReward), Is.EqualTo((name, code, false)));
        }
    }
}
