using Engine;

namespace Game;

/// <summary>The character screen, as far as bonuses need it: it shows a changed stat and passes it on to the units in battle.</summary>
public interface IStatScreen
{
    void RefreshStatOfAll(CharStat stat);

    void RefreshStat(CharStat stat, int icharindex);

    /// <summary>The screen of the running game. Null when there is none: bonuses also change without it.</summary>
    static IStatScreen? Current
    {
        get => field is Component { IsRemoved: true } ? null : field;
        set;
    }
}
