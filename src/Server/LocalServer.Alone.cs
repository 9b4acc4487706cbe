using System.Net;
using System.Security.Cryptography;
using Content.Build;
using Engine;
using Game;
using Microsoft.Extensions.Hosting;

namespace Server;

/// <summary>Runs the server without a game.</summary>
partial class LocalServer
{
    const string Usage = """
        server --data FOLDER [--address http://127.0.0.1:8464] [--content FOLDER]
        server --data FOLDER --block CODE --because TEXT    shuts a player out, whom the chat's log names by this code; without a text lets the player in again
        """;

    /// <summary>Runs until the program is ended. Other machines reach it only by HTTPS, because each request carries a token.</summary>
    public static int Run(string[] args)
    {
        var options = args.Chunk(2).Where(pair => pair.Length == 2).DistinctBy(pair => pair[0])
            .ToDictionary(pair => pair[0], pair => pair[1]);
        var data = options.GetValueOrDefault("--data");
        _ = Uri.TryCreate(options.GetValueOrDefault("--address", Settings.Current.GameServer), UriKind.Absolute, out var address);
        var host = address?.Host == "localhost" ? "127.0.0.1" : address?.Host.Trim('[', ']');
        if (data == null || address == null || !IPAddress.TryParse(host, out var ip))
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }
        if (options.TryGetValue("--block", out var code))
        {
            using Store store = new(data);
            return store.Block(code, options.GetValueOrDefault("--because", "")) ? 0 : 1;
        }
        var settings = ServerSettings.Read(data);
        settings.ApplyCipher();
        var isHttps = address.Scheme == Uri.UriSchemeHttps;
        var canListen = isHttps ? settings.Certificate != "" : IPAddress.IsLoopback(ip);
        if (!canListen)
        {
            Console.Error.WriteLine("Other machines need an https address, and \"Certificate\" and \"CertificateKey\" in server.json: two PEM files. docs/friends.md tells how to make them.");
            return 2;
        }
        var content = options.GetValueOrDefault("--content");
        try
        {
            var downloads = content ?? Path.Combine(data, "content");
            var canPlay = true;
            if (content == null) // otherwise another program makes the downloads
            {
                canPlay = Builder.IsFinished(downloads, FileSet.Served);
                if (canPlay)
                    Builder.Build(downloads, FileSet.Served); // all files are there, but the lists of them may still be missing
                else
                    Builder.Build(downloads, FileSet.Texts); // with the texts, the game can say that the rest isn't there yet
            }
            var certificate = isHttps ? new ServerCertificate(data, settings) : null;
            var hour = TimeSpan.FromHours(1);
            using Timer renewal = new(_ => certificate?.ReadAgain(), state: null, dueTime: hour, period: hour);
            using LocalServer server = new(data, downloads, new(ip, address.Port), certificate, lifetime: null);
            server.Store.IsShared = true;
            server.Store.NotReadyText = canPlay ? "" : "server_making";
            server.Start();
            Log.Message($"Listening on {server.Address}");
            var shutdown = server.app.WaitForShutdownAsync();
            if (!canPlay)
            {
                Log.Message("The downloads are being made; players can come in when they are ready");
                // On another thread, otherwise nobody could end the server during these minutes.
                var making = Task.Run(() => Builder.Build(downloads, FileSet.Served));
                var finished = Task.WhenAny(making, shutdown).GetAwaiter().GetResult();
                if (finished == shutdown)
                    return 0; // the server was ended before all downloads were made
                making.GetAwaiter().GetResult(); // throws the error of the builder, if there was one
                server.Store.NotReadyText = "";
                Log.Message("All downloads are ready");
            }
            shutdown.GetAwaiter().GetResult();
            return 0;
        }
        catch (Exception error) when (CauseOf(error) is IOException or UnauthorizedAccessException or CryptographicException or DatabaseException)
        {
            Log.Message(CauseOf(error).Message);
            return 1;
        }
    }

    /// <summary>The builder makes many downloads at once. If several fail together, as on a full disk, the first error is enough.</summary>
    static Exception CauseOf(Exception error) => error is AggregateException { InnerExceptions: [var first, ..] } ? first : error;
}
