using System.Globalization;
using Engine;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>
/// A whole number of any size, for every currency, price, stat, damage and health. A field that was never set is 0. Where a missing number
/// means something else than 0, the field is a <c>BigInteger?</c>.
/// </summary>
public readonly partial struct BigInteger : IComparable<BigInteger>, IEquatable<BigInteger>
{
    readonly Number value;

    BigInteger(Number value) => this.value = value;

    public BigInteger(long number) => value = number;
    public BigInteger(ulong number) => value = number;

    /// <summary>Reads what <see cref="ToString()"/> writes, with blanks around it and leading zeros allowed. A minus sign alone is 0.</summary>
    /// <exception cref="ArgumentOutOfRangeException">The text is no whole number.</exception>
    public BigInteger(string? digits) => value = Read(digits);

    public static implicit operator BigInteger(int value) => new((Number)value);
    public static implicit operator BigInteger(uint value) => new((Number)value);
    public static implicit operator BigInteger(long value) => new(value);
    public static implicit operator BigInteger(ulong value) => new(value);

    public bool IsZero => value.IsZero;
    public bool IsNegative => value.Sign < 0;

    public static BigInteger operator +(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value + rightSide.value);
    public static BigInteger operator -(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value - rightSide.value);
    public static BigInteger operator ++(BigInteger leftSide) => new(leftSide.value + 1);
    public static BigInteger operator -(BigInteger leftSide) => new(-leftSide.value);
    public static BigInteger operator *(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value * rightSide.value);

    /// <summary>The quotient, truncated toward zero.</summary>
    public static BigInteger operator /(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value / rightSide.value);

    public static BigInteger Abs(BigInteger leftSide) => new(Number.Abs(leftSide.value));

    public static bool operator ==(BigInteger leftSide, BigInteger rightSide) => leftSide.value == rightSide.value;
    public static bool operator !=(BigInteger leftSide, BigInteger rightSide) => leftSide.value != rightSide.value;
    public static bool operator <(BigInteger leftSide, BigInteger rightSide) => leftSide.value < rightSide.value;
    public static bool operator >(BigInteger leftSide, BigInteger rightSide) => leftSide.value > rightSide.value;
    public static bool operator <=(BigInteger leftSide, BigInteger rightSide) => leftSide.value <= rightSide.value;
    public static bool operator >=(BigInteger leftSide, BigInteger rightSide) => leftSide.value >= rightSide.value;

    public int CompareTo(BigInteger other) => value.CompareTo(other.value);
    public bool Equals(BigInteger other) => value.Equals(other.value);
    public override bool Equals(object? obj) => obj is BigInteger other && Equals(other);
    public override int GetHashCode() => value.GetHashCode();

    public static long ToInt64(BigInteger value) => (long)value.value;

    /// <summary>All digits, without separators: the form that is stored and sent.</summary>
    public override string ToString() => value.ToString(CultureInfo.InvariantCulture);

    static Number Read(string? digits)
    {
        if (digits is null)
        {
            Log.Warning("Digits is NULL at new biginteger.");
            return 0;
        }
        var text = digits.AsSpan().Trim();
        var unsigned = text is ['-', ..] ? text[1..] : text;
        if (Number.TryParse(unsigned, NumberStyles.None, CultureInfo.InvariantCulture, out var number))
            return unsigned.Length < text.Length ? -number : number;
        if (text is "-")
            return 0;
        // A rule: if the last wrong character is a letter, the text is also logged, with the radix 10 behind it: "12A / 10".
        var wrong = text.LastIndexOfAnyExceptInRange('0', '9');
        if (wrong >= 0 && char.IsAsciiLetter(text[wrong]))
            Log.Warning($"{text.ToString().ToUpperInvariant()} / 10");
        throw new ArgumentOutOfRangeException(nameof(digits), digits, "The text is no whole number.");
    }
}
