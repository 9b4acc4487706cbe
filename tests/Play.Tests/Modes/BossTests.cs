using Engine;
using Game;

namespace Play.Tests.Modes;

class BossTests : Fighting
{
    int Coins => (int)Player.ChallengeCoin;

    static jPlayBsChData Own => DataMgr.playBsChData!;

    [Test]
    public void A_boss_challenge_pays_by_score_and_the_best_can_be_repeated_without_a_fight([Values("", "/epboss/join", "/epboss/clear")] string lost)
    {
        using var line = Lose(lost);
        Preferences.SetText(Global.PREFS_PartyBoss, Json.Write(new PartyChar([.. DataMgr.iCharBattleList.Select(index => DataMgr.charDataList[index].ID)])));
        Click("all_bsch");
        Click("all_battlego");
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("bsch_addatk", "5–10%", 3, 3)));
        Click("all_partysetting");
        Click("all_enter");
        var asked = CloseResult(Screen.goPopupBossResult);
        var (score, reward) = (Own.BossRatingMax, DataMgr.bsChGroup!.Reward);
        Assert.That((asked, Own.BossJoin), Is.EqualTo(("/challenge/epboss/ranking, /challenge/epboss/join, /challenge/epboss/clear", 2)));
        Assert.That(score, Is.InRange(10_000, 190_000), "newcomers fell some bosses, and not all");
        Assert.That(Coins, Is.EqualTo(score / 1000 * reward));
        Assert.That(DataMgr.bsChRanks!.Select(row => row.BossRatingMax), Is.Ordered.Descending.And.Contains(score));

        for (var left = 1; left >= 0; left--)
        {
            Click("all_battlego");
            Click("all_bestrecordskip");
            Assert.That((CloseResult(Screen.goPopupBossResult), Own.BossJoin, Own.BossRatingMax, Coins), Is.EqualTo(("/challenge/epboss/clear", left, score, score / 1000 * reward * (3 - left))));
        }
        Click("all_battlego");
        Assert.That(NewRequests, Is.Empty);
        Assert.That(Texts, Does.Contain(LocalizationText.GetText("msg_nojoin")));
    }

    /// <summary>A player who grows quickly is soon too strong for the bosses of his group, so coins have an upper limit.</summary>
    [Test]
    public void The_coins_of_a_boss_challenge_are_capped()
    {
        Click("all_bsch");
        Click("all_battlego");
        Click("all_partysetting");
        Click("all_enter");
        Until(() => Screen.goPopupBossEntrance.Active);
        BossChallengeMgr.SAddReward(1000);
        Assert.That(Texts, Does.Contain("200"));
    }

    [Test]
    public void A_run_is_scored_when_the_game_screen_closes()
    {
        Click("all_bsch");
        Click("all_battlego");
        Click("all_partysetting");
        Click("all_enter");
        Until(() => Screen.goPopupBossEntrance.Active);
        Screen.Remove();
        Until(() => Own.BossRatingMax > 0);
        Assert.That(Errors, Is.Empty);
    }

    [Test]
    public void The_coin_shop_sells_each_product_up_to_its_limit([Values("", "/epboss/shop")] string lost)
    {
        using var line = Lose(lost);
        var ware = DataMgr.coinShopDataList.First(ware => ware is { ItemType: Global.TYPE_DIA, BuyMulti: > 1 });
        var price = $"{ware.BuyPrice:#,0}";
        Give(player => player.Play.ChallengeCoin = ware.BuyPrice * ware.BuyMulti + 1);
        Screen.GoToDungeon();
        Click("all_bsch");
        Click("bsch_shop");
        var dia = Player.GameDia;
        for (var bought = 1; bought <= ware.BuyMulti; bought++)
        {
            Click(price);
            Click("all_yes");
            Assert.That((Player.GameDia - dia).ToString(), Is.EqualTo($"{bought * ware.ItemCount}"));
            PressBack(); // closes the list of what was bought
        }
        Assert.That(Coins, Is.EqualTo(1));
        _ = NewRequests;
        Click(price);
        Assert.That((Opened, NewRequests), Is.EqualTo(("", "")), "sold out");
    }

    [Test]
    public void Closing_the_coin_shop_updates_the_boss_challenge()
    {
        var ware = DataMgr.coinShopDataList.First(ware => ware is { ItemType: Global.TYPE_DIA });
        Give(player => player.Play.ChallengeCoin = ware.BuyPrice + 98_765);
        Screen.GoToDungeon();
        Click("all_bsch");
        Click("bsch_shop");
        Click($"{ware.BuyPrice:#,0}");
        Click("all_yes");
        PressBack();
        Own.BossJoin = 1;
        BossChallengeMgr.SSetBsChJoin();
        PressBack();
        Assert.That(Screen.IsOpenBossMain());
        Assert.That(Texts, Does.Contain("98,765").And.Contain($"{LocalizationText.GetText("all_entercnt")} 1/3"));
    }

    [Test]
    public void A_new_boss_challenge_loads_a_new_ranking()
    {
        Click("all_bsch");
        PressBack();
        _ = NewRequests;
        Click("all_bsch");
        Assert.That(NewRequests, Is.Empty, "nothing is requested again so soon");
        PressBack();
        JsonAttendData morning = new() { bossChallengeData = RecordMapper.To<jBsChData>(DataMgr.bossChallenge), bossChallengeGroup = DataMgr.bsChGroup, playBossChallenge = Own };
        morning.bossChallengeData.ID++;
        BossChallengeMgr.OnNewDay(morning);
        Click("all_bsch");
        Assert.That(NewRequests, Is.EqualTo("/challenge/epboss/ranking"));
    }
}
