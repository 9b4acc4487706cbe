using Engine;
using Game;

namespace Play.Tests.Stage;

/// <summary>Base of tests with the stage loop and real battles, without the game screen. Time passes as fast as frames can run.</summary>
abstract class OnTheField : NewPlayer
{
    protected BattleMgr Battle { get; private set; } = null!;
    protected GameMgr Stages { get; private set; } = null!;

    protected static sPlayData Player => DataMgr.playData;

    protected void StartCampaign()
    {
        World.Root.Add(Battle = new());
        World.Root.Add(Stages = new(Battle));
        World.Root.Add(Stages.Hud);
    }

    /// <summary>Runs the game, a second at a time, until the condition holds.</summary>
    protected void Until(Func<bool> condition, int minutes = 5, Action? eachSecond = null)
    {
        var end = Clock.TimeWithPauses + minutes * 60;
        while (!condition())
        {
            Assert.That(Clock.TimeWithPauses, Is.LessThan(end), () => $"the condition never holds; errors: {string.Join(' ', Errors)}; messages: {string.Join(' ', Messages)}");
            eachSecond?.Invoke();
            for (var frame = 0; frame < World.FrameRate; frame++)
            {
                SpinWait.SpinUntil(() => !WebRequest.IsAnyUnanswered, TimeSpan.FromSeconds(5)); // the server works in real time
                World.RunFrames(1);
            }
        }
    }

    protected void UntilBattleIsReady() => Until(() => !Stages.bStageChange);

    protected static void Train(int level)
    {
        DataMgr.Deployed.ForEach(hero => Newcomer.Train(hero, level));
    }
}
