using Engine;

namespace Game;

/// <summary>
/// The units of a side that are on the field and alive, in the order of their slots. Each is checked when its turn
/// comes, because a hit on one may kill others.
/// </summary>
public struct LivingUnits(CharFSM[] units, int from, int until)
{
    Bounds? box;
    float minHp = float.MinValue, maxHp = float.MaxValue;

    public CharFSM Current { get; private set; } = null!;

    public readonly LivingUnits Inside(Bounds bounds) => this with { box = bounds };

    /// <summary>Only units whose share of health lies between the two, both included.</summary>
    public readonly LivingUnits WithHp(float from, float to) => this with { minHp = from, maxHp = to };

    public readonly LivingUnits GetEnumerator() => this;

    public bool MoveNext()
    {
        while (from < until)
        {
            Current = units[from];
            from++;
            if (!Current.IsOnField)
                continue;
            var isInside = box == null || box.Value.Contains(Current.GetPosition());
            var hp = Current.GetCharHpFloat();
            if (isInside && hp >= minHp && hp <= maxHp)
                return true;
        }
        return false;
    }
}
