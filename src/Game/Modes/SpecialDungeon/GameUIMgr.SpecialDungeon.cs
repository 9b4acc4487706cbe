using Engine;

namespace Game;

/// <summary>The special dungeon: its views, results and boxes.</summary>
public partial class GameUIMgr
{
    public Popup goPopupSpDgResult => field ??= Frame("all_result", ClosePopupSpDgResult, 900);
    public Popup goPopupSpDgFail => field ??= Frame("all_fail", ClosePopupSpDgFail, 620);
    public Popup goPopupSpDgHelp => field ??= Place(() => new HelpPage("help_spdg", ClosePopupSpDgHelp, "help_spdgcon1", "help_spdgcon2"));
    public Popup goPopupSpDgDiff => field ??= Frame("all_difficulty", ClosePopupSpDgDiff, 900);
    public Popup goPopupSpDgInfo => field ??= Frame("spdgpp_infotitle", ClosePopupSpDgInfo);
    public Popup goPopupSpDgReset => field ??= Frame("spdg_reset", ClosePopupSpDgReset, 520);
    public Popup goPopupPdr => field ??= Frame("spdg_pandora", ClosePopupPdr);
    public Popup goPopupPdrOpen => field ??= Frame("spdg_pandorabox", ClosePopupPdrOpen, 900);
    public Popup goPanelPandoraEfc => field ??= Place(() =>
    {
        Window boxes = new() { Surface = null, Width = 672, Height = 672 };
        boxes.Attach(shkPandora);
        return boxes;
    });

    public void OpenPopupSpDgResult() => Show(goPopupSpDgResult);

    public void ClosePopupSpDgResult() => Hide(goPopupSpDgResult, then: () =>
    {
        SpDgMgr.SCloseSpDgResult();
        CheckRate();
    });

    public void OpenPopupSpDgFail() => Show(goPopupSpDgFail);
    public void ClosePopupSpDgFail() => Hide(goPopupSpDgFail, then: SpDgMgr.SCloseSpDgResult);

    public void OpenPopupSpDgHelp() => Show(goPopupSpDgHelp);
    public void ClosePopupSpDgHelp() => Hide(goPopupSpDgHelp);
    public void OpenPopupSpDgDiff() => Show(goPopupSpDgDiff);
    public void ClosePopupSpDgDiff() => Hide(goPopupSpDgDiff);
    public void OpenPopupSpDgInfo() => Show(goPopupSpDgInfo);
    public void ClosePopupSpDgInfo() => Hide(goPopupSpDgInfo);
    public void OpenPopupSpDgReset() => Show(goPopupSpDgReset);
    public void ClosePopupSpDgReset() => Hide(goPopupSpDgReset);

    /// <summary>The boxes can be opened as long as the dungeon is.</summary>
    public void OpenPopupPdr()
    {
        if (DataMgr.spDungeon is { ID: >= 0 } dungeon && dungeon.EndAt > TimeUtils.DT_Now && DataMgr.spDgPlayData != null)
            Show(goPopupPdr, then: SpDgMgr.SCheckPdrReInit);
    }

    public void ClosePopupPdr() => Hide(goPopupPdr);
    public void OpenPopupPdrOpen() => Show(goPopupPdrOpen);
    public void ClosePopupPdrOpen() => Hide(goPopupPdrOpen, then: OpenPopupPdr);
    public void ClosePopupPdrOpenOnly() => Hide(goPopupPdrOpen);

    /// <summary>Something inside wants to get out.</summary>
    readonly ObjectShake shkPandora = new();

    public void OpenPanelPandoraEfc()
    {
        goPanelPandoraEfc.Active = true;
        shkPandora.SetShake(4);
    }

    public void ClosePanelPandoraEfc()
    {
        goPanelPandoraEfc.Active = false;
        shkPandora.SetShake(0);
    }

    public void OpenPanelSpDg() => FramedUnlessBusy(() => OpenSpDg(countsBoxes: true));
    public void OpenPanelSpDgForce() => Framed(() => OpenSpDg(countsBoxes: false));

    void OpenSpDg(bool countsBoxes)
    {
        if (DataMgr.spDungeon is not { ID: >= 0 } dungeon || dungeon.EndAt <= TimeUtils.DT_Now)
            return;
        if (SpDgMgr.SIsNewSpDg)
        {
            OpenPopup2Button(LocalizationText.GetText("down_sub"), onYes: SpDgMgr.SDownloadSpAsset);
            return;
        }
        Open(goPanelSpDg);
        BGMMgr.Instance.PlayEVHomeBGM(dungeon.MainBGM, 0, true);
        if (countsBoxes)
            SpDgMgr.SUpdateSpPandoraNum();
        PlayOpeningStory(dungeon.ID, dungeon.OpenScenario);
    }

    /// <summary>Once for each special dungeon; one that can't begin now is tried again at the next opening.</summary>
    static void PlayOpeningStory(int dungeon, string story)
    {
        var seen = $"{dungeon}{story}";
        if (story == "" || Preferences.GetInt(seen) != 0 || !AdvConnectMgr.SPlayScenario(story, true, false))
            return;
        Preferences.SetInt(seen, 1);
        Preferences.Save();
    }

    public void ClosePanelSpDg() => Framed(() => BackToMenu(goPanelSpDg));

    public void OpenPanelSpDgParty() => FramedUnlessBusy(() => (goPanelSpDg.Active, goPanelSpDgParty.Active) = (false, true));

    public void ClosePanelSpDgParty() => Framed(() =>
    {
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDg.Active, goPanelSpDgParty.Active) = (true, false);
    });

    public void OpenPanelSpDgPlay() => FramedUnlessBusy(() =>
    {
        ShowFight(resourceBar.goResReinMid, hasSounds: false);
        SpDgMgr.SCloseOtherCharMenu();
        (goPanelSpDgParty.Active, goPanelSpDgPlay.Active) = (false, true);
    });

    public void ClosePanelSpDgPlay() => Framed(() =>
    {
        goPanelSpDgPlay.Active = false;
        OpenPanelSpDgForce();
        ShowSelection();
    });
}
