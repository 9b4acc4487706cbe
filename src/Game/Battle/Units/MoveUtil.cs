using System.Numerics;
using Engine;

namespace Game;

/// <summary>The steps of the units. Who is hidden stays where it is.</summary>
public static class MoveUtil
{
    /// <summary>The farthest that one step can lead.</summary>
    const float LIMIT_RIGHT_X = 1;

    /// <summary>Units outside a boss challenge can't be driven off the field.</summary>
    const float Edge = 0.65f;

    /// <summary>How far a strength of 1 pushes.</summary>
    const float Push = 0.005f;

    /// <summary>Farther than anybody is ever pushed.</summary>
    const float Far = 10;

    /// <summary>A step towards a place; gives back how far it is still away, without the axes that the unit doesn't walk on.</summary>
    public static float MoveFrame(Node unit, Vector3 v3targetpos, float fmovespd, bool ballaxis)
    {
        var place = unit.WorldPosition;
        var next = place.Towards(v3targetpos, Math.Max(fmovespd, 0) * Clock.Step);
        Shift(unit, ballaxis ? next - place : new(next.X - place.X, 0, 0));
        return ballaxis ? Vector3.Distance(next, v3targetpos) : Math.Abs(next.X - v3targetpos.X);
    }

    /// <summary>Drives a unit back at one blow, however long the frame is; gives back where that leads.</summary>
    public static Vector3 PushFrame(Node unit, bool bmoveleft, float fstrength, bool bchallange)
    {
        var place = unit.WorldPosition;
        var next = place.Towards(place with { X = place.X + (bmoveleft ? -Far : Far) }, fstrength * Push);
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
