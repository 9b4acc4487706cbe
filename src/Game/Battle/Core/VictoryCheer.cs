using Engine;

namespace Game;

/// <summary>
/// Lets the party cheer as soon as the enemy's base has lost its health, not only when it has fallen down. Like
/// <see cref="UnitSpacing"/> this changes only the picture.
/// </summary>
sealed class VictoryCheer(Team party, Team foes)
{
    /// <summary>Seconds from the victory until the party cheers.</summary>
    const float Delay = 0.1f;

    /// <summary>Seconds since the victory, 0 while there is none.</summary>
    float seconds;

    /// <param name="hasBases">False in modes without bases: the base destroyed in the last stage must not count there.</param>
    public void Cheer(bool hasBases)
    {
        // A destroyed base stays active while it falls down. Then it is hidden, as it is before the first battle.
        var isFalling = foes.BaseUnit.Active && !foes.HasStandingBase;
        if (!hasBases || foes.HasStandingBase)
            seconds = 0;
        else if (isFalling || seconds > 0)
            seconds += Clock.Step;
        foreach (var unit in party.WithoutBase)
            if (unit.Active)
                unit.Cheer(MathF.Max(0, seconds - Delay));
    }
}
