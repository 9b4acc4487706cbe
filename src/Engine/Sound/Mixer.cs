namespace Engine;

/// <summary>
/// Mixes all sounds for the device. Without a device the sounds are silent and advance with the clock, so that code that waits for the end of one continues.
/// </summary>
public static class Mixer
{
    /// <summary>Frames per second. A frame is a left and a right sample.</summary>
    public const int Rate = 44100;

    const string Master = "mastervolume";
    const float Silence = -80;

    /// <summary>Protects the fields below, because the device asks for samples on a thread of its own.</summary>
    static readonly Lock Gate = new();
    static readonly List<Voice> Voices = [];
    static readonly Dictionary<string, float> Volumes = [];

    /// <summary>Frames that the sounds still have to skip, if there is no device. Each step leaves a fraction of one.</summary>
    static double dueFrames;
    static bool wasPaused;

    /// <summary>Whether a device, or a recording, calls <see cref="Fill"/>.</summary>
    public static bool HasDevice { get; set; }

    /// <summary>A volume in decibels: 0 leaves the sounds unchanged, -80 is silence.</summary>
    public static float GetVolume(string volumeName)
    {
        lock (Gate)
            return Volumes.GetValueOrDefault(volumeName);
    }

    public static void SetVolume(string volumeName, float decibels)
    {
        lock (Gate)
            Volumes[volumeName] = decibels;
    }

    /// <summary>
    /// Writes the next samples, left and right in turn. While the program is paused there is silence.
    /// </summary>
    public static void Fill(Span<float> samples)
    {
        samples.Clear();
        lock (Gate)
        {
            var isPaused = World.IsPaused;
            if (isPaused && wasPaused)
                return;
            wasPaused = isPaused;
            var master = isPaused ? 0 : GainOf(Master); // reached only at the end of these samples, so a pause fades the sounds out
            foreach (var voice in Voices)
                voice.Mix(samples, GainOf(voice.VolumeName) * master);
            Voices.RemoveAll(voice => voice.IsOver);
        }
    }

    /// <summary>Starts a sound. Null if the track can't be read.</summary>
    /// <param name="fade">Seconds in which the sound fades in.</param>
    /// <param name="speed">Above 1 the sound is shorter and higher.</param>
    internal static Voice? Play(Track track, string volumeName, float fade = 0, float speed = 1)
    {
        try
        {
            var voice = new Voice(Samples.Of(track), volumeName, speed);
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

    /// <param name="fade">Seconds in which the sound fades out.</param>
    internal static void Stop(Voice? voice, float fade = 0)
    {
        lock (Gate)
            voice?.FadeOut(fade);
    }

    /// <summary>Advances the sounds by a frame of the game if there is no device.</summary>
    internal static void Step()
    {
        if (HasDevice || Voices.Count == 0)
            return;
        dueFrames += Clock.RealStep * (double)Rate;
        var frames = (int)dueFrames;
        dueFrames -= frames;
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
        ClickSounds.Clear();
    }

    static float GainOf(string volumeName)
    {
        var decibels = Volumes.GetValueOrDefault(volumeName);
        return decibels > Silence ? MathF.Pow(10, decibels / 20) : 0;
    }
}
