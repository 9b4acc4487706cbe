using Engine;

namespace Game;

/// <summary>
/// The connection to a channel: first to the server, then the subscription. A failed attempt is repeated. A connection that is lost later is only made again
/// when the program resumes, or when the player opens the chat.
/// </summary>
public partial class ChatMgr
{
    public static readonly string[] CHAT_REGION = ["us", "asia", "eu"];

    /// <summary>Index of the only region in use.</summary>
    const int Region = 1;

    /// <summary>Real seconds until a failed attempt is repeated.</summary>
    const float RetryDelay = 5;

    /// <summary>Real seconds between two calls of <see cref="IChat.PassOnEvents"/>.</summary>
    const float ServiceInterval = 0.5f;

    IChat? chatClient;

    /// <summary>Index of the region of the last connection, -1 before the first one.</summary>
    int iRegion = -1;

    /// <summary>
    /// The server has answered the request to enter the channel, even if it refused. <see cref="IChat.CanChat"/> tells whether the player is in it.
    /// </summary>
    bool bConnect;

    /// <summary>A failed attempt to connect is repeated.</summary>
    bool bReConnect;

    /// <summary>A failed attempt to enter the channel is repeated.</summary>
    bool bReSubscribe;

    /// <summary>The player has chosen another channel, and the old one isn't left yet.</summary>
    bool bChangeChannel;

    /// <summary>Key of the text that the bar and the panel show instead of messages. Empty while the player is in a channel.</summary>
    string stateKey = "";

    string CurrentChannel => CHAT_CHANNEL[iChannel];

    void ConnectChat()
    {
        CancelLater(ConnectChat);
        if (iChannel < 0)
            return;
        bLoading = bReConnect = bReSubscribe = true;
        bChangeChannel = false;
        ShowState("chat_connecting");
        chatClient ??= Services.Chat(this, () => DataMgr.Instance.strAccessToken);
        iRegion = Region;
        chatClient.Connect(Settings.Current.ChatApplication, version: "1.0.0", strToken, CHAT_REGION[iRegion]);
    }

    void SubscribeChat()
    {
        if (iChannel < 0 || chatClient!.CanChat(CurrentChannel))
            return;
        ShowState("chat_connecting");
        chatClient.Subscribe(CurrentChannel);
    }

    /// <summary>Connects again, or enters the channel again, if the connection was lost.</summary>
    void CheckConnection()
    {
        if (chatClient == null || iChannel < 0 || iRegion < 0)
            return;
        if (chatClient.State == ChatState.Disconnected)
            ConnectChat();
        else if (!bChangeChannel && !chatClient.CanChat(CurrentChannel))
            SubscribeChat();
    }

    /// <summary>Lets the client work, and calls itself again.</summary>
    void UpdateChat()
    {
        LaterInRealTime(UpdateChat, ServiceInterval);
        chatClient?.PassOnEvents();
    }

    void IChatListener.OnDebug(string line) => Log.Warning($"Chat : {line}");
    void IChatListener.OnStateChanged(ChatState state) => Log.Message($"ChatStateChange : {state}");

    void IChatListener.OnConnected()
    {
        Log.Message("ChatConnected");
        bReConnect = false;
        SubscribeChat();
    }

    void IChatListener.OnSubscribed(string[] channels, bool[] results)
    {
        Log.Message($"ChatSubscribed : {channels[0]} - {results[0]} / {channels[^1]} - {results[^1]}");
        // Also after a failure: the player can then open the chat, which tries again.
        bConnect = true;
        bReSubscribe = bChangeChannel = bLoading = false;
        ShowState("");
    }

    void IChatListener.OnDisconnected()
    {
        Log.Warning("ChatDisconnected");
        OnChannelLeft();
        if (bChangeChannel)
        {
            ConnectChat();
        }
        else if (bReConnect)
        {
            ShowState("chat_connecting");
            LaterInRealTime(ConnectChat, RetryDelay);
        }
        else
        {
            ShowState("chat_failed");
            bLoading = false; // still true if the connection was lost before the subscription; the player then couldn't open the chat, which reconnects
        }
    }

    /// <summary>
    /// The game's own server only sends this after <see cref="BtnChannelChange"/>. The cases besides <see cref="bChangeChannel"/> are for services that
    /// remove a player themselves.
    /// </summary>
    void IChatListener.OnUnsubscribed(string[] channels)
    {
        Log.Message($"ChatUnsubscribed : {channels[0]} / {channels[^1]}");
        OnChannelLeft();
        if (bReConnect) // only if this arrives before OnConnected, which clears the flag
        {
            ShowState("chat_connecting");
            chatClient!.Disconnect(); // OnDisconnected then connects again
        }
        else if (bChangeChannel)
        {
            (bReSubscribe, bChangeChannel) = (true, false);
            SubscribeChat();
        }
        else if (bReSubscribe)
        {
            ShowState("chat_connecting");
            LaterInRealTime(SubscribeChat, RetryDelay);
        }
    }

    void OnChannelLeft()
    {
        bConnect = false;
        ClearLog();
    }
}
