namespace Game;

/// <summary>Bonuses that divide a price, a time or health, so that none can bring it down to 0.</summary>
public abstract class DivisorBonusMgr<T> : AccountBonusMgr<T> where T : DivisorBonusMgr<T>, new()
{
    public override float fTotalPercent => abil.Total + 1 + booty.Total;

    /// <summary>The factor for the price, time or health: 0.5 halves it.</summary>
    public float GetDecPercent() => 1 / fTotalPercent;
}

/// <summary>Lowers the price of character levels.</summary>
public sealed class CPriceMgr : DivisorBonusMgr<CPriceMgr>
{
    protected override void Changed() => IStatScreen.Current?.RefreshStatOfAll(CharStat.Price);
}

/// <summary>Lowers the health of monsters.</summary>
public sealed class MHpMgr : DivisorBonusMgr<MHpMgr>;

/// <summary>Lowers the price of quest levels (errands).</summary>
public sealed class QPriceMgr : DivisorBonusMgr<QPriceMgr>
{
    protected override void Changed() => IQuestScreen.Current?.ReInitPrice();
}

/// <summary>Shortens the cycles of quests (errands).</summary>
public sealed class QTimeMgr : DivisorBonusMgr<QTimeMgr>
{
    protected override void Changed() => IQuestScreen.Current?.ReInitTime();
}
