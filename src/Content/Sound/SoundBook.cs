using System.Reflection;
using Engine;

namespace Content.Sound;

/// <summary>All music, effects and voices by name. They are rendered and encoded when the content is built.</summary>
public static class SoundBook
{
    const string Folder = "Songs/";

    static readonly Assembly Home = typeof(SoundBook).Assembly;

    public static IReadOnlyList<string> Music { get; } =
    [
        .. Home.GetManifestResourceNames()
            .Where(name => name.StartsWith(Folder, StringComparison.Ordinal))
            .Select(name => Path.GetFileNameWithoutExtension(name)).Order(StringComparer.Ordinal),
    ];

    public static IReadOnlyList<string> SoundEffectNames { get; } = [.. Effects.All.Select(effect => effect.Name)];

    /// <summary>Renders and encodes a sound. This takes seconds for music, and may be called from several threads at once.</summary>
    public static Track Make(string name)
    {
        var clip = Render(name);
        return new(OggFile.Encode(clip), clip.LoopStart, clip.LoopEnd);
    }

    /// <summary>Renders a hero's voice clip. The names are those of the game, such as "battle1".</summary>
    public static Track Speak(string heroPath, string clipName)
    {
        var hero = HeroVoices.All.Single(hero => hero.Path == heroPath);
        var saying = Sayings.All.Single(saying => saying.ClipName == clipName);
        return new(OggFile.Encode(hero.Say(saying).Render()));
    }

    internal static Clip Render(string name)
    {
        if (Music.Contains(name))
            return SongRenderer.Render(ReadSong(name));
        var effect = Array.Find(Effects.All, effect => effect.Name == name) ?? throw new ArgumentException($"no sound is called \"{name}\"");
        return effect.Render();
    }

    internal static Song ReadSong(string name)
    {
        using var text = new StreamReader(Home.GetManifestResourceStream($"{Folder}{name}.song")!);
        return SongReader.Read(name, text.ReadToEnd());
    }
}
