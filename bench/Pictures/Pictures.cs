using System.Diagnostics;
using Content.Art.Sheets;
using Content.Texts;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Draws the gallery: pictures of screens, widgets and art for people who review a change.</summary>
static class Pictures
{
    /// <summary>Fewest pictures for which it is worth starting another process.</summary>
    const int MinPerProcess = 4;

    public static void Register()
    {
        RegisterScreens();
        Gallery.Add(ArtTool.Shots);
        Gallery.Add(new Shot("opening", () =>
        {
            var road = World.Root.Add(new LanternRoad { LitCount = 5 });
            World.RunFrames(2 * World.FrameRate); // until the lands are lit
            return road;
        }));
        Gallery.Add(new Shot("advertisement", () =>
        {
            AdScreen advertisement = new(_ => { });
            return new Sprite { Width = World.Width, Height = World.Height, Art = (canvas, _) => advertisement.Draw(canvas, seconds: 2) };
        }));
    }

    /// <summary>Registers all pictures except those of the art, the opening and the advertisement.</summary>
    public static void RegisterScreens()
    {
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.Error.WriteLine(text); }; // hides the warnings about the missing server
        Gallery.Add(typeof(WidgetShots).Assembly);
        Gallery.Add(typeof(GameUIMgr).Assembly);
        Gallery.Add(typeof(Pictures).Assembly);
    }

    /// <param name="language">A language of the game, or one that <see cref="TextFitCheck"/> makes up.</param>
    public static void SetLanguage(string language)
    {
        var isMadeUp = !GameTexts.Languages.Contains(language);
        LocalizationText.CreateContent(isMadeUp ? TextFitCheck.MadeUp(language) : GameTexts.ToXml());
        if (isMadeUp)
            language = GameTexts.English;
        DataMgr.SetDBMgr(new()); // comes first: it may reset the preferences
        Preferences.SetInt(Global.PREFS_Language, Array.IndexOf(Global.arStrLangName, language)); // screens that start anew read it
        SettingsMgr.ReadLanguage();
    }

    /// <summary>Draws all registered screens, widgets and figures without a window.</summary>
    /// <param name="args">
    /// Folder, a part of the pictures' names, and a language such as DE or LONGER. A child process also gets its number and the number of all
    /// processes, which draw the pictures in turn.
    /// </param>
    public static int Draw(string[] args)
    {
        var isChild = args.Length == 5;
        LocalContent.InstallAll(isMade: isChild);
        Downloads.OpensAtOnce = true;
        var folder = args.ElementAtOrDefault(0) ?? "out/gallery";
        var partOfName = args.ElementAtOrDefault(1) ?? "";
        var language = args.ElementAtOrDefault(2)?.ToUpperInvariant() ?? GameTexts.English;
        SetLanguage(language);
        Register();
        var shots = Gallery.Find(partOfName);
        if (isChild)
        {
            DrawShare(int.Parse(args[3]), int.Parse(args[4]));
            return 0;
        }

        // A process has only one World, so pictures are drawn in parallel by several processes.
        var processes = Math.Clamp(shots.Length / MinPerProcess, 1, Environment.ProcessorCount);
        Process StartChild(int number)
            => ChildProcess.StartSelf("gallery", folder, partOfName, language, $"{number}", $"{processes}", Program.SizeArgument);
        Process[] children = [.. Enumerable.Range(1, processes - 1).Select(StartChild)];
        DrawShare(0, processes);
        var failed = 0;
        foreach (var child in children)
        {
            Console.Write(child.StandardOutput.ReadToEnd());
            child.WaitForExit();
            if (child.ExitCode != 0)
                failed++;
        }
        Console.WriteLine($"{shots.Length} pictures" + (failed == 0 ? "" : $", but {failed} of {processes} programs broke off before their last one"));
        return shots.Length > 0 && failed == 0 ? 0 : 1;

        void DrawShare(int number, int processes) => Gallery.Draw(folder, shots.Where((_, index) => index % processes == number));
    }
}
