using Content;
using Content.Build;
using Content.Tables;
using Engine;
using Game;

namespace Desktop;

/// <summary>Makes the game's own art and sound on this machine when they are first needed. They are kept for all players on it.</summary>
static class LocalContent
{
    public static string Folder { get; } = Path.Combine(AppSetup.DefaultFolder, "content");

    /// <param name="path">Path of a list on the content host.</param>
    public static bool IsListReady(string path) => Builder.IsListReady(Folder, path.TrimStart('/'));

    /// <summary>Makes the content and waits only for what the title needs. The rest is made while the game runs.</summary>
    /// <param name="makesDownloads">Whether to make the downloads too. Another server sends its own; then this waits until all built-in files are there.</param>
    /// <param name="reportProgress">Called with the finished share of what it waits for, 0 to 1.</param>
    public static void Begin(bool makesDownloads, Action<float> reportProgress)
    {
        if (Builder.IsMarkedComplete(Folder))
            return;
        var making = Task.Run(() => Make(makesDownloads ? FileSet.All : FileSet.BuiltIn));
        var awaited = makesDownloads ? FileSet.Title : FileSet.BuiltIn;
        while (!making.IsCompleted)
        {
            var share = Builder.FinishedShare(Folder, awaited); // counts the files, because another program may be making them
            if (share >= 1)
                break;
            reportProgress(share);
            Thread.Sleep(50);
        }
        var mustWaitForAll = !makesDownloads; // nothing is left to make while the game runs
        if (mustWaitForAll || making.IsCompleted)
            making.GetAwaiter().GetResult(); // also throws the exception of a build that has failed
        _ = Finish(making);
    }

    /// <summary>Waits for the rest while the game runs. An error is shown to the player, who can try again after removing its cause.</summary>
    static async Task Finish(Task making)
    {
        while (true)
        {
            try
            {
                while (!making.IsCompleted)
                {
                    await Task.WhenAny(making, Task.Delay(1000));
                    var share = Builder.FinishedShare(Folder, FileSet.Start);
                    var lateBundles = share < 1 ? [] : Builder.LateBundles(Folder); // made only after all files of the start
                    MainThread.Post(() =>
                    {
                        Downloads.MadeShare = share;
                        Downloads.LateBundles = lateBundles;
                        var isTitleOpen = Sprite.DefaultAtlas != null; // set at the end of the splash screen
                        if (isTitleOpen)
                            Install(); // the files arrive one by one; before the title no screen needs them
                    });
                }
                await making;
                LinkCopies();
                return;
            }
            catch (Exception error)
            {
                Log.Error("The rest of the content can't be made", error);
                while (Scenes.Current == nameof(SplashScreen))
                    await Task.Delay(100); // the splash screen shows no dialogs
                TaskCompletionSource retry = new();
                MainThread.Post(() => Dialogs.Show(SplashScreen.TextOf(error), LocalizationText.GetText("open_again"), retry.SetResult));
                await retry.Task;
                making = Task.Run(() => Make());
            }
        }
    }

    /// <inheritdoc cref="Downloads.TryLink"/>
    public static bool TryLink(string path, string download)
    {
        path = path.TrimStart('/');
        var isFinished = Builder.Repair(Folder, path);
        return isFinished && AtomicFile.TryLink(download, Path.Combine(Folder, path));
    }

    /// <summary>
    /// Replaces the copies that earlier versions of the program have downloaded by links. Called after files were made, so once after each update.
    /// </summary>
    static void LinkCopies()
    {
        var bundles = Builder.FinishedBundles(Folder);
        MainThread.Post(() =>
        {
            var copies = Array.FindAll(bundles, file => Downloads.IsCurrent(file));
            _ = new BackgroundJob(() => // in the same queue as downloads, as two threads can't replace the same file
            {
                foreach (var file in copies)
                    AtomicFile.TryLink(Downloads.PathOf(file.Name)!, Path.Combine(Builder.BundlesIn(Folder), file.Name));
            });
        });
    }

    static void Make(FileSet set = FileSet.All)
    {
        if (Builder.IsMarkedComplete(Folder))
            return;
        if (!Builder.IsFinished(Folder, set))
        {
            var isMade = MakeInChildProcess(set);
            if (!isMade)
                return; // the game has ended
        }
        Builder.Build(Folder, set); // usually finds everything made; if the child process has failed, it makes the rest or throws the reason
    }

    /// <summary>Runs the build in a process of its own, whose gigabytes of memory are free again when it ends.</summary>
    /// <returns>False when the game ended first and stopped it.</returns>
    static bool MakeInChildProcess(FileSet set)
    {
        var isOver = false;
        using var maker = ChildProcess.StartGame(["content", "build", Folder, ContentTool.WhileGameRuns, $"{set}"]);
        void Stop()
        {
            isOver = true;
            try { maker.Kill(); }
            catch (InvalidOperationException) { } // it ended by itself just now
        }
        World.Ended += Stop;
        maker.StandardOutput.ReadToEnd();
        maker.WaitForExit();
        World.Ended -= Stop;
        return !isOver;
    }

    const string ScreenArt = "Atlas/scene_atlas";

    /// <summary>
    /// Reads the atlas of all screens and the title's picture on other threads. The returned action, called on
    /// the game's thread, opens them: see <see cref="DataMgr.ReadBuiltIn(string)"/>.
    /// </summary>
    /// <param name="chance">A random number from 0 to 1, which chooses the title's picture.</param>
    public static Action ReadScreenArt(float chance)
    {
        Resources.Add(Builder.ResourcesIn(Folder));
        var title = Task.Run(() => MainTitleMgr.ReadAhead(chance));
        var openArt = DataMgr.ReadBuiltIn(ScreenArt);
        var openTitle = title.GetAwaiter().GetResult();
        return openArt + openTitle;
    }

    /// <summary>Makes the finished files available to the game's screens.</summary>
    public static void Install()
    {
        Resources.Add(Builder.ResourcesIn(Folder));
        Sprite.DefaultAtlas = DataMgr.BuiltIn(ScreenArt)?.Atlas("scene_atlas");
    }

    /// <summary>Installs all content as if a player had downloaded it, for pictures without a server.</summary>
    /// <param name="isMade">Whether the program that started this one has made the content already.</param>
    public static void InstallAll(bool isMade = false)
    {
        Global.HasOwnServer = true;
        BuiltIn.Install();
        Label.Translate = LocalizationText.GetText;
        if (!isMade)
            Make();
        Install();
        var bundles = Builder.BundlesIn(Folder);
        var downloads = Path.Combine(Folder, "gallery");
        Downloads.Folder = downloads;
        foreach (var file in Directory.EnumerateFiles(bundles, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(bundles, file);
            Preferences.SetText(StringMgr.Fill(Global.PREFS_AB, name), "made here"); // with any version the game takes the file as downloaded
            CopyIfNewer(file, Path.Combine(downloads, "AssetBundles", name + ".abpk"));
        }
        foreach (var (hostFolder, downloadFolder) in new[] { ("XGachas", "AGachas"), ("XEvents", "AEvents") })
            foreach (var file in Directory.EnumerateFiles(Path.Combine(Folder, hostFolder)))
                CopyIfNewer(file, Path.Combine(downloads, downloadFolder, Path.GetFileName(file)));
    }

    static void CopyIfNewer(string file, string copy)
    {
        if (File.Exists(copy) && File.GetLastWriteTimeUtc(copy) >= File.GetLastWriteTimeUtc(file))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        var unfinished = $"{copy}.{Environment.ProcessId}"; // another program may copy the same file at this moment, or read the copy
        File.Copy(file, unfinished, overwrite: true);
        File.SetLastWriteTimeUtc(unfinished, File.GetLastWriteTimeUtc(file));
        File.Move(unfinished, copy, overwrite: true);
    }
}
