/*
 * Checks the arithmetic, parsing, comparison and text output of BigInteger against literal
 * expected values. Before each test, Listen empties the list of log lines and points Log.Sink at
 * it, so a test can assert exactly which warnings its own calls caused. Results are mostly
 * compared as decimal text, and operands come from strings or from converted ints, so nearly every
 * test also relies on the parsing constructor, the conversions or ToString. The expected values
 * also pin down how results are cut, since inexact ones drop their remainder instead of rounding
 * up.
 */
using Engine;

namespace Game.Tests.Text;

public class BigIntegerTests
{
    /// <summary>
    /// NUnit shares one fixture instance among the tests by default, so this list outlives a single
    /// test and must be emptied before the next.
    /// </summary>
    readonly List<string> log = [];

    [SetUp]
    public void Listen()
    {
        log.Clear();
        // The kind is written in front of the text, which is why expected entries start with
        // "WARNING". The sink is static and stays in place until another fixture sets its own.
        Log.Sink = (kind, text) => log.Add($"{kind} {text}");
    }

    /// <summary>
    /// Goes through the parsing constructor rather than multiplication, so PowerOfTen(3) is simply
    /// the text "1000" read as a number.
    /// </summary>
    static BigInteger PowerOfTen(int power) => new("1" + new string('0', power));

    /// <summary>
    /// A null number means that the constructor must throw. Cases without warnings get an empty
    /// params array, so they also demand that nothing was logged. Spaces around the number and
    /// leading zeros are accepted, but a plus sign, an inner space and an empty text are not.
    /// </summary>
    [TestCase(" -00123 ", "-123")]
    [TestCase("-", "0")]
    [TestCase("18446744073709551616", "18446744073709551616")]
    [TestCase(null, "0", "WARNING Digits is NULL at new biginteger.")]
    [TestCase("12a", null, "WARNING 12A / 10")]
    [TestCase("+5", null)]
    [TestCase("1 2", null)]
    [TestCase("", null)]
    public void Reads(string? text, string? number, params string[] warnings)
    {
        if (number is null)
            Assert.That(() => new BigInteger(text), Throws.InstanceOf<ArgumentOutOfRangeException>().With.Property("ParamName").EqualTo("digits"));
        else
            Assert.That(new BigInteger(text).ToString(), Is.EqualTo(number));
        // Checked after both branches, because "12a" logs a warning and then throws as well.
        Assert.That(log, Is.EqualTo(warnings));
    }

    /// <summary>A reply may lack a field, whose number is then null.</summary>
    [Test]
    public void Null_operands_dont_throw()
    {
        BigInteger? none = null;
        BigInteger five = 5;
        // The elements are plain BigInteger values, so an operation with a null operand has to
        // return a real zero rather than another null.
        BigInteger[] results = [none * five, five * none, none / five, -none, BigInteger.Abs(none), BigInteger.MultiplyFloat(none, 2), BigInteger.MultiplyDouble(none, 2)];
        Assert.That(results.Select(number => number.ToString()), Is.All.EqualTo("0"));
        Assert.That((five / none).ToString(), Is.EqualTo("5"), "a divisor that is null changes nothing");
        // Seven operations above and the division by null warn once each, which makes eight lines,
        // the last from the division.
        Assert.That((log.Count, log[^1]), Is.EqualTo((results.Length + 1, "WARNING rightSide is NULL at operator /.")));
        // A null dividend counts as 0, while a null divisor gives the ratio 1, just as a divisor
        // of zero does in Divides.
        Assert.That((BigInteger.DivideToFloat(none, five), BigInteger.DivideToFloat(five, none)), Is.EqualTo((0f, 1f)));
        Assert.That(log[^1], Is.EqualTo("WARNING rightSide is NULL at DivideToFloat."));
        // Null sorts below numbers and equals only null. It isn't treated as zero here: the
        // Compare below puts it even under -5.
        Assert.That(new[] { (none < five), (five > none), (none <= five), (five >= none), (none < null), (none == null) }, Is.All.True);
        Assert.That(new[] { (five < none), (none > five), (none > null), (none >= five) }, Is.All.False);
        Assert.That((BigInteger.Compare(none, -five), BigInteger.Compare(none, null)), Is.EqualTo((-1, 0)));
    }

    [Test]
    public void Calculates()
    {
        BigInteger seven = 7;
        using (Assert.EnterMultipleScope())
        {
            // Division cuts toward zero: -7 / 2 is -3.5 and becomes -3, not -4.
            Assert.That((-seven / 2).ToString(), Is.EqualTo("-3"));
            Assert.That((seven / -2).ToString(), Is.EqualTo("-3"));
            Assert.That(new BigInteger(ulong.MaxValue).ToString(), Is.EqualTo("18446744073709551615"));
            Assert.That((new BigInteger(-1) + 1).IsZero);
            Assert.That((new BigInteger(0) - 1).IsNegative);
            Assert.That(() => seven / 0, Throws.InstanceOf<DivideByZeroException>());
            // 10^19 is just above the largest long, about 9.22 * 10^18, so the conversion must
            // throw instead of wrapping around.
            Assert.That(() => BigInteger.ToInt64(PowerOfTen(19)), Throws.InstanceOf<OverflowException>());
        }
    }

    /// <summary>
    /// 4294967297 is 2^32 + 1, whose lowest 32 bits are just 1. Comparing only that part would put
    /// -5 below -4294967297 and fail the first case.
    /// </summary>
    [TestCase("-5", "-4294967297", 1)]
    [TestCase("4294967297", "4294967297", 0)]
    [TestCase("-1", "1", -1)]
    public void Compares(string left, string right, int order)
    {
        BigInteger a = new(left), b = new(right);
        using (Assert.EnterMultipleScope())
        {
            // CompareTo promises only a sign, not exactly -1 or 1, so the result is reduced before
            // the comparison.
            Assert.That(Math.Sign(a.CompareTo(b)), Is.EqualTo(order));
            Assert.That((a > b, a < b, a >= b, a <= b), Is.EqualTo((order > 0, order < 0, order >= 0, order <= 0)));
            Assert.That((a == b, a != b, a.Equals((object)b)), Is.EqualTo((order == 0, order != 0, order == 0)));
        }
    }

    [Test]
    public void A_number_that_was_never_set_is_zero()
    {
        // BigInteger is a struct, so default creates one without running any constructor. Members
        // must cope with that state and treat it as zero.
        BigInteger unset = default;
        Assert.That(unset.ToString(), Is.EqualTo("0"));
        Assert.That(unset == 0);
        Assert.That((unset + 5).ToString(), Is.EqualTo("5"));
        Assert.That(unset.ToStringFormat(0), Is.EqualTo("0"));
    }

    /// <param name="zeros">How many zeros follow the number.</param>
    [TestCase("0", 5, "0")]
    [TestCase("-7", 0, "-7")]
    [TestCase("999", 0, "999")]
    [TestCase("1000", 0, "1.0A")]
    [TestCase("1999", 0, "1.9A")]
    [TestCase("999999", 0, "999.9A")]
    [TestCase("1000000", 0, "1.0B")]
    [TestCase("-98765", 0, "-98.7A")]
    [TestCase("1234", 3, "1.2B")]
    [TestCase("5", 2, "500")]
    [TestCase("25", 2, "2.5A")]
    public void Shows_units(string number, int zeros, string text)
        => Assert.That(new BigInteger(number).ToStringFormat(isubtype: zeros), Is.EqualTo(text));

    /// <summary>
    /// Each unit stands for three more zeros: A is 10^3 and Z, the 26th, is 10^78. Two letters
    /// start at 10^81 with AA, and 159 / 3 = 53 is the 27th of them, BA. After 702 units, ZZ at
    /// 10^2106 is followed by AAA at 10^2109.
    /// </summary>
    [TestCase(78, "1.0Z", "999.9Y")]
    [TestCase(79, "10.0Z", "9.9Z")]
    [TestCase(81, "1.0AA", "999.9Z")]
    [TestCase(84, "1.0AB", "999.9AA")]
    [TestCase(159, "1.0BA", "999.9AZ")]
    [TestCase(2108, "100.0ZZ", "99.9ZZ")]
    [TestCase(2109, "1.0AAA", "999.9ZZ")]
    public void Shows_units_of_huge_numbers(int power, string text, string oneLess)
    {
        Assert.That(PowerOfTen(power).ToStringFormat(0), Is.EqualTo(text));
        // One less than a power consists of nines only, so rounding would give the next step. The
        // digits must be cut: 10^78 - 1 is 999.9Y.
        Assert.That((PowerOfTen(power) - 1).ToStringFormat(0), Is.EqualTo(oneLess));
    }

    /// <summary>
    /// The first text switches to a unit once there are more than nine digits: 4294967296 has ten
    /// and becomes 4.2C, where C is 10^9. The second keeps the full number at any of these lengths.
    /// </summary>
    [TestCase("0", "0", "0")]
    [TestCase("999", "999", "999")]
    [TestCase("-1234", "-1,234", "-1,234")]
    [TestCase("-123456789", "-123,456,789", "-123,456,789")]
    [TestCase("4294967296", "4.2C", "4,294,967,296")]
    [TestCase("-12345678901234567890123", "-12.3G", "-12,345,678,901,234,567,890,123")]
    public void Shows_commas(string number, string upToNineDigits, string all)
    {
        Assert.That(new BigInteger(number).ToStringFormatL(), Is.EqualTo(upToNineDigits));
        Assert.That(new BigInteger(number).ToStringFormatComma(), Is.EqualTo(all));
    }

    /// <summary>
    /// Products are cut toward zero, so 3 * 1.5 = 4.5 gives 4. A rate keeps its binary error: 1.05f
    /// is about 1.04999995, hence 10499 and not 10500.
    /// </summary>
    [TestCase(3, 1.5f, "4")]
    [TestCase(1000, 0.25f, "250")]
    [TestCase(10000, 1.05f, "10499", TestName = "1.05 is stored just below")]
    [TestCase(10000, 1.1f, "11000")]
    [TestCase(-10, 0.5f, "-5")]
    [TestCase(10, -0.5f, "-5")]
    [TestCase(-10, -0.5f, "5")]
    [TestCase(1, 18446744073709551616f, "18446744073709551616")]
    [TestCase(10, float.NaN, "0")]
    public void Multiplies_by_rates(int number, float rate, string product)
        => Assert.That(BigInteger.MultiplyFloat(number, rate).ToString(), Is.EqualTo(product));

    /// <summary>
    /// The factor is rounded to fifteen significant digits, not cut: 123456789012345|6789 becomes
    /// 123456789012346 followed by four zeros.
    /// </summary>
    [TestCase(3, 1.5, "4")]
    [TestCase(-10000000, 1.0000001, "-10000001")]
    [TestCase(1, 1234567890123456789.0, "1234567890123460000", TestName = "fifteen digits count")]
    public void Multiplies_by_factors(int number, double factor, string product)
        => Assert.That(BigInteger.MultiplyDouble(number, factor).ToString(), Is.EqualTo(product));

    [Test]
    public void An_infinite_factor_is_capped()
    {
        // The cap is double.MaxValue, 1.7976931348623157 * 10^308, rounded to the same fifteen
        // digits. Those make an integer of 15 digits, which leaves 308 - 14 = 294 zeros.
        Assert.That(BigInteger.MultiplyDouble(1, double.PositiveInfinity), Is.EqualTo(new BigInteger(179769313486232) * PowerOfTen(294)));
        Assert.That(log, Is.EqualTo(new[] { "WARNING BigInteger.MultiplyDouble is bigger than max value." }));
    }

    /// <summary>
    /// A zero divisor gives 1, even for 0 / 0. Other ratios are cut to four decimals: 1 / 3 is
    /// 0.3333, and 1 / 18446744073709551615 falls to 0.
    /// </summary>
    [TestCase("5", "0", 1f)]
    [TestCase("0", "0", 1f)]
    [TestCase("0", "5", 0f)]
    [TestCase("1", "3", 0.3333f)]
    [TestCase("-1", "4", -0.25f)]
    [TestCase("-50000", "2", -25000f)]
    [TestCase("20001", "2", 10000f, TestName = "no decimals from 10000 on")]
    [TestCase("1", "18446744073709551615", 0f)]
    [TestCase("1000000000000000000000000000000", "-1", -1e30f)]
    public void Divides(string left, string right, float ratio)
        => Assert.That(BigInteger.DivideToFloat(new(left), new(right)), Is.EqualTo(ratio));

    /// <summary>
    /// As many digits are cut from the right number as from the left one. For 45678 one digit goes,
    /// leaving 4567, so -1234567 becomes -123456, while both counts still give the full lengths 5
    /// and 7. For 123456789 five digits go, and nothing is left of 4567.
    /// </summary>
    static readonly TestCaseData[] LeadingDigits =
    [
        Leading(left: 123456789, right: 4567, leftLead: 1234, leftDigits: 9, rightLead: 0, rightDigits: 0),
        Leading(left: 45678, right: -1234567, leftLead: 4567, leftDigits: 5, rightLead: -123456, rightDigits: 7),
        Leading(left: -123, right: 12345678, leftLead: -12, leftDigits: 4, rightLead: 12345678, rightDigits: 8), // one digit is cut off, and the count grows by one in return
        Leading(left: 99, right: 12345678, leftLead: 0, leftDigits: 0, rightLead: 12345678, rightDigits: 8),
        Leading(left: 0, right: 12345, leftLead: 0, leftDigits: 0, rightLead: 12345, rightDigits: 5),
        Leading(left: 1234, right: 56, leftLead: 1234, leftDigits: 4, rightLead: 56, rightDigits: 2),
        Leading(left: 0, right: 0, leftLead: 0, leftDigits: 0, rightLead: 0, rightDigits: 0),
    ];

    /// <summary>
    /// The named arguments keep the rows readable. The four expected values are packed into one
    /// tuple to match the third parameter of the test.
    /// </summary>
    static TestCaseData Leading(int left, int right, int leftLead, int leftDigits, int rightLead, int rightDigits)
        => new(left, right, (leftLead, leftDigits, rightLead, rightDigits));

    [TestCaseSource(nameof(LeadingDigits))]
    public void Left4Info_cuts_both_numbers_after_the_left_ones_fourth_digit(int left, int right, (int, int, int, int) expected)
        => Assert.That(BigInteger.Left4Info(left, right), Is.EqualTo(expected));
}
