using System.Collections;
using Engine;

namespace Game;

/// <summary>Narration, which fills the screen, and the skipping of scenes. The back key and the skip button ask first.</summary>
public abstract partial class StoryBridge
{
    static readonly Wait SoundCheckInterval = new WaitForRealSeconds(0.1f);

    /// <summary>The routine that shows or hides a page of narration. The next one stops it, even if the page is still fading.</summary>
    Routine? pageRoutine;

    /// <summary>The scene that plays when this one is skipped; "" for none.</summary>
    string strPresetScenario = "";

    /// <summary>Whether a skip is being carried out. Another press on the skip button or the back key does nothing then.</summary>
    bool bSkip;

    NarrationView Page => stage.goVerticalWin;

    protected bool IsNarrating => Page.Active;

    /// <summary>Whether a page of narration is still fading, or waits for its sound to end.</summary>
    protected bool IsPageRunning => pageRoutine is { IsDone: false };

    static void Narrate(StoryBridge bridge, StoryLine line)
        => bridge.RunPage(bridge.ShowVerticalWin(line.Text, mode: line.Cell(2), lines: line.CellInt(3, missing: 1), label: line.Cell(4)));

    void RunPage(IEnumerator steps)
    {
        pageRoutine?.Stop();
        bSkip = false; // the routine that was stopped may have been a skip
        pageRoutine = Run(steps);
    }

    /// <inheritdoc cref="NarrationView.Show"/>
    /// <param name="label">A sound after which the page turns; "" for none.</param>
    IEnumerator ShowVerticalWin(string text, string mode, int lines, string label)
    {
        Page.IsUpright = advEngine.Language == "Japanese";
        yield return Page.Show(text, mode, lines);
        if (label == "")
            yield break;
        while (advEngine.IsSounding(label))
            yield return SoundCheckInterval;
        advEngine.TurnPage();
    }

    IEnumerator HideVerticalWin()
    {
        yield return Page.Hide();
        advEngine.GoOn();
    }

    /// <param name="ends">The scene is over, as no other one follows.</param>
    IEnumerator SkipVerticalWin(bool ends)
    {
        bSkip = true;
        yield return Page.Hide();
        if (ends)
            advEngine.End();
        bSkip = false;
    }

    /// <summary>Asks whether to skip the scene, or takes the question back.</summary>
    public void BackBtnPressed()
    {
        if (bSkip)
            return;
        if (stage.goPpSkip.Active)
            stage.goPpSkip.BtnNoPressed();
        else if (!ReinMgr.SIsRein)
        {
            ShowStory(on: true); // a lesson may have hidden it
            stage.goPpSkip.Open(LocalizationText.GetText("msg_skip"), icon: -1,
                stryes: LocalizationText.GetText("all_skipdo"), strno: LocalizationText.GetText("all_cancel"),
                actionyes: SkipScenario, actionno: BtnSkipNoPressed);
        }
    }

    /// <summary>Returns to the game below, if a lesson waits for the player there.</summary>
    void BtnSkipNoPressed()
    {
        if (IsPlayersTurn)
            ShowStory(on: false);
    }

    /// <summary>Whether the scene waits for something that the player does or sees in the game below.</summary>
    protected virtual bool IsPlayersTurn => false;

    protected void SkipScenario()
    {
        if (bSkip)
            return;
        bSkip = true;
        LeaveScene();
        var hasNext = PlayPresetScene();
        bSkip = false;
        if (IsNarrating)
            RunPage(SkipVerticalWin(ends: !hasNext)); // goes on with the skip until the page has faded out
        else if (!hasNext)
            advEngine.End();
    }

    void LeaveScene()
    {
        Battle?.AllDamZero(false);
        Battle?.MoveCamForce(0); // lets the camera follow the fighting again
        advEngine.StopSounds(FadeSeconds);
        OnSkipped();
    }

    /// <summary>Plays the scene that follows a skip.</summary>
    /// <returns>Whether one has begun.</returns>
    bool PlayPresetScene()
    {
        var next = strPresetScenario;
        strPresetScenario = "";
        if (next == "")
            return false;
        return PlayScenario(next, bforce: true, bclosepopup: IsLesson);
    }

    /// <summary>Runs when the player skips a scene, to remove what it has left on the screen.</summary>
    protected virtual void OnSkipped() { }
}
