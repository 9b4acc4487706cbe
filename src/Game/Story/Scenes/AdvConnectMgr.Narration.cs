using System.Collections;
using Engine;

namespace Game;

/// <summary>What nobody says fills the screen, and its sound may turn the page.</summary>
public partial class AdvConnectMgr
{
    static readonly Wait SoundStep = new WaitForRealSeconds(0.1f);

    /// <summary>A page that comes before the last one has faded takes its place.</summary>
    Routine? telling;

    NarrationView Page => stage.goVerticalWin;

    void Tell(IEnumerator steps)
    {
        telling?.Stop();
        bSkip = false; // it may have been a skip
        telling = Run(steps);
    }

    /// <param name="label">A sound after which the page turns.</param>
    IEnumerator ShowVerticalWin(string text, string mode, int lines, string label)
    {
        Page.IsUpright = advEngine.Language == "Japanese";
        yield return Page.Show(text, mode, lines);
        if (label == "")
            yield break;
        while (advEngine.IsSounding(label))
            yield return SoundStep;
        advEngine.TurnPage();
    }

    IEnumerator HideVerticalWin()
    {
        yield return Page.Hide();
        advEngine.GoOn();
    }

    /// <param name="ends">Nothing follows: the scene is over.</param>
    IEnumerator SkipVerticalWin(bool ends)
    {
        bSkip = true;
        yield return Page.Hide();
        if (ends)
            advEngine.End();
        bSkip = false;
    }
}
