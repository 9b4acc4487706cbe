using Engine;

namespace Game;

/// <summary>The screen of the errands as the bonuses know it.</summary>
public interface IQuestScreen
{
    void ReInitReward();
    void ReInitPrice();
    void ReInitTime();

    /// <summary>The screen of the running game; bonuses also change where there is none.</summary>
    static IQuestScreen? Current
    {
        get => field is Component { IsRemoved: true } ? null : field;
        set;
    }
}
