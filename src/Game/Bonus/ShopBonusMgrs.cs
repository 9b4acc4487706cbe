namespace Game;

/// <summary>Bonuses to which each purchase in the shop adds.</summary>
public abstract class ShopBonusMgr<T> : AccountBonusMgr<T> where T : ShopBonusMgr<T>, new()
{
    private protected float fAddShopAll;

    /// <param name="iaddper">Percent for each purchase.</param>
    public void AlterShopAdd(int ibuycount, long iaddper) => fAddShopAll = iaddper / 100f * ibuycount;

    /// <summary>The part from purchases, in percent.</summary>
    public int GetAddShopAll() => (int)(fAddShopAll * 100);
}

/// <summary>Bonuses on the power of the operator's attack skills.</summary>
public sealed class OSkillMgr : ShopBonusMgr<OSkillMgr>
{
    public override float fTotalPercent => abil.Total + booty.Total + fAddShopAll;
}

/// <summary>Bonuses on the speed at which stages pass while the player is away.</summary>
public sealed class SSpdMgr : ShopBonusMgr<SSpdMgr>
{
    public float fAddOpAll { get; private set; }

    public override float fTotalPercent => abil.Total + booty.Total + fAddShopAll + fAddOpAll;

    public void AlterOpAdd(int ioplevel)
    {
        int steps = Math.Min(ioplevel, sPlayData.MaxOpLevel) / 5;
        fAddOpAll = DataMgr.constData.EFC_OpBonus6 * 0.01f * steps;
    }

    public float GetAddOpAll() => fAddOpAll;
}

/// <summary>The stage at which the player begins after a rebirth, as a share of the stage that he had reached.</summary>
public sealed class ReinStageMgr : ShopBonusMgr<ReinStageMgr>
{
    public const float Limit = 0.8f;

    float fAddOpAll, fAddKanoAll;

    public override float fTotalPercent => TotalWith(fAddOpAll);

    public float ShareAtLevel(int ioplevel) => TotalWith(DataMgr.constData.HeadStart(ioplevel));

    float TotalWith(float operatorPart) => Math.Min(abil.Total + booty.Total + operatorPart + fAddKanoAll + fAddShopAll, Limit);

    public void AlterOpAdd(int ioplevel) => fAddOpAll = DataMgr.constData.HeadStart(ioplevel);
    public float GetAddOpAll() => fAddOpAll;

    public void AlterKanoAdd(float fvalue) => fAddKanoAll = fvalue;
    public float GetAddKanoAll() => fAddKanoAll;
}
