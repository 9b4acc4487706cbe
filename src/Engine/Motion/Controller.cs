namespace Engine;

/// <summary>The states of something that an <see cref="Animator"/> moves; the first is where it begins.</summary>
public sealed class Controller(params Controller.State[] states)
{
    /// <summary>A clip, what leads to it from whatever state, and where its end leads.</summary>
    public sealed record State(string Name, Clip Clip)
    {
        public string? Trigger { get; init; }

        /// <summary>A number that has just taken this value. A flag is 0 or 1.</summary>
        public (string Name, int Value)? Number { get; init; }

        /// <summary>The state that follows by itself. Without it the clip repeats or stays at its end.</summary>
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

    /// <summary>The state that a number leads to when it takes a value.</summary>
    internal State? For(string number, int value)
    {
        foreach (var state in states)
            if (state.Number is var (name, due) && due == value && name == number)
                return state;
        return null;
    }

    internal State? For(string trigger)
    {
        foreach (var state in states)
            if (state.Trigger == trigger)
                return state;
        return null;
    }

    /// <summary>
    /// How a fighter moves: "iState" says what it does, "trgIdle" brings it back to life. An attack and a hit end by themselves,
    /// although the number stays.
    /// </summary>
    /// <param name="figure">Without one it strikes and falls all the same, but nobody sees it.</param>
    /// <param name="side">What the names of the clips begin with, where one figure holds several fighters.</param>
    public static Controller OfUnit(Figure? figure = null, string side = "")
    {
        (string State, string Clip)[] rows =
        [
            ("Idle", "Idle"), ("Move", "Run"), ("Attack", "Attack"), ("Damage", "Damage"), ("Die", "Die"),
            ("Clear", "Ceremony"), ("Skill", "Skill"), ("Stun", "Stun"), ("Cere", "Ceremony"),
        ];
        return new([.. rows.Select((row, number) => new State(row.State, figure?[side + row.Clip] ?? figure?[side + "Idle"] ?? Unseen(row.Clip))
        {
            Number = ("iState", number),
            Trigger = number == 0 ? "trgIdle" : null,
            Then = row.State is "Attack" or "Damage" ? "Idle" : null,
        })]);
    }

    static Clip Unseen(string name) => name switch
    {
        "Attack" => new(name, 0.5f) { Cues = [new(0.2f, "AttackFire")] },
        "Skill" => new(name, 0.9f) { Cues = [new(0.45f, "skill")] },
        "Damage" => new(name, 0.3f),
        "Die" => new(name, 1.1f),
        _ => new(name, 1, loops: true),
    };
}
