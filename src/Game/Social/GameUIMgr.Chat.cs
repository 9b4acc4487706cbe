/*
 * Connects the chat's panel and its two popups with ChatMgr. Each is built when its property is
 * first read and then kept, while the buttons pass their clicks on to the manager.
 */
using Engine;

namespace Game;

public partial class GameUIMgr
{
    /// <summary>
    /// The lambdas look up curMgr at each click, because this panel is built once and mustn't hold
    /// on to one manager. Without a manager a click does nothing.
    /// </summary>
    internal ChatWindow ChatPanel => field ??= goPanelChat.Add(new ChatWindow(groupChatSettingsChannel, ChatMgr.SBtnChannelChange)
    {
        OnClose = ClosePanelChat,
        OnChannels = () => ChatMgr.curMgr?.BtnChannel(),
        OnSwitch = () => ChatMgr.curMgr?.BtnChatOnOff(),
        OnSettings = () => ChatMgr.curMgr?.BtnChatSettings(),
        OnSend = () => ChatMgr.curMgr?.SendChatMessage(),
    });

    public Popup<ChatSettingsWindow> goPopupChatSettings => field ??= MakePopup(
        () => new ChatSettingsWindow(
            ClosePopupChatSettings,
            remove: ChatMgr.SBtnRemoveBlock,
            removeAll: () => ChatMgr.curMgr?.BtnRemoveAllBlock()),
        closing: Closing.BeforeStory);

    public Popup<ChatUserWindow> goPopupChatUser => field ??= MakePopup(
        () => new ChatUserWindow(
            ClosePopupChatUser,
            block: () => ChatMgr.curMgr?.BtnUserBlock(),
            report: () => ChatMgr.curMgr?.BtnUserReport()),
        closing: Closing.BeforeStory);

    /// <summary>The list of channels, which lies over the log.</summary>
    public readonly Node groupChatSettingsChannel = new() { Fill = 0, Active = false };

    /// <summary>
    /// Hides only the list; the node stays, as ChatPanel has handed it to its window.
    /// </summary>
    public void CloseChatChannel() => groupChatSettingsChannel.Active = false;
    /// <summary>
    /// Reading the property builds the popup if it has never been opened.
    /// </summary>
    public void ClosePopupChatSettings() => Hide(goPopupChatSettings);
    public void ClosePopupChatUser() => Hide(goPopupChatUser);

    /// <summary>Shows a line of the chat in the resource bar, for players who don't have it open.</summary>
    public void ShowChatLine(string text, bool stays) => resourceBar.ShowChatLine(text, stays);
}
