using Game;

namespace Players;

/// <summary>
/// Checks that a player gets the right amount for an absence. This pay comes in one frame, which distinguishes it from what fights bring.
/// A kill may take it back; the next start then pays it again.
/// </summary>
/// <param name="name">Name of the goods.</param>
/// <param name="getAmount">Returns how much of them the player has.</param>
sealed class AbsencePay(string name, Func<BigInteger> getAmount)
{
    /// <summary>Lower and upper limit of what the player must get, and what he has got.</summary>
    BigInteger minOwed = 0, maxOwed = 0, paid = 0;

    /// <summary>Amount in the last frame, and the highest upper limit of what other sources bring in a frame.</summary>
    BigInteger amountBefore = 0, highestFromOthers = 0;

    /// <summary>Adds an absence. Two may be paid as one, so the lower limit is only that of the longest.</summary>
    public void Owe(BigInteger min, BigInteger max)
    {
        minOwed = min > minOwed ? min : minOwed;
        maxOwed += max;
    }

    /// <summary>Notes the change since the last frame.</summary>
    /// <param name="maxFromOthers">Upper limit of what other sources bring in a frame. Only larger changes count as pay.</param>
    /// <param name="isGift">Whether the change was a gift, which doesn't count.</param>
    public void NoteFrame(BigInteger maxFromOthers, bool isGift = false)
    {
        var change = getAmount() - amountBefore;
        amountBefore += change;
        highestFromOthers = maxFromOthers > highestFromOthers ? maxFromOthers : highestFromOthers;
        if (!isGift && BigInteger.Abs(change) > maxFromOthers)
            paid += change;
    }

    /// <summary>Compares what came with what was owed, and begins anew.</summary>
    /// <returns>A description of the fault, or null.</returns>
    public string? TakeFault()
    {
        var isDistinct = minOwed > highestFromOthers * 2; // smaller pay can't be distinguished from other changes
        var isTooLittle = isDistinct && paid + highestFromOthers < minOwed;
        var isTooMuch = paid > maxOwed + highestFromOthers;
        var fault = isTooLittle || isTooMuch
            ? $"{paid.ToStringFormat(0)} {name} came at once, and absences owe {minOwed.ToStringFormat(0)} to {maxOwed.ToStringFormat(0)}"
            : null;
        Forget();
        return fault;
    }

    public void Forget() => (minOwed, maxOwed, paid, highestFromOthers) = (0, 0, 0, 0);
}
