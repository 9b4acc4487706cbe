using System.Collections;
using Engine;

namespace Game;

/// <summary>Covers the change from one large scene to the next, and frees what the old one held before the new one is made.</summary>
public sealed partial class CoverSceneMgr : LastingMgr<CoverSceneMgr>
{
    readonly Cover goCover = new() { Color = Tone.Midnight, Active = false };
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

    /// <summary>Takes the cover away now, or when the running change ends.</summary>
    public void CoverOffManual()
    {
        if (bChange)
            bCoverOffManual = goCover.Active;
        else
            goCover.Active = false;
    }

    /// <summary>Changes the scene; a second change while one runs is dropped. The new scene takes the cover away when it is ready.</summary>
    public void LoadScene(string scenename)
    {
        if (bChange)
            return;
        (bChange, bCoverOffManual, goCover.Active) = (true, false, true);
        Run(Change(scenename));
    }

    IEnumerator Change(string scenename)
    {
        yield return null; // the cover is drawn before the work begins
        World.Guard(DataMgr.Instance.UnloadDicAssetsForce); // whatever can't be freed, the player must not stay behind the cover
        yield return null;
        var load = Scenes.Load(scenename, hold: true);
        while (load.Progress <= 0.88f)
            yield return null;
        yield return null;
        load.IsHeld = false;
        yield return load;
        yield return null; // the new scene has started, and stands
        if (bCoverOffManual || Scenes.Current != scenename) // another scene came in its place, and knows of no cover
            goCover.Active = false;
        bChange = false;
    }
}
