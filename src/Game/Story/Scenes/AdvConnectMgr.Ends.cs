using Engine;

namespace Game;

/// <summary>The end of a scene. However it comes, the game goes on, and a lesson counts as known.</summary>
public partial class AdvConnectMgr
{
    /// <summary>The number of the current lesson, which counts as known after a skip or the end.</summary>
    int iPresetTuto = None;

    /// <summary>
    /// Lets the game go on after a scene. The stage begins anew, unless the scene leads to the next world map or a lesson has begun a fight of another mode.
    /// </summary>
    protected override void OnEnded()
    {
        Preferences.Delete(Global.PREFS_Lesson);
        Preferences.Save();
        HideSubInput();
        if (strLastCommand != COM_ReinNextEpisode && GameMgr.curMgr is { Mode: BattleMode.Stage } campaign)
            campaign.RestartBattle();
        if (!Screen.IsOpenCharInfo() && !Screen.IsOpenKano()) // both keep the battle silent
            Screen.RestoreBattleSound();
        GameMgr.curMgr?.ScenarioPlayEnd();
        BGMMgr.Instance.CheckBGM3Sec();
        RecordLesson(isSkipped: false);
        EventMgr.SCheckNotice();
        AttendMgr.SQueueRemaining();
        Input.MarkNewContent(); // a player who turns pages fast may press once more, and would hit what opens now
    }

    protected override void OnSkipped()
    {
        skippedLessons.Add(advEngine.Scenario);
        waitingLessons.Remove(advEngine.Scenario); // a new stage may have asked for it again meanwhile
        HideSubInput();
        ResetInGameRect();
        ResetInGameCover();
        GameMgr.curMgr?.SaveCurStageData();
        if (iPresetTuto != None)
            ShowWhereLessonsAre();
        var countsAsSkipped = !IsNarrating; // a lesson that has come to its narration counts as taught to the end
        RecordLesson(isSkipped: countsAsSkipped);
        if (IsNarrating)
            OpenMenu("Quest"); // the player goes on there
    }

    /// <summary>
    /// Marks the lesson as known. The lesson about relics also marks the one about dungeons, which its script teaches, too. If the lesson about levels is
    /// skipped, the one about errands also counts as known.
    /// </summary>
    void RecordLesson(bool isSkipped)
    {
        var lesson = iPresetTuto;
        var hasSkippedLevels = lesson == (int)Lesson.Levels && isSkipped;
        if (lesson == (int)Lesson.Relics || hasSkippedLevels)
            SaveTutoClear(lesson - 1);
        if (lesson >= 0)
            SaveTutoClear(lesson);
    }
}
