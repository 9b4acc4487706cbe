namespace Game;

/// <summary>A bundle in a cache.</summary>
public class KVAssetRef
{
    /// <summary>Absent when its file was missing.</summary>
    public OpenBundle? assetBundle;

    /// <summary>Its users now, and how many sweeps in a row found none.</summary>
    public int iRef, iCheck;
}
