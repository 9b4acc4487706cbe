namespace Engine;

/// <summary>The sounds of presses. Each press is heard once: what it brings about at once takes the place of its click.</summary>
public static class Clicks
{
    const string Volume = "uimvolume";

    /// <summary>Seconds between two of the same: a button that is held would rattle.</summary>
    const double Gap = 0.1;

    static (Track Sound, Voice? Voice, double Time)? last;
    static long frame = -1;

    /// <summary>A button was pressed in this frame.</summary>
    public static bool IsNow => frame == Clock.Frame;

    internal static void Play(Track? sound)
    {
        frame = Clock.Frame;
        if (sound == null)
            return;
        if (last is { } before && before.Sound == sound)
        {
            if (Clock.RealTime - before.Time < Gap)
                return;
            Mixer.Stop(before.Voice, 0.05f); // many on top of each other would be loud
        }
        last = (sound, Mixer.Play(sound, Volume), Clock.RealTime);
    }

    internal static void Clear() => (last, frame) = (null, -1);

    /// <summary>Plays the sound of something that happens. If a press has caused it in this frame, it takes the place of the click.</summary>
    public static void Answer(Track sound, string volume = Volume)
    {
        if (IsNow)
            Mixer.Stop(last?.Voice);
        Mixer.Play(sound, volume);
    }
}
