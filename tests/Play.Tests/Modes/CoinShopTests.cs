using Engine;
using Game;

namespace Play.Tests.Modes;

/// <summary>The shop for the coins of the Long Night (boss challenge).</summary>
class CoinShopTests : Playing
{
    void OpenShop()
    {
        Screen.GoToMove(Global.MOVE_BSCH_SHOP);
        Until(() => Screen.IsOpenCoinShop());
    }

    [Test]
    public void Purchases_that_arrive_by_mail_say_so()
    {
        ChangePlayer(player => player.Play.ChallengeCoin = 1_000_000);
        OpenShop();
        List<bool> saidSo = [], cameByMail = []; // for each purchase
        foreach (var product in DataMgr.coinShopDataList.OrderBy(product => product.SortOrder).Take(4)) // the others need scrolling
        {
            var mailsBefore = CountMails();
            Click($"{product.BuyPrice:#,0}", Screen.goPanelCoinShop);
            Click("all_yes");
            saidSo.Add(ShowsText("msg_confirmmailget"));
            cameByMail.Add(CountMails() > mailsBefore);
            PressBack();
        }
        Assert.That(saidSo, Is.EqualTo(cameByMail).And.Contains(true).And.Contains(false));
    }

    /// <param name="owned">The player has this many relics, the first of the table. The choice is among those with three stars, which are the 11th to the 15th.</param>
    [TestCase(15, false)]
    [TestCase(14, true)]
    public void A_choice_of_relics_isnt_sold_if_all_of_them_are_owned(int owned, bool isSold)
    {
        ChangePlayer(player =>
        {
            player.Play.BootySlot = 25;
            player.Relics = [.. Enumerable.Range(1, owned).Select(id => new jBootyData { ID = id, Level = 1 })];
        });
        OpenShop();
        var price = DataMgr.coinShopDataList.Single(product => product.ItemType == Global.TYPE_CBOOTY).BuyPrice;
        var buyButton = Screen.goPanelCoinShop.Tree().OfType<Button>().Single(button => button.Price.Text == $"{price}");
        Assert.That(buyButton.IsEnabled, Is.EqualTo(isSold));
    }

    [Test]
    public void No_product_has_two_prices()
        => Assert.That(DataMgr.coinShopDataList.Select(product => StringMgr.GetItemName(product.ItemType, product.SubType)), Is.Unique);

    [TestCase(Global.TYPE_CHALLENGE_COIN)]
    [TestCase(Global.TYPE_PVP_JOIN)]
    public void Following_goods_to_another_mode_closes_the_coin_shop(int goodsType)
    {
        ChangePlayer(ArenaTests.UnlockArena);
        Screen.GoToMove(Global.MOVE_BSCH_SHOP);
        GameUIMgr.SOpenGoodsInfo(goodsType, isubtype: 0, icnt: 1);
        if (goodsType == Global.TYPE_PVP_JOIN)
            Screen.BtnGoToGoodsUse(); // to the arena
        else
            Screen.BtnGoToGoodsGet(); // to the boss challenge
        UntilIdle();
        Assert.That((Screen.IsOpenCoinShop(), Screen.IsOpenBoss() || Screen.IsOpenPvp()), Is.EqualTo((false, true)));
        PressBack();
        Assert.That(Screen.IsOpenCoinShop() || Screen.IsOpenBoss() || Screen.IsOpenPvp(), Is.False);
    }

    [Test]
    public void Goods_for_a_choice_of_heroes_lead_to_where_they_are_sold([Values(4, 5)] int stars)
    {
        GameUIMgr.SOpenGoodsInfo(Global.TYPE_CSUMMON, isubtype: stars, icnt: 1);
        Screen.BtnGoToGoodsGet();
        UntilIdle();
        var shownProducts = Screen.Tree().OfType<SpInfoItem>().Where(cell => cell.IsLive);
        Assert.That(shownProducts.Select(cell => SpInfoItem.NameOf(cell.iType, cell.iSubType)), Does.Contain(StringMgr.GetItemName(Global.TYPE_CSUMMON, stars)));
    }

    /// <summary>A request for new goods covers the screen. If the shop sent one every second, the player couldn't leave it.</summary>
    [Test]
    public void The_coin_shop_can_be_closed_while_its_renewal_fails()
    {
        TimeUtils.bRenewCoinShop = false; // an earlier test may have set it at the end of a week
        OpenShop();
        using LossyConnection connection = new() { LosesRequests = true };
        for (var attempt = 0; attempt < 20; attempt++)
        {
            TimeUtils.bRenewCoinShop = true; // a late reply from before the cut may reset it once
            BossChallengeMgr.SLoopShopEvent(); // runs each second
            World.RunFrames(2 * World.FrameRate);
            Newcomer.WaitForAnswers();
        }
        TimeUtils.bRenewCoinShop = false; // resets it for other tests
        Assert.That(CoverMgr.IsCoverOn(), Is.False);
        PressBack();
        Assert.That(Screen.IsOpenCoinShop(), Is.False);
    }

    int CountMails()
    {
        var count = 0;
        OnServer(player => count = player.Mails.Length);
        return count;
    }
}
