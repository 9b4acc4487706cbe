namespace Game;

/// <summary>Names of headers and of commands that the game shares with the server and with push messages.</summary>
public static partial class Global
{
    /// <summary>The name under which the servers know the game, also on desktops. Part of the addresses of downloads.</summary>
    public const string PLATFORM = "Android";

    public const string
        HEADER_UserAgent = "User-Agent",
        HEADER_OSType = "OS-Type",
        HValue_OSType = "Android",
        HEADER_DeviceID = "Device-ID",
        HEADER_AccessToken = "Access-Token",
        HEADER_ConType = "Content-Type",
        HEADER_ConTypeValue = "application/json",
        HEADER_GameVer = "Game-Version",
        HEADER_Language = "Language",
        HEADER_PushToken = "Push-Token",
        HEADER_IdempotencyKey = "Exchange",
        HEADER_Undo = "Back"; // asks the server to undo the earlier request with the same key

    /// <summary>Push messages: the keys of a message, and its commands.</summary>
    public const string
        MDK_Key = "Key",
        MDK_Value = "Value",
        MDK_Msg = "msg",
        MDK_ReInitNotice = "reinit_notice",
        MDK_ReInitText = "reinit_text",
        MDK_ReInitImg = "reinit_img",
        MDK_NotiKey = "show_notibar",
        MDK_Exit = "exit", // saves and uploads before the program ends
        MDK_Kill = "kill";

    /// <summary>Topics of push messages.</summary>
    public const string
        MDT_ALL = "all",
        MDT_OSType = "android",
        MDT_Noti = "notilive";
}
