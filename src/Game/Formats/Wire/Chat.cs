namespace Game;

/// <summary>A chat message with its sender.</summary>
public class ChatInfo
{
    public string PlayerName = "", Text = "";
    public int OperatorLevel;
}

/// <summary>The sender of a chat line, stored in the line itself.</summary>
public class ChatUser
{
    public string UserId = "", PlayerName = "";
    public int OperatorLevel;
}

public class BlockUser
{
    public string UserId = "", PlayerName = "";
}

/// <summary>The blocked players, stored on the device.</summary>
public class BlockUsers
{
    public BlockUser[] items = [];

    public BlockUsers() { }

    public BlockUsers(IReadOnlyDictionary<string, string> names)
        => items = [.. names.Select(user => new BlockUser { UserId = user.Key, PlayerName = user.Value })];
}
