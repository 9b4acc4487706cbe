using System.Numerics;

namespace Game;

/// <summary>Whom to hit, whom to help, and where they stand. "Target" and "enemy" are the other side, "team" is the asker's own.</summary>
public partial class BattleMgr
{
    const float FarAway = 99999;

    /// <summary>The asker's own side, and the one against it.</summary>
    public Team Own(int iatkteam) => iatkteam switch { TEAM_FRIENDLY => friendly, TEAM_ENEMY => enemy, _ => Team.None };
    public Team Foes(int iatkteam) => Own(1 - iatkteam);

    public static float CalcDistance(Vector3 v3pos1, Vector3 v3pos2)
        => Vector2.Distance(new(v3pos1.X, v3pos1.Y), new(v3pos2.X, v3pos2.Y));

    /// <summary>The nearest opponent. Without one it is the base, where bases decide, else -1.</summary>
    public virtual int GetTarget(int iatkteam, Vector3 v3pos)
    {
        var foes = Foes(iatkteam);
        var (target, nearest) = (CountsDecide ? -1 : foes.Base, FarAway);
        foreach (var foe in foes.Units)
            if (CalcDistance(v3pos, foe.GetPosition()) is var distance && distance < nearest)
                (target, nearest) = (foe.iIndex, distance);
        if (target < 0)
            CheckBattle();
        return target;
    }

    /// <summary>The nearest opponents, then the base if there is room, then -1.</summary>
    public virtual int[] GetTargets(int iatkteam, Vector3 v3pos, int icnt)
    {
        var foes = Foes(iatkteam);
        Ranking nearest = new(icnt);
        nearest.Add(foes.Base, FarAway);
        foreach (var foe in foes.Units)
            nearest.Add(foe.iIndex, CalcDistance(v3pos, foe.GetPosition()));
        return nearest.Slots;
    }

    /// <summary>The nearest opponents within a distance, the base among them, then -1.</summary>
    public int[] GetTargets(int iatkteam, Vector3 v3pos, int icnt, float flimit)
    {
        Ranking nearest = new(icnt);
        foreach (var foe in Foes(iatkteam).All)
            if (CalcDistance(v3pos, foe.GetPosition()) is var distance && distance <= flimit)
                nearest.Add(foe.iIndex, distance);
        return nearest.Slots;
    }

    /// <param name="bspawn">The base can be drawn too, even a fallen one.</param>
    /// <param name="iboss">The highest rank of monster that can be drawn.</param>
    public int GetTargetRandom(int iatkteam, bool bspawn, int iboss) => GetTargetRandom(iatkteam, 1, bspawn, iboss)[0];

    /// <summary>Different opponents, then -1.</summary>
    public int[] GetTargetRandom(int iatkteam, int icnt, bool bspawn, int iboss)
        => Draw(Foes(iatkteam), icnt, bspawn, iatkteam == TEAM_FRIENDLY ? iboss : int.MaxValue);

    public int[] GetTeamsRandom(int iatkteam, int icnt, bool bspawn) => Draw(Own(iatkteam), icnt, bspawn, int.MaxValue);

    /// <summary>A base that takes no part in the battle stands far off: a skill would be lost on it.</summary>
    int[] Draw(Team team, int count, bool withBase, int highestRank)
    {
        List<int> left = [];
        foreach (var unit in team.Units)
            if (unit.iMType <= highestRank)
                left.Add(unit.iIndex);
        if (withBase && !CountsDecide && team.Base >= 0)
            left.Add(team.Base);
        var drawn = new int[count];
        for (var i = 0; i < count; i++)
            drawn[i] = left.Count > 0 ? TakeAny(left) : -1;
        return drawn;
    }

    /// <summary>The least share of health; 0 when nobody stands.</summary>
    public float GetTeamLowHpValue(int iatkteam) => Weakest(Own(iatkteam))?.GetCharHpFloat() ?? 0;

    /// <summary>Slot 0 when nobody stands.</summary>
    public int GetTeamLowHp(int iatkteam) => Weakest(Own(iatkteam))?.iIndex ?? 0;
    public int GetEnemyLowHp(int iatkteam) => Weakest(Foes(iatkteam))?.iIndex ?? 0;

    static CharFSM? Weakest(Team team)
    {
        CharFSM? weakest = null;
        foreach (var unit in team.All)
            if (weakest == null || unit.GetCharHpFloat() < weakest.GetCharHpFloat())
                weakest = unit;
        return weakest;
    }

    /// <summary>The weakest of the own side, the weakest first; the base fills the rest.</summary>
    public virtual int[] GetTeamsLowHp(int iatkteam, int icnt)
    {
        var team = Own(iatkteam);
        Ranking weakest = new(icnt, team.Base);
        foreach (var unit in team.Units)
            weakest.Add(unit.iIndex, unit.GetCharHpFloat());
        return weakest.Slots;
    }

    public BigInteger GetTeamHighAtk(int iatkteam)
    {
        BigInteger best = 0;
        foreach (var unit in Own(iatkteam).Units)
            if (best < unit.GetCharAtkBattle())
                best = unit.GetCharAtkBattle();
        return best;
    }

    public bool GetTargetAlive(int iatkteam, int itarget) => Foes(iatkteam) is var foes && foes.Has(itarget) && foes.arChar[itarget].Stands;

    /// <summary>Where a slot's unit is, alive or not. A slot that the side doesn't have is where its base is.</summary>
    public virtual Vector3 GetTargetPos(int iatkteam, int itarget) => PlaceOf(Foes(iatkteam), itarget);
    public virtual Vector3 GetTeamPos(int iatkteam, int itarget) => PlaceOf(Own(iatkteam), itarget);

    static Vector3 PlaceOf(Team team, int slot)
        => team.Has(slot) ? team.arChar[slot].GetPosition() : team.Base >= 0 ? team.arChar[team.Base].GetPosition() : default;

    /// <summary>How far the own side has come. Nobody's front lies behind the friendly base.</summary>
    public Vector3 GetFrontestTeamPos(int iatkteam)
    {
        var front = V3_BASE;
        foreach (var unit in Own(iatkteam).All)
            if (unit.GetPosition().X is var x && (iatkteam == TEAM_FRIENDLY ? x > front.X : x < front.X))
                front.X = x;
        return front;
    }

    /// <summary>The slot of the opposing base.</summary>
    public virtual int GetTargetSpawn(int iatkteam) => Foes(iatkteam).Base;

    // What screens outside ask about a unit of the other side.
    public float GetTargetHp(int iatkteam, int itarget) => Target(iatkteam, itarget)?.GetCharHpFloat() ?? 0;
    public BigInteger GetTargetBiHp(int iatkteam, int itarget) => Target(iatkteam, itarget)?.GetCharHpBattle() ?? 0;
    public int GetTargetActvTime(int iatkteam, int itarget) => Target(iatkteam, itarget)?.GetReuseActive() ?? 0;
    public int GetTargetKanoTime(int iatkteam, int itarget) => Target(iatkteam, itarget)?.GetReuseKano() ?? 0;

    public static float SGetTargetHp(int iatkteam, int itarget) => curMgr?.GetTargetHp(iatkteam, itarget) ?? 0;
    public static BigInteger SGetTargetBiHp(int iatkteam, int itarget) => curMgr?.GetTargetBiHp(iatkteam, itarget) ?? 0;
    public static int SGetTargetActvTime(int iatkteam, int itarget) => curMgr?.GetTargetActvTime(iatkteam, itarget) ?? 0;
    public static int SGetTargetKanoTime(int iatkteam, int itarget) => curMgr?.GetTargetKanoTime(iatkteam, itarget) ?? 0;

    CharFSM? Target(int iatkteam, int slot) => Foes(iatkteam) is var foes && foes.Has(slot) ? foes.arChar[slot] : null;
}
