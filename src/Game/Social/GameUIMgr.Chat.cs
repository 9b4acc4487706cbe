using Engine;

namespace Game;

/// <summary>The popups of the chat.</summary>
public partial class GameUIMgr
{
    public Popup goPopupChatSettings => field ??= Frame("chat_settings", ClosePopupChatSettings, 700);
    public Popup goPopupChatUser => field ??= Frame("chat_userinfo", ClosePopupChatUser, 620);

    /// <summary>The channels to choose from in the settings of the chat.</summary>
    public readonly Node groupChatSettingsChannel = new() { Active = false };

    public void CloseChatChannel() => groupChatSettingsChannel.Active = false;
    public void ClosePopupChatSettings() => goPopupChatSettings.Active = false;
    public void ClosePopupChatUser() => goPopupChatUser.Active = false;
}
