using System.Collections;
using Engine;
using Game;

namespace Players;

/// <summary>A program that dies where it stands, and starts again from what lies on its disk.</summary>
sealed partial class Newcomer
{
    string Settings => Path.Combine(folder, "preferences.json");

    IEnumerable<string> Own => Directory.GetFiles(folder, "save.db*").Concat(Directory.GetFiles(folder, "preferences*"));

    /// <summary>The server has done what it was asked, and nobody hears of it.</summary>
    /// <param name="away">Until the player starts the program again.</param>
    public void Kill(TimeSpan away)
    {
        WaitForAnswers();
        Dictionary<string, byte[]> disk = [];
        SaveFile.Db.Together(() => disk = Own.ToDictionary(file => file, File.ReadAllBytes)); // nothing writes meanwhile
        var (now, line) = (Clock.UtcNow + away, Global.PRE_URL);
        Global.PRE_URL = "http://127.0.0.1:1"; // what is taken down must not say goodbye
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
            Finish(SingleMgr.Instance.Run(new Request<ErrorCodeMsg>(Global.URL_MainDaily) { Body = ConnectDBMgr.TellState() }.Send()));
    }

    static IEnumerator Return()
    {
        DataMgr.Instance.RefreshUserToken();
        while (DataMgr.Instance.iRefreshUserToken == DataMgr.N_Loading)
            yield return null;
    }
}
