using Content.Check;
using Content.Tables;
using Game;

namespace Content.Tests;

public class CheckTests
{
    [Test]
    public void TheContentIsSound() => Assert.That(ContentCheck.Faults(), Is.Empty);

    static IEnumerable<TestCaseData> BrokenTables()
    {
        TestCaseData Of(string place, Action<JsonSystemData> harm) => new TestCaseData(place, harm).SetArgDisplayNames(place);
        yield return Of("CharData 7", tables => tables.charDatas!.Single(hero => hero.ID == 7).ActiveSkill = 999);
        yield return Of("GearData", tables => tables.gearDatas![5].Path = "nothing_drawn");
        yield return Of("QuestData", tables => tables.questDatas![3].Name = "no_such_text");
        yield return Of("DungeonData", tables => tables.dungeonDatas![0].arEnemyIndex[0] = 500);
        yield return Of("ShopData", tables => tables.shopDatas![0].BuyPriceKO = -1);
    }

    [TestCaseSource(nameof(BrokenTables))]
    public void ABrokenRowIsFound(string place, Action<JsonSystemData> harm)
    {
        var tables = GameTables.SystemData();
        harm(tables);
        Assert.That(TableCheck.Faults(tables), Has.Some.StartsWith(place));
    }

    [TestCase("cond_dgcnt", "Clear {0} dungeons")]
    [TestCase("cond_dgcnt", "Clear {0} of {1}", "2 values, the game gives 1")]
    [TestCase("all_ok", "OK {0}", "1 values, the game gives 0")]
    [TestCase("all_cntea", "{0:#,0", "a brace stands alone")]
    [TestCase("all_ok", "", "is empty")]
    public void EnglishTextsFitTheGamesValues(string key, string text, string? fault = null)
        => Assert.That(TextCheck.FaultsOf(key, text), fault is null ? Is.Empty : Has.One.Contains(fault));

    [TestCase("[FFE400]{0:#,0}[-] Gold")]
    [TestCase("Gold", "it has  where English has [-] [FFE400] {0")]
    [TestCase(null, "the text is missing")]
    public void TranslationsKeepPlacesAndColours(string? text, string? fault = null)
    {
        Dictionary<string, string> english = new() { ["gold"] = "[FFE400]{0}[-] gold" }, german = [];
        if (text is not null)
            german["gold"] = text;
        Assert.That(TextCheck.Against(english, "DE", german), fault is null ? Is.Empty : Has.One.Contains(fault));
    }
}
