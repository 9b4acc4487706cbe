/*
 * Plays actions on a simulated player's belongings and compares the game's own data in DataMgr and
 * Player with the server, the save file, the shown lists and the fighters in battle. Each test
 * first gives goods and opens the menus, because the actions press buttons there. One test draws
 * weighted random actions, with or without lost messages; the other two go through a list of
 * actions by request path and lose one reply of each. ConfirmAll ends an action by answering its
 * dialogs. AssertAllAgree needs all requests answered, since until then the server may be ahead of
 * the game.
 */
using Engine;
using Game;

namespace Play.Tests.Items;

/// <summary>
/// Four places hold what the player owns: the server, the save file, the lists on the screen, and the battle. They must agree after every action.
/// </summary>
partial class HoldingsTests : Playing
{
    /// <summary>
    /// A check is slow compared with an action, so it runs after every 60th: 600 actions give 10
    /// checks, and 2000 give 33, the last after action 1980.
    /// </summary>
    const int ActionsBetweenChecks = 60;

    /// <summary>
    /// The fixed seed makes a failing run repeatable. The field isn't readonly because
    /// ActWithSameChoices starts the sequence again.
    /// </summary>
    Random random = new(7);

    static StorageMgr Storage => StorageMgr.curMgr!;
    static BootyMgr Relics => BootyMgr.curMgr!;
    static CharMgr Heroes => CharMgr.curMgr!;

    /// <summary>
    /// Without items the result is null for gear but 0 for an int, which is also a valid ID, so
    /// callers with numbers must rule out an empty list first. A query is evaluated up to three
    /// times and must give the same items each time.
    /// </summary>
    T? PickOne<T>(IEnumerable<T> items) => items.Any() ? items.ElementAt(random.Next(items.Count())) : default;

    /// <summary>
    /// Gives so much that random actions rarely fail for lack of means. UseReinPoint starts at 0
    /// because AssertServerAgrees compares it with the price of all ability levels, counted from
    /// level 0.
    /// </summary>
    void GiveGoodsAndOpenMenus()
    {
        ChangePlayer(player =>
        {
            foreach (var gear in player.Gear)
                gear.IHave = 20;
            foreach (var hero in player.Characters)
                (hero.Level, hero.CharCount, hero.SoulCount) = (Math.Max(1, hero.Level), 100, 1000);
            (player.Play.GameDia, player.Play.GameArtfPoint) = (10_000_000, 100_000_000);
        });
        (Player.GameReinPoint, Player.UseReinPoint) = (BigInteger.WithZeros(1, 30), 0);
        OpenMenus();
    }

    /// <summary>
    /// The actions press buttons of the relic list, its offers and the storage without opening them
    /// first, so this must run again whenever the game screen was opened anew.
    /// </summary>
    void OpenMenus()
    {
        Screen.GoToBooty();
        Relics.BtnNewBootyPressed();
        Storage.OpenStorage();
    }

    /// <param name="repliesPerLoss">One of this many replies gets lost on average; 0 for none. Requests get lost half as often.</param>
    [TestCase(2000, 0)]
    [TestCase(600, 6, TestName = "All agree when replies and requests get lost")]
    public void Server_save_file_screen_and_battle_agree_after_random_actions(int count, int repliesPerLoss)
    {
        GiveGoodsAndOpenMenus();
        // Created only after the menus are open, so that no message of the preparation gets lost.
        // Without losses it is null, which the using declaration accepts.
        using var connection = repliesPerLoss > 0 ? new LossyConnection() : null;
        (int Weight, Action Act)[] actions =
        [
            (12, EquipGear),
            (6, () => OnHeroPage(Heroes.BtnGearUnsetPressed)),
            (2, () => OnHeroPage(Heroes.BtnOpenPpCharEquipBetterSetPressed)),
            (1, () => OnHeroPage(Heroes.BtnOpenPpCharUnsetPressed)),
            (6, RemoveGear),
            (1, Storage.BtnPpGearUnsetAll),
            (6, () => ComposeOne(random.Next(DataMgr.gearDataList.Length))),
            (2, () => ComposeGrade(random.Next(Global.COMPOSE_STAR))),
            (2, OpenBoxes),
            (8, () => WithRelic(Relics.LvUpItem)),
            (3, () => Relics.BuyNewBooty(random.Next(4))),
            (2, SellRelic),
            (1, Relics.BtnBootySlotPressed),
            (2, Relics.BtnRefreshPressed),
            (1, ReceiveRelicByMail),
            (4, () => OnHeroPage(() => Heroes.BtnAbilUpPressed(random.Next(Global.AbilCount)))),
            (4, () => OnHeroPage(Heroes.BtnStarUpOKPressed)),
            (3, ConvertCopies),
            (3, RaiseAbilityCap),
        ];
        // Repeats each action as often as its weight, so that an even draw respects the weights:
        // they add up to 69, and EquipGear fills 12 of the 69 places, about 17% of the draws.
        Action[] weightedActions = [.. actions.SelectMany(action => Enumerable.Repeat(action.Act, action.Weight))];
        for (var done = 1; done <= count; done++)
        {
            if (connection != null)
            {
                // Drawn once per action and valid for all requests sent until its dialogs are
                // confirmed. With 6, replies get lost in one of 6 actions and requests in one of
                // 12.
                connection.LosesReplies = random.Next(repliesPerLoss) == 0;
                connection.LosesRequests = random.Next(2 * repliesPerLoss) == 0;
            }
            var act = PickOne(weightedActions)!;
            act();
            ConfirmAll();
            if (connection != null)
                connection.LosesReplies = connection.LosesRequests = false;
            if (done % ActionsBetweenChecks == 0)
            {
                // After a loss the server may have acted while the game still waits for the reply.
                // Comparing before all requests are answered would report a difference that is
                // only temporary.
                Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
                AssertAllAgree($"{done} actions");
            }
        }
        // The property calculates anew at each reading, so the text from before the reload is kept
        // here. The comparison below then shows whether bonuses updated during play equal those
        // built from loaded data.
        var bonuses = Bonuses;
        newcomer.Reload();
        Assert.That(bonuses, Is.EqualTo(Bonuses), "the bonuses are the same after a start");
    }

    /// <summary>Actions by the path of their request, in an order in which each is possible. They find the managers of whatever screen is open then.</summary>
    (string Path, Action Act)[] RequestActions =>
    [
        (Global.URL_BootySlot, () => Relics.BtnBootySlotPressed()),
        (Global.URL_BootyBuy, () => Relics.BuyNewBooty(0)),
        (Global.URL_BootyLvUp, () => Relics.LvUpItem(0)),
        (Global.URL_BootyRefreshFree, () => Relics.BtnRefreshPressed()),
        (Global.URL_BootyRefreshDia, () => Relics.BtnRefreshPressed()),
        (Global.URL_BootySell, SellRelic),
        (Global.URL_GearSet, EquipGear),
        (Global.URL_GearUnset, RemoveGear),
        (Global.URL_SetGearAllByChar, () => OnHeroPage(() => Heroes.BtnOpenPpCharEquipBetterSetPressed())),
        (Global.URL_UnsetGearAllByChar, () => OnHeroPage(() => Heroes.BtnOpenPpCharUnsetPressed())),
        (Global.URL_GearSet, EquipGear),
        (Global.URL_UnsetGearAll, () => Storage.BtnPpGearUnsetAll()),
        (Global.URL_GearComposeOne, () => ComposeOne(0)),
        (Global.URL_GearComposeByGrade, () => ComposeGrade(1)),
        (Global.URL_EBoxOpen, () => Storage.BtnOpenEBoxPressed()),
    ];

    void ActWithSameChoices(Action act)
    {
        random = new(7); // so that it takes the same hero, gear or relic each time
        act();
        ConfirmAll();
    }

    /// <summary>
    /// The first loop repeats the action until a reply was lost, so the server has acted but the
    /// game doesn't know. The second repeats it until an answer arrives. If the server took the
    /// repetition for a new request, it would, for example, charge a second slot for relics, and
    /// its state would differ.
    /// </summary>
    [Test]
    public void A_repeated_request_gets_the_lost_reply_and_acts_once()
    {
        GiveGoodsAndOpenMenus();
        // The boxes are given once in advance, not within the action as in OpenBoxes: they are
        // part of StateOnServer, so new ones during a repetition would look like a second effect.
        GetBoxes();
        foreach (var (path, act) in RequestActions)
        {
            using LossyConnection connection = new(path) { RepliesToLose = 1 };
            // Both requests may need further tries: when a connection breaks, the next request over it can get lost before it reaches the server.
            for (var tries = 0; connection.RepliesToLose > 0 && tries < 3; tries++)
                ActWithSameChoices(act);
            var stateAfterFirst = StateOnServer;
            var isAnswered = false;
            for (var tries = 0; !isAnswered && tries < 3; tries++)
            {
                // Only messages of this try may count, as an empty list afterwards is the sign
                // that the request was answered.
                Messages.Clear();
                ActWithSameChoices(act);
                isAnswered = Messages.Count == 0;
            }
            Assert.That(StateOnServer, Is.EqualTo(stateAfterFirst), $"{path} acts once");
            AssertAllAgree(path);
        }
    }

    [Test]
    public void Late_replies_may_find_the_screen_closed()
    {
        GiveGoodsAndOpenMenus();
        GetBoxes();
        foreach (var (path, act) in RequestActions)
        {
            // The block ends the lossy connection before the screen opens again, so that reopening
            // and the checks run undisturbed.
            using (LossyConnection connection = new(path) { RepliesToLose = 1 })
            {
                ActWithSameChoices(act);
                // Makes sure that a reply was really lost; otherwise no late reply would come and
                // the test would prove nothing.
                Assert.That(connection.RepliesToLose, Is.Zero, path);
                FetchLostRepliesElsewhere();
                Assert.That(Errors, Is.Empty, path);
            }
            OpenGameScreen();
            OpenMenus();
            AssertAllAgree(path);
        }
    }

    /// <summary>The server's state of everything that these actions change.</summary>
    string StateOnServer
    {
        get
        {
            // Filled inside the callback, as OnServer returns no value here. A text keeps the
            // values of this moment even if the player object changes later. Unlike Lines, the
            // JSON keeps the order of the items, so a changed order counts as a change.
            var state = "";
            OnServer(player => state = $"{player.Play.GameDia} {player.Play.GameArtfPoint} {player.Play.BootySlot} {string.Join('-', player.Boxes.Boxes)} "
                + string.Join(' ', new object[] { player.Gear, player.Relics, player.RelicOffers }.Select(Json.Write)));
            return state;
        }
    }

    /// <param name="done">What the player did before.</param>
    void AssertAllAgree(string done)
    {
        // Assert.Multiple reports all differences on the server together instead of stopping at
        // the first.
        OnServer(player => Assert.Multiple(() => AssertServerAgrees(player, done)));
        AssertSaveFileAgrees(done);
        AssertListsAgree();
        AssertBattleAgrees();
    }

    /// <summary>
    /// Expected texts from the game's data, built at each reading; the server and the save file
    /// must give the same. Gear 12, owned 20 times and worn 3 times, becomes "12:20-3".
    /// </summary>
    static string Gear => Lines(DataMgr.gearDataList, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}");
    static string WornGear => Lines(DataMgr.charDataList, hero => Line(hero.ID, hero.arEquipLevel));

    static void AssertServerAgrees(Server.Player player, string done)
    {
        Assert.That(Lines(player.Gear, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Is.EqualTo(Gear), $"gear on the server after {done}");
        Assert.That(Lines(player.Characters, hero => Line(hero.ID, hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5)),
            Is.EqualTo(WornGear), $"worn gear on the server after {done}");
        Assert.That(Lines(player.Relics, relic => $"{relic.ID}:{relic.Level}"),
            Is.EqualTo(Lines(DataMgr.iHaveBootyList, id => $"{id}:{LevelOf(id)}")), $"relics on the server after {done}");
        Assert.That((player.Play.BootySlot, player.Play.GameDia, player.Play.GameArtfPoint), Is.EqualTo((Player.BootySlot, Player.GameDia, Player.GameArtfPoint)),
            $"slots of relics, diamonds and shards on the server after {done}");
        Assert.That(player.Boxes.Boxes, Is.EqualTo(DataMgr.equipData.Boxes), $"gear boxes on the server after {done}");

        // Both sides list 3 counts, 5 levels and 5 maximum levels in the same order. A value added
        // to one side must be added at the same place on the other.
        var heroes = Lines(DataMgr.charDataList,
            hero => Line(hero.ID, [hero.CurStar, hero.CharCount, hero.SoulCount, .. hero.arAbilLevel, .. hero.arAbilMaxLevel]));
        Assert.That(Lines(player.Characters, hero => Line(hero.ID, hero.CurStar, hero.CharCount, hero.SoulCount,
            hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4, hero.AbilLevel5,
            hero.AbilMaxLevel1, hero.AbilMaxLevel2, hero.AbilMaxLevel3, hero.AbilMaxLevel4, hero.AbilMaxLevel5)),
            Is.EqualTo(heroes), $"heroes on the server after {done}");

        // The fifth ability costs diamonds.
        var prices = from hero in player.Characters
                     from ability in new[] { hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4 }.Index()
                     let reachedLevel = ability.Item
                     from level in Enumerable.Range(0, reachedLevel)
                     select DataMgr.CalcCharAbilPrice(ability.Index, level);
        // An ability at level 3 was paid with the prices for levels 0, 1 and 2. A level charged
        // twice after a lost reply, or not at all, makes the sum differ.
        Assert.That(Player.UseReinPoint, Is.EqualTo(prices.Aggregate((BigInteger)0, (sum, price) => sum + price)), "each level is paid once");
    }

    static void AssertSaveFileAgrees(string done)
    {
        Assert.That(Lines(ConnectDBMgr.GetGearData(), gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Is.EqualTo(Gear), $"gear in the save file after {done}");
        Assert.That(Lines(ConnectDBMgr.GetCharData(), hero => Line(hero.ID, hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5)),
            Is.EqualTo(WornGear), $"worn gear in the save file after {done}");
        Assert.That(ConnectDBMgr.GetEquipData().Boxes, Is.EqualTo(DataMgr.equipData.Boxes), $"gear boxes in the save file after {done}");
    }

    void AssertListsAgree()
    {
        // Opening the storage again brings back the list of spare gear, as the previous check left
        // the tab of worn gear open.
        Storage.OpenStorage();
        var spareGear = DataMgr.gearDataList.Where(gear => gear.Spare > 0);
        Assert.That(ShownGear(row => $"{row.Gear!.ID}:{row.Gear.Spare}"),
            Is.EqualTo(Lines(spareGear, gear => $"{gear.ID}:{gear.Spare}")), "the list of spare gear");

        Storage.BtnTabPressed(1); // gear that heroes wear
        // Gives one line per wearer, so gear worn by two heroes appears twice. Negative values
        // stand for empty slots and are skipped.
        var wornGear = from hero in DataMgr.charDataList
                       from id in hero.arEquipLevel
                       where id >= 0
                       select $"{id} {hero.Name}";
        Assert.That(ShownGear(row => $"{row.Gear!.ID} {row.Wearer}"), Is.EqualTo(Lines(wornGear, line => line)), "the list of worn gear");

        // The rows are compared by their level texts alone: relics at levels 3 and 10 give "Lv.10
        // Lv.3" on both sides.
        var relicRows = Screen.MenuPanels[GameUIMgr.Menu_Booty].Tree().OfType<RelicRow>().Where(row => row.Active);
        Assert.That(Lines(relicRows, row => row.Tree().OfType<Label>().First(label => label.Text.StartsWith("Lv.")).Text),
            Is.EqualTo(Lines(DataMgr.iHaveBootyList, id => $"Lv.{LevelOf(id)}")), "the list of relics");
    }

    static void AssertBattleAgrees()
    {
        foreach (var fighter in BattleMgr.curMgr!.Tree().OfType<CharFSM>().Where(fighter => fighter is { iTeam: BattleMgr.TEAM_FRIENDLY, iCharIndex: >= 0 }))
        {
            // Reads the strength that the fighter has now, then lets it be calculated again. A
            // difference means that an action changed the hero's values without updating the
            // fighter.
            var strength = fighter.GetCharAtkBattle();
            fighter.UpdateCharAtk();
            Assert.That(fighter.GetCharAtkBattle(), Is.EqualTo(strength), "the units in battle have their current strength");
        }
    }

    /// <summary>
    /// An empty slot keeps its negative number, so hero 3 with gear 12 and then an empty slot gives
    /// "3:12--1".
    /// </summary>
    static string Line(int hero, params int[] values) => $"{hero}:{string.Join('-', values)}";
    /// <summary>
    /// Takes an ID, as iHaveBootyList holds, and converts it to the index that bootyDataList needs.
    /// </summary>
    static int LevelOf(int relic) => DataMgr.bootyDataList[DataMgr.BootyIDToIndex(relic)].Level;

    /// <summary>Joins a line for each item. The lines are sorted, so that the order of the items doesn't matter.</summary>
    static string Lines<T>(IEnumerable<T> items, Func<T, string> lineOf)
        => string.Join(' ', items.Select(lineOf).Order(StringComparer.Ordinal));

    /// <summary>A line for each piece of gear in the visible lists of the storage.</summary>
    string ShownGear(Func<GearRow, string> lineOf)
    {
        // Only live lists count, so the same code reads the spare or the worn gear, depending on
        // the open tab. Rows without gear are left out.
        var lists = Screen.goPopupStorage.Tree().OfType<RecycledList<GearCell>>().Where(list => list.IsLive);
        return Lines(lists.SelectMany(list => list.Rows).OfType<GearRow>().Where(row => row.Gear != null), lineOf);
    }

    /// <summary>Bonuses of each hero for attack and health, and those of the relics for gold.</summary>
    static string Bonuses
    {
        get
        {
            // Three decimals hide tiny rounding differences that arise when the same bonuses are
            // added in another order.
            var heroes = Lines(DataMgr.iCharHaveList, hero =>
            {
                var attack = AAtkMgr.Instance.GetTotalPercent(hero, bdg: false, bbsch: false);
                var health = AHpMgr.Instance.GetTotalPercent(hero, bdg: false, bbsch: false);
                return $"{hero}: {attack:0.000} {health:0.000}";
            });
            return $"{heroes} {QGoldMgr.Instance.GetTotalPercentBooty():0.000} {AGoldMgr.Instance.GetTotalPercentBooty():0.000}";
        }
    }
}
