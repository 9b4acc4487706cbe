using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;

namespace Engine;

/// <summary>
/// A WebSocket that carries texts both ways. It connects by itself; texts that are sent before that are queued. The callbacks run on other threads, one at a
/// time. The last one is <c>closed</c>, with the reason if there is one.
/// </summary>
sealed class ServerConnection : IDisposable
{
    /// <summary>Longest text that is accepted, in characters. The server's own are far shorter; without a limit a single text could fill the memory.</summary>
    const int MaxTextLength = 1 << 16;

    /// <summary>
    /// Time without data after which the server gets a ping, and time that it has to answer it. Otherwise the connection seems open for another quarter of an
    /// hour after the machine got another address.
    /// </summary>
    internal static TimeSpan PingTimeout { get; set; } = TimeSpan.FromSeconds(30);

    readonly ClientWebSocket socket = new();
    readonly CancellationTokenSource cancellation = new();
    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();

    /// <param name="address">An http or https address.</param>
    /// <param name="token">Sent as "Access-Token".</param>
    /// <param name="received">Called with each text that arrives.</param>
    /// <param name="closed">Called once, also if the connection never opened.</param>
    public ServerConnection(string address, string token, Action<string> received, Action<string> closed)
    {
        Task.Run(async () =>
        {
            var reason = "";
            try
            {
                UriBuilder uri = new(address);
                uri.Scheme = uri.Scheme == "https" ? "wss" : "ws";
                using var client = WebRequest.NewClient(isRemote: !uri.Uri.IsLoopback); // its own, as an idle connection of the others may be dead
                socket.Options.SetRequestHeader("Access-Token", token);
                socket.Options.KeepAliveInterval = socket.Options.KeepAliveTimeout = PingTimeout;
                await socket.ConnectAsync(uri.Uri, client, cancellation.Token);
                _ = SendQueued();
                await Receive(received);
            }
            catch (Exception error)
            {
                reason = error.Message;
            }
            cancellation.Cancel();
            socket.Dispose();
            closed(reason);
        });
    }

    public void Send(string text) => outgoing.Writer.TryWrite(text);

    public void Dispose() => cancellation.Cancel();

    async Task Receive(Action<string> received)
    {
        var buffer = new char[MaxTextLength];
        while (true)
        {
            using var message = WebSocketStream.CreateReadableMessageStream(socket);
            using StreamReader reader = new(message, Encoding.UTF8);
            var length = await reader.ReadBlockAsync(buffer, cancellation.Token);
            if (socket.State != WebSocketState.Open)
                return;
            if (length == MaxTextLength)
                throw new InvalidDataException("The text has no end");
            received(new(buffer, 0, length));
        }
    }

    async Task SendQueued()
    {
        try
        {
            await foreach (var text in outgoing.Reader.ReadAllAsync(cancellation.Token))
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, cancellation.Token);
        }
        catch (Exception) when (cancellation.IsCancellationRequested || socket.State != WebSocketState.Open)
        {
            // The loop that receives ends the connection and reports the reason.
        }
    }
}
