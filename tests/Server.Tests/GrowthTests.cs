/*
 * Plays through summons, gear and relics as a game client would and compares the replies with the
 * master data. Each test first gives the player what it needs with Change, straight in the
 * server's state, then sends requests and checks the reply or the client's last code. The account
 * field keeps the state from before these steps, so tests use it as the base for comparison, or as
 * the outdated state of a game that missed replies. Where chance matters, the server's random
 * source is replaced before the first request.
 */
using Game;

namespace Server.Tests;

/// <summary>Summons, gear and relics.</summary>
class GrowthTests : PlayerFixture
{
    /// <param name="counter">Index of the counter that these summons raise, -1 for none.</param>
    [TestCase(Global.URL_CharGachaDia11, Global.URL_CharGachaDiaRate, 0)]
    [TestCase(Global.URL_CharGachaN11, Global.URL_CharGachaNRate, -1)]
    [TestCase(Global.URL_CharGachaS11, Global.URL_CharGachaSRate, -1)]
    [TestCase(Global.URL_CharGachaEventB11, Global.URL_CharGachaEventBRate, 2)]
    public async Task Eleven_summons_match_the_listed_chances(string summonPath, string ratesPath, int counter)
    {
        // The amounts must cover one request but not two, because the same request is expected to
        // fail at the end.
        Change(client, player => (player.Play.GameDia, player.Play.NSummons, player.Play.SSummons) = (2000, 11, 11)); // enough for eleven summons of each kind
        var chances = (await client.Get<JsonGachaRateData>(ratesPath))!;
        jRateData[] listed = [.. chances.Prob1!, .. chances.Prob2!, .. chances.Prob3!, .. chances.Prob4!, .. chances.Prob5!];
        Assert.That(listed.Sum(hero => hero.Prob), Is.EqualTo(10000), "together they are 100.00 %");

        var summoned = (await client.Get<JsonCharsGoodsData>(summonPath))!;
        Assert.That(summoned.charDatas!.Select(draw => draw.charData!.ID).Distinct(), Is.SubsetOf(listed.Select(hero => hero.ID)));
        // The counters that don't change are sent as -1.
        int[] counters = [summoned.iContCount50, summoned.iContEventACount50, summoned.iContEventBCount50, summoned.iContEventCCount50];
        // For counter 2 this expects -1, -1, 11, -1. A counter of -1 matches no index, so all four
        // must be -1.
        Assert.That(counters, Is.EqualTo(Enumerable.Range(0, counters.Length).Select(index => index == counter ? 11 : -1)));
        foreach (var draws in summoned.charDatas!.GroupBy(draw => draw.charData!.ID))
        {
            // This is the hero before the summons, so the copies must count on from there in the
            // order of the draws: with GetCnt 2, three draws report 3, 4 and 5.
            var before = account.charDatas.items!.First(character => character.ID == draws.Key);
            Assert.That(draws.Select(draw => draw.charData!.GetCnt), Is.EqualTo(Enumerable.Range(before.GetCnt + 1, draws.Count())));
            // Level 0 marks a hero that the player doesn't have yet. Only one of its draws may be
            // called new, even if it is drawn several times.
            Assert.That(draws.Count(draw => draw.isNewChar), Is.EqualTo(before.Level == 0 ? 1 : 0));
        }
        var later = await client.LoadAccount();
        int[] kept = [later.iContCount50, later.iContEventACount50, later.iContEventBCount50, later.iContEventCCount50];
        // An unchanged counter is -1 in the reply to a summon but 0 in the loaded account, hence
        // the Max.
        Assert.That(kept, Is.EqualTo(counters.Select(count => Math.Max(0, count))), "the next start has the same counters");
        await client.Get<JsonCharsGoodsData>(summonPath);
        Assert.That(client.Code, Is.EqualTo(NotEnough), "all tickets or diamonds are spent");
        var presents = (await client.Get<JsonMailData>(Global.URL_MailGetAll))!.items!.Count(mail => mail.Title == "mailtitle_summons");
        Assert.That(presents, Is.EqualTo(counter >= 0 ? 1 : 0), "ten summons for diamonds bring a present by mail");
    }

    /// <summary>Star tickets bring only heroes with four or five stars. The lowest random number must draw the first of these, the highest the last.</summary>
    [Test]
    public async Task Heroes_without_a_chance_are_never_summoned([Values] bool isHighest)
    {
        // The function gets the exclusive upper bound of a draw, so end - 1 is the highest
        // possible number.
        Server.Store.Random = new(end => isHighest ? end - 1 : 0);
        Change(client, player => player.Play.SSummons = 11);
        var chances = (await client.Get<JsonGachaRateData>(Global.URL_CharGachaSRate))!;
        var summoned = (await client.Get<JsonCharsGoodsData>(Global.URL_CharGachaS11))!.charDatas!;
        var expected = isHighest ? chances.Prob5![^1] : chances.Prob4![0];
        // Every draw gets the same extreme number, so all eleven must bring the same hero.
        Assert.That(summoned.Select(draw => draw.charData!.ID), Is.All.EqualTo(expected.ID));
    }

    [Test]
    public async Task Boxes_contain_only_gear_of_their_kind()
    {
        Change(client, player => (player.Boxes.TBox, player.Boxes.WeaponBox) = (1, 3));
        // The storage counts pieces by role and slot; in the names, T and D are the roles. A role's box gives one piece for that role, a weapon box a weapon of
        // any role.
        dEquipData opened = new() { TBox = 1, WeaponBox = 3, TArmor = 2, TWeapon = 2 };
        // Four pieces from four boxes match in total, but three weapon boxes can't give the second
        // piece of armour. The refusal must leave the boxes untouched, as the corrected request
        // below needs them all.
        await client.Post<dEquipData>(Global.URL_EBoxOpen, opened);
        Assert.That(client.Code, Is.EqualTo(Unknown), "two pieces of armour from one box");
        (opened.TArmor, opened.DWeapon) = (1, 1);
        // Now the T box pays for the armour and the three weapon boxes for two T weapons and one D
        // weapon.
        var stock = (await client.Post<dEquipData>(Global.URL_EBoxOpen, opened))!;
        Assert.That((stock.TArmor, stock.TWeapon, stock.DWeapon, stock.TBox + stock.WeaponBox), Is.EqualTo((1, 2, 1, 0)));
        await client.Post<dEquipData>(Global.URL_EBoxOpen, opened);
        Assert.That(client.Code, Is.EqualTo(Unknown), "no box is left");
    }

    [Test]
    public async Task Gear_can_be_composed_equipped_and_removed()
    {
        var weapon = MasterData.Gear[0];
        // A piece names in MaterialID the piece it is made from, so this is the next one up from
        // the weapon.
        var better = MasterData.Tables.gearDatas!.First(gear => gear.MaterialID == weapon.ID);
        // Only an owned hero whose PType equals that of the weapon will do as its wearer.
        var wearer = account.charDatas.items!.First(character => character.Level > 0 && MasterData.Characters[character.ID].PType == weapon.PType).ID;
        Change(client, player => player.Gear[0].IHave = 6);
        var wornBefore = (await client.Post<jIdLvBody>(Global.URL_GearSet, new jIdLvBody(wearer, weapon.GType, weapon.ID)))!.dataId;
        Assert.That(wornBefore, Is.EqualTo(-1), "the slot was empty");
        var composed = (await client.Post<jIdLvBody>(Global.URL_GearComposeOne, new jIdLvBody(better.ID, weapon.ID)))!;
        var (betterOnes, left) = (composed.dataId, composed.dataLv);
        // One of the six is worn, so five are spare and 5 / 3 gives one better piece. It uses up
        // three, and 6 - 3 = 3 are left, including the worn one.
        Assert.That((betterOnes, left), Is.EqualTo((1, 3)), "three weapons make a better one; of six only five are spare, so they don't make two");
        // Single also checks that no other slot changes: the hero swaps just the weapon for the
        // better one.
        var changed = (await client.Post<JsonTypeIdLv>(Global.URL_SetGearAllByChar, new jIdLvBody(wearer)))!.items!.Single();
        var (replaced, wearersOfReplaced, added, wearersOfAdded) = (changed.dataId, changed.dataLv, changed.dataLv2, changed.dataLv3);
        Assert.That((replaced, wearersOfReplaced, added, wearersOfAdded), Is.EqualTo((weapon.ID, 0, better.ID, 1)));
        await client.Get<object>(Global.URL_UnsetGearAll);
        Assert.That((await client.LoadAccount()).gearDatas.items!.Sum(gear => gear.EquipCount), Is.Zero);
    }

    /// <summary>The replies got lost, so the game plays on and uploads its old state.</summary>
    [Test]
    public async Task Purchases_survive_uploads_of_an_older_state()
    {
        Change(client, player => player.Play.GameDia = 10_000);
        // Built before the purchase, this upload still says that the quest has no helper. It is
        // sent again after the rebirth, when its rebirth count is out of date too.
        JsonMainDailyData upload = new() { playData = account.playData!, questItems = account.questDatas.items! };
        upload.playData.Stage = 40;
        const int Quest = 1; // for which a helper is bought
        await client.Post<jGoodsData>(Global.URL_QuestAutoDia, new jIdLvBody(Quest));
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, upload);
        Assert.That((await client.LoadAccount()).questDatas.items![Quest].AutoReward);

        await client.Post<JsonReinResultData>(Global.URL_ReinReturn, new JsonReinMainData { playData = upload.playData, ReturnType = ReinPlan.ForDiamonds });
        await client.Post<ErrorCodeMsg>(Global.URL_MainDaily, upload);
        var state = await client.LoadAccount();
        Assert.That((state.playData!.ReinCount, state.playData.Stage), Is.EqualTo((1L, 1L)), "the older upload doesn't undo the rebirth");
        Assert.That(state.questDatas.items![Quest].AutoReward, Is.False, "the rebirth has ended the bought helper");
    }

    [Test]
    public async Task No_relic_is_offered_twice()
    {
        // Without a check for duplicates, a source that always gives 0 would pick the same relic
        // for every offer.
        Server.Store.Random = new(_ => 0); // always the first
        var offers = (await client.Get<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshFree))!.bootyBuyDatas!.items!;
        Assert.That(offers.Select(offer => offer.BootyIndex), Is.Unique);
    }

    [Test]
    public async Task Relics_cost_more_each_level_and_give_half_back()
    {
        const long Shards = 1_000_000;
        Change(client, player => player.Play.GameArtfPoint = Shards);
        var relic = (await client.Get<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshFree))!.bootyBuyDatas!.items![0].BootyIndex;
        var price = (long)MasterData.Constants.arF_BootyPriceBase[MasterData.Relics[relic].BaseStar];
        // For a price of 700, level 2 costs 100 and level 3 costs 200, which makes 1000 paid in
        // all.
        var levelPrice = (long)MathF.Round(price / 7f); // level 2 costs a seventh of the relic's price, level 3 two sevenths
        var bought = await client.Post<jGoodsData>(Global.URL_BootyBuy, new jIdLvBody(relic));
        Assert.That(bought!._GameArtfPoint, Is.EqualTo($"{Shards - price}"));

        await client.Post<jGoodsData>(Global.URL_BootyLvUp, new jIdLvBody(relic, 1));
        var raised = await client.Post<jGoodsData>(Global.URL_BootyLvUp, new jIdLvBody(relic, 2));
        var paid = price + levelPrice + 2 * levelPrice;
        Assert.That(raised!._GameArtfPoint, Is.EqualTo($"{Shards - paid}"));
        // The second number is the level that the game believes the relic to have. It is 3 by now,
        // so a repeated request must be refused instead of paid again.
        await client.Post<jGoodsData>(Global.URL_BootyLvUp, new jIdLvBody(relic, 2));
        Assert.That(client.Code, Is.EqualTo(StateDiffers));

        var sold = await client.Post<jGoodsData>(Global.URL_BootySell, new jIdLvBody(relic));
        // Halving the sum instead could give more: a price of 21 makes payments of 21, 3 and 6,
        // whose halves are 10 + 1 + 3 = 14, not 15.
        var halves = price / 2 + levelPrice / 2 + levelPrice; // each payment is halved and rounded down
        Assert.That(sold!._GameArtfPoint, Is.EqualTo($"{Shards - paid + halves}"));
    }
}
