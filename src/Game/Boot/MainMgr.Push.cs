using System.Collections;
using Engine;

namespace Game;

/// <summary>Starts the services that need the player's consent, and handles push messages of the server, also in all later scenes.</summary>
public sealed partial class MainMgr
{
    /// <summary>The token under which the server reaches this installation; empty until it arrives.</summary>
    public static string strPushToken { get; private set; } = "";

    IEnumerator InitFirstStep()
    {
        SingleMgr.Instance.InitializeSDK();
        // The title may open a second time, so an earlier subscription is removed first.
        Services.Push.TokenReceived -= OnTokenReceived;
        Services.Push.MessageReceived -= OnMessageReceived;
        Services.Push.TokenReceived += OnTokenReceived;
        Services.Push.MessageReceived += OnMessageReceived;
        Services.Push.Start();
        CrashReportInit.Init();
        yield break;
    }

    /// <summary>Whether a command of the server is executed now. Only the title ignores or delays some.</summary>
    /// <param name="value">For commands that end the game: the time until which they are valid.</param>
    public static bool AcceptOrDelayCommand(string key, string value)
    {
        if (curMgr == null)
            return true;
        if (key is not (Global.MDK_Exit or Global.MDK_Kill))
            return key != Global.MDK_ReInitImg; // the start downloads all pictures anyway
        var isExpired = WireText.ParseDate(value) < TimeUtils.DT_Now;
        if (isExpired)
            return false;
        if (key == Global.MDK_Kill)
            return true;
        // An exit is executed once the player has started the game. Before that, StopIfOver ends the start before its next step. Before the version check
        // an exit is ignored, because that check asks the server about a maintenance itself.
        var isVersionAccepted = i_OpenMain >= 0;
        var isGameStarted = i_OpenMain > 0;
        if (isVersionAccepted && !isGameStarted)
        {
            Global.bForceQuit = true;
            b_Inspect = true;
        }
        return isGameStarted;
    }

    static void OnTokenReceived(string token)
    {
        strPushToken = token;
        PushTopics.Renew();
    }

    /// <summary>Executes the command in a message. It can stand under either of two keys; the last one counts.</summary>
    static void OnMessageReceived(IReadOnlyList<(string Key, string Value)> message)
    {
        var command = message.LastOrDefault(pair => pair.Key is Global.MDK_Key or Global.MDK_NotiKey).Value ?? "";
        var value = message.LastOrDefault(pair => pair.Key == Global.MDK_Value).Value ?? "";
        Log.Message($"OnMessageReceived: Data {command} : {value}");
        DataMgr.CheckMessageDataS(command, value);
    }
}
