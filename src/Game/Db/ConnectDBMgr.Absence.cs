using Engine;

namespace Game;

sealed partial class Mine
{
    /// <summary>Up to when all is paid that goes on without the player: on <see cref="Clock.TrueTime"/>, and on <see cref="Clock.Missed"/>.</summary>
    public (double Time, double Missed) Paid;
}

/// <summary>
/// Errands earn and the party fights on, whether the player is there or not. Each frame pays for the time since the last one; after a pause, a film, another
/// scene or a start that was a long one. The save file says up to when its gold is paid: whatever cuts the program off, the next start pays the rest.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>Seconds after which the party has gone on by itself.</summary>
    const int Long = 600;

    /// <summary>The player comes from the save file or the server. For one who was never here nothing has gone on.</summary>
    internal static void TakeAbsence()
    {
        var left = DataMgr.playData.LatestConnectN;
        var away = left == DateTime.MinValue ? 0 : Math.Max(0, (TimeUtils.DT_Now - left).TotalSeconds);
        DataMgr.mine.Paid = (Clock.TrueTime - away, Clock.Missed - away);
    }

    protected override void OnFrame()
    {
        if (DataMgr.bLoad && !ReinMgr.SIsRein) // else what is earned now would belong to nobody, or to no evening
            DecreaseTime();
    }

    static void DecreaseTime()
    {
        var (passed, away) = (Clock.TrueTime - DataMgr.mine.Paid.Time, (long)Math.Round(Clock.Missed - DataMgr.mine.Paid.Missed)); // in the Archive he fought
        DataMgr.mine.Paid = (Clock.TrueTime, Clock.Missed);
        QuestMgr.SDecreaseTime(passed);
        if (away >= Long)
        {
            var left = DataMgr.playData.LatestConnectN;
            Log.Message($"C_CalcOfflineTime: {WireText.Of(left)} - {WireText.Of(left.AddSeconds(passed))} : {StringMgr.GetTimeString(away)}");
            GameMgr.SOfflineBattle(away);
        }
        if (away >= Long || away >= 1 && !AdsMgr.B_ADS_PLAY)
            UseTimeMgr.curMgr?.DecreaseTime(away);
    }
}
