using Engine;

namespace Game;

/// <summary>A rebirth in the save file, which gets all of it or nothing.</summary>
public partial class ConnectDBMgr
{
    /// <summary>Every owned character is back at the first level.</summary>
    static readonly SqlStatement[] ResetCharData = [new("UPDATE CharData SET Level = 1 WHERE Level > 0")];

    /// <summary>Only the first errand is open, and it works by itself.</summary>
    static readonly SqlStatement[] ResetQuestData =
    [
        new("UPDATE QuestData SET Level = 0, AutoReward = 0, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID > 0"),
        new("UPDATE QuestData SET Level = 1, AutoReward = 1, Char1 = -1, Char2 = -1, Char3 = -1 WHERE ID = 0"),
    ];

    public static void SaveRebirth() => SaveNow([() => ResetCharData, () => ResetQuestData, .. Parts]);
}
