using System.Collections;
using Engine;

namespace Game;

/// <summary>Asks the server for the time and the day: after an absence, every five minutes, and when a game day ends.</summary>
public partial class ConnectDBMgr
{
    bool bAttendCheck, bAttendCheckOffline;

    /// <summary>The player went once more while an absence was asked for.</summary>
    bool hasGoneAgain;

    int iNetworkCnt;

    /// <summary>A check runs; what was earned while away is shown after it.</summary>
    public bool IsAttendChecking() => bAttendCheck || bAttendCheckOffline;

    protected override void OnStarted()
    {
        Run(CheckLatestConnectAtStart(true));
        if (DataMgr.IsComeback)
            Run(SvGetComeback());
    }

    void CheckAgain(bool bstart)
    {
        Run(CheckLatestConnectAtStart(bstart));
        CharMgr.SActionRefreshChar();
    }

    protected virtual IEnumerator CheckLatestConnect()
    {
        if (Global.bForceQuit || IsAttendChecking())
            yield break;
        bAttendCheck = true;
        try
        {
            JsonAttendData? reply = null;
            yield return AskDay(accepted => reply = accepted);
            if (reply == null)
                yield break;
            yield return ReinMgr.SWait();
            Apply(reply);
            yield return SaveAfter();
        }
        finally { bAttendCheck = false; }
    }

    /// <param name="bstart">Errands are paid for the shortest absence too. Later their own clock has run on through such a one.</param>
    protected virtual IEnumerator CheckLatestConnectAtStart(bool bstart)
    {
        if (Global.bForceQuit)
            yield break;
        if (bAttendCheckOffline)
        {
            AdsMgr.B_ADS_PLAY = false;
            hasGoneAgain = true;
            Log.Message("B_ADS_PLAY false CheckLatestConnectAtStart");
            yield break;
        }
        bAttendCheckOffline = IsAbsenceOpen = true;
        JsonAttendData? reply = null;
        try
        {
            // A check of the day that runs beside this one moves the stamp.
            var (left, back) = (DataMgr.playData.LatestConnectN, Clock.RealTime);
            var isAsked = false;
            do
            {
                (hasGoneAgain, reply) = (false, null);
                yield return AskDay(accepted => reply = accepted, () => isAsked = true);
            }
            while (reply != null && hasGoneAgain); // an answer from before that tells an old time
            if (reply != null)
                TimeUtils.SetNetworkTime(reply.ServerDateTime);
            // He has been here since, and the party fought. But he may have gone once more before an answer came, or none.
            var away = Math.Max(0, Away(left) - (long)(Clock.RealTime - back));
            Log.Message($"C_CalcOfflineTime: {WireText.Of(left)} - {WireText.Of(TimeUtils.DT_Now)} : {StringMgr.GetTimeString(away)}");
            if (isAsked || !DataMgr.bLoad)
                yield break; // the player has to come back for it, or is signed out
            yield return ReinMgr.SWait(); // or the absence would move an evening that is over
            bAttendCheckOffline = reply != null; // the absence is told after the check, and this one is over
            DecreaseTime(away, bstart);
            DataMgr.playData.LatestConnectN = TimeUtils.DT_Now;
            IsAbsenceOpen = false;
            if (reply == null)
                yield break;
            Apply(reply);
        }
        finally { bAttendCheckOffline = false; }
        yield return SaveAfter();
        GameUIMgr.SSetGoodsBar();
        GameMgr.SSetScenarioInfo();
        yield return new WaitForRealSeconds(5);
        Run(SvPostAllPlayData());
    }

    /// <summary>Whole seconds since then; none for a player who was never here.</summary>
    static long Away(DateTime left) => left == DateTime.MinValue ? 0 : Math.Max(0, (long)(TimeUtils.DT_Now - left).TotalSeconds);

    /// <summary>Hands an absence to everything that works on without the player.</summary>
    public static void DecreaseTime(long totalsec, bool bstart)
    {
        if (totalsec >= 1)
        {
            if (bstart || totalsec >= QuestMgr.Absence)
                QuestMgr.SDecreaseTime(totalsec);
            BootyMgr.SReInitTime();
            ShopMgr.SReInitTime();
            CharMgr.SReInitTime();
            PvpMgr.SReInitTime();
            if (totalsec >= Long)
                GameMgr.SOfflineBattle(totalsec);
            if (totalsec >= Long || !AdsMgr.B_ADS_PLAY)
                UseTimeMgr.curMgr?.DecreaseTime((int)Math.Min(totalsec, int.MaxValue));
        }
        AdsMgr.B_ADS_PLAY = false;
    }

    /// <summary>Shorter absences bring no battles.</summary>
    const int Long = 600;

    /// <summary>Every second failure in a row is shown; those between may pass by themselves.</summary>
    IEnumerator AskDay(Action<JsonAttendData> accept, Action? askedForSelf = null)
    {
        var words = iNetworkCnt >= 1 ? "msg_networknst" : "";
        return new Request<JsonAttendData>(Global.URL_Attend)
        {
            Body = new jAttendBody { locale = TimeUtils.I_Locale, clientVer = Global.GetGameVersion(), connects = DataMgr.playData.ConnectCount },
            Tries = 3,
            Words = words == "" ? RequestWords.None : new()
            {
                Token = words + "\n(Token Error)",
                Transport = words + "\n(Request Error)",
                Code = words + "\n({0}: {1})",
                Parse = words + "\n(Parse Error)",
                Data = words + "\n(Data Error)",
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
                askedForSelf?.Invoke();
                GameUIMgr.SOnOffAttendSelf(true);
                Dialogs.Show(LocalizationText.GetText("msg_attendself"), null, GameUIMgr.SGoToSetting);
            },
            Ended = end => iNetworkCnt = end == End.Done || words != "" ? 0 : iNetworkCnt + 1,
        }.Send();
    }
}
