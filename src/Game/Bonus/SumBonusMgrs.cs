namespace Game;

/// <summary>
/// Bonuses that are simply added up: the character's own and the account's. In the arena relics don't
/// count, and a constant weights the rest.
/// </summary>
public abstract class SumBonusMgr<T>(CharStat? stat) : CharBonusMgr<T>(stat, refreshesSingle: false) where T : SumBonusMgr<T>, new()
{
    protected abstract float ConstPvp { get; }

    public float GetTotalPercent(bool bpvp = false) => bpvp ? abil.Total * ConstPvp : abil.Total + booty.Total;

    public float GetTotalPercent(int icharindex, bool bpvp)
        => bpvp ? (own.Total(icharindex) + abil.Total) * ConstPvp : own.Total(icharindex) + (abil.Total + booty.Total);

    public float GetTotalPercentAbil(bool bpvp) => bpvp ? abil.Total * ConstPvp : abil.Total;

    public float GetTotalPercentAbil(int icharindex, bool bpvp) => (own.Total(icharindex) + abil.Total) * (bpvp ? ConstPvp : 1);

    public float GetTotalPercentBooty(bool bpvp) => bpvp ? 0 : booty.Total;
}

public sealed class AMovMgr() : SumBonusMgr<AMovMgr>(CharStat.Mov)
{
    protected override float ConstPvp => DataMgr.constData.F_MovConstPvp;
}

public sealed class ARangeMgr() : SumBonusMgr<ARangeMgr>(CharStat.Range)
{
    protected override float ConstPvp => DataMgr.constData.F_RangeConstPvp;
}

/// <summary>Bonuses on attack speed. Texts describe them as reductions of the attack time.</summary>
public sealed class ATimeMgr() : SumBonusMgr<ATimeMgr>(CharStat.Spd)
{
    protected override float ConstPvp => DataMgr.constData.F_SpdConstPvp;
}

/// <summary>Bonuses on the power of active skills. No screen has to be refreshed: they are read at each use of a skill.</summary>
public sealed class AcPowMgr() : SumBonusMgr<AcPowMgr>(stat: null)
{
    protected override float ConstPvp => DataMgr.constData.F_AcPowConstPvp;
}
