using System.Numerics;
using Engine;

namespace Game;

/// <summary>The trail of the finger over all scenes, and the pen with which the player signs for a partner.</summary>
public sealed partial class CoverSceneMgr
{
    readonly TouchTrail ptcTouchTrail = new();

    /// <summary>The sheet for the signature: as large as the screen can get, at half the resolution, which gives lines of a pen's width.</summary>
    readonly DrawPen drawPen = new(570, 780) { Width = 1140, Height = 1560, Active = false };

    /// <summary>Together they shrink the finished signature and move it into the lantern that the player holds out.</summary>
    readonly TweenScale twsDrawPen = new() { To = new(0.02f), Duration = 0.5f, Curve = Ease.In };
    readonly TweenPosition twpDrawPen = new() { To = new(0, -328, 0), Duration = 0.5f, Curve = Ease.In };

    /// <summary>The picture of the pen. Its tip is at the finger.</summary>
    readonly Sprite trfSprPen = new() { Width = 96, Height = 96, Pivot = new(0.12f, 0.12f), Active = false, Picture = "img_pen" };

    /// <summary>False while a touch belongs to a dialog.</summary>
    bool isWriting;

    /// <summary>The position at which the pen writes in this frame; null when it doesn't.</summary>
    public Vector3? PenPosition
    {
        get
        {
            var isPenInHand = trfSprPen.Active && isWriting;
            return isPenInHand && Input.Touch is { Phase: Phase.Began or Phase.Moved } touch ? touch.Position : null;
        }
    }

    /// <summary>Shows or hides the pen.</summary>
    public void SetKano(bool bkano) => (trfSprPen.Position, trfSprPen.Active) = (default, bkano);

    /// <summary>Clears the sheet, and shows or hides it.</summary>
    public void ResetDraw(bool benable)
    {
        twsDrawPen.Reset();
        twpDrawPen.Reset();
        drawPen.ResetCanvas();
        drawPen.Active = benable;
    }

    /// <summary>Starts the movement of the finished signature.</summary>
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
        if (touch.Phase == Phase.Began)
        {
            ptcTouchTrail.Begin(touch.Position);
            isWriting = GameUIMgr.curMgr is not { IsDialogOpen: true };
        }
        else
            ptcTouchTrail.Move(touch.Position);
        if (!trfSprPen.Active || !isWriting)
            return;
        trfSprPen.Position = touch.Position;
        if (touch.Phase is Phase.Ended or Phase.Cancelled)
        {
            drawPen.DrawEnd(); // ends the line
            KanoMgr.SKanoPenPressed(); // tells the ceremony that the pen was lifted
        }
        else
            drawPen.DrawLine(touch.Position);
    }
}
