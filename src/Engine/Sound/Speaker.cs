namespace Engine;

/// <summary>Plays one sound at a time. A sound rings out when its object is hidden, and ends when it is removed.</summary>
public sealed class Speaker : Component
{
    Voice? voice;

    /// <summary>What it plays; may be missing.</summary>
    public Track? Track { get; set; }

    /// <summary>The volume of the <see cref="Mixer"/> that it follows.</summary>
    public string Volume { get; init; } = "uimvolume";

    public bool IsPlaying => voice is { IsOver: false, IsEnding: false };

    /// <summary>From the start of the sound, also when it plays already.</summary>
    public void Play()
    {
        Stop();
        if (Track != null && !IsRemoved)
            voice = Mixer.Play(Track, Volume);
    }

    public void Stop(float fade = 0)
    {
        if (IsPlaying)
            Mixer.Stop(voice, fade);
    }

    protected override void OnRemoved() => Stop();
}
