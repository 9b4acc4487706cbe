namespace Game;

sealed partial class PlayerState
{
    public AttendData? attendData;

    /// <summary>The game day whose gifts were shown last. The server repeats a day's news until it knows that the game has received them.</summary>
    public DateTime AttendShown;
}
