using System.Runtime.CompilerServices;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>Leading digits, found without writing the whole number: late in the game it has hundreds of them.</summary>
public readonly partial struct BigInteger
{
    /// <summary>Made when first needed. They are objects so that the server's threads never see half of one.</summary>
    static readonly StrongBox<Number>?[] Powers = new StrongBox<Number>?[2200];

    static Number PowerOfTen(int exponent)
        => exponent < Powers.Length
            ? (Powers[exponent] ??= new(Number.Pow(10, exponent))).Value
            : Number.Pow(10, exponent);

    /// <summary>How many decimal digits a number from 0 up has; none for 0.</summary>
    static int CountDigits(Number size)
    {
        if (size.IsZero)
            return 0;
        int least = (int)((size.GetBitLength() - 1) * 0.30102999566398119) + 1;
        return size >= PowerOfTen(least) ? least + 1 : least;
    }

    /// <summary>The first <paramref name="count"/> digits of a number that has so many in all, or the whole number.</summary>
    static int Lead(Number size, int digits, int count)
        => (int)(digits > count ? size / PowerOfTen(digits - count) : size);

    /// <summary>A number followed by so many zeros.</summary>
    public static BigInteger WithZeros(int number, int count) => new(number * PowerOfTen(count));
}
