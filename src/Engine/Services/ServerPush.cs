using System.Text.Json;

namespace Engine;

/// <summary>
/// Receives push messages of the game's own server over a WebSocket. This side sends only <see cref="PushTopics"/>, at the start of a connection and after each
/// change. Each text that arrives is a message: a JSON object of texts.
/// </summary>
public sealed class ServerPush(string server) : IPush, IDisposable
{
    const string TokenPreference = "push.token", TopicsPreference = "push.topics";

    static readonly TimeSpan ReconnectDelay = TimeSpan.FromSeconds(5);

    ServerConnection? connection;
    string lastReason = "";
    bool isClosed;

    public event Action<string>? TokenReceived;
    public event Action<IReadOnlyList<(string Key, string Value)>>? MessageReceived;

    public void Start()
    {
        if (!Preferences.Has(TokenPreference))
        {
            Preferences.SetText(TokenPreference, Guid.NewGuid().ToString("N"));
            Preferences.Save();
        }
        if (connection == null)
            Open();
        MainThread.Post(() => TokenReceived?.Invoke(Preferences.GetText(TokenPreference)));
    }

    public void Subscribe(string topic) => SetTopics([.. CurrentTopics.Append(topic).Distinct()]);

    public void Unsubscribe(string topic) => SetTopics([.. CurrentTopics.Where(known => known != topic)]);

    public void Dispose()
    {
        isClosed = true;
        connection?.Dispose();
    }

    static string[] CurrentTopics => Preferences.GetText(TopicsPreference).Split(' ', StringSplitOptions.RemoveEmptyEntries);

    void SetTopics(string[] topics)
    {
        Preferences.SetText(TopicsPreference, string.Join(' ', topics));
        Preferences.Save();
        SendTopics();
    }

    void SendTopics() => connection?.Send(Json.Write(new PushTopics { Token = Preferences.GetText(TokenPreference), Topics = CurrentTopics }));

    void Open()
    {
        connection = new($"{server}/push", token: "", received: text => MainThread.Post(() => HandleMessage(text)), closed: ReopenLater);
        SendTopics();
    }

    void ReopenLater(string reason) => Task.Delay(ReconnectDelay).ContinueWith(_ => MainThread.Post(() => Reopen(reason)));

    /// <summary>Connects again, so that a server that was restarted finds its listeners.</summary>
    void Reopen(string reason)
    {
        if (isClosed)
            return;
        if (reason != lastReason) // otherwise the log would get the same line every few seconds
            Log.Warning($"No push messages for now: {reason}");
        lastReason = reason;
        Open();
    }

    void HandleMessage(string text)
    {
        try
        {
            using var message = JsonDocument.Parse(text);
            MessageReceived?.Invoke([.. message.RootElement.EnumerateObject().Select(pair => (pair.Name, pair.Value.GetString() ?? ""))]);
        }
        catch (Exception error) when (error is JsonException or InvalidOperationException)
        {
            Log.Warning($"A push message can't be read: {error.Message}");
        }
    }
}

/// <summary>Tells the server which installation listens to which topics. Each one replaces the one before.</summary>
public sealed class PushTopics
{
    public string Token = "";
    public string[] Topics = [];
}
