using static Game.Global;

namespace Game;

/// <summary>Skills that change units at once. If they have an effect, it only shows that.</summary>
public partial class BattleMgr
{
    /// <summary>Shortening a cooldown by this many seconds always ends it.</summary>
    const float WholeCooldown = 99999;

    /// <summary>Distance to the left of the caster at which dead units come back, also for the enemy's side.</summary>
    const float LeftOfCaster = 0.1f;

    /// <summary>
    /// Changes the units, for the skills that do so. Which values of its row a skill uses for what is decided here. Some skills also reach the
    /// base (<see cref="Team.Living"/>), others don't (<see cref="Team.LivingWithoutBase"/>).
    /// </summary>
    void ApplyToUnits(int iskill, SkillInUse skill)
    {
        var values = skill.Values;
        var caster = skill.Caster;
        var team = skill.Team;
        var own = SideOf(team);
        var foes = Foes(team);
        var seconds = Math.Max(1, values.I0); // some skills spread their heal over this time
        switch (iskill)
        {
            case Actv_RecoveryLight:
                Weakest(own)?.SetHeal(values.F0, iskill);
                break;
            case Actv_NaturalForce:
                foreach (var unit in ThreeWeakest(team))
                    unit.SetHeal(values.F0, iskill);
                break;
            case Actv_UncleanForce:
                foreach (var unit in ThreeWeakest(team))
                {
                    unit.SetHeal(values.F0, iskill);
                    unit.IncAtk(values.F1, values.Time, iskill);
                }
                break;
            case Actv_SustainRecovery:
                Weakest(own)?.AutoIncHp(values.F0 / seconds, seconds, iskill);
                break;
            case Actv_SustainRecoveryUp:
                foreach (var unit in ThreeWeakest(team))
                    unit.AutoIncHp(values.F0 / seconds, seconds, iskill);
                break;
            case Actv_VitalSea:
                foreach (var unit in own.Living)
                {
                    unit.IncMov(values.F1, values.Time, iskill);
                    unit.AutoIncHp(values.F0 / seconds, seconds, iskill);
                }
                break;
            case Actv_CollSu3:
                foreach (var unit in own.Living)
                    unit.AutoIncHp(values.F0, values.I0, iskill); // the whole heal each second: it isn't spread over the time as above
                break;
            case Actv_CollSu1 or Pasv_Vacance:
                foreach (var unit in own.Living)
                    unit.SetHeal(values.F0, iskill);
                break;
            case Actv_CallAngel:
                foreach (var unit in own.Living)
                    unit.SetHeal(values.F0, iskill);
                if (own.DeadSlots is [var first, ..])
                    own.Slots[first].SetRevive(values.F1, caster.v3pos.X, iskill);
                break;
            case Actv_CollSu2:
                foreach (var slot in own.DeadSlots.ToArray())
                    own.Slots[slot].SetRevive(values.F0, caster.v3pos.X - LeftOfCaster, iskill);
                break;
            case Pasv_MagicCocoon:
                foreach (var unit in own.LivingWithoutBase)
                    unit.AutoRevive(values.F0, values.Time, bkeep: false, iskill);
                break;

            case Actv_ReflectBarrier or Actv_ReflectBarrier2:
                foreach (var unit in own.Living)
                    unit.ShieldProtect(values.F0, values.Time, freflect: values.F1, iskill, fdamdec: 0);
                break;
            case Actv_GuardBarrier:
                foreach (var unit in ThreeWeakest(team, always: caster.Attack.iIndex))
                    unit.ShieldProtect(fprotecthp: CharFSM.ShieldTakesAll, values.Time, freflect: 0, iskill, fdamdec: 0);
                break;
            case Actv_CollTa1:
                foreach (var unit in own.Living)
                    unit.ShieldProtect(fprotecthp: CharFSM.ShieldTakesNothing, values.Time, freflect: 0, iskill, fdamdec: 1);
                break;
            case Actv_CollTa2:
                foreach (var unit in own.Living)
                    unit.ShieldProtect(fprotecthp: CharFSM.ShieldTakesNothing, values.Time, freflect: values.F0, iskill, fdamdec: 0);
                break;
            case Actv_CollTa3:
                foreach (var unit in own.Living)
                {
                    unit.SetHeal(values.F1, iskill);
                    unit.ShieldProtect(fprotecthp: CharFSM.ShieldTakesNothing, values.Time, freflect: 0, iskill, fdamdec: values.F0);
                }
                break;

            case Actv_BayoCharge:
                foreach (var unit in own.LivingWithoutBase)
                    unit.IncMov(values.F0, values.Time, iskill);
                break;
            case Pasv_SeaFreg:
                foreach (var unit in own.LivingWithoutBase)
                    unit.IncAvd(irate: values.I0, values.Time, iskill);
                break;
            case Pasv_SummSun:
                foreach (var slot in GetTeamsRandom(team, values.I0, bspawn: false))
                    foreach (var unit in own.LivingAt(slot))
                        unit.DecActiveReuseTime(WholeCooldown, bforce: true, bincludedead: false, iskill);
                break;
            case Pasv_Parfait:
                foreach (var unit in own.LivingWithoutBase)
                    if (unit.iPType == PTYPE_BACK)
                        unit.DecActiveReuseTime(WholeCooldown, bforce: true, bincludedead: true, iskill);
                break;

            case Actv_DashMow:
                SetTargetDamage(caster.Attack with { biDamage = skill.Power }, caster.itarget);
                break;
            case Actv_Terror:
                foreach (var foe in foes.Living)
                {
                    foe.IncAtk(-values.F0, values.Time, iskill);
                    foe.IncDef(-values.F0, values.Time, iskill);
                }
                break;
            case Actv_Acid:
                foreach (var foe in foes.Living)
                    foe.AutoDecHp(values.F0, values.Time, iskill);
                break;
            case Pasv_FrozenTime:
                var frost = Attack.Neutral(team, iindex: -1, bidamage: 0, defenceShare: 1);
                foreach (var side in new[] { own, foes }) // it freezes the own side too
                    foreach (var unit in side.LivingWithoutBase)
                    {
                        var isCaster = side == own && unit.iIndex == caster.Attack.iIndex;
                        if (!isCaster)
                            unit.SetUnusual(frost, eSkillSubEfcType.Frozen, irate: 100, values.Time, iskill);
                    }
                break;
        }
    }

    /// <summary>The three units of a side with the lowest shares of health. If there are fewer, the base fills the places, and may be listed twice.</summary>
    /// <param name="always">Slot of a unit that is always included. It takes the last place unless it has one of the others.</param>
    List<CharFSM> ThreeWeakest(int team, int always = -1)
    {
        var slots = GetTeamsLowHp(team, 3);
        if (always >= 0 && !slots.Contains(always))
            slots[^1] = always;
        List<CharFSM> units = [];
        foreach (var slot in slots)
            foreach (var unit in SideOf(team).LivingAt(slot))
                units.Add(unit);
        return units;
    }
}
