using System.Diagnostics;

namespace Desktop;

/// <summary>This program once more, for work that needs a memory or a world of its own.</summary>
static class Twin
{
    /// <summary>Starts it with a command. What it says is read by the caller.</summary>
    public static Process Start(params string[] command)
    {
        var self = Environment.ProcessPath!;
        return Process.Start(new ProcessStartInfo(self, Path.GetFileNameWithoutExtension(self) == "dotnet" ? [typeof(Twin).Assembly.Location, .. command] : command)
        {
            RedirectStandardOutput = true,
            // Linux would take the memory of each picture back and hand out fresh pages for the next: an eighth of all work.
            Environment = { ["MALLOC_MMAP_THRESHOLD_"] = $"{32 << 20}", ["MALLOC_TRIM_THRESHOLD_"] = $"{1 << 30}" },
        })!;
    }
}
