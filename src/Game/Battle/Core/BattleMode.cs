namespace Game;

public enum BattleMode
{
    Stage,
    /// <summary>Daily and event dungeons.</summary>
    Dungeon,
    SpDungeon,
    /// <summary>The boss challenge: bosses in waves.</summary>
    Challange,
    /// <summary>The arena.</summary>
    Pvp,
}
