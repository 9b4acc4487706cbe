/*
 * Turns a timed stat change, asked for by the side that acts, into calls on the units it affects.
 * Each public method only fixes a kind and hands over to one of three private helpers, which
 * differ in how they select units: by slot, by box or not at all. The helper asks ChangedSide
 * which team is meant, takes living units from it and passes them to Change, which gives the share
 * its sign and calls the matching method of each unit. Nothing is stored here: amount, duration
 * and skill index go on to the unit.
 */
using Engine;
using static Game.Global;
using static Game.Global.eSkillBuffType;

namespace Game;

/// <summary>
/// Raises and lowers stats for a time. Effects of skills choose their targets and call <see cref="Change"/>. The public methods have a name for each
/// kind and reach: one slot, all units in a box, or a whole side. That set is complete, although passive skills use only some of it. <c>fpercent</c> is
/// a share, such as 0.3 for 30 percent. "Prime" stands for attack, defence and health together.
/// </summary>
public partial class BattleMgr
{
    /// <summary>
    /// The slot is counted on the side that ChangedSide returns, so the same number means different
    /// units for different kinds. With itarget 2, IncAtk looks up slot 2 of the acting side, but
    /// DecAtk looks up slot 2 of its foes.
    /// </summary>
    void ChangeTarget(eSkillBuffType kind, int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => Change(kind, ChangedSide(kind, iatkteam).LivingAt(itarget), fpercent, ftime, iskillindex);
    /// <summary>
    /// The side is chosen before the box is applied. Units of the other team that stand inside the
    /// same bounds are therefore left alone.
    /// </summary>
    void ChangeInside(eSkillBuffType kind, int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => Change(kind, ChangedSide(kind, iatkteam).Living.Inside(bounds), fpercent, ftime, iskillindex);
    /// <summary>
    /// Takes the living units at the moment of the call. One that joins the side later doesn't get
    /// the change from this call.
    /// </summary>
    void ChangeAll(eSkillBuffType kind, int iatkteam, float fpercent, float ftime, int iskillindex)
        => Change(kind, ChangedSide(kind, iatkteam).Living, fpercent, ftime, iskillindex);

    /// <summary>
    /// For the raising methods of attack, defence, speed, movement, critical hits and avoidance,
    /// iatkteam is both the side that acts and the side that gains, so itarget is a slot among its
    /// own units.
    /// </summary>
    public void IncTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncAtk, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncAtk, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncAtk, iatkteam, fpercent, ftime, iskillindex);
    /// <summary>
    /// The share is passed as a positive number here too, because Change turns it round. A caller
    /// that passes -0.3 would raise the foes' attack by 0.3. iatkteam remains the side that acts,
    /// not the one that is weakened.
    /// </summary>
    public void DecTargetAtk(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecAtk, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecAtkInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecAtk, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecAtkAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecAtk, iatkteam, fpercent, ftime, iskillindex);

    public void IncTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncDef, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncDef, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncDefAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncDef, iatkteam, fpercent, ftime, iskillindex);
    public void DecTargetDef(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecDef, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecDefInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecDef, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecDefAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecDef, iatkteam, fpercent, ftime, iskillindex);

    /// <summary>
    /// Spd and Mov are separate kinds that end in separate methods of the unit, IncSpd and IncMov.
    /// Changing one here doesn't change the other.
    /// </summary>
    public void IncTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncSpd, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncSpd, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncSpd, iatkteam, fpercent, ftime, iskillindex);
    public void DecTargetSpd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecSpd, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecSpdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecSpd, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecSpdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecSpd, iatkteam, fpercent, ftime, iskillindex);

    public void IncTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncMov, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncMov, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncMovAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncMov, iatkteam, fpercent, ftime, iskillindex);
    public void DecTargetMov(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecMov, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecMovInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecMov, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecMovAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecMov, iatkteam, fpercent, ftime, iskillindex);

    public void IncTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncCrt, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncCrt, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncCrt, iatkteam, fpercent, ftime, iskillindex);
    public void DecTargetCrt(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecCrt, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecCrtInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecCrt, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecCrtAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecCrt, iatkteam, fpercent, ftime, iskillindex);

    /// <summary>
    /// Avd in these names corresponds to the kinds IncAvoid and DecAvoid, and to IncAvd of the
    /// unit.
    /// </summary>
    public void IncTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncAvoid, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncAvoid, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncAvoid, iatkteam, fpercent, ftime, iskillindex);
    public void DecTargetAvd(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecAvoid, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecAvdInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecAvoid, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecAvdAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecAvoid, iatkteam, fpercent, ftime, iskillindex);

    /// <summary>
    /// Unlike the other raising methods, these three reach the foes of iatkteam: itarget is a slot
    /// of the other side, and the bounds select from its units.
    /// </summary>
    public void IncTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(IncPrime, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void IncPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(IncPrime, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void IncPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(IncPrime, iatkteam, fpercent, ftime, iskillindex);
    /// <summary>
    /// Reaches the same side as IncPrime, but with the opposite sign.
    /// </summary>
    public void DecTargetPrime(int iatkteam, int itarget, float fpercent, float ftime, int iskillindex)
        => ChangeTarget(DecPrime, iatkteam, itarget, fpercent, ftime, iskillindex);
    public void DecPrimeInside(int iatkteam, float fpercent, float ftime, Bounds bounds, int iskillindex)
        => ChangeInside(DecPrime, iatkteam, fpercent, ftime, bounds, iskillindex);
    public void DecPrimeAll(int iatkteam, float fpercent, float ftime, int iskillindex)
        => ChangeAll(DecPrime, iatkteam, fpercent, ftime, iskillindex);

    /// <summary>
    /// Decides two things at once: the side in ChangedSide and the sign in Change. A kind that is
    /// missing from this list counts as raising, so it would go to the acting side with a positive
    /// rate.
    /// </summary>
    static bool Lowers(eSkillBuffType kind) => kind is DecAtk or DecDef or DecSpd or DecMov or DecCrt or DecAvoid or DecPrime;

    /// <summary>
    /// The side whose stats change: the other one for all that lower stats, otherwise the own one. The exception is a rule: IncPrime raises the stats of
    /// the other side. No skill uses it.
    /// </summary>
    internal Team ChangedSide(eSkillBuffType kind, int iatkteam) => Lowers(kind) || kind == IncPrime ? Foes(iatkteam) : SideOf(iatkteam);

    /// <summary>
    /// Doesn't check to which side the units belong. Code that calls this directly with its own
    /// selection has to take the units from ChangedSide for the same kind, otherwise a reduction
    /// could land on the acting side.
    /// </summary>
    internal static void Change(eSkillBuffType kind, LivingUnits units, float fpercent, float ftime, int iskillindex)
    {
        // A share of 0.3 becomes -0.3 for DecDef and stays 0.3 for IncDef.
        var rate = Lowers(kind) ? -fpercent : fpercent;
        // An empty selection changes nothing. The switch has no default, so a kind without a case
        // is passed over silently: a new one needs a case here, and an entry in Lowers if it
        // reduces.
        foreach (var unit in units)
            switch (kind)
            {
                // Both directions share one method of the unit, since the sign of rate tells them
                // apart.
                case IncAtk or DecAtk: unit.IncAtk(rate, ftime, iskillindex); break;
                case IncDef or DecDef: unit.IncDef(rate, ftime, iskillindex); break;
                case IncSpd or DecSpd: unit.IncSpd(rate, ftime, iskillindex); break;
                case IncMov or DecMov: unit.IncMov(rate, ftime, iskillindex); break;
                // The named argument receives the signed rate, so it's negative for DecCrt. It has
                // to stay in first place, because unnamed arguments follow it.
                case IncCrt or DecCrt: unit.IncCrt(fpercent: rate, ftime, iskillindex); break;
                case IncAvoid or DecAvoid: unit.IncAvd(fpercent: rate, ftime, iskillindex); break;
                // Makes three separate changes with the same rate, time and skill index. DecPrime
                // with 0.2 for 10 seconds calls each of the three methods with -0.2 and 10.
                case IncPrime or DecPrime:
                    unit.IncAtk(rate, ftime, iskillindex);
                    unit.IncDef(rate, ftime, iskillindex);
                    // Health has no kind of its own in this switch, so it's changed only together
                    // with attack and defence.
                    unit.IncHP(rate, ftime, iskillindex);
                    break;
            }
    }
}
