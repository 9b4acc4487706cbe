using Engine;
using Game;

namespace Players;

/// <summary>Kills the program at the current frame and starts it again from the files on its disk.</summary>
sealed partial class Newcomer
{
    string PreferencesFile => Path.Combine(folder, "preferences.json");

    /// <summary>The player's files, without those of the server.</summary>
    IEnumerable<string> PlayerFiles => Directory.GetFiles(folder, "save.db*").Concat(Directory.GetFiles(folder, "preferences*"));

    /// <summary>Kills and restarts the program. The server has finished all requests that were sent, but their replies may be lost.</summary>
    /// <param name="away">Time until the player starts the program again.</param>
    public void Kill(TimeSpan away)
    {
        WaitForAnswers();
        Dictionary<string, byte[]> filesAtKill = [];
        SaveFile.Db.InTransaction(() => filesAtKill = PlayerFiles.ToDictionary(file => file, File.ReadAllBytes)); // no other thread writes meanwhile
        var restartTime = Clock.UtcNow + away;
        var url = Global.PRE_URL;
        Global.PRE_URL = "http://127.0.0.1:1"; // a killed program can't send a last request
        World.Reset();
        SaveFile.Close();
        DataMgr.ForgetPlayer();
        foreach (var file in PlayerFiles)
            File.Delete(file);
        foreach (var (file, bytes) in filesAtKill)
            File.WriteAllBytes(file, bytes);

        SetClock(restartTime);
        Preferences.Open(PreferencesFile);
        Start(url, RenewToken());
        Reload(usesSaveFile: true);
        if (isSaveFileNewer) // each start then uploads the state
        {
            Request<ErrorCodeMsg> upload = new(Global.URL_MainDaily) { Body = ConnectDBMgr.StateForUpload() };
            Finish(SingleMgr.Instance.Run(upload.Send()));
        }
    }
}
