using System.Collections;
using Engine;

namespace Game;

/// <summary>What nobody says fills the screen, page by page. Only Japanese also adds line to line.</summary>
public partial class AdvConnectMgr
{
    static readonly Wait VeilStep = new WaitForRealSeconds(0.025f), SoundStep = new WaitForRealSeconds(0.1f);

    /// <summary>A page that comes before the last one has faded takes its place.</summary>
    Routine? telling;

    NarrationView Page => stage.goVerticalWin;

    void Tell(IEnumerator steps)
    {
        telling?.Stop();
        bSkip = false; // it may have been a skip
        telling = Run(steps);
    }

    /// <param name="mode">"Line" puts a new line below those that are there, "Add" goes on in the same one; anything else is a page.</param>
    /// <param name="lines">How many there will be, so that the first ones stand where they stay.</param>
    /// <param name="label">A sound after which the page turns.</param>
    IEnumerator ShowVerticalWin(string text, string mode, int lines, string label)
    {
        Page.IsUpright = advEngine.Language == "Japanese";
        switch (Page.IsUpright ? mode : "")
        {
            case "Add":
                Page.Text = Padded(Page.Text + text, lines);
                break;
            case "Line":
                var kept = lines > 1 ? string.Join('\n', Page.Text.Split('\n').Where(line => line != "")) : "";
                Page.Text = Padded($"{kept}\n{text}", lines);
                for (var seen = 0f; seen <= 1; seen += 0.1f)
                {
                    Page.Fresh = seen;
                    yield return VeilStep;
                }
                break;
            default:
                if (Page.Active)
                    yield return Veil(1);
                (Page.Active, Page.Dark) = (true, 1);
                Page.Text = Padded(text, lines);
                yield return Veil(0);
                break;
        }
        if (label == "")
            yield break;
        while (advEngine.IsSounding(label))
            yield return SoundStep;
        advEngine.TurnPage();
    }

    static string Padded(string text, int lines) => text + new string('\n', Math.Max(0, lines - 1 - text.Count('\n')));

    IEnumerator Veil(float goal)
    {
        while (Page.Dark != goal)
        {
            Page.Dark = Math.Clamp(Page.Dark + (goal > Page.Dark ? 0.1f : -0.1f), 0, 1);
            yield return VeilStep;
        }
    }

    IEnumerator HideVerticalWin()
    {
        yield return Veil(1);
        Page.Active = false;
        advEngine.GoOn();
    }

    /// <param name="ends">Nothing follows: the scene is over.</param>
    IEnumerator SkipVerticalWin(bool ends)
    {
        bSkip = true;
        yield return Veil(1);
        Page.Active = false;
        if (ends)
            advEngine.End();
        bSkip = false;
    }
}
