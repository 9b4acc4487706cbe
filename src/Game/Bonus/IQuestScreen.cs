using Engine;

namespace Game;

/// <summary>The quest screen (errands), as far as bonuses need it: to refresh what they have changed.</summary>
public interface IQuestScreen
{
    void ReInitReward();
    void ReInitPrice();
    void ReInitTime();

    /// <summary>The screen of the running game. Null when there is none: bonuses also change without it.</summary>
    static IQuestScreen? Current
    {
        get => field is Component { IsRemoved: true } ? null : field;
        set;
    }
}
