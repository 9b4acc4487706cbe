using Engine;

namespace Game;

/// <summary>Writes the error that has ended the program into a file beside the save file, for players who ask for help. It is sent nowhere.</summary>
public static class CrashReportInit
{
    const string FileName = "crash.txt";

    static bool isRegistered;

    /// <summary>Called whenever the title opens, but registers the handler only once.</summary>
    public static void Init()
    {
        if (!isRegistered)
            AppDomain.CurrentDomain.UnhandledException += (_, crash) => WriteReport(SaveFile.Folder ?? ".", crash.ExceptionObject);
        isRegistered = true;
    }

    /// <summary>Replaces the previous report. Errors that didn't end the program are only in the log.</summary>
    internal static void WriteReport(string folder, object error)
    {
        try
        {
            File.WriteAllText(Path.Combine(folder, FileName), $"{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} UTC, {Global.GetGameVersion()}, {Device.System}\n{error}\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The crash can't be written down: {failure.Message}");
        }
    }
}
