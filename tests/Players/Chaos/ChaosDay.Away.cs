using Engine;
using Game;

namespace Players;

/// <summary>
/// Puts the game aside for minutes to weeks, whatever is open: a fight, an advertisement, a price. The player must be paid for it exactly once.
/// </summary>
sealed partial class ChaosDay
{
    const int MostMinutes = 40 * 24 * 60;

    readonly Arrears gold = new("gold", () => Holdings.GoldEver), stages = new("stages", () => DataMgr.playData.Stage),
        embers = new("embers", () => DataMgr.playData.GameReinPoint + DataMgr.playData.UseReinPoint);

    /// <summary>Rebirths and errand levels of the last frame. When they change, so does the pay of errands.</summary>
    long terms;

    static long Terms => DataMgr.playData.ReinCount * 1_000_000_000L + DataMgr.questDataList!.Sum(errand => errand.Level);

    /// <summary>Ends the advertisement that runs; null if there is none.</summary>
    Action<AdEnd>? film;

    /// <summary>A random absence of a minute to 40 days, in which short ones are as likely as long ones.</summary>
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

    /// <summary>
    /// Runs the game without a press until the campaign has changed field a few times. In a land that is won it stands still until a rebirth.
    /// </summary>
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

    /// <summary>Watches the advertisement for a while, sometimes with an absence meanwhile, and ends it in a random way.</summary>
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

    /// <summary>Most stages that fights can win or lose around an absence.</summary>
    const int Fought = 10;

    void Owe(TimeSpan away)
    {
        BigInteger least = 0, most = 0; // the limits differ, since files and servers count in whole seconds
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

    /// <summary>Notes the changes of a frame. A rebirth or a new errand level changes the rates, so the count begins anew.</summary>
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
        Owe(TimeSpan.FromSeconds(Clock.TrueTime - DataMgr.PlayerState.PaidUntil.Time)); // an absence in the middle of a rebirth is paid only after it
    }

    /// <summary>Number of the last gold that the server gave.</summary>
    int given;

    void CheckPay()
    {
        foreach (var fault in new[] { gold.Settle(), embers.Settle(), stages.Settle() }.OfType<string>())
            Tell(fault);
    }
}
