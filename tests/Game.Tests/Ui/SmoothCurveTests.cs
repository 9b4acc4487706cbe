using System.Numerics;

namespace Game.Tests.Ui;

public class SmoothCurveTests
{
    [TestCase(1, 10)]
    [TestCase(3, 10)]
    [TestCase(60, 0.3f)]
    public void The_curve_is_the_Bezier_curve_of_all_points(int count, float smoothness)
    {
        Vector3[] points = [.. Enumerable.Range(0, count).Select(i => new Vector3(i * 20, i * i % 7 * 30, 0))];
        var curve = SmoothCurve.MakeSmoothCurve(points, smoothness);
        Assert.That(curve, Has.Length.EqualTo(count * Math.Max(1, (int)smoothness)));
        for (var step = 0; step < curve.Length; step++)
        {
            var expected = DeCasteljau(points, part: step / Math.Max(1f, curve.Length - 1));
            Assert.That(Vector3.Distance(curve[step], expected), Is.LessThan(0.01), $"step {step} of the curve");
        }
    }

    /// <summary>De Casteljau's algorithm for a point of the curve: simple, but far slower for many points.</summary>
    static Vector3 DeCasteljau(Vector3[] points, float part)
        => points.Length == 1 ? points[0] : DeCasteljau([.. points.Zip(points[1..], (from, to) => Vector3.Lerp(from, to, part))], part);

    [Test]
    public void A_curve_of_many_points_is_calculated_quickly()
    {
        var before = Environment.CpuUsage.TotalTime; // processor time, so a busy machine doesn't matter
        SmoothCurve.MakeSmoothCurve([.. Enumerable.Range(0, 2000).Select(i => new Vector3(i % 600, i % 300, 0))], smoothness: 10);
        Assert.That((Environment.CpuUsage.TotalTime - before).TotalSeconds, Is.LessThan(5)); // De Casteljau's algorithm would take far longer
    }
}
