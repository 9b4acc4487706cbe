using System.Numerics;
using Engine;

namespace Game;

/// <summary>Reads a touch on its object, or on what lies in it, as a click, a hold or a swipe. Touches that are too slow or too short are ignored.</summary>
public sealed class QzTouchEvent : Component, ITouch
{
    // Movements, as shares of the screen.
    const float fClickMax = 0.05f; // the longest of a click
    const float fMoveMin = 0.15f; // the shortest of a swipe

    // Times, in seconds.
    const float fClickTimeMax = 0.3f; // the longest of a click
    const float fMoveTimeMax = 0.6f; // the longest of a swipe
    const float fHoldTimeMin = 2; // the shortest of a hold

    Vector2 moved;
    float fTotalTime;
    bool bTouch;

    public Action? eventClick { get; init; }

    /// <summary>Runs while the finger is still down. Afterwards nothing else follows.</summary>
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
        {
            bTouch = IsWithin(Input.Pressed);
            moved = default;
            fTotalTime = 0;
        }
        if (!bTouch)
            return;
        moved += new Vector2(touch.Movement.X / World.Width, touch.Movement.Y / World.Height);
        fTotalTime += Clock.RealStep;
        if (touch.Phase is Phase.Ended or Phase.Cancelled)
            Finish(touch.Phase);
        else if (eventHold != null && fTotalTime >= fHoldTimeMin && IsStill)
        {
            bTouch = false;
            eventHold();
        }
    }

    bool IsStill => Math.Abs(moved.X) <= fClickMax && Math.Abs(moved.Y) <= fClickMax;

    bool IsWithin(Node? pressed)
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
        else if (fTotalTime <= fMoveTimeMax && Math.Abs(moved.X) >= fMoveMin)
            (moved.X < 0 ? eventLeft : eventRight)?.Invoke();
        else if (fTotalTime <= fMoveTimeMax && Math.Abs(moved.Y) >= fMoveMin)
            (moved.Y < 0 ? eventDown : eventUp)?.Invoke();
    }
}
