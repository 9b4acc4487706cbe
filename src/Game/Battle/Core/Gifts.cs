namespace Game;

/// <summary>
/// What most of a party carry is told once, by who stands in front: eight equal shells and signs hide the fight. Like
/// <see cref="Crowd"/> it changes only the picture.
/// </summary>
sealed class Gifts
{
    readonly Team party;
    readonly Dictionary<string, (int Count, CharFSM First)> carried = [];
    readonly Action<string, SkillController> count, share;
    CharFSM unit = null!;
    int standing;

    public Gifts(Team party)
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
                (unit = one).EachGift(call);
            }
        return units;
    }
}
