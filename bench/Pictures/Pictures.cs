using System.Diagnostics;
using Content.Art.Sheets;
using Content.Texts;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Pictures for people who review a change.</summary>
static class Pictures
{
    /// <summary>Pictures for which another program is worth its start.</summary>
    const int FewestEach = 4;

    public static void Register()
    {
        RegisterScreens();
        Gallery.Add(ArtTool.Shots);
        Gallery.Add(
            new("opening", () =>
            {
                var road = World.Root.Add(new LanternRoad { Count = 5 });
                World.RunFrames(2 * World.FrameRate); // until they are lit
                return road;
            }),
            new("advertisement", () => new Sprite { Width = World.Width, Height = World.Height, Art = (canvas, _) => new AdScreen(_ => { }).Draw(canvas, 2) }));
    }

    /// <summary>Those that say something.</summary>
    public static void RegisterScreens()
    {
        Log.Sink = (kind, text) => { if (kind == "ERROR") Console.Error.WriteLine(text); }; // of the missing server it would warn at each picture
        Gallery.Add(typeof(WidgetShots).Assembly);
        Gallery.Add(typeof(GameUIMgr).Assembly);
        Gallery.Add(typeof(Pictures).Assembly);
    }

    /// <param name="language">One of the game's, or one that <see cref="TextRoom"/> makes up.</param>
    public static void Speak(string language)
    {
        var isMadeUp = !GameTexts.Languages.Contains(language);
        LocalizationText.CreateContent(isMadeUp ? TextRoom.MadeUp(language) : GameTexts.ToXml());
        if (isMadeUp)
            language = GameTexts.English;
        DataMgr.SetDBMgr(new()); // a first start forgets the language
        Preferences.SetInt(Global.PREFS_Language, Array.IndexOf(Global.arStrLangName, language)); // what begins anew reads it
        SettingsMgr.ReadLanguage();
    }

    /// <summary>All registered screens, widgets and figures, without a window.</summary>
    /// <param name="said">
    /// A folder, a part of their names, and a language such as DE, or LONGER. The program tells its twins besides which of them draws, and how
    /// many they are.
    /// </param>
    public static int Draw(string[] said)
    {
        Craft.InstallAll(isMade: said.Length > 3);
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

        // A program has one world, where one picture is made after the other.
        var shares = Math.Clamp(found.Length / FewestEach, 1, Environment.ProcessorCount);
        Process[] twins = [.. Enumerable.Range(1, shares - 1).Select(share => Twin.Again("gallery", folder, part, language, $"{share}", $"{shares}", Start.Shape))];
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
