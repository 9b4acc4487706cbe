namespace Engine;

/// <summary>Plays one piece of music at a time: an introduction, then a seamless loop. The piece before may still be fading out.</summary>
public static class Music
{
    const string Volume = "bgmvolume";

    static Voice? first, second;

    /// <summary>Whether a piece plays that isn't fading out.</summary>
    public static bool IsPlaying => first is { IsOver: false };

    /// <summary>Starts a piece. It fades in while the one before fades out.</summary>
    public static void Play(Track track, float fade = 0)
    {
        Stop(fade);
        first = Mixer.Play(track, Volume, fade);
    }

    public static void Stop(float fade = 0)
    {
        if (first == null)
            return;
        if (first.WasHeard) // otherwise the piece before it keeps its fade
        {
            StopSecond();
            second = first;
        }
        Mixer.Stop(first, fade);
        first = null;
    }

    /// <summary>Ends the piece that is still fading out.</summary>
    public static void StopSecond() => Mixer.Stop(second);

    internal static void Clear() => first = second = null;
}
