namespace Game;

sealed partial class PlayerState
{
    /// <summary>Seconds left of the burst of speed.</summary>
    public int BurstLeft;
}

/// <summary>
/// The timed boosts. Those with the numbers <c>Global.LT_B_...</c> run until a time of the server's clock; the burst of speed lasts some
/// seconds of play. The end times are the records of <see cref="DataMgr"/>, so those that a reply brings count at once.
/// </summary>
public sealed class TimedBoosts
{
    static readonly (int Boost, Func<bool> IsOn, Action<bool> Set)[] Switches =
    [
        (Global.LT_B_Prime, () => AAtkMgr.Instance.GetBoost(), on => AAtkMgr.Instance.SetBoost(on)), // despite its name it only raises attack
        (Global.LT_B_Stage2, () => SRateMgr.Instance.GetBoost(), on => SRateMgr.Instance.SetBoost(on)),
        (Global.LT_B_Rein, () => ReinPointMgr.Instance.GetBoost(), on => ReinPointMgr.Instance.SetBoost(on)),
        (Global.LT_B_Artf, () => ArtfPointMgr.Instance.GetBoost(), on => ArtfPointMgr.Instance.SetBoost(on)),
    ];

    /// <summary>The end of each boost, by its number. <see cref="Global.LT_B_Artf"/> is the last one.</summary>
    readonly sLimitTimeData[] records = [.. Enumerable.Range(0, Global.LT_B_Artf + 1).Select(boost => DataMgr.GetLimitTime(Global.LT_BOOST, boost))];

    /// <summary>Seconds left of the burst. It goes on in the special dungeon's own scene, which has another bar, and after it.</summary>
    public ref int BurstLeft => ref DataMgr.PlayerState.BurstLeft;

    public DateTime EndOf(int boost) => records[boost].LimitTime;

    public bool Runs(int boost) => EndOf(boost) > TimeUtils.DT_Now;

    public int SpeedBoost => Runs(Global.LT_B_Accel3) ? Global.LT_B_Accel3 : Global.LT_B_Accel2;

    public DateTime SpeedEnd => BurstLeft > 0 ? TimeUtils.DT_Now.AddSeconds(BurstLeft) : EndOf(SpeedBoost);

    /// <summary>Whole seconds from now until a time, below 0 for the past.</summary>
    public static int SecondsTo(DateTime end) => (int)Math.Clamp((end - TimeUtils.DT_Now).TotalSeconds, int.MinValue, int.MaxValue);

    /// <summary>
    /// Starts a boost that runs until <paramref name="end"/>. False when it comes from an advertisement and adds
    /// nothing to the speed boost that runs already.
    /// </summary>
    public bool Start(int boost, DateTime end, bool forAd = false)
    {
        if (forAd && boost is (Global.LT_B_Accel2 or Global.LT_B_Accel3))
        {
            var runsLonger = EndOf(boost) >= end;
            var runsFaster = boost == Global.LT_B_Accel2 && Runs(Global.LT_B_Accel3);
            if (runsLonger || runsFaster)
                return false;
        }
        records[boost].LimitTime = end;
        Apply();
        return true;
    }

    public void StartBurst(int seconds)
    {
        BurstLeft = Math.Max(BurstLeft, seconds);
        Apply();
    }

    /// <summary>Counts seconds that have passed, in play or during an absence.</summary>
    public void PassTime(long seconds)
    {
        BurstLeft = (int)Math.Max(BurstLeft - seconds, 0);
        Apply();
    }

    /// <summary>Switches all bonuses on or off by what runs now. Sets only those that change, because a change can refresh all characters in battle.</summary>
    public void Apply()
    {
        var speed = GTimeMgr.Instance;
        float addition = 0;
        if (Runs(Global.LT_B_Accel3))
            addition = GTimeMgr.TimeScale3;
        else if (Runs(Global.LT_B_Accel2))
            addition = GTimeMgr.TimeScale2;
        if (speed.GetAddShopAll() != addition)
            speed.AlterShopAdd(addition);
        var hasBurst = BurstLeft > 0;
        if (speed.GetAbil5() != hasBurst) // "Abil5" is the burst
            speed.SetAbil5(hasBurst);
        foreach (var (boost, isOn, set) in Switches)
            if (isOn() != Runs(boost))
                set(Runs(boost));
    }
}
