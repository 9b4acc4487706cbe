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

    static Process Start(Assembly program, string[] command, bool isPlayed = false)
    {
        // "dotnet" runs any program; others are the program itself.
        var self = Environment.ProcessPath!;
        var isSelf = Path.GetFileNameWithoutExtension(self) == program.GetName().Name;
        ProcessStartInfo start = new(isSelf || Path.GetFileNameWithoutExtension(self) == "dotnet" ? self : "dotnet", isSelf ? command : [program.Location, .. command])
        {
            RedirectStandardOutput = true,
            Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" }, // as in ./play
        };
        if (!isPlayed)
            // Linux would take the memory of each picture back and hand out fresh pages for the next: an eighth of all work.
            (start.Environment["MALLOC_MMAP_THRESHOLD_"], start.Environment["MALLOC_TRIM_THRESHOLD_"]) = ($"{32 << 20}", $"{1 << 30}");
        return Process.Start(start)!;
    }
}
