using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Engine;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>
/// A whole number of any size, in which the game keeps every currency, price, stat, damage and health. It never changes.
/// Record fields may not be filled yet, so several operations answer a missing operand with a fixed value and a warning;
/// that is why this is a class.
/// </summary>
public sealed partial class BigInteger : IComparable<BigInteger>, IEquatable<BigInteger>
{
    /// <summary>Nearly every comparison and price rule names one of the small numbers.</summary>
    static readonly BigInteger[] Small = [.. Enumerable.Range(0, 1001).Select(number => new BigInteger((Number)number))];

    static BigInteger Zero => Small[0];

    readonly Number value;

    BigInteger(Number value) => this.value = value;

    public BigInteger() { }
    public BigInteger(long number) => value = number;
    public BigInteger(ulong number) => value = number;

    /// <summary>Reads what <see cref="ToString()"/> writes, with blanks around it and leading zeros allowed.</summary>
    public BigInteger(string? digits) => value = Read(digits, 10);

    /// <summary>The number that the text spells in a radix of 2 to 36.</summary>
    public static BigInteger Construct(string? digits, int radix) => new(Read(digits, radix));

    public static implicit operator BigInteger(int value) => (uint)value < Small.Length ? Small[value] : new((Number)value);
    public static implicit operator BigInteger(uint value) => new((Number)value);
    public static implicit operator BigInteger(long value) => (ulong)value < (ulong)Small.Length ? Small[value] : new(value);
    public static implicit operator BigInteger(ulong value) => new(value);

    public bool IsZero => value.IsZero;
    public bool IsNegative => value.Sign < 0;

    public static BigInteger operator +(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value + rightSide.value);
    public static BigInteger operator -(BigInteger leftSide, BigInteger rightSide) => new(leftSide.value - rightSide.value);
    public static BigInteger operator ++(BigInteger leftSide) => new(leftSide.value + 1);

    public static BigInteger operator -(BigInteger? leftSide)
        => IsMissing(leftSide, "leftSide", "operator -") ? Zero : new(-leftSide.value);

    public static BigInteger operator *(BigInteger? leftSide, BigInteger? rightSide)
        => IsMissing(leftSide, "leftSide", "operator *") || IsMissing(rightSide, "rightSide", "operator *")
            ? Zero
            : new(leftSide.value * rightSide.value);

    /// <summary>The quotient, cut toward zero. Without a divisor the number stays as it is.</summary>
    public static BigInteger operator /(BigInteger? leftSide, BigInteger? rightSide)
    {
        if (IsMissing(leftSide, "leftSide", "operator /"))
            return Zero;
        return IsMissing(rightSide, "rightSide", "operator /") ? leftSide : new(leftSide.value / rightSide.value);
    }

    public static BigInteger Abs(BigInteger? leftSide)
    {
        if (IsMissing(leftSide, "leftSide", "Abs"))
            return Zero;
        return leftSide.IsNegative ? new(-leftSide.value) : leftSide;
    }

    static bool IsMissing([NotNullWhen(false)] BigInteger? operand, string side, string operation)
    {
        if (operand is not null)
            return false;
        Log.Warning($"{side} is NULL at {operation}.");
        return true;
    }

    public static bool operator ==(BigInteger? leftSide, BigInteger? rightSide)
        => leftSide is null ? rightSide is null : leftSide.Equals(rightSide);

    public static bool operator !=(BigInteger? leftSide, BigInteger? rightSide) => !(leftSide == rightSide);

    /// <summary>A missing number is below every other, and even below another missing one.</summary>
    public static bool operator <(BigInteger? leftSide, BigInteger? rightSide)
        => leftSide is null || (rightSide is not null && leftSide.value < rightSide.value);

    public static bool operator >(BigInteger? leftSide, BigInteger? rightSide)
        => leftSide is not null && (rightSide is null || leftSide.value > rightSide.value);

    public static bool operator <=(BigInteger? leftSide, BigInteger? rightSide) => Compare(leftSide, rightSide) <= 0;
    public static bool operator >=(BigInteger? leftSide, BigInteger? rightSide) => Compare(leftSide, rightSide) >= 0;

    /// <summary>-1, 0 or 1. A missing number is below every other and equal to another missing one.</summary>
    public static int Compare(BigInteger? leftSide, BigInteger? rightSide)
        => leftSide is null ? (rightSide is null ? 0 : -1) : leftSide.CompareTo(rightSide);

    public int CompareTo(BigInteger? value) => value is null ? 1 : Math.Sign(this.value.CompareTo(value.value));

    public bool Equals(BigInteger? other) => other is not null && value.Equals(other.value);
    public override bool Equals(object? obj) => Equals(obj as BigInteger);
    public override int GetHashCode() => value.GetHashCode();

    public static int ToInt32(BigInteger value) => (int)Present(value);
    public static long ToInt64(BigInteger value) => (long)Present(value);
    public static ulong ToUInt64(BigInteger value) => (ulong)Present(value);

    static Number Present(BigInteger value)
    {
        ArgumentNullException.ThrowIfNull(value);
        return value.value;
    }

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
