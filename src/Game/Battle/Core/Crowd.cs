using Engine;

namespace Game;

/// <summary>
/// Lets nobody hide behind the others: who stands where another of the side stands already is drawn behind that one, as in a
/// queue. Only the picture changes. Rules go by the true places, so a battle runs the same whether anybody sees it or not.
/// </summary>
sealed class Crowd(Team team)
{
    /// <summary>How far apart figures of common size stand in one lane, and in how far a lane they need not care.</summary>
    const float Gap = 0.085f, Lane = 0.16f;

    /// <summary>A larger crowd stands closer.</summary>
    const float Roomy = 9;

    /// <summary>Nobody steps behind a base.</summary>
    const float Edge = 0.6f;

    /// <summary>Units of the field that a figure steps aside in a second.</summary>
    const float Speed = 0.4f;

    readonly List<(CharFSM Unit, float X)> queue = [];

    public void Spread()
    {
        var ahead = team.Number == BattleMgr.TEAM_FRIENDLY ? 1 : -1;
        queue.Clear();
        foreach (var unit in team.arChar.AsSpan(0, team.Base))
            if (unit.Active && unit.state != FSMBase.eState.Die)
                queue.Add((unit, (unit.X + unit.Aside) * ahead)); // as they are seen: two at one place must not change over and over
        queue.Sort(static (a, b) => a.X != b.X ? b.X.CompareTo(a.X) : a.Unit.iIndex.CompareTo(b.Unit.iIndex));

        var gap = Gap * Math.Min(1, Roomy / queue.Count);
        for (var i = 0; i < queue.Count; i++)
        {
            var unit = queue[i].Unit;
            var x = unit.X * ahead;
            for (var j = 0; j < i; j++)
            {
                var (other, taken) = queue[j];
                var room = gap * (unit.Scale.Y + other.Scale.Y) / 2 * (1 - Math.Abs(unit.Y - other.Y) / Lane);
                if (Math.Abs(taken - x) >= room - 0.0001f)
                    continue;
                x = taken - room;
                j = -1; // which may be somebody else's place
            }
            queue[i] = (unit, x);
            if (team.arChar[team.Base].Active)
                x = Math.Max(x, Math.Min(-Edge, unit.X * ahead));
            var step = Clock.Step * Speed;
            unit.Aside += Math.Clamp(x * ahead - unit.X - unit.Aside, -step, step);
        }
    }
}
