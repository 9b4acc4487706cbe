namespace Game;

/// <summary>What can be downloaded beyond what the game needs.</summary>
public partial class DataMgr
{
    public static readonly AssetPack
        conAsset = new(Global.PREFS_ConAsset, list => list.items),
        aniAsset = new(Global.PREFS_AniAsset, list => list.itemsAni),
        voiceAsset = new(Global.PREFS_VoiceAsset, list => list.itemsVoice);

    /// <summary>The bundles of the special dungeon, which offers them at its door to who hasn't taken everything.</summary>
    public static ABInfoList? subABList;

    public static ABInfo[] MissingSubAsset => Downloads.Missing(subABList?.items ?? []);

    /// <summary>The player chose everything.</summary>
    public static bool WantsAll => conAsset.IsWanted && aniAsset.IsWanted && voiceAsset.IsWanted;

    /// <inheritdoc cref="AssetPack.CanDown"/>
    public static int CanDownConAsset() => conAsset.CanDown();
    public static int CanDownAniAsset() => aniAsset.CanDown();
    public static int CanDownVoiceAsset() => voiceAsset.CanDown();

    public static void NotDownConAsset() => conAsset.NotDown();
    public static void NotDownAniAsset() => aniAsset.NotDown();
    public static void NotDownVoiceAsset() => voiceAsset.NotDown();
}
