namespace Game;

/// <summary>A reduction that only a character's own abilities give. The bonuses form a divisor, so each further one does less.</summary>
public abstract class ReductionMgr<T> : Singleton<T>, ICharBonuses where T : ReductionMgr<T>, new()
{
    private protected readonly BonusTable own = new(keepsRunningSum: true);

    /// <summary>Weight of the bonuses in the arena.</summary>
    protected abstract float ConstPvp { get; }

    /// <summary>Adds a row for each character. Called after the table of characters is loaded.</summary>
    public void Init() => own.Grow(DataMgr.charDataList?.Length ?? 0);

    public int InsertAbilCharAdd(int icharindex, float fpercent) => own.Insert(icharindex, fpercent);
    public void AlterAbilCharAdd(int icharindex, int index, float fpercent) => own.Alter(icharindex, index, fpercent);

    /// <param name="faddper">What the unit has besides these bonuses, such as a reduction that it always has, or a passive skill.</param>
    public float GetTotalPercent(int icharindex, float faddper, bool bpvp)
    {
        float weight = bpvp ? ConstPvp : 1;
        return own.Total(icharindex) * weight + faddper;
    }

    /// <summary>Factor for the damage or the defence.</summary>
    public float GetDecPercent(int icharindex, float faddper, bool bpvp) => Factor(GetTotalPercent(icharindex, faddper, bpvp) + 1);

    /// <summary>The lower limit is needed because debuffs can bring the divisor to 0 or below: the factor would be infinite or negative.</summary>
    private protected static float Factor(float divisor) => 1 / Math.Max(divisor, 0.1f);
}

/// <summary>Reduction of the damage that a unit takes.</summary>
public sealed class DDecMgr : ReductionMgr<DDecMgr>
{
    protected override float ConstPvp => DataMgr.constData.F_DamDecConstPvp;

    /// <summary>For units without the account's bonuses.</summary>
    /// <param name="finitper">The reduction that the unit always has. <paramref name="faddper"/> is that of its bonuses.</param>
    public float CalcDecPercent(float finitper, float faddper) => Factor(finitper + 1 + faddper);

    public float GetTotalPercentAbil(int icharindex, bool bpvp) => GetTotalPercent(icharindex, faddper: 0, bpvp);
}

/// <summary>The part of a target's defence that an attack ignores.</summary>
public sealed class DIgnMgr : ReductionMgr<DIgnMgr>
{
    protected override float ConstPvp => DataMgr.constData.F_DefIgnConstPvp;

    /// <summary>For units without the account's bonuses.</summary>
    public float CalcDecPercent(float ftotalper) => Factor(ftotalper + 1);
}
