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
    public async Task A_hundred_thousand_summons_match_the_shown_rates(string eleven, string rates, int kind, int eventType)
    {
        var told = (await client.Get<JsonGachaRateData>(rates))!;
        jRateData[][] grades = [told.Prob1!, told.Prob2!, told.Prob3!, told.Prob4!, told.Prob5!];
        Assert.That(grades.SelectMany(grade => grade).Sum(one => one.Prob), Is.EqualTo(10000));
        var came = Summon(eleven);
        for (var stars = 1; stars <= 5; stars++)
        {
            foreach (var one in grades[stars - 1])
                Expect(came.GetValueOrDefault(one.ID), one.Prob / 10000.0, $"hero {one.ID}");
            var grade = double.Parse(StringMgr.GetGachaRate(stars, kind, eventType).TrimEnd('%'), CultureInfo.InvariantCulture) / 100;
            Expect(grades[stars - 1].Sum(one => came.GetValueOrDefault(one.ID)), grade, $"{stars} stars");
        }
        Assert.That(came.Keys, Is.SubsetOf(grades.SelectMany(grade => grade).Select(one => one.ID)));
    }

    /// <summary>Allows five standard deviations. The chances that are shown have four digits.</summary>
    static void Expect(int count, double chance, string who)
        => Assert.That(count, Is.EqualTo(chance * Draws).Within(5 * Math.Sqrt(Draws * chance * (1 - chance)) + Draws * 0.0001 + 1), who);

    /// <summary>Calls the server's operation directly and counts how often each hero came.</summary>
    Dictionary<int, int> Summon(string path)
    {
        Server.Store.Random = new(new Random(11).Next);
        var operation = GameRoutes.All.Single(operation => operation.Path == path);
        Dictionary<int, int> came = [];
        Server.Store.InTransaction(() =>
        {
            RequestContext request = new(Server.Store, Server.Store.UserOf(client.Token), default, [], Server.Store.Now);
            for (var left = Draws; left > 0;)
            {
                (request.Player.Play.GameDia, request.Player.Play.NSummons, request.Player.Play.SSummons, request.Player.Mails) = (2000, 11, 11, []);
                foreach (var one in ((JsonCharsGoodsData)operation.Answer(request)).charDatas!.Take(left))
                {
                    came[one.charData!.ID] = came.GetValueOrDefault(one.charData.ID) + 1;
                    left--;
                }
            }
        });
        return came;
    }
}
