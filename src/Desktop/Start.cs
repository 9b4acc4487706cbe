using Content.Tables;
using Engine;

namespace Desktop;

/// <summary>Joins the layers before the first scene: where files live, which server is asked, what makes sound.</summary>
static class Start
{
    public static void Prepare(Options options)
    {
        var folder = options.Data ?? Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "Lunavere");
        MakePrivate(folder);
        Preferences.Open(Path.Combine(folder, "preferences.json"));
        SoundDevice.Open();
        LocalAds.Screen = AdScreen.Open;
        BuiltIn.Install();
        Game.GameScene.Register();
    }

    /// <summary>The key to the player's account lies in there.</summary>
    static void MakePrivate(string folder)
    {
        if (OperatingSystem.IsWindows())
            Directory.CreateDirectory(folder);
        else
            Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);
    }
}
