using Engine;
using Game;
using Server;

namespace Play.Tests.Shop;

/// <summary>Gold and rebirth points (embers) that the server gives, but only the game counts.</summary>
class GoldTests : Playing
{
    /// <summary>The program is killed after the server's reply, before anything is saved.</summary>
    [Test]
    public void Goods_given_before_a_kill_are_counted_once()
    {
        const long GoldInMail = 9_000_000_000, PointsInMail = 700;
        var chest = DataMgr.shopDataWList.SelectMany(tab => tab)
            .First(product => product is { ItemType: Global.TYPE_GOLD, BuyType: Global.TYPE_DIA });
        OnServer(player =>
        {
            player.Play.GameDia = 5000;
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_REIN, subType: 0, PointsInMail, "mailtitle_shop");
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_GOLD, subType: 0, GoldInMail, "mailtitle_shop");
            player.LastMailShown = player.MailCount; // only mails that the game has seen can be received
        });
        SaveAll();
        var (goldBefore, goldInChest) = (Player.GameGold, DataMgr.GetShopGold(chest.ItemCount[0]));
        SendWithoutReply(Global.URL_ShopBuy, new jIdLvBody(chest.ID, 1));
        SendWithoutReply(Global.URL_MailRecvAll, null);

        for (var start = 0; start < 2; start++)
        {
            Player.GameGold = 0; // as after a kill
            newcomer.Reload(usesSaveFile: true);
            OpenGameScreen();
            var goldFromBattles = Player.GameGold - goldBefore - GoldInMail - goldInChest;
            Assert.That(goldFromBattles >= 0 && goldFromBattles < goldInChest, $"gold at start {start}: {Player.GameGold}");
            Assert.That(Player.GameReinPoint, Is.EqualTo((BigInteger)PointsInMail), $"points at start {start}");
            SaveAll();
        }

        // Ignores what the reply gives, as if the program had been killed before it arrived.
        void SendWithoutReply(string path, object? body)
        {
            var request = World.Root.Run(new Request<ErrorCodeMsg>(path) { Body = body }.Send());
            Until(() => request.IsDone);
        }
    }

    /// <summary>If they were saved apart, a kill between them would give an errand for free, or a gift twice.</summary>
    [Test]
    public void Gold_is_saved_together_with_its_purchases_and_received_gifts()
    {
        SaveAll();
        GameMgr.AddOwnGoods([new() { ID = Player.OwnGoods + 1, ItemType = Global.TYPE_GOLD, Count = "5000" }]);
        QuestMgr.curMgr!.LvUpForce(0);
        var saved = ConnectDBMgr.GetPlayData();
        Assert.That((saved.GameGold, saved.UseGold, saved.OwnGoods, ConnectDBMgr.GetQuestData()[0].Level),
            Is.EqualTo((Player.GameGold, Player.UseGold, Player.OwnGoods, DataMgr.questDataList[0].Level)));
        Assert.That(saved.UseGold > 0 && saved.OwnGoods > 0);
    }
}
