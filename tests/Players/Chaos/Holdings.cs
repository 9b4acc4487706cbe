using Engine;
using Game;
using Server;

namespace Players;

/// <summary>Compares what a player has in the game with the server's state.</summary>
static class Holdings
{
    static IEnumerable<(string Name, string Here, string There)> Things(Player player) =>
    [
        ("goods", Json.WriteBrief(RecordMapper.To<jGoodsData>(DataMgr.playData)), Json.WriteBrief(player.Goods())),
        ("boxes", Line(DataMgr.equipData.Boxes), Line(player.Boxes.Boxes)),
        ("gear", Of(DataMgr.gearDataList, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Of(player.Gear, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}")),
        ("heroes", Of(DataMgr.charDataList.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}-{hero.CharCount}-{hero.SoulCount}-{Line(hero.arAbilLevel)}"),
            Of(player.Characters.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}-{hero.CharCount}-{hero.SoulCount}-{Line([hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4, hero.AbilLevel5])}")),
        ("dress", Of(DataMgr.charDataList, hero => $"{hero.ID}:{Line(hero.arEquipLevel)}"),
            Of(player.Characters, hero => $"{hero.ID}:{Line([hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5])}")),
        ("relics", Of(DataMgr.iHaveBootyList, id => $"{id}:{DataMgr.bootyDataList[DataMgr.BootyIDToIndex(id)].Level}"), Of(player.Relics, relic => $"{relic.ID}:{relic.Level}")),
        ("relics for sale", Offers(DataMgr.bootyBuyDataList!), Offers(player.RelicOffers)),
        ("slots", $"{DataMgr.playData.BattleSlot} {DataMgr.playData.BootySlot} {DataMgr.playData.ReinCount}", $"{player.Play.BattleSlot} {player.Play.BootySlot} {player.Play.ReinCount}"),
        ("entries", $"{DataMgr.playData.DgJoin} {DataMgr.playData.DgRefreshAds} {DataMgr.playData.BootyRefreshAds}", $"{player.Play.DgJoin} {player.Play.DgRefreshAds} {player.Play.BootyRefreshAds}"),
        ("times", Ends(DataMgr.dicLimitTimeList.Values), Ends(player.Timers)),
        ("partners", Line(DataMgr.kanoData.arSlot), Line(player.Partners.arSlot)),
        ("name", DataMgr.playData.PlayerName, player.Play.PlayerName),
        ("purchases", Of([.. DataMgr.shopDataWList.SelectMany(shelf => shelf), .. DataMgr.shopDayList, .. DataMgr.shopWeekList, .. DataMgr.shopLimitList, .. DataMgr.shopTimeDealList], ware => $"{ware.ID}:{ware.BuyCount}"),
            Of(player.Shop, ware => $"{ware.ID}:{ware.BuyCount}")),
        ("purchases for coins", Of(DataMgr.coinShopDataList, ware => $"{ware.ID}:{ware.BuyCount}"), Of(player.CoinShop, ware => $"{ware.ID}:{ware.BuyCount}")),
        ("places at home", Of(DataMgr.indexBgDataList.Where(place => place is { IHave: Global.IHAVE_HAVE, CondType: < 0 }), place => $"{place.ID}"), Of(player.BoughtBackgrounds, id => $"{id}")),
        ("first steps", Of(DataMgr.achieveStarterDataList.Where(step => step.IHave == Global.IHAVE_HAVE), step => $"{step.ID}"),
            Of(player.StarterSteps.Where(step => step.IHave == Global.IHAVE_HAVE), step => $"{step.ID}")),
        ("tasks", Of(DataMgr.achieveDataList, task => $"{task.ID}:{task.Level}"), Of(player.Achievements, task => $"{task.ID}:{task.Level}")),
        ("missions", Of(DataMgr.missionDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"), Of(player.Missions.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("goals", Of(DataMgr.goalDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"), Of(player.Goals.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("tasks of the day", Of(DataMgr.dailyQuestDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"), Of(player.DailyQuests.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("lantern's skills", Of(DataMgr.playerskillDataList, skill => $"{skill.ID}:{skill.SHave}"), Of(player.Skills, skill => $"{skill.ID}:{skill.SHave}")),
        ("chests", $"{DataMgr.spDgPlayData?.PandoraBox}", $"{player.Archive.PandoraBox}"),
        ("event", $"{DataMgr.playEvDgData?.MatCount} {DataMgr.playEvDgData?.DgJoin}", $"{player.EventDungeon.MatCount} {player.EventDungeon.DgJoin}"),
        ("rewards of the month", Of(DataMgr.playPayEventRewData!.items!, reward => $"{reward.ID}:{reward.RecvState}"), Of(player.MonthRewards, reward => $"{reward.ID}:{reward.RecvState}")),
        ("month", Json.WriteBrief(DataMgr.playPayEventData!), Json.WriteBrief(player.Month)),
    ];

    public static IEnumerable<string> Differences(Player player)
        => from thing in Things(player)
           where thing.Here != thing.There
           select $"{thing.Name} here differ from the server's: {Compare(thing.Here, thing.There)}";

    /// <summary>
    /// The state that only the game counts, as text: stage, gold and embers spent, levels, kindling, errands. A restart may set the player back by a
    /// second, but only to a state that existed.
    /// </summary>
    public static string GameCounted => $"stage:{DataMgr.playData.Stage} gold:{DataMgr.playData.UseGold} embers:{Kindled} "
        + string.Join(' ', DataMgr.charDataList.Select(hero => $"hero{hero.ID}:{hero.Level}-{hero.ReinStep}").Concat(DataMgr.questDataList.Select(errand => $"errand{errand.ID}:{errand.Level}")));

    /// <summary>Embers spent, without those for abilities. The server counts ability levels; one whose reply was lost is paid at the next start.</summary>
    static BigInteger Kindled => DataMgr.charDataList.Aggregate(DataMgr.playData.UseReinPoint, (left, hero) => Enumerable.Range(0, sConstData.SpecialAbility)
        .SelectMany(ability => Enumerable.Range(0, hero.arAbilLevel[ability]).Select(level => DataMgr.CalcCharAbilPrice(ability, level)))
        .Aggregate(left, (left, price) => left - price));

    public static BigInteger GoldEver => DataMgr.playData.GameGold + DataMgr.playData.UseGold;

    /// <summary>The last stage of the land that is played.</summary>
    public static long LastStage => DataMgr.worldDataList[DataMgr.playData.CurWorldmap - 1].MaxStage;

    /// <summary>Describes how two states differ.</summary>
    public static string Compare(string here, string there) => $"{Only(here, there)} against {Only(there, here)}";

    static string Only(string of, string other) => string.Join(' ', of.Split(' ', ',').Except(other.Split(' ', ',')));

    /// <summary>Relics on offer. One that the player got elsewhere leaves the game's list until the next start, even if it is given back.</summary>
    static string Offers(jBootyBuyData[] offers)
        => Of(offers.Where(offer => DataMgr.bootyBuyDataList![offer.ID].BootyIndex >= 0), offer => $"{offer.ID}:{offer.BootyIndex}");

    /// <summary>End times of boosts and cooldowns. Those that are over are left out, as they mean the same as none.</summary>
    static string Ends(IEnumerable<sLimitTimeData> timers)
        => Of(timers.Where(timer => timer.LimitTime > TimeUtils.DT_Now), timer => $"{timer.ID}:{timer.LimitTime:dd-HH:mm:ss}");

    static string Line(IEnumerable<int> numbers) => string.Join('-', numbers);

    static string Of<T>(IEnumerable<T> things, Func<T, string> line) => string.Join(' ', things.Select(line).Order(StringComparer.Ordinal));
}
