namespace Engine;

/// <summary>The program's diagnostic log. Never write tokens, headers or whole replies to it.</summary>
public static class Log
{
    static readonly Lock PrintLock = new();

    /// <summary>Prints the lines so far, in their order.</summary>
    static Task printing = Task.CompletedTask;

    // Otherwise the last lines are lost, which may tell why the program ends. The time is limited because the console can have stopped them.
    static Log() => AppDomain.CurrentDomain.ProcessExit += (_, _) => printing.Wait(millisecondsTimeout: 500);

    /// <summary>Writes a line, given its kind ("", "WARNING", "ERROR") and its text. May be called from any thread.</summary>
    public static Action<string, string> Sink { get; set; } = Print;

    public static void Message(string text) => Sink("", text);
    public static void Warning(string text) => Sink("WARNING", text);
    public static void Error(string text) => Sink("ERROR", text);
    public static void Error(string text, Exception error) => Sink("ERROR", $"{text}: {error}");

    internal static void Print(string kind, string text)
    {
        var line = kind == "" ? text : $"{kind}: {text}";
        if (OperatingSystem.IsWindows())
            PrintInBackground(line);
        else
            TryPrint(line);
    }

    /// <summary>
    /// Prints a line, or drops it if the terminal was closed or the disk with the log is full. Otherwise a server would answer nobody from then on.
    /// </summary>
    static void TryPrint(string line)
    {
        try { Console.Error.WriteLine(line); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { }
    }

    /// <summary>
    /// Prints a line on another thread. A click into the console of Windows marks text there, which stops every thread that prints until a key is pressed.
    /// </summary>
    static void PrintInBackground(string line)
    {
        lock (PrintLock)
            printing = printing.ContinueWith(_ => TryPrint(line), TaskScheduler.Default);
    }
}
