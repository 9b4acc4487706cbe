namespace Game;

/// <summary>The back key and the skip button ask first. What may not be skipped can be left with the game.</summary>
public partial class AdvConnectMgr
{
    bool IsNarrating => stage.goVerticalWin.Active;

    void BackBtnPressed()
    {
        if (bSkip)
            return;
        if (stage.goPpSkip.Active)
        {
            stage.goPpSkip.BtnNoPressed();
            return;
        }
        if (ReinMgr.SIsRein)
            return;
        var isSkippable = IsNarrating || stage.goBtnSkip.Active;
        ShowStory(true);
        stage.goPpSkip.Open(LocalizationText.GetText(isSkippable ? "msg_skip" : "msg_quit"), -1,
            LocalizationText.GetText(isSkippable ? "all_skipdo" : "all_quitdo"), LocalizationText.GetText("all_cancel"), BtnSkipYesPressed, BtnSkipNoPressed);
    }

    /// <summary>Back to what a lesson waits for.</summary>
    void BtnSkipNoPressed()
    {
        if (stage.goSubInput.Active)
            ShowStory(false);
    }

    void BtnSkipYesPressed()
    {
        if (bSkip)
            return;
        if (IsNarrating)
            SkipSynopsis();
        else if (stage.goBtnSkip.Active)
            SkipScenario();
        else
        {
            bSkip = true;
            SingleMgr.Instance.GameFinishWithSave();
        }
    }

    void SkipScenario()
    {
        if (bSkip)
            return;
        bSkip = true;
        HideSubInput();
        ResetInGameRect();
        ResetInGameCover();
        BattleMgr.curMgr?.AllDamZero(false);
        SetInGameCamera("");
        StopSounds();
        GameMgr.curMgr?.SaveCurStageData();
        RecordPreset(isSkipped: true);
        if (!PlayPreset())
            advEngine.End();
        bSkip = false;
    }

    /// <summary>False when there is none, or when the evening turns back: then the scene ends.</summary>
    bool PlayPreset()
    {
        var preset = strPresetScenario;
        strPresetScenario = "";
        return preset != "" && PlayScenario(preset, true, true);
    }

    void SkipSynopsis()
    {
        RecordPreset(isSkipped: false);
        SettingsMgr.SBgmSoundOff();
        SettingsMgr.SBattleSoundOff();
        StopSounds();
        OpenMenu("Quest");
        BGMMgr.Instance.EndScenarioBGM(0);
        Tell(SkipVerticalWin(!PlayPreset()));
    }
}
