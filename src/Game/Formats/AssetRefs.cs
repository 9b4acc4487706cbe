using Engine;

namespace Game;

/// <summary>A bundle in a cache.</summary>
public class KVAssetRef
{
    /// <summary>Absent when its file was missing.</summary>
    public Bundle? assetBundle;
    /// <summary>Its users now, and how many sweeps in a row found none.</summary>
    public int iRef, iCheck;
}

/// <summary>A large portrait, which has a cache of its own.</summary>
public class KVAssetIllustRef : KVAssetRef;

/// <summary>A character's voice with the number of its clips by kind.</summary>
public class KVAssetVoiceRef : KVAssetRef
{
    public int iBattle, iKano, iIndexAngry, iIndexShy, iIndexSmile;

    /// <summary>The name of a clip begins with its kind.</summary>
    public void Count(IReadOnlyCollection<string> clips)
    {
        int Of(string kind) => clips.Count(clip => clip.StartsWith(kind, StringComparison.Ordinal));
        (iBattle, iKano) = (Of("battle"), Of("kano"));
        (iIndexAngry, iIndexShy, iIndexSmile) = (Of("homez"), Of("homet"), Of("homew"));
    }
}
