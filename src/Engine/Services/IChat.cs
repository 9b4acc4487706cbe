namespace Engine;

public enum ChatState { Disconnected, Connecting, Connected }

/// <summary>Receives the events of a chat, only inside <see cref="IChat.PassOnEvents"/>.</summary>
public interface IChatListener
{
    void OnDebug(string line);
    void OnConnected();
    /// <summary>The connection ended or couldn't be made.</summary>
    void OnDisconnected();
    void OnStateChanged(ChatState state);
    /// <summary>New texts in a channel with the sender of each. The player's own are among them.</summary>
    void OnMessages(string channel, string[] senders, string[] texts);
    /// <summary>The channels and, for each, whether it was subscribed.</summary>
    void OnSubscribed(string[] channels, bool[] results);
    void OnUnsubscribed(string[] channels);
}

/// <summary>A client of a chat with public channels.</summary>
public interface IChat
{
    ChatState State { get; }

    void Connect(string application, string version, string user, string region);
    void Disconnect();

    /// <summary>Tells the listener what has happened since the last call.</summary>
    void PassOnEvents();

    void Subscribe(params string[] channels);
    void Unsubscribe(params string[] channels);
    void Publish(string channel, string text);

    /// <summary>Whether the channel is subscribed.</summary>
    bool CanChat(string channel);
}
