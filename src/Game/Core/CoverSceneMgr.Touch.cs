using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lights the way of the finger over all scenes, and lets it sign its name.</summary>
public sealed partial class CoverSceneMgr
{
    readonly TouchTrail ptcTouchTrail = new();

    /// <summary>As large as the screen ever gets, with half its pixels: a stroke is as broad as a pen's.</summary>
    readonly DrawPen drawPen = new(570, 780) { Width = 1140, Height = 1560, Active = false };

    /// <summary>Together they lead the signature into the lantern that is held out below.</summary>
    readonly TweenScale twsDrawPen = new() { To = new(0.02f), Duration = 0.5f, Curve = Ease.In };
    readonly TweenPosition twpDrawPen = new() { To = new(0, -328, 0), Duration = 0.5f, Curve = Ease.In };

    /// <summary>Its nib stands where the finger is.</summary>
    readonly Sprite trfSprPen = new() { Width = 96, Height = 96, Pivot = new(0.12f, 0.12f), Active = false, Picture = "img_pen" };

    /// <summary>The finger didn't come down to answer a dialog.</summary>
    bool isWriting;

    /// <summary>Where the pen writes in this frame.</summary>
    public Vector3? Nib => trfSprPen.Active && isWriting && Input.Touch is { Phase: Phase.Began or Phase.Moved } touch ? touch.Position : null;

    /// <summary>Gives the player the pen, or takes it away.</summary>
    public void SetKano(bool bkano) => (trfSprPen.Position, trfSprPen.Active) = (default, bkano);

    /// <summary>An empty sheet, or none.</summary>
    public void ResetDraw(bool benable)
    {
        twsDrawPen.Reset();
        twpDrawPen.Reset();
        drawPen.ResetCanvas();
        drawPen.Active = benable;
    }

    /// <summary>Lifts the signature off the sheet.</summary>
    public void DrawTween()
    {
        twsDrawPen.Replay();
        twpDrawPen.Replay();
    }

    public void DrawEnd() => drawPen.Active = false;

    protected override void OnFrame()
    {
        if (Input.Touch is not { } touch || touch.Phase == Phase.Resting)
            return;
        var isOver = touch.Phase is Phase.Ended or Phase.Cancelled;
        if (touch.Phase == Phase.Began)
            ptcTouchTrail.Begin(touch.Position);
        else
            ptcTouchTrail.Move(touch.Position);
        if (touch.Phase == Phase.Began)
            isWriting = GameUIMgr.curMgr is not { IsDialogOpen: true };
        if (!trfSprPen.Active || !isWriting)
            return;
        trfSprPen.Position = touch.Position;
        if (!isOver)
        {
            drawPen.DrawLine(touch.Position);
            return;
        }
        drawPen.DrawEnd();
        KanoMgr.SKanoPenPressed();
    }
}
