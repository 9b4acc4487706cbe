using System.Collections;

namespace Game;

/// <summary>Downloads new pictures of events and summons while the game runs.</summary>
public sealed partial class DataPassManager
{
    bool bRenewingImg;

    /// <summary>True to rebuild the whole summon screen after the download, not only its pictures.</summary>
    bool bRenewGacha;

    public bool IsRenewingImg() => bRenewingImg;

    /// <summary>Renews the pictures in the background when the server announces new ones.</summary>
    public void RenewImage()
    {
        if (!bRenewingImg)
            RenewImg(bcover: false, reinitgacha: false);
    }

    /// <summary>Not used: renews the pictures for a summon screen whose summons have changed.</summary>
    public void RenewImageGacha()
    {
        if (bRenewingImg)
            bRenewGacha = true;
        else
            RenewImg(bcover: true, reinitgacha: true);
    }

    void RenewImg(bool bcover, bool reinitgacha)
    {
        bRenewingImg = true;
        bRenewGacha = reinitgacha;
        var hold = bcover ? CoverMgr.TakeHold() : default;
        Run(LoadPictures(hold));
    }

    IEnumerator LoadPictures(CoverMgr.Hold hold)
    {
        try
        {
            HostRecord<ABInfoList> list = new(Global.PRE_URL_ASSET + Global.SURL_ImgInfo);
            yield return list.Load();
            if (list.Text == "")
                yield break; // the host has no list yet: the next call tries again
            var pictures = list.Record;
            if (pictures == null)
            {
                Dialogs.Show(HostText.FailureMessage, action: SingleMgr.Instance.GameFinishOnly); // an unreadable list ends the game
                yield break;
            }
            var missing = Downloads.MissingPictures(pictures.items);
            PictureDownloader downloader = new(missing);
            yield return downloader.Run(this);
            if (downloader.Fault is { } fault)
            {
                Action? quit = fault.IsLocal ? SingleMgr.Instance.GameFinishOnly : null; // without disk space the game can't go on
                Dialogs.Show(fault.Text, fault.ButtonText, action: quit);
                yield break;
            }
            if (missing.Length > 0)
                ShowPictures();
            TimeUtils.bRenewImg = false;
        }
        finally
        {
            bRenewingImg = bRenewGacha = false;
            hold.Release();
        }
    }

    void ShowPictures()
    {
        if (bRenewGacha)
            CharMgr.SSetGacha(renewed: true);
        else
            CharMgr.SReInitGachaImg();
        EventMgr.SReInitImg();
    }
}
