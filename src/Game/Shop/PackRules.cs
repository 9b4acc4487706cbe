using static Game.Global;

namespace Game;

/// <summary>Rules for packs by their sub type, in addition to the shop's table. Game and server use the same ones.</summary>
public static class PackRules
{
    /// <summary>For how many days after the first sign-in each of these packs is sold.</summary>
    public static readonly Dictionary<int, int> FirstDays = new()
    {
        [STYPE_PACK_Day1] = 1,
        [STYPE_PACK_Day3] = 3,
        [STYPE_PACK_Day7] = 7,
        [STYPE_PACK_Day14] = 14,
    };

    public static readonly Dictionary<int, (int Boost, int Days)> Boosts = new()
    {
        [STYPE_PACK_7Pack2] = (LT_B_Rein, 1),
        [STYPE_PACK_7Pack3] = (LT_B_Artf, 1),
        [STYPE_PACK_7Pack6] = (LT_B_Accel3, 1),
        [STYPE_PACK_7Pack2_7] = (LT_B_Rein, 7),
        [STYPE_PACK_7Pack3_7] = (LT_B_Artf, 7),
        [STYPE_PACK_7Pack6_7] = (LT_B_Accel3, 7),
        [STYPE_PACK_7Pack2_14] = (LT_B_Rein, 14),
        [STYPE_PACK_7Pack3_14] = (LT_B_Artf, 14),
        [STYPE_PACK_7Pack6_14] = (LT_B_Accel3, 14),
    };

    /// <summary>Operator levels at which the parts of these packs arrive. The last world map ends at level 81, so none may be higher.</summary>
    public static readonly Dictionary<int, int[]> Levels = new()
    {
        [STYPE_PACK_LvUpA] = [1, 10, 20, 30],
        [STYPE_PACK_LvUpB] = [1, 50, 70, 80],
        [STYPE_PACK_LvUpC] = [1, 60, 70, 80],
    };
}
