using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Engine;

/// <summary>
/// An http or https request that is sent when it is created. A routine waits for it with <c>yield return</c>. It is never done in the frame that sent it,
/// however fast the server is.
/// </summary>
public sealed class WebRequest : Work
{
    // One client for servers on this machine, which a proxy can't reach, and one for all others.
    static readonly HttpClient LocalClient = NewClient(isRemote: false), RemoteClient = NewClient(isRemote: true);

    /// <summary>Timeout of a transfer without progress. The whole transfer has no limit.</summary>
    internal static TimeSpan StallTimeout { get; set; } = TimeSpan.FromSeconds(60);

    /// <summary>Time after which the next address of a server is tried. A first packet that got lost is sent again after one and three seconds.</summary>
    internal static TimeSpan AddressTimeout { get; set; } = TimeSpan.FromSeconds(4);

    /// <summary>Largest reply that is accepted: several times the largest download. Without a limit a server could fill the memory.</summary>
    const int MaxReplySize = 256 << 20;

    /// <summary>Sends each request after the reply to the one before, so that a server gets them in the same order in every run.</summary>
    internal static bool OneByOne { get; set; }

    static Task lastTransfer = Task.CompletedTask;

    static int unansweredCount;

    /// <summary>The address that answered last. New connections try it first.</summary>
    static IPEndPoint? lastEndPoint;

    readonly long sentInFrame = Clock.Frame;
    long received;
    bool isEnded;

    WebRequest(HttpMethod method, string address, byte[]? body, IEnumerable<(string Name, string Value)> headers)
    {
        var headerArray = headers.ToArray(); // at once, because the transfer reads them on another thread
        Interlocked.Increment(ref unansweredCount);
        var previous = OneByOne ? lastTransfer : Task.CompletedTask;
        lastTransfer = previous.ContinueWith(_ => Transfer(method, address, body, headerArray), TaskScheduler.Default).Unwrap();
    }

    /// <summary>Sends a request. Its headers keep their order and spelling.</summary>
    public static WebRequest Get(string address, params IEnumerable<(string Name, string Value)> headers)
        => new(HttpMethod.Get, address, null, headers);

    /// <inheritdoc cref="Get"/>
    public static WebRequest Post(string address, byte[] body, params IEnumerable<(string Name, string Value)> headers)
        => new(HttpMethod.Post, address, body, headers);

    /// <summary>
    /// Whether a reply is still to come. Tests and tools that run frames without pause wait for it, or minutes of the game pass while the server works.
    /// </summary>
    public static bool IsAnyUnanswered => Volatile.Read(ref unansweredCount) > 0;

    /// <summary>
    /// Whether a reply is still to come, or has arrived and is passed on in the next frame. Also true while anything else waits for the main thread.
    /// </summary>
    public static bool IsAnyOpen => IsAnyUnanswered || !MainThread.IsIdle;

    public override bool IsDone => isEnded && Clock.Frame != sentInFrame;

    /// <summary>
    /// The status of the reply; 0 if no complete one arrived. An error status is a reply too. For downloads read <see cref="HasFile"/>, which also requires a
    /// status of 200 to 299.
    /// </summary>
    public int Status { get; private set; }

    /// <summary>The body of the reply; null if it was empty or no complete reply arrived.</summary>
    public byte[]? Data { get; private set; }

    public string Text => Data == null ? "" : Encoding.UTF8.GetString(Data);

    public bool HasFile => Data != null && Status is >= 200 and < 300;

    public long ReceivedBytes => Interlocked.Read(ref received);

    internal static HttpClient NewClient(bool isRemote) => new(new SocketsHttpHandler
    {
        UseProxy = isRemote,
        UseCookies = false,
        AutomaticDecompression = isRemote ? DecompressionMethods.Brotli : DecompressionMethods.None, // on this machine it would only take time
        AllowAutoRedirect = false, // a redirect would carry the player's token to another host
        RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8,
        ConnectTimeout = TimeSpan.FromSeconds(15), // otherwise a firewall that drops packets is only noticed after StallTimeout
        ConnectCallback = isRemote ? Connect : null,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    static async ValueTask<Stream> Connect(SocketsHttpConnectionContext context, CancellationToken cancellation)
    {
        var addresses = await Dns.GetHostAddressesAsync(context.DnsEndPoint.Host, cancellation);
        return await Connect(Array.ConvertAll(addresses, address => new IPEndPoint(address, context.DnsEndPoint.Port)), cancellation);
    }

    /// <summary>
    /// Connects to the first address that answers. By itself .NET waits for each until the system gives up, which takes longer than ConnectTimeout. So a server
    /// whose name also has an IPv6 address that leads nowhere would never be reached.
    /// </summary>
    internal static async Task<Stream> Connect(IPEndPoint[] endPoints, CancellationToken cancellation)
    {
        endPoints = [.. endPoints.OrderByDescending(endPoint => endPoint.Equals(lastEndPoint))];
        for (var i = 0; ; i++)
        {
            var isLast = i == endPoints.Length - 1;
            Socket socket = new(endPoints[i].AddressFamily, SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
            try
            {
                var connecting = socket.ConnectAsync(endPoints[i], cancellation).AsTask();
                await connecting.WaitAsync(isLast ? Timeout.InfiniteTimeSpan : AddressTimeout, cancellation);
                lastEndPoint = endPoints[i];
                return new NetworkStream(socket, ownsSocket: true);
            }
            catch (Exception)
            {
                socket.Dispose();
                if (isLast || cancellation.IsCancellationRequested)
                    throw;
            }
        }
    }

    async Task Transfer(HttpMethod method, string address, byte[]? content, (string Name, string Value)[] headers)
    {
        var status = 0;
        var data = Array.Empty<byte>();
        try
        {
            if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
                throw new HttpRequestException("only http and https addresses are allowed");
            using HttpRequestMessage message = new(method, uri);
            // Headers go into the content, even an empty one, because it keeps their order and accepts nearly all names. The message gets those that the content
            // refuses.
            if (content != null || headers.Length > 0)
                message.Content = new ByteArrayContent(content ?? []);
            foreach (var (name, value) in headers)
                if (!message.Content!.Headers.TryAddWithoutValidation(name, value))
                    message.Headers.TryAddWithoutValidation(name, value);

            using CancellationTokenSource standstill = new(StallTimeout);
            var client = uri.IsLoopback ? LocalClient : RemoteClient;
            using var reply = await client.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, standstill.Token);
            standstill.CancelAfter(StallTimeout);
            using var stream = await reply.Content.ReadAsStreamAsync(standstill.Token);
            MemoryStream body = new();
            var buffer = new byte[0x10000];
            while (true)
            {
                var count = await stream.ReadAsync(buffer, standstill.Token);
                if (count == 0)
                    break;
                if (body.Length > MaxReplySize)
                    throw new HttpRequestException("it has no end");
                body.Write(buffer, 0, count);
                Interlocked.Exchange(ref received, body.Length);
                standstill.CancelAfter(StallTimeout);
            }
            data = body.ToArray();
            status = (int)reply.StatusCode;
        }
        catch (Exception error)
        {
            // The query, the headers and the body may hold secrets, so they aren't logged.
            Log.Warning($"No answer from {address.Split('?')[0]}: {error.GetBaseException().Message}"); // the outer one doesn't say what is wrong with a certificate
        }
        MainThread.Post(() =>
        {
            Status = status;
            Data = data.Length > 0 ? data : null;
            isEnded = true;
        });
        Interlocked.Decrement(ref unansweredCount); // after the post, otherwise IsAnyOpen would be false for a moment
    }
}
