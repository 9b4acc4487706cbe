using Content.Tables;
using Game;
using Server;

namespace Players;

/// <summary>Everything beside the battles: claims rewards, spends diamonds, tickets, shards and coins, and equips heroes.</summary>
sealed partial class Month
{
    void ClaimAndSpend()
    {
        TakeTasks();
        TakeGifts();
        UseDiamonds();
        Summon();
        OpenMails();
        RaiseStars();
        EquipParty();
        BuyRelics();
        ChoosePartners();
        Stop();
        Start(); // loads the new state from the server
        ChooseParty();
        UseEmbers();
    }

    // Gifts

    static void TakeTasks()
    {
        foreach (var claimAll in new[] { DailyQuestMgr.STakeAll, AchieveMgr.SGetAllAbleAchieve, MissionMgr.STakeAll, GoalStageMgr.SGetAllAbleStageGoal })
        {
            claimAll();
            RunUntil(() => IsInputFree);
            Screen.CloseAllPopup();
        }
    }

    void TakeGifts()
    {
        foreach (var row in MasterData.Tables.shopDatas!.Where(row => row is { IsVisible: true, BuyPriceKO: 0, BuyPrice: 0 }))
            Ask<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(row.ID)); // some of these cost an advertisement
        foreach (var step in ServerPlayer.StarterSteps.Where(step => step.IHave == Global.IHAVE_GET))
            Ask<JsonEBoxGoodsData>(Global.URL_AchieveStarter, new jIdLvBody(step.ID));
        var isFirstTimeToday = !ServerPlayer.HasDailyCoins;
        if (isFirstTimeToday)
        {
            Ask<JsonDreamSlotDailyCoin>(Global.URL_DreamSlotDailyDreamCoint);
            // Trophies can be claimed at any time, but each hero costs a request.
            foreach (var hero in ServerPlayer.Characters.Where(hero => hero.Level > 0))
                Ask<JsonCharAchGoodsData>(Global.URL_CharAchGetAll, new jIdLvBody(hero.ID));
        }
        AskWhile<sDreamSlotGetReward>(() => ServerPlayer.Play.DreamCoin > 0, Global.URL_DreamSlotGetReward);
        AskWhile<JsonPlaySpOpenData>(() => ServerPlayer.Archive.PandoraBox >= 10, $"{Global.URL_SpDgPandoraN}10"); // opens ten chests at once
        if (ServerPlayer.Archive.PandoraBox > 0)
            Ask<JsonPlaySpOpenData>($"{Global.URL_SpDgPandoraN}{ServerPlayer.Archive.PandoraBox}");
        TakeEvents();
        OpenMails();
    }

    void TakeEvents()
    {
        var month = ServerPlayer.MonthSeason;
        Ask<JsonEventItemFreeGetData>(Global.URL_EventItemGetDaily, new jIdEvBody { ID = month });
        if (ServerPlayer.Play.PayEventGoods is > 0 and var goods)
            Ask<JsonEventItemConvertData>(Global.URL_EventItemToPointConvert, new jIdEvBody { ID = month, Goods = (int)goods });
        foreach (var reward in ServerPlayer.MonthRewards.Where(reward => reward.RecvState == Global.IHAVE_GET))
            Ask<JsonEventItemConvertData>(Global.URL_PayEventGetReward, new jIdEvBody { ID = reward.ID });
        foreach (var ware in TimedModes.EventDungeonRewards().OrderByDescending(ware => ware.MatCount))
            AskWhile<jPlayEvDgData>(
                () => ServerPlayer.EventDungeon.MatCount >= ware.MatCount, Global.URL_EvDgRew, new jIdLvBody(ServerPlayer.EventDungeonSeason, ware.ID));
        var coinShop = Ask<JsonCoinShopRefreshData>(Global.URL_CoinShopRefresh)?.sysCoinShopDatas ?? [];
        foreach (var ware in coinShop.OrderByDescending(ware => ware.BuyPrice))
            AskWhile<JsonEBoxGoodsData>(() => ServerPlayer.Play.ChallengeCoin >= ware.BuyPrice, Global.URL_CoinShopBuy, new jIdLvBody(ware.ID));
        if (ServerPlayer.Play.MaxWorldmap >= PvpMgr.UnlockingLand)
            foreach (var tier in TimedModes.ArenaRewards())
                if (tier.CondMin <= ServerPlayer.Arena.BestScore)
                    Ask<ErrorCodeMsg>(Global.URL_PvpRewardGet, new jIdLvBody(tier.ID));
    }

    /// <summary>Paths for opening mails that let the player choose a hero or that draw one.</summary>
    static readonly Dictionary<int, string> HeroMails = new()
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

    void OpenMails()
    {
        // An empty mailbox is sent as one entry with the ID -1.
        static bool HasMails() => Ask<JsonMailData>(Global.URL_MailGetAll)?.items is [{ ID: > 0 }, ..];
        AskWhile<JsonMailGoodsData>(HasMails, Global.URL_MailRecvAll);
        foreach (var mail in ServerPlayer.Mails)
        {
            if (HeroMails.TryGetValue(mail.ItemType1, out var path))
                ChooseHeroes(path, mail);
            else if (mail.ItemType1 is Global.TYPE_CBOOTY or Global.TYPE_CBOOTY_SET)
                ChooseRelic(mail);
        }
    }

    void ChooseHeroes(string path, dMailData mail)
    {
        for (var left = Math.Max(1, mail.ItemCount1); left > 0; left--)
            ChooseFirstAccepted<JsonCharMailGoodsData>(path, mail, WantedHeroes(mail));
    }

    void ChooseRelic(dMailData mail)
    {
        var missingFirst = MasterData.Tables.bootyDatas!.OrderBy(relic => ServerPlayer.Relics.Any(owned => owned.ID == relic.ID));
        var choices = missingFirst.Select(relic => relic.ID).Take(30); // each refused choice costs a request
        var path = mail.ItemType1 == Global.TYPE_CBOOTY ? Global.URL_MailRecvBooty : Global.URL_MailRecvBootySet;
        ChooseFirstAccepted<JsonBootyMailGoodsData>(path, mail, choices);
    }

    static void ChooseFirstAccepted<T>(string path, dMailData mail, IEnumerable<int> choices) where T : class
    {
        foreach (var choice in choices)
            if (Ask<T>(path, new jIdLvBody(mail.ID, choice)) != null)
                break;
    }

    /// <summary>Heroes to choose from a mail. Those in the party and nearest to their next star come first.</summary>
    IEnumerable<int> WantedHeroes(dMailData mail)
    {
        int[] listed = [.. mail.ItemSrc1.Split(',').Where(text => text != "").Select(int.Parse)];
        return from hero in ServerPlayer.Characters
               where IsOffered(hero)
               orderby hero.CurStar < Global.STAR_Max descending,
                   hero.CharState == Global.CSTATE_Battle descending,
                   hero.Level > 0 descending,
                   hero.CurStar descending,
                   hero.CharCount descending
               select hero.ID;

        bool IsOffered(jCharData hero)
        {
            if (listed is not [])
                return listed.Contains(hero.ID);
            if (mail.ItemType1 == Global.TYPE_GRADE_RANDOM_SUMMONS)
                return true; // the server draws the hero, whatever is chosen
            return MasterData.Characters[hero.ID].BaseStar == mail.SubType1;
        }
    }

    // Diamonds

    int HeroCount => ServerPlayer.Characters.Count(hero => hero.Level > 0);

    /// <summary>
    /// Buys places in the party first, then lantern skills and lasting bonuses, but these only while many diamonds are there. The rest goes into summons.
    /// </summary>
    void UseDiamonds()
    {
        AskWhile<JsonCharGoodsData>(() => ServerPlayer.Play.BattleSlot < PartyChar.Size, Global.URL_CharSlot);
        if (ServerPlayer.Play.BattleSlot < PartyChar.Size)
            return; // saves for the next place
        if (ServerPlayer.Play.GameDia > 1000)
            BuyOperatorSkill();
        var hasManyHeroes = HeroCount >= 36; // then summons bring little, and more diamonds go into lasting bonuses
        if (ServerPlayer.Play.GameDia > (hasManyHeroes ? 1200 : 2500))
            BuyLastingBonus();
    }

    /// <summary>Buys the first skill that is missing, and puts it into a free place.</summary>
    void BuyOperatorSkill()
    {
        var skill = ServerPlayer.Skills.FirstOrDefault(skill => skill.SHave == 0);
        if (skill == null || Ask<jGoodsData>(Global.URL_BuyPlayerSkill, new jIdLvBody(skill.ID)) == null)
            return;
        for (var place = 1; place <= 3; place++)
            if (Ask<ErrorCodeMsg>(Global.URL_SetPlayerSkill, new jIdLvBody(skill.ID, place)) != null)
                break;
    }

    static IEnumerable<dShopData> LastingBonuses
        => MasterData.Tables.shopDatas!.Where(ware => ware is { ShopType: Global.SHOP_TYPE_PREMIUM, IsVisible: true });

    static int BoughtSoFar(dShopData ware, Player player) => player.Shop.First(row => row.ID == ware.ID).BuyCount;

    /// <summary>Buys the bonus that was bought least so far.</summary>
    void BuyLastingBonus()
    {
        var player = ServerPlayer;
        var bonus = LastingBonuses.Where(ware => BoughtSoFar(ware, player) < ware.BuyMulti).MinBy(ware => BoughtSoFar(ware, player));
        if (bonus != null)
            Ask<JsonShopBuyData>(Global.URL_ShopBuy, new jIdLvBody(bonus.ID));
    }

    void Summon()
    {
        AskWhile<JsonCharsGoodsData>(() => ServerPlayer.Play.NSummons >= 11, Global.URL_CharGachaN11);
        AskWhile<JsonCharGoodsData>(() => ServerPlayer.Play.NSummons > 0, Global.URL_CharGachaN);
        AskWhile<JsonCharsGoodsData>(() => ServerPlayer.Play.SSummons >= 11, Global.URL_CharGachaS11);
        AskWhile<JsonCharGoodsData>(() => ServerPlayer.Play.SSummons > 0, Global.URL_CharGachaS);

        bool NeedsHeroes() => HeroCount < ServerPlayer.Play.BattleSlot + 2; // for the party, and two to exchange
        if (ServerPlayer.Play.BattleSlot < PartyChar.Size && !NeedsHeroes())
            return; // saves for the next place in the party
        AskWhile<JsonCharsGoodsData>(() => true, Global.URL_CharGachaDia11);
        AskWhile<JsonCharGoodsData>(NeedsHeroes, Global.URL_CharGachaDia1);
    }

    // Heroes

    void RaiseStars()
    {
        foreach (var id in ServerPlayer.Characters.Where(hero => hero is { Level: > 0, CharCount: > 0 }).Select(hero => hero.ID).ToArray())
        {
            AskWhile<JsonCharGoodsData>(() => CanGetStar(Hero()), Global.URL_CharProm, new jIdLvBody(id));
            var copies = Hero().CharCount;
            if (Hero().CurStar < Global.STAR_Max || copies == 0)
                continue;
            Ask<jIdLvBody>(Global.URL_CharSoulConvert, new jIdLvBody(id, copies)); // souls pay for higher limits of the abilities
            for (var ability = 0; ability < EmberAbilityCount; ability++)
                AskWhile<jIdLvBody>(() => true, Global.URL_CharAbilRelease, new jIdLvBody(id, ability));

            jCharData Hero() => ServerPlayer.Characters.First(row => row.ID == id);
        }

        static bool CanGetStar(jCharData hero)
            => hero.CurStar < Global.STAR_Max && hero.CharCount >= Rules.arW_DupProm[MasterData.Characters[hero.ID].BaseStar][hero.CurStar];
    }

    void EquipParty()
    {
        var boxes = ServerPlayer.Boxes;
        int[]? found = null;
        for (var kind = 0; kind < Box.Kinds; kind++)
            found = StorageMgr.OpenEquipBox(kind, boxes.CountOf(kind), found);
        if (found!.Sum() > 0)
            Ask<dEquipData>(Global.URL_EBoxOpen, new dEquipData(found!, boxes.Boxes));
        PutOnBestGear();
        for (var grade = 1; grade < 6; grade++)
            Ask<JsonIdLvData>(Global.URL_GearComposeByGrade, new jIdLvBody(-1, grade)); // -1: gear of all types
        PutOnBestGear();

        static void PutOnBestGear()
        {
            foreach (var hero in Party)
                Ask<JsonTypeIdLv>(Global.URL_SetGearAllByChar, new jIdLvBody(hero.ID));
        }
    }

    // Relics and partners

    void BuyRelics()
    {
        var hasNewOffers = true;
        while (hasNewOffers)
        {
            foreach (var offer in ServerPlayer.RelicOffers.Where(offer => offer.BootyIndex >= 0))
            {
                if (ServerPlayer.Play.GameArtfPoint < Relics.PriceOf(MasterData.Relics[offer.BootyIndex]))
                    continue;
                if (ServerPlayer.Relics.Length == ServerPlayer.Play.BootySlot)
                    Ask<JsonCharGoodsData>(Global.URL_BootySlot);
                Ask<jGoodsData>(Global.URL_BootyBuy, new jIdLvBody(offer.BootyIndex));
            }
            hasNewOffers = Ask<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshFree) != null
                || Ask<JsonBootyBuyRefreshData>(Global.URL_BootyRefreshAds) != null;
        }
        RaiseRelics();
    }

    /// <summary>Raises the cheapest relic again and again. The player keeps shards for new relics, so no step may cost more than half of them.</summary>
    void RaiseRelics()
    {
        static BigInteger PriceOf(jBootyData relic) => Relics.PriceOf(MasterData.Relics[relic.ID], relic.Level);
        var isRaised = true;
        while (isRaised)
        {
            var cheapest = ServerPlayer.Relics.Where(relic => relic.Level < Rules.I_BootyMaxLevel).MinBy(PriceOf);
            isRaised = cheapest != null
                && PriceOf(cheapest) <= ServerPlayer.Play.GameArtfPoint / 2
                && Ask<jGoodsData>(Global.URL_BootyLvUp, new jIdLvBody(cheapest.ID, cheapest.Level)) != null;
        }
    }

    /// <summary>Makes heroes with all stars partners, and buys a slot if none is free.</summary>
    void ChoosePartners()
    {
        foreach (var hero in ServerPlayer.Characters.Where(hero => hero.CurStar >= Global.STAR_Max && !ServerPlayer.Partners.arSlot.Contains(hero.ID)))
        {
            var hasFreeSlot = ServerPlayer.Partners.arSlot.Contains(-1);
            var hasSlot = hasFreeSlot || BuySlot();
            var isAccepted = hasSlot && Ask<dKanoData>(Global.URL_KanoKano, new jIdLvBody(hero.ID)) != null;
            if (!isAccepted)
                break;
        }

        static bool BuySlot() => Ask<JsonKanoGoodsData>(Global.URL_KanoSlot) != null;
    }
}
