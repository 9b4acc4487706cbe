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
    const int FewestEach = 4;

    public static void Register()
    {
        RegisterScreens();
        Gallery.Add(ArtTool.Shots);
        Gallery.Add(
            new("opening", () =>
            {
                var road = World.Root.Add(new LanternRoad { Count = 5 });
                World.RunFrames(2 * World.FrameRate); // until the lands are lit
                return road;
            }),
            new("advertisement", () => new Sprite { Width = World.Width, Height = World.Height, Art = (canvas, _) => new AdScreen(_ => { }).Draw(canvas, 2) }));
    }

    /// <summary>Registers only pictures with text in them.</summary>
    public static void RegisterScreens()
    {
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.Error.WriteLine(text); }; // hides the warnings about the missing server
        Gallery.Add(typeof(WidgetShots).Assembly);
        Gallery.Add(typeof(GameUIMgr).Assembly);
        Gallery.Add(typeof(Pictures).Assembly);
    }

    /// <param name="language">A language of the game, or one that <see cref="TextRoom"/> makes up.</param>
    public static void Speak(string language)
    {
        var isMadeUp = !GameTexts.Languages.Contains(language);
        LocalizationText.CreateContent(isMadeUp ? TextRoom.MadeUp(language) : GameTexts.ToXml());
        if (isMadeUp)
            language = GameTexts.English;
        DataMgr.SetDBMgr(new()); // comes first: it may reset the preferences
        Preferences.SetInt(Global.PREFS_Language, Array.IndexOf(Global.arStrLangName, language)); // screens that start anew read it
        SettingsMgr.ReadLanguage();
    }

    /// <summary>Draws all registered screens, widgets and figures without a window.</summary>
    /// <param name="said">
    /// Folder, a part of the pictures' names, and a language such as DE or LONGER. Processes started by this one also get their number and the
    /// number of all, by which the pictures are shared.
    /// </param>
    public static int Draw(string[] said)
    {
        LocalContent.InstallAll(isMade: said.Length > 3);
        Downloads.OpensAtOnce = true;
        var (folder, part, language) = (said.ElementAtOrDefault(0) ?? "out/gallery", said.ElementAtOrDefault(1) ?? "", said.ElementAtOrDefault(2)?.ToUpperInvariant() ?? GameTexts.English);
        Speak(language);
        Register();
        var found = Gallery.Find(part);
        if (said is [_, _, _, var mine, var all])
        {
            Share(int.Parse(mine), int.Parse(all));
            return 0;
        }

        // A process has only one World, so pictures are drawn in parallel by several processes.
        var shares = Math.Clamp(found.Length / FewestEach, 1, Environment.ProcessorCount);
        Process[] twins = [.. Enumerable.Range(1, shares - 1).Select(share => ChildProcess.StartSelf("gallery", folder, part, language, $"{share}", $"{shares}", Start.Shape))];
        Share(0, shares);
        var lost = 0;
        foreach (var twin in twins)
        {
            Console.Write(twin.StandardOutput.ReadToEnd());
            twin.WaitForExit();
            lost += twin.ExitCode == 0 ? 0 : 1;
        }
        Console.WriteLine($"{found.Length} pictures" + (lost == 0 ? "" : $", but {lost} of {shares} programs broke off before their last one"));
        return found.Length > 0 && lost == 0 ? 0 : 1;

        void Share(int mine, int all) => Gallery.Draw(folder, found.Where((_, place) => place % all == mine));
    }
}
