using Engine;
using Game;
using Server;

namespace Play.Tests.Shop;

/// <summary>Gold and embers that the server gives, but only the game counts.</summary>
class GoldTests : Playing
{
    /// <summary>The program is killed after the server's reply, before anything is saved.</summary>
    [Test]
    public void Goods_given_before_a_kill_are_counted_once()
    {
        var gold = DataMgr.shopDataWList.SelectMany(tab => tab)
            .First(row => row is { ItemType: Global.TYPE_GOLD, BuyType: Global.TYPE_DIA });
        OnServer(player =>
        {
            player.Play.GameDia = 5000;
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_REIN, 0, 700, "mailtitle_shop");
            Mailbox.Add(player, Clock.UtcNow, Global.TYPE_GOLD, 0, 9_000_000_000, "mailtitle_shop");
            player.LastMailShown = player.MailCount;
        });
        ConnectDBMgr.UpdateDataAndTime();
        var (had, price) = (Player.GameGold, DataMgr.GetShopGold(gold.ItemCount[0]));
        Send(Global.URL_ShopBuy, new jIdLvBody(gold.ID, 1));
        Send(Global.URL_MailRecvAll, null);

        for (var start = 0; start < 2; start++)
        {
            Player.GameGold = 0; // as after a kill
            newcomer.Reload(hasSave: true);
            Open();
            Assert.That((Player.GameGold - had - 9_000_000_000 - price is var more && more >= 0 && more < price, Player.GameReinPoint == 700), Is.EqualTo((true, true)), $"start {start}");
            ConnectDBMgr.UpdateDataAndTime();
        }

        void Send(string path, object? body)
        {
            var run = World.Root.Run(new Request<ErrorCodeMsg>(path) { Body = body }.Send());
            Until(() => run.IsDone);
        }
    }

    /// <summary>If they were saved apart, a kill between them would give an errand for free, or a gift twice.</summary>
    [Test]
    public void Gold_is_saved_together_with_its_purchases_and_received_gifts()
    {
        ConnectDBMgr.UpdateDataAndTime();
        GameMgr.AddOwnGoods([new() { ID = Player.OwnGoods + 1, ItemType = Global.TYPE_GOLD, Count = "5000" }]);
        QuestMgr.curMgr!.LvUpForce(0);
        var saved = ConnectDBMgr.GetPlayData();
        Assert.That((saved.GameGold, saved.UseGold, saved.OwnGoods, ConnectDBMgr.GetQuestData()[0].Level),
            Is.EqualTo((Player.GameGold, Player.UseGold, Player.OwnGoods, DataMgr.questDataList[0].Level)));
        Assert.That(saved.UseGold > 0 && saved.OwnGoods > 0);
    }
}
