using Engine;

namespace Game;

/// <summary>The boosts of the game screen, and what the shop asks about them.</summary>
public sealed class UseTimeMgr(Atlas? pictures) : BoostBar(pictures)
{
    /// <summary>A speed boost that counts for the daily quest runs on for so long.</summary>
    const int QuestSeconds = 900;

    public static UseTimeMgr? curMgr { get => field.Alive(); private set; }

    public static void SLoopShopEvent() => curMgr?.LoopShowEvent();
    public static void SSetBoostEvent() => curMgr?.SetBoostEvent();

    protected override void OnCreated()
    {
        curMgr = this;
        base.OnCreated();
    }

    /// <param name="inum">One of <c>Global.STYPE_BOOST_...</c>. The burst of a won stage doesn't prolong one that runs, that of a flying reward does.</param>
    public void SetBoostTime(int inum, DateTime limittime, bool bads)
    {
        switch (inum)
        {
            case Global.STYPE_BOOST_Accel5Abil when Boosts.BurstLeft > 0:
                return;
            case Global.STYPE_BOOST_Accel5Abil or Global.STYPE_BOOST_Accel5:
                Boosts.StartBurst(TimedBoosts.SecondsTo(limittime));
                break;
            case Global.LT_B_Accel2:
                if (Boosts.Start(inum, limittime, bads))
                    CountSpeedBoost();
                break;
            case > Global.LT_B_Accel2 and <= Global.LT_B_Artf:
                Boosts.Start(inum, limittime, bads);
                break;
        }
        ShowBoosts();
    }

    /// <summary>The player was away for so many seconds.</summary>
    public void DecreaseTime(long itime)
    {
        Boosts.Pass(itime);
        ShowBoosts();
    }

    /// <summary>On a new game day a boost that still runs a good while counts for it too.</summary>
    public void CheckSpd2DailyQuest()
    {
        int running = Boosts.Runs(Global.LT_B_Accel3) ? Global.LT_B_Accel3 : Global.LT_B_Accel2;
        if (DataMgr.dailyData.Col2 < 1 && Boosts.EndOf(running) > TimeUtils.DT_Now.AddSeconds(QuestSeconds))
            CountSpeedBoost();
    }

    static void CountSpeedBoost()
    {
        DataMgr.dailyData.Col2++;
        DailyQuestMgr.SReInitItem(Global.COND_Speed2);
    }

    public int GetLeftTimeSpd2() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Accel2));
    public int GetLeftTimeRein() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Rein));
    public int GetLeftTimeArtf() => TimedBoosts.SecondsTo(Boosts.EndOf(Global.LT_B_Artf));

    public DateTime GetLimitTimeSpdLevel() => Boosts.SpeedEnd;

    /// <summary>The speed that the game has now, as one of <c>Global.STYPE_BOOST_Accel...</c>.</summary>
    public int GetSpdBoostType()
        => Boosts.BurstLeft > 0 ? Global.STYPE_BOOST_Accel5
        : Boosts.Runs(Global.LT_B_Accel3) ? Global.LT_B_Accel3
        : Boosts.Runs(Global.LT_B_Accel2) ? Global.LT_B_Accel2
        : Global.STYPE_BOOST_AccelNone;
}
