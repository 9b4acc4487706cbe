namespace Game;

/// <summary>Bonuses on a value of the whole account, such as the gold of stages.</summary>
public abstract class AccountBonusMgr<T> : BonusMgr<T> where T : AccountBonusMgr<T>, new()
{
    /// <summary>
    /// All bonuses together: a factor for gold and points, a divisor in a <see cref="DivisorBonusMgr{T}"/>, and a share in a <see cref="ShopBonusMgr{T}"/>.
    /// </summary>
    public abstract float fTotalPercent { get; }
    public float fTotalPercentAbil => abil.Total;
    public float fTotalPercentBooty => booty.Total;

    public float GetTotalPercent() => fTotalPercent;
    public float GetTotalPercentAbil() => abil.Total;
    public float GetTotalPercentBooty() => booty.Total;
}

/// <summary>Bonuses on the gold of stages.</summary>
public sealed class AGoldMgr : AccountBonusMgr<AGoldMgr>
{
    public override float fTotalPercent => abil.Total + 1 + booty.Total + Bonuses.RoundingMargin;

    protected override void Changed() => DataMgr.CalcCurGold(DataMgr.playData.Stage);
}

/// <summary>Bonuses on the chance of a reward in the boss challenge, in thousandths.</summary>
public sealed class RewRateMgr : BonusMgr<RewRateMgr>
{
    protected override float ToEntry(float fpercent) => Bonuses.TenfoldToThousandths(fpercent);

    public float GetTotalPercentAbil() => Bonuses.FromThousandths(abil.Total);
    public float GetTotalPercentBooty() => Bonuses.FromThousandths(booty.Total);
}
