namespace Game.Tests;

/// <summary>Prices that the player reads and the server charges. Both use the same rules, so only the numbers here show when somebody has changed one.</summary>
public class PriceTests
{
    static readonly sConstData Rules = new() { PRICE_BattleSlotBase = 10, PRICE_CharEventGacha = 150, PRICE_CharEventElevenGacha = 1500 };

    static readonly TestCaseData[] Prices =
    [
        Price("A relic", Rules.RelicPrice(3, 0), "734"),
        Price("A relic's third level", Rules.RelicPrice(3, 2), "210"),
        Price("A relic sold at level 2, each payment halved alone", Rules.RelicRefund(3, 2), "419"),
        Price("A place for a relic", Rules.RelicPlacePrice(), "200"),
        Price("A sixth place in the party", Rules.PartyPlacePrice(5), "810"),
        Price("An ability for embers", Rules.AbilityPrice(3, 2), "300"),
        Price("The ability for diamonds", Rules.AbilityPrice(4, 2), "500"),
        Price("An ability's cap", Rules.AbilityCapPrice(3, 11), "80"),
        Price("Ten rebirth steps", Rules.ReinPrice(1, 1, 10), "61"),
        Price("A fourth star", Rules.StarPrice(1, 3), "6"),
        Price("A seventh star, which there isn't", Rules.StarPrice(1, 6), "0"),
        Price("A copy that becomes souls", Rules.CopyWorth(3), "30"),
        Price("Summons", (Rules.SummonPrice(false, false), Rules.SummonPrice(false, true), Rules.SummonPrice(true, false), Rules.SummonPrice(true, true)), "(200, 2000, 150, 1500)"),
        Price("A first name, and another", (Rules.NamePrice(0), Rules.NamePrice(1)), "(0, 100)"),
        Price("A fight in the arena, with a ticket and without", (Rules.ArenaPrice(1), Rules.ArenaPrice(0)), "(0, 50)"),
        Price("Entries into the dungeons", Rules.MaxDungeonEntries(2), "7"),
        Price("A trophy for getting a hero sixty times", Rules.TrophyWorth(new() { CondType = Global.COND_CharGet, CondValue = 60, RewCnt1 = 1 }, 2), "(20, 20)"),
        Price("Any other trophy", Rules.TrophyWorth(new() { CondType = Global.COND_CharStar, CondValue = 60, RewCnt1 = 1, RewCnt2 = 5 }, 2), "(1, 5)"),
        Price("An operator at stage 199", sPlayData.OperatorLevelAt(199), "2"),
    ];

    static TestCaseData Price(string rule, object price, string expected) => new TestCaseData(price, expected).SetName(rule);

    [TestCaseSource(nameof(Prices))]
    public void A_price(object price, string expected) => Assert.That($"{price}", Is.EqualTo(expected));
}
