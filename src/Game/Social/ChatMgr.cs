using Engine;

namespace Game;

/// <summary>
/// Chat on language channels. Who plays here is in one of them at a time. It lives as long as the game screen, and not at all where the
/// server offers no chat.
/// </summary>
public partial class ChatMgr : Node, IScreenMgr, IChatListener
{
    public const int QUE_MAX = 50, TEXT_MAX = 100, BLOCK_MAX = 100;
    public const string BREAKLINE = "\n";

    public static ChatMgr? curMgr { get => field.Alive(); private set; }

    public static void SCheckConnection() => curMgr?.Later(curMgr.CheckConnection, Clock.Scale);
    public static void SOnChatClose() => curMgr?.OnChatClose();
    public static void SBtnChannelChange(int index) => curMgr?.BtnChannelChange(index);
    public static void SBtnRemoveBlock(int index) => curMgr?.BtnRemoveBlock(index);
    public static void SChatLogClick(object? objtext) => curMgr?.ChatLogClick(objtext);

    /// <summary>The player has to wait: for a connection, or for what he did last.</summary>
    bool bLoading = true;

    /// <summary>Off, nothing is heard and nothing said.</summary>
    bool bChatOn = true;

    bool bOpenChat;

    /// <summary>Under which the others know the player; without it there is no chat.</summary>
    string strToken = "";

    static GameUIMgr Screen => GameUIMgr.curMgr!;
    static ChatWindow Panel => Screen.ChatPanel;

    static string Text(string key, params ReadOnlySpan<object?> values) => LocalizationText.GetText(key, values);

    protected override void OnStarted()
    {
        if (!DataMgr.constData.ChatAvailable)
            return;
        curMgr = this;
        strToken = DataMgr.diubf ?? "";
        ReadBlocks();
        iChannel = GetChannel();
        ShowState("chat_connecting");
        if (strToken != "")
            ConnectChat();
        UpdateChat();
    }

    protected override void OnHidden()
    {
        bChangeChannel = bReConnect = bReSubscribe = false;
        chatClient?.Disconnect();
    }

    /// <summary>Also the way to a new connection: a desktop program is hardly ever put aside and taken up again.</summary>
    public void BtnChatOpen()
    {
        if (bLoading)
        {
            if (state != "")
                Screen.OpenToast(Text(state), 2);
            return;
        }
        Screen.OpenPanelChat();
        bOpenChat = true;
        Panel.Written = "";
        Panel.Channel = CHAT_CHANNEL_NAME[iChannel];
        ShowSwitch();
        ShowLog();
        Panel.ToEnd();
        CheckConnection();
    }

    /// <summary>Every change of menu calls it, also before the panel was ever built.</summary>
    void OnChatClose()
    {
        if (!bOpenChat)
            return;
        bOpenChat = false;
        Screen.CloseChatChannel();
        Panel.Written = "";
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
