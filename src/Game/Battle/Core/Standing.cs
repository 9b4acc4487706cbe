using Engine;

namespace Game;

/// <summary>
/// The units of a side that are on the field and alive, in the order of their slots. They are asked one after another, because a
/// blow to one may change who still stands behind it.
/// </summary>
public struct Standing(CharFSM[] units, int from, int until)
{
    Bounds? box;
    float leastHp = float.MinValue, mostHp = float.MaxValue;

    public CharFSM Current { get; private set; } = null!;

    /// <summary>Those whose place is in a box.</summary>
    public readonly Standing Inside(Bounds bounds) => this with { box = bounds };

    /// <summary>Those whose share of health lies between the two, both included.</summary>
    public readonly Standing WithHp(float from, float to) => this with { leastHp = from, mostHp = to };

    public readonly Standing GetEnumerator() => this;

    public bool MoveNext()
    {
        while (from < until)
        {
            Current = units[from++];
            if (Current.Stands && (box is not { } bounds || bounds.Contains(Current.GetPosition()))
                && Current.GetCharHpFloat() is var hp && hp >= leastHp && hp <= mostHp)
                return true;
        }
        return false;
    }
}
