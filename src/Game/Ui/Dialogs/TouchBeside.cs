using Engine;

namespace Game;

/// <summary>Runs an action when the player touches the screen beside a window. The window gets these touches, too (<see cref="Window.Contains"/>).</summary>
sealed class TouchBeside(Action act) : Component, ITouch
{
    /// <summary>Seconds for which touches are ignored after the window has opened, as they were meant for what lies below.</summary>
    const float IgnoredTime = 0.6f;

    double openedAt;

    protected override void OnShown() => openedAt = Clock.RealTime;

    void ITouch.Click()
    {
        var at = Node.ToLocal(Input.Position);
        if (Clock.RealTime - openedAt > IgnoredTime && !Node.Box.Contains(at.X, -at.Y))
            act();
    }
}
