using System.Collections;
using Engine;

namespace Game;

/// <summary>The attendance check: asks the server for the time and the day after an absence, every five minutes, and when a game day ends.</summary>
public partial class ConnectDBMgr
{
    /// <summary>The check that is under way.</summary>
    Routine? check;

    int iNetworkCnt;

    /// <summary>True while a check runs. The earnings of an absence are shown after it.</summary>
    public bool IsAttendChecking() => check is { IsDone: false };

    protected override void OnStarted()
    {
        StampConnect(); // from here on the state is newer than the server's, even while the server doesn't reply
        CheckLatestConnectAtStart();
    }

    void CheckAgain()
    {
        CheckLatestConnectAtStart();
        CharMgr.SActionRefreshChar();
    }

    void CheckLatestConnect()
    {
        if (!IsAttendChecking())
            check = Run(CheckDay(isBack: false));
    }

    /// <summary>Starts a check at the start and after an absence. Stops an older one, as its reply would contain an old time.</summary>
    protected virtual void CheckLatestConnectAtStart()
    {
        check?.Stop();
        check = Run(CheckDay(isBack: true));
    }

    IEnumerator CheckDay(bool isBack)
    {
        JsonAttendData? reply = null;
        yield return RequestAttendance(accepted => reply = accepted);
        yield return ReinMgr.SWait();
        if (reply == null || !DataMgr.bLoad)
            yield break;
        Apply(reply);
        if (reply.playData!.IsComeback)
            Run(SvGetComeback());
        yield return SaveAfter();
        if (isBack)
            Run(UploadSoon());
    }

    IEnumerator UploadSoon()
    {
        yield return new WaitForRealSeconds(5);
        yield return SvPostAllPlayData();
    }

    /// <summary>Sends the check. Only every second failure in a row is shown, as single ones often pass by themselves.</summary>
    IEnumerator RequestAttendance(Action<JsonAttendData> accept)
    {
        var message = iNetworkCnt >= 1 ? "msg_networknst" : "";
        return new Request<JsonAttendData>(Global.URL_Attend)
        {
            Body = new jAttendBody { locale = TimeUtils.I_Locale, clientVer = Global.GetGameVersion(), connects = DataMgr.playData.ConnectCount },
            IsQueued = true,
            IdempotencyKey = "", // a repeated reply would contain an old time
            Tries = 3,
            FailureTexts = message == "" ? FailureTexts.None : new()
            {
                Token = message + "\n(Token Error)",
                Transport = message + "\n(Request Error)",
                Code = message + "\n({0}: {1})",
                Parse = message + "\n(Parse Error)",
                Data = message + "\n(Data Error)",
            },
            IsComplete = reply => reply is { attendData.AttendDate: not "", playData: not null, playShopDatas.items: not null, sysShopDatas: not null }
                && reply is { evDgData: null } or { evDgStageDatas: not null, evDgRewDatas: not null }
                && reply is { SpDgData: null } or { SpDgStageDatas: not null, spCharDatas: not null },
            Done = reply =>
            {
                if (!reply.isRollback)
                {
                    accept(reply);
                    return;
                }
                GameUIMgr.SOnOffAttendSelf(true);
                Dialogs.ShowText("msg_attendself", GameUIMgr.SGoToSetting);
            },
            Ended = end => iNetworkCnt = end == RequestOutcome.Done || message != "" ? 0 : iNetworkCnt + 1,
        }.Send();
    }
}
