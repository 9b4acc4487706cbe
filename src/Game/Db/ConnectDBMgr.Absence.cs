using Engine;

namespace Game;

sealed partial class Mine
{
    /// <summary>Up to when errands and battles are paid: on <see cref="Clock.TrueTime"/>, and on <see cref="Clock.Missed"/>.</summary>
    public (double Time, double Missed) Paid;
}

/// <summary>
/// Errands earn and the party fights on, whether the player is there or not. Each frame pays for the time since the frame before, which is a long time after
/// a pause, a film, another scene or a start. The save file says up to when its gold is paid: after a crash the next start pays the rest.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>After so many seconds away the party has won stages without the player.</summary>
    const int Long = 600;

    /// <summary>The player's state has just been loaded: from when on has he to be paid? A new player has no absence.</summary>
    internal static void TakeAbsence()
    {
        var left = DataMgr.playData.LatestConnectN;
        var away = left == DateTime.MinValue ? 0 : Math.Max(0, (TimeUtils.DT_Now - left).TotalSeconds);
        DataMgr.mine.Paid = (Clock.TrueTime - away, Clock.Missed - away);
    }

    protected override void OnFrame()
    {
        if (DataMgr.bLoad && !ReinMgr.SIsRein) // nothing may be earned before the player is loaded, nor during a rebirth, which resets the gold
            DecreaseTime();
    }

    static void DecreaseTime()
    {
        // Time without frames is an absence. In the Archive's own scene frames ran: there the player has fought himself.
        var (passed, away) = (Clock.TrueTime - DataMgr.mine.Paid.Time, (long)Math.Round(Clock.Missed - DataMgr.mine.Paid.Missed));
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
