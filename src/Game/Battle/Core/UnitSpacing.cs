using Engine;

namespace Game;

/// <summary>
/// Draws units of a side apart when they stand in the same place: one behind the other, as in a queue. Only their pictures move, by
/// <see cref="CharFSM.OffsetX"/>. Rules use the real positions, so a battle runs the same whether it is shown or not.
/// </summary>
sealed class UnitSpacing(Team team)
{
    /// <summary>Distance between figures of normal size in the same lane, and the Y distance from which on two figures need none.</summary>
    const float Gap = 0.085f, Lane = 0.16f;

    const float MaxUnitsAtFullGap = 9;

    /// <summary>X position in front of a base. Figures aren't moved further back.</summary>
    const float Edge = 0.6f;

    /// <summary>Field units by which a figure moves aside in a second, at most.</summary>
    const float Speed = 0.4f;

    /// <summary>
    /// How fast a figure takes its place: after 1 / rate real seconds, 37% of the way is left. If it went there at once, the whole queue would twitch with each
    /// small step of the unit in front.
    /// </summary>
    const float Rate = 10;

    /// <summary>The units from front to back, and where each is drawn. Here X positions grow towards the other side, for both sides.</summary>
    readonly List<(CharFSM Unit, float X)> queue = [];

    public void Spread()
    {
        var direction = team.Number == BattleMgr.TEAM_FRIENDLY ? 1 : -1;
        queue.Clear();
        // Sorted as they are drawn: otherwise two units in the same place would swap again and again.
        foreach (var unit in team.WithoutBase)
            if (unit.IsStanding)
                queue.Add((unit, (unit.X + unit.OffsetX) * direction));
        queue.Sort(static (a, b) => a.X != b.X ? b.X.CompareTo(a.X) : a.Unit.iIndex.CompareTo(b.Unit.iIndex));

        var gap = Gap * Math.Min(1, MaxUnitsAtFullGap / queue.Count);
        var step = Clock.Step * Speed;
        var share = 1 - MathF.Exp(-Rate * Clock.RealStep);
        for (var i = 0; i < queue.Count; i++)
        {
            var unit = queue[i].Unit;
            var freeX = FreeXFor(unit, unit.X * direction, unitsAhead: i, gap);
            // The units behind keep away from this free place, not from the edge, where the unit may be drawn instead. Otherwise they would be pushed to the
            // edge too.
            queue[i] = (unit, freeX);
            var furthestBack = Math.Min(-Edge, unit.X * direction); // the unit itself can stand beyond the edge
            var drawnX = team.BaseUnit.Active ? Math.Max(freeX, furthestBack) : freeX;
            var wantedOffset = drawnX * direction - unit.X;
            // A unit that strikes or casts keeps its place until it has finished. Otherwise it would glide, or a run would hide its blow.
            var keepsPlace = unit.state is FSMBase.eState.Attack or FSMBase.eState.Skill;
            var way = keepsPlace ? 0 : Math.Clamp((wantedOffset - unit.OffsetX) * share, -step, step);
            unit.OffsetX += way;
            unit.StandWhileHeldUp();
            unit.RunWhileMovingUp(way * direction);
        }
    }

    /// <summary>The first X position, from <paramref name="x"/> backwards, at which a unit is far enough from all units ahead of it in the queue.</summary>
    float FreeXFor(CharFSM unit, float x, int unitsAhead, float gap)
    {
        for (var i = 0; i < unitsAhead; i++)
        {
            var (other, otherX) = queue[i];
            var gapInSameLane = gap * (unit.Scale.Y + other.Scale.Y) / 2;
            var neededGap = gapInSameLane * (1 - Math.Abs(unit.Y - other.Y) / Lane);
            if (Math.Abs(otherX - x) >= neededGap - 0.0001f) // without the tolerance a unit that was just moved could fail its own check
                continue;
            x = otherX - neededGap;
            i = -1; // start again: another unit may stand there
        }
        return x;
    }
}
