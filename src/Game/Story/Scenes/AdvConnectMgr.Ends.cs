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
        EndStep();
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
        EndStep();
        ResetInGameRect();
        ResetInGameCover();
        GameMgr.curMgr?.SaveCurStageData();
        if (iPresetTuto != None)
            Run(ShowWhereLessonsAreAfterPopups());
        RecordLesson(isSkipped: !IsNarrating); // a lesson narrates only on its last page, so the player has seen it all
        if (IsNarrating)
            OpenMenu("Quest"); // after narration the player goes on at the errands, in stories as well as in lessons
    }

    /// <summary>Marks the current lesson as known, and another one that belongs to it.</summary>
    void RecordLesson(bool isSkipped)
    {
        var lesson = iPresetTuto;
        if (lesson == (int)Lesson.Relics)
            SaveTutoClear((int)Lesson.Dungeons); // one script teaches both
        // The script of the errands leads on to the levels. So a player who skips the levels isn't taught the errands either.
        if (lesson == (int)Lesson.Levels && isSkipped)
            SaveTutoClear((int)Lesson.Errands);
        if (lesson >= 0)
            SaveTutoClear(lesson);
    }
}
