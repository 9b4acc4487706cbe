using Engine;

namespace Game;

/// <summary>The sounds of moments that come without a button or a picture of their own.</summary>
public static class Chimes
{
    /// <summary>The volume of what is only heard while the fight is seen.</summary>
    public const string Fight = "efmvolume";

    const float Usual = 0.3f, Silence = -80;

    /// <summary>When each was last heard, by real time.</summary>
    internal static Dictionary<string, double> Heard { get; } = [];

    /// <param name="gap">Seconds since it was last heard; before that it stays silent.</param>
    public static void Ring(string name, float gap = Usual, string volume = "uimvolume")
    {
        // In tests the clock starts again at 0, so a time that was noted before can lie ahead.
        if (Heard.TryGetValue(name, out var before) && Clock.RealTime - before is >= 0 and var since && since < gap)
            return;
        if (Mixer.Get(volume) <= Silence)
            return;
        Heard[name] = Clock.RealTime;
        if (DataMgr.GetSound(name) is { } sound)
            Clicks.Answer(sound, volume);
    }

    /// <summary>To be called when a message opens. If a press has opened it in the same frame, that press was refused, and an error sounds.</summary>
    public static void Refuse()
    {
        if (Clicks.IsNow)
            Ring("error");
    }
}
