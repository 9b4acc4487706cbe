using Engine;

namespace Game;

/// <summary>Chat on language channels.</summary>
public partial class ChatMgr : Node, IScreenMgr
{
    public static ChatMgr? curMgr { get => field.Alive(); private set; }

    public static void SCheckConnection() => curMgr?.CheckConnection();
    public static void SOnChatClose() => curMgr?.OnChatClose();

    partial void CheckConnection();
    partial void OnChatClose();
}
