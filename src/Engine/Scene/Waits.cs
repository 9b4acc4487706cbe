namespace Engine;

/// <summary>
/// A condition that a routine waits for with <c>yield return</c>. A wait holds only its length or condition, so one object can serve many routines at once.
/// <c>null</c> waits for the next frame, an iterator or a <see cref="Routine"/> for its end.
/// </summary>
public abstract class Wait
{
    /// <summary>Called when the wait begins. The routine keeps the result and passes it to <see cref="IsOver"/>.</summary>
    /// <returns>The time of the clock that the wait uses, or 0 if it uses none.</returns>
    protected internal virtual double Begin() => 0;

    /// <summary>Asked once a frame, beginning with the next one.</summary>
    protected internal abstract bool IsOver(double beganAt);

    /// <summary>Ends when the frame has been drawn.</summary>
    public static Wait EndOfFrame { get; } = new WaitForEndOfFrame();

    /// <summary>Rounding error that is ignored, so that six frames count as 0.2 seconds.</summary>
    internal const double Tolerance = 1e-5;

    sealed class WaitForEndOfFrame : Wait
    {
        protected internal override bool IsOver(double beganAt) => false; // Routines.StepEndOfFrame ends it
    }
}

/// <summary>Waits for seconds of game time.</summary>
public sealed class WaitForSeconds(float seconds) : Wait
{
    protected internal override double Begin() => Clock.Time;
    protected internal override bool IsOver(double beganAt) => Clock.Time - beganAt >= seconds - Tolerance;
}

/// <summary>Waits for seconds of <see cref="Clock.TimeWithPauses"/>, which runs on while the game is paused.</summary>
public sealed class WaitForRealSeconds(float seconds) : Wait
{
    protected internal override double Begin() => Clock.TimeWithPauses;
    protected internal override bool IsOver(double beganAt) => Clock.TimeWithPauses - beganAt >= seconds - Tolerance;
}

public sealed class WaitUntil(Func<bool> condition) : Wait
{
    protected internal override bool IsOver(double beganAt) => condition();
}

/// <summary>Work that a routine can wait for, such as a request, a scene that loads or a transfer.</summary>
public abstract class Work : Wait
{
    public abstract bool IsDone { get; }
    protected internal override bool IsOver(double beganAt) => IsDone;
}
