/*
 * Spends and claims in one pass, Look, mostly by sending requests straight to the server with Ask
 * instead of through the game's screens. Ask returns null on a refusal, and many loops here simply
 * repeat a request until that null. Their conditions use ServerPlayer, which is read again once
 * further requests have been answered, so balances, slots and copies are current on each turn. The
 * running game doesn't take part in these requests, so Look closes and reloads it before the steps
 * that follow.
 */
using Content.Tables;
using Game;
using Server;

namespace Players;

/// <summary>Everything beside the battles: claims rewards, spends diamonds, tickets, shards and coins, and equips heroes.</summary>
sealed partial class Month
{
    /// <summary>
    /// The order matters: tasks and gifts bring in currency before it is spent, summons and mails
    /// add copies before stars are raised, and stars come before partners, which need heroes with
    /// all stars. The restart comes after the requests above it.
    /// </summary>
    void Look()
    {
        TakeTasks();
        TakeGifts();
        UseDiamonds();
        Summon();
        OpenMails();
        RaiseStars();
        DressParty();
        Collect();
        AskPartners();
        Stop();
        Start(); // loads the new state from the server
        ChooseParty();
        UseEmbers();
    }

    // Gifts

    static void TakeTasks()
    {
        // These four go through the game's own code, not Ask, so each must finish and its popups
        // must be closed before the next begins.
        foreach (var take in new[] { DailyQuestMgr.STakeAll, AchieveMgr.SGetAllAbleAchieve, MissionMgr.STakeAll, GoalStageMgr.SGetAllAbleStageGoal })
        {
            take();
            Until(() => IsFree);
            Screen.CloseAllPopup();
        }
    }

    void TakeGifts()
    {
        // Both prices must be 0. A refusal, such as for a gift already taken, only gives null and
        // the loop goes on.
        foreach (var row in MasterData.Tables.shopDatas!.Where(row => row is { IsVisible: true, BuyPriceKO: 0, BuyPrice: 0 }))
            Ask<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(row.ID)); // some of these cost an advertisement
        foreach (var step in ServerPlayer.StarterSteps.Where(step => step.IHave == Global.IHAVE_GET))
            Ask<JsonEBoxGoodsData>(Global.URL_AchieveStarter, new jIdLvBody(step.ID));
        // The claims per hero hang on the daily coins: they are sent only right after that claim
        // was accepted, and for owned heroes only (level above 0).
        if (!ServerPlayer.HasDailyCoins && Ask<JsonDreamSlotDailyCoin>(Global.URL_DreamSlotDailyDreamCoint) != null) // given once a day
            foreach (var hero in ServerPlayer.Characters.Where(hero => hero.Level > 0))
                Ask<JsonCharAchGoodsData>(Global.URL_CharAchGetAll, new jIdLvBody(hero.ID));
        while (ServerPlayer.Play.DreamCoin > 0 && Ask<sDreamSlotGetReward>(Global.URL_DreamSlotGetReward) != null) { }
        // Opens at most 10 chests per request, with the number as the end of the path: 23 chests
        // go as 10, 10 and 3.
        while (ServerPlayer.Archive.PandoraBox is > 0 and var chests
            && Ask<JsonPlaySpOpenData>($"{Global.URL_SpDgPandoraN}{Math.Min(10, chests)}") != null) { }
        TakeEvents();
        OpenMails();
    }

    void TakeEvents()
    {
        var month = ServerPlayer.MonthSeason;
        Ask<JsonEventItemFreeGetData>(Global.URL_EventItemGetDaily, new jIdEvBody { ID = month });
        if (ServerPlayer.Play.PayEventGoods is > 0 and var goods)
            Ask<JsonEventItemConvertData>(Global.URL_EventItemToPointConvert, new jIdEvBody { ID = month, Goods = (int)goods });
        // Unlike the conversion above, which names the month, each claim carries the reward's own
        // ID.
        foreach (var reward in ServerPlayer.MonthRewards.Where(reward => reward.RecvState == Global.IHAVE_GET))
            Ask<JsonEventItemConvertData>(Global.URL_PayEventGetReward, new jIdEvBody { ID = reward.ID });
        // Dearest ware first, each bought until the material runs short or the server refuses;
        // cheaper wares get the rest. With 1200 material and wares at 500 and 200, that is two of
        // the first and one of the second.
        foreach (var ware in TimedModes.EventDungeonRewards().OrderByDescending(ware => ware.MatCount))
            while (ServerPlayer.EventDungeon.MatCount >= ware.MatCount
                && Ask<jPlayEvDgData>(Global.URL_EvDgRew, new jIdLvBody(ServerPlayer.EventDungeonSeason, ware.ID)) != null) { }
        // If the refresh is refused, the empty list skips the shop. Otherwise coins are spent as
        // above, from the dearest ware down.
        foreach (var ware in (Ask<JsonCoinShopRefreshData>(Global.URL_CoinShopRefresh)?.sysCoinShopDatas ?? []).OrderByDescending(ware => ware.BuyPrice))
            while (ServerPlayer.Play.ChallengeCoin >= ware.BuyPrice
                && Ask<JsonEBoxGoodsData>(Global.URL_CoinShopBuy, new jIdLvBody(ware.ID)) != null) { }
        // Asks for every tier that the best score reaches, including those claimed before; the
        // replies aren't looked at.
        if (ServerPlayer.Play.MaxWorldmap >= PvpMgr.FirstLand)
            foreach (var tier in TimedModes.ArenaRewards())
                if (tier.CondMin <= ServerPlayer.Arena.BestScore)
                    Ask<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(tier.ID));
    }

    /// <summary>Paths for opening mails that let the player choose or that draw something.</summary>
    static readonly Dictionary<int, string> Choices = new()
    {
        [Global.TYPE_CSUMMON] = Global.URL_MailRecvChar,
        [Global.TYPE_CSUMMON_SET] = Global.URL_MailRecvCharSet,
        [Global.TYPE_CSUMMON_NEW] = Global.URL_MailRecvCharSet,
        [Global.TYPE_CSUMMON_X4] = Global.URL_MailRecvCharX4,
        [Global.TYPE_CSUMMON_SET_X4] = Global.URL_MailRecvCharX4Set,
        [Global.TYPE_GRADE_RANDOM_SUMMONS] = Global.URL_MailRecvGRSChar,
        [Global.TYPE_RSUMMON_SET] = Global.URL_MailRecvCharRSet,
        [Global.TYPE_RSUMMON_COLLABO_SET] = Global.URL_MailRecvCharRSet,
    };

    /// <summary>
    /// First takes all mails that open in bulk, as long as the list starts with a real mail and the
    /// server accepts. What remains is opened singly: Any sends one candidate after another and
    /// stops at the first that is accepted. A count of 0 still gives one try, and each further item
    /// ranks the heroes anew. For relics, those not owned come first, and no more than 30 are
    /// tried.
    /// </summary>
    void OpenMails()
    {
        while (Ask<JsonMailData>(Global.URL_MailGetAll)?.items is [{ ID: > 0 }, ..]
            && Ask<JsonMailGoodsData>(Global.URL_MailRecvAll) != null) { }
        foreach (var mail in ServerPlayer.Mails)
            if (Choices.TryGetValue(mail.ItemType1, out var path))
                for (var left = Math.Max(1, mail.ItemCount1); left > 0; left--)
                    _ = Wishes(mail).Any(hero => Ask<JsonCharMailGoodsData>(path, new jIdLvBody(mail.ID, hero)) != null);
            else if (mail.ItemType1 is Global.TYPE_CBOOTY or Global.TYPE_CBOOTY_SET)
                _ = MasterData.Tables.bootyDatas!.OrderBy(relic => ServerPlayer.Relics.Any(owned => owned.ID == relic.ID)).Take(30)
                    .Any(relic => Ask<JsonBootyMailGoodsData>(mail.ItemType1 == Global.TYPE_CBOOTY ? Global.URL_MailRecvBooty : Global.URL_MailRecvBootySet, new jIdLvBody(mail.ID, relic.ID)) != null);
    }

    /// <summary>Heroes to choose from a mail. Those in the party and nearest to their next star come first.</summary>
    IEnumerable<int> Wishes(dMailData mail)
    {
        // Empty parts are dropped, so "12,,15" gives 12 and 15. Without a list, the hero's base
        // star decides instead, except for mails of random grade, which admit all heroes.
        int[] listed = [.. mail.ItemSrc1.Split(',').Where(text => text != "").Select(int.Parse)];
        // Sorting a condition in descending order puts true first. Heroes with all stars therefore
        // come last, whatever their other values.
        return from hero in ServerPlayer.Characters
               let born = MasterData.Characters[hero.ID].BaseStar
               where listed is [] ? born == mail.SubType1 || mail.ItemType1 == Global.TYPE_GRADE_RANDOM_SUMMONS : listed.Contains(hero.ID)
               orderby hero.CurStar < Global.STAR_Max descending, hero.CharState == Global.CSTATE_Battle descending, hero.Level > 0 descending, hero.CurStar descending, hero.CharCount descending
               select hero.ID;
    }

    // Diamonds

    /// <summary>With so many heroes the player summons less and buys lasting bonuses at a lower amount of diamonds.</summary>
    const int ManyHeroes = 36;

    /// <summary>Buys places in the party first, then lantern skills and lasting bonuses now and then. The rest goes into summons.</summary>
    void UseDiamonds()
    {
        // Ends at 8 places or at the first refusal; the check below tells the two apart.
        while (ServerPlayer.Play.BattleSlot < 8 && Ask<JsonCharGoodsData>(Global.URL_CharSlot) != null) { }
        if (ServerPlayer is { Play.BattleSlot: < 8 })
            return; // saves for the next place
        // Buys at most one missing skill per call, then tries places 1 to 3 until one is accepted.
        // Here null means "try the next place".
        foreach (var skill in ServerPlayer.Skills.Where(skill => skill.SHave == 0).Take(1))
            if (ServerPlayer.Play.GameDia > 1000 && Ask<jGoodsData>(Global.URL_BuyPlayerSkill, new jIdLvBody(skill.ID)) != null)
                for (var place = 1; place <= 3 && Ask<ErrorCodeMsg>(Global.URL_SetPlayerSkill, new jIdLvBody(skill.ID, place)) == null; place++) { }
        // The limit is 2500 diamonds below 36 owned heroes and 1200 from 36 on. One row is bought
        // per call, the one bought least so far, which spreads the bonuses evenly.
        if (ServerPlayer.Play.GameDia > (ServerPlayer.Characters.Count(hero => hero.Level > 0) < ManyHeroes ? 2500 : 1200))
            foreach (var row in MasterData.Tables.shopDatas!.Where(row => row is { ShopType: Global.SHOP_TYPE_PREMIUM, IsVisible: true } && CountOf(row) < row.BuyMulti).OrderBy(CountOf).Take(1))
                Ask<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(row.ID));

        // Needs a count on the server for each premium row; First throws if there is none.
        int CountOf(dShopData row) => ServerPlayer.Shop.First(count => count.ID == row.ID).BuyCount;
    }

    void Summon()
    {
        foreach (var (path, eleven) in new[] { (Global.URL_CharGachaN, Global.URL_CharGachaN11), (Global.URL_CharGachaS, Global.URL_CharGachaS11) })
        {
            // Draws of eleven come first and single draws use up the rest: 25 tickets make two
            // elevens and three singles.
            while (Tickets(path) >= 11 && Ask<JsonCharsGoodsData>(eleven) != null) { }
            while (Tickets(path) > 0 && Ask<JsonCharGoodsData>(path) != null) { }
        }
        // Keeps diamonds for the next place once there are two heroes more than places. With 5
        // places, 7 heroes are enough; the single draws below aim at the same number.
        if (ServerPlayer.Play.BattleSlot < 8 && ServerPlayer.Characters.Count(hero => hero.Level > 0) > ServerPlayer.Play.BattleSlot + 1)
            return;
        while (Ask<JsonCharsGoodsData>(Global.URL_CharGachaDia11) != null) { }
        while (ServerPlayer.Characters.Count(hero => hero.Level > 0) < ServerPlayer.Play.BattleSlot + 2
            && Ask<JsonCharGoodsData>(Global.URL_CharGachaDia1) != null) { }
    }

    /// <summary>
    /// Any path other than the first counts as the second kind, so a third kind of draw needs its
    /// own case here.
    /// </summary>
    long Tickets(string path) => path == Global.URL_CharGachaN ? ServerPlayer.Play.NSummons : ServerPlayer.Play.SSummons;

    // Heroes

    void RaiseStars()
    {
        // The IDs are fixed up front, while Hero() looks up the current row each time, because
        // every promotion changes stars and copies.
        foreach (var id in ServerPlayer.Characters.Where(hero => hero is { Level: > 0, CharCount: > 0 }).Select(hero => hero.ID).ToArray())
        {
            // The copies needed depend on the base star and the current star, so they are looked
            // up anew for each step.
            while (Hero() is { CurStar: < Global.STAR_Max } hero
                && hero.CharCount >= Rules.arW_DupProm[MasterData.Characters[id].BaseStar][hero.CurStar])
                Ask<JsonCharGoodsData>(Global.URL_CharProm, new jIdLvBody(id));
            // Copies are converted only at full stars; before that they are kept for the next
            // promotion.
            if (Hero() is not { CurStar: >= Global.STAR_Max, CharCount: > 0 and var spare })
                continue;
            Ask<jIdLvBody>(Global.URL_CharSoulConvert, new jIdLvBody(id, spare));
            // Each ability is raised until refused, so those with a lower index are served first.
            for (var ability = 0; ability < Abilities; ability++)
                while (Ask<jIdLvBody>(Global.URL_CharAbilRelease, new jIdLvBody(id, ability)) != null) { }

            jCharData Hero() => ServerPlayer.Characters.First(row => row.ID == id);
        }
    }

    void DressParty()
    {
        var boxes = ServerPlayer.Boxes;
        int[]? found = null;
        // Each call gets the result of the one before, so a single request reports the contents of
        // all kinds of boxes.
        for (var kind = 0; kind < Box.Kinds; kind++)
            found = StorageMgr.OpenEquipBox(kind, boxes.Of(kind), found);
        if (found!.Sum() > 0)
            Ask<dEquipData>(Global.URL_EBoxOpen, new dEquipData(found!, boxes.Boxes));
        Dress();
        // Goes upwards from grade 1 to 5, so that gear made from a lower grade is there for the
        // next request. Dressing again afterwards lets heroes wear what was composed.
        for (var grade = 1; grade < 6; grade++)
            Ask<JsonIdLvData>(Global.URL_GearComposeByGrade, new jIdLvBody(-1, grade));
        Dress();

        static void Dress()
        {
            foreach (var hero in Party)
                Ask<JsonTypeIdLv>(Global.URL_SetGearAllByChar, new jIdLvBody(hero.ID));
        }
    }

    // Relics and partners

    void Collect()
    {
        var isNew = true;
        while (isNew)
        {
            foreach (var offer in ServerPlayer.RelicOffers.Where(offer => offer.BootyIndex >= 0))
            {
                // Goes on instead of stopping, as a later offer may be cheaper.
                if (ServerPlayer.Play.GameArtfPoint < Relics.PriceOf(MasterData.Relics[offer.BootyIndex]))
                    continue;
                // A relic needs a free slot, so a full collection asks for one more before buying.
                if (ServerPlayer.Relics.Length == ServerPlayer.Play.BootySlot)
                    Ask<JsonCharGoodsData>(Global.URL_BootySlot);
                Ask<jGoodsData>(Global.URL_BootyBuy, new jIdLvBody(offer.BootyIndex));
            }
            // The refresh for an advertisement is tried only when the free one is refused. When
            // both are, the loop ends.
            isNew = Ask<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshFree) != null
                || Ask<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshAds) != null;
        }
        // Raises the cheapest relic while its price is at most half of the points. With 1000
        // points a price of 400 is paid; with 600 left, one of 350 is not.
        while (ServerPlayer.Relics.Where(relic => relic.Level < Rules.I_BootyMaxLevel).MinBy(relic => Relics.PriceOf(MasterData.Relics[relic.ID], relic.Level)) is { } cheapest
            && Relics.PriceOf(MasterData.Relics[cheapest.ID], cheapest.Level) <= ServerPlayer.Play.GameArtfPoint / 2
            && Ask<jGoodsData>(Global.URL_BootyLvUp, new jIdLvBody(cheapest.ID, cheapest.Level)) != null) { }
    }

    /// <summary>Makes heroes with all stars partners, and buys a slot if none is free.</summary>
    void AskPartners()
    {
        // A slot of -1 is free. The && binds first: the loop ends if no slot is free and none can
        // be bought, or if the partner request itself is refused.
        foreach (var hero in ServerPlayer.Characters.Where(hero => hero.CurStar >= Global.STAR_Max && !ServerPlayer.Partners.arSlot.Contains(hero.ID)))
            if (!ServerPlayer.Partners.arSlot.Contains(-1) && Ask<JsonKanoGoodsData>(Global.URL_KanoSlot) == null
                || Ask<dKanoData>(Global.URL_KanoKano, new jIdLvBody(hero.ID)) == null)
                break;
    }
}
