using BenchmarkDotNet.Attributes;
using Game;
using Number = System.Numerics.BigInteger;

namespace Bench.Text;

/// <summary>
/// Compares the speed of the game's BigInteger with that of the runtime. Numbers have few digits early in the game, and hundreds late in it.
/// </summary>
[MemoryDiagnoser]
public class NumberBench
{
    [Params(9, 300)]
    public int Digits;

    BigInteger left = 0, right = 0;
    Number plainLeft, plainRight;

    [GlobalSetup]
    public void Make()
    {
        var digits = string.Concat(Enumerable.Repeat("123456789", Digits / 9 + 1));
        (left, right) = (new(digits[..Digits]), new(digits[..(Digits / 2)]));
        (plainLeft, plainRight) = (Number.Parse(left.ToString()), Number.Parse(right.ToString()));
    }

    [Benchmark] public BigInteger Add() => left + right;
    [Benchmark] public Number AddPlain() => plainLeft + plainRight;
    [Benchmark] public BigInteger Multiply() => left * right;
    [Benchmark] public Number MultiplyPlain() => plainLeft * plainRight;
    [Benchmark] public BigInteger Divide() => left / right;
    [Benchmark] public Number DividePlain() => plainLeft / plainRight;
    [Benchmark] public bool Compare() => left > right;
    [Benchmark] public bool ComparePlain() => plainLeft > plainRight;
}

/// <summary>Measures the number operations of damage, bars and labels, which run many times a frame.</summary>
[MemoryDiagnoser]
public class NumberTextBench
{
    [Params(9, 300)]
    public int Digits;

    BigInteger number = 0, half = 0;

    [GlobalSetup]
    public void Make()
    {
        number = new(new string('7', Digits));
        half = number / 2;
    }

    [Benchmark] public string Text() => number.ToString();
    [Benchmark] public string Format() => number.ToStringFormat(0);
    [Benchmark] public string FormatL() => number.ToStringFormatL();
    [Benchmark] public BigInteger MultiplyFloat() => BigInteger.MultiplyFloat(number, 1.25f);
    [Benchmark] public BigInteger MultiplyDouble() => BigInteger.MultiplyDouble(number, 1.25e20);
    [Benchmark] public float DivideToFloat() => BigInteger.DivideToFloat(half, number);
    [Benchmark] public (int, int, int, int) Left4Info() => BigInteger.Left4Info(number, half);
}
