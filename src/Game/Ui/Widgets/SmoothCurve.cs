using System.Numerics;

namespace Game;

static class SmoothCurve
{
    /// <summary>A Bézier curve with the given points as its control points.</summary>
    /// <param name="smoothness">Points of the curve for each of the given ones.</param>
    public static Vector3[] MakeSmoothCurve(IReadOnlyList<Vector3> points, float smoothness)
    {
        var curve = new Vector3[points.Count * (int)MathF.Round(Math.Max(1, smoothness))];
        for (var step = 0; step < curve.Length; step++)
            curve[step] = At(points, curve.Length > 1 ? step / (curve.Length - 1.0) : 0);
        return curve;
    }

    /// <summary>
    /// The point after a share of the curve. PERF: each weight follows from its neighbour's, beginning at the largest. De Casteljau's algorithm would
    /// take a second for a long line.
    /// </summary>
    static Vector3 At(IReadOnlyList<Vector3> points, double part)
    {
        var last = points.Count - 1;
        if (part is 0 or 1)
            return points[part == 0 ? 0 : last];
        var (middle, ratio) = ((int)Math.Round(part * last), part / (1 - part));
        var (weight, sum, place) = (1.0, 1.0, points[middle]);
        for (var i = middle + 1; i <= last && weight > 1e-9; i++)
        {
            weight *= (last - i + 1.0) / i * ratio;
            Add(i, weight);
        }
        weight = 1;
        for (var i = middle - 1; i >= 0 && weight > 1e-9; i--)
        {
            weight *= (i + 1.0) / (last - i) / ratio;
            Add(i, weight);
        }
        return place / (float)sum;

        void Add(int i, double weight) => (sum, place) = (sum + weight, place + points[i] * (float)weight);
    }
}
