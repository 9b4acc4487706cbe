namespace Engine;

/// <summary>
/// What a routine can wait for with <c>yield return</c>. A wait holds only its length or condition, so one object can
/// serve many routines at once. Nothing (<c>null</c>) waits for the next frame, an iterator or a <see cref="Routine"/> for its end.
/// </summary>
public abstract class Wait
{
    /// <summary>The reading that the routine keeps for this wait.</summary>
    protected internal virtual double Begin() => 0;

    /// <summary>Asked once a frame, from the frame after the first one on.</summary>
    protected internal abstract bool IsOver(double begun);

    /// <summary>Goes on when the frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitForEndOfFrame();

    /// <summary>Six frames are 0.2 seconds, whatever the sum of their fractions says.</summary>
    internal const double Tolerance = 1e-5;

    sealed class WaitForEndOfFrame : Wait
    {
        protected internal override bool IsOver(double begun) => false;
    }
}

/// <summary>Seconds of game time.</summary>
public sealed class WaitForSeconds(float seconds) : Wait
{
    protected internal override double Begin() => Clock.Time;
    protected internal override bool IsOver(double begun) => Clock.Time - begun >= seconds - Tolerance;
}

/// <summary>Seconds of true time, which runs on while the game is paused or stands still.</summary>
public sealed class WaitForRealSeconds(float seconds) : Wait
{
    protected internal override double Begin() => Clock.TrueTime;
    protected internal override bool IsOver(double begun) => Clock.TrueTime - begun >= seconds - Tolerance;
}

public sealed class WaitUntil(Func<bool> condition) : Wait
{
    protected internal override bool IsOver(double begun) => condition();
}

/// <summary>Work that a routine can wait for: a request, a scene that loads, a transfer.</summary>
public abstract class Work : Wait
{
    public abstract bool IsDone { get; }
    protected internal override bool IsOver(double begun) => IsDone;
}
