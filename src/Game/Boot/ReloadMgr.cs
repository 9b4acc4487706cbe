using System.Collections;
using Engine;

namespace Game;

/// <summary>
/// Loads the game again after a transfer has replaced this device's account. Everything comes from the server, as the save file belongs to the
/// previous account.
/// </summary>
public sealed class ReloadMgr : BootScreen
{
    public ReloadMgr() => content.Add(new TitlePicture());

    public static void SForceStopCoroutines() => Scenes.Find<ReloadMgr>()?.StopRoutines();

    protected override void OnStarted()
    {
        CoverMgr.CoverReset();
        BGMMgr.Instance.ResetBGM();
        DataMgr.ForgetPlayer();
        ConnectDBMgr.ForgetAccount(); // at once: if this start fails, the next one must not upload the old save file to the new account
        SavedUser.ClearDeletionNote();
        DataMgr.ResetAllValuemgr();
        Run(RunSteps(CheckGameVer, CheckCurUser, LoadConstData, LoadSystemData, LoadPlayData, OpenGameScene));
        AcceptInput();
    }

    IEnumerator CheckCurUser()
    {
        StatusKey = "checking_user";
        var token = Services.SignIn.RenewToken();
        yield return token;
        if (token.Value is { Length: > 0 } newToken && Services.SignIn.User is { Id: not "" } user)
            DataMgr.Instance.SetUserToken(user.Id, newToken);
        else
            Fail(LocalizationText.GetText("msg_invaliduser"));
    }

    IEnumerator LoadPlayData()
    {
        StatusKey = "loading_data";
        var request = PlayDataRequest(FailureTexts.StartUp(FinishGame));
        yield return request.Send();
        var state = request.Reply;
        if (state == null)
            yield break;
        yield return RunWithProgress(DataMgr.LoadPlayData(state, ignoresSaveFile: true, reportIsFileNewer: _ => { }), progress: 0.06f);
        yield return SvGetCharAchAll();
        yield return SvGetMailAll(isRequired: true);
    }
}
