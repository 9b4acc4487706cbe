using System.Numerics;
using Engine;

namespace Game;

/// <summary>The player can take its object and drop it somewhere within the parent. Then it stands in its place again.</summary>
public sealed class DraggableAni : Component, ITouch
{
    /// <summary>Who lets go sooner only clicked.</summary>
    const float F_TIME_CLICK = 0.2f;

    /// <summary>Where the object stands, and how far from there it was taken.</summary>
    Vector3 v3BasePos, v3Offset;
    double since;
    bool bDrag;

    public bool bDraggable { get; set; } = true;

    public Action? onClick { get; init; }
    public Action? onDrag { get; init; }

    /// <summary>Gets the place within the parent.</summary>
    public Action<Vector3>? onDrop { get; init; }

    void ITouch.Press(bool down)
    {
        if (down)
        {
            (v3BasePos, v3Offset, since, bDrag) = (Node.Position, Pointer - Node.Position, Clock.RealTime, bDraggable);
            if (bDrag)
                onDrag?.Invoke();
            return;
        }
        var place = Node.Position;
        PutBack();
        if (Clock.RealTime - since < F_TIME_CLICK)
            onClick?.Invoke();
        else if (bDraggable)
            onDrop?.Invoke(place);
    }

    Vector3 Pointer => Node.Parent?.ToLocal(Input.Position) ?? Input.Position;

    /// <summary>Goes by where the pointer is, not by its way: beyond the edge they would lose each other.</summary>
    bool ITouch.Drag(Vector3 movement)
    {
        if (!bDrag || Node.Parent is not { } area)
            return false;
        var edge = new Vector3(area.Width, area.Height, 0) / 2;
        Node.Position = Vector3.Clamp(Pointer - v3Offset, -edge, edge);
        return true;
    }

    protected override void OnHidden() => PutBack();

    void PutBack()
    {
        if (bDrag)
            (Node.Position, bDrag) = (v3BasePos, false);
    }
}
