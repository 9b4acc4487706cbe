using System.Runtime.CompilerServices;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>Leading digits and the count of digits, found without converting the whole number to text: late in the game it has hundreds of digits.</summary>
public readonly partial struct BigInteger
{
    /// <summary>
    /// The powers of ten, more of them than any number of the game has digits. Each is created when first needed; still higher ones are calculated each
    /// time. A Number has two fields, which another thread of the server could read half written; a reference to a box is written at once.
    /// </summary>
    static readonly StrongBox<Number>?[] Powers = new StrongBox<Number>?[2200];

    static Number PowerOfTen(int exponent)
        => exponent < Powers.Length
            ? (Powers[exponent] ??= new(Number.Pow(10, exponent))).Value
            : Number.Pow(10, exponent);

    /// <summary>Number of decimal digits of a number that isn't negative; 0 for 0.</summary>
    static int CountDigits(Number magnitude)
    {
        if (magnitude.IsZero)
            return 0;
        const double digitsPerBit = 0.30102999566398119; // log10(2)
        // The highest power of two in the number has as many digits as the number, or one less: 64 in 99, but also 64 in 100.
        int digits = (int)((magnitude.GetBitLength() - 1) * digitsPerBit) + 1;
        bool hasOneMore = magnitude >= PowerOfTen(digits);
        return hasOneMore ? digits + 1 : digits;
    }

    /// <summary>The first digits of a number that isn't negative, or the whole number if it has no more.</summary>
    static int LeadingDigits(Number magnitude, int allDigits, int kept)
        => (int)(allDigits > kept ? magnitude / PowerOfTen(allDigits - kept) : magnitude);

    public static BigInteger WithZeros(int number, int count) => new(number * PowerOfTen(count));
}
