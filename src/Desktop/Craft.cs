using Content;
using Content.Build;
using Content.Tables;
using Engine;
using Game;

namespace Desktop;

/// <summary>The game's own art and sound, made on this machine when they are first needed and kept for all its players.</summary>
static class Craft
{
    public static string Folder { get; } = Path.Combine(Start.Home, "content");

    /// <param name="path">Of a list on the content host.</param>
    public static bool HasList(string path) => Builder.HasList(Folder, path.TrimStart('/'));

    /// <summary>Waits only for what the title needs. The rest follows beside the game.</summary>
    /// <param name="downloads">Also what the game downloads from its own server. Another server sends it, and keeps nobody waiting: then the title comes when all else is made.</param>
    /// <param name="progress">Told how much of it is there, 0 to 1.</param>
    public static void Begin(bool downloads, Action<float> progress)
    {
        var making = Task.Run(() => Make(downloads));
        // The files count, not who makes them: another program may be at it.
        for (float part; (part = downloads ? Builder.TitlePart(Folder) : Builder.OwnPart(Folder)) < 1 && !making.IsCompleted; Thread.Sleep(50))
            progress(part);
        if (!downloads || making.IsCompleted)
            making.GetAwaiter().GetResult(); // throws what went wrong
        _ = Finish(making);
    }

    /// <summary>What goes wrong beside the game the player hears, and can try again when it is put right.</summary>
    static async Task Finish(Task making)
    {
        while (true)
        {
            try
            {
                while (!making.IsCompleted)
                {
                    await Task.WhenAny(making, Task.Delay(1000));
                    var part = Builder.StartPart(Folder);
                    MainThread.Post(() =>
                    {
                        Downloads.Made = part;
                        if (Sprite.UsualAtlas != null)
                            Install(); // music, sounds and effects come one after the other; before the title nobody asks for them
                    });
                }
                await making;
                return;
            }
            catch (Exception error)
            {
                Log.Error("The rest of the content can't be made", error);
                while (Scenes.Current == nameof(Opening))
                    await Task.Delay(100); // it shows no dialogs
                TaskCompletionSource again = new();
                MainThread.Post(() => Dialogs.Show(Opening.TextOf(error), LocalizationText.GetText("open_again"), again.SetResult));
                await again.Task;
                making = Task.Run(() => Make());
            }
        }
    }

    /// <param name="downloads">Also what the game downloads from its own server.</param>
    static void Make(bool downloads = true)
    {
        if (!Builder.IsWhole(Folder) && (Builder.IsMade(Folder, served: downloads) || MakeApart(downloads)))
            Builder.Build(Folder, served: downloads); // what the other program couldn't, and why
    }

    /// <summary>In a program of its own, which takes its gigabytes with it when it ends.</summary>
    /// <returns>False when the game ended before it.</returns>
    static bool MakeApart(bool downloads)
    {
        var isOver = false;
        using var maker = Twin.Start(["content", "build", Folder, ContentTool.Beside, .. downloads ? [] : new[] { ContentTool.Alone }]);
        void Stop()
        {
            isOver = true;
            try { maker.Kill(); }
            catch (InvalidOperationException) { } // it ended at this very moment
        }
        World.Ended += Stop;
        maker.StandardOutput.ReadToEnd();
        maker.WaitForExit();
        World.Ended -= Stop;
        return !isOver;
    }

    const string ScreenArt = "Atlas/scene_atlas";

    /// <summary>What all screens share and the title's picture, read beside the first picture: see <see cref="DataMgr.ReadBuiltIn(string)"/>.</summary>
    public static Action ReadScreenArt(float chance)
    {
        Resources.Add(Builder.ResourcesIn(Folder));
        var title = Task.Run(() => MainTitleMgr.ReadAhead(chance));
        return DataMgr.ReadBuiltIn(ScreenArt) + title.GetAwaiter().GetResult();
    }

    /// <summary>Lets the screens find it.</summary>
    public static void Install()
    {
        Resources.Add(Builder.ResourcesIn(Folder));
        Sprite.UsualAtlas = DataMgr.BuiltIn(ScreenArt)?.Atlas("scene_atlas");
    }

    /// <summary>As if a player had downloaded all of it: for pictures without a server.</summary>
    /// <param name="isMade">The program that started this one has seen to it.</param>
    public static void InstallAll(bool isMade = false)
    {
        Global.HasOwnServer = true;
        BuiltIn.Install();
        Label.Translate = LocalizationText.GetText;
        if (!isMade)
            Make();
        Install();
        var (made, kept) = (Path.Combine(Folder, "XAssetBundles", "Android"), Path.Combine(Folder, "gallery"));
        Downloads.Folder = kept;
        foreach (var file in Directory.EnumerateFiles(made, "*", SearchOption.AllDirectories))
        {
            var name = Path.GetRelativePath(made, file);
            Preferences.SetText(StringMgr.Fill(Global.PREFS_AB, name), "made here");
            Keep(file, Path.Combine(kept, "AssetBundles", name + ".abpk"));
        }
        foreach (var (pictures, place) in new[] { ("XGachas", "AGachas"), ("XEvents", "AEvents") })
            foreach (var file in Directory.EnumerateFiles(Path.Combine(Folder, pictures)))
                Keep(file, Path.Combine(kept, place, Path.GetFileName(file)));
    }

    static void Keep(string file, string copy)
    {
        if (File.Exists(copy) && File.GetLastWriteTimeUtc(copy) >= File.GetLastWriteTimeUtc(file))
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
        File.Copy(file, copy, overwrite: true);
        File.SetLastWriteTimeUtc(copy, File.GetLastWriteTimeUtc(file));
    }
}
