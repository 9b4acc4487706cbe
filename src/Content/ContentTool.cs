using Content.Art.Sheets;
using Content.Build;
using Content.Check;
using Content.Sound;

namespace Content;

/// <summary>The content commands. Each returns an exit code, 0 for success.</summary>
public static class ContentTool
{
    static readonly Dictionary<string, (string Usage, Func<string[], int> Run)> Commands = new()
    {
        ["art"] = ("FOLDER [NAMES]  sheets of characters, icons, effects and all other art", ArtTool.Run),
        ["build"] = ("[FOLDER]        all bundles and lists of the content host; only what changed. Without a folder those of the game on this machine", BuildAll),
        ["check"] = ("                 broken references, missing texts, values out of range", _ => Print(ContentCheck.Faults())),
        ["sound"] = ("FOLDER [NAMES]  music and effects as WAV files with pictures and a report; fails if notes clash", SoundTool.Run),
    };

    public static int Run(string[] args)
    {
        if (args.Length > 0 && Commands.TryGetValue(args[0], out var command))
            return command.Run(args[1..]);
        foreach (var (name, (usage, _)) in Commands)
            Console.WriteLine($"{name} {usage}");
        return 2;
    }

    /// <summary>Option of "build", after the folder: the game runs meanwhile. The name of a <see cref="FileSet"/> follows.</summary>
    public const string WhileGameRuns = "beside";

    static int BuildAll(string[] args)
    {
        if (args.Length == 0) // the command line never leads here: the program fills in the game's own folder if the user names none
            return 2;
        var isGameRunning = args is [_, WhileGameRuns, _];
        var set = isGameRunning ? Enum.Parse<FileSet>(args[2]) : FileSet.All;
        Builder.Build(args[0], set, (done, all) => Console.WriteLine($"{done} {all}"), isGameRunning);
        return 0;
    }

    static int Print(IReadOnlyList<string> faults)
    {
        foreach (string fault in faults)
            Console.WriteLine(fault);
        return faults.Count == 0 ? 0 : 1;
    }
}
