using System.Numerics;

namespace Game;

/// <summary>Where an effect goes, and whom it means.</summary>
/// <param name="v3to">In the world, like all places here.</param>
/// <param name="itarget">The slot of the one it means; -1 when whoever stands there is meant.</param>
public readonly record struct SkillAim(Vector3 v3to, int itarget = -1)
{
    /// <summary>At one unit.</summary>
    public SkillAim(CharFSM unit) : this(unit.GetPosition(), unit.iIndex) => (size, aside) = (SizeOn(unit), unit.Aside);

    public static float SizeOn(CharFSM unit) => MathF.Sqrt(unit.Scale.Y);

    /// <summary>How large it looks: on a boss a little larger.</summary>
    public float size { get; init; } = 1;

    /// <summary>How far the unit that stands there is drawn beside its place.</summary>
    public float aside { get; init; }

    /// <summary>It starts here and flies.</summary>
    public Vector3? v3from { get; init; }

    /// <summary>The slots of several, -1 for nobody, and where each is seen.</summary>
    public int[] targets { get; init; } = [];
    public Vector3[] arv3targetpos { get; init; } = [];
}
