using System.Globalization;
using Engine;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>
/// A whole number of any size, in which the game keeps every currency, price, stat, damage and health. A field that was never
/// filled is 0; where "not told" means something else, the field is a <c>BigInteger?</c>, and the compiler asks each reader about it.
/// </summary>
public readonly partial struct BigInteger : IComparable<BigInteger>, IEquatable<BigInteger>
{
    readonly Number value;

    BigInteger(Number value) => this.value = value;

    public BigInteger(long number) => value = number;
    public BigInteger(ulong number) => value = number;

    /// <summary>Reads what <see cref="ToString()"/> writes, with blanks around it and leading zeros allowed.</summary>
    public BigInteger(string? digits) => value = Read(digits, 10);

    /// <summary>The number that the text spells in a radix of 2 to 36.</summary>
    public static BigInteger Construct(string? digits, int radix) => new(Read(digits, radix));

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

    /// <summary>The quotient, cut toward zero.</summary>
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

    public static int ToInt32(BigInteger value) => (int)value.value;
    public static long ToInt64(BigInteger value) => (long)value.value;
    public static ulong ToUInt64(BigInteger value) => (ulong)value.value;

    /// <summary>All digits, without separators: the form that is stored and sent.</summary>
    public override string ToString() => value.ToString(CultureInfo.InvariantCulture);

    const string charSet = "0123456789abcdefghijklmnopqrstuvwxyz";

    /// <summary>The digits in a radix of 2 to 36. Only radix 10 tells the sign.</summary>
    public string ToString(int radix)
    {
        if (radix is < 2 or > 36)
            throw new ArgumentOutOfRangeException(nameof(radix), radix, "A radix is 2 to 36.");
        if (radix == 10 || value.IsZero)
            return ToString();
        var digits = new Stack<char>();
        for (var rest = Number.Abs(value); !rest.IsZero; rest /= radix)
            digits.Push(charSet[(int)(rest % radix)]);
        return string.Concat(digits);
    }

    static Number Read(string? digits, int radix)
    {
        if (digits is null)
        {
            Log.Warning("Digits is NULL at new biginteger.");
            return 0;
        }
        var text = digits.AsSpan().Trim();
        bool negative = text is ['-', ..];
        var number = negative ? text[1..] : text;
        if (radix == 10 && Number.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var size))
            return negative ? -size : size;
        if (text.IsEmpty)
            throw NoNumber();

        // From the last digit on: the last wrong character decides whether there is a warning.
        var (sum, place) = (Number.Zero, Number.One);
        for (int i = number.Length - 1; i >= 0; i--)
        {
            int digit = charSet.IndexOf(char.ToLowerInvariant(number[i]));
            if (digit >= radix)
                Log.Warning($"{text.ToString().ToUpperInvariant()} / {radix}");
            if (digit < 0 || digit >= radix)
                throw NoNumber();
            sum += digit * place;
            place *= radix;
        }
        return negative ? -sum : sum;
    }

    static ArgumentOutOfRangeException NoNumber() => new("digits", "The text is no whole number.");
}
