using Engine;
using Game;

namespace Players;

/// <summary>Checks that the player gets gold, embers and stages for each absence exactly once.</summary>
sealed class AbsenceCheck
{
    /// <summary>How many stages fights can win or lose around an absence.</summary>
    const int MaxFoughtStages = 10;

    /// <summary>By how much a paid absence can be shorter than the real one: the save file and the server each count in whole seconds.</summary>
    const int RoundingSeconds = 2;

    readonly AbsencePay gold = new("gold", () => Holdings.GoldEverEarned);
    readonly AbsencePay stages = new("stages", () => DataMgr.playData.Stage);
    readonly AbsencePay embers = new("embers", () => DataMgr.playData.GameReinPoint + DataMgr.playData.UseReinPoint);

    /// <summary>Rebirths and errand levels of the last frame. When they change, so does the pay of errands.</summary>
    (long Rebirths, long ErrandLevels) lastPayRate;

    /// <summary>Number of the last grant of gold or rebirth points that the game has added.</summary>
    int lastGrant;

    static (long Rebirths, long ErrandLevels) PayRate => (DataMgr.playData.ReinCount, DataMgr.questDataList.Sum(errand => errand.Level));

    public void ExpectPayFor(TimeSpan away)
    {
        var minPaidSeconds = Math.Clamp(away.TotalSeconds - RoundingSeconds, 0, Global.OfflineCalcMax);
        BigInteger min = 0, max = 0;
        foreach (var errand in DataMgr.questDataList.Where(errand => errand.Level > 0))
        {
            var pay = BigInteger.MultiplyFloat(errand.CurReward, QGoldMgr.Instance.fTotalPercent);
            var rounds = errand.AutoReward ? (long)(minPaidSeconds * QTimeMgr.Instance.fTotalPercent / errand.RewardTime) : 0;
            min += pay * rounds;
            max += pay * (rounds + 1); // a round that had begun before the absence can end in it
        }
        gold.Owe(min, max);

        var player = DataMgr.playData;
        var stagesPerMinute = (1 + SSpdMgr.Instance.fTotalPercent) * DataMgr.constData.OFFLINE_Speed;
        var lastStage = Math.Min(player.StageBest, Holdings.LastStage);
        var stagesPassed = Math.Min((long)(stagesPerMinute * away.TotalMinutes), lastStage - player.Stage);
        if (stagesPassed > 0)
            stages.Owe(stagesPassed - MaxFoughtStages, stagesPassed + MaxFoughtStages);
    }

    /// <summary>Notes the changes of a frame. A rebirth or a new errand level changes the rates, so the count begins anew.</summary>
    public void NoteFrame()
    {
        var isGift = DataMgr.playData.OwnGoods > lastGrant;
        gold.NoteFrame(maxFromOthers: DataMgr.GetShopGold(200), isGift); // the gold of 200 monsters, and of all errands twice
        embers.NoteFrame(maxFromOthers: 0, isGift);
        stages.NoteFrame(maxFromOthers: MaxFoughtStages);
        lastGrant = Math.Max(lastGrant, DataMgr.playData.OwnGoods);
        if (lastPayRate == PayRate)
            return;
        lastPayRate = PayRate;
        gold.Forget();
        embers.Forget();
        stages.Forget();
        var unpaidSeconds = Clock.TimeWithPauses - DataMgr.PlayerState.PaidUntil.Time; // an absence in the middle of a rebirth is paid only after it
        ExpectPayFor(TimeSpan.FromSeconds(unpaidSeconds));
    }

    /// <summary>Describes what came too often or not at all, and begins anew.</summary>
    public IEnumerable<string> TakeFaults() => new[] { gold.TakeFault(), embers.TakeFault(), stages.TakeFault() }.OfType<string>();
}
