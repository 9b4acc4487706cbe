namespace Game;

/// <summary>A file of the content host. The game downloads it again when <see cref="HashVersion"/> changes.</summary>
public class ABInfo
{
    /// <summary>For pictures only: 1 for those of the summons.</summary>
    public int Type;
    /// <summary>The file name, with folders before it where it has any.</summary>
    public string Name = "";
    public string HashVersion = "";
    public long Size;
}

public class ABInfoList
{
    public int AssetVersion;
    public ABInfo[] items = [];
}

/// <summary>The optional packs: content, animations and voices.</summary>
public class ABInfoListCon : ABInfoList
{
    public ABInfo[] itemsAni = [], itemsVoice = [];
}

/// <summary>Whether the player's region requires consent to advertisements.</summary>
public class EEAConfirm
{
    public bool is_request_in_eea_or_unknown;
}
