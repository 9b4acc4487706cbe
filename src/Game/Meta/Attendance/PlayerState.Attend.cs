namespace Game;

sealed partial class PlayerState
{
    /// <summary>The save file's row of the game day on which attendance was last checked; null before the first check.</summary>
    public AttendData? attendData;

    /// <summary>
    /// The game day whose gifts were shown last, so that they aren't shown twice: the server repeats the first reply of a day until the next upload proves
    /// that the game has received it.
    /// </summary>
    public DateTime AttendShown;
}
