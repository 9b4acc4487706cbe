using Engine;
using Game;

namespace Players;

/// <summary>
/// Puts the game aside for minutes to weeks, whatever is open: a fight, an advertisement, a price. The player must be paid for it exactly once.
/// </summary>
sealed partial class ChaosDay
{
    const int MostMinutes = 40 * 24 * 60;

    /// <summary>Ends the advertisement that runs; null if there is none.</summary>
    Action<AdEnd>? endAd;

    /// <summary>A random absence of a minute to 40 days, in which short ones are as likely as long ones.</summary>
    TimeSpan AnyAbsence() => TimeSpan.FromMinutes(Math.Pow(MostMinutes, random.NextDouble()));

    void PauseGame()
    {
        if (!IsOpen())
            return;
        pauses++;
        var away = AnyAbsence();
        Note($"away for {away.TotalHours:0.0} hours");
        absences.Owe(away);
        Newcomer.PutAside(away, isTold: random.Next(2) == 0);
    }

    /// <summary>
    /// Runs the game without a press until the campaign has changed field a few times. In a land that is won it stands still until a rebirth.
    /// </summary>
    void WatchCampaign()
    {
        var (before, changes) = (Field, 0);
        for (var left = 8 * Patience; left > 0 && changes < 4; left--)
        {
            Pass(World.FrameRate);
            if (!IsOpen() || Scenes.Current != GameScene.Name || DataMgr.playData.Stage >= Holdings.LastStage)
                return;
            changes += Field != before ? 1 : 0;
            before = Field;
        }
        if (changes < 4)
            Tell($"nothing goes on: {before}");
    }

    static string Field
        => $"{GameMgr.curMgr?.Mode}, stage {DataMgr.playData.Stage}{(GameMgr.curMgr?.bStageChange == true ? ", which changes" : "")}";

    /// <summary>Watches the advertisement for a while, sometimes with an absence meanwhile, and ends it in a random way.</summary>
    void Watch()
    {
        if (random.Next(8) == 0)
            PauseGame();
        Clock.AddMissedTime(random.Next(5, 40));
        var (end, how) = (endAd!, random.GetItems(Enum.GetValues<AdEnd>(), 1)[0]);
        Note($"film {how}");
        endAd = null;
        end(how);
    }
}
