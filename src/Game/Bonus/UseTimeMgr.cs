using Engine;

namespace Game;

/// <summary>The icons of the timed boosts on the game screen, and their times for the shop.</summary>
public sealed class UseTimeMgr : BoostBar
{
    /// <summary>Seconds that a speed boost has to run on into a new day to count for its daily quest.</summary>
    const int QuestSeconds = 900;

    public static UseTimeMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SSetBoostEvent() => curMgr?.SetBoostEvent();

    protected override void OnCreated()
    {
        curMgr = this;
        base.OnCreated();
    }

    /// <summary>
    /// Starts or prolongs a boost. The burst of speed of a won stage doesn't prolong one that runs; that of a flying reward does.
    /// </summary>
    /// <param name="inum">One of <c>Global.STYPE_BOOST_...</c>, which have the numbers of <c>Global.LT_B_...</c>.</param>
    /// <param name="bads">The boost comes from an advertisement.</param>
    public void SetBoostTime(int inum, DateTime limittime, bool bads)
    {
        switch (inum)
        {
            case Global.STYPE_BOOST_Accel5Abil when Boosts.BurstLeft > 0: // the burst of a won stage
                return;
            case Global.STYPE_BOOST_Accel5Abil or Global.STYPE_BOOST_Accel5: // Accel5 is that of a flying reward
                Boosts.StartBurst(TimedBoosts.SecondsTo(limittime));
                break;
            case Global.STYPE_BOOST_Accel2:
                var hasStarted = Boosts.Start(inum, limittime, forAd: bads);
                if (hasStarted)
                    CountSpeedBoost(); // the start of a faster one doesn't count for the daily quest
                break;
            case > Global.STYPE_BOOST_Accel2 and <= Global.STYPE_BOOST_Artf: // all other boosts: Accel3, Prime, Stage2, Rein and Artf
                Boosts.Start(inum, limittime, forAd: bads);
                break;
        }
        ShowBoosts();
    }

    /// <summary>Counts an absence of the player, in seconds.</summary>
    public void DecreaseTime(long itime)
    {
        Boosts.PassTime(itime);
        ShowBoosts();
    }

    /// <summary>
    /// Called on a new game day. Any speed boost that goes on for <see cref="QuestSeconds"/>, also the faster one, counts for the new daily quest.
    /// </summary>
    public void CheckSpd2DailyQuest()
    {
        if (SpeedBoostsToday < 1 && Boosts.EndOf(Boosts.SpeedBoost) > TimeUtils.DT_Now.AddSeconds(QuestSeconds))
            CountSpeedBoost();
    }

    static ref int SpeedBoostsToday => ref DataMgr.dailyData.Col2;

    static void CountSpeedBoost()
    {
        SpeedBoostsToday++;
        DailyQuestMgr.SReInitItem(Global.COND_Speed2);
    }

    public int GetLeftTimeSpd2() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Accel2));
    public int GetLeftTimeRein() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Rein));
    public int GetLeftTimeArtf() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Artf));

    /// <summary>End of the current speed, also of a short burst. <see cref="BoostBar.GetLimitTimeSpd"/> is the end of the boost that runs longer.</summary>
    public DateTime GetLimitTimeSpdLevel() => Boosts.SpeedEnd;

    public int GetSpdBoostType()
    {
        if (Boosts.BurstLeft > 0)
            return Global.STYPE_BOOST_Accel5;
        if (Boosts.Runs(Global.LT_B_Accel3))
            return Global.STYPE_BOOST_Accel3;
        return Boosts.Runs(Global.LT_B_Accel2) ? Global.STYPE_BOOST_Accel2 : Global.STYPE_BOOST_AccelNone;
    }
}
