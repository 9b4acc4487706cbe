/*
 * Checks how bundles and pictures get from the host to the device: resuming, linking, timeouts,
 * network loss, damage, clearing and a full disk. Tests put files or lists on the simulated host,
 * or replace its replies through `host.ReplaceReply`, then press through the title and look at
 * three things: the texts on the screen, the files under `deviceFolder`, and
 * `host.RequestedPaths`. That list also holds the requests of earlier starts, so it is cleared
 * where just one start matters. The bundles under "base/" are fetched right after the sign-in,
 * without a press on down_ok.
 */
using Engine;
using Game;
using SkiaSharp;

namespace Desktop.Tests;

public partial class TitleTests
{
    /// <summary>Each kind of wrong reply comes once, then right ones. All files must arrive complete.</summary>
    [Test]
    public void Downloads_resume_after_broken_replies_and_a_restart()
    {
        // "cut" is a reply with status 0 and 500 bytes, "page" and "garbage" are wrong contents
        // with status 200, and "busy" is a 503. Whichever base files are asked for first get them,
        // so the test doesn't depend on the order of requests.
        Queue<string> faults = new(["cut", "page", "garbage", "busy"]);
        host.ReplaceReply = path =>
        {
            if (path.Contains("/base/") && faults.TryDequeue(out var fault))
                return WrongReply(fault);
            // While base/4 is cut each time, the first start can't finish, and the restart falls
            // into the middle of the downloads.
            return path.EndsWith("/base/4") ? WrongReply("cut") : null; // this one never comes
        };
        Click("login_guest");
        Until(() => AreDownloaded("base/0", "base/1", "base/2", "base/3"), seconds: 0.05);

        OpenProgram(); // after a kill: nothing was closed or saved
        host.ReplaceReply = null;
        host.RequestedPaths.Clear();
        Click("login_start");
        Click("down_ok");
        UntilGame();
        Assert.That(AreDownloaded("base/4", "con/a", "con/b", "ani/a"));
        // Exactly one request: the four finished files are not fetched again, and base/4 is not
        // asked for twice.
        Assert.That(host.RequestedPaths.Where(path => path.Contains("/base/")), Is.EqualTo(new[] { "/XAssetBundles/Android/base/4" }));
    }

    [Test]
    public void Only_files_that_cant_be_linked_are_requested()
    {
        var finished = deviceFolder + "/finished";
        AtomicFile.Write(finished, host.Files["/XAssetBundles/Android/base/1"]);
        // Offers a finished copy of base/1 alone. For the other files the answer is false, and the
        // game has to request them.
        Downloads.TryLink = (path, download) => path.EndsWith("/base/1") && AtomicFile.TryLink(download, finished);
        EnterAsGuest();
        Assert.That(AreDownloaded("base/0", "base/1", "con/a", "ani/a"));
        var unlinked = new[] { 0, 2, 3, 4 }.Select(number => $"/XAssetBundles/Android/base/{number}");
        // The order is free but the count is not: a second request for the same file would fail
        // here too.
        Assert.That(host.RequestedPaths.Where(path => path.Contains("/base/")), Is.EquivalentTo(unlinked));
    }

    [Test]
    public void The_loading_screen_shows_heroes_and_small_pictures_by_turns()
    {
        // The texts toon01 to toon10 are the titles of the small pictures. One of them on the
        // screen tells a picture's turn from a hero's.
        var titles = Enumerable.Range(1, 10).Select(number => LocalizationText.GetText($"toon{number:00}")).ToArray();
        Click("login_guest");
        Until(() => UiDriver.Find("down_ok") != null);
        var panel = World.Root.Add(new TipsPanel());
        panel.Run(panel.ShowTips());
        World.RunFrames(2);
        // Which kind comes first is left open. The test reads it once and then expects the
        // opposite after each turn.
        var isPicture = Texts.Intersect(titles).Any();
        for (var turn = 0; turn < 3; turn++)
        {
            // The two extra frames carry the check past the moment of the change, so it doesn't
            // fall on the last frame of the old turn.
            World.RunFrames(25 * World.FrameRate + 2); // each stays for 25 seconds
            isPicture = !isPicture;
            Assert.That(Texts.Intersect(titles).Any(), Is.EqualTo(isPicture));
        }
    }

    /// <summary>A minimised window has no frames, so the first one afterwards is very long. That time must not count towards timeouts.</summary>
    [Test]
    public void A_start_that_was_minimised_completes_its_downloads()
    {
        // base/4 stays busy until the long frame is over, so the game is surely still waiting for
        // files when that frame comes.
        var (isServerBusy, isWaitingForFiles) = (true, false);
        host.ReplaceReply = path => isServerBusy && path.EndsWith("/base/4") ? WrongReply("busy") : null;
        // The log is how the test learns that the game has begun to wait. Once seen, the flag
        // stays set, whatever is logged later.
        Log.Sink = (_, text) => isWaitingForFiles |= text.Contains("EventDelayAssetDown");
        Click("login_guest");
        Click("down_ok");
        UntilWithAnswers(() => isWaitingForFiles);
        // A single frame that lasts 60 seconds, as after a minimised window is opened again.
        World.RunFrames(1, seconds: 60);
        isServerBusy = false;
        UntilWithAnswers(() => Scenes.Current == GameScene.Name);
        Assert.That(Downloads.IsPresent("base/4"));

        static void UntilWithAnswers(Func<bool> condition) => Until(() =>
        {
            Newcomer.WaitForAnswers(); // otherwise the time for all tries passes while a busy machine still answers
            return condition();
        });
    }

    [Test]
    public void A_network_loss_during_downloads_is_reported_once()
    {
        UntilShown("login_guest");
        World.Root.Run(new BundleDownloader([new() { Name = "base/none", HashVersion = "1" }]).Run(World.Root));
        World.RunFrames(3);
        Network.IsReachable = false;
        // Thirty frames leave time for a repeated message. The texts are counted, as a mere search
        // would not tell two dialogs from one.
        World.RunFrames(30);
        Network.IsReachable = true;
        Assert.That(Texts.Count(text => text == LocalizationText.GetText("msg_checknetwork")), Is.EqualTo(1));
    }

    /// <summary>A bad connection may have opened many dialogs while the player was away. The reason for the end must still be shown.</summary>
    [Test]
    public void The_reason_of_a_failed_start_is_shown_despite_other_dialogs()
    {
        host.ReplaceReply = path => path.EndsWith("/base/4") ? WrongReply("busy") : null;
        Click("login_guest");
        Until(() => UiDriver.Find("down_ok") != null);
        // Eight changes are four losses and four returns, so the network is back at the end, and
        // the message below must come from the busy host.
        for (var change = 0; change < 8; change++)
        {
            Network.IsReachable = !Network.IsReachable;
            World.RunFrames(2);
        }
        UntilShown("msg_networkrestart", seconds: 0.1);
    }

    /// <summary>A disk can damage a file after its download. The next start fetches it again.</summary>
    [Test]
    public void The_game_opens_despite_damaged_bundles()
    {
        Click("login_guest");
        string[] damaged = ["charicon", "index/" + IndexMgr.IndexCharBase];
        foreach (var name in damaged)
        {
            AtomicFile.Write(Downloads.PathOf(name)!, "damaged");
            // The damaged file is noted as complete; otherwise the game would take it as missing
            // and never try to read it.
            Downloads.MarkComplete(new() { Name = name, HashVersion = "1" });
        }
        Click("down_ok");
        UntilGame();
        // The game must have dropped both files on reading them, which is what makes the next
        // start fetch them.
        Assert.That(damaged.Any(Downloads.IsPresent), Is.False);
    }

    /// <summary>Whether these bundles are on the disk, complete and with their versions noted.</summary>
    bool AreDownloaded(params string[] names) => names.All(name =>
    {
        // The bytes are compared too, as a cut reply could leave a file that exists but is
        // incomplete.
        var path = $"{deviceFolder}/downloads/AssetBundles/{name}.abpk";
        return Downloads.HasVersion(name) && File.Exists(path)
            && File.ReadAllBytes(path).SequenceEqual(host.Files["/XAssetBundles/Android/" + name]);
    });

    [Test]
    public void Names_in_a_download_list_cant_leave_the_folder()
    {
        host.PutJson("/XAssetBundles/Android/assetinfo.txt", new ABInfoList { items = [new() { Name = "../evil", HashVersion = "1" }] });
        // The host delivers a well-formed empty bundle, so the name is the only reason left to
        // refuse it.
        host.ReplaceReply = path => path.EndsWith("evil") ? (200, Bundle.Pack([])) : null;
        Click("login_guest");
        Until(() => Texts.Any(text => text.Contains("evil")));
        // Bundles lie in downloads/AssetBundles, so "../evil" would end up in downloads. The
        // search covers the whole device folder to find it there or elsewhere.
        Assert.That(Directory.EnumerateFiles(deviceFolder, "evil*", SearchOption.AllDirectories), Is.Empty);
    }

    /// <summary>The host has only the first of two pictures in Korean.</summary>
    [Test]
    public void Pictures_without_a_translation_are_downloaded_untranslated()
    {
        UntilShown("login_guest");
        const int English = 0, Korean = 1;
        var picture = MakePicture();
        // The entry without a Type is looked for under /XEvents and the one with Type 1 under
        // /XGachas. The host gets ko_both.png and plain.png, but no ko_plain.png.
        host.PutJson("/imginfo.txt", new ABInfoList
        {
            items = [new() { Name = "both.png", HashVersion = "1" }, new() { Type = 1, Name = "plain.png", HashVersion = "1" }],
        });
        (host.Files["/XEvents/ko_both.png"], host.Files["/XGachas/plain.png"]) = (picture, picture);
        Global.iLanguage = Korean;
        DataPassManager.Instance.RenewImage();
        Until(() => host.RequestedPaths.Contains("/XEvents/ko_both.png"));
        // The run that has begun must finish for Korean: both.png must not turn up among the files
        // below.
        Global.iLanguage = English; // the player changes it while the pictures are being fetched
        Until(() => !DataPassManager.Instance.IsRenewingImg());

        Global.iLanguage = Korean;
        DataPassManager.Instance.RenewImage(); // doesn't download the untranslated picture again
        Until(() => !DataPassManager.Instance.IsRenewingImg());
        // The language is static and would otherwise stay Korean for the tests that follow.
        Global.iLanguage = English;
        var files = Directory.EnumerateFiles(deviceFolder + "/downloads", "*.png", SearchOption.AllDirectories).Select(Path.GetFileName);
        Assert.That(files, Is.EquivalentTo(new[] { "ko_both.png", "plain.png" }));
        Assert.That(host.RequestedPaths.Count(path => path.EndsWith("/plain.png")), Is.EqualTo(1));
    }

    static byte[] MakePicture()
    {
        using SKBitmap bitmap = new(4, 4);
        return bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray();
    }

    [Test]
    public void A_full_disk_says_how_much_room_is_needed()
    {
        // 100 << 20 is 104,857,600 bytes, the 100 MB of the message below.
        DownloaderWithFullDisk downloader = new([new() { Name = "base/0", HashVersion = "1", Size = 100 << 20 }]);
        World.Root.Run(downloader.Run(World.Root));
        Until(() => downloader.Fault != null);
        Assert.That(downloader.Fault!.Text, Is.EqualTo(LocalizationText.GetText("error_down_fulldisk", StringMgr.TranslateSize("139MB"))), "more than the file's 100 MB, as the game writes other files too");
    }

    /// <summary>
    /// Fails at the first write, after the file has arrived, so no disk has to be filled. The run
    /// must catch the exception and put it into Fault.
    /// </summary>
    sealed class DownloaderWithFullDisk(ABInfo[] files) : BundleDownloader(files)
    {
        protected override void Write(string path, byte[] data) => throw new DiskFullException(path);
    }

    [Test]
    public void Downloads_are_cleared_only_after_the_host_has_listed_them()
    {
        Assert.That(Texts, Has.None.EqualTo(LocalizationText.GetText("all_cachedelete")), "a new player has no downloads to clear");
        EnterAsGuest();
        CloseProgram();
        OpenProgram();
        // With an unreadable list the game couldn't know what to fetch again, so the clearing must
        // stop with an error and leave the files alone.
        host.ReplaceReply = path => path.EndsWith("conassetinfo.txt") ? WrongReply("garbage") : null;
        Click("all_cachedelete");
        ClickIn<QzPp2Button>("all_ok");
        Until(() => Texts.Any(text => text.Contains("(Conasset Parse Error)")), seconds: 0.1);
        Click("all_ok");
        Assert.That(Downloads.IsPresent("base/0") && Downloads.IsPresent("ani/a"));

        host.ReplaceReply = null;
        Click("all_cachedelete");
        ClickIn<QzPp2Button>("all_ok");
        UntilShown("msg_cachedeletecomp");
        Click("all_ok");
        // Neither may be left: the condition is false only if both are gone.
        Assert.That(Downloads.IsPresent("base/0") || Downloads.IsPresent("ani/a"), Is.False);
        Click("login_start");
        Click("down_ok");
        UntilGame();
        Assert.That(Downloads.IsPresent("base/0") && Downloads.IsPresent("ani/a"));
    }
}
