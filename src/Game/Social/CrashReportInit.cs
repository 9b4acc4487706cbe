using Engine;

namespace Game;

/// <summary>Writes down what ended the program against its will, beside the save file, for players who ask for help. Nothing leaves the machine.</summary>
public static class CrashReportInit
{
    const string Name = "crash.txt";

    static bool isOn;

    /// <summary>The title may open a second time.</summary>
    public static void Init()
    {
        if (!isOn)
            AppDomain.CurrentDomain.UnhandledException += (_, crash) => Keep(SaveFile.Folder ?? ".", crash.ExceptionObject);
        isOn = true;
    }

    /// <summary>Only the last one: what went wrong first was told when it happened.</summary>
    internal static void Keep(string folder, object error)
    {
        try
        {
            File.WriteAllText(Path.Combine(folder, Name), $"{Clock.UtcNow:yyyy-MM-dd HH:mm:ss} UTC, {Global.GetGameVersion()}, {Device.System}\n{error}\n");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The crash can't be written down: {failure.Message}");
        }
    }
}
