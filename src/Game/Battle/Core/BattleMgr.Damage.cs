using Engine;

namespace Game;

/// <summary>
/// Passes damage and states such as stuns on to units of the other side. Effects of skills choose their targets and call <see cref="Hit"/> and the like.
/// The public methods have a name for each reach: one slot, all units in a box, or the whole side. That set is complete, although units use only some of
/// it. What a hit does to a unit is decided in <see cref="CharFSM.SetDamage"/>.
/// </summary>
public partial class BattleMgr
{
    const float NoMinimum = float.MinValue, NoMaximum = float.MaxValue;

    /// <summary>A story scene has switched off damage. A hit then takes at most 1 health, and heals and states that are passed on here have no effect.</summary>
    public bool bAllDamZero { get; private set; }

    public void AllDamZero(bool benable) => bAllDamZero = benable;

    /// <summary>Deals a normal attack. It flies as a bullet if its type has one and the pool has a free one. Otherwise it hits at once.</summary>
    public void FireBullet(int ibullettype, Attack attack, int itarget)
    {
        if (itarget < 0)
            return;
        if (ibullettype >= 0 && FirstFree(arBulletCtrl) is { } bullet)
            bullet.PlayBullet(GetTeamPos(attack.iTeam, attack.iIndex), GetTargetPos(attack.iTeam, itarget), ibullettype, attack, itarget);
        else
            SetTargetDamage(attack, itarget);
    }

    /// <param name="fhpfrom">Only units whose share of health lies between this and <paramref name="fhpto"/> are hit.</param>
    public void SetTargetDamage(Attack attack, int itarget, int ibullet = -1, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => Hit(Foes(attack.iTeam).LivingAt(itarget).WithHp(fhpfrom, fhpto), attack, ibullet);

    public void SetTargetDamageInside(Attack attack, Bounds bounds, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => Hit(Foes(attack.iTeam).Living.Inside(bounds).WithHp(fhpfrom, fhpto), attack);

    public void SetTargetDamageAll(Attack attack, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => Hit(Foes(attack.iTeam).Living.WithHp(fhpfrom, fhpto), attack);

    /// <summary>Deals reflected damage. The target can't reflect it again, otherwise two units could go on without end.</summary>
    public void SetTargetDamageNoReflect(Attack attack, int itarget)
        => Hit(Foes(attack.iTeam).LivingAt(itarget), attack, breflectable: false);

    /// <param name="irate">Chance in percent that a unit takes the damage of <paramref name="attack"/>. Otherwise it takes <paramref name="biatk2"/>.</param>
    public void SetTargetDamageRateInside(Attack attack, int irate, BigInteger biatk2, Bounds bounds)
        => HitEither(Foes(attack.iTeam).Living.Inside(bounds), attack, irate, biatk2);

    public void SetTargetDamageRateAll(Attack attack, int irate, BigInteger biatk2)
        => HitEither(Foes(attack.iTeam).Living, attack, irate, biatk2);

    /// <param name="fdamrate">
    /// Damage as a share of the target's health: of its full health if <paramref name="bfullhp"/> is set, otherwise of what is left.
    /// </param>
    public void SetTargetDamageHpRate(Attack attack, int itarget, float fdamrate, bool bfullhp, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => HitShare(Foes(attack.iTeam).LivingAt(itarget).WithHp(fhpfrom, fhpto), attack, fdamrate, bfullhp);

    public void SetTargetDamageInsideHpRate(Attack attack, float fdamrate, bool bfullhp, Bounds bounds, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => HitShare(Foes(attack.iTeam).Living.Inside(bounds).WithHp(fhpfrom, fhpto), attack, fdamrate, bfullhp);

    public void SetTargetDamageAllHpRate(Attack attack, float fdamrate, bool bfullhp, float fhpfrom = NoMinimum, float fhpto = NoMaximum)
        => HitShare(Foes(attack.iTeam).Living.WithHp(fhpfrom, fhpto), attack, fdamrate, bfullhp);

    /// <param name="attack">Its damage is dealt each second.</param>
    /// <param name="irate">Chance in percent that the state takes hold of a unit.</param>
    public void SetTargetSubEfc(Attack attack, int itarget, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex)
        => Afflict(Foes(attack.iTeam).LivingAt(itarget), attack, subefctype, irate, ftime, iskillindex);

    public void SetTargetSubEfcInside(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, Bounds bounds, int iskillindex)
        => Afflict(Foes(attack.iTeam).Living.Inside(bounds), attack, subefctype, irate, ftime, iskillindex);

    public void SetTargetSubEfcAll(Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex)
        => Afflict(Foes(attack.iTeam).Living, attack, subefctype, irate, ftime, iskillindex);

    internal void Hit(LivingUnits units, Attack attack, int ibullet = -1, bool breflectable = true)
    {
        foreach (var unit in units)
            unit.SetDamage(ZeroInStory(attack), ibullet, breflectable);
    }

    internal void HitEither(LivingUnits units, Attack attack, int irate, BigInteger biatk2)
    {
        foreach (var unit in units)
        {
            var hit = Roll.Percent(irate) ? attack : attack with { biDamage = biatk2 };
            unit.SetDamage(ZeroInStory(hit));
        }
    }

    internal void HitShare(LivingUnits units, Attack attack, float fdamrate, bool bfullhp)
    {
        foreach (var unit in units)
            unit.SetDamageHpRate(attack, bAllDamZero ? 0 : fdamrate, bfullhp);
    }

    internal void Afflict(LivingUnits units, Attack attack, Global.eSkillSubEfcType subefctype, int irate, float ftime, int iskillindex)
    {
        if (bAllDamZero)
            return;
        foreach (var unit in units)
            unit.SetUnusual(attack, subefctype, irate, ftime, iskillindex);
    }

    Attack ZeroInStory(Attack attack) => bAllDamZero ? attack with { biDamage = 0 } : attack;
}
