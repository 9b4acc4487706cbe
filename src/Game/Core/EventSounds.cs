using Engine;

namespace Game;

/// <summary>Plays the sounds of events that have no button or animation of their own.</summary>
public static class EventSounds
{
    /// <summary>The mixer's volume for sounds that are only audible while the battle is visible.</summary>
    public const string BattleVolume = "efmvolume";

    const float DefaultGap = 0.3f;

    /// <summary>When each sound was last played, in real time.</summary>
    internal static Dictionary<string, double> LastPlayed { get; } = [];

    /// <param name="gap">Minimum seconds between two plays of the same sound.</param>
    /// <param name="volume">The mixer's volume for this sound; by default that of buttons.</param>
    public static void Play(string name, float gap = DefaultGap, string volume = "uimvolume")
    {
        if (LastPlayed.TryGetValue(name, out var last))
        {
            var since = Clock.RealTime - last; // below 0 in tests, where the clock restarts at 0
            if (since >= 0 && since < gap)
                return;
        }
        if (Mixer.GetVolume(volume) <= SoundSwitches.Silence)
            return;
        LastPlayed[name] = Clock.RealTime;
        if (DataMgr.GetSound(name) is { } sound)
            ClickSounds.PlayEvent(sound, volume);
    }

    /// <summary>To be called when a message opens. If a press has opened it in this frame, the press was refused, and the error sound plays.</summary>
    public static void PlayIfRefused()
    {
        if (ClickSounds.WasPressed)
            Play("error");
    }
}
