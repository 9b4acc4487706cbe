using Engine;
using Game;

namespace Server;

/// <summary>
/// Answers some requests of an invented player while the game's first picture is still coming up. The first replies of a program are slow, because its code and
/// tables have to load.
/// </summary>
static class WarmUp
{
    static readonly string[] Paths = [Global.URL_ConstInfo, Global.URL_SystemInfo, Global.URL_PlayData, Global.URL_CharAchRefreshAll, Global.URL_MailGetAll];

    static readonly Lazy<Task> SingleRun = new(() => Task.Run(() => World.Guard(Run)));

    /// <summary>Starts the run in the background at the first call. Later calls do nothing.</summary>
    public static void Begin() => _ = SingleRun.Value;

    static void Run()
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (Store store = new(folder))
        {
            Caller caller = new(store.SignIn("guest", new())!.token, Device: "", Language: "");
            var user = store.UserOf(caller.Token);
            foreach (var operation in GameRoutes.All.Where(operation => operation.Method == "GET" && Paths.Contains(operation.Path)))
            {
                store.InTransaction(() =>
                {
                    RequestContext request = new(store, user, caller, body: [], store.ReadTime());
                    AsteriskCode.EncodeReply(request.RunOnce(operation));
                    request.Save();
                });
            }
        }
        Directory.Delete(folder, recursive: true);
    }
}
