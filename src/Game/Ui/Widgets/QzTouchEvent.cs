using System.Numerics;
using Engine;

namespace Game;

/// <summary>Reads a touch on its object, or on what lies in it, as a click, a hold or a swipe. What is slower or shorter is nothing.</summary>
public sealed class QzTouchEvent : Component, ITouch
{
    /// <summary>Shares of the screen.</summary>
    const float fClickMax = 0.05f, fMoveMin = 0.15f;

    /// <summary>Seconds.</summary>
    const float fClickTimeMax = 0.3f, fMoveTimeMax = 0.6f, fHoldTimeMin = 2;

    Vector2 way;
    float fTotalTime;
    bool bTouch;

    public Action? eventClick { get; init; }

    /// <summary>Comes while the finger is still down; nothing else follows then.</summary>
    public Action? eventHold { get; init; }

    public Action? eventLeft { get; init; }
    public Action? eventRight { get; init; }
    public Action? eventUp { get; init; }
    public Action? eventDown { get; init; }

    protected override void OnHidden() => bTouch = false;

    protected override void OnFrame()
    {
        if (Input.Touch is not { } touch)
            return;
        if (touch.Phase == Phase.Began)
            (bTouch, way, fTotalTime) = (IsMine(Input.Pressed), default, 0);
        if (!bTouch)
            return;
        way += new Vector2(touch.Movement.X / World.Width, touch.Movement.Y / World.Height);
        fTotalTime += Clock.RealStep;
        if (touch.Phase is Phase.Ended or Phase.Cancelled)
            Finish(touch.Phase);
        else if (eventHold != null && fTotalTime >= fHoldTimeMin && IsStill)
        {
            bTouch = false;
            eventHold();
        }
    }

    bool IsStill => Math.Abs(way.X) <= fClickMax && Math.Abs(way.Y) <= fClickMax;

    bool IsMine(Node? pressed)
    {
        while (pressed != null && pressed != Node)
            pressed = pressed.Parent;
        return pressed != null;
    }

    void Finish(Phase phase)
    {
        bTouch = false;
        if (phase == Phase.Cancelled)
            return;
        if (fTotalTime <= fClickTimeMax && IsStill)
            eventClick?.Invoke();
        else if (fTotalTime <= fMoveTimeMax && Math.Abs(way.X) >= fMoveMin)
            (way.X < 0 ? eventLeft : eventRight)?.Invoke();
        else if (fTotalTime <= fMoveTimeMax && Math.Abs(way.Y) >= fMoveMin)
            (way.Y < 0 ? eventDown : eventUp)?.Invoke();
    }
}
