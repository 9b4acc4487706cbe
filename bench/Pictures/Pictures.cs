using System.Diagnostics;
using Content.Art.Sheets;
using Desktop;
using Engine;
using Game;

namespace Bench;

/// <summary>Pictures for people who review a change.</summary>
static class Pictures
{
    /// <summary>Pictures for which another program is worth its start.</summary>
    const int FewestEach = 4;

    static void Register()
    {
        Gallery.Add(typeof(WidgetShots).Assembly);
        Gallery.Add(typeof(GameUIMgr).Assembly);
        Gallery.Add(typeof(Pictures).Assembly);
        Gallery.Add(ArtTool.Shots);
        Gallery.Add(
            new("opening", () => new LanternRoad { Count = 5 }),
            new("advertisement", () => new Sprite { Width = World.Width, Height = World.Height, Art = (canvas, _) => new AdScreen(_ => { }).Draw(canvas, 2) }));
    }

    /// <summary>All registered screens, widgets and figures, without a window.</summary>
    /// <param name="said">A folder and a part of their names. The program tells its twins besides which of them draws, and how many they are.</param>
    public static int Draw(string[] said)
    {
        Craft.InstallAll(isMade: said.Length > 2);
        Register();
        var (folder, part) = (said.ElementAtOrDefault(0) ?? "out/gallery", said.ElementAtOrDefault(1) ?? "");
        var found = Gallery.Find(part);
        if (said is [_, _, var mine, var all])
        {
            Share(int.Parse(mine), int.Parse(all));
            return 0;
        }

        // A program has one world, where one picture is made after the other.
        var shares = Math.Clamp(found.Length / FewestEach, 1, Environment.ProcessorCount);
        Process[] twins = [.. Enumerable.Range(1, shares - 1).Select(share => Twin.Again("gallery", folder, part, $"{share}", $"{shares}"))];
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
