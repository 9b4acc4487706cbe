namespace Game;

/// <summary>The chance to skip stages after a win, in thousandths. An ability counts only while its character is in battle.</summary>
public sealed class SRateMgr : Singleton<SRateMgr>
{
    const int Limit = 600;
    const float Span = 1000;

    readonly List<(int Rate, bool Available)> abilities = [];
    int iAddOpAll, iAddKanoAll, iAddShopAll, iAddShopTime;

    int Abilities => abilities.Sum(ability => ability.Available ? ability.Rate : 0);

    public int InsertAbilAddRate(float fpercent)
    {
        abilities.Add((Bonuses.Whole(fpercent), false));
        return abilities.Count - 1;
    }

    public void AlterAbilAddRate(int index, float fpercent)
    {
        if (index >= 0 && index < abilities.Count)
            abilities[index] = abilities[index] with { Rate = Bonuses.Whole(fpercent) };
    }

    public void AlterAvailAbil(int index, bool bavail)
    {
        if (index >= 0 && index < abilities.Count)
            abilities[index] = abilities[index] with { Available = bavail };
    }

    public void ResetAvailAbil()
    {
        for (int index = 0; index < abilities.Count; index++)
            AlterAvailAbil(index, false);
    }

    /// <summary>A step for every 20 levels of the operator, up to level 50.</summary>
    public void AlterOpAdd(int ioplevel) => iAddOpAll = (int)(0.4f + DataMgr.constData.EFC_OpBonus5 * (Math.Min(ioplevel, 50) / 20));
    public void AlterKanoAdd(int ivalue) => iAddKanoAll = ivalue;
    public void AlterShopAdd(int ibuycount, long iaddper) => iAddShopAll = ibuycount * (int)iaddper * 10;

    /// <summary>Switches the timed boost.</summary>
    public void SetBoost(bool bable) => iAddShopTime = bable ? 20 : 0;
    public bool GetBoost() => iAddShopTime > 0;

    public float GetAddOpAll() => iAddOpAll / Span;
    public float GetAddKanoAll() => iAddKanoAll / Span;
    public float GetAddShopAll() => iAddShopAll / Span;
    public float GetTotalPercentAbil() => Abilities / Span;

    public int GetTotalPercent() => Math.Min(Abilities + iAddOpAll + iAddKanoAll + iAddShopAll + iAddShopTime, Limit);

    public bool IsWithinBound() => Roll.Thousandths(GetTotalPercent());
}
