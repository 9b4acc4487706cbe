namespace Game;

/// <summary>Bonuses on a chance in thousandths. Together they add at most half.</summary>
public abstract class RateBonusMgr<T>(CharStat stat) : CharBonusMgr<T>(stat, refreshesSingle: true) where T : RateBonusMgr<T>, new()
{
    public const float Limit = 500;

    protected abstract float ConstPvp { get; }

    protected override float ToEntry(float fpercent) => Bonuses.TenfoldToThousandths(fpercent);

    /// <summary>
    /// Sum of the bonuses for a character. The account's part is limited before the character's own is added. In the
    /// arena the constant applies after the limit.
    /// </summary>
    public int GetTotalPercent(int icharindex, bool bpvp)
    {
        if (bpvp)
            return (int)(ConstPvp * Math.Min(own.Total(icharindex) + abil.Total, Limit));
        float account = Math.Min(abil.Total + booty.Total, Limit);
        return (int)Math.Min(own.Total(icharindex) + account, Limit);
    }

    public int GetTotalPercent(bool bpvp) => GetTotalPercent(icharindex: -1, bpvp);

    /// <summary>The chance as a fraction, including the character's base value <paramref name="iaddvalue"/>, which isn't limited.</summary>
    public float GetTotalPercentF(int icharindex, int iaddvalue, bool bpvp)
        => Bonuses.FromThousandths(iaddvalue + GetTotalPercent(icharindex, bpvp));

    /// <summary>A character's base value, which is in thousandths, as a fraction.</summary>
    public float GetTotalPercentBase(int ivalue) => Bonuses.FromThousandths(ivalue);

    public float GetTotalPercentAbil(bool bpvp) => GetTotalPercentAbil(icharindex: -1, bpvp);

    public float GetTotalPercentAbil(int icharindex, bool bpvp)
    {
        float total = abil.Total + own.Total(icharindex);
        return Bonuses.FromThousandths(bpvp ? MathF.Truncate(ConstPvp * total) : total);
    }

    public float GetTotalPercentBooty(bool bpvp) => bpvp ? 0 : Bonuses.FromThousandths(booty.Total);

    /// <summary>Draws whether something happens that has a chance of <paramref name="ibound"/> thousandths.</summary>
    public bool IsWithinBound(int ibound) => Roll.Thousandths(ibound);
}

public sealed class CRateMgr() : RateBonusMgr<CRateMgr>(CharStat.CrtRate)
{
    protected override float ConstPvp => DataMgr.constData.F_CrtRateConstPvp;
}

public sealed class ARateMgr() : RateBonusMgr<ARateMgr>(CharStat.AvoidRate)
{
    protected override float ConstPvp => DataMgr.constData.F_AvdRateConstPvp;
}
