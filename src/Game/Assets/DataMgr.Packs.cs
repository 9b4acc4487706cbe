namespace Game;

/// <summary>What can be downloaded beyond what the game needs.</summary>
public partial class DataMgr
{
    public static readonly AssetPack
        conAsset = new(Global.PREFS_ConAsset, list => list.items),
        aniAsset = new(Global.PREFS_AniAsset, list => list.itemsAni),
        voiceAsset = new(Global.PREFS_VoiceAsset, list => list.itemsVoice);

    /// <summary>The bundles of the special dungeon, which fetches them itself.</summary>
    public static ABInfoList? subABList;

    /// <inheritdoc cref="AssetPack.CanDown"/>
    public static int CanDownConAsset() => conAsset.CanDown();
    public static int CanDownAniAsset() => aniAsset.CanDown();
    public static int CanDownVoiceAsset() => voiceAsset.CanDown();

    public static void NotDownConAsset() => conAsset.NotDown();
    public static void NotDownAniAsset() => aniAsset.NotDown();
    public static void NotDownVoiceAsset() => voiceAsset.NotDown();
}
