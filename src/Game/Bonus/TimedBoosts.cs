namespace Game;

/// <summary>
/// The boosts that run until a moment of the server's clock, by the numbers <c>Global.LT_B_...</c>, and the burst of speed, which
/// lasts some seconds of play. The ends are the data store's own records, so one that a reply brings counts here too.
/// </summary>
public sealed class TimedBoosts
{
    /// <summary>The boosts that a bonus of their own keeps.</summary>
    static readonly (int Boost, Func<bool> IsOn, Action<bool> Set)[] Switches =
    [
        (Global.LT_B_Prime, () => AAtkMgr.Instance.GetBoost(), on => AAtkMgr.Instance.SetBoost(on)),
        (Global.LT_B_Stage2, () => SRateMgr.Instance.GetBoost(), on => SRateMgr.Instance.SetBoost(on)),
        (Global.LT_B_Rein, () => ReinPointMgr.Instance.GetBoost(), on => ReinPointMgr.Instance.SetBoost(on)),
        (Global.LT_B_Artf, () => ArtfPointMgr.Instance.GetBoost(), on => ArtfPointMgr.Instance.SetBoost(on)),
    ];

    readonly sLimitTimeData[] records = [.. Enumerable.Range(0, 6).Select(boost => DataMgr.GetLimitTime(Global.LT_BOOST, boost))];

    /// <summary>Seconds left of the burst.</summary>
    public int BurstLeft { get; private set; }

    public DateTime EndOf(int boost) => records[boost].LimitTime;

    public bool Runs(int boost) => EndOf(boost) > TimeUtils.DT_Now;

    /// <summary>When the speed that the game has now ends: that of the burst, else of the faster boost.</summary>
    public DateTime SpeedEnd
        => BurstLeft > 0 ? TimeUtils.DT_Now.AddSeconds(BurstLeft) : EndOf(Runs(Global.LT_B_Accel3) ? Global.LT_B_Accel3 : Global.LT_B_Accel2);

    /// <summary>Whole seconds from now, below 0 for the past.</summary>
    public static int SecondsTo(DateTime end) => (int)Math.Clamp((end - TimeUtils.DT_Now).TotalSeconds, int.MinValue, int.MaxValue);

    /// <summary>Runs a boost up to a moment. False when an advertisement's speed would gain nothing and is dropped.</summary>
    public bool Start(int boost, DateTime end, bool forAd = false)
    {
        if (forAd && boost is Global.LT_B_Accel2 or Global.LT_B_Accel3
            && (EndOf(boost) >= end || boost == Global.LT_B_Accel2 && Runs(Global.LT_B_Accel3)))
            return false;
        records[boost].LimitTime = end;
        Apply();
        return true;
    }

    /// <summary>Only ever lengthens the burst.</summary>
    public void StartBurst(int seconds)
    {
        BurstLeft = Math.Max(BurstLeft, seconds);
        Apply();
    }

    /// <summary>Seconds in play or away have passed.</summary>
    public void Pass(long seconds)
    {
        BurstLeft = (int)Math.Max(BurstLeft - seconds, 0);
        Apply();
    }

    /// <summary>Switches every bonus by what runs now. Only changes are told: each refreshes all characters in battle.</summary>
    public void Apply()
    {
        var speed = GTimeMgr.Instance;
        float share = Runs(Global.LT_B_Accel3) ? GTimeMgr.TimeScale3 : Runs(Global.LT_B_Accel2) ? GTimeMgr.TimeScale2 : 0;
        if (speed.GetAddShopAll() != share)
            speed.AlterShopAdd(share);
        if (speed.GetAbil5() != BurstLeft > 0)
            speed.SetAbil5(BurstLeft > 0);
        foreach (var (boost, isOn, set) in Switches)
        {
            if (isOn() != Runs(boost))
                set(Runs(boost));
        }
    }
}
