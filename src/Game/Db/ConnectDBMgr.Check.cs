using System.Collections;
using Engine;

namespace Game;

/// <summary>The attendance check: asks the server for the time and the day after an absence, every five minutes, and when a game day ends.</summary>
public partial class ConnectDBMgr
{
    Routine? check;

    /// <summary>Failures in a row that the player wasn't told about.</summary>
    int iNetworkCnt;

    /// <summary>True while a check runs. The earnings of an absence are shown after it.</summary>
    public bool IsAttendChecking() => check is { IsDone: false };

    protected override void OnStarted()
    {
        RenewLatestConnect(); // from here on the state is newer than the server's, even while the server doesn't reply
        CheckLatestConnectAtStart();
    }

    /// <summary>Called when the program goes on after a pause, and when the player asks for a check.</summary>
    void CheckAgain()
    {
        CheckLatestConnectAtStart();
        CharMgr.SActionRefreshChar(); // the offer of summons may be a new one as well
    }

    /// <summary>Starts an attendance check, unless one is running.</summary>
    void CheckLatestConnect()
    {
        if (!IsAttendChecking())
            check = Run(CheckDay(isAfterAbsence: false));
    }

    /// <summary>Starts an attendance check at the start and after an absence. Stops an older one, as its reply would contain an old time.</summary>
    protected virtual void CheckLatestConnectAtStart()
    {
        check?.Stop();
        check = Run(CheckDay(isAfterAbsence: true));
    }

    /// <param name="isAfterAbsence">True at a start and after an absence. The server then gets the player's state too.</param>
    IEnumerator CheckDay(bool isAfterAbsence)
    {
        JsonAttendData? reply = null;
        yield return RequestAttendance(accepted => reply = accepted);
        yield return ReinMgr.SWaitForEnd(); // nothing else may change the player during a rebirth
        if (reply == null || !DataMgr.bLoad)
            yield break;
        Apply(reply);
        if (reply.playData!.IsComeback)
            Run(SvGetComeback());
        yield return SaveAfterCheck();
        if (isAfterAbsence)
            Run(UploadSoon());
    }

    IEnumerator UploadSoon()
    {
        yield return new WaitForRealSeconds(5); // lets the other requests of a start go first
        yield return SvPostAllPlayData();
    }

    static readonly FailureTexts CheckFailureTexts = new()
    {
        Token = "msg_networknst\n(Token Error)",
        Transport = "msg_networknst\n(Request Error)",
        Code = "msg_networknst\n({0}: {1})",
        Parse = "msg_networknst\n(Parse Error)",
        Data = "msg_networknst\n(Data Error)",
    };

    /// <summary>Sends the check. Only every second failure in a row is shown, as single ones often pass by themselves.</summary>
    IEnumerator RequestAttendance(Action<JsonAttendData> accept)
    {
        var isFailureShown = iNetworkCnt >= 1;
        return new Request<JsonAttendData>(Global.URL_Attend)
        {
            Body = new jAttendBody { locale = TimeUtils.I_Locale, clientVer = Global.GetGameVersion(), connects = DataMgr.playData.ConnectCount },
            IsQueued = true,
            IdempotencyKey = "", // a repeated reply would contain an old time
            Tries = 3,
            FailureTexts = isFailureShown ? CheckFailureTexts : FailureTexts.None,
            IsComplete = IsComplete,
            Done = reply =>
            {
                if (!reply.isRollback)
                {
                    accept(reply);
                    return;
                }
                // The server has gone back to an older state.
                GameUIMgr.SOnOffAttendSelf(on: true);
                Dialogs.ShowText("msg_attendself", GameUIMgr.SGoToSetting); // the settings have a button that repeats the check
            },
            Ended = outcome =>
            {
                var isHiddenFailure = outcome != RequestOutcome.Done && !isFailureShown;
                iNetworkCnt = isHiddenFailure ? iNetworkCnt + 1 : 0;
            },
        }.Send();
    }

    static bool IsComplete(JsonAttendData reply)
    {
        // A dungeon that runs comes with its stages and what belongs to them.
        var isEventDungeonComplete = reply is { evDgData: null } or { evDgStageDatas: not null, evDgRewDatas: not null };
        var isSpecialDungeonComplete = reply is { SpDgData: null } or { SpDgStageDatas: not null, spCharDatas: not null };
        return isEventDungeonComplete && isSpecialDungeonComplete
            && reply is { attendData.AttendDate: not "", playData: not null, playShopDatas.items: not null, sysShopDatas: not null };
    }
}
