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
        fAddRecodeBuff = ibufftype == Global.BUFF_Gold ? DataMgr.constData.BUFF_Gold : 0;
        Changed();
    }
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
