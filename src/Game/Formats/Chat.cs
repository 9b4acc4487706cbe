namespace Game;

public class rBlockUserData(int index, string uid, string name) : ListRow
{
    public int iBlockIndex = index;
    public string UserId = uid, PlayerName = name;
}

public class rChatChannelData(int index, string name) : ListRow
{
    public int Channel = index;
    public string ChannelName = name;

    /// <summary>True for the channel that the player is in.</summary>
    public bool IsChosen;
}
