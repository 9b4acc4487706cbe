using System.Text;
using Engine;
using Game;

namespace Players;

/// <summary>Sends requests to a server over HTTP and reads the replies, as the game does.</summary>
/// <param name="device">The ID of the device. Two clients with different ones are two devices to the server.</param>
sealed class Client(string address, string device = "G1") : IDisposable
{
    readonly HttpClient http = new() { BaseAddress = new(address) };

    public string Token { get; set; } = "";

    /// <summary>Key of the next requests, or empty. The server answers a repeated key with the reply that it gave before.</summary>
    public string IdempotencyKey { get; set; } = "";

    /// <summary>Whether the next requests undo the one that was sent with the same key.</summary>
    public bool IsUndo { get; set; }

    /// <summary>The token with which the player signs in again.</summary>
    public string Refresh { get; private set; } = "";

    public const eErrorCode NoError = eErrorCode.NONE;

    /// <summary>The code of the last reply.</summary>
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

    /// <summary>Signs in again with the refresh token, as the game does after a while.</summary>
    public Task<SignInReply> SignInAgain() => SignIn("token", new() { refresh = Refresh });

    /// <summary>Loads the whole account. A new user gets one by this request.</summary>
    public async Task<JsonAllData> LoadAccount() => (await Get<JsonAllData>(Global.URL_PlayData))!;

    /// <summary>Returns the reply, or null for an error, whose number is then in <see cref="Code"/>.</summary>
    public async Task<T?> Get<T>(string path) where T : class => Read<T>(await Send(HttpMethod.Get, path, null));

    public async Task<T?> Post<T>(string path, object? body = null) where T : class
        => Read<T>(await Send(HttpMethod.Post, path, body == null ? [] : AsteriskCode.EncodeJson(body)));

    public async Task<string> Send(HttpMethod method, string path, byte[]? body)
    {
        using HttpRequestMessage request = new(method, path);
        request.Headers.Add(Global.HEADER_DeviceID, device);
        request.Headers.Add(Global.HEADER_AccessToken, Token);
        if (IdempotencyKey != "")
            request.Headers.Add(Global.HEADER_IdempotencyKey, IdempotencyKey);
        if (IsUndo)
            request.Headers.Add(Global.HEADER_Undo, "1");
        if (body != null)
            request.Content = new ByteArrayContent(body);
        var answer = await http.SendAsync(request);
        return Encoding.UTF8.GetString(await answer.Content.ReadAsByteArrayAsync());
    }

    public T? Read<T>(string text) where T : class
    {
        var error = Json.Read<ReqError>(text).errors ?? AsteriskCode.DecodeJson<ReqError>(text)?.errors; // some paths also encode their errors
        Code = (eErrorCode)(error?.code ?? 0);
        return Code == NoError ? AsteriskCode.DecodeJson<T>(text) : null;
    }
}
