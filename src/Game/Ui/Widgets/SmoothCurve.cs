using System.Numerics;

namespace Game;

static class SmoothCurve
{
    /// <summary>One curve that all points pull towards themselves. It begins at the first and ends at the last.</summary>
    /// <param name="smoothness">Points of the curve for each of the given ones.</param>
    public static Vector3[] MakeSmoothCurve(IReadOnlyList<Vector3> points, float smoothness)
    {
        var curve = new Vector3[points.Count * (int)MathF.Round(Math.Max(1, smoothness))];
        for (var step = 0; step < curve.Length; step++)
        {
            var part = curve.Length > 1 ? step / (curve.Length - 1f) : 0;
            Vector3[] left = [.. points];
            for (var last = left.Length - 1; last > 0; last--)
                for (var i = 0; i < last; i++)
                    left[i] = Vector3.Lerp(left[i], left[i + 1], part);
            curve[step] = left[0];
        }
        return curve;
    }
}
