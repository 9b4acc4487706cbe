using System.Security.Cryptography;

namespace Server;

/// <summary>Draws that no player can foresee.</summary>
static class Lot
{
    /// <summary>One of the rows, each as likely as its weight says.</summary>
    public static T Draw<T>(IReadOnlyList<T> rows, Func<T, int> weight)
    {
        var left = RandomNumberGenerator.GetInt32(Math.Max(1, rows.Sum(weight)));
        return rows.FirstOrDefault(row => (left -= weight(row)) < 0) ?? rows[0];
    }

    /// <summary>From 0 to one less than the end.</summary>
    public static int Number(int end) => RandomNumberGenerator.GetInt32(end);

    public static T Draw<T>(IReadOnlyList<T> rows) => rows[RandomNumberGenerator.GetInt32(rows.Count)];
}
