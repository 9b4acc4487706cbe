namespace Content.Art;

/// <summary>Sizes of the parts of a body, as multiples of those in which the parts are drawn.</summary>
public sealed record Proportions(float TorsoWidth, float TorsoHeight, float LegLength, float ArmLength, float LimbThickness, float GearSize)
{
    public float HipWidth { get; init; } = TorsoWidth;
    /// <summary>Distance of the shoulder joints from the middle, before it is multiplied by <see cref="TorsoWidth"/>.</summary>
    public float Shoulder { get; init; } = 18;
    /// <summary>Units by which the head sits higher, which makes the neck longer.</summary>
    public float Neck { get; init; }
    public float HeadWidth { get; init; } = 1;
    public float HeadHeight { get; init; } = 1;

    /// <summary>Proportions in battles. Figures are from two heads (child) to more than three (tall) high: the size of the head shows the age.</summary>
    public static Proportions Battle(Build build) => build switch
    {
        // Wide, Torso, Leg, Arm, Thick, Gear
        Build.Small => new(0.86f, 0.82f, 0.74f, 0.84f, 0.92f, 0.94f) { HeadWidth = 0.99f, HeadHeight = 0.97f },
        Build.Grown => new(1.02f, 1.12f, 1.28f, 1.14f, 0.98f, 1.02f) { Neck = 4, HeadWidth = 0.88f, HeadHeight = 0.92f },
        Build.Tall => new(1.12f, 1.26f, 1.38f, 1.26f, 1.08f, 1.08f) { Neck = 5, HeadWidth = 0.84f, HeadHeight = 0.88f },
        Build.Broad => new(1.46f, 1.26f, 1.18f, 1.26f, 1.42f, 1.16f) { HipWidth = 1.2f, Neck = 2, HeadWidth = 0.88f, HeadHeight = 0.9f },
        Build.Stout => new(1.6f, 1.14f, 0.92f, 1.06f, 1.26f, 1.06f) { HipWidth = 1.54f, Shoulder = 15, Neck = 1, HeadWidth = 0.96f, HeadHeight = 0.92f },
        Build.Bent => new(1.06f, 1.0f, 0.94f, 1.08f, 0.98f, 1.02f) { Neck = 1, HeadWidth = 0.92f, HeadHeight = 0.92f },
        _ => new(1, 1.04f, 1.08f, 1.04f, 1, 1) { Neck = 1, HeadWidth = 0.94f, HeadHeight = 0.95f },
    };

    /// <summary>Proportions in portraits: longer bodies with the same heads.</summary>
    public static Proportions Portrait(Build build)
    {
        var battle = Battle(build);
        return battle with
        {
            TorsoWidth = battle.TorsoWidth * 1.58f,
            TorsoHeight = battle.TorsoHeight * 1.56f,
            LegLength = battle.LegLength * 1.75f,
            ArmLength = battle.ArmLength * 1.7f,
            LimbThickness = battle.LimbThickness * 1.4f,
            GearSize = battle.GearSize * 1.5f,
            HipWidth = battle.HipWidth * 1.58f,
            Neck = battle.Neck + (build == Build.Small ? 7 : 11),
        };
    }
}
