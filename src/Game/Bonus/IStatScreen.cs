using Engine;

namespace Game;

/// <summary>The character screen as the bonuses know it: it shows a changed stat and hands it to the units in battle.</summary>
public interface IStatScreen
{
    /// <summary>The stat changed for all characters.</summary>
    void ReInitChars(CharStat stat);

    void ReInitChar(CharStat stat, int icharindex);

    /// <summary>The screen of the running game; bonuses also change where there is none.</summary>
    static IStatScreen? Current
    {
        get => field is Component { IsRemoved: true } ? null : field;
        set;
    }
}
