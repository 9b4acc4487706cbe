using System.Numerics;

namespace Engine;

/// <summary>
/// Shows a part of its first child, which is longer than the view and moves with the pointer and the wheel. Further children stay in place over it.
/// </summary>
public class Scroll : Panel, ITouch
{
    /// <summary>Distance that the pointer must move before a press becomes a drag.</summary>
    const float Threshold = 10;

    const float WheelStep = 90;

    /// <summary>
    /// How fast the content follows the wheel: after 1 / rate seconds, 37% of the way is left. If it jumped, nobody would see which way it went, as most rows
    /// are about as high as a step of the wheel.
    /// </summary>
    const float WheelRate = 18;

    /// <summary>Units per second below which released content stops.</summary>
    const float LowestSpeed = 15;

    /// <summary>
    /// Units per second above which the pointer hits only the list and nothing on it, so that a press stops what rushes by. Below it, less than half a row is
    /// left of the way.
    /// </summary>
    const float CatchSpeed = 150;

    /// <summary>How fast released content slows down: after 1 / rate seconds, 37% of its speed is left.</summary>
    const float FrictionRate = 3;

    /// <summary>How fast released content returns from beyond its end: after 1 / rate seconds, 37% of the distance is left.</summary>
    const float ReturnRate = 14;

    Vector3 movementSincePress;

    /// <summary>The way that the wheel still has to move the content.</summary>
    float wheelWay;

    float offset, speed, lastOffset, lastViewLength, lastMaxOffset;

    /// <summary>The <see cref="ScrolledShare"/> that was set, until the next layout.</summary>
    float? requestedShare;

    bool isDragged;

    public Scroll() => Clips = true;

    public bool Sideways { get; init; }

    /// <summary>Whether the player can scroll; the program always can.</summary>
    public bool IsEnabled { get; set; } = true;

    public Action? DragStarted { get; set; }
    public Action? DragEnded { get; set; }

    /// <summary>The position: 0 at the start, 1 at the end.</summary>
    public float ScrolledShare
    {
        get => requestedShare ?? (MaxOffset > 0 ? offset / MaxOffset : 0);
        set
        {
            // Applied by the next layout, because the length may not be known yet.
            requestedShare = Math.Clamp(value, 0, 1);
            speed = wheelWay = 0;
            Relayout();
        }
    }

    public void ToStart() => ScrolledShare = 0;
    public void ToEnd() => ScrolledShare = 1;

    Node? Content => Children.Count > 0 ? Children[0] : null;
    float ViewLength => Sideways ? Width : Height;
    float ContentLength => (Sideways ? Content?.Width : Content?.Height) ?? 0;
    float MaxOffset => MathF.Max(0, ContentLength - ViewLength);
    bool CanPlayerScroll => IsEnabled && MaxOffset != 0;

    protected override void Arrange()
    {
        if (requestedShare is { } share)
        {
            offset = share * MaxOffset;
            requestedShare = null;
        }
        else if (ViewLength != lastViewLength && !isDragged)
        {
            // The view has another size. A list that was at its end stays there, and none moves beyond its end.
            var wasAtEnd = offset > 0 && offset >= lastMaxOffset;
            offset = wasAtEnd ? MaxOffset : MathF.Min(offset, MaxOffset);
        }
        lastViewLength = ViewLength;
        lastMaxOffset = MaxOffset;
        var content = Content;
        if (content == null)
            return;
        var box = Box;
        if (Sideways)
            Put(content, box.Left - offset + content.Width / 2, -box.MidY);
        else
            Put(content, box.MidX, -(box.Top - offset + content.Height / 2));
    }

    /// <summary>Scrolls at once. Released content keeps its speed.</summary>
    public void MoveBy(float distance)
    {
        offset += distance;
        Relayout();
    }

    private protected override Node? HitChildren(Vector3 point, ref Node? nearMiss)
    {
        var rushesBy = Input.Pressed == null && MathF.Abs(speed) > CatchSpeed;
        return rushesBy ? null : base.HitChildren(point, ref nearMiss);
    }

    void ITouch.Press(bool down)
    {
        if (down)
            speed = 0;
    }

    bool ITouch.Drag(Vector3 movement)
    {
        if (!isDragged)
        {
            movementSincePress += movement;
            var along = Sideways ? movementSincePress.X : movementSincePress.Y;
            var across = Sideways ? movementSincePress.Y : movementSincePress.X;
            var isTooShort = MathF.Abs(along) < Threshold;
            var isAcross = MathF.Abs(along) < MathF.Abs(across);
            if (!CanPlayerScroll || isTooShort || isAcross)
                return false;
            isDragged = true;
            DragStarted?.Invoke();
        }
        var distance = Sideways ? -movement.X : movement.Y;
        var isBeyondEnd = offset < 0 || offset > MaxOffset;
        MoveBy(isBeyondEnd ? distance / 3 : distance); // beyond its end the content resists
        return true;
    }

    void ITouch.Drop()
    {
        isDragged = false;
        DragEnded?.Invoke();
    }

    bool ITouch.Wheel(float steps)
    {
        if (!CanPlayerScroll)
            return false;
        speed = 0;
        var target = offset + wheelWay;
        var way = Math.Clamp(target + steps * WheelStep, 0, MaxOffset) - target;
        if (float.IsInteger(steps))
            wheelWay += way;
        else
            MoveBy(way); // by a touchpad: its many small steps are smooth already, and must not lag behind the fingers
        return true;
    }

    protected override void OnMotion()
    {
        var step = Clock.RealStep;
        if (step == 0)
            return;
        var pressed = Input.Pressed;
        if (pressed == null)
            movementSincePress = default;
        else if (pressed == this || pressed.IsDescendantOf(this))
        {
            // While the content is held, its speed is measured. It goes on at that speed when it is released.
            var speedInFrame = (offset - lastOffset) / step;
            speed += (speedInFrame - speed) * 0.5f; // a mean, because single frames vary
            lastOffset = offset;
            wheelWay = 0;
            return;
        }
        if (wheelWay != 0)
        {
            var way = MathF.Abs(wheelWay) < 1 ? wheelWay : wheelWay * (1 - MathF.Exp(-WheelRate * step));
            wheelWay -= way;
            MoveBy(way);
        }
        var beyondEnd = offset - Math.Clamp(offset, 0, MaxOffset);
        if (beyondEnd != 0)
        {
            // The content returns to its end, fast at first.
            speed = 0;
            var isNearlyBack = MathF.Abs(beyondEnd) < 0.5f;
            var shareOfWayBack = isNearlyBack ? 1 : 1 - MathF.Exp(-ReturnRate * step);
            MoveBy(-beyondEnd * shareOfWayBack);
        }
        else if (MathF.Abs(speed) > LowestSpeed)
        {
            MoveBy(speed * step);
            speed *= MathF.Exp(-FrictionRate * step);
        }
        lastOffset = offset; // after all of these movements: otherwise a press would take the last one for a drag and continue it
    }

    protected override void OnHidden()
    {
        isDragged = false;
        speed = wheelWay = 0;
        movementSincePress = default;
    }
}
