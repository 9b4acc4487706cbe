namespace Game;

/// <summary>
/// Shows a sign that most units of a party carry, such as a shield, only on the unit in front: eight equal ones would hide the fight. Like
/// <see cref="UnitSpacing"/> this changes only the picture.
/// </summary>
sealed class SharedMarks
{
    readonly Team party;

    /// <summary>For each sign, how many units carry it, and the one in front of them.</summary>
    readonly Dictionary<string, (int Count, CharFSM Front)> carriers = [];

    /// <summary>The methods below. Kept, because each frame would otherwise create them anew.</summary>
    readonly Action<string, SkillController> countSign, hideSign;

    /// <summary>The unit whose signs are being counted or hidden.</summary>
    CharFSM unit = null!;
    int unitCount;

    public SharedMarks(Team party) => (this.party, countSign, hideSign) = (party, CountSign, HideSign);

    public void Share()
    {
        carriers.Clear();
        unitCount = ForEachSign(countSign);
        ForEachSign(hideSign);
    }

    void CountSign(string name, SkillController effect)
    {
        var (count, front) = carriers.GetValueOrDefault(name, (0, unit));
        carriers[name] = (count + 1, front.X < unit.X ? unit : front);
    }

    /// <summary>Hides a sign that most units carry, except on the unit in front.</summary>
    void HideSign(string name, SkillController effect)
    {
        var (count, front) = carriers[name];
        var isShared = count > Math.Max(2, unitCount / 2); // a pair keeps both of its signs
        effect.IsShared = isShared && unit != front;
    }

    /// <summary>Calls back for each sign that can be shared. Returns the number of units on the field.</summary>
    int ForEachSign(Action<string, SkillController> call)
    {
        var active = 0;
        foreach (var member in party.WithoutBase)
        {
            if (!member.Active)
                continue;
            active++;
            unit = member;
            unit.EachShareable(call);
        }
        return active;
    }
}
