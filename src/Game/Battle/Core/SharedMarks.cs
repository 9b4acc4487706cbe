namespace Game;

/// <summary>
/// Shows a mark that most units of a party carry, such as a shield, only on the unit in front: eight equal ones would hide the fight. Like
/// <see cref="UnitSpacing"/> this changes only the picture.
/// </summary>
sealed class SharedMarks
{
    readonly Team party;

    readonly Dictionary<string, (int Count, CharFSM Front)> carriers = [];

    /// <summary>The methods below. Kept, because each frame would otherwise create them anew.</summary>
    readonly Action<CharFSM, string, SkillController> countMark, hideMark;

    int unitCount;

    public SharedMarks(Team party)
    {
        this.party = party;
        countMark = CountMark;
        hideMark = HideMark;
    }

    public void HideRepeated()
    {
        carriers.Clear();
        unitCount = 0;
        foreach (var member in party.WithoutBase)
            if (member.Active)
                unitCount++;
        ForEachMark(countMark);
        ForEachMark(hideMark);
    }

    void CountMark(CharFSM unit, string name, SkillController effect)
    {
        var (count, front) = carriers.GetValueOrDefault(name, (0, unit));
        var isInFront = unit.X > front.X;
        carriers[name] = (count + 1, isInFront ? unit : front);
    }

    void HideMark(CharFSM unit, string name, SkillController effect)
    {
        var (count, front) = carriers[name];
        var isShared = count > Math.Max(2, unitCount / 2); // a pair keeps both of its marks
        effect.IsHidden = isShared && unit != front;
    }

    void ForEachMark(Action<CharFSM, string, SkillController> call)
    {
        foreach (var member in party.WithoutBase)
            if (member.Active)
                member.ForEachShareable(call);
    }
}
