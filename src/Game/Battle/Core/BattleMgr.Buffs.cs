using Engine;

namespace Game;

/// <summary>
/// Raises and lowers stats for a time: of one slot, of all units in a box, or of a whole side. Inc methods change the own side, Dec methods
/// the other one. Exception: the IncPrime methods change the other side.
/// </summary>
public partial class BattleMgr
{
    public void IncTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Atk, fpercent, ftime, iskillindex));
    public void IncAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Atk, fpercent, ftime, iskillindex));
    public void IncAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Atk, fpercent, ftime, iskillindex));
    public void DecTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Atk, -fpercent, ftime, iskillindex));
    public void DecAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Atk, -fpercent, ftime, iskillindex));
    public void DecAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Atk, -fpercent, ftime, iskillindex));

    public void IncTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Def, fpercent, ftime, iskillindex));
    public void IncDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Def, fpercent, ftime, iskillindex));
    public void IncDefAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Def, fpercent, ftime, iskillindex));
    public void DecTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Def, -fpercent, ftime, iskillindex));
    public void DecDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Def, -fpercent, ftime, iskillindex));
    public void DecDefAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Def, -fpercent, ftime, iskillindex));

    public void IncTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Spd, fpercent, ftime, iskillindex));
    public void IncSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Spd, fpercent, ftime, iskillindex));
    public void IncSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Spd, fpercent, ftime, iskillindex));
    public void DecTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Spd, -fpercent, ftime, iskillindex));
    public void DecSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Spd, -fpercent, ftime, iskillindex));
    public void DecSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Spd, -fpercent, ftime, iskillindex));

    public void IncTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Mov, fpercent, ftime, iskillindex));
    public void IncMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Mov, fpercent, ftime, iskillindex));
    public void IncMovAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Mov, fpercent, ftime, iskillindex));
    public void DecTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Mov, -fpercent, ftime, iskillindex));
    public void DecMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Mov, -fpercent, ftime, iskillindex));
    public void DecMovAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Mov, -fpercent, ftime, iskillindex));

    public void IncTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Crt, fpercent, ftime, iskillindex));
    public void IncCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Crt, fpercent, ftime, iskillindex));
    public void IncCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Crt, fpercent, ftime, iskillindex));
    public void DecTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Crt, -fpercent, ftime, iskillindex));
    public void DecCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Crt, -fpercent, ftime, iskillindex));
    public void DecCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Crt, -fpercent, ftime, iskillindex));

    public void IncTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).At(itarget), new(Stat.Avd, fpercent, ftime, iskillindex));
    public void IncAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Own(iatkteam).All.Inside(bounds), new(Stat.Avd, fpercent, ftime, iskillindex));
    public void IncAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Own(iatkteam).All, new(Stat.Avd, fpercent, ftime, iskillindex));
    public void DecTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Avd, -fpercent, ftime, iskillindex));
    public void DecAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Avd, -fpercent, ftime, iskillindex));
    public void DecAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Avd, -fpercent, ftime, iskillindex));

    public void IncTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Prime, fpercent, ftime, iskillindex));
    public void IncPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Prime, fpercent, ftime, iskillindex));
    public void IncPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Prime, fpercent, ftime, iskillindex));
    public void DecTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).At(itarget), new(Stat.Prime, -fpercent, ftime, iskillindex));
    public void DecPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(Foes(iatkteam).All.Inside(bounds), new(Stat.Prime, -fpercent, ftime, iskillindex));
    public void DecPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(Foes(iatkteam).All, new(Stat.Prime, -fpercent, ftime, iskillindex));

    static void Change(Standing units, StatChange change)
    {
        foreach (var unit in units)
            change.ApplyTo(unit);
    }

    enum Stat { Atk, Def, Spd, Mov, Crt, Avd, Prime }

    readonly record struct StatChange(Stat Stat, float Rate, float Time, int Skill)
    {
        public void ApplyTo(CharFSM unit)
        {
            switch (Stat)
            {
                case Stat.Atk: unit.IncAtk(Rate, Time, Skill); break;
                case Stat.Def: unit.IncDef(Rate, Time, Skill); break;
                case Stat.Spd: unit.IncSpd(Rate, Time, Skill); break;
                case Stat.Mov: unit.IncMov(Rate, Time, Skill); break;
                case Stat.Crt: unit.IncCrt(Rate, Time, Skill); break;
                case Stat.Avd: unit.IncAvd(Rate, Time, Skill); break;
                case Stat.Prime:
                    unit.IncAtk(Rate, Time, Skill);
                    unit.IncDef(Rate, Time, Skill);
                    unit.IncHP(Rate, Time, Skill);
                    break;
            }
        }
    }
}
