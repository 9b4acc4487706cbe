using Engine;
using Game;
using Server;

namespace Players;

/// <summary>Compares what a player has in the game with the server's state.</summary>
static class Holdings
{
    /// <summary>Everything that game and server both know, as text. Each line has the game's value first, then the server's.</summary>
    static IEnumerable<(string Name, string InGame, string OnServer)> SharedValues(Player player) =>
    [
        ("goods", Json.WriteWithoutDefaults(RecordMapper.To<jGoodsData>(DataMgr.playData)), Json.WriteWithoutDefaults(player.Goods())),
        ("boxes", Join(DataMgr.equipData.Boxes), Join(player.Boxes.Boxes)),
        ("gear",
            Each(DataMgr.gearDataList, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"),
            Each(player.Gear, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}")),
        ("heroes",
            Each(DataMgr.charDataList.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}-{hero.CharCount}-{hero.SoulCount}-{Join(hero.arAbilLevel)}"),
            Each(player.Characters.Where(hero => hero.Level > 0), hero => $"{hero.ID}:{hero.CurStar}-{hero.CharCount}-{hero.SoulCount}-{Join(AbilityLevels(hero))}")),
        ("worn gear",
            Each(DataMgr.charDataList, hero => $"{hero.ID}:{Join(hero.arEquipLevel)}"),
            Each(player.Characters, hero => $"{hero.ID}:{Join(GearLevels(hero))}")),
        ("relics",
            Each(DataMgr.iHaveBootyList, id => $"{id}:{DataMgr.bootyDataList[DataMgr.BootyIDToIndex(id)].Level}"),
            Each(player.Relics, relic => $"{relic.ID}:{relic.Level}")),
        ("relics for sale", RelicOffers(DataMgr.bootyBuyDataList!), RelicOffers(player.RelicOffers)),
        ("slots",
            $"{DataMgr.playData.BattleSlot} {DataMgr.playData.BootySlot} {DataMgr.playData.ReinCount}",
            $"{player.Play.BattleSlot} {player.Play.BootySlot} {player.Play.ReinCount}"),
        ("entries",
            $"{DataMgr.playData.DgJoin} {DataMgr.playData.DgRefreshAds} {DataMgr.playData.BootyRefreshAds}",
            $"{player.Play.DgJoin} {player.Play.DgRefreshAds} {player.Play.BootyRefreshAds}"),
        ("times", EndTimes(DataMgr.dicLimitTimeList.Values), EndTimes(player.Timers)),
        ("partners", Join(DataMgr.kanoData.arSlot), Join(player.Partners.arSlot)),
        ("name", DataMgr.playData.PlayerName, player.Play.PlayerName),
        ("purchases", Each(AllWares, ware => $"{ware.ID}:{ware.BuyCount}"), Each(player.Shop, ware => $"{ware.ID}:{ware.BuyCount}")),
        ("purchases for coins",
            Each(DataMgr.coinShopDataList, ware => $"{ware.ID}:{ware.BuyCount}"),
            Each(player.CoinShop, ware => $"{ware.ID}:{ware.BuyCount}")),
        ("places at home",
            Each(DataMgr.indexBgDataList.Where(place => place is { IHave: Global.IHAVE_HAVE, CondType: sIndexBgData.ByPurchase }), place => $"{place.ID}"),
            Each(player.BoughtBackgrounds, id => $"{id}")),
        ("first steps",
            Each(DataMgr.achieveStarterDataList.Where(step => step.IHave == Global.IHAVE_HAVE), step => $"{step.ID}"),
            Each(player.StarterSteps.Where(step => step.IHave == Global.IHAVE_HAVE), step => $"{step.ID}")),
        ("tasks", Each(DataMgr.achieveDataList, task => $"{task.ID}:{task.Level}"), Each(player.Achievements, task => $"{task.ID}:{task.Level}")),
        ("missions",
            Each(DataMgr.missionDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"),
            Each(player.Missions.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("goals",
            Each(DataMgr.goalDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"),
            Each(player.Goals.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("tasks of the day",
            Each(DataMgr.dailyQuestDataList.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}"),
            Each(player.DailyQuests.Where(task => task.IHave == Global.IHAVE_HAVE), task => $"{task.ID}")),
        ("lantern's skills", Each(DataMgr.playerskillDataList, skill => $"{skill.ID}:{skill.SHave}"), Each(player.Skills, skill => $"{skill.ID}:{skill.SHave}")),
        ("chests", $"{DataMgr.spDgPlayData?.PandoraBox}", $"{player.Archive.PandoraBox}"),
        ("event", $"{DataMgr.playEvDgData?.MatCount} {DataMgr.playEvDgData?.DgJoin}", $"{player.EventDungeon.MatCount} {player.EventDungeon.DgJoin}"),
        ("rewards of the month",
            Each(DataMgr.playPayEventRewData!.items!, reward => $"{reward.ID}:{reward.RecvState}"),
            Each(player.MonthRewards, reward => $"{reward.ID}:{reward.RecvState}")),
        ("month", Json.WriteWithoutDefaults(DataMgr.playPayEventData!), Json.WriteWithoutDefaults(player.Month)),
    ];

    static int[] AbilityLevels(jCharData hero) => [hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4, hero.AbilLevel5];
    static int[] GearLevels(jCharData hero) => [hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5];

    /// <summary>The wares of all shops that take diamonds or money.</summary>
    static IEnumerable<sShopData> AllWares =>
        [.. DataMgr.shopDataWList.SelectMany(shelf => shelf), .. DataMgr.shopDayList, .. DataMgr.shopWeekList, .. DataMgr.shopLimitList, .. DataMgr.shopTimeDealList];

    public static IEnumerable<string> Differences(Player player)
        => from value in SharedValues(player)
           where value.InGame != value.OnServer
           select $"{value.Name} here differ from the server's: {DescribeDifference(value.InGame, value.OnServer)}";

    /// <summary>
    /// The state that only the game counts, as text: stage, gold and embers spent, levels, kindling, errands. A restart may set the player back by a
    /// second, but only to a state that existed.
    /// </summary>
    public static string LocalState
    {
        get
        {
            var heroes = DataMgr.charDataList.Select(hero => $"hero{hero.ID}:{hero.Level}-{hero.ReinStep}");
            var errands = DataMgr.questDataList.Select(errand => $"errand{errand.ID}:{errand.Level}");
            return $"stage:{DataMgr.playData.Stage} gold:{DataMgr.playData.UseGold} embers:{EmbersForKindling} {string.Join(' ', heroes.Concat(errands))}";
        }
    }

    /// <summary>Embers spent, without those for abilities. The server counts ability levels; one whose reply was lost is paid at the next start.</summary>
    static BigInteger EmbersForKindling
    {
        get
        {
            var embers = DataMgr.playData.UseReinPoint;
            foreach (var hero in DataMgr.charDataList)
                for (var ability = 0; ability < sConstData.SpecialAbility; ability++)
                    for (var level = 0; level < hero.arAbilLevel[ability]; level++)
                        embers -= DataMgr.CalcCharAbilPrice(ability, level);
            return embers;
        }
    }

    public static BigInteger GoldEverEarned => DataMgr.playData.GameGold + DataMgr.playData.UseGold;

    /// <summary>The last stage of the land that is played.</summary>
    public static long LastStage => DataMgr.worldDataList[DataMgr.playData.CurWorldmap - 1].MaxStage;

    public static string DescribeDifference(string first, string second) => $"{OnlyIn(first, second)} against {OnlyIn(second, first)}";

    static string OnlyIn(string text, string other) => string.Join(' ', text.Split(' ', ',').Except(other.Split(' ', ',')));

    /// <summary>
    /// Relics on offer. The game takes those off its list that the player got elsewhere; the server doesn't, so they are left out.
    /// </summary>
    static string RelicOffers(jBootyBuyData[] offers)
        => Each(offers.Where(offer => DataMgr.bootyBuyDataList![offer.ID].BootyIndex >= 0), offer => $"{offer.ID}:{offer.BootyIndex}");

    /// <summary>End times of boosts and cooldowns. Those that are over are left out, as they mean the same as none.</summary>
    static string EndTimes(IEnumerable<sLimitTimeData> timers)
        => Each(timers.Where(timer => timer.LimitTime > TimeUtils.DT_Now), timer => $"{timer.ID}:{timer.LimitTime:dd-HH:mm:ss}");

    static string Join(IEnumerable<int> numbers) => string.Join('-', numbers);

    /// <summary>Describes each item, in alphabetical order: game and server may keep them in another one.</summary>
    static string Each<T>(IEnumerable<T> items, Func<T, string> describe)
        => string.Join(' ', items.Select(describe).Order(StringComparer.Ordinal));
}
