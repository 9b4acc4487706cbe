using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Checks the game's version and the server's maintenance.</summary>
public abstract partial class BootScreen
{
    protected InspectWindow goPpInspect => field ??= popups.Add(new InspectWindow());

    protected IEnumerator CheckGameVer()
    {
        StatusKey = "checking_ver";
        FailureText unusableReply = new("msg_networkrestart", FinishGame); // the same message as without a reply
        Request<JsonGameData> request = new(Global.URL_GameInfo)
        {
            NeedsToken = false,
            Tries = 3,
            FailureTexts = FailureTexts.StartUp(FinishGame) with { Parse = unusableReply, Data = unusableReply },
            Fatal = [], // no user is signed in yet, so no error can sign one out
            ErrorActions = { [ERROR_503_NEW_CLIENT] = AskForUpdate },
            Ended = StopIfFatal,
        };
        yield return request.Send();
        var server = request.Reply;
        if (server == null)
            yield break;
        ReportStep(AnalyticsMgr.EventCheckGameVer);
        TimeUtils.SetNetworkTime(server.serverTimeNow);
        DataMgr.LogLevel = server.logLevel;
        var isServerOlder = server.gameVer < Global.I_GAME_VER;
        if (server.inspectNow != 0)
        {
            bError = true;
            goPpInspect.Open(server, FinishGame);
        }
        else if (server.gameMinVer > Global.I_GAME_VER)
            AskForUpdate();
        else if (isServerOlder && !HasDevelopmentServer)
            Fail(LocalizationText.GetText("msg_networkrestart")); // a later start may find the server updated
        else
        {
            if (isServerOlder) // this version of the game is still being developed
            {
                Global.PRE_URL = Global.PURL_DEV;
                Global.PRE_URL_ASSET = Global.AURL_DEV;
                AsteriskCode.IsRedirect = true;
            }
            DataMgr.TransferOn = server.transferOn == 1;
            OnVersionAccepted();
        }
    }

    protected virtual void OnVersionAccepted() { }

    protected void AskForUpdate()
    {
        bError = true;
        var hasPage = Global.MURL_Update != "";
        var button = LocalizationText.GetText(hasPage ? "exc_update" : "all_quit");
        OpenPopup1Button(LocalizationText.GetText("exc_ver"), button, hasPage ? GoToUpdateGame : FinishGame);
    }

    void GoToUpdateGame()
    {
        OpenPopup1Button(LocalizationText.GetText("exec_updatequit"), action: FinishGame);
        ExternalLinks.OpenPage(Global.MURL_Update);
    }

    /// <summary>
    /// Whether the settings have addresses of a server for development, which speaks plain JSON. The player's token is sent there too, so both addresses
    /// have to use HTTPS or be on this machine.
    /// </summary>
    static bool HasDevelopmentServer => IsSafe(Global.PURL_DEV) && IsSafe(Global.AURL_DEV);

    static bool IsSafe(string address)
        => Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback);
}
