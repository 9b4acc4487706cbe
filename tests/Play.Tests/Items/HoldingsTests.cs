using Engine;
using Game;

namespace Play.Tests.Items;

/// <summary>
/// Four places hold what the player owns: the server, the save file, the lists on the screen, and the battle. They must agree after every action.
/// </summary>
partial class HoldingsTests : Playing
{
    const int BetweenLooks = 60;

    Random random = new(7);

    static StorageMgr Storage => StorageMgr.curMgr!;
    static BootyMgr Relics => BootyMgr.curMgr!;
    static CharMgr Heroes => CharMgr.curMgr!;

    T? Any<T>(IEnumerable<T> of) => of.Any() ? of.ElementAt(random.Next(of.Count())) : default;

    void Begin()
    {
        Give(player =>
        {
            foreach (var gear in player.Gear)
                gear.IHave = 20;
            foreach (var hero in player.Characters)
                (hero.Level, hero.CharCount, hero.SoulCount) = (Math.Max(1, hero.Level), 100, 1000);
            (player.Play.GameDia, player.Play.GameArtfPoint) = (10_000_000, 100_000_000);
        });
        (Player.GameReinPoint, Player.UseReinPoint) = (BigInteger.WithZeros(1, 30), 0);
        Screen.GoToBooty();
        Relics.BtnNewBootyPressed();
        Storage.OpenStorage();
    }

    [TestCase(2000, 0)]
    [TestCase(600, 6, TestName = "All agree when replies and requests get lost")]
    public void Server_save_file_screen_and_battle_agree_after_random_actions(int count, int lost)
    {
        Begin();
        using var line = lost > 0 ? new LossyLine() : null;
        (int Weight, Action Do)[] deeds =
        [
            (12, Dress), (6, () => OnPage(Heroes.BtnGearUnsetPressed)), (2, () => OnPage(Heroes.BtnOpenPpCharEquipBetterSetPressed)), (1, () => OnPage(Heroes.BtnOpenPpCharUnsetPressed)),
            (6, TakeOff), (1, Storage.BtnPpGearUnsetAll), (6, () => ForgeOne(random.Next(DataMgr.gearDataList.Length))), (2, () => ForgeGrade(random.Next(Global.COMPOSE_STAR))), (2, OpenBoxes),
            (8, () => WithRelic(Relics.LvUpItem)), (3, () => Relics.BuyNewBooty(random.Next(4))), (2, Sell), (1, Relics.BtnBootySlotPressed), (2, Relics.BtnRefreshPressed), (1, TakeFromMail),
            (4, () => OnPage(() => Heroes.BtnAbilUpPressed(random.Next(Global.AbilCount)))), (4, () => OnPage(Heroes.BtnStarUpOKPressed)), (3, ConvertCopies), (3, RaiseCap),
        ];
        var all = deeds.SelectMany(deed => Enumerable.Repeat(deed.Do, deed.Weight)).ToArray();
        for (var done = 1; done <= count; done++)
        {
            Lose(random.Next(Math.Max(1, lost)) == 0, random.Next(Math.Max(1, 2 * lost)) == 0);
            Any(all)!();
            Answer();
            Lose(false, false);
            if (done % BetweenLooks > 0)
                continue;
            Until(() => DataMgr.PlayerState.Requests.AreAllAnswered);
            Look($"{done} deeds");
        }
        var bonuses = Bonuses;
        newcomer.Reload();
        Assert.That(bonuses, Is.EqualTo(Bonuses), "the bonuses are the same after a start");

        void Lose(bool answers, bool questions)
        {
            if (line != null)
                (line.LosesReplies, line.LosesRequests) = (answers, questions);
        }
    }

    [Test]
    public void A_repeated_request_gets_the_lost_reply_and_is_booked_once()
    {
        Begin();
        GetBoxes();
        foreach (var (path, deed) in new (string, Action)[]
        {
            (Global.URL_BootySlot, Relics.BtnBootySlotPressed), (Global.URL_BootyBuy, () => Relics.BuyNewBooty(0)), (Global.URL_BootyLvUp, () => Relics.LvUpItem(0)),
            (Global.URL_BootyRefreshFree, Relics.BtnRefreshPressed), (Global.URL_BootyRefreshDia, Relics.BtnRefreshPressed), (Global.URL_BootySell, Sell),
            (Global.URL_GearSet, Dress), (Global.URL_GearUnset, TakeOff), (Global.URL_SetGearAllByChar, () => OnPage(Heroes.BtnOpenPpCharEquipBetterSetPressed)),
            (Global.URL_UnsetGearAllByChar, () => OnPage(Heroes.BtnOpenPpCharUnsetPressed)), (Global.URL_GearSet, Dress), (Global.URL_UnsetGearAll, Storage.BtnPpGearUnsetAll),
            (Global.URL_GearComposeOne, () => ForgeOne(0)), (Global.URL_GearComposeByGrade, () => ForgeGrade(1)), (Global.URL_EBoxOpen, Storage.BtnOpenEBoxPressed),
        })
        {
            using LossyLine line = new(path) { RepliesToLose = 1 };
            for (var times = 0; line.RepliesToLose > 0 && times < 3; times++)
                Try();
            var once = StateOnServer;
            for (var times = 0; times < 3 && !Try(); times++) { } // a connection that broke may also lose the next request
            Assert.That(StateOnServer, Is.EqualTo(once), $"{path} acts once");
            Look(path);

            bool Try()
            {
                Messages.Clear();
                random = new(7); // the same action each time
                deed();
                Answer();
                return Messages.Count == 0;
            }
        }
    }

    /// <summary>The server's state of everything that these actions change.</summary>
    string StateOnServer
    {
        get
        {
            var state = "";
            OnServer(player => state = $"{player.Play.GameDia} {player.Play.GameArtfPoint} {player.Play.BootySlot} {string.Join('-', player.Boxes.Boxes)} "
                + string.Join(' ', new object[] { player.Gear, player.Relics, player.RelicOffers }.Select(Json.Write)));
            return state;
        }
    }

    void Look(string done)
    {
        var (gear, worn, boxes) = (Of(DataMgr.gearDataList, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Of(DataMgr.charDataList, hero => Line(hero.ID, hero.arEquipLevel)),
            DataMgr.equipData.Boxes);
        OnServer(player => Assert.Multiple(() =>
        {
            Assert.That(Of(player.Gear, gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Is.EqualTo(gear), $"gear on the server after {done}");
            Assert.That(Of(player.Characters, hero => Line(hero.ID, hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5)),
                Is.EqualTo(worn), $"worn on the server after {done}");
            Assert.That(Of(player.Relics, relic => $"{relic.ID}:{relic.Level}"), Is.EqualTo(Of(DataMgr.iHaveBootyList, id => $"{id}:{LevelOf(id)}")));
            Assert.That((player.Play.BootySlot, player.Play.GameDia, player.Play.GameArtfPoint), Is.EqualTo((Player.BootySlot, Player.GameDia, Player.GameArtfPoint)));
            Assert.That(player.Boxes.Boxes, Is.EqualTo(boxes));
            Assert.That(Of(player.Characters, hero => Line(hero.ID, hero.CurStar, hero.CharCount, hero.SoulCount,
                    hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4, hero.AbilLevel5, hero.AbilMaxLevel1, hero.AbilMaxLevel2)),
                Is.EqualTo(Of(DataMgr.charDataList, hero => Line(hero.ID, [hero.CurStar, hero.CharCount, hero.SoulCount, .. hero.arAbilLevel, .. hero.arAbilMaxLevel.Take(2)]))),
                $"heroes after {done}");
            Assert.That(Player.UseReinPoint, Is.EqualTo(Sum(from hero in player.Characters
                                                            from ability in new[] { hero.AbilLevel1, hero.AbilLevel2, hero.AbilLevel3, hero.AbilLevel4 }.Index()
                                                            from level in Enumerable.Range(0, ability.Item)
                                                            select DataMgr.CalcCharAbilPrice(ability.Index, level))), "each level is paid once");
        }));

        Assert.That(Of(ConnectDBMgr.GetGearData(), gear => $"{gear.ID}:{gear.IHave}-{gear.EquipCount}"), Is.EqualTo(gear), $"gear in the save file after {done}");
        Assert.That(Of(ConnectDBMgr.GetCharData(), hero => Line(hero.ID, hero.EquipLevel1, hero.EquipLevel2, hero.EquipLevel3, hero.EquipLevel4, hero.EquipLevel5)), Is.EqualTo(worn));
        Assert.That(ConnectDBMgr.GetEquipData().Boxes, Is.EqualTo(boxes));

        Storage.OpenStorage();
        Assert.That(Shown(gear => $"{gear.Gear!.ID}:{gear.Gear.Spare}"), Is.EqualTo(Of(DataMgr.gearDataList.Where(gear => gear.Spare > 0), gear => $"{gear.ID}:{gear.Spare}")));
        Storage.BtnTabPressed(1);
        Assert.That(Shown(gear => $"{gear.Gear!.ID} {gear.Name}"),
            Is.EqualTo(Of(DataMgr.charDataList.SelectMany(hero => hero.arEquipLevel.Where(id => id >= 0).Select(id => $"{id} {hero.Name}")), line => line)));
        Assert.That(Of(Screen.MenuPanels[GameUIMgr.Menu_Booty].Tree().OfType<RelicRow>().Where(row => row.Active), row => row.Tree().OfType<Label>().First(label => label.Text.StartsWith("Lv.")).Text),
            Is.EqualTo(Of(DataMgr.iHaveBootyList, id => $"Lv.{LevelOf(id)}")));

        foreach (var fighter in BattleMgr.curMgr!.Tree().OfType<CharFSM>().Where(fighter => fighter is { iTeam: BattleMgr.TEAM_FRIENDLY, iCharIndex: >= 0 }))
        {
            var strength = fighter.GetCharAtkBattle();
            fighter.UpdateCharAtk();
            Assert.That(fighter.GetCharAtkBattle(), Is.EqualTo(strength), "the units in battle have their current strength");
        }
    }

    static BigInteger Sum(IEnumerable<BigInteger> prices) => prices.Aggregate((BigInteger)0, (sum, price) => sum + price);

    static string Line(int hero, params int[] gear) => $"{hero}:{string.Join('-', gear)}";
    static int LevelOf(int relic) => DataMgr.bootyDataList[DataMgr.BootyIDToIndex(relic)].Level;

    /// <summary>Joins the lines in a fixed order, so that the order of the things doesn't matter.</summary>
    static string Of<T>(IEnumerable<T> things, Func<T, string> line) => string.Join(' ', things.Select(line).Order(StringComparer.Ordinal));

    string Shown(Func<GearRow, string> line)
        => Of(Screen.goPopupStorage.Tree().OfType<RecycledList<GearCell>>().Where(list => list.IsLive).SelectMany(list => list.Rows).OfType<GearRow>().Where(row => row.Gear != null), line);

    static string Bonuses => Of(DataMgr.iCharHaveList, hero => $"{hero}: {AAtkMgr.Instance.GetTotalPercent(hero, false, false):0.000} {AHpMgr.Instance.GetTotalPercent(hero, false, false):0.000}")
        + $" {QGoldMgr.Instance.GetTotalPercentBooty():0.000} {AGoldMgr.Instance.GetTotalPercentBooty():0.000}";
}
