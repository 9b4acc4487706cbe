namespace Game;

/// <summary>
/// Shows a sign that most units of a party carry, such as a shield, only on the unit in front: eight equal ones would hide the fight. Like
/// <see cref="UnitSpacing"/> this changes only the picture.
/// </summary>
sealed class SharedMarks
{
    readonly Team party;
    readonly Dictionary<string, (int Count, CharFSM First)> carried = [];
    readonly Action<string, SkillController> count, share;
    CharFSM unit = null!;
    int standing;

    public SharedMarks(Team party)
    {
        this.party = party;
        count = (name, _) => carried[name] = carried.TryGetValue(name, out var one) ? (one.Count + 1, one.First.X < unit.X ? unit : one.First) : (1, unit);
        share = (name, effect) => effect.IsShared = carried[name] is var (all, first) && all > Math.Max(2, standing / 2) && first != unit;
    }

    public void Share()
    {
        carried.Clear();
        standing = Each(count);
        Each(share);
    }

    int Each(Action<string, SkillController> call)
    {
        var units = 0;
        foreach (var one in party.arChar.AsSpan(0, party.Base))
            if (one.Active)
            {
                units++;
                (unit = one).EachShareable(call);
            }
        return units;
    }
}
