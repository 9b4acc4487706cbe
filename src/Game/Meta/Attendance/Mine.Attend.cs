namespace Game;

sealed partial class Mine
{
    public AttendData? attendData;

    /// <summary>The game day whose gifts were shown last: the server tells a day again while it doesn't know that its news has arrived.</summary>
    public DateTime AttendShown;
}
