using System.Numerics;
using Engine;

namespace Game;

/// <summary>Lets the player drag its object within the parent. When it is dropped, it returns to its place.</summary>
public sealed class DraggableAni : Component, ITouch
{
    /// <summary>A shorter press counts as a click.</summary>
    const float F_TIME_CLICK = 0.2f;

    /// <summary>Where the object returns to.</summary>
    Vector3 v3BasePos;

    /// <summary>How far beside the object's position the pointer took hold.</summary>
    Vector3 v3Offset;
    double pressedAt;
    bool bDrag;

    public bool bDraggable { get; set; } = true;

    public Action? onClick { get; init; }

    /// <summary>Runs when the object is pressed and can be dragged, before any movement.</summary>
    public Action? onDrag { get; init; }

    /// <summary>Runs with the position within the parent at which the object was dropped.</summary>
    public Action<Vector3>? onDrop { get; init; }

    void ITouch.Press(bool down)
    {
        if (down)
        {
            v3BasePos = Node.Position;
            v3Offset = Pointer - Node.Position;
            pressedAt = Clock.RealTime;
            bDrag = bDraggable;
            if (bDrag)
                onDrag?.Invoke();
            return;
        }
        var dropped = Node.Position;
        PutBack();
        if (Clock.RealTime - pressedAt < F_TIME_CLICK)
            onClick?.Invoke();
        else if (bDraggable) // not bDrag, which PutBack has reset
            onDrop?.Invoke(dropped);
    }

    Vector3 Pointer => Node.Parent?.ToLocal(Input.Position) ?? Input.Position;

    /// <summary>
    /// Follows the position of the pointer, not its movement: the object stops at the edge of the parent, and would otherwise stay apart from the
    /// pointer afterwards.
    /// </summary>
    bool ITouch.Drag(Vector3 movement)
    {
        var area = Node.Parent;
        if (!bDrag || area == null)
            return false;
        var edge = new Vector3(area.Width, area.Height, 0) / 2;
        Node.Position = Vector3.Clamp(Pointer - v3Offset, -edge, edge);
        return true;
    }

    protected override void OnHidden() => PutBack();

    void PutBack()
    {
        if (!bDrag)
            return;
        Node.Position = v3BasePos;
        bDrag = false;
    }
}
