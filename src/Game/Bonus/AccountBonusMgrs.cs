namespace Game;

/// <summary>A quantity of the whole account.</summary>
public abstract class AccountBonusMgr<T> : BonusMgr<T> where T : AccountBonusMgr<T>, new()
{
    public abstract float fTotalPercent { get; }
    public float fTotalPercentAbil => abil.Total;
    public float fTotalPercentBooty => booty.Total;

    public float GetTotalPercent() => fTotalPercent;
    public float GetTotalPercentAbil() => abil.Total;
    public float GetTotalPercentBooty() => booty.Total;
}

/// <summary>Gold of the stages.</summary>
public sealed class AGoldMgr : AccountBonusMgr<AGoldMgr>
{
    float fAddRecodeBuff;

    public override float fTotalPercent => abil.Total + 1 + booty.Total + fAddRecodeBuff + 0.00001f;

    protected override void Changed() => DataMgr.CalcCurGold(DataMgr.playData.Stage);

    public void AlterRecodeBuff(int ibufftype)
    {
        fAddRecodeBuff = ibufftype == 2 ? DataMgr.constData.BUFF_Gold : 0;
        Changed();
    }
}

/// <summary>The cut of what a character's levels cost.</summary>
public sealed class CPriceMgr : AccountBonusMgr<CPriceMgr>
{
    public override float fTotalPercent => abil.Total + 1 + booty.Total;

    protected override void Changed() => IStatScreen.Current?.ReInitChars(CharStat.Price);

    public float GetDecPercent() => 1 / fTotalPercent;
}

/// <summary>The cut of the monsters' health.</summary>
public sealed class MHpMgr : AccountBonusMgr<MHpMgr>
{
    public override float fTotalPercent => abil.Total + 1 + booty.Total;

    public float GetDecPercent() => 1 / fTotalPercent;
}

/// <summary>How much faster stages pass while the player is away.</summary>
public sealed class SSpdMgr : AccountBonusMgr<SSpdMgr>
{
    float fAddShopAll;

    public float fAddOpAll { get; private set; }

    public override float fTotalPercent => abil.Total + booty.Total + fAddShopAll + fAddOpAll;

    public void AlterShopAdd(int ibuycount, long iaddper) => fAddShopAll = iaddper / 100f * ibuycount;
    public int GetAddShopAll() => (int)(fAddShopAll * 100);

    /// <summary>A step for every 5 levels of the operator, up to level 50.</summary>
    public void AlterOpAdd(int ioplevel) => fAddOpAll = DataMgr.constData.EFC_OpBonus6 * 0.01f * (Math.Min(ioplevel, 50) / 5);
    public float GetAddOpAll() => fAddOpAll;
}

/// <summary>The power of the operator's attack skills.</summary>
public sealed class OSkillMgr : AccountBonusMgr<OSkillMgr>
{
    float fAddShopAll;

    public override float fTotalPercent => abil.Total + booty.Total + fAddShopAll;

    public void AlterShopAdd(int ibuycount, long iaddper) => fAddShopAll = iaddper / 100f * ibuycount;
    public int GetAddShopAll() => (int)(fAddShopAll * 100);
}

/// <summary>The relic points of dungeons.</summary>
public sealed class ArtfPointMgr : AccountBonusMgr<ArtfPointMgr>
{
    float fBoostMul = 2, fAddShopAll, fAddRecodeBuff;

    /// <summary>The timed boost runs.</summary>
    public bool bBoost { get; private set; }

    public override float fTotalPercent => (abil.Total + 1 + booty.Total + fAddShopAll + fAddRecodeBuff) * (bBoost ? fBoostMul : 1);

    public void AlterShopAdd(int ibuycount, long iaddper) => fAddShopAll = ibuycount * iaddper / 100f;
    public float GetAddShopAll() => fAddShopAll;

    public void AlterRecodeBuff(int ibufftype) => fAddRecodeBuff = ibufftype == 4 ? DataMgr.constData.BUFF_Artf : 0;

    public void SetBoostPow(float fpow)
    {
        if (fpow > 1)
            fBoostMul = fpow;
    }

    public int GetBoostPow() => (int)fBoostMul;

    public void SetBoost(bool boost) => bBoost = boost;
    public bool GetBoost() => bBoost;
}

/// <summary>The chance of a reward in the boss challenge, in thousandths.</summary>
public sealed class RewRateMgr : BonusMgr<RewRateMgr>
{
    const float Span = 1000;

    protected override float Entry(float fpercent) => Bonuses.Whole(fpercent);

    public int GetTotalPercent() => (int)Math.Min(abil.Total + booty.Total, Span);
    public float GetTotalPercentF(int iaddvalue) => (GetTotalPercent() + iaddvalue) / Span;
    public float GetTotalPercentBase(int ivalue) => ivalue / Span;
    public float GetTotalPercentAbil() => abil.Total / Span;
    public float GetTotalPercentBooty() => booty.Total / Span;

    public bool IsWithinPercent() => Roll.Thousandths(GetTotalPercent());
}
