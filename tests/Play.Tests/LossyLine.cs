/*
 * Forwards bytes in both directions between the game and the real server, by pointing
 * Global.PRE_URL at a local port until Dispose restores it.
 */
using System.Net;
using System.Net.Sockets;
using Game;

namespace Play.Tests;

/// <summary>Stands between game and server, and can lose the server's answers: it has done what was asked, and nobody hears of it.</summary>
sealed class LossyLine : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    /// <summary>
    /// Field initialisers run before the constructor's body, so both fields still get the real
    /// address.
    /// </summary>
    readonly Uri server = new(Global.PRE_URL);
    readonly string before = Global.PRE_URL;

    public LossyLine()
    {
        listener.Start();
        Global.PRE_URL = $"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}";
        _ = Accept();
    }

    public volatile bool LosesAnswers;

    async Task Accept()
    {
        while (true)
            _ = Join(await listener.AcceptTcpClientAsync());
    }

    async Task Join(TcpClient game)
    {
        using (game)
        using (TcpClient line = new(server.Host, server.Port))
        {
            _ = game.GetStream().CopyToAsync(line.GetStream());
            var bytes = new byte[65536];
            // Once LosesAnswers is set, the next bytes read are dropped and both connections
            // close.
            while (await line.GetStream().ReadAsync(bytes) is > 0 and var count && !LosesAnswers)
                await game.GetStream().WriteAsync(bytes.AsMemory(0, count));
        }
    }

    public void Dispose()
    {
        listener.Dispose();
        Global.PRE_URL = before;
    }
}
