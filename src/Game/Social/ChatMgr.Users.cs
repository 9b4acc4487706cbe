using System.Collections;
using Engine;

namespace Game;

/// <summary>Other players: a press on a name in the log opens a popup, in which the player can block or report him.</summary>
public partial class ChatMgr
{
    /// <summary>IDs of the players that were reported since the start. Each can be reported once.</summary>
    readonly HashSet<string> hsUserReport = [];

    /// <summary>IDs of the blocked players, with the names to show.</summary>
    readonly Dictionary<string, string> dicBlockUser = [];

    /// <summary>The same players as rows of the list.</summary>
    readonly List<rBlockUserData> rBlockUserList = [];

    /// <summary>The player whose window was opened last.</summary>
    ChatUser? selected;

    static ChatUserWindow UserWindow => Screen.goPopupChatUser.Window;
    static ChatSettingsWindow SettingsWindow => Screen.goPopupChatSettings.Window;

    string? strSelectedUser => selected?.UserId;

    /// <param name="objtext">The argument of the link: a <see cref="ChatUser"/> as JSON.</param>
    void ChatLogClick(object? objtext)
    {
        if (bLoading)
            return;
        var user = objtext is string text ? ReadOrNull<ChatUser>(text) : null;
        if (user == null)
            return;
        selected = user;
        ShowUser();
        Screen.OpenPopupChatUser();
    }

    string SelectedNameAndLevel => Numbers.Text($"Lv.{selected!.OperatorLevel:#,0} {selected.PlayerName}");

    void ShowUser() => UserWindow.Show(
        SelectedNameAndLevel, canBlock: !dicBlockUser.ContainsKey(strSelectedUser!), canReport: !hsUserReport.Contains(strSelectedUser!));

    /// <summary>Reads the blocked players. If the stored text can't be read, nobody is blocked. Of two entries for one player the first counts.</summary>
    void ReadBlocks()
    {
        foreach (var user in ReadOrNull<BlockUsers>(Preferences.GetText(Global.PREFS_ChatBlock))?.items ?? [])
            Block(user.UserId, user.PlayerName);
    }

    internal void Block(string uid, string name)
    {
        if (dicBlockUser.TryAdd(uid, name))
            rBlockUserList.Add(new(rBlockUserList.Count, uid, name));
    }

    void SaveBlocks()
    {
        if (rBlockUserList.Count == 0)
            Preferences.Delete(Global.PREFS_ChatBlock);
        else
            Preferences.SetText(Global.PREFS_ChatBlock, Json.Write(new BlockUsers(dicBlockUser)));
        Preferences.Save();
    }

    public void BtnUserBlock()
    {
        if (selected == null)
            return;
        if (rBlockUserList.Count >= BLOCK_MAX)
            Screen.OpenPopup1Button(Text("chat_limitblock"));
        else
            Confirm("chat_confirmblock", ActionUserBlock);
    }

    void Confirm(string key, Action action)
    {
        if (!bLoading)
            Screen.OpenPopup2Button(Text(key), onYes: action);
    }

    void ActionUserBlock()
    {
        if (bLoading)
            return;
        Block(strSelectedUser!, SelectedNameAndLevel);
        SaveBlocks();
        ShowUser();
    }

    public void BtnChatSettings()
    {
        if (bLoading)
            return;
        Screen.CloseChatChannel();
        ShowBlocks();
        Screen.OpenPopupChatSettings();
    }

    void ShowBlocks()
        => SettingsWindow.Show(CHAT_CHANNEL_NAME[iChannel], Text("chat_blockcnt", rBlockUserList.Count, BLOCK_MAX), rBlockUserList);

    void BtnRemoveBlock(int index)
    {
        if (index >= 0 && index < rBlockUserList.Count)
            Confirm("chat_confirmdelete", () => ActionRemoveBlock(rBlockUserList[index]));
    }

    void ActionRemoveBlock(rBlockUserData row)
    {
        if (bLoading)
            return;
        dicBlockUser.Remove(row.UserId);
        rBlockUserList.Remove(row);
        for (var i = 0; i < rBlockUserList.Count; i++)
            rBlockUserList[i].iBlockIndex = i;
        SaveBlocks();
        ShowBlocks();
    }

    public void BtnRemoveAllBlock() => Confirm("chat_confirmdelete", ActionRemoveAllBlock);

    void ActionRemoveAllBlock()
    {
        if (bLoading)
            return;
        dicBlockUser.Clear();
        rBlockUserList.Clear();
        SaveBlocks();
        ShowBlocks();
    }

    public void BtnUserReport()
    {
        if (selected != null)
            Confirm("chat_confirmreport", ActionUserReport);
    }

    void ActionUserReport()
    {
        if (!bLoading && !hsUserReport.Contains(strSelectedUser!))
            Run(SvPostReport(strSelectedUser!));
    }

    IEnumerator SvPostReport(string uid) => new Request<ErrorCodeMsg>(Global.URL_ChatReport)
    {
        Body = new jIdDescBody { strDesc = uid },
        Covers = true,
        Busy = on => bLoading = on,
        ErrorTexts = { [eErrorCode.ERROR_503_INVALID_REQUEST] = "error_invalidrequest" },
        IsComplete = reply => reply.code == 0,
        Done = _ =>
        {
            hsUserReport.Add(uid);
            ShowUser();
        },
    }.Send();
}
