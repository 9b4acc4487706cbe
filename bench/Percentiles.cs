namespace Bench;

static class Percentiles
{
    /// <summary>Returns the value that the given percentage of all values doesn't exceed.</summary>
    public static double Percentile(this IEnumerable<double> values, int percent)
    {
        double[] sorted = [.. values.Order()];
        return sorted[(sorted.Length - 1) * percent / 100];
    }

    public static double Median(this IEnumerable<double> values) => values.Percentile(50);
}
