/*
 * Turns a box kind, a number from 0 to 8, into the matching counter field of the equipment data,
 * and refuses other numbers with an exception.
 */
using Game;

namespace Server;

static class Box
{
    /// <summary>
    /// Must stay one above the last case in CountOf.
    /// </summary>
    public const int Kinds = 9;

    /// <summary>
    /// The reference leads to the field itself: CountOf(2) += 3 raises DBox by 3, while a plain int
    /// variable only gets a copy.
    /// </summary>
    public static ref int CountOf(this sEquipData boxes, int kind)
    {
        switch (kind)
        {
            case 0: return ref boxes.ABox;
            case 1: return ref boxes.TBox;
            case 2: return ref boxes.DBox;
            case 3: return ref boxes.HBox;
            case 4: return ref boxes.WeaponBox;
            case 5: return ref boxes.ArmorBox;
            case 6: return ref boxes.NecklaceBox;
            case 7: return ref boxes.RingBox;
            case 8: return ref boxes.EarBox;
            default: throw new RefusedException(Unknown);
        }
    }
}
