namespace Game;

/// <summary>Bonuses on the power of critical hits. At most they add three times the damage.</summary>
public sealed class CPowMgr : CharBonusMgr<CPowMgr>, IPartyTypeBonuses
{
    public const float Limit = 3;

    readonly BonusTable partyType;

    /// <summary>
    /// The sum of the bonuses that all characters have. It is exactly 0 until the first of them is added, and contains <see cref="Bonuses.RoundingMargin"/>
    /// from then on. Keep it so: the results of battles depend on the exact value.
    /// </summary>
    float total;

    public CPowMgr() : base(CharStat.CrtPow, refreshesSingle: false)
        => partyType = new(rows: PartyType.Count, changed: _ => base.Changed()); // only refreshes the screen: total doesn't include these bonuses

    public int InsertAbilAddP(float fpercent, int ptype) => partyType.Insert(ptype, fpercent);
    public void AlterAbilAddP(int index, float fpercent, int ptype) => partyType.Alter(ptype, index, fpercent);

    protected override void Changed()
    {
        total = abil.Total + booty.Total + Bonuses.RoundingMargin;
        base.Changed();
    }

    public float GetTotalPercent() => Math.Min(total, Limit);

    public float GetTotalPercent(int icharindex, bool bpvp)
    {
        float share = GetTotalPercentAbilP(icharindex) + own.Total(icharindex);
        return bpvp
            ? Math.Min(share + abil.Total, Limit) * DataMgr.constData.F_CrtPowConstPvp
            : Math.Min(share + GetTotalPercent(), Limit);
    }

    public float GetTotalPercentAbil(bool bpvp) => GetTotalPercentAbil(icharindex: -1, bpvp);

    public float GetTotalPercentAbil(int icharindex, bool bpvp)
    {
        float weight = bpvp ? DataMgr.constData.F_CrtPowConstPvp : 1;
        return (abil.Total + GetTotalPercentAbilP(icharindex) + own.Total(icharindex)) * weight;
    }

    public float GetTotalPercentAbilP(int icharindex) => partyType.Total(PartyType.Of(icharindex));
    public float GetTotalPercentAbilPType(int ptype) => partyType.Total(ptype);

    public float GetTotalPercentBooty(bool bpvp) => bpvp ? 0 : booty.Total;
}
