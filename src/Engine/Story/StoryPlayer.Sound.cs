namespace Engine;

/// <summary>Effects and voices of the story. The game plays the music.</summary>
public sealed partial class StoryPlayer
{
    const string EffectVolume = "uimvolume", VoiceVolume = "voicespvolume";

    readonly Dictionary<string, Voice?> effects = [];
    Voice? voice;

    /// <summary>Finds a sound by its name in the script; null if there is none.</summary>
    public Func<string, Track?> FindSound { get; init; } = _ => null;

    bool IsSpeaking => IsHeard(voice);

    public bool IsSounding(string name) => IsHeard(effects.GetValueOrDefault(name));

    public void StopEffects(float fade = 0)
    {
        foreach (var effect in effects.Values)
            Mixer.Stop(effect, fade);
        effects.Clear();
    }

    public void StopVoice(float fade = 0)
    {
        Mixer.Stop(voice, fade);
        voice = null;
    }

    public void StopSounds(float fade = 0)
    {
        StopEffects(fade);
        StopVoice(fade);
    }

    static bool IsHeard(Voice? voice) => voice is { IsOver: false };

    void PlaySound(string name) => effects[name] = FindSound(name) is { } track ? Mixer.Play(track, EffectVolume) : null;

    void PlayVoice(string name)
    {
        StopVoice();
        voice = FindSound(name) is { } track ? Mixer.Play(track, VoiceVolume) : null;
    }
}
