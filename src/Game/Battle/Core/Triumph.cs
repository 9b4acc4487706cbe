using Engine;

namespace Game;

/// <summary>The party cheers as soon as the enemy's door has lost its health, not only when it lies. Like <see cref="Crowd"/> it changes only the picture.</summary>
sealed class Triumph(Team party, Team foes)
{
    /// <summary>Seconds until they see what they have done.</summary>
    const float Late = 0.1f;

    float seconds;

    /// <param name="hasDoor">Where none is fought for, that of the last stage still counts as fallen.</param>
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
