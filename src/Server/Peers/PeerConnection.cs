using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Server;

/// <summary>The server's end of a WebSocket over which texts go both ways.</summary>
sealed class PeerConnection(WebSocket socket)
{
    /// <summary>
    /// Upper limit of the characters that are queued for a client. One that doesn't read them is disconnected, otherwise its queue would fill the memory. The
    /// limit leaves room for a crowd in the chat, which writes hundreds of lines in a moment.
    /// </summary>
    const int MostQueued = 4_000_000;

    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();
    int waiting;

    /// <summary>Can be called from any thread.</summary>
    public void Send(string text)
    {
        if (Interlocked.Add(ref waiting, text.Length) > MostQueued)
            socket.Abort();
        else
            outgoing.Writer.TryWrite(text);
    }

    /// <summary>Runs until the client leaves or sends a text that is too long.</summary>
    /// <param name="context">The request that opens the connection.</param>
    /// <param name="largest">The longest text in bytes.</param>
    /// <param name="begin">Gets the connection and returns the method that handles each text. When that returns false, the connection ends.</param>
    /// <param name="end">Called once at the end.</param>
    public static async Task Run(HttpContext context, int largest, Func<PeerConnection, Func<string, bool>> begin, Action<PeerConnection> end)
    {
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        PeerConnection connection = new(socket);
        var heard = begin(connection);
        var program = context.RequestServices.GetRequiredService<IHostApplicationLifetime>();
        using var over = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, program.ApplicationStopping);
        var sending = connection.SendAll(over.Token);
        try
        {
            var buffer = new byte[largest];
            while (await Receive(socket, buffer, over.Token) is { } text && heard(text))
            {
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // The client has vanished without closing the connection, as games do when they end.
        }
        finally
        {
            end(connection);
            over.Cancel();
            await sending;
        }
    }

    /// <summary>The next text; null at the end.</summary>
    static async Task<string?> Receive(WebSocket socket, byte[] buffer, CancellationToken end)
    {
        for (var length = 0; length < buffer.Length;)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), end);
            if (part.MessageType != WebSocketMessageType.Text)
                return null;
            length += part.Count;
            if (part.EndOfMessage)
                return Encoding.UTF8.GetString(buffer, 0, length);
        }
        return null;
    }

    async Task SendAll(CancellationToken end)
    {
        try
        {
            await foreach (var text in outgoing.Reader.ReadAllAsync(end))
            {
                await socket.SendAsync(Encoding.UTF8.GetBytes(text), WebSocketMessageType.Text, endOfMessage: true, end);
                Interlocked.Add(ref waiting, -text.Length);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // The loop that receives ends the connection.
        }
    }
}
