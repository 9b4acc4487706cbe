using System.Numerics;

namespace Engine;

/// <summary>A box along the axes of the world, by its middle and half its size.</summary>
public readonly record struct Bounds(Vector3 Center, Vector3 Extents)
{
    public bool Contains(Vector3 point)
    {
        var away = Vector3.Abs(point - Center);
        return away.X <= Extents.X && away.Y <= Extents.Y && away.Z <= Extents.Z;
    }
}

public static class Steps
{
    /// <summary>The point reached on the straight way to another, which is never passed.</summary>
    public static Vector3 Towards(this Vector3 from, Vector3 to, float most)
    {
        var way = to - from;
        var length = way.Length();
        return length <= most ? to : most <= 0 ? from : from + way / length * most;
    }
}
