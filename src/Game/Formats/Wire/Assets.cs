namespace Game;

/// <summary>A file of the content host. It is fetched again when its version text changes.</summary>
public class ABInfo
{
    /// <summary>Of a picture: 1 for those of the summons.</summary>
    public int Type;
    /// <summary>May name folders before a "/".</summary>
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

/// <summary>Whether the law asks for a consent to advertisements.</summary>
public class EEAConfirm
{
    public bool is_request_in_eea_or_unknown;
}
