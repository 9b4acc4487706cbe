using Engine;

namespace Game;

/// <summary>
/// The chat, with a channel for each language. A player is in one channel at a time. The chat exists as long as the game screen, and only if the server
/// offers it.
/// </summary>
public partial class ChatMgr : Node, IScreenMgr, IChatListener
{
    public const int
        QUE_MAX = 50, // messages in the log
        TEXT_MAX = 100, // letters in a message
        BLOCK_MAX = 100; // blocked players
    public const string BREAKLINE = "\n";

    public static ChatMgr? curMgr { get => field.Alive(); private set; }

    /// <summary>Called when the program resumes. Waits a second, so that the network is there again.</summary>
    public static void SCheckConnection() => curMgr?.LaterInRealTime(curMgr.CheckConnection, delay: 1);
    public static void SOnChatClose() => curMgr?.OnChatClose();
    public static void SBtnChannelChange(int index) => curMgr?.BtnChannelChange(index);
    public static void SBtnRemoveBlock(int index) => curMgr?.BtnRemoveBlock(index);
    public static void SChatLogClick(object? objtext) => curMgr?.ChatLogClick(objtext);

    /// <summary>The player has to wait for a connection, or for his last action.</summary>
    bool bLoading = true;

    /// <summary>Whether the player has turned the chat on. Otherwise messages are neither shown nor sent.</summary>
    bool bChatOn = true;

    bool bOpenChat;

    /// <summary>ID by which the other players' games know this player. Without it the chat doesn't connect.</summary>
    string strToken = "";

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static ChatWindow Panel => Screen.ChatPanel;

    static string Text(string key, params ReadOnlySpan<object?> values) => LocalizationText.GetText(key, values);

    protected override void OnStarted()
    {
        if (!DataMgr.constData.ChatAvailable)
            return;
        curMgr = this;
        strToken = DataMgr.PlayerCode;
        ReadBlocks();
        iChannel = GetChannel();
        ShowState("chat_connecting");
        if (strToken != "")
            ConnectChat();
        UpdateChat();
    }

    protected override void OnHidden()
    {
        bChangeChannel = bReConnect = bReSubscribe = false; // otherwise OnDisconnected would connect again
        chatClient?.Disconnect();
    }

    /// <summary>
    /// Opens the chat, and connects again if the connection was lost. Otherwise that only happens when the program resumes, which is rare on a desktop.
    /// </summary>
    public void BtnChatOpen()
    {
        if (bLoading)
        {
            if (stateKey != "")
                Screen.OpenToast(Text(stateKey), ftime: 2);
            return;
        }
        Screen.OpenPanelChat();
        bOpenChat = true;
        Panel.InputText = "";
        Panel.Channel = CHAT_CHANNEL_NAME[iChannel];
        ShowSwitch();
        ShowLog();
        Panel.ToEnd();
        CheckConnection();
    }

    /// <summary>Called at each change of menu, even if the chat was never opened.</summary>
    void OnChatClose()
    {
        if (!bOpenChat)
            return;
        bOpenChat = false;
        Screen.CloseChatChannel();
        Panel.InputText = "";
        Panel.IsWriting = false;
    }

    public void BtnChatOnOff()
    {
        if (bLoading)
            return;
        bChatOn = !bChatOn;
        if (!bChatOn)
            ClearLog();
        ShowSwitch();
        ShowLog();
    }
}
