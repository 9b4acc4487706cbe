using System.Numerics;

namespace Game;

/// <summary>Smooths a line that was drawn by hand.</summary>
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
    /// The point after a share of the curve: the average of the control points, weighted by the Bernstein polynomials. PERF: each weight is calculated from
    /// its neighbour's, beginning at the largest, until they are too small to matter. De Casteljau's algorithm would take a second for a long line.
    /// </summary>
    static Vector3 At(IReadOnlyList<Vector3> points, double share)
    {
        const double negligible = 1e-9;
        var last = points.Count - 1;
        if (share is 0 or 1)
            return points[share == 0 ? 0 : last];
        var ratio = share / (1 - share);
        var heaviest = (int)Math.Round(share * last);
        var weight = 1.0; // stands for the largest weight: only proportions matter, as the sum is divided by the total
        var (totalWeight, sum) = (weight, points[heaviest]);
        // Point i has the weight binomial(last, i) * share^i * (1 - share)^(last - i). That is the weight of point i - 1 times (last - i + 1) / i * ratio.
        for (var i = heaviest + 1; i <= last && weight > negligible; i++)
        {
            weight *= (last - i + 1.0) / i * ratio;
            Add(i);
        }
        weight = 1;
        for (var i = heaviest - 1; i >= 0 && weight > negligible; i--)
        {
            weight *= (i + 1.0) / (last - i) / ratio; // the other way round: divided by the factor of point i + 1
            Add(i);
        }
        return sum / (float)totalWeight;

        void Add(int i)
        {
            totalWeight += weight;
            sum += points[i] * (float)weight;
        }
    }
}
