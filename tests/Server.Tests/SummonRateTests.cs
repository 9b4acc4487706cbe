/*
 * Tests the odds of summons against the server's own draws. The first test reads a banner's rates,
 * lets Summon count the heroes from 100,000 draws, and has Expect compare each count with its
 * chance, first by hero and then by star grade. The second draws nothing and compares the heroes
 * marked as pickup with the event rows in the system data.
 */
using System.Globalization;
using Game;

namespace Server.Tests;

/// <summary>The chances that players read must match those of real draws.</summary>
class SummonRateTests : PlayerFixture
{
    const int Draws = 100_000;

    [TestCase(Global.URL_CharGachaDia11, Global.URL_CharGachaDiaRate, CharMgr.DiaSummons, 0)]
    [TestCase(Global.URL_CharGachaN11, Global.URL_CharGachaNRate, CharMgr.NSummons, 0)]
    [TestCase(Global.URL_CharGachaS11, Global.URL_CharGachaSRate, CharMgr.SSummons, 0)]
    [TestCase(Global.URL_CharGachaEventA11, Global.URL_CharGachaEventARate, CharMgr.EventSummons, 0)]
    [TestCase(Global.URL_CharGachaEventB11, Global.URL_CharGachaEventBRate, CharMgr.EventSummons, 1)]
    [TestCase(Global.URL_CharGachaEventC11, Global.URL_CharGachaEventCRate, CharMgr.EventSummons, 2)]
    public async Task A_hundred_thousand_summons_match_the_shown_rates(string summonPath, string ratesPath, int kind, int eventType)
    {
        var rates = (await client.Get<JsonGachaRateData>(ratesPath))!;
        var ratesByStars = ByStars(rates);
        var allRates = ratesByStars.SelectMany(grade => grade).ToArray();
        // Rates count in ten-thousandths, so 150 means 1.5 %, and all grades together must make
        // exactly 100 %.
        Assert.That(allRates.Sum(rate => rate.Prob), Is.EqualTo(10000));
        var counts = Summon(summonPath);
        foreach (var rate in allRates)
            Expect(counts.GetValueOrDefault(rate.ID), rate.Prob / 10000.0, $"hero {rate.ID}");
        for (var stars = 1; stars <= 5; stars++)
        {
            // The invariant culture reads "1.5%" as 1.5 even on a machine that writes decimals
            // with a comma.
            var shownPercent = double.Parse(StringMgr.GetGachaRate(stars, kind, eventType).TrimEnd('%'), CultureInfo.InvariantCulture);
            Expect(ratesByStars[stars].Sum(rate => counts.GetValueOrDefault(rate.ID)), shownPercent / 100, $"{stars} stars");
        }
        // Both loops look up only listed heroes, so a drawn hero without a rate needs this check
        // to be named.
        Assert.That(counts.Keys, Is.SubsetOf(allRates.Select(rate => rate.ID)));
    }

    /// <summary>The banner of an event shows its hero.</summary>
    [TestCase(Global.URL_CharGachaEventARate, 0)]
    [TestCase(Global.URL_CharGachaEventBRate, 1)]
    [TestCase(Global.URL_CharGachaEventCRate, 2)]
    public async Task An_event_raises_the_chance_of_its_own_hero(string ratesPath, int eventType)
    {
        var events = (await client.Get<JsonSystemData>(Global.URL_SystemInfo))!.gachaEventDatas!;
        var rates = (await client.Get<JsonGachaRateData>(ratesPath))!;
        // The comparison includes order and number, so a second pickup hero without an event row
        // fails too.
        Assert.That(
            ByStars(rates).SelectMany(grade => grade).Where(rate => rate.IsPickup).Select(rate => rate.ID),
            Is.EqualTo(events.Where(row => row.EventType == eventType).Select(row => row.CharID)));
    }

    /// <summary>
    /// The empty first entry makes the index equal to the number of stars.
    /// </summary>
    static jRateData[][] ByStars(JsonGachaRateData rates) => [[], rates.Prob1!, rates.Prob2!, rates.Prob3!, rates.Prob4!, rates.Prob5!];

    static void Expect(int count, double chance, string name)
    {
        // The spread of a binomial count. For a chance of 0.01 it gives 5 * √990, about 157, and
        // with 11 for rounding a count from 832 to 1168 passes.
        var fiveDeviations = 5 * Math.Sqrt(Draws * chance * (1 - chance));
        var roundingOfChance = Draws * 0.0001 + 1; // the chances that are shown have four digits
        Assert.That(count, Is.EqualTo(chance * Draws).Within(fiveDeviations + roundingOfChance), name);
    }

    /// <summary>Calls the server's operation directly and counts how often each hero came.</summary>
    Dictionary<int, int> Summon(string path)
    {
        // The fixed seed repeats the same draws in each run, so a failure can be reproduced. It
        // must be set before the first draw.
        Server.Store.Random = new(new Random(11).Next);
        var operation = GameRoutes.All.Single(operation => operation.Path == path);
        Dictionary<int, int> counts = [];
        Server.Store.InTransaction(() =>
        {
            RequestContext request = new(Server.Store, Server.Store.UserOf(client.Token), caller: default, body: [], Server.Store.ReadTime());
            var play = request.Player.Play;
            var left = Draws;
            while (left > 0)
            {
                (play.GameDia, play.NSummons, play.SSummons) = (2000, 11, 11); // enough for one more call
                request.Player.Mails = []; // otherwise thousands of presents would gather
                var reply = (JsonCharsGoodsData)operation.Answer(request);
                // Take cuts the last reply, so the counts add up to exactly Draws. With 11 heroes
                // a reply, the last call would count only 10.
                foreach (var draw in reply.charDatas!.Take(left))
                {
                    counts[draw.charData!.ID] = counts.GetValueOrDefault(draw.charData.ID) + 1;
                    left--;
                }
            }
        });
        return counts;
    }
}
