using System.Security.Cryptography;

namespace Server;

/// <summary>Draws. A server has one, so that a test can say what comes.</summary>
/// <param name="number">Gives a number from 0 to one less than the end that it gets.</param>
sealed class Lot(Func<int, int> number)
{
    /// <summary>What no player can foresee.</summary>
    public static readonly Lot Blind = new(RandomNumberGenerator.GetInt32);

    public int Number(int end) => number(end);

    /// <summary>One of the rows, each as likely as its weight says.</summary>
    public T Draw<T>(IReadOnlyList<T> rows, Func<T, int> weight)
    {
        var left = number(Math.Max(1, rows.Sum(weight)));
        return rows.FirstOrDefault(row => (left -= weight(row)) < 0) ?? rows[0];
    }

    public T Draw<T>(IReadOnlyList<T> rows) => rows[number(rows.Count)];
}
