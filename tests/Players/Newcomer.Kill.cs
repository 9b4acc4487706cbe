using System.Collections;
using Engine;
using Game;

namespace Players;

/// <summary>Kills the program at the current frame and starts it again from the files on its disk.</summary>
sealed partial class Newcomer
{
    string Settings => Path.Combine(folder, "preferences.json");

    IEnumerable<string> Own => Directory.GetFiles(folder, "save.db*").Concat(Directory.GetFiles(folder, "preferences*"));

    /// <summary>Kills and restarts the program. The server has finished all requests that were sent, but their replies may be lost.</summary>
    /// <param name="away">Time until the player starts the program again.</param>
    public void Kill(TimeSpan away)
    {
        WaitForAnswers();
        Dictionary<string, byte[]> disk = [];
        SaveFile.Db.InTransaction(() => disk = Own.ToDictionary(file => file, File.ReadAllBytes)); // no other thread writes meanwhile
        var (now, line) = (Clock.UtcNow + away, Global.PRE_URL);
        Global.PRE_URL = "http://127.0.0.1:1"; // a killed program can't send a last request
        World.Reset();
        SaveFile.Close();
        DataMgr.ForgetPlayer();
        foreach (var file in Own)
            File.Delete(file);
        foreach (var (file, bytes) in disk)
            File.WriteAllBytes(file, bytes);

        Begin(now);
        Preferences.Open(Settings);
        Start(line, Return());
        Reload(hasSave: true);
        if (isNewer)
            Finish(SingleMgr.Instance.Run(new Request<ErrorCodeMsg>(Global.URL_MainDaily) { Body = ConnectDBMgr.StateForUpload() }.Send()));
    }

    static IEnumerator Return()
    {
        DataMgr.Instance.RefreshUserToken();
        while (DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
            yield return null;
    }
}
