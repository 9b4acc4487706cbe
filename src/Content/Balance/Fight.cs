using Game;

namespace Content.Balance;

/// <summary>A unit in a fight, with the numbers it fights with.</summary>
sealed class Fighter
{
    public double Attack, Defence, Health, FullHealth, Interval, Reach, Speed;
    public double CriticalRate, CriticalPower = 1, Evasion, Hardness;
    public int Kind; // blades or magic; -1 for a base
    public double Gold;
    /// <summary>A hit or a heal as a share of attack or health, every so many seconds.</summary>
    public double Hit, Heal, Rest, Ready;

    public double At, Next;
    public bool Lives => Health > 0;
}

/// <summary>
/// A fight for a stage, roughly as the game fights it: one after the other they come out of their bases, walk to the nearest foe and strike.
/// Of the skills only hits and heals count.
/// </summary>
sealed class Fight(Random chance, sConstData constants)
{
    const double Step = 0.1, Width = 1.3, LongestFight = 240;

    public double Seconds { get; private set; }
    public double Gold { get; private set; }

    /// <summary>Whether the party wins. The lantern's own skill is ready after so many seconds.</summary>
    public bool Win(IReadOnlyList<Fighter> party, IReadOnlyList<Fighter> monsters, double baseHealth, ref double lantern)
    {
        Fighter home = new() { Health = baseHealth, Kind = -1 }, gate = new() { Health = baseHealth, Kind = -1, At = Width };
        List<Fighter> ours = [home], theirs = [gate];
        int arrived = 0;
        while (Seconds < LongestFight && home.Lives && gate.Lives)
        {
            if (Seconds >= arrived * constants.BTL_Spawn)
            {
                if (arrived < party.Count)
                    ours.Add(party[arrived]);
                if (arrived < monsters.Count)
                {
                    monsters[arrived].At = Width;
                    theirs.Add(monsters[arrived]);
                }
                arrived++;
            }
            foreach (var unit in ours.Skip(1).Where(unit => unit.Lives))
                Act(unit, ours, theirs, forward: 1);
            foreach (var unit in theirs.Skip(1).Where(unit => unit.Lives))
                Act(unit, theirs, ours, forward: -1);

            lantern -= Step;
            if (lantern <= 0 && theirs.Skip(1).Any(unit => unit.Lives))
            {
                double top = party.Where(unit => unit.Lives).Select(unit => unit.Attack).DefaultIfEmpty().Max();
                foreach (var foe in theirs.Skip(1).Where(unit => unit.Lives))
                    Strike(foe, 5 * top, 0, 1, kind: -1);
                lantern = 60;
            }
            foreach (var fallen in theirs.Where(unit => !unit.Lives))
            {
                Gold += fallen.Gold;
                fallen.Gold = 0;
            }
            if (arrived >= Math.Max(party.Count, monsters.Count) && !ours.Skip(1).Any(unit => unit.Lives) && !theirs.Skip(1).Any(unit => unit.Lives))
                return false;
            Seconds += Step;
        }
        return !gate.Lives;
    }

    void Act(Fighter unit, List<Fighter> own, List<Fighter> foes, int forward)
    {
        var target = foes.Where(foe => foe.Lives).MinBy(foe => Math.Abs(foe.At - unit.At));
        if (target is null)
            return;
        double distance = Math.Abs(target.At - unit.At);
        if (distance > unit.Reach)
        {
            unit.At += forward * Math.Min(unit.Speed * Step, distance - unit.Reach);
            return;
        }
        unit.Ready -= Step;
        if (unit is { Ready: <= 0, Rest: > 0 })
        {
            unit.Ready = unit.Rest;
            if (unit.Hit > 0)
                Strike(target, unit.Attack * unit.Hit, unit.CriticalRate, unit.CriticalPower, unit.Kind);
            var weakest = own.Skip(1).Where(friend => friend.Lives).MinBy(friend => friend.Health / friend.FullHealth)!;
            weakest.Health = Math.Min(weakest.FullHealth, weakest.Health + unit.Heal * weakest.FullHealth);
        }
        unit.Next -= Step;
        if (unit.Next <= 0)
        {
            unit.Next = unit.Interval;
            Strike(target, unit.Attack, unit.CriticalRate, unit.CriticalPower, unit.Kind);
        }
    }

    void Strike(Fighter target, double attack, double criticalRate, double criticalPower, int kind)
    {
        if (chance.NextDouble() < target.Evasion)
            return;
        if (chance.NextDouble() < criticalRate)
            attack *= criticalPower;
        double edge = kind + target.Kind == 1 ? constants.BTL_SynAtk : 1;
        target.Health -= edge * attack * attack / (attack + target.Defence) * (1 - target.Hardness);
    }
}
