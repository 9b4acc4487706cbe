using Engine;

namespace Game;

/// <summary>What a touch beside a window does.</summary>
sealed class TouchBeside(Action act) : Component, ITouch
{
    /// <summary>Seconds in which it was still meant for what lies below.</summary>
    const float Glance = 0.6f;

    double opened;

    protected override void OnShown() => opened = Clock.RealTime;

    void ITouch.Click()
    {
        var at = Node.ToLocal(Input.Position);
        if (Clock.RealTime - opened > Glance && !Node.Box.Contains(at.X, -at.Y))
            act();
    }
}
