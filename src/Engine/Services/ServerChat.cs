using System.Collections.Concurrent;
using System.Text.Json;

namespace Engine;

/// <summary>
/// A packet between chat client and server. <see cref="Do"/> is its kind, which decides the fields in use. The client sends "connect" (Application, Version,
/// User, Region), "subscribe" and "unsubscribe" (Channels) and "publish" (Channels, Texts, one each). The server sends "connected", "subscribed" (Channels,
/// Results), "unsubscribed" (Channels) and "messages" (Channels with one entry, Senders, Texts).
/// </summary>
public sealed class ChatPacket
{
    public string Do = "", Application = "", Version = "", User = "", Region = "";
    public string[] Channels = [], Senders = [], Texts = [];
    public bool[] Results = [];
}

/// <param name="server">Its address.</param>
/// <param name="token">Returns the player's token, by which the server knows who connects.</param>
/// <param name="listener">Receives the events of the chat.</param>
public sealed class ServerChat(string server, Func<string> token, IChatListener listener) : IChat
{
    readonly HashSet<string> subscribed = [];
    ConcurrentQueue<Action> events = [];
    ServerConnection? connection;

    public ChatState State { get; private set; }

    public void Connect(string application, string version, string user, string region)
    {
        connection?.Dispose();
        subscribed.Clear();
        ConcurrentQueue<Action> ownEvents = [];
        events = ownEvents; // an earlier connection may still write to its own queue, which nobody reads any more
        ownEvents.Enqueue(() => listener.OnStateChanged(ChatState.Connecting));
        State = ChatState.Connecting;
        connection = new($"{server}/chat", token(),
            received: text => ownEvents.Enqueue(() => HandlePacket(text)),
            closed: reason => ownEvents.Enqueue(() => Close(reason)));
        Send(new() { Do = "connect", Application = application, Version = version, User = user, Region = region });
    }

    public void Disconnect() => connection?.Dispose();

    public void PassOnEvents()
    {
        while (events.TryDequeue(out var action))
            World.Guard(action);
    }

    public void Subscribe(params string[] channels) => Send(new() { Do = "subscribe", Channels = channels });
    public void Unsubscribe(params string[] channels) => Send(new() { Do = "unsubscribe", Channels = channels });
    public void Publish(string channel, string text) => Send(new() { Do = "publish", Channels = [channel], Texts = [text] });
    public bool CanChat(string channel) => subscribed.Contains(channel);

    void Send(ChatPacket packet) => connection?.Send(Json.Write(packet));

    void SetState(ChatState state)
    {
        State = state;
        listener.OnStateChanged(state);
    }

    void Close(string reason)
    {
        subscribed.Clear();
        if (reason != "")
            listener.OnDebug(reason);
        SetState(ChatState.Disconnected);
        listener.OnDisconnected();
    }

    void HandlePacket(string text)
    {
        ChatPacket packet;
        try
        {
            packet = Json.Read<ChatPacket>(text);
        }
        catch (JsonException error)
        {
            listener.OnDebug($"A packet can't be read: {error.Message}");
            return;
        }
        switch (packet.Do)
        {
            case "connected":
                SetState(ChatState.Connected);
                listener.OnConnected();
                break;
            case "subscribed":
                foreach (var (channel, isSubscribed) in packet.Channels.Zip(packet.Results))
                    if (isSubscribed)
                        subscribed.Add(channel);
                listener.OnSubscribed(packet.Channels, packet.Results);
                break;
            case "unsubscribed":
                subscribed.ExceptWith(packet.Channels);
                listener.OnUnsubscribed(packet.Channels);
                break;
            case "messages" when packet.Channels.Length == 1 && packet.Senders.Length == packet.Texts.Length:
                listener.OnMessages(packet.Channels[0], packet.Senders, packet.Texts);
                break;
            default:
                listener.OnDebug($"Unknown packet \"{packet.Do}\"");
                break;
        }
    }
}
