using System.Numerics;

namespace Game;

/// <summary>Position and targets of an effect.</summary>
/// <param name="v3to">Position in world coordinates, like all positions here.</param>
/// <param name="itarget">Slot of the target, -1 when any unit at the position is hit.</param>
public readonly record struct SkillAim(Vector3 v3to, int itarget = -1)
{
    public SkillAim(CharFSM unit) : this(unit.GetPosition(), unit.iIndex) => (size, offsetX) = (SizeOn(unit), unit.OffsetX);

    public static float SizeOn(CharFSM unit) => MathF.Sqrt(unit.Scale.Y);

    /// <summary>Size of the effect, a little larger on a boss.</summary>
    public float size { get; init; } = 1;

    /// <summary>X offset at which the unit at the position is drawn.</summary>
    public float offsetX { get; init; }

    /// <summary>Start position of an effect that flies.</summary>
    public Vector3? v3from { get; init; }

    /// <summary>Slots of several targets, -1 for none.</summary>
    public int[] targets { get; init; } = [];

    /// <summary>Positions at which these targets are drawn.</summary>
    public Vector3[] arv3targetpos { get; init; } = [];
}
