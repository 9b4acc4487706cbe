using System.Numerics;
using Engine;
using SkiaSharp;

namespace Game;

/// <summary>Shows where to press. All else is dark and can't be pressed. It follows its target when that moves.</summary>
public sealed class Spotlight : Node, ITouch
{
    /// <summary>How far the ring reaches beyond the target.</summary>
    const float Rim = 8;
    /// <summary>How much room the hand needs beyond its finger tip to stay on the screen.</summary>
    const float HandSize = 110;

    /// <summary>How far the finger tip reaches into the bright area.</summary>
    const float FingerReach = 12;

    readonly Ring ring = new();
    readonly TutoPoint tutoPoint = new();
    Node? target;

    /// <summary>The bright area around the target, in coordinates of drawing: Y grows downwards.</summary>
    SKRect brightArea;

    public Spotlight()
    {
        (Left, Right, Top, Bottom) = (0, 0, 0, 0);
        Active = false;
        Children = [ring, tutoPoint];
    }

    /// <summary>Runs when the player presses the target.</summary>
    public Action? OnClick { get; set; }

    /// <summary>The node that has to be pressed. While it is null, nothing can be pressed, and so everything is dark.</summary>
    public Node? Target
    {
        get => target;
        set
        {
            if (target == value)
                return;
            target = value;
            Redraw();
            Follow();
        }
    }

    /// <summary>Leaves the surroundings bright and keeps the hand beside the target, as the player wants to read the window in which it stands.</summary>
    public bool LeavesBright { get; set => SetAndRedraw(ref field, value); }

    /// <inheritdoc cref="StoryShade.BattleHeight"/>
    public float BattleHeight { get; set => SetAndRedraw(ref field, value); }

    /// <summary>Runs after everything has moved, and before it is drawn.</summary>
    protected override void OnAfterFrame() => Follow();

    void Follow()
    {
        if (target == null)
        {
            tutoPoint.DisablePoint();
            ring.Active = false;
            return;
        }
        ring.Active = true;
        ring.LieOver(target, Rim);
        var area = SKRect.Create(ring.X - ring.Width / 2, -ring.Y - ring.Height / 2, ring.Width, ring.Height);
        if (area == brightArea && tutoPoint.IsPointOn())
            return;
        brightArea = area;
        Redraw();
        var isLow = brightArea.Bottom > Box.Bottom - HandSize;
        if (LeavesBright && isLow) // the hand is on the right, and points to the left
        {
            var furthestRight = Box.Right - HandSize;
            var fingerX = Math.Min(brightArea.Right - FingerReach, furthestRight);
            tutoPoint.SetPoint(PositionOf(fingerX, brightArea.MidY), TutoPoint.PointAngle.BottomLeft);
        }
        else if (isLow) // above, and points down
            tutoPoint.SetPoint(PositionOf(brightArea.MidX, brightArea.Top + FingerReach), TutoPoint.PointAngle.BottomRight);
        else // below, and points up
            tutoPoint.SetPoint(PositionOf(brightArea.MidX, brightArea.Bottom - FingerReach), TutoPoint.PointAngle.Normal);

        static Vector3 PositionOf(float drawnX, float drawnY) => new(drawnX, -drawnY, 0); // for nodes Y grows upwards
    }

    public override bool Contains(Vector3 point) => true;

    /// <summary>A label on a bright page isn't pressed itself: it says that a touch anywhere closes the page, so any touch counts.</summary>
    void ITouch.Click()
    {
        var at = ToLocal(Input.Position);
        var closesPage = LeavesBright && target is Label;
        var isHit = closesPage || brightArea.Contains(at.X, -at.Y);
        if (target != null && isHit)
            OnClick?.Invoke();
    }

    protected override void Draw(SKCanvas canvas, float alpha)
    {
        if (LeavesBright)
            return;
        canvas.Save();
        if (target != null)
            canvas.ClipRect(brightArea, SKClipOperation.Difference);
        StoryShade.Paint(canvas, Box, BattleHeight, dark: 0.5f);
        canvas.Restore();
    }

    /// <summary>The frame around the target. It pulses, so that the eye finds it.</summary>
    sealed class Ring : Node
    {
        protected override void OnMotion() => Alpha = 0.75f + 0.25f * MathF.Sin((float)Clock.RealTime * 5);

        protected override void Draw(SKCanvas canvas, float alpha) => canvas.DrawCached("spotlight", Box, border: 20, static (canvas, r, _) =>
        {
            using var shape = Shapes.Cut(r, Theme.CutCard);
            canvas.Line(shape, 16, Palette.Gold.Fade(0.2f));
            canvas.Line(shape, 10, Palette.Gold.Fade(0.35f));
            canvas.Line(shape, 5, Paints.Down(r, Palette.Cream, Palette.Gold, Palette.Amber));
        }, alpha);
    }
}
