using Game;

namespace Play.Tests.Stage;

/// <summary>The program is killed and started again.</summary>
class KillTests : Playing
{
    protected override bool KillsProgram => true;

    static sCharData Hero => DataMgr.Deployed[0];

    /// <summary>Saves what has changed, as the game does each second.</summary>
    static void SaveChanges() => ConnectDBMgr.SLoopShopEvent();

    /// <summary>The values that the player's actions change, as the game has them.</summary>
    static string State => $"land {Player.CurWorldmap}, stage {Player.Stage}, best {Player.StageBest} {DataMgr.stageDatas[0].StageBest}, today {DataMgr.dailyData.StageCnt}, "
        + $"{Player.GameGold} gold, {Player.UseGold} spent, {Player.GameReinPoint} embers, hero {Hero.Level}, errand {DataMgr.questDataList[0].Level}";

    /// <summary>Actions whose changes must survive a kill, also right after an upload, when the server's state is as new as the save file.</summary>
    static readonly TestCaseData[] Actions =
    [
        Case("A stage won", () => GameMgr.curMgr!.FriendlyWin()),
        Case("A hero's level", () => CharMgr.curMgr!.LvUpGold(row: 0, step: 0)),
        Case("An errand's level", () => QuestMgr.curMgr!.LvUpForce(0)),
        Case("Gold and embers that were earned", () => { GameMgr.AddGold(77); GameMgr.AddReinPoint(5); }, seconds: 1),
        Case("What the day counts", () => DataMgr.dailyData.StageCnt++, seconds: 1),
    ];

    /// <param name="seconds">Seconds until the change is saved; 0 for changes that are saved at once.</param>
    static TestCaseData Case(string name, Action action, int seconds = 0)
        => new TestCaseData(action, seconds).SetName($"{name} outlives a kill");

    [TestCaseSource(nameof(Actions))]
    public void Each_action_survives_a_kill(Action action, int seconds)
    {
        UntilBattleIsReady();
        BattleMgr.curMgr!.StopBattle(bresetstate: true); // otherwise the battle would earn gold too
        GameMgr.AddGold(100_000);
        var upload = ConnectDBMgr.curMgr!.Run(ConnectDBMgr.curMgr.SvPostAllPlayData());
        Until(() => upload.IsDone);
        var stateBefore = State;

        action();
        for (var second = 0; second < seconds; second++)
            SaveChanges();
        var stateAfter = State;
        Assert.That(stateAfter, Is.Not.EqualTo(stateBefore));
        newcomer.Kill(away: default); // unlike Kill(), it opens no game screen, on which the state would change again
        Assert.That(State, Is.EqualTo(stateAfter));
        // The restart has uploaded the save file, as it was newer.
        OnServer(player => Assert.That((player.Play.Stage, player.Play.GameGold, player.Play.UseGold, player.Day.StageCnt),
            Is.EqualTo((Player.Stage, Player.GameGold, Player.UseGold, DataMgr.dailyData.StageCnt))));
    }

    /// <summary>
    /// The connection breaks right after a start. What is played then must still make the save file newer than the server's state: otherwise the next start
    /// drops it.
    /// </summary>
    [Test]
    public void Progress_before_the_daily_check_survives_a_kill()
    {
        using (new LossyConnection("/data/attend") { LosesReplies = true })
        {
            newcomer.Reload();
            OpenGameScreen();
        }
        GameMgr.AddGold(77);
        SaveChanges();
        var state = State;
        newcomer.Kill(away: default);
        Assert.That(State, Is.EqualTo(state));
    }

    /// <summary>The disk was full for a while. Levels from then must be written later.</summary>
    [Test]
    public void Levels_are_saved_again_after_a_failed_write()
    {
        StopEarning();
        GameMgr.AddGold(100_000);
        SaveFile.Db.Run("pragma query_only = 1"); // writes fail, as on a full disk
        CharMgr.curMgr!.LvUpGold(row: 0, step: 0);
        QuestMgr.curMgr!.LvUpForce(0);
        SaveFile.Db.Run("pragma query_only = 0");
        SaveChanges();
        var (state, levels) = (State, SumOfLevels());
        newcomer.Kill(away: default);
        Assert.That((State, SumOfLevels()), Is.EqualTo((state, levels)));
        newcomer.Errors.Clear(); // the failed writes were logged

        static int SumOfLevels() => DataMgr.charDataList.Sum(hero => hero.Level);
    }

    /// <summary>If the win were lost, the player would need hours after the next rebirth to win the land again.</summary>
    [Test]
    public void A_world_map_won_without_a_connection_counts_after_a_kill()
    {
        ChangePlayer(player => player.Play.StageBest = player.Play.Stage = DataMgr.worldDataList[0].MaxStage);
        UntilBattleIsReady();
        using (LossyConnection connection = new("/episode/clear") { LosesRequests = true })
        {
            GameMgr.curMgr!.FriendlyWin();
            Until(() => Messages.Count > 0);
        }
        PlayElsewhere(); // the next start must report the land although this device isn't signed in any more
        Kill();
        Assert.That(Hero.EpWin[0], Is.EqualTo(1));
    }

    /// <summary>ID of the smallest chest of gold in the shop.</summary>
    const int GoldChest = 2;

    /// <summary>The server's file was replaced by an older copy, so the numbers of its next grants are lower than that of the last one that the game has added.</summary>
    [Test]
    public void Gold_can_be_bought_after_the_server_lost_its_last_changes()
    {
        // The server has given nothing yet, so its next grant would have the number 1.
        GameMgr.AddOwnGoods([new() { ID = 3, ItemType = Global.TYPE_GOLD, Count = "5000" }]);
        SaveAll();
        Kill();
        List<GoodsGet> received = [];
        Request<JsonShopBuyData> purchase = new(Global.URL_ShopBuy)
        {
            Body = new jIdLvBody(GoldChest, 1),
            Done = reply => received = GameMgr.AddOwnGoods(reply.ownGoods),
        };
        var sending = ConnectDBMgr.curMgr!.Run(purchase.Send());
        Until(() => sending.IsDone);
        Assert.That(received, Is.Not.Empty);
    }

    /// <summary>How much gold it is depends on the stage and the errands, which only the game knows.</summary>
    [Test]
    public void Gold_bought_before_a_kill_is_the_promised_amount()
    {
        ChangePlayer(player =>
        {
            player.Play.GameDia = 1000;
            foreach (var errand in player.Quests[..6])
                (errand.Level, errand.AutoReward) = (100, true);
        });
        StopEarning();
        SaveAll();
        var goldBefore = Player.GameGold;
        var chest = DataMgr.ProductsOf(Global.SHOP_TYPE_ITEM).Single(product => product.ID == GoldChest);
        var promisedGold = DataMgr.GetShopGold(chest.ItemCount[0]);
        Request<ErrorCodeMsg> purchase = new(Global.URL_ShopBuy) { Body = new jIdLvBody(GoldChest, 1) }; // without Done: the game is killed before it uses the reply
        var sending = ConnectDBMgr.curMgr!.Run(purchase.Send());
        Until(() => sending.IsDone);
        Kill();
        Assert.That(Player.GameGold - goldBefore, Is.GreaterThanOrEqualTo(promisedGold));
    }
}
