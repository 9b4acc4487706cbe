namespace Game;

/// <summary>The optional downloads.</summary>
public partial class DataMgr
{
    /// <summary>The packs of content, of animations and of voices.</summary>
    public static readonly AssetPack
        conAsset = new(Global.PREFS_ConAsset, list => list.items),
        aniAsset = new(Global.PREFS_AniAsset, list => list.itemsAni),
        voiceAsset = new(Global.PREFS_VoiceAsset, list => list.itemsVoice);

    /// <summary>
    /// The bundles of the special dungeon. A start of the game downloads them if the player has all optional packs. Otherwise the dungeon offers them
    /// when it is opened.
    /// </summary>
    public static ABInfoList? subABList;

    public static ABInfo[] MissingSubAsset => Downloads.Missing(subABList?.items ?? []);

    public static bool WantsAllPacks => conAsset.IsWanted && aniAsset.IsWanted && voiceAsset.IsWanted;

    public static int CanDownConAsset() => conAsset.UpdateState();
    public static int CanDownAniAsset() => aniAsset.UpdateState();
    public static int CanDownVoiceAsset() => voiceAsset.UpdateState();

    public static void NotDownConAsset() => conAsset.Refuse();
    public static void NotDownAniAsset() => aniAsset.Refuse();
    public static void NotDownVoiceAsset() => voiceAsset.Refuse();
}
