using Engine;

namespace Game;

/// <summary>Stat changes that last for a time, on one slot, in a box or on a whole side.</summary>
public partial class BattleMgr
{
    public void IncTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncDefAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecDefAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncMovAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecMovAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }

    public void IncTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void IncPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void IncPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
    public void DecTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex) { }
    public void DecPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex) { }
    public void DecPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex) { }
}
