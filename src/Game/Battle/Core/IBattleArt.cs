using Engine;

namespace Game;

/// <summary>What a unit looks and sounds like. Each part may be missing.</summary>
public sealed record UnitArt(Figure? Figure = null, Controller? Controller = null, Track? Attack = null);

/// <summary>Lends figures and voices to the battle, which gives each back once.</summary>
public interface IBattleArt
{
    /// <param name="path">Name of the art.</param>
    /// <param name="wtype">The weapon, for a stand-in when there is no such art.</param>
    /// <param name="large">The form for bosses.</param>
    UnitArt Take(string path, int wtype, bool large);
    void Return(string path, bool large);

    /// <summary>A random cry for the entrance, and the one for the skill.</summary>
    (Track? Battle, Track? Skill) TakeVoice(string path);
    void ReturnVoice(string path);

    UnitArt Base(int iteam);

    /// <summary>Pictures of bullets, by the number that the tables give them.</summary>
    Atlas? Bullets { get; }

    /// <summary>A new object of an effect.</summary>
    /// <param name="set">As in <see cref="EffectBook"/>.</param>
    Effect? Effect(string set, string name);

    /// <summary>What an effect sounds like.</summary>
    Track? Sound(string name);

    /// <summary>Frees what nobody has asked for in a while.</summary>
    void Sweep();

    /// <summary>Figures of characters have a large form, those of monsters don't.</summary>
    static bool IsCharacter(string path) => path != "" && !path.StartsWith("19", StringComparison.Ordinal) && !path.StartsWith("18", StringComparison.Ordinal);
}
