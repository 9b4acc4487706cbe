namespace Content.Art;

/// <summary>Sizes of the parts of a body, as multiples of those in which the parts are drawn.</summary>
public sealed record Proportions(float Wide, float Torso, float Leg, float Arm, float Thick, float Gear)
{
    public float Hips { get; init; } = Wide;
    /// <summary>Distance of the shoulder joints from the middle, before it is multiplied by <see cref="Wide"/>.</summary>
    public float Shoulder { get; init; } = 18;
    /// <summary>Units by which the head sits higher, which makes the neck longer.</summary>
    public float Neck { get; init; }
    public float HeadWide { get; init; } = 1;
    public float HeadHigh { get; init; } = 1;

    /// <summary>Proportions in battles. Figures are from two heads (child) to more than three (tall) high: the size of the head shows the age.</summary>
    public static Proportions Battle(Build build) => build switch
    {
        // Wide, Torso, Leg, Arm, Thick, Gear
        Build.Small => new(0.86f, 0.82f, 0.74f, 0.84f, 0.92f, 0.94f) { HeadWide = 0.99f, HeadHigh = 0.97f },
        Build.Grown => new(1.02f, 1.12f, 1.28f, 1.14f, 0.98f, 1.02f) { Neck = 4, HeadWide = 0.88f, HeadHigh = 0.92f },
        Build.Tall => new(1.12f, 1.26f, 1.38f, 1.26f, 1.08f, 1.08f) { Neck = 5, HeadWide = 0.84f, HeadHigh = 0.88f },
        Build.Broad => new(1.46f, 1.26f, 1.18f, 1.26f, 1.42f, 1.16f) { Hips = 1.2f, Neck = 2, HeadWide = 0.88f, HeadHigh = 0.9f },
        Build.Stout => new(1.6f, 1.14f, 0.92f, 1.06f, 1.26f, 1.06f) { Hips = 1.54f, Shoulder = 15, Neck = 1, HeadWide = 0.96f, HeadHigh = 0.92f },
        Build.Bent => new(1.06f, 1.0f, 0.94f, 1.08f, 0.98f, 1.02f) { Neck = 1, HeadWide = 0.92f, HeadHigh = 0.92f },
        _ => new(1, 1.04f, 1.08f, 1.04f, 1, 1) { Neck = 1, HeadWide = 0.94f, HeadHigh = 0.95f },
    };

    /// <summary>Proportions in portraits: longer bodies with the same heads.</summary>
    public static Proportions Portrait(Build build)
    {
        var battle = Battle(build);
        return battle with
        {
            Wide = battle.Wide * 1.58f,
            Torso = battle.Torso * 1.56f,
            Leg = battle.Leg * 1.75f,
            Arm = battle.Arm * 1.7f,
            Thick = battle.Thick * 1.4f,
            Gear = battle.Gear * 1.5f,
            Hips = battle.Hips * 1.58f,
            Neck = battle.Neck + (build == Build.Small ? 7 : 11),
        };
    }
}
