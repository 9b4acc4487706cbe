using Engine;

namespace Game;

/// <summary>Heals units, shortens their cooldowns, and kills at once. <c>fpercent</c> is a share of the full health, such as 0.3 for 30 percent.</summary>
public partial class BattleMgr
{
    public void SetTargetHeal(int iatkteam, int itarget, float fpercent, int iskillindex)
        => Heal(SideOf(iatkteam).LivingAt(itarget), fpercent, iskillindex);
    public void SetTargetHealInside(int iatkteam, float fpercent, Bounds bounds, int iskillindex)
        => Heal(SideOf(iatkteam).Living.Inside(bounds), fpercent, iskillindex);
    public void SetTargetHealAll(int iatkteam, float fpercent, int iskillindex) => Heal(SideOf(iatkteam).Living, fpercent, iskillindex);

    internal void Heal(LivingUnits units, float fpercent, int iskillindex)
    {
        foreach (var unit in units)
            unit.SetHeal(bAllDamZero ? 0 : fpercent, iskillindex);
    }

    public void DecActiveReuseTimeAll(int iatkteam, float fdectime, int iskillindex)
        => DecActiveReuseTimeAllExc(iatkteam, fdectime, iexception: -1, iskillindex);

    /// <param name="iexception">A slot that is left out.</param>
    public void DecActiveReuseTimeAllExc(int iatkteam, float fdectime, int iexception, int iskillindex)
    {
        foreach (var unit in SideOf(iatkteam).LivingWithoutBase)
            if (unit.iIndex != iexception)
                unit.DecActiveReuseTime(fdectime, bforce: false, bincludedead: false, iskillindex);
    }

    /// <summary>Kills an opponent with a chance of <paramref name="irate"/> in <paramref name="imaxrate"/>.</summary>
    /// <param name="imtypelimit">The highest rank of monster that can be killed so.</param>
    public bool SetTargetDie(int iatkteam, int itarget, int irate, int imaxrate, int imtypelimit, int iskillindex)
    {
        if (itarget < 0 || bAllDamZero)
            return false;
        if (GameRandom.Range(0, imaxrate) >= irate)
            return false;
        foreach (var foe in Foes(iatkteam).LivingAt(itarget))
            if (foe.iMType <= imtypelimit)
            {
                foe.DieChar(iskillindex);
                return true;
            }
        return false;
    }
}
