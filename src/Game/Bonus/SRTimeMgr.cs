namespace Game;

/// <summary>Bonuses that shorten the cooldowns of skills, by at most 30 %.</summary>
public sealed class SRTimeMgr() : CharBonusMgr<SRTimeMgr>(CharStat.SRTime, refreshesSingle: false)
{
    public const float Limit = 0.3f;

    protected override void Changed()
    {
        own.Recalculate(); // removes the rounding errors of the characters' running sums
        base.Changed();
    }

    public float GetTotalPercent() => Math.Min(abil.Total + booty.Total, Limit);

    public float GetTotalPercent(int icharindex, bool bpvp) => bpvp
        ? Math.Min(own.Total(icharindex) + abil.Total, Limit) * DataMgr.constData.F_SRTimeConstPvp
        : Math.Min(own.Total(icharindex) + GetTotalPercent(), Limit);

    /// <summary>Factor of a cooldown.</summary>
    public float GetDecPercent(int icharindex, bool bpvp) => 1 - GetTotalPercent(icharindex, bpvp);

    public float GetTotalPercentAbil(bool bpvp) => bpvp ? abil.Total * DataMgr.constData.F_SRTimeConstPvp : abil.Total;
    public float GetTotalPercentBooty(bool bpvp) => bpvp ? 0 : booty.Total;
}
