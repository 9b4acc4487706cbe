using System.Globalization;
using Engine;
using Number = System.Numerics.BigInteger;

namespace Game;

/// <summary>
/// Calculations with the fractional rates of the game's balance. Don't make them more exact: where they
/// truncate and round decides every stat and price.
/// </summary>
public readonly partial struct BigInteger
{
    /// <summary>Multiplies by a rate, of which four decimals count.</summary>
    public static BigInteger MultiplyFloat(BigInteger leftSide, float rightSide)
    {
        if (float.IsNaN(rightSide))
            return 0;
        float magnitude = Math.Min(Math.Abs(rightSide), float.MaxValue);
        float whole = MathF.Truncate(magnitude);
        int rest = (int)((magnitude - whole) * 10000);
        return leftSide.Times(new Number(whole), rest, parts: 10000, isNegative: rightSide < 0);
    }

    /// <summary>Multiplies by a factor, of which the first 15 digits and seven decimals count.</summary>
    public static BigInteger MultiplyDouble(BigInteger leftSide, double rightSide)
    {
        if (double.IsNaN(rightSide))
            return 0;
        double magnitude = Math.Abs(rightSide);
        if (magnitude > double.MaxValue)
        {
            Log.Warning("BigInteger.MultiplyDouble is bigger than max value.");
            magnitude = double.MaxValue;
        }
        double whole = Math.Floor(magnitude);
        int rest = (int)((magnitude - whole) * 10000000);
        return leftSide.Times(First15DigitsOf(whole), rest, parts: 10000000, isNegative: rightSide < 0);
    }

    /// <summary>The whole number with zeros in place of all digits after the first 15.</summary>
    static Number First15DigitsOf(double whole)
    {
        if (whole < 1e15)
            return (long)whole;
        var text = whole.ToString("0", CultureInfo.InvariantCulture); // this format writes 15 digits, and zeros after them
        return Number.Parse(text);
    }

    /// <summary>Multiplies by <c>whole + rest / parts</c> and drops the fraction of the result.</summary>
    BigInteger Times(Number whole, int rest, int parts, bool isNegative)
    {
        if (rest == 0 && whole.IsOne && !isNegative)
            return this; // most rates in battle are 1
        var product = rest == 0 ? value * whole : value * (whole * parts + rest) / parts;
        return new(isNegative ? -product : product);
    }

    /// <summary>The ratio with four decimals, without decimals from 10000 on. A divisor of 0 gives 1.</summary>
    public static float DivideToFloat(BigInteger leftSide, BigInteger rightSide)
    {
        if (rightSide.IsZero)
            return 1;
        var tenThousandths = Number.Abs(leftSide.value * 10000 / rightSide.value);
        float magnitude;
        if (tenThousandths < 10000 * 10000)
        {
            var (whole, rest) = Math.DivRem((int)tenThousandths, 10000);
            magnitude = rest * 0.0001f + whole;
        }
        else
            magnitude = Math.Min((float)(tenThousandths / 10000), float.MaxValue);
        return leftSide.IsNegative == rightSide.IsNegative ? magnitude : -magnitude;
    }

    /// <summary>
    /// Divides both numbers by the same power of ten, so that four digits of the left one remain: the damage formula calculates with these small numbers. Also
    /// returns how many digits each had. 45678 and 1234567 give 4567 and 123456, with 5 and 7 digits. A number of which nothing remains is 0, with 0 digits.
    /// </summary>
    public static (int Left, int LeftDigits, int Right, int RightDigits) Left4Info(BigInteger bileft, BigInteger biright)
    {
        var (left, right) = (Number.Abs(bileft.value), Number.Abs(biright.value));
        int leftCount = CountDigits(left), rightCount = CountDigits(right);
        int extraDigits = rightCount - leftCount; // of the right number, below 0 if it is shorter
        const int leftKept = 4, maxRightKept = 8;
        int leftLead = LeadingDigits(left, leftCount, leftKept);
        int rightLead = LeadingDigits(right, rightCount, kept: Math.Clamp(leftKept + extraDigits, 0, maxRightKept));
        if (extraDigits > 5)
            leftLead = 0; // too small to matter
        else if (extraDigits == 5)
        {
            // Nine digits of the right number would remain, which is one too many. So both lose one more: 1234 and 123456789 give 123 and 12345678.
            // A rule: a left number below 1000 also loses a digit, although the right one has at most eight then.
            leftLead /= 10;
            leftCount++; // so leftCount - 4 is still the number of lost digits, by which DamageFormula enlarges its result
        }
        if (leftLead == 0)
            leftCount = 0;
        if (rightLead == 0)
            rightCount = 0;
        return (leftLead * bileft.value.Sign, leftCount, rightLead * biright.value.Sign, rightCount);
    }
}
