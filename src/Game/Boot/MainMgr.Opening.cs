using System.Collections;
using Engine;

namespace Game;

/// <summary>The downloads that the game needs, and how long the start waits for them.</summary>
public sealed partial class MainMgr
{
    /// <summary>Maximum seconds to wait for the stories. Then the game opens without them.</summary>
    const float StoryTime = 35;

    /// <summary>Maximum seconds to wait for the required files. Then the game opens without them.</summary>
    const float AssetTime = 20;

    /// <summary>True when all required files are on this device.</summary>
    bool bAssetDownload;

    /// <summary>Where the download of the required files begins on the progress bar: further on if they had to be made first.</summary>
    float downloadFrom;

    protected override bool IsHomeDownloaded => bAssetDownload;

    BundleDownloader? requiredDownload;

    /// <summary>Downloads the required files. Runs in parallel with the loading; only the last step waits for it.</summary>
    IEnumerator SaveAssetBundleOnDisk()
    {
        HostRecord<ABInfoList> list = new(Downloads.AddressOf(Global.INFO_AssetBundle)),
            specialDungeon = new(Downloads.AddressOf(Global.INFO_SubAssetBundle));
        yield return list.Load();
        yield return specialDungeon.Load();
        if (list.Text == "")
            yield break; // the content host is still being set up: the game opens with the files it has
        var isSpecialDungeonUnreadable = specialDungeon is { Record: null, Text: not "" }; // an empty text means that its files aren't made yet
        if (list.Record == null || isSpecialDungeonUnreadable)
        {
            Fail(HostText.FailureMessage);
            yield break;
        }
        DataMgr.subABList = specialDungeon.Record;
        ABInfo[] specialDungeonFiles = DataMgr.WantsAllPacks ? DataMgr.MissingSubAsset : [];
        requiredDownload = new([.. Downloads.Missing(list.Record.items), .. specialDungeonFiles]);
        yield return requiredDownload.Run(this);
        FailIfFaulty(requiredDownload);
        bAssetDownload = requiredDownload.Fault == null;
        DataMgr.Instance.PreloadScreenIcons(); // only now, as the download may have replaced them
    }

    /// <summary>The list of the pictures of events and summons.</summary>
    HostRecord<ABInfoList> PictureList => field ??= new(Global.PRE_URL_ASSET + Global.SURL_ImgInfo);

    IEnumerator SaveImgOnDisk()
    {
        var list = PictureList;
        yield return list.Load();
        if (list.Text == "")
            yield break;
        var pictures = list.Record;
        if (pictures == null)
        {
            Fail(HostText.FailureMessage);
            yield break;
        }
        PictureDownloader download = new(Downloads.MissingPictures(pictures.items));
        var routine = Run(download.Run(this));
        while (!routine.IsDone)
        {
            fProgress = 0.8f + 0.2f * download.Progress;
            yield return null;
        }
        FailIfFaulty(download);
        if (download.Fault == null)
            Run(ReadEventPictures());
    }

    /// <summary>Reads the pictures of all events, one in a frame. Otherwise the first frame of the game would read them together.</summary>
    static IEnumerator ReadEventPictures()
    {
        foreach (var picture in DataMgr.eventDatas.SelectMany(eventData => new[] { eventData.SmallPath, eventData.Path }))
        {
            DataMgr.Instance.GetEventImgLocalize(picture, brefresh: false);
            yield return null;
        }
    }

    /// <summary>Doesn't ask again for packs that the player has declined.</summary>
    protected override bool AsksPlayer(int[] states) => states.Any(state => state is not (Global.DOWNLOAD_DONE or Global.DOWNLOAD_SKIPPED));
    protected override bool OffersFirstAlone => true;

    /// <summary>Downloads the packs in the background once the content host has them, so the player needn't come back for them.</summary>
    protected override void OnPacksMissing()
    {
        if (Global.HasOwnServer)
            SingleMgr.Instance.Run(LatePacks.DownloadAll());
    }

    /// <summary>Shows the tips after the story, which would cover them. The extra second avoids a short flash of tips if the game opens at once.</summary>
    protected override IEnumerator ShowTips()
    {
        while (advConnectMgr.IsPlaying)
            yield return null;
        yield return new WaitForRealSeconds(1);
        yield return base.ShowTips();
    }

    static bool AreStoriesDownloaded => MainAdvConnectMgr.B_Download;

    protected override IEnumerator AwaitDownloads()
    {
        yield return WaitForDownload(() => AreStoriesDownloaded, StoryTime, "error_down_scenario");
        yield return WaitForDownload(() => bAssetDownload, AssetTime, "error_down_asset");
        var isBackOnNewDevice = bNewLogin && DataMgr.playData.StageBest > 1; // such a player needn't wait for the end of the story
        var waitsForStory = AreStoriesDownloaded && !isBackOnNewDevice;
        if (waitsForStory)
        {
            if (advConnectMgr.IsPlaying)
                goGroupLoading.Active = false; // a full bar below the story would look as if the game hung
            yield return advConnectMgr.WaitForEnd(); // downloads can be faster than a new player reads
        }
        var isStoryDone = AreStoriesDownloaded || isBackOnNewDevice; // otherwise the next start plays it again
        if (isStoryDone)
            Preferences.Delete(Global.PREFS_Opening);
    }

    /// <param name="key">Key of the message when the download takes too long. The game then opens without it.</param>
    IEnumerator WaitForDownload(Func<bool> isComplete, float seconds, string key)
    {
        if (isComplete())
            yield break;
        AnalyticsMgr.EventDelayAssetDown();
        var end = Clock.RealTime + seconds;
        while (!isComplete() && !bError && Clock.RealTime < end)
        {
            var areFilesBeingMade = requiredDownload == null && Downloads.MadeShare < 1;
            if (areFilesBeingMade)
            {
                end = Clock.RealTime + seconds; // the time counts only once there is something to download
                ShowMaking();
            }
            if (requiredDownload is { Progress: < 1 })
                ShowDownload(requiredDownload, (downloadFrom, 1));
            yield return null;
        }
        if (isComplete() || bError)
            yield break;
        OpenPopup1Button(LocalizationText.GetText(key));
        yield return new WaitForRealSeconds(2); // to read the message
    }

    /// <summary>Shows how many files are made. Called in each frame, because the bar is only updated when <see cref="BootScreen.fProgress"/> is set.</summary>
    void ShowMaking()
    {
        StatusKey = "open_first";
        fProgress = MakingPart; // the bar shows MakingPart * Downloads.MadeShare
        downloadFrom = MakingPart;
    }
}
