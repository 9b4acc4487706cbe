using System.Security.Cryptography;

namespace Server;

/// <summary>Random draws. A server has one object for them, so that a test can decide what is drawn.</summary>
/// <param name="number">Returns a number from 0 up to but not including the one that it gets.</param>
sealed class ServerRandom(Func<int, int> number)
{
    /// <summary>Random numbers that no player can foresee.</summary>
    public static readonly ServerRandom Secure = new(RandomNumberGenerator.GetInt32);

    public int Number(int end) => number(end);

    public T Draw<T>(IReadOnlyList<T> rows, Func<T, int> weight)
    {
        var drawn = number(Math.Max(1, rows.Sum(weight)));
        foreach (var row in rows)
        {
            drawn -= weight(row);
            if (drawn < 0)
                return row;
        }
        return rows[0]; // no row has a weight
    }

    public T Draw<T>(IReadOnlyList<T> rows) => rows[number(rows.Count)];
}
