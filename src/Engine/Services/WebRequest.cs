using System.Text;

namespace Engine;

/// <summary>
/// A request over http or https, sent when it is made; a routine waits for it with <c>yield return</c>. Its outcome shows in
/// a later frame than the one that sent it, however fast the server is.
/// </summary>
public sealed class WebRequest : Work
{
    // A proxy can't reach this machine's own server.
    static readonly HttpClient Near = Client(proxy: false), Far = Client(proxy: true);

    /// <summary>How long a transfer may stand still. There is no limit for the whole.</summary>
    internal static TimeSpan Patience { get; set; } = TimeSpan.FromSeconds(60);

    /// <summary>Several times the largest download. Without it a server could send until the memory is full.</summary>
    const int LargestAnswer = 256 << 20;

    /// <summary>Each waits for the one before, so that a server hears them in the same order in every run.</summary>
    internal static bool OneByOne { get; set; }

    static Task last = Task.CompletedTask;

    static int underway;

    readonly long sentIn = Clock.Frame;
    long received;
    bool ended;

    WebRequest(HttpMethod method, string address, byte[]? body, IEnumerable<(string Name, string Value)> headers)
    {
        var sent = headers.ToArray();
        Interlocked.Increment(ref underway);
        last = (OneByOne ? last : Task.CompletedTask).ContinueWith(_ => Transfer(method, address, body, sent), TaskScheduler.Default).Unwrap();
    }

    /// <summary>The headers go out in this order and as they are.</summary>
    public static WebRequest Get(string address, params IEnumerable<(string Name, string Value)> headers) => new(HttpMethod.Get, address, null, headers);

    /// <inheritdoc cref="Get"/>
    public static WebRequest Post(string address, byte[] body, params IEnumerable<(string Name, string Value)> headers) => new(HttpMethod.Post, address, body, headers);

    /// <summary>An answer is on its way. Whoever lets time fly waits for it, or minutes pass while the server thinks.</summary>
    public static bool IsAnyUnderway => Volatile.Read(ref underway) > 0;

    /// <summary>The same, or it has come and is heard in the next frame.</summary>
    public static bool IsAnyOpen => IsAnyUnderway || !MainThread.IsIdle;

    public override bool IsDone => ended && Clock.Frame != sentIn;

    /// <summary>The answer's status, 0 when no complete one came. An answer that tells of an error is an answer. A file is only good with a status of 200 to 299: see <see cref="HasFile"/>.</summary>
    public int Status { get; private set; }

    /// <summary>The answer's body, or nothing when it was empty or no complete answer came.</summary>
    public byte[]? Data { get; private set; }

    /// <summary>The body as text, "" without one.</summary>
    public string Text => Data == null ? "" : Encoding.UTF8.GetString(Data);

    public bool HasFile => Data != null && Status is >= 200 and < 300;

    /// <summary>The bytes of the body that have arrived so far.</summary>
    public long Received => Interlocked.Read(ref received);

    static HttpClient Client(bool proxy) => new(new SocketsHttpHandler
    {
        UseProxy = proxy,
        UseCookies = false,
        AllowAutoRedirect = false, // it would carry the player's token to another host
        RequestHeaderEncodingSelector = (_, _) => Encoding.UTF8,
    })
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    async Task Transfer(HttpMethod method, string address, byte[]? body, (string Name, string Value)[] headers)
    {
        var (status, data) = (0, Array.Empty<byte>());
        try
        {
            if (!Uri.TryCreate(address, UriKind.Absolute, out var uri) || uri.Scheme is not ("http" or "https"))
                throw new HttpRequestException("only http and https addresses are allowed");
            using HttpRequestMessage message = new(method, uri);
            if (body != null || headers.Length > 0)
                message.Content = new ByteArrayContent(body ?? []);
            // Those of the content are written last and take all names but a few, so that they keep their order.
            foreach (var (name, value) in headers)
                if (!message.Content!.Headers.TryAddWithoutValidation(name, value))
                    message.Headers.TryAddWithoutValidation(name, value);

            using CancellationTokenSource standstill = new(Patience);
            using var answer = await (uri.IsLoopback ? Near : Far).SendAsync(message, HttpCompletionOption.ResponseHeadersRead, standstill.Token);
            standstill.CancelAfter(Patience);
            using var stream = await answer.Content.ReadAsStreamAsync(standstill.Token);
            MemoryStream whole = new();
            var part = new byte[0x10000];
            while (await stream.ReadAsync(part, standstill.Token) is > 0 and var count)
            {
                if (whole.Length > LargestAnswer)
                    throw new HttpRequestException("it has no end");
                whole.Write(part, 0, count);
                Interlocked.Exchange(ref received, whole.Length);
                standstill.CancelAfter(Patience);
            }
            (status, data) = ((int)answer.StatusCode, whole.ToArray());
        }
        catch (Exception error)
        {
            // Without the query, the headers and the body: they may hold secrets.
            Log.Warning($"No answer from {address.Split('?')[0]}: {error.Message}");
        }
        MainThread.Post(() =>
        {
            (Status, Data, ended) = (status, data.Length > 0 ? data : null, true);
        });
        Interlocked.Decrement(ref underway);
    }
}
