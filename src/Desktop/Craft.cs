using Content.Build;
using Content.Tables;
using Engine;
using Game;

namespace Desktop;

/// <summary>The game's own art and sound, made on this machine when they are first needed and kept for all its players.</summary>
static class Craft
{
    public static string Folder { get; } = Path.Combine(Start.Home, "content");

    /// <param name="downloads">Also what the game downloads from its own server.</param>
    public static void Make(bool downloads = true, Action<int, int>? progress = null)
    {
        if (!Builder.IsMade(Folder, served: downloads))
            MakeApart(progress);
        Builder.Build(Folder, served: downloads); // what the other program couldn't, and why
    }

    /// <summary>In a program of its own, which takes its gigabytes with it when it ends.</summary>
    static void MakeApart(Action<int, int>? progress)
    {
        using var maker = Twin.Start("content", "build", Folder);
        void Stop()
        {
            try { maker.Kill(); }
            catch (InvalidOperationException) { } // it ended at this very moment
        }
        World.Ended += Stop;
        while (maker.StandardOutput.ReadLine()?.Split(' ') is [var done, var all])
            progress?.Invoke(int.Parse(done), int.Parse(all));
        maker.WaitForExit();
        World.Ended -= Stop;
    }

    /// <summary>Lets the screens find it.</summary>
    public static void Install()
    {
        Resources.Add(Builder.ResourcesIn(Folder));
        Sprite.UsualAtlas = DataMgr.BuiltIn("Atlas/scene_atlas")?.Atlas("scene_atlas");
    }

    /// <summary>As if a player had downloaded all of it: for pictures without a server.</summary>
    /// <param name="isMade">The program that started this one has seen to it.</param>
    public static void InstallAll(bool isMade = false)
    {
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
            var copy = Path.Combine(kept, "AssetBundles", name + ".abpk");
            Preferences.SetText(StringMgr.Fill(Global.PREFS_AB, name), "made here");
            if (File.Exists(copy) && File.GetLastWriteTimeUtc(copy) >= File.GetLastWriteTimeUtc(file))
                continue;
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy, overwrite: true);
            File.SetLastWriteTimeUtc(copy, File.GetLastWriteTimeUtc(file));
        }
    }
}
