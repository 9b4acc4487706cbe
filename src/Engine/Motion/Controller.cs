namespace Engine;

/// <summary>The states of an object that an <see cref="Animator"/> controls. The first is the initial one.</summary>
public sealed class Controller(params Controller.State[] states)
{
    /// <summary>A state: its clip, what leads to it from any other state, and which state follows it.</summary>
    public sealed record State(string Name, Clip Clip)
    {
        public string? Trigger { get; init; }

        /// <summary>The state is entered when this number takes this value. A flag is 0 or 1.</summary>
        public (string Name, int Value)? Number { get; init; }

        /// <summary>The state that follows the end of the clip. Without one the clip loops or stops at its end.</summary>
        public string? Then { get; init; }
    }

    public IReadOnlyList<State> States => states;

    public State? this[string name]
    {
        get
        {
            foreach (var state in states)
                if (state.Name == name)
                    return state;
            return null;
        }
    }

    internal State? StateFor(string number, int value)
    {
        foreach (var state in states)
            if (state.Number == (number, value))
                return state;
        return null;
    }

    internal State? StateFor(string trigger)
    {
        foreach (var state in states)
            if (state.Trigger == trigger)
                return state;
        return null;
    }

    /// <summary>
    /// The states of a unit. The number "iState" selects one, and "trgIdle" revives the unit. Attack and damage end by themselves, although the number stays.
    /// </summary>
    /// <param name="figure">Without a figure the states and cues run all the same, but nothing is drawn.</param>
    /// <param name="clipPrefix">Prefix of the clips' names, for a figure that holds several units.</param>
    public static Controller OfUnit(Figure? figure = null, string clipPrefix = "")
    {
        // The index of each row is its value of "iState".
        (string State, string Clip)[] rows =
        [
            ("Idle", "Idle"), ("Move", "Run"), ("Attack", "Attack"), ("Damage", "Damage"), ("Die", "Die"),
            ("Clear", "Ceremony"), ("Skill", "Skill"), ("Stun", "Stun"), ("Cere", "Ceremony"),
        ];
        return new([.. rows.Select((row, number) => new State(row.State, ClipOf(row.Clip))
        {
            Number = ("iState", number),
            Trigger = row.State == "Idle" ? "trgIdle" : null,
            Then = row.State is "Attack" or "Damage" ? "Idle" : null,
        })]);

        Clip ClipOf(string name) => figure?[clipPrefix + name] ?? figure?[clipPrefix + "Idle"] ?? InvisibleClip(name);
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
