using Engine;
using Game;

namespace Players;

/// <summary>The game is put aside for minutes to weeks, whatever is open: a fight, a film, a price that is read. What that brings comes once.</summary>
sealed partial class ChaosDay
{
    const int MostMinutes = 40 * 24 * 60;

    readonly Arrears gold = new("gold", () => Holdings.GoldEver), stages = new("stages", () => DataMgr.playData.Stage),
        embers = new("embers", () => DataMgr.playData.GameReinPoint + DataMgr.playData.UseReinPoint);

    /// <summary>What the errands pay hangs on these.</summary>
    long terms;

    static long Terms => DataMgr.playData.ReinCount * 1_000_000_000L + DataMgr.questDataList!.Sum(errand => errand.Level);

    /// <summary>Ends the film that runs.</summary>
    Action<AdEnd>? film;

    /// <summary>As many for minutes as for weeks.</summary>
    TimeSpan AnyAbsence() => TimeSpan.FromMinutes(Math.Pow(MostMinutes, random.NextDouble()));

    void Sleep()
    {
        if (!IsOpen())
            return;
        nights++;
        var away = AnyAbsence();
        Note($"away for {away.TotalHours:0.0} hours");
        Owe(away);
        Newcomer.PutAside(away, isTold: random.Next(2) == 0);
    }

    /// <summary>He presses nothing any more, whatever is open. The campaign goes on, but in a land that is won, which waits for a rebirth.</summary>
    void LookOn()
    {
        var (before, changes) = (Field, 0);
        for (var left = 8 * Patience; left > 0 && changes < 4; left--)
        {
            Pass(World.FrameRate);
            if (!IsOpen() || Scenes.Current != GameScene.Name || DataMgr.playData.Stage >= LastStage)
                return;
            changes += Field != before ? 1 : 0;
            before = Field;
        }
        if (changes < 4)
            Tell($"nothing goes on: {before}");
    }

    static string Field => $"{GameMgr.curMgr?.Mode}, stage {DataMgr.playData.Stage}{(GameMgr.curMgr?.bStageChange == true ? ", which changes" : "")}";

    static long LastStage => DataMgr.worldDataList![DataMgr.playData.CurWorldmap - 1].MaxStage;

    /// <summary>The player looks at it for a while, or goes away meanwhile.</summary>
    void Watch()
    {
        if (random.Next(8) == 0)
            Sleep();
        Clock.Pass(random.Next(5, 40));
        var (end, how) = (film!, random.GetItems(Enum.GetValues<AdEnd>(), 1)[0]);
        Note($"film {how}");
        film = null;
        end(how);
    }

    /// <summary>Stages that may be won or lost around an absence.</summary>
    const int Fought = 10;

    void Owe(TimeSpan away)
    {
        BigInteger least = 0, most = 0; // files and servers count in whole seconds
        foreach (var errand in DataMgr.questDataList!.Where(errand => errand.Level > 0))
        {
            var pay = BigInteger.MultiplyFloat(errand.CurReward, QGoldMgr.Instance.fTotalPercent);
            var rounds = errand.AutoReward ? (long)(Math.Clamp(away.TotalSeconds - 2, 0, Global.OfflineCalcMax) * QTimeMgr.Instance.fTotalPercent / errand.RewardTime) : 0;
            (least, most) = (least + pay * rounds, most + pay * (rounds + 1));
        }
        gold.Owe(least, most);

        var (player, speed) = (DataMgr.playData, (1 + SSpdMgr.Instance.fTotalPercent) * DataMgr.constData.OFFLINE_Speed);
        var end = Math.Min(player.StageBest, LastStage);
        var won = Math.Min((long)(speed * away.TotalMinutes), end - player.Stage);
        if (won > 0)
            stages.Owe(won - Fought, won + Fought);
    }

    /// <summary>Each frame.</summary>
    void CountPay()
    {
        var isGift = DataMgr.playData.OwnGoods > given;
        gold.Count(usual: DataMgr.GetShopGold(200), isGift);
        embers.Count(usual: 0, isGift);
        stages.Count(usual: Fought);
        given = Math.Max(given, DataMgr.playData.OwnGoods);
        if (Terms == terms)
            return;
        terms = Terms;
        gold.Forget();
        embers.Forget();
        stages.Forget();
        Owe(TimeSpan.FromSeconds(Clock.TrueTime - DataMgr.mine.Paid.Time)); // a rebirth comes before the absence in its middle is paid
    }

    /// <summary>The number of the last gold that somebody else has given.</summary>
    int given;

    void CheckPay()
    {
        foreach (var fault in new[] { gold.Settle(), embers.Settle(), stages.Settle() }.OfType<string>())
            Tell(fault);
    }
}
