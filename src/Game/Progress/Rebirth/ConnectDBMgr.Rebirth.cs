using Engine;

namespace Game;

/// <summary>Writes a rebirth into the save file, in one transaction.</summary>
public partial class ConnectDBMgr
{
    /// <summary>Sets every owned hero to level 1.</summary>
    static SqlStatement[] ResetCharData() => [new("UPDATE CharData SET Level = 1 WHERE Level > 0")];

    /// <summary>Locks all errands but the first, which is automated.</summary>
    static SqlStatement[] ResetQuestData() =>
    [
        new("UPDATE QuestData SET Level = 0, AutoReward = 0, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID > 0"),
        new("UPDATE QuestData SET Level = 1, AutoReward = 1, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID = 0"),
    ];

    // AllParts has neither heroes nor errands, so it doesn't overwrite the reset ones.
    public static void SaveRebirth() => SaveNow([ResetCharData, ResetQuestData, .. AllParts]);
}
