using System.Collections.Concurrent;
using Engine;
using Game;

namespace Desktop.Tests;

/// <summary>What players do with their account in the game's settings.</summary>
public class AccountTests : Journey
{
    protected override Node MakeGame() => GameScene.Make();

    [SetUp]
    public void Play()
    {
        Click("login_guest");
        Click("down_necessary");
        Click("down_ok");
        UntilGame();
    }

    /// <summary>Opens the settings and then each page in turn.</summary>
    static void GoTo(params string[] pages)
    {
        GameUIMgr.curMgr!.OpenPopupSettings();
        foreach (var page in pages)
            Click(page);
    }

    static void Write(string text, int field = 0)
        => World.Root.Tree().OfType<TextField>().Where(input => input.IsLive).ElementAt(field).Text = text;

    static bool IsSaid(string key) => Texts.Contains(LocalizationText.GetText(key));

    /// <summary>Presses the last dialog's button, which ends the program, and starts it again.</summary>
    void Restart(string? last = "all_ok")
    {
        if (last != null)
            Click(last);
        Until(() => World.IsOver);
        CloseProgram();
        OpenProgram();
    }

    static void Progress()
    {
        (DataMgr.playData.GameGold, DataMgr.playData.Stage) = (new BigInteger("12345678901234567890"), 42);
        DataMgr.charDataList[0].Level = 7;
        ConnectDBMgr.UpdateCharDataLevel([DataMgr.charDataList[0]]);
    }

    /// <summary>Checks the player's state. The party fights on meanwhile, so a few more coins and stages are allowed.</summary>
    static void AssertProgress()
        => Assert.That((DataMgr.playData.GameGold.ToString()[..14], DataMgr.playData.Stage is >= 42 and < 50, DataMgr.charDataList[0].Level), Is.EqualTo(("12345678901234", true, 7)));

    [TestCase("settings")]
    [TestCase("settings", "/api", Description = "the server never hears what was played last")]
    [TestCase("settings", Global.URL_DgClear, Description = "nor of a run that was won")]
    [TestCase("title")]
    public void A_linked_account_survives_the_logout(string from, string unheard = "")
    {
        Person = "mira";
        GoTo("setting_account", "login_google");
        Until(() => IsSaid("msg_linksucc"));
        Click("all_ok");
        Progress();
        if (from == "title")
        {
            CloseProgram();
            OpenProgram();
            Until(() => IsSaid("login_start"));
        }
        else
            GameUIMgr.curMgr!.ClosePopupAccount();
        Click("setting_logout");
        Assert.That(IsSaid("msg_logout"));
        if (unheard != "")
        {
            UnconfirmedRequests.Save(Global.URL_DgClear, new jDgClearBody());
            host.ReplaceReply = path => path.StartsWith(unheard) ? (0, []) : null;
        }
        Click("all_continue");
        Until(() => IsSaid("msg_logoutfinish"), seconds: 0.1);
        host.ReplaceReply = null;
        host.Asked.Clear();
        Restart();

        Person = "mira";
        Click("all_login");
        Click("login_google");
        UntilGame();
        AssertProgress();
        Assert.That((DataMgr.SignInGoogle, host.Asked.Contains(Global.URL_DgClear)), Is.EqualTo((true, unheard != "")));
    }

    [Test]
    public void Logout_works_while_another_device_plays()
    {
        UnconfirmedRequests.Save(Global.URL_EvDgClear, new jDgClearBody());
        GoTo("setting_logout");
        host.ReplaceReply = path => path == Global.URL_EvDgClear ? (200, Json.WriteBytes(new ReqError { errors = new() { code = 4 } })) : null;
        Click("all_continue");
        Until(() => IsSaid("error_multicon"));
        Assert.That(Services.SignIn.User, Is.Null);
        Click("all_ok");
        Until(() => World.IsOver);
    }

    [TestCase("heard", true)]
    [TestCase("the answers get lost", true)]
    [TestCase("the answers get lost, and he signs out", true)]
    [TestCase("the server never hears of it", false)]
    public void A_deleted_account_is_gone(string how, bool isGone)
    {
        IsOwn = true; // here guests can come back
        CloseProgram();
        OpenProgram();
        Click("login_guest");
        UntilGame();
        var name = DataMgr.playData.PlayerName;
        Progress();
        GoTo("setting_account", "setting_delete");
        Write(LocalizationText.GetText("delete_text"));
        if (how.StartsWith("the answers get lost"))
            host.LostReplyPath = Global.URL_DeleteAccount;
        else if (how != "heard")
            host.ReplaceReply = path => path == Global.URL_DeleteAccount ? (0, []) : null;
        Click("setting_delete");
        Until(() => IsSaid(how == "heard" ? "msg_logoutfinish" : "msg_network"), seconds: 0.1);
        (host.ReplaceReply, host.LostReplyPath) = (null, "");
        if (how.EndsWith("signs out"))
        {
            Click("all_ok");
            GameUIMgr.curMgr!.ClosePopupAccount();
            Click("setting_logout");
            Click("all_continue");
            Until(() => IsSaid("msg_logoutfinish"), seconds: 0.1);
        }
        var isOut = IsSaid("msg_logoutfinish");
        if (isOut)
            Restart();
        else
        {
            CloseProgram();
            OpenProgram();
        }
        Click(isOut ? "login_guest" : "login_start");
        var isOpeningTold = false;
        Until(() =>
        {
            isOpeningTold |= Texts.Contains("Once there were eight lanterns.");
            return Scenes.Current == "GameScene";
        });
        Assert.That((DataMgr.playData.PlayerName == name, DataMgr.playData.Stage, isOpeningTold), Is.EqualTo((!isGone, isGone ? 1L : 42, isGone)));
    }

    [Test]
    public void Consent_that_was_taken_back_is_asked_for_again()
    {
        (DataMgr.IsGDPR, DataMgr.IsGDPRAgree) = (true, true);
        Preferences.SetInt(Global.PREFS_GDPR, 1);
        GoTo("setting_policy", "all_gdprreset", "all_continue");
        Until(() => IsSaid("msg_logoutfinish"));
        host.Put("/getconfig/pubvendors", new EEAConfirm { is_request_in_eea_or_unknown = true });
        Restart();
        Until(() => IsSaid("all_gdprcon1"));
    }

    [Test]
    public void The_next_start_uses_the_chosen_language()
    {
        GoTo("all_language", "Deutsch", "all_ok", "all_yes");
        Restart(null);
        Assert.That(SingleMgr.StartsAgain, "the program starts again by itself");
        Click("login_start");
        UntilGame();
        Assert.That((Global.iLanguage, LocalizationText.Language, Preferences.GetInt(Global.PREFS_TopicLang)), Is.EqualTo((4, "DE", 4)));
    }

    [Test]
    public void The_first_name_change_is_free()
    {
        GameUIMgr.curMgr!.OpenPopupOpInfo();
        Rename("Velda of Harbour");
        Until(() => DataMgr.playData.PlayerName == "VeldaofHarbour" && !CoverMgr.IsCoverOn());
        Assert.That(Texts.Count(text => text == "VeldaofHarbour"), Is.EqualTo(2), "the new name is on the profile and on the screen below it");
        Rename("Velda");
        Until(() => DataMgr.playData.PlayerName == "Velda" && !CoverMgr.IsCoverOn());
        Assert.That(DataMgr.playData.GameDia.ToString(), Is.EqualTo("400"));

        DataMgr.playData.GameDia = 99;
        Rename("Mirelle", isAsked: false);
        Assert.That(IsSaid("msg_nodia"));

        static void Rename(string name, bool isAsked = true)
        {
            Click("op_changename");
            Write(name);
            Click("msg_change");
            if (isAsked)
                Click("all_ok");
        }
    }

    [Test]
    public void Logout_works_after_failed_uploads()
    {
        host.ReplaceReply = path => path.EndsWith("/maindaily") ? (200, "?"u8.ToArray()) : null;
        GoTo("setting_logout");
        Assert.That(IsSaid("msg_logoutguest"));
        Click("all_continue");
        Until(() => IsSaid("msg_logoutfinish"), seconds: 0.1);
        Assert.That((host.Asked.Count(path => path.EndsWith("/maindaily")), Services.SignIn.User), Is.EqualTo((4, (SignInUser?)null)));
        Restart();
        Until(() => IsSaid("login_guest"));
    }

    /// <summary>The server inside the program has no other players, so it can give a guest's game back.</summary>
    [Test]
    public void A_guest_can_return_after_a_logout_on_his_own_server()
    {
        IsOwn = true;
        CloseProgram();
        OpenProgram();
        Click("login_guest");
        UntilGame();
        var name = DataMgr.playData.PlayerName;
        foreach (var way in new[] { "settings", "consent", "title" })
        {
            if (way == "title")
            {
                CloseProgram();
                OpenProgram();
                Until(() => IsSaid("login_start"));
                Click("setting_logout");
            }
            else if (way == "settings")
                GoTo("setting_logout");
            else
            {
                (DataMgr.IsGDPR, DataMgr.IsGDPRAgree) = (true, true);
                GoTo("setting_policy", "all_gdprreset");
            }
            Assert.That(IsSaid("login_stays"), Is.EqualTo(way != "consent"));
            Click("all_continue");
            Until(() => IsSaid("msg_logoutfinish"));
            Restart();
            Click("login_guest");
            UntilGame();
            Assert.That(DataMgr.playData.PlayerName, Is.EqualTo(name), way);
        }
    }

    [Test]
    public void Skipped_downloads_can_be_fetched_from_the_settings()
    {
        Assert.That(Downloads.IsPresent("ani/a"), Is.False);
        GoTo("setting_download", "all_yes");
        Until(() => IsSaid("down_msg1"));
        World.RunFrames(10);
        Input.Key(Keys.Escape); // the player changes his mind
        UntilGame();
        Assert.That(Downloads.IsPresent("ani/a"), Is.False);

        GoTo("setting_download", "all_yes", "down_ok");
        UntilGame();
        Assert.That(Downloads.IsPresent("ani/a") && !SpDgMgr.IsNewSpDg(), "everything was downloaded, also the special dungeon's files");
        GoTo("setting_download");
        Assert.That(IsSaid("down_nothing"));
    }

    [Test]
    public void Late_packs_are_downloaded_once_when_they_are_built()
    {
        const string list = "/XAssetBundles/Android/conassetinfo.txt";
        CloseProgram();
        OpenProgram("other");
        var (isMade, given) = (false, 0);
        Global.HasOwnServer = true;
        host.ReplaceReply = path =>
        {
            if (path == list && !isMade)
                return (200, " "u8.ToArray());
            given += path == list ? 1 : 0;
            return null;
        };
        try
        {
            Click("login_guest");
            UntilGame();
            GoTo("setting_download");
            Assert.That(IsSaid("error_down_asset"), "no download starts while the files are still being built");
            Downloads.Late = [new() { Name = "con/a", HashVersion = "1" }, new() { Name = "con/lost", HashVersion = "1" }];
            Until(() => Downloads.IsPresent("con/a"), seconds: 0.1);
            isMade = true;
            Until(() => Downloads.IsPresent("ani/a") && Downloads.IsPresent("sub/a"), seconds: 0.1);
            World.RunFrames(60, seconds: 0.1);
            Assert.That(given, Is.EqualTo(1));
        }
        finally { (Global.HasOwnServer, Downloads.Late) = (false, []); }
    }

    [TestCase("settings")]
    [TestCase("title")]
    public void Entering_ones_own_transfer_key_keeps_newer_progress(string where)
    {
        GoTo("setting_data");
        Write("lamp");
        Click("all_continue");
        Until(() => SettingsMgr.curMgr!.lblTransKey.Text != "" && !CoverMgr.IsCoverOn());
        var key = SettingsMgr.curMgr!.lblTransKey.Text;
        GameUIMgr.curMgr!.CloseAllPopup();
        Progress();
        PlayTo(stage: 42);
        if (where == "settings")
            GoTo("setting_account");
        else
        {
            Leave();
            Click("login_guest"); // another player in between
            UntilGame();
            Leave();
        }
        Click("login_dataload");
        Write(key);
        Write("lamp", field: 1);
        ClickIn<TransferWindow>("all_ok");
        Click("all_continue");
        Until(() => Scenes.Current != (where == "settings" ? "GameScene" : GameScenes.Title));
        UntilGame();
        AssertProgress();

        void Leave()
        {
            CloseProgram();
            OpenProgram();
            Click("setting_logout");
            Click("all_continue");
            Until(() => IsSaid("msg_logoutfinish"));
            Restart();
        }
    }

    /// <summary>The other device has a game of its own, which was played later than the account that moves there.</summary>
    [TestCase(false)]
    [TestCase(true, Description = "the program is killed before the account has arrived")]
    public void An_account_moves_to_another_device_with_all_it_has(bool isKilled)
    {
        Progress();
        GoTo("setting_data");
        Write("lamp");
        Click("all_continue");
        Until(() => SettingsMgr.curMgr!.lblTransKey.Text != "" && !CoverMgr.IsCoverOn());
        var (name, code, key) = (DataMgr.playData.PlayerName, DataMgr.diubf, SettingsMgr.curMgr!.lblTransKey.Text);
        CloseProgram();

        OpenProgram("other");
        Play();
        DataMgr.playData.Stage = DataMgr.playData.StageBest = 99;
        DataMgr.charDataList[0].Level = 50;
        DataMgr.questDataList[0].AutoReward = true;
        ConnectDBMgr.UpdateQuestData(DataMgr.questDataList);
        Assert.That(DataMgr.playData.PlayerName, Is.Not.EqualTo(name));
        World.RunFrames(60, seconds: 1); // until the progress is saved and uploaded
        GoTo("setting_account", "login_dataload");
        Write(key);
        Write("lamp", field: 1);
        ClickIn<TransferWindow>("all_ok");
        Assert.That(Texts, Has.Some.Contains(DataMgr.playData.PlayerName).And.Contains("99"), "the question names the progress that will be lost");
        UnconfirmedRequests.Save(Global.URL_DgClear, new jDgClearBody());
        ConcurrentQueue<string> log = []; // other threads write too
        Log.Sink = (_, text) => log.Enqueue(text);
        Click("all_continue");
        Until(() => Scenes.Current == "ReloadScene");
        if (isKilled)
        {
            World.RunFrames(1);
            OpenProgram("other");
            Click("login_start");
        }
        UntilGame();
        AssertMoved();
        Assert.That(log.Any(line => line.Contains("EventLoad") || line.Contains("EventOpenGameScene")), Is.EqualTo(isKilled), "a reload isn't reported as another start");
        Assert.That(host.Asked, Has.None.EqualTo(Global.URL_DgClear), "the result of the replaced account's run isn't sent");

        // The next start must not find anything of the old account either.
        CloseProgram();
        OpenProgram("other");
        Click("login_start");
        UntilGame();
        AssertMoved();

        void AssertMoved()
        {
            AssertProgress();
            Assert.That((DataMgr.playData.PlayerName, DataMgr.diubf, DataMgr.questDataList[0].AutoReward), Is.EqualTo((name, code, false)));
        }
    }
}
