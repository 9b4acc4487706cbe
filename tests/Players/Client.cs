using System.Text;
using Engine;
using Game;

namespace Players;

/// <summary>Plays against a server over HTTP, as the game does.</summary>
sealed class Client(string address, string device = "G1") : IDisposable
{
    readonly HttpClient http = new() { BaseAddress = new(address) };

    public string Token { get; set; } = "";

    /// <summary>The number of the question.</summary>
    public string Exchange { get; set; } = "";

    /// <summary>Takes its questions back.</summary>
    public bool IsBack { get; set; }

    public string Refresh { get; private set; } = "";

    /// <summary>The code of a good reply.</summary>
    public const eErrorCode Fine = eErrorCode.NONE;

    /// <summary>That of the last reply.</summary>
    public eErrorCode Code { get; private set; }

    public void Dispose() => http.Dispose();

    public async Task<SignInReply> SignIn(string path = "guest", SignInRequest? body = null)
    {
        var answer = await http.PostAsync($"/signin/{path}", new ByteArrayContent(Json.WriteBytes(body ?? new())));
        var reply = Json.Read<SignInReply>(await answer.Content.ReadAsStringAsync());
        if (reply.token != "")
            Token = reply.token;
        if (reply.refresh != "")
            Refresh = reply.refresh;
        return reply;
    }

    /// <summary>The reply, or null for an error, which then stands in <see cref="Code"/>.</summary>
    public async Task<T?> Get<T>(string path) where T : class => Read<T>(await Send(HttpMethod.Get, path, null));

    public async Task<T?> Post<T>(string path, object? body = null) where T : class
        => Read<T>(await Send(HttpMethod.Post, path, body == null ? [] : AsteriskCode.EncodeJson(body)));

    public async Task<string> Send(HttpMethod method, string path, byte[]? body)
    {
        using HttpRequestMessage request = new(method, path);
        request.Headers.Add(Global.HEADER_DeviceID, device);
        request.Headers.Add(Global.HEADER_AccessToken, Token);
        if (Exchange != "")
            request.Headers.Add(Global.HEADER_Exchange, Exchange);
        if (IsBack)
            request.Headers.Add(Global.HEADER_Back, "1");
        if (body != null)
            request.Content = new ByteArrayContent(body);
        var answer = await http.SendAsync(request);
        return Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync());
    }

    public T? Read<T>(string text) where T : class
    {
        // Some paths cipher their errors too.
        Code = (eErrorCode)((Json.Read<ReqError>(text).errors ?? AsteriskCode.DecodeJson<ReqError>(text)?.errors)?.code ?? 0);
        return Code == Fine ? AsteriskCode.DecodeJson<T>(text) : null;
    }
}
