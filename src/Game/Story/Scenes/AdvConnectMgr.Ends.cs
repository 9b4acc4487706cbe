using Engine;

namespace Game;

/// <summary>The ends of a scene: its own, a skip, the back key, and a script that gives the game back.</summary>
public partial class AdvConnectMgr
{
    const int None = -1;

    /// <summary>A skip is being carried out.</summary>
    bool bSkip;

    string strPresetScenario = "";
    int iPresetTuto = None;

    /// <summary>Called by the player, whatever ended the scenario.</summary>
    public void OnEndScenario()
    {
        Log.Message("OnEndScenario");
        IsPlaying = false;
        Preferences.Delete(Global.PREFS_Lesson);
        stage.End();
        StopSounds();
        (stage.goBtnSkip.Active, stage.goPpSkip.Active, stage.goSubCover.Active) = (false, false, false);
        HideSubInput();
        ResetInGameRect();
        GiveBack();
        BGMMgr.Instance.CheckBGM3Sec();
        RecordPreset(isSkipped: false);
        EventMgr.SCheckNotice();
    }

    void ReturnToGame()
    {
        Log.Message("Return to Game");
        advEngine.End();
    }

    /// <summary>Screen, field and sounds are the game's again.</summary>
    void GiveBack()
    {
        ShowStory(false);
        if (strLastCommand != COM_ReinNextEpisode)
            GameMgr.curMgr?.RestartBattle();
        if (Screen.IsNotIndex() && !Screen.IsOpenCharInfo() && !Screen.IsOpenKano())
            SettingsMgr.SBattleSoundOn();
        SettingsMgr.SBgmSoundOn();
        GameMgr.curMgr?.ScenarioPlayEnd();
        BGMMgr.Instance.EndScenarioBGM(0);
    }

    void StopSounds() => advEngine.StopSounds(Fade);

    /// <summary>The last lesson has opened the dungeons first, which count as one of their own.</summary>
    void RecordPreset(bool isSkipped)
    {
        var lesson = iPresetTuto;
        if (lesson == 6 || lesson == 2 && isSkipped)
            SaveTutoClear(lesson - 1);
        if (lesson >= 0)
            SaveTutoClear(lesson);
    }
}
