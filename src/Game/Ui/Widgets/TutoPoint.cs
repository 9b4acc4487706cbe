using System.Numerics;
using Engine;

namespace Game;

/// <summary>A hand that shows where to press. It is hidden until it gets a position.</summary>
public sealed class TutoPoint : Node
{
    /// <summary>Where the finger points, which the names don't tell.</summary>
    public enum PointAngle
    {
        Normal, // up
        BottomLeft, // to the left
        BottomRight, // down
        TopLeft, // up, like Normal
        TopRight, // to the right
    }

    /// <summary>Degrees by which the hand is turned, in the order of <see cref="PointAngle"/>.</summary>
    static readonly float[] Turns = [0, 110, 170, 0, -70];

    readonly Node goGroup;

    public TutoPoint()
    {
        goGroup = Add(new Node { Active = false });
        // The finger tip is at the object's position, and taps there.
        goGroup.Add(new Sprite { Width = 96, Height = 96, Pivot = new(0.5f, 1), Picture = "img_hand" })
            .Attach(new TweenPosition { From = new(0, -22, 0), To = new(0, -4, 0), Duration = 0.45f, PlaysWhenShown = true, OnEnd = Tap });
    }

    /// <summary>Moves the hand back when it has touched the position, and to the position again after that.</summary>
    void Tap()
    {
        var hand = goGroup.Children[0];
        var tap = hand.Get<TweenPosition>()!;
        var isTouching = hand.Y > -10; // nearer to the end of the movement than to its beginning
        if (isTouching)
            tap.PlayBack();
        else
            tap.Play();
    }

    public bool IsPointOn() => goGroup.Active;
    public void DisablePoint() => goGroup.Active = false;

    public void SetPoint(Vector3 position, PointAngle angle) => (Position, Turn, goGroup.Active) = (position, Turns[(int)angle], true);
}
