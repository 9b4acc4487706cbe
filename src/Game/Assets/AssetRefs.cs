namespace Game;

/// <summary>A bundle in an <see cref="AssetCache"/>.</summary>
public class KVAssetRef
{
    /// <summary>Null while its file is missing.</summary>
    public OpenBundle? assetBundle;

    /// <summary>Number of users.</summary>
    public int iRef;

    /// <summary>Number of sweeps in a row that found no user.</summary>
    public int iCheck;
}
