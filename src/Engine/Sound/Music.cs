namespace Engine;

/// <summary>Plays one piece of music at a time: an introduction, then a seamless loop. The piece before may still be fading out.</summary>
public static class Music
{
    const string Volume = "bgmvolume";

    static Voice? playing, fadingOut;

    /// <summary>Whether a piece plays that isn't fading out.</summary>
    public static bool IsPlaying => playing is { IsOver: false };

    /// <summary>Starts a piece. It fades in while the one before fades out.</summary>
    /// <param name="fade">Seconds of both fades.</param>
    public static void Play(Track track, float fade = 0)
    {
        Stop(fade);
        playing = Mixer.Play(track, Volume, fade);
    }

    public static void Stop(float fade = 0)
    {
        if (playing == null)
            return;
        // Only one piece fades out at a time. One that wasn't heard yet has nothing to fade, so the piece before it may go on.
        if (playing.WasHeard)
        {
            EndFade();
            fadingOut = playing;
        }
        Mixer.Stop(playing, fade);
        playing = null;
    }

    public static void EndFade() => Mixer.Stop(fadingOut);

    internal static void Clear() => playing = fadingOut = null;
}
