using System.Collections;
using static Game.eErrorCode;

namespace Game;

/// <summary>Whether the server lets this game in.</summary>
public abstract partial class BootScreen
{
    protected InspectWindow goPpInspect => field ??= popups.Add(new InspectWindow());

    protected IEnumerator CheckGameVer()
    {
        Status = "checking_ver";
        Request<JsonGameData> request = new(Global.URL_GameInfo)
        {
            NeedsToken = false,
            Tries = 3,
            Words = RequestWords.StartUp(FinishGame) with { Parse = new("msg_networkrestart", FinishGame), Data = new("msg_networkrestart", FinishGame) },
            Fatal = [], // nobody is signed in yet whom an answer could sign out
            Reacts = { [ERROR_503_NEW_CLIENT] = AskForUpdate },
        };
        yield return request.Send();
        if (request.Reply is not { } server)
        {
            bError = true;
            yield break;
        }
        Count(AnalyticsMgr.EventCheckGameVer);
        TimeUtils.SetNetworkTime(server.serverTimeNow);
        DataMgr.LogLevel = server.logLevel;
        if (server.inspectNow != 0)
        {
            bError = true;
            goPpInspect.Open(server, FinishGame);
        }
        else if (server.gameMinVer > Global.I_GAME_VER)
            AskForUpdate();
        else if (server.gameVer < Global.I_GAME_VER && !TryPlainServer())
            Fail(LocalizationText.GetText("msg_networkrestart"));
        else
        {
            DataMgr.TransferOn = server.transferOn == 1;
            LetIn();
        }
    }

    /// <summary>The server has nothing against this game.</summary>
    protected virtual void LetIn() { }

    protected void AskForUpdate()
    {
        bError = true;
        var hasPage = Global.MURL_Update != "";
        OpenPopup1Button(LocalizationText.GetText("exc_ver"), -1, LocalizationText.GetText(hasPage ? "exc_update" : "all_quit"), hasPage ? GoToUpdateGame : FinishGame);
    }

    void GoToUpdateGame()
    {
        OpenPopup1Button(LocalizationText.GetText("exec_updatequit"), -1, null, FinishGame);
        WayOut.ToPage(Global.MURL_Update);
    }

    /// <summary>
    /// A server with an older game speaks plain JSON, and stands elsewhere. The player's token goes there too, so it has to be an address
    /// from the settings that nobody on the way can read.
    /// </summary>
    static bool TryPlainServer()
    {
        string[] servers = [Global.PURL_DEV, Global.AURL_DEV];
        if (!servers.All(address => Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.IsLoopback)))
            return false;
        (Global.PRE_URL, Global.PRE_URL_ASSET, AsteriskCode.IsRedirect) = (servers[0], servers[1], true);
        return true;
    }
}
