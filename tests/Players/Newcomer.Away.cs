using Engine;

namespace Players;

/// <summary>Puts the program aside and resumes it later, in the order in which the window does.</summary>
sealed partial class Newcomer
{
    /// <param name="isPausedFirst">Whether the program is paused before the time passes. A machine that falls asleep tells its programs only when it wakes up.</param>
    public static void PutAside(TimeSpan away, bool isPausedFirst)
    {
        if (isPausedFirst)
            World.Pause();
        var deviceTime = Clock.DeviceTime;
        Clock.DeviceTime = () => deviceTime() + away; // the clock jumps at once, not with the next frame
        World.Pause(); // no effect if it is paused already
        World.Resume();
        WaitForAnswers();
        Clock.DeviceTime = deviceTime; // instead, the absence is added to the game's time below
        if (World.IsPaused)
            Clock.AddMissedTime(away.TotalSeconds); // an advertisement is open, so the game stays paused
        else
            World.RunFrames(1, away.TotalSeconds);
    }
}
