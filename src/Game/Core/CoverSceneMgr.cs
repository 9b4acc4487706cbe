using System.Collections;
using Engine;

namespace Game;

/// <summary>Covers the screen during a change between large scenes, and releases the old scene's bundles before the new one is created.</summary>
public sealed partial class CoverSceneMgr : PersistentMgr<CoverSceneMgr>
{
    readonly Cover goCover = new() { Color = Palette.Midnight, Active = false };
    bool bChange, bCoverOffManual;

    public CoverSceneMgr()
    {
        Left = Right = Top = Bottom = 0;
        Add(goCover);
        Add(drawPen);
        Add(trfSprPen);
        Add(ptcTouchTrail);
        drawPen.Attach(twsDrawPen);
        drawPen.Attach(twpDrawPen);
    }

    public bool IsCoverOn() => goCover.Active;

    /// <summary>Covers the screen without a change of the scene, until <see cref="CoverOff"/>. Both do nothing while a change runs.</summary>
    public void CoverOn()
    {
        if (!bChange)
            goCover.Active = true;
    }

    public void CoverOff()
    {
        if (!bChange)
            goCover.Active = false;
    }

    /// <summary>Hides the cover now, or at the end of the running change.</summary>
    public void CoverOffManual()
    {
        if (bChange)
            bCoverOffManual = true;
        else
            goCover.Active = false;
    }

    /// <summary>Changes the scene. Does nothing while another change runs. The new scene hides the cover when it is ready.</summary>
    public void LoadScene(string scenename)
    {
        if (bChange)
            return;
        bChange = true;
        bCoverOffManual = false;
        goCover.Active = true;
        Run(Change(scenename));
    }

    IEnumerator Change(string scenename)
    {
        yield return null; // draws the cover before the work begins
        World.Guard(DataMgr.Instance.UnloadDicAssetsForce); // an exception must not leave the player behind the cover
        yield return Scenes.Load(scenename);
        yield return null; // lets the new scene start
        var isOtherSceneOpen = Scenes.Current != scenename; // a later Scenes.Load has replaced this one, and its scene doesn't hide the cover
        if (bCoverOffManual || isOtherSceneOpen)
            goCover.Active = false;
        bChange = false;
    }
}
