using Game;

namespace Players;

/// <summary>
/// What the player has to get for having been away, counted beside the game. It comes all at once, by which it can be told from what fights bring.
/// A kill may take it back, and the next start brings it again.
/// </summary>
/// <param name="name">Of what is counted.</param>
/// <param name="held">How much of it there is.</param>
sealed class Arrears(string name, Func<BigInteger> held)
{
    BigInteger least = 0, most = 0, came = 0, before = 0, loudest = 0;

    /// <summary>Two absences may be paid as one, which counts for no more than the longest does.</summary>
    public void Owe(BigInteger from, BigInteger to) => (least, most) = (from > least ? from : least, most + to);

    /// <summary>Each frame.</summary>
    /// <param name="usual">So much can come otherwise.</param>
    /// <param name="isGift">Somebody has given it.</param>
    public void Count(BigInteger usual, bool isGift = false)
    {
        var change = held() - before;
        before += change;
        loudest = usual > loudest ? usual : loudest;
        if (!isGift && BigInteger.Abs(change) > usual)
            came += change;
    }

    /// <summary>By now it has to be there, and no more.</summary>
    /// <returns>What is wrong.</returns>
    public string? Settle()
    {
        var fault = least > loudest * 2 && came + loudest < least || came > most + loudest
            ? $"{came.ToStringFormat(0)} {name} came at once, and absences owe {least.ToStringFormat(0)} to {most.ToStringFormat(0)}" : null;
        Forget();
        return fault;
    }

    public void Forget() => (least, most, came, loudest) = (0, 0, 0, 0);
}
