using Engine;

namespace Game;

/// <summary>
/// Lets the party cheer as soon as the enemy's base has lost its health, not only when it has fallen down. Like
/// <see cref="UnitSpacing"/> this changes only the picture.
/// </summary>
sealed class VictoryCheer(Team party, Team foes)
{
    /// <summary>Seconds from the victory until the party cheers.</summary>
    const float Late = 0.1f;

    float seconds;

    /// <param name="hasDoor">False in modes without bases: the base destroyed in the last stage must not count there.</param>
    public void Cheer(bool hasDoor)
    {
        var door = foes.arChar[foes.Base];
        if (!hasDoor || door.Active && door.state != FSMBase.eState.Die)
            seconds = 0;
        else if (door.Active || seconds > 0)
            seconds += Clock.Step;
        foreach (var unit in party.arChar.AsSpan(0, party.Base))
            if (unit.Active)
                unit.Cheer(MathF.Max(0, seconds - Late));
    }
}
