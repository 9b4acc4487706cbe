using System.Numerics;

namespace Engine;

/// <summary>An axis-aligned box, given by its centre and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 HalfSize)
{
    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(point - Center);
        return away.X <= HalfSize.X && away.Y <= HalfSize.Y && away.Z <= HalfSize.Z;
    }
}

public static class VectorExtensions
{
    /// <summary>Moves a point towards another by at most <paramref name="maxDistance"/>, never past it.</summary>
    public static Vector3 Towards(this Vector3 from, Vector3 to, float maxDistance)
    {
        var offset = to - from;
        var length = offset.Length();
        if (length <= maxDistance)
            return to;
        return maxDistance <= 0 ? from : from + offset / length * maxDistance;
    }
}
