using System.Net.WebSockets;
using System.Text;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Server;

/// <summary>The server's end of a WebSocket over which texts go both ways.</summary>
sealed class PeerConnection(HttpContext context, WebSocket socket) : IDisposable
{
    /// <summary>
    /// Upper limit of the characters that are queued for a client. One that doesn't read them is disconnected, otherwise its queue would fill the memory. The
    /// limit leaves room for a crowd in the chat, which writes hundreds of lines in a moment.
    /// </summary>
    const int MaxQueuedCharacters = 4_000_000;

    /// <summary>
    /// Upper limit of the same characters when a reply is added to them. It is lower because a line of the chat is in memory once for all its readers, but a
    /// reply for one client only: guests who ask and don't read would fill the memory.
    /// </summary>
    const int MaxQueuedForReply = 200_000;

    readonly Channel<string> outgoing = Channel.CreateUnbounded<string>();
    int queuedCharacters;

    /// <summary>Can be called from any thread.</summary>
    /// <param name="isReply">Whether this client has asked for the text, so that no other gets it.</param>
    public void Send(string text, bool isReply = false)
    {
        if (Interlocked.Add(ref queuedCharacters, text.Length) > (isReply ? MaxQueuedForReply : MaxQueuedCharacters))
            socket.Abort();
        else
            outgoing.Writer.TryWrite(text);
    }

    public static async Task<PeerConnection> Accept(HttpContext context) => new(context, await context.WebSockets.AcceptWebSocketAsync());

    /// <summary>Runs until the client leaves or sends a text that is too long.</summary>
    /// <param name="maxSize">The longest text in bytes.</param>
    /// <param name="handle">Handles each text. When it returns false, the connection ends.</param>
    public async Task Run(int maxSize, Func<string, bool> handle)
    {
        var server = context.RequestServices.GetRequiredService<IHostApplicationLifetime>();
        using var end = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted, server.ApplicationStopping);
        var sending = SendAll(end.Token);
        try
        {
            var buffer = new byte[maxSize];
            var isOpen = true;
            while (isOpen)
            {
                var text = await Receive(buffer, end.Token);
                isOpen = text != null && handle(text);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // The client has vanished without closing the connection, as games do when they end.
        }
        finally
        {
            end.Cancel();
            await sending;
        }
    }

    public void Dispose() => socket.Dispose();

    /// <summary>The next text; null at the end.</summary>
    async Task<string?> Receive(byte[] buffer, CancellationToken end)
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
                Interlocked.Add(ref queuedCharacters, -text.Length);
            }
        }
        catch (Exception error) when (error is WebSocketException or OperationCanceledException)
        {
            // The loop that receives ends the connection.
        }
    }
}
