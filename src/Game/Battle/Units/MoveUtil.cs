using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves and pushes units. A hidden unit stays where it is.</summary>
public static class MoveUtil
{
    /// <summary>The farthest that one step can lead.</summary>
    const float LIMIT_RIGHT_X = 1;

    /// <summary>X position beyond which a push can't move a unit, except in a boss challenge.</summary>
    const float Edge = 0.65f;

    /// <summary>How far a push with a strength of 1 moves a unit.</summary>
    const float PushDistance = 0.005f;

    /// <summary>Distance of the point towards which a unit is pushed. No push is that strong.</summary>
    const float Far = 10;

    /// <summary>Moves a unit towards a position for one frame. Returns the distance that is left, on the axes on which the unit walks.</summary>
    public static float MoveFrame(Node unit, Vector3 v3targetpos, float fmovespd, bool ballaxis)
    {
        var place = unit.WorldPosition;
        var next = place.Towards(v3targetpos, Math.Max(fmovespd, 0) * Clock.Step);
        var way = ballaxis ? next - place : new(next.X - place.X, 0, 0);
        Shift(unit, way);
        return ballaxis ? Vector3.Distance(next, v3targetpos) : Math.Abs(next.X - v3targetpos.X);
    }

    /// <summary>Pushes a unit back at once, however long the frame is. Returns where that leads.</summary>
    public static Vector3 PushFrame(Node unit, bool bmoveleft, float fstrength, bool bchallange)
    {
        var place = unit.WorldPosition;
        var farPoint = place with { X = place.X + (bmoveleft ? -Far : Far) };
        var next = place.Towards(farPoint, fstrength * PushDistance);
        if (!bchallange)
            next.X = Math.Clamp(next.X, -Edge, Edge);
        Shift(unit, new(next.X - place.X, 0, 0));
        return next;
    }

    static void Shift(Node unit, Vector3 way)
    {
        if (unit.Active)
            unit.Position += way with { X = Math.Clamp(way.X, -LIMIT_RIGHT_X, LIMIT_RIGHT_X) };
    }
}
