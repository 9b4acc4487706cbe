using Engine;
using Game;

namespace Players;

/// <summary>Checks that the player gets gold, embers and stages for each absence exactly once.</summary>
sealed class AbsenceCheck
{
    /// <summary>Most stages that fights can win or lose around an absence.</summary>
    const int Fought = 10;

    readonly Arrears gold = new("gold", () => Holdings.GoldEver), stages = new("stages", () => DataMgr.playData.Stage),
        embers = new("embers", () => DataMgr.playData.GameReinPoint + DataMgr.playData.UseReinPoint);

    /// <summary>Rebirths and errand levels of the last frame. When they change, so does the pay of errands.</summary>
    long terms;

    /// <summary>Number of the last grant of gold or rebirth points that the game has added.</summary>
    int given;

    static long Terms => DataMgr.playData.ReinCount * 1_000_000_000L + DataMgr.questDataList.Sum(errand => errand.Level);

    public void Owe(TimeSpan away)
    {
        BigInteger least = 0, most = 0; // the limits differ, since files and servers count in whole seconds
        foreach (var errand in DataMgr.questDataList.Where(errand => errand.Level > 0))
        {
            var pay = BigInteger.MultiplyFloat(errand.CurReward, QGoldMgr.Instance.fTotalPercent);
            var rounds = errand.AutoReward
                ? (long)(Math.Clamp(away.TotalSeconds - 2, 0, Global.OfflineCalcMax) * QTimeMgr.Instance.fTotalPercent / errand.RewardTime)
                : 0;
            (least, most) = (least + pay * rounds, most + pay * (rounds + 1));
        }
        gold.Owe(least, most);

        var (player, speed) = (DataMgr.playData, (1 + SSpdMgr.Instance.fTotalPercent) * DataMgr.constData.OFFLINE_Speed);
        var end = Math.Min(player.StageBest, Holdings.LastStage);
        var won = Math.Min((long)(speed * away.TotalMinutes), end - player.Stage);
        if (won > 0)
            stages.Owe(won - Fought, won + Fought);
    }

    /// <summary>Notes the changes of a frame. A rebirth or a new errand level changes the rates, so the count begins anew.</summary>
    public void NoteFrame()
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
        Owe(TimeSpan.FromSeconds(Clock.TimeWithPauses - DataMgr.PlayerState.PaidUntil.Time)); // an absence in the middle of a rebirth is paid only after it
    }

    /// <summary>Describes what came too often or not at all, and begins anew.</summary>
    public IEnumerable<string> Settle() => new[] { gold.Settle(), embers.Settle(), stages.Settle() }.OfType<string>();
}
