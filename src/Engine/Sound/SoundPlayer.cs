namespace Engine;

/// <summary>Plays one sound at a time. The sound goes on when its object is hidden, and stops when that is removed.</summary>
public sealed class SoundPlayer : Component
{
    Voice? voice;

    public Track? Track { get; set; }

    /// <summary>The volume of the <see cref="Mixer"/> that applies to the sound.</summary>
    public string Volume { get; init; } = "uimvolume";

    public bool IsPlaying => voice is { IsOver: false, IsEnding: false };

    /// <summary>Plays the sound from its start, also if it is playing already.</summary>
    /// <param name="speed">Above 1 the sound is shorter and higher.</param>
    public void Play(float speed = 1)
    {
        Stop();
        if (Track != null && !IsRemoved)
            voice = Mixer.Play(Track, Volume, speed: speed);
    }

    public void Stop(float fade = 0)
    {
        if (IsPlaying)
            Mixer.Stop(voice, fade);
    }

    protected override void OnRemoved() => Stop();
}
