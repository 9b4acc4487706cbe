namespace Game;

public static partial class Global
{
    /// <summary>Files of the content host. Pictures: {0} is the file, {1} the language's prefix. Bundles: {0} is the platform, {1} the file.</summary>
    public const string
        SURL_Localize = "/XAssetBundles/LocalizeData.xml",
        SURL_BanWord = "/BanWord.xml",
        SURL_ImgInfo = "/imginfo.txt",
        SURL_AssetBundle = "/XAssetBundles/{0}/{1}",
        SURL_SubAsset = "/XAssetBundles/{0}/{1}",
        SURL_EventAsset = "/XEvents/{1}{0}",
        SURL_GachaAsset = "/XGachas/{1}{0}",
        SRL_ScenarioAsset = "/X4ScenarioAssetBundles/";

    /// <summary>Lists of the bundles: those that the game needs, those of the special dungeon, and the optional packs.</summary>
    public const string
        INFO_AssetBundle = "assetinfo.txt",
        INFO_SubAssetBundle = "subassetinfo.txt",
        INFO_ConAssetBundle = "conassetinfo.txt";

    /// <summary>Paths below the program's data folder.</summary>
    public const string
        PATH_AssetBundle = "/AssetBundles/{0}.abpk",
        PATH_Events = "/AEvents/{1}{0}",
        PATH_Gachas = "/AGachas/{1}{0}";

    /// <summary>The optional packs.</summary>
    public const int
        DOWN_SKIP = -1, // not used
        DOWN_STOP = 0, // not used
        DOWN_NEED = 1, // pictures
        DOWN_ANI = 2,
        DOWN_VOICE = 3;

    /// <summary>States of an optional pack, see <see cref="AssetPack.UpdateState"/>.</summary>
    public const int
        DOWNLOAD_DONE = -1, // nothing is missing
        DOWNLOAD_SKIPPED = 0, // the player has refused it
        DOWNLOAD_NEED = 1, // it is offered to the player
        DOWNLOAD_INIT = 2; // unknown until the list of its files is read
}
