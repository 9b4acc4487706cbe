namespace Game;

/// <summary>A blocked player.</summary>
public class rBlockUserData(int index, string uid, string name) : ListRow
{
    public int iBlockIndex = index;
    public string UserId = uid, PlayerName = name;
}

/// <summary>A chat channel.</summary>
public class rChatChannelData(int index, string name) : ListRow
{
    public int Channel = index;
    public string ChannelName = name;

    /// <summary>The player is in it.</summary>
    public bool IsChosen;
}
