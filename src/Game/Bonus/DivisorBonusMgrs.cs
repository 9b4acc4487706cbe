namespace Game;

/// <summary>A price, time or health that is divided by its bonus, so that no bonus brings it to nothing.</summary>
public abstract class DivisorBonusMgr<T> : AccountBonusMgr<T> where T : DivisorBonusMgr<T>, new()
{
    public override float fTotalPercent => abil.Total + 1 + booty.Total;

    public float GetDecPercent() => 1 / fTotalPercent;
}

/// <summary>What a character's levels cost.</summary>
public sealed class CPriceMgr : DivisorBonusMgr<CPriceMgr>
{
    protected override void Changed() => IStatScreen.Current?.ReInitChars(CharStat.Price);
}

/// <summary>The health of monsters.</summary>
public sealed class MHpMgr : DivisorBonusMgr<MHpMgr>;

/// <summary>What the levels of errands cost.</summary>
public sealed class QPriceMgr : DivisorBonusMgr<QPriceMgr>
{
    protected override void Changed() => IQuestScreen.Current?.ReInitPrice();
}

/// <summary>The cycles of errands.</summary>
public sealed class QTimeMgr : DivisorBonusMgr<QTimeMgr>
{
    protected override void Changed() => IQuestScreen.Current?.ReInitTime();
}
