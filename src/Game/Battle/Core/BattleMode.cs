namespace Game;

public enum BattleMode
{
    Stage,
    /// <summary>Daily and event dungeons.</summary>
    Dungeon,
    SpDungeon,
    /// <summary>Bosses in waves.</summary>
    Challange,
    /// <summary>The arena.</summary>
    Pvp,
}
