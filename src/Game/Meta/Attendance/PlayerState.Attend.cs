namespace Game;

sealed partial class PlayerState
{
    /// <summary>The save file's row of the game day on which attendance was last checked; null before the first check.</summary>
    public AttendData? attendData;

    /// <summary>The game day whose gifts were shown last. The server repeats the first reply of a day until an upload shows that it has arrived.</summary>
    public DateTime AttendShown;
}
