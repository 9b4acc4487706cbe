using Game;

namespace Players;

/// <summary>
/// Checks that a player gets the right amount for an absence. This pay comes in one frame, so it can be told from what fights bring.
/// A kill may take it back; the next start then pays it again.
/// </summary>
/// <param name="name">Name of the goods.</param>
/// <param name="held">Returns how much of them the player has.</param>
sealed class Arrears(string name, Func<BigInteger> held)
{
    BigInteger least = 0, most = 0, came = 0, before = 0, mostUsual = 0;

    /// <summary>Adds an absence. Two may be paid as one, so the lower limit is only that of the longest.</summary>
    public void Owe(BigInteger from, BigInteger to) => (least, most) = (from > least ? from : least, most + to);

    /// <summary>Notes the change since the last frame.</summary>
    /// <param name="usual">Upper limit of what other sources bring in a frame. Only larger changes count as pay.</param>
    /// <param name="isGift">Whether the change was a gift, which doesn't count.</param>
    public void Count(BigInteger usual, bool isGift = false)
    {
        var change = held() - before;
        before += change;
        mostUsual = usual > mostUsual ? usual : mostUsual;
        if (!isGift && BigInteger.Abs(change) > usual)
            came += change;
    }

    /// <summary>Compares what came with what was owed, and begins anew.</summary>
    /// <returns>A description of the fault, or null.</returns>
    public string? Settle()
    {
        var fault = least > mostUsual * 2 && came + mostUsual < least || came > most + mostUsual
            ? $"{came.ToStringFormat(0)} {name} came at once, and absences owe {least.ToStringFormat(0)} to {most.ToStringFormat(0)}" : null;
        Forget();
        return fault;
    }

    public void Forget() => (least, most, came, mostUsual) = (0, 0, 0, 0);
}
