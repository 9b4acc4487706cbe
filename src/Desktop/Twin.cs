using System.Diagnostics;
using System.Reflection;

namespace Desktop;

/// <summary>This program once more, for work that needs a memory or a world of its own.</summary>
static class Twin
{
    /// <summary>Starts the game's program with a command, whatever program runs now. What it says is read by the caller.</summary>
    public static Process Start(params string[] command) => Start(typeof(Twin).Assembly, command);

    /// <summary>Starts the running program once more.</summary>
    public static Process Again(params string[] command) => Start(Assembly.GetEntryAssembly()!, command);

    /// <summary>Starts the running program once more, with the memory that players give theirs.</summary>
    public static Process AsPlayed(params string[] command) => Start(Assembly.GetEntryAssembly()!, command, isPlayed: true);

    /// <summary>Starts the running program once more, in place of this one, which is about to end.</summary>
    public static void Follow(string[] command) => Process.Start(Prepare(Assembly.GetEntryAssembly()!, command))?.Dispose();

    static ProcessStartInfo Prepare(Assembly program, string[] command)
    {
        // "dotnet" runs any program; others are the program itself.
        var self = Environment.ProcessPath!;
        var isSelf = Path.GetFileNameWithoutExtension(self) == program.GetName().Name;
        return new(isSelf || Path.GetFileNameWithoutExtension(self) == "dotnet" ? self : "dotnet", isSelf ? command : [program.Location, .. command])
        {
            Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" }, // as in ./play
        };
    }

    static Process Start(Assembly program, string[] command, bool isPlayed = false)
    {
        var start = Prepare(program, command);
        start.RedirectStandardOutput = true;
        if (!isPlayed)
            // Linux would take the memory of each picture back and hand out fresh pages for the next: an eighth of all work.
            (start.Environment["MALLOC_MMAP_THRESHOLD_"], start.Environment["MALLOC_TRIM_THRESHOLD_"]) = ($"{32 << 20}", $"{1 << 30}");
        return Process.Start(start)!;
    }
}
