namespace Engine;

/// <summary>
/// Animates one property of its object from a start to an end value, and back. It runs on real time, so that menus move while game time stands still.
/// <see cref="Play"/> continues from the present value.
/// </summary>
public abstract class Tween : Component
{
    /// <summary>Rounding error of summed frame times that is ignored.</summary>
    const float Tolerance = 1e-4f;

    /// <summary>The share of the time that has passed, 0 to 1.</summary>
    float progress;
    float delayLeft;
    /// <summary>1 towards the end value, -1 back to the start, 0 while it stands still.</summary>
    int direction;

    public float Delay { get; set; }
    public float Duration { get; set; } = 0.3f;

    /// <summary>Easing: how far the value has come after a share of the time. Both go from 0 to 1.</summary>
    public Func<float, float> Curve { get; set; } = Ease.Both;

    /// <summary>Runs on game time, for objects of the battle.</summary>
    public bool UsesGameTime { get; set; }

    public bool PlaysWhenShown { get; set; }

    /// <summary>Called once at either end, after the last value is set.</summary>
    public Action? OnEnd { get; set; }

    public bool IsPlaying => direction != 0;

    public void Play() => Go(newDirection: 1);

    public void PlayBack() => Go(newDirection: -1);

    /// <summary>Sets the start value at once and stops.</summary>
    public void Reset()
    {
        progress = 0;
        direction = 0;
        Apply(Curve(0));
    }

    /// <summary>Plays from the start. An earlier run that this cuts off doesn't call <see cref="OnEnd"/>.</summary>
    public void Replay()
    {
        Reset();
        Play();
    }

    public void Stop() => direction = 0;

    void Go(int newDirection)
    {
        if (direction == 0) // a tween that turns round midway doesn't wait again
            delayLeft = Delay;
        direction = newDirection;
    }

    protected override void OnShown()
    {
        if (PlaysWhenShown)
            Replay();
    }

    protected override void OnMotion()
    {
        if (direction == 0)
            return;
        var seconds = Clock.StepOf(real: !UsesGameTime);
        delayLeft -= seconds;
        if (delayLeft > Tolerance)
            return;
        var secondsAfterDelay = -delayLeft; // without a delay the whole step
        delayLeft = 0;
        var end = direction > 0 ? 1 : 0;
        if (Duration > 0)
            progress += direction * secondsAfterDelay / Duration;
        else
            progress = end;
        var isOver = direction > 0 ? progress >= 1 - Tolerance : progress <= Tolerance;
        if (isOver)
        {
            progress = end;
            direction = 0;
        }
        Apply(Curve(progress));
        if (isOver)
            OnEnd?.Invoke();
    }

    protected abstract void Apply(float share);

    protected static float Between(float from, float to, float share) => from + (to - from) * share;
}
