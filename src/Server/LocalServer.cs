using System.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;

namespace Server;

/// <summary>
/// Everything that the game asks on the way to its player: game requests, sign-in, downloads, chat and messages. It runs inside the
/// game's own process or alone.
/// </summary>
public sealed class LocalServer : IDisposable
{
    const int LargestRequest = 1 << 20;

    readonly WebApplication app;
    readonly Store store;

    /// <summary>Such as "http://127.0.0.1:8464".</summary>
    public string Address => app.Urls.First();

    LocalServer(string dataFolder, IPEndPoint end)
    {
        store = new(dataFolder);
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().ConfigureKestrel(options =>
        {
            options.AddServerHeader = false;
            options.Limits.MaxRequestBodySize = LargestRequest;
            options.Listen(end);
        });
        app = builder.Build();
        GameApi api = new(store, isPlain: false);
        SignInDesk signIn = new(store);
        app.Run(context => context.Request.Path.Value!.Split('/')[1] switch
        {
            "api" => api.Answer(context),
            "signin" => signIn.Answer(context),
            _ => NotFound(context),
        });
    }

    /// <summary>Starts on a free port of this machine, which no other machine can reach.</summary>
    public static LocalServer Start(string dataFolder) => Start(dataFolder, new IPEndPoint(IPAddress.Loopback, 0));

    static LocalServer Start(string dataFolder, IPEndPoint end)
    {
        LocalServer server = new(dataFolder, end);
        server.app.StartAsync().GetAwaiter().GetResult(); // before the first frame there is nothing to hold up
        return server;
    }

    public void Dispose()
    {
        app.StopAsync().GetAwaiter().GetResult();
        store.Dispose();
    }

    static Task NotFound(HttpContext context)
    {
        context.Response.StatusCode = StatusCodes.Status404NotFound;
        return Task.CompletedTask;
    }
}
