/*
 * Presses the real buttons of the home screen's two lists, heroes and backgrounds, and compares
 * what the game holds in Player and DataMgr with what OnServer finds in the server's copy. A test
 * first calls OwnFourHeroes, then opens a list, presses a card found by its translated name, and
 * applies the choice. TakeRequests hands over the requests made since its last call, so each check
 * sees just the newest ones. Tests of lost replies let the server act while the game doesn't learn
 * of it at first. The animation test moves the static Downloads.Folder, which LeaveFolder puts
 * back.
 */
using Engine;
using Game;

namespace Play.Tests.Home;

/// <summary>Choosing the hero and the background of the home screen.</summary>
class HomeTests : Playing
{
    /// <summary>IDs of backgrounds. The player begins with the lantern, the fair costs 500 diamonds.</summary>
    const int Fair = 27, Lantern = 1, Meadow = 2;

    const string DefaultHeroKey = "char_114283";

    /// <summary>The ID that the player's choice has for the default hero.</summary>
    const int DefaultHeroID = -1;

    /// <summary>
    /// Position of the default hero in the game's list and in the server's rows. The choice itself
    /// is stored as -1, so his IndexSet can only be checked through this index.
    /// </summary>
    const int DefaultHeroIndex = 1;

    /// <summary>
    /// Gives the heroes at indexes 0 to 3 level 1, which covers the default hero at 1 and the hero
    /// at 2 that the tests choose.
    /// </summary>
    void OwnFourHeroes(int diamonds = 0)
    {
        ChangePlayer(player =>
        {
            player.Play.GameDia = diamonds;
            foreach (var character in player.Characters[..4])
                character.Level = 1;
        });
        MarkDownloaded(DataMgr.aniAsset);
    }

    void OpenHeroes() => Click((Button)Screen.Find("change menu_char")!);
    void OpenBackgrounds() => Click((Button)Screen.Find("change menu_map")!);

    /// <summary>
    /// Backgrounds are listed by index, not by ID, so the ID is translated first. The result is a
    /// text key, which Card turns into the shown text.
    /// </summary>
    static string NameOf(int background) => DataMgr.indexBgDataList[DataMgr.IndexBgIDToIndex(background)].Name;

    /// <summary>
    /// Searches the screen anew at each call, so it also finds cards that were rebuilt meanwhile.
    /// It returns null if no live card shows the text.
    /// </summary>
    Button? Card(string name)
        => Screen.Tree().OfType<HomeCard>()
            .FirstOrDefault(card => card.IsLive && card.Tree().OfType<Label>().Any(label => label.Text == LocalizationText.GetText(name)));

    [Test]
    public void Any_owned_hero_can_be_set_for_the_home_screen()
    {
        OwnFourHeroes();
        var hero = DataMgr.charDataList[2];
        OpenHeroes();
        Click("all_apply"); // nobody was chosen
        // Applying without a choice closes the list and sends nothing, which is why the list is
        // opened again.
        Assert.That((TakeRequests(), ShownPopups), Is.EqualTo(("", "")));
        OpenHeroes();
        Click(hero.Name);
        // Only the server takes the hero away. The game still offers him, so the refusal has to
        // come from the reply.
        OnServer(player => player.Characters[2].Level = 0);
        Click("all_apply");
        // A refused request is recorded as its path followed by the error code.
        var refused = $"/data/index/charset {(int)eErrorCode.ERROR_503_INVALID_REQUEST}";
        Assert.That((TakeRequests(), Messages[^1], Player.IndexChar), Is.EqualTo((refused, LocalizationText.GetText("error_nochar"), DefaultHeroID)));
        OnServer(player => player.Characters[2].Level = 1);
        // The refusal left the list open and the hero chosen, so pressing the button again is
        // enough.
        Click("all_apply");
        Assert.That((TakeRequests(), Player.IndexChar, hero.IndexSet, ShownPopups), Is.EqualTo(("/data/index/charset", hero.ID, 1, "")));

        OpenHeroes();
        Assert.That(Card(hero.Name)!.IsEnabled, Is.False);
        Click(DefaultHeroKey);
        Click("all_apply");
        Assert.That(DataMgr.charDataList[DefaultHeroIndex].IndexSet, Is.EqualTo(1), "the default hero also counts as chosen");
        OnServer(player => Assert.That((player.Play.IndexChar, player.Characters[DefaultHeroIndex].IndexSet), Is.EqualTo((DefaultHeroID, 1))));
    }

    [Test]
    public void A_background_with_a_lost_reply_is_bought_once()
    {
        // One diamond less than the price of 500: the game itself refuses and no request goes out.
        OwnFourHeroes(diamonds: 499);
        OpenBackgrounds();
        Click(NameOf(Fair));
        Click("all_open");
        Assert.That((TakeRequests(), ShowsText("msg_nodia")), Is.EqualTo(("", true)));
        Click("all_ok");
        Assert.That(ShownPopups, Is.EqualTo("goPopupIndexBg"));
        // OnServer reaches only the server's copy, so the game's own number has to be raised
        // separately.
        OnServer(player => player.Play.GameDia = 700);
        Player.GameDia = 700;
        using (LossyConnection connection = new() { RepliesToLose = 1 })
        {
            Click(NameOf(Fair));
            Click("all_open");
            // The server has taken 500 of the 700 diamonds by now, but the game still shows 700
            // because the reply is missing.
            Assert.That((Messages[^1], Player.GameDia), Is.EqualTo((LocalizationText.GetText("msg_networknst"), (BigInteger)700)));
            // Another reply has set the diamonds that are left. They are less than the price, but the first request has paid it already.
            Player.GameDia = 200;
            Click("all_open");
        }
        // The price was paid once: 700 - 500 = 200. Buying doesn't yet set the background, so the
        // lantern stays until "all_apply".
        Assert.That((Player.GameDia, Player.IndexBg, ShownPopups), Is.EqualTo(((BigInteger)200, Lantern, "goPopupIndexBg goPopupIndexBgBuyed")));
        OnServer(player => Assert.That(player.Play.GameDia, Is.EqualTo(Player.GameDia)));
        Click("all_ok");
        Click("all_apply"); // the new background is chosen already
        Assert.That((Player.IndexBg, ShownPopups), Is.EqualTo((Fair, "")));
        OnServer(player => Assert.That(player.Play.IndexBg, Is.EqualTo(Fair)));
    }

    [Test]
    public void The_shop_opens_uncovered_when_the_server_reports_too_few_diamonds()
    {
        OwnFourHeroes(diamonds: 0);
        // With exactly the price in hand the game's own check passes, and the server's refusal is
        // what opens the way to the shop.
        Player.GameDia = 500; // the server has none
        OpenBackgrounds();
        Click(NameOf(Fair));
        Click("all_open");
        Click("all_buydia");
        Assert.That(ShownPopups, Is.Empty);
    }

    [Test]
    public void A_late_reply_may_find_the_home_screen_closed([Values] bool isHero)
    {
        OwnFourHeroes();
        (Player.IndexChar, Player.IndexBg) = (DataMgr.charDataList[2].ID, Fair); // so the defaults can be chosen
        using LossyConnection connection = new("/charset", "/bgset") { RepliesToLose = 1 };
        if (isHero)
            OpenHeroes();
        else
            OpenBackgrounds();
        Click(isHero ? DefaultHeroKey : NameOf(Lantern));
        Click("all_apply");
        // The choice was made on the server, but its reply arrives only here, after the list it
        // came from is gone.
        FetchLostRepliesElsewhere();
        if (isHero)
            Assert.That(Player.IndexChar, Is.EqualTo(DefaultHeroID));
        else
            Assert.That(Player.IndexBg, Is.EqualTo(Lantern));
    }

    [Test]
    public void New_backgrounds_unlock_while_their_list_is_open()
    {
        OwnFourHeroes();
        OpenBackgrounds();
        Assert.That(Card(NameOf(Meadow))!.IsEnabled, Is.False);
        DataMgr.indexBgDataList[DataMgr.IndexBgIDToIndex(Meadow)].IHave = Global.IHAVE_HAVE;
        // Changing IHave alone doesn't redraw the open list. This call asks for it, and the next
        // frame carries it out.
        IndexMgr.SSetReInitBg();
        World.RunFrames(1);
        Assert.That(Card(NameOf(Meadow))!.IsEnabled);
    }

    [Test]
    public void A_touched_hero_returns_to_idle_after_his_last_reaction()
    {
        OwnFourHeroes();
        // The figure's file is written to a temporary folder, which LeaveFolder deletes.
        Downloads.Folder = Directory.CreateTempSubdirectory().FullName;
        var hero = DataMgr.charDataList[2];
        // A figure without pictures, which only has the two animations.
        var file = $"index/{hero.Path}";
        Figure.Table figure = new(
            new Atlas.Table(Detail: 1, Rows: []),
            [new("idle", Seconds: 1, Loops: true, Steps: [], Cues: []), new("shy", Seconds: 3, Loops: false, Steps: [], Cues: [])]);
        AtomicFile.Write(Downloads.PathOf(file)!, Bundle.Pack([new($"{hero.Path}_SkeletonData", Figure.BundleKind, Atlas.WriteTable(figure))]));
        Downloads.MarkComplete(new() { Name = file, HashVersion = "1" });
        // The choice has to be set before SSetIndexImage, which puts the chosen hero on the
        // screen.
        Player.IndexChar = hero.ID;
        IndexMgr.SSetIndexImage();
        Touch();
        Assert.That(Screen.homeView.Mood, Is.EqualTo("shy"));
        // The touches come at 0 and 2 seconds and "shy" lasts 3. At 4 seconds the first reaction
        // would have ended at 3, while the second lasts until 5. At 6 seconds he must be idle.
        World.RunFrames(2 * World.FrameRate);
        Touch();
        World.RunFrames(2 * World.FrameRate);
        Assert.That(Screen.homeView.Mood, Is.EqualTo("shy"), "the first reaction is over, the second isn't");
        World.RunFrames(2 * World.FrameRate);
        Assert.That(Screen.homeView.Mood, Is.EqualTo("idle"));

        void Touch() => Click((Button)Screen.Find("home hero")!);
    }

    [TearDown]
    public void LeaveFolder()
    {
        // Tests that never moved the folder still have ".", the working directory, which must not
        // be deleted.
        if (Downloads.Folder != ".")
            Directory.Delete(Downloads.Folder, true);
        Downloads.Folder = ".";
    }
}
