namespace Engine;

/// <summary>Plays the sounds of presses. Each press makes one sound: if it causes an event with a sound at once, that replaces the click.</summary>
public static class ClickSounds
{
    const string Volume = "uimvolume";

    /// <summary>Minimum seconds between two clicks of the same sound, because a button that is held would rattle.</summary>
    const double Gap = 0.1;

    static (Track Sound, Voice? Voice, double Time)? last;

    static long pressFrame = -1;

    public static bool WasPressed => pressFrame == Clock.Frame;

    internal static void Play(Track? sound)
    {
        pressFrame = Clock.Frame;
        if (sound == null)
            return;
        if (last is { } previous && previous.Sound == sound)
        {
            if (Clock.RealTime - previous.Time < Gap)
                return;
            Mixer.Stop(previous.Voice, fade: 0.05f); // many clicks at once would be loud
        }
        last = (sound, Mixer.Play(sound, Volume), Clock.RealTime);
    }

    internal static void Clear()
    {
        last = null;
        pressFrame = -1;
    }

    /// <summary>Plays the sound of an event. If a press caused it in this frame, it replaces the click.</summary>
    public static void PlayEvent(Track sound, string volume = Volume)
    {
        if (WasPressed)
            Mixer.Stop(last?.Voice);
        Mixer.Play(sound, volume);
    }
}
