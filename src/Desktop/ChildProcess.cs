using System.Diagnostics;
using System.Reflection;

namespace Desktop;

/// <summary>Starts a second process of the game or of the running program, for work that needs its own memory or its own static state.</summary>
static class ChildProcess
{
    /// <summary>Starts the game's program with a command, also when called from another program such as a test. The caller reads the output.</summary>
    public static Process StartGame(params string[] command) => Start(typeof(ChildProcess).Assembly, command);

    /// <summary>Starts the running program a second time, which can be the game, a test or a measurement.</summary>
    public static Process StartSelf(params string[] command) => Start(Assembly.GetEntryAssembly()!, command);

    /// <summary>Starts the running program a second time, with the memory settings of a player's game.</summary>
    public static Process StartSelfAsPlayer(params string[] command) => Start(Assembly.GetEntryAssembly()!, command, returnsFreedMemory: true);

    /// <summary>Starts the running program again in place of this one, which is about to end.</summary>
    public static void Restart(string[] command) => Process.Start(Prepare(Assembly.GetEntryAssembly()!, command))?.Dispose();

    static ProcessStartInfo Prepare(Assembly program, string[] command)
    {
        var executable = Environment.ProcessPath!;
        var runningFile = Path.GetFileNameWithoutExtension(executable);
        var isExecutableOfProgram = runningFile == program.GetName().Name;
        if (!isExecutableOfProgram)
        {
            // The program is started as a .dll: with the "dotnet" that runs this process or, if a test host or another program does, with the one on the path.
            command = [program.Location, .. command];
            if (runningFile != "dotnet")
                executable = "dotnet";
        }
        return new(executable, command)
        {
            Environment = { ["DOTNET_EnableWriteXorExecute"] = "0" }, // makes the start a tenth faster, as in ./play
        };
    }

    static Process Start(Assembly program, string[] command, bool returnsFreedMemory = false)
    {
        var start = Prepare(program, command);
        start.RedirectStandardOutput = true;
        if (!returnsFreedMemory)
        {
            // Lets the C library keep freed memory. Otherwise Linux hands out fresh pages for each picture, which costs an eighth of all time.
            start.Environment["MALLOC_MMAP_THRESHOLD_"] = $"{32 << 20}";
            start.Environment["MALLOC_TRIM_THRESHOLD_"] = $"{1 << 30}";
        }
        return Process.Start(start)!;
    }
}
