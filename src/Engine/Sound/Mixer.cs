namespace Engine;

/// <summary>
/// Everything that sounds, mixed for the device that asks for it. Without a device the sounds run by the clock and nobody hears
/// them: whoever waits for the end of one goes on all the same.
/// </summary>
public static class Mixer
{
    /// <summary>Frames a second, each a left and a right sample.</summary>
    public const int Rate = 44100;

    const string Master = "mastervolume";
    const float Silence = -80;

    /// <summary>The device asks from a thread of its own.</summary>
    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static readonly Dictionary<string, float> Volumes = [];
    static double owed;
    static bool wasPaused;

    /// <summary>Whether a device, or somebody who records, calls <see cref="Fill"/>.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>The decibels of a volume: 0 leaves the sounds as they are, -80 is silence.</summary>
    public static float Get(string volume)
    {
        lock (Gate)
            return Volumes.GetValueOrDefault(volume);
    }

    public static void Set(string volume, float decibels)
    {
        lock (Gate)
            Volumes[volume] = decibels;
    }

    /// <summary>The next samples, left and right in turn. While the program is paused they are silent; only in the first ones all sounds fade out.</summary>
    public static void Fill(Span<float> samples)
    {
        samples.Clear();
        lock (Gate)
        {
            var isPaused = World.IsPaused;
            if (isPaused && wasPaused)
                return;
            wasPaused = isPaused;
            var master = isPaused ? 0 : Loudness(Master);
            foreach (var voice in Voices)
                voice.Mix(samples, Loudness(voice.Volume) * master);
            Voices.RemoveAll(voice => voice.IsOver);
        }
    }

    /// <summary>Null when the track can't be read.</summary>
    internal static Voice? Play(Track track, string volume, float fade = 0)
    {
        try
        {
            var voice = new Voice(Samples.Of(track), volume);
            voice.FadeIn(fade);
            lock (Gate)
                Voices.Add(voice);
            return voice;
        }
        catch (Exception error)
        {
            Log.Error("A sound can't be read", error);
            return null;
        }
    }

    internal static void Stop(Voice? voice, float fade = 0)
    {
        lock (Gate)
            voice?.FadeOut(fade);
    }

    internal static void Step()
    {
        if (HasDevice || Voices.Count == 0)
            return;
        owed += Clock.RealStep * (double)Rate;
        var frames = (int)owed;
        owed -= frames;
        lock (Gate)
        {
            foreach (var voice in Voices)
                voice.Skip(frames);
            Voices.RemoveAll(voice => voice.IsOver);
        }
    }

    internal static void Clear()
    {
        lock (Gate)
        {
            Voices.Clear();
            Volumes.Clear();
        }
        Music.Clear();
        Clicks.Clear();
    }

    static float Loudness(string volume) => Volumes.GetValueOrDefault(volume) is var decibels and > Silence ? MathF.Pow(10, decibels / 20) : 0;
}
