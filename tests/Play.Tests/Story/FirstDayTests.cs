using Engine;
using Game;

namespace Play.Tests.Story;

/// <summary>From the first errand to the first relic, by what a person presses who follows the lessons and spends what comes in.</summary>
class FirstDayTests : Telling
{
    /// <summary>Buys what can be paid on a menu, within reason.</summary>
    static void Spend(string menu, string mark)
    {
        Click(menu);
        for (var presses = 0; presses < 10 && !AdvConnectMgr.SIsPlaying; presses++)
        {
            if (World.Root.Tree().OfType<Button>().LastOrDefault(button => button.Name == mark && button is { IsLive: true, IsEnabled: true }) is not { } button)
                return;
            Input.Tap(button);
            World.RunFrames(3);
        }
    }

    /// <summary>A lesson or story begins, and is followed.</summary>
    static void Learn()
    {
        Until(() => AdvConnectMgr.SIsPlaying);
        Follow();
    }

    [Test]
    public void Lessons_lead_through_the_whole_of_it()
    {
        Learn();
        Click("all_ok");
        while (Player.StageBest < 10)
        {
            Spend("all_quest", "raise an errand");
            Spend("all_char", "raise a hero");
            World.RunFrames(300);
        }
        Follow(); // the first story of the road may be under way
        Screen.GoToIndex();
        Learn();

        // Two hours later the game is opened again.
        Player.Stage = Player.StageBest = DataMgr.stageDatas[0].StageBest = 30;
        Open();
        while (Player.ReinCount == 0)
            Learn();
        Click("all_ok");
        Screen.GoToBooty();
        Learn();
        Click("all_ok");
        Assert.That((Player.ReinCount, Player.NSummons, Player.DgCount, Enumerable.Range(0, 7).All(lesson => Preferences.GetInt($"tuto{lesson}clear") == 1)), Is.EqualTo((1L, 0, 1L, true)));
    }
}
