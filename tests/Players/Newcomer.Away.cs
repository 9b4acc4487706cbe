using Engine;

namespace Players;

/// <summary>A program that is put aside and goes on later, as the window does it.</summary>
sealed partial class Newcomer
{
    /// <param name="isTold">Before it; a machine that falls asleep tells its programs only afterwards.</param>
    public static void PutAside(TimeSpan away, bool isTold)
    {
        if (isTold)
            World.Pause();
        var device = Clock.Device;
        Clock.Device = () => device() + away; // it doesn't wait for the next frame
        World.Pause();
        World.Resume();
        WaitForAnswers();
        Clock.Device = device;
        if (World.IsPaused)
            Clock.Pass(away.TotalSeconds); // below a film
        else
            World.RunFrames(1, away.TotalSeconds);
    }
}
