namespace Game;

/// <summary>The chance to skip stages after a win, in thousandths.</summary>
public sealed class SRateMgr : Singleton<SRateMgr>
{
    const int Limit = 600;
    const float Span = 1000;

    readonly BattleChance abilities = new();
    int iAddOpAll, iAddKanoAll, iAddShopAll, iAddShopTime;

    public int InsertAbilAddRate(float fpercent) => abilities.Insert(fpercent);
    public void AlterAbilAddRate(int index, float fpercent) => abilities.Alter(index, fpercent);
    public void AlterAvailAbil(int index, bool bavail) => abilities.SetInBattle(index, bavail);
    public void ResetAvailAbil() => abilities.SwitchAllOff();

    /// <summary>A step for every 20 levels of the operator, up to level 50.</summary>
    public void AlterOpAdd(int ioplevel)
        => iAddOpAll = (int)(0.4f + DataMgr.constData.EFC_OpBonus5 * (Math.Min(ioplevel, Bonuses.MaxOpLevel) / 20));
    public void AlterKanoAdd(int ivalue) => iAddKanoAll = ivalue;
    public void AlterShopAdd(int ibuycount, long iaddper) => iAddShopAll = ibuycount * (int)iaddper * 10;

    /// <summary>Switches the timed boost on or off.</summary>
    public void SetBoost(bool bable) => iAddShopTime = bable ? 20 : 0;
    public bool GetBoost() => iAddShopTime > 0;

    public float GetAddOpAll() => iAddOpAll / Span;
    public float GetAddKanoAll() => iAddKanoAll / Span;
    public float GetAddShopAll() => iAddShopAll / Span;
    public float GetTotalPercentAbil() => abilities.Total / Span;

    public int GetTotalPercent() => Math.Min(abilities.Total + iAddOpAll + iAddKanoAll + iAddShopAll + iAddShopTime, Limit);

    public bool IsWithinBound() => Roll.Thousandths(GetTotalPercent());
}
