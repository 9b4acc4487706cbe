using System.Text.Json;
using Engine;

namespace Game;

public partial class ChatMgr
{
    /// <summary>Upper limit of messages that a player can send within <see cref="MessagePeriod"/>. The server ignores any more.</summary>
    public const int MaxMessages = 5;
    public static readonly TimeSpan MessagePeriod = TimeSpan.FromSeconds(10);

    readonly Queue<string> queChatLog = new(QUE_MAX);
    readonly Queue<double> sentTimes = [];

    string latestMessage = "";

    public void SendChatMessage()
    {
        var text = Panel.InputText;
        if (bLoading || !bChatOn || !bConnect || iChannel < 0 || string.IsNullOrWhiteSpace(text))
            return;
        if (DataMgr.playData.ReinCount == 0)
        {
            Screen.OpenPopup1Button(Text("chat_needrein"));
            Panel.InputText = "";
            Panel.IsWriting = false; // so that the enter key closes the message
            return;
        }
        ForgetOldMessages();
        if (sentTimes.Count >= MaxMessages) // the server would ignore the message, so its text stays in the field
        {
            Screen.OpenToast(Text("chat_slower"), ftime: 2);
            return;
        }
        sentTimes.Enqueue(Clock.TimeWithPauses);
        Panel.InputText = "";
        chatClient!.Publish(CurrentChannel, ToChatInfo(text));
    }

    /// <summary>Removes the times of messages that don't count for the limit any more.</summary>
    void ForgetOldMessages()
    {
        var period = MessagePeriod.TotalSeconds + 1; // a second more, as a message takes some time to the server
        while (sentTimes.TryPeek(out var first) && Clock.TimeWithPauses - first > period)
            sentTimes.Dequeue();
    }

    /// <summary>The message as it is sent: with the sender's name and level, and without hidden words and markup.</summary>
    static string ToChatInfo(string strtext) => Json.Write(new ChatInfo
    {
        PlayerName = DataMgr.playData.PlayerName,
        Text = BanWordFilter.Instance.Filter(Label.Literal(strtext)),
        OperatorLevel = DataMgr.playData.OperatorLevel,
    });

    void IChatListener.OnMessages(string channel, string[] senders, string[] texts)
    {
        if (!bChatOn)
            return;
        foreach (var (sender, text) in senders.Zip(texts))
            if (!dicBlockUser.ContainsKey(sender))
                SetChatMessage(sender, text);
    }

    /// <summary>
    /// Adds a message to the log. Texts of other players are taken literally: they can't make colours, links, or lines that look like somebody else's.
    /// </summary>
    void SetChatMessage(string sender, string message)
    {
        var hasMarkup = sender != Label.Literal(sender); // the sender's ID stands in a link, which markup would break
        var info = hasMarkup ? null : ReadOrNull<ChatInfo>(message);
        if (info == null)
            return;
        var (text, name, level) = (Label.Literal(info.Text), Label.Literal(info.PlayerName), info.OperatorLevel);
        if (queChatLog.Count == QUE_MAX)
            queChatLog.Dequeue();
        queChatLog.Enqueue(sender == strToken
            ? Text("chat_logmsgmy", text, name, level)
            : Text("chat_logmsg", text, name, level, Json.Write(new ChatUser { UserId = sender, PlayerName = name, OperatorLevel = level })));
        latestMessage = Text("chat_single", text, name, level);
        ShowLog();
    }

    static T? ReadOrNull<T>(string text) where T : class
    {
        try { return Json.Read<T>(text); }
        catch (JsonException) { return null; }
    }

    void ClearLog()
    {
        queChatLog.Clear();
        latestMessage = "";
    }

    /// <param name="key">Key of the reason why the player isn't in a channel; empty if he is.</param>
    void ShowState(string key)
    {
        if (!bChatOn && key == stateKey)
            return; // each further attempt to connect would show its line again
        stateKey = key;
        ShowLog();
    }

    /// <summary>Shows the last message or a lost connection in the bar, and the log in the panel if that is open.</summary>
    void ShowLog()
    {
        if (stateKey == "" || Global.HasOwnServer) // alone on his own server the player misses no message
            Screen.ShowChatLine(latestMessage, stays: false);
        else
            Screen.ShowChatLine(Text(stateKey), stays: bChatOn);
        if (!bOpenChat)
            return;
        Panel.CanSend = bConnect && bChatOn;
        Panel.Log = string.Join(BREAKLINE, queChatLog);
        Panel.Note = NoteKey();
    }

    /// <summary>Key of the text that the panel shows instead of messages; empty if there are any.</summary>
    string NoteKey()
    {
        if (stateKey != "")
            return stateKey;
        if (!bChatOn)
            return "chat_silent";
        return queChatLog.Count == 0 ? Global.TextKeyForServer("chat_quiet") : "";
    }

    void ShowSwitch() => Panel.IsOn = bChatOn;
}
