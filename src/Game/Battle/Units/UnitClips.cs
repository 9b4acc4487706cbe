using Engine;
using static Game.FSMBase;

namespace Game;

/// <summary>The clips of a unit for its <see cref="Animator"/>, one for each <see cref="eState"/>.</summary>
static class UnitClips
{
    /// <param name="figure">Without a figure the states and cues run all the same, but nothing is drawn.</param>
    /// <param name="prefix">Prefix of the clips' names, for a figure that holds several units.</param>
    public static AnimatorState[] Of(Figure? figure = null, string prefix = "")
    {
        return Array.ConvertAll(Enum.GetValues<eState>(), state => new AnimatorState(ClipOf(state), EndsWithClip: state is eState.Attack or eState.Damage));

        Clip ClipOf(eState state)
        {
            var name = state switch { eState.Move => "Run", eState.Clear or eState.Cere => "Ceremony", _ => $"{state}" };
            return figure?[prefix + name] ?? figure?[prefix + "Idle"] ?? InvisibleClip(name);
        }
    }

    /// <summary>A clip that only takes its time and fires its cues, for a unit without a figure. It is about as long as the clips of drawn figures.</summary>
    static Clip InvisibleClip(string name) => name switch
    {
        "Attack" => new(name, 0.5f) { Cues = [new(0.2f, "AttackFire")] },
        "Skill" => new(name, 0.9f) { Cues = [new(0.45f, "skill")] },
        "Damage" => new(name, 0.3f),
        "Die" => new(name, 1.1f),
        _ => new(name, 1, loops: true),
    };
}
