namespace Game;

/// <summary>Bonuses on points. Purchases in the shop and a timed boost raise them too.</summary>
public abstract class PointBonusMgr<T> : AccountBonusMgr<T> where T : PointBonusMgr<T>, new()
{
    float fBoostMul = 2;

    private protected float fAddShopAll;

    public bool bBoost { get; private set; }

    private protected float BoostFactor => bBoost ? fBoostMul : 1;

    public void SetBoost(bool boost) => bBoost = boost;
    public bool GetBoost() => bBoost;

    /// <summary>Sets the factor of the timed boost. A factor that raises nothing is ignored.</summary>
    public void SetBoostPow(float fpow)
    {
        if (fpow > 1)
            fBoostMul = fpow;
    }

    public int GetBoostPow() => (int)fBoostMul;

    /// <param name="iaddper">Percent for each purchase.</param>
    public void AlterShopAdd(int ibuycount, long iaddper) => fAddShopAll = ibuycount * iaddper / 100f;
    public float GetAddShopAll() => fAddShopAll;
}

/// <summary>Bonuses on the relic points from dungeons.</summary>
public sealed class ArtfPointMgr : PointBonusMgr<ArtfPointMgr>
{
    public override float fTotalPercent => (abil.Total + 1 + booty.Total + fAddShopAll) * BoostFactor;
}

/// <summary>Bonuses on the points for a rebirth.</summary>
public sealed class ReinPointMgr : PointBonusMgr<ReinPointMgr>
{
    float fAddOpAll;

    /// <summary>The factor from partners.</summary>
    float fAddKanoAll = 1;

    public override float fTotalPercent
        => (1 + abil.Total + booty.Total + fAddOpAll + fAddShopAll) * fAddKanoAll * BoostFactor + Bonuses.RoundingMargin;

    public void AlterOpAdd(int ioplevel) => fAddOpAll = DataMgr.constData.EFC_OpBonus1 * 0.01f * Math.Min(ioplevel, sPlayData.MaxOpLevel);
    public float GetAddOpAll() => fAddOpAll;

    public void AlterKanoAdd(float fvalue) => fAddKanoAll = fvalue + 1;
    public float GetAddKanoAll() => fAddKanoAll - 1;
}
