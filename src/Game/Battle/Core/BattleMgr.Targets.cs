using System.Numerics;

namespace Game;

/// <summary>Finds units to hit or to help, and positions. In the names, "target" and "enemy" mean the other side and "team" the caller's own.</summary>
public partial class BattleMgr
{
    /// <summary>Taken as the distance of a base, so that it is only chosen when no unit is left.</summary>
    const float FarAway = 99999;

    public Team SideOf(int iatkteam) => iatkteam switch { TEAM_FRIENDLY => friendly, TEAM_ENEMY => enemy, _ => Team.None };

    public Team Foes(int iatkteam) => SideOf(1 - iatkteam);

    public static float CalcDistance(Vector3 v3pos1, Vector3 v3pos2)
        => Vector2.Distance(new(v3pos1.X, v3pos1.Y), new(v3pos2.X, v3pos2.Y));

    /// <summary>
    /// Slot of the nearest opponent. Without one: the base in modes that bases decide, otherwise -1. Before -1 is returned, the battle is
    /// ended if it is decided.
    /// </summary>
    public virtual int GetTarget(int iatkteam, Vector3 v3pos)
    {
        var foes = Foes(iatkteam);
        var target = HasBases ? foes.BaseSlot : -1;
        var nearest = FarAway;
        foreach (var foe in foes.LivingWithoutBase)
        {
            var distance = CalcDistance(v3pos, foe.GetPosition());
            if (distance < nearest)
            {
                nearest = distance;
                target = foe.iIndex;
            }
        }
        if (target < 0)
            CheckBattle(); // deaths check it too, but none does if a side began without a living unit
        return target;
    }

    /// <summary>
    /// Slots of the nearest opponents, then that of the base, then -1. A base that takes no part is included too: it stands so far off that nobody is
    /// hit there.
    /// </summary>
    public virtual int[] GetTargets(int iatkteam, Vector3 v3pos, int icnt)
    {
        var foes = Foes(iatkteam);
        LowestSlots nearest = new(icnt);
        nearest.Add(foes.BaseSlot, FarAway);
        foreach (var foe in foes.LivingWithoutBase)
            nearest.Add(foe.iIndex, CalcDistance(v3pos, foe.GetPosition()));
        return nearest.Slots;
    }

    /// <summary>Slots of the nearest opponents within a distance, including the base. Places that are left get -1.</summary>
    public int[] GetTargets(int iatkteam, Vector3 v3pos, int icnt, float flimit)
    {
        LowestSlots nearest = new(icnt);
        foreach (var foe in Foes(iatkteam).Living)
        {
            var distance = CalcDistance(v3pos, foe.GetPosition());
            if (distance <= flimit)
                nearest.Add(foe.iIndex, distance);
        }
        return nearest.Slots;
    }

    /// <param name="bspawn">The base can be chosen too, even a destroyed one.</param>
    /// <param name="iboss">The highest rank of monster that can be chosen.</param>
    public int GetTargetRandom(int iatkteam, bool bspawn, int iboss) => GetTargetRandom(iatkteam, icnt: 1, bspawn, iboss)[0];

    /// <summary>Slots of random opponents, none twice. Places that are left get -1.</summary>
    public int[] GetTargetRandom(int iatkteam, int icnt, bool bspawn, int iboss)
        => ChooseRandom(Foes(iatkteam), icnt, bspawn, highestRank: iboss);

    public int[] GetTeamsRandom(int iatkteam, int icnt, bool bspawn) => ChooseRandom(SideOf(iatkteam), icnt, bspawn, highestRank: int.MaxValue);

    /// <summary>Chooses random units. A base that takes no part in the battle is left out: it stands far off, and a skill would be wasted on it.</summary>
    int[] ChooseRandom(Team team, int count, bool withBase, int highestRank)
    {
        List<int> candidates = [];
        foreach (var unit in team.LivingWithoutBase)
            if (unit.iMType <= highestRank)
                candidates.Add(unit.iIndex);
        if (withBase && HasBases && team.BaseSlot >= 0)
            candidates.Add(team.BaseSlot);
        var chosen = new int[count];
        for (var i = 0; i < count; i++)
            chosen[i] = candidates.Count > 0 ? RemoveRandom(candidates) : -1;
        return chosen;
    }

    /// <summary>The lowest share of health on the own side, including its base. 0 when no unit is alive.</summary>
    public float GetTeamLowHpValue(int iatkteam) => Weakest(SideOf(iatkteam))?.GetCharHpFloat() ?? 0;

    /// <summary>Slot of the unit or base with the lowest share of health. 0 when no unit is alive, because callers use it as an index.</summary>
    public int GetTeamLowHp(int iatkteam) => Weakest(SideOf(iatkteam))?.iIndex ?? 0;
    public int GetEnemyLowHp(int iatkteam) => Weakest(Foes(iatkteam))?.iIndex ?? 0;

    static CharFSM? Weakest(Team team)
    {
        CharFSM? weakest = null;
        foreach (var unit in team.Living)
            if (weakest == null || unit.GetCharHpFloat() < weakest.GetCharHpFloat())
                weakest = unit;
        return weakest;
    }

    /// <summary>Slots of the own units with the lowest shares of health, the lowest first. Places that are left get the base.</summary>
    public virtual int[] GetTeamsLowHp(int iatkteam, int icnt)
    {
        var team = SideOf(iatkteam);
        LowestSlots weakest = new(icnt, team.BaseSlot);
        foreach (var unit in team.LivingWithoutBase)
            weakest.Add(unit.iIndex, unit.GetCharHpFloat());
        return weakest.Slots;
    }

    public BigInteger GetTeamHighAtk(int iatkteam)
    {
        BigInteger best = 0;
        foreach (var unit in SideOf(iatkteam).LivingWithoutBase)
            if (best < unit.GetCharAtkBattle())
                best = unit.GetCharAtkBattle();
        return best;
    }

    public bool GetTargetAlive(int iatkteam, int itarget) => Foes(iatkteam).UnitAt(itarget) is { IsOnField: true };

    /// <summary>Position of a slot's unit, alive or not. For a slot that the side doesn't have, the position of its base.</summary>
    public virtual Vector3 GetTargetPos(int iatkteam, int itarget) => PositionOf(Foes(iatkteam), itarget);
    public virtual Vector3 GetTeamPos(int iatkteam, int itarget) => PositionOf(SideOf(iatkteam), itarget);

    static Vector3 PositionOf(Team team, int slot) => (team.UnitAt(slot) ?? team.UnitAt(team.BaseSlot))?.GetPosition() ?? default;

    /// <summary>Position of the foremost unit of a side, or of the friendly base. Only the operator's skills ask for it, for the friendly side.</summary>
    public Vector3 GetFrontestTeamPos(int iatkteam)
    {
        var front = V3_BASE;
        foreach (var unit in SideOf(iatkteam).Living)
        {
            var x = unit.GetPosition().X;
            front.X = iatkteam == TEAM_FRIENDLY ? Math.Max(front.X, x) : Math.Min(front.X, x);
        }
        return front;
    }

    /// <summary>The slot of the opposing base.</summary>
    public virtual int GetTargetSpawn(int iatkteam) => Foes(iatkteam).BaseSlot;

    // Values of a unit of the other side, for screens outside the battle.
    public float GetTargetHp(int iatkteam, int itarget) => Foes(iatkteam).UnitAt(itarget)?.GetCharHpFloat() ?? 0;
    public BigInteger GetTargetBiHp(int iatkteam, int itarget) => Foes(iatkteam).UnitAt(itarget)?.GetCharHpBattle() ?? 0;
    public int GetTargetActvTime(int iatkteam, int itarget) => Foes(iatkteam).UnitAt(itarget)?.GetReuseActive() ?? 0;
    public int GetTargetKanoTime(int iatkteam, int itarget) => Foes(iatkteam).UnitAt(itarget)?.GetReuseKano() ?? 0;

    public static float SGetTargetHp(int iatkteam, int itarget) => curMgr?.GetTargetHp(iatkteam, itarget) ?? 0;
    public static BigInteger SGetTargetBiHp(int iatkteam, int itarget) => curMgr?.GetTargetBiHp(iatkteam, itarget) ?? 0;
    public static int SGetTargetActvTime(int iatkteam, int itarget) => curMgr?.GetTargetActvTime(iatkteam, itarget) ?? 0;
    public static int SGetTargetKanoTime(int iatkteam, int itarget) => curMgr?.GetTargetKanoTime(iatkteam, itarget) ?? 0;
}
