/*
 * Works out each price with one set of rules and compares its text with a fixed one, so that
 * numbers and pairs fit into the same test. Price turns an entry of the list into a named test
 * case, and Prices_stay_the_same gets the list through TestCaseSource. The prices are worked out
 * when the class is initialised and not in the test, so a rule that throws takes all cases with
 * it.
 */
namespace Game.Tests;

/// <summary>Prices that the player reads and the server charges. Both use the same rules, so only the numbers here show when somebody has changed one.</summary>
public class PriceTests
{
    /// <summary>
    /// Must stay above Prices, since static fields are initialised in the order of the text and the
    /// list already uses the rules. Constants that aren't set here have the defaults of sConstData.
    /// </summary>
    static readonly sConstData Rules = new() { PRICE_BattleSlotBase = 10, PRICE_CharEventGacha = 150, PRICE_CharEventElevenGacha = 1500 };

    /// <summary>
    /// Arguments give the present state, not the one to be bought: level 2 is the price of the
    /// third level, and star 3 that of the fourth star. The refund of 419 is 367, half of the 734
    /// for the first level, and 52 for the second.
    /// </summary>
    static readonly TestCaseData[] Prices =
    [
        Price("A relic", Rules.RelicPrice(grade: 3, level: 0), "734"),
        Price("A relic's third level", Rules.RelicPrice(grade: 3, level: 2), "210"),
        Price("A relic sold at level 2, each payment halved alone", Rules.RelicRefund(grade: 3, level: 2), "419"),
        Price("A place for a relic", Rules.RelicPlacePrice(), "200"),
        Price("A sixth place in the party", Rules.PartyPlacePrice(places: 5), "810"),
        Price("An ability for embers", Rules.AbilityPrice(iabilindex: 3, iabillevel: 2), "300"),
        Price("The ability for diamonds", Rules.AbilityPrice(sConstData.SpecialAbility, iabillevel: 2), "500"),
        Price("An ability's cap", Rules.AbilityCapPrice(ability: 3, cap: 11), "80"),
        Price("Ten rebirth steps", Rules.ReinPrice(icurstar: 1, reinstep: 1, addrein: 10), "61"),
        Price("A fourth star", Rules.StarPrice(baseStar: 1, star: 3), "6"),
        Price("A seventh star, which there isn't", Rules.StarPrice(baseStar: 1, star: 6), "0"),
        Price("A copy that becomes souls", Rules.CopyWorth(baseStar: 3), "30"),
        Price("A summon", Rules.SummonPrice(isEvent: false, isEleven: false), "200"),
        Price("Eleven summons", Rules.SummonPrice(isEvent: false, isEleven: true), "2000"),
        Price("A summon of an event", Rules.SummonPrice(isEvent: true, isEleven: false), "150"),
        Price("Eleven summons of an event", Rules.SummonPrice(isEvent: true, isEleven: true), "1500"),
        Price("A first name", Rules.NamePrice(changes: 0), "0"),
        Price("Another name", Rules.NamePrice(changes: 1), "100"),
        Price("A fight in the arena with a ticket", Rules.ArenaPrice(tickets: 1), "0"),
        Price("A fight in the arena without a ticket", Rules.ArenaPrice(tickets: 0), "50"),
        Price("Entries into the dungeons", Rules.MaxDungeonEntries(bought: 2), "7"),
        Price("Trophies and diamonds for getting a hero sixty times",
            Rules.TrophyWorth(new() { CondType = Global.COND_CharGet, CondValue = 60, RewCnt1 = 1 }, grade: 2), "(20, 20)"),
        Price("Trophies and diamonds for any other trophy",
            Rules.TrophyWorth(new() { CondType = Global.COND_CharStar, CondValue = 60, RewCnt1 = 1, RewCnt2 = 5 }, grade: 2), "(1, 5)"),
        Price("The level of an operator at stage 199", sPlayData.OperatorLevelAt(199), "2"),
    ];

    /// <summary>
    /// Takes an object because the rules return different types. A pair is compared as a text such
    /// as "(20, 20)".
    /// </summary>
    static TestCaseData Price(string name, object price, string expected) => new TestCaseData(price, expected).SetName(name);

    [TestCaseSource(nameof(Prices))]
    public void Prices_stay_the_same(object price, string expected) => Assert.That($"{price}", Is.EqualTo(expected));
}
