using Engine;
using Game;

namespace Players;

/// <summary>
/// Puts the game aside for minutes to weeks, whatever is open: a fight, an advertisement, a price. The player must be paid for it exactly once.
/// </summary>
sealed partial class ChaosDay
{
    const int MaxMinutesAway = 40 * 24 * 60;

    /// <summary>Ends the advertisement that runs; null if there is none.</summary>
    Action<AdEnd>? endAd;

    /// <summary>A random absence of a minute to 40 days. Minutes, hours and days are about equally likely.</summary>
    TimeSpan RandomAbsence() => TimeSpan.FromMinutes(Math.Pow(MaxMinutesAway, random.NextDouble()));

    void PauseGame()
    {
        if (RestartIfEnded())
            return;
        pauses++;
        var away = RandomAbsence();
        NoteAction($"away for {away.TotalHours:0.0} hours");
        absences.ExpectPayFor(away);
        Newcomer.PutAside(away, isPausedFirst: random.Next(2) == 0);
    }

    /// <summary>
    /// Runs the game without a press until the campaign has changed field a few times. In a land that is won it stands still until a rebirth.
    /// </summary>
    void WatchCampaign()
    {
        var field = DescribeField();
        var changes = 0;
        for (var secondsLeft = 8 * MaxWait; secondsLeft > 0; secondsLeft--)
        {
            PassFrames(World.FrameRate);
            if (RestartIfEnded() || Scenes.Current != GameScene.Name)
                return;
            var isLandWon = DataMgr.playData.Stage >= Holdings.LastStage;
            if (isLandWon)
                return;
            if (DescribeField() == field)
                continue;
            field = DescribeField();
            changes++;
            if (changes == 4)
                return;
        }
        AddFault($"nothing goes on: {field}");
    }

    static string DescribeField()
        => $"{GameMgr.curMgr?.Mode}, stage {DataMgr.playData.Stage}{(GameMgr.curMgr?.bStageChange == true ? ", which changes" : "")}";

    /// <summary>Watches the advertisement for a while, sometimes with an absence meanwhile, and ends it in a random way.</summary>
    void WatchAdvertisement()
    {
        if (random.Next(8) == 0)
            PauseGame();
        Clock.AddMissedTime(random.Next(5, 40));
        var result = random.GetItems(Enum.GetValues<AdEnd>(), 1)[0];
        NoteAction($"film {result}");
        var end = endAd!;
        endAd = null;
        end(result);
    }
}
