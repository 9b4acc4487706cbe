namespace Engine;

/// <summary>
/// One piece of music at a time: an introduction, then a loop without a seam. The one before may still fade out on the second track.
/// </summary>
public static class Music
{
    const string Volume = "bgmvolume";

    static Voice? first, second;

    /// <summary>Something plays that isn't fading out.</summary>
    public static bool IsPlaying => first is { IsOver: false };

    /// <summary>Starts a piece; it fades in while the one before fades out.</summary>
    public static void Play(Track track, float fade = 0)
    {
        Stop(fade);
        first = Mixer.Play(track, Volume, fade);
    }

    public static void Stop(float fade = 0)
    {
        if (first == null)
            return;
        StopSecond();
        Mixer.Stop(first, fade);
        (first, second) = (null, first);
    }

    /// <summary>Ends what is still fading out.</summary>
    public static void StopSecond() => Mixer.Stop(second);

    internal static void Clear() => first = second = null;
}
