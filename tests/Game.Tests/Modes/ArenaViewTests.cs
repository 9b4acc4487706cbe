/*
 * Checks the texts that ArenaViews.PlayerViewOf makes from a ranking record: thousands get a
 * comma, and a score or power of 0 becomes a dash.
 */
namespace Game.Tests.Modes;

class ArenaViewTests
{
    [TestCase(620, 15000, "620", "15,000")]
    [TestCase(0, 0, "-", "-")] // a place that nobody has reached yet
    public void A_line_of_the_ranking_shows_score_and_power(int score, int power, string scoreText, string powerText)
    {
        var line = ArenaViews.PlayerViewOf(new jPvpRank { Rank = 4, Score = score, Point = power });
        Assert.That((line.Place, line.Score, line.Power), Is.EqualTo(("4", scoreText, powerText)));
    }
}
