namespace Game;

/// <summary>A bundle in an <see cref="AssetCache"/>.</summary>
public class KVAssetRef
{
    /// <summary>Null while its file is missing.</summary>
    public OpenBundle? assetBundle;

    /// <summary>Number of users, and of sweeps in a row that found none.</summary>
    public int iRef, iCheck;
}
