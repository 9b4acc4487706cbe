using Engine;

namespace Game;

/// <summary>
/// Operations with a missing number, such as that of an optional field. They log a warning and return a fixed result. Sums and differences
/// aren't defined here: the language makes them null.
/// </summary>
public readonly partial struct BigInteger
{
    static BigInteger Warn(string message, BigInteger result = default)
    {
        Log.Warning(message);
        return result;
    }

    public static BigInteger operator *(BigInteger? leftSide, BigInteger? rightSide) => (leftSide, rightSide) switch
    {
        (null, _) => Warn("leftSide is NULL at operator *."),
        (_, null) => Warn("rightSide is NULL at operator *."),
        ({ } left, { } right) => left * right,
    };

    public static BigInteger operator /(BigInteger? leftSide, BigInteger? rightSide) => (leftSide, rightSide) switch
    {
        (null, _) => Warn("leftSide is NULL at operator /."),
        ({ } left, null) => Warn("rightSide is NULL at operator /.", result: left), // as if divided by 1
        ({ } left, { } right) => left / right,
    };

    public static BigInteger operator -(BigInteger? leftSide)
        => leftSide is { } number ? -number : Warn("leftSide is NULL at operator -.");

    public static BigInteger Abs(BigInteger? leftSide) => leftSide is { } number ? Abs(number) : Warn("leftSide is NULL at Abs.");

    public static BigInteger MultiplyFloat(BigInteger? leftSide, float rightSide)
        => leftSide is { } number ? MultiplyFloat(number, rightSide) : Warn("leftSide is NULL at MultiplyFloat.");

    public static BigInteger MultiplyDouble(BigInteger? leftSide, double rightSide)
        => leftSide is { } number ? MultiplyDouble(number, rightSide) : Warn("leftSide is NULL at MultiplyDouble.");

    /// <summary>Without a dividend 0, without a divisor 1, as for a divisor of 0.</summary>
    public static float DivideToFloat(BigInteger? leftSide, BigInteger? rightSide)
    {
        if (leftSide is { } left && rightSide is { } right)
            return DivideToFloat(left, right);
        Log.Warning($"{(leftSide == null ? "leftSide" : "rightSide")} is NULL at DivideToFloat.");
        return leftSide == null ? 0 : 1;
    }

    /// <summary>A missing number is less than every other, and equal to a missing one.</summary>
    public static int Compare(BigInteger? leftSide, BigInteger? rightSide) => Math.Sign(Nullable.Compare(leftSide, rightSide));

    /// <summary>
    /// A missing number is less than anything here, even than another missing one, although <see cref="Compare(BigInteger?, BigInteger?)"/> calls these
    /// equal. Only tests use this operator.
    /// </summary>
    public static bool operator <(BigInteger? leftSide, BigInteger? rightSide) => (leftSide, rightSide) switch
    {
        (null, _) => true,
        (_, null) => false,
        ({ } left, { } right) => left < right,
    };

    public static bool operator >(BigInteger? leftSide, BigInteger? rightSide) => (leftSide, rightSide) switch
    {
        (null, _) => false,
        (_, null) => true,
        ({ } left, { } right) => left > right,
    };

    public static bool operator <=(BigInteger? leftSide, BigInteger? rightSide) => Compare(leftSide, rightSide) <= 0;
    public static bool operator >=(BigInteger? leftSide, BigInteger? rightSide) => Compare(leftSide, rightSide) >= 0;
}
