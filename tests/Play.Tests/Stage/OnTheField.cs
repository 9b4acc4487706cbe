using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>The stage loop with the real battle, stepped as fast as it goes.</summary>
abstract class OnTheField : NewPlayer
{
    protected BattleMgr Battle { get; private set; } = null!;
    protected GameMgr Stages { get; private set; } = null!;

    protected static sPlayData Player => DataMgr.playData;

    /// <summary>The screen opens.</summary>
    protected void Begin()
    {
        World.Root.Add(Battle = new());
        World.Root.Add(Stages = new(Battle));
        World.Root.Add(Stages.Hud);
    }

    /// <summary>Lets the game play until something has come about.</summary>
    protected void Until(Func<bool> condition, int minutes = 5, Action? eachSecond = null)
    {
        for (var end = Clock.TrueTime + minutes * 60; !condition();)
        {
            Assert.That(Clock.TrueTime, Is.LessThan(end), $"it never comes about {string.Join(' ', Errors)} {string.Join(' ', Said)}");
            eachSecond?.Invoke();
            for (var frame = 0; frame < World.FrameRate; frame++)
            {
                SpinWait.SpinUntil(() => !WebRequest.IsAnyUnderway, 5000);
                World.RunFrames(1);
            }
        }
    }

    /// <summary>Makes all deployed characters as strong as that level.</summary>
    protected static void Train(int level)
    {
        foreach (var index in DataMgr.iCharBattleList!)
            Newcomer.Train(DataMgr.charDataList![index], level);
    }
}
