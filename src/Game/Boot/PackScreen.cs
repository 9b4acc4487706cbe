using System.Collections;

namespace Game;

/// <summary>Base of the scenes that offer the optional packs and download them before the game opens.</summary>
public abstract class PackScreen : BootScreen
{
    /// <summary>In the order in which they are offered. Each choice includes the packs before it.</summary>
    static readonly AssetPack[] Packs = [DataMgr.conAsset, DataMgr.aniAsset, DataMgr.voiceAsset];

    protected readonly TipsPanel goPanelTips = new();
    protected readonly PackWindow goPpDataDown;

    /// <summary>Number of packs that the player has chosen; 0 while the question is open, -1 if he has declined.</summary>
    protected int iDownload;

    protected PackScreen()
    {
        content.Add(goPanelTips);
        goPpDataDown = popups.Add(new PackWindow { OnAccept = CloseDataDown, OnDecline = CloseDataDownNotDown });
    }

    /// <param name="states">The results of <see cref="AssetPack.UpdateState"/> for each pack.</param>
    protected abstract bool AsksPlayer(int[] states);

    protected virtual bool OffersFirstAlone => false;

    protected virtual float ErrorPause => 15;

    /// <summary>The list of the packs. A scene can begin to load it before it is needed.</summary>
    protected HostRecord<ABInfoListCon> PackList
        => field ??= new(Downloads.AddressOf(Global.INFO_ConAssetBundle)) { ErrorPause = ErrorPause };

    protected virtual IEnumerator ShowTips() => goPanelTips.ShowTips();

    /// <summary>The section of the progress bar that the downloads fill.</summary>
    protected virtual (float From, float To) DownloadPart => (0, 1);

    /// <summary>Called when the player declines the packs.</summary>
    protected abstract void CloseDataDownNotDown();

    /// <summary>True when the pictures of the home screen are no longer being downloaded.</summary>
    protected virtual bool IsHomeDownloaded => true;

    /// <summary>Called when the content host has no packs, or none yet.</summary>
    protected virtual void OnPacksMissing() { }

    /// <summary>Called when the player accepts some or all packs.</summary>
    void CloseDataDown()
    {
        iDownload = goPpDataDown.ChosenCount;
        goPpDataDown.Active = false;
    }

    /// <summary>Offers the optional packs, and downloads those that the player chooses.</summary>
    protected IEnumerator SaveConAssetBundleOnDisk()
    {
        StatusKey = "loading_asset";
        var list = PackList;
        yield return list.Load();
        var hasPacks = list.Text != "";
        if (hasPacks && list.Record == null)
        {
            Fail(HostText.FailureMessage);
            yield break;
        }
        foreach (var pack in Packs)
            pack.FindMissing(list.Record);
        if (!hasPacks)
            OnPacksMissing();
        else
        {
            StatusKey = "loading_assetcheck";
            var states = Array.ConvertAll(Packs, pack => pack.UpdateState());
            if (AsksPlayer(states))
                yield return AskAndDownload();
        }
        if (bError)
            yield break;
        if (IsHomeDownloaded)
            PreloadHome(); // in the background, while the bar fills
        yield return FillBar(DownloadPart.To);
    }

    IEnumerator AskAndDownload()
    {
        iDownload = 0;
        var sizes = Array.ConvertAll(Packs, pack => pack.Size);
        sizes[^1] += DataMgr.MissingSubAsset.Sum(file => file.Size); // the choice of all packs includes the files of the special dungeon
        var isDevelopment = AsteriskCode.IsRedirect; // developers mostly need no more than the first pack
        var chosenCount = OffersFirstAlone && isDevelopment ? 1 : Packs.Length;
        goPpDataDown.Open(sizes, OffersFirstAlone, chosenCount);
        if (!goPanelTips.Active)
            Run(ShowTips());
        while (goPpDataDown.Active)
            yield return null;
        var hasDeclined = iDownload <= 0;
        if (hasDeclined)
            yield break;

        foreach (var refused in Packs[iDownload..])
            refused.Refuse();
        var chosen = Packs[..iDownload];
        ABInfo[] specialDungeon = iDownload == Packs.Length ? DataMgr.MissingSubAsset : [];
        BundleDownloader download = new([.. chosen.SelectMany(pack => pack.Missing!), .. specialDungeon]) { FaultKey = "error_down_resfail" };
        var routine = Run(download.Run(this));
        while (!routine.IsDone)
        {
            ShowDownload(download, DownloadPart);
            yield return null;
        }
        FailIfFaulty(download);
        if (download.Fault != null)
            yield break;
        foreach (var pack in chosen)
            pack.MarkComplete();
        DataMgr.Instance.ReInitAssetVoice();
    }

    /// <param name="part">The section of the progress bar that it fills.</param>
    protected void ShowDownload(BundleDownloader download, (float From, float To) part)
    {
        StatusText = LocalizationText.GetText("loading_assetdownbyte", download.Received / 1024, download.Size / 1024, StringMgr.TranslateSize(StringMgr.FileSizeF1(download.Speed)));
        var size = Math.Max(1, download.Size); // never divides by 0
        var share = Math.Min(1, (float)download.Received / size);
        fProgress = part.From + (part.To - part.From) * share;
        lblLoading.Text = StringMgr.Fill("{0:#,0.0%}", fProgress); // with a decimal, so that also a slow download is seen to move
    }
}
