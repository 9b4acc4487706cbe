using Engine;

namespace Game;

sealed partial class PlayerState
{
    /// <summary>
    /// The moment until which errands and battles are paid, read from two clocks: <see cref="Clock.TimeWithPauses"/> counts all seconds,
    /// <see cref="Clock.MissedTime"/> only those without frames. What they have counted since is the time to pay, and how much of it was an absence.
    /// </summary>
    public (double Time, double Missed) PaidUntil;
}

/// <summary>
/// Pays errands and battles, also for the time when the player was away. Each frame pays for the time since the previous one, which is long after
/// a pause, an advertisement, another scene or a start. The save file stores until when its gold is paid: after a crash the next start pays the rest.
/// </summary>
public partial class ConnectDBMgr
{
    /// <summary>Seconds of absence from which on the party wins stages without the player.</summary>
    const int LongAbsence = 600;

    /// <summary>Sets the start of the absence after the player's state was loaded. A new player has none.</summary>
    internal static void SetAbsenceStart()
    {
        var paidUntil = DataMgr.playData.LatestConnectN;
        var away = paidUntil == DateTime.MinValue ? 0 : Math.Max(0, (TimeUtils.DT_Now - paidUntil).TotalSeconds);
        DataMgr.PlayerState.PaidUntil = (Clock.TimeWithPauses - away, Clock.MissedTime - away); // the time since then had no frames
    }

    protected override void OnFrame()
    {
        if (DataMgr.bLoad && !ReinMgr.SIsRein) // nothing may be earned before the player is loaded, nor during a rebirth, which resets the gold
            DecreaseTime();
    }

    /// <summary>Pays errands and battles for the time since the last call.</summary>
    static void DecreaseTime()
    {
        // Only time without frames is an absence. The special dungeon's own scene has frames: there the player fights himself.
        var paidUntil = DataMgr.PlayerState.PaidUntil;
        var passed = Clock.TimeWithPauses - paidUntil.Time;
        var away = (long)Math.Round(Clock.MissedTime - paidUntil.Missed);
        DataMgr.PlayerState.PaidUntil = (Clock.TimeWithPauses, Clock.MissedTime);
        QuestMgr.SDecreaseTime(passed);
        if (away >= LongAbsence)
        {
            var begin = DataMgr.playData.LatestConnectN;
            Log.Message($"C_CalcOfflineTime: {WireText.FormatDate(begin)} - {WireText.FormatDate(begin.AddSeconds(passed))} : {StringMgr.GetTimeString(away)}");
            GameMgr.SOfflineBattle(away);
        }
        // A burst of speed also runs out during an absence, but not during an advertisement. A long absence can't be an advertisement.
        var isAdvertisement = AdsMgr.B_ADS_PLAY && away < LongAbsence;
        if (away >= 1 && !isAdvertisement)
            UseTimeMgr.curMgr?.DecreaseTime(away);
    }
}
