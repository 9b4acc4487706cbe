namespace Game;

/// <summary>The chance to skip stages after a win, in thousandths.</summary>
public sealed class SRateMgr : Singleton<SRateMgr>
{
    const int Limit = 600;

    const int BoostChance = 20;

    readonly BattleChance abilities = new();

    /// <summary>What the operator's level, partners and purchases in the shop add.</summary>
    int iAddOpAll, iAddKanoAll, iAddShopAll;

    /// <summary>What the timed boost adds now.</summary>
    int iAddShopTime;

    public int InsertAbilAddRate(float fpercent) => abilities.Insert(fpercent);
    public void AlterAbilAddRate(int index, float fpercent) => abilities.Alter(index, fpercent);
    public void AlterAvailAbil(int index, bool bavail) => abilities.SetInBattle(index, bavail);
    public void ResetAvailAbil() => abilities.SwitchAllOff();

    /// <summary>A step for every 20 levels of the operator, up to level 50. The 0.4 makes up for rounding errors.</summary>
    public void AlterOpAdd(int ioplevel)
    {
        int steps = Math.Min(ioplevel, sPlayData.MaxOpLevel) / 20;
        iAddOpAll = (int)(0.4f + DataMgr.constData.EFC_OpBonus5 * steps);
    }

    public void AlterKanoAdd(int ivalue) => iAddKanoAll = ivalue;

    /// <param name="iaddper">Percent for each purchase.</param>
    public void AlterShopAdd(int ibuycount, long iaddper) => iAddShopAll = ibuycount * (int)iaddper * 10; // from percent to thousandths

    public void SetBoost(bool bable) => iAddShopTime = bable ? BoostChance : 0;
    public bool GetBoost() => iAddShopTime > 0;

    public float GetAddOpAll() => Bonuses.FromThousandths(iAddOpAll);
    public float GetAddKanoAll() => Bonuses.FromThousandths(iAddKanoAll);
    public float GetAddShopAll() => Bonuses.FromThousandths(iAddShopAll);
    public float GetTotalPercentAbil() => Bonuses.FromThousandths(abilities.Total);

    public int GetTotalPercent() => Math.Min(abilities.Total + iAddOpAll + iAddKanoAll + iAddShopAll + iAddShopTime, Limit);

    /// <summary>Draws whether stages are skipped.</summary>
    public bool IsWithinBound() => Roll.Thousandths(GetTotalPercent());
}
