using Game;

namespace Server;

static class Roster
{
    /// <summary>The row of a character. Refuses the request if the player doesn't own it.</summary>
    public static jCharData Owned(this Player player, int id)
        => Array.Find(player.Characters, row => row.ID == id && row.Level > 0) ?? throw new RefusedException(Unknown);

    public static bool Owns(this Player player, int id) => Array.Exists(player.Characters, row => row.ID == id && row.Level > 0);

    /// <summary>Adds copies. The first one of a new character becomes the character itself. Returns whether it was new.</summary>
    public static bool AddCopies(this jCharData character, int copies = 1)
    {
        var isNew = character.Level == 0;
        if (isNew)
            character.Level = character.BestLevel = 1;
        character.GetCnt += copies;
        character.CharCount += isNew ? copies - 1 : copies;
        return isNew;
    }

    /// <summary>Characters that are released, and that the table doesn't exclude from this way of getting them.</summary>
    public static IEnumerable<dCharData> Released(DateTime now, int way)
        => MasterData.Tables.charDatas!.Where(row => row.ReleaseDate <= now && (row.LimitGetType & way) == 0);
}
