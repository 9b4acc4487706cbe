namespace Game;

/// <summary>Keeps count of all goods. Most are counted by the server, which sends totals to be copied; gold and rebirth points are counted by the game itself.</summary>
public partial class GameMgr
{
    /// <summary>The gold after a rebirth.</summary>
    public const int StartGold = 100;

    static readonly List<IGoodsDataSubscribe> subscribedList = [];

    /// <summary>Lets an object receive each reply with goods, until the game screen is made anew.</summary>
    public static void SubscribeIGoodsData(IGoodsDataSubscribe target)
    {
        if (!subscribedList.Contains(target))
            subscribedList.Add(target);
    }

    public static void UnsubscribeIGoodsData(IGoodsDataSubscribe target) => subscribedList.Remove(target);

    /// <summary>Takes over the server's totals. Diamonds and relic points that it didn't send stay.</summary>
    public static void SetGoods(jGoodsData? goods)
    {
        if (goods == null)
            return;
        if (goods.GameDia is { } dia)
        {
            Player.GameDia = dia;
            Player.UseDia = goods.UseDia ?? Player.UseDia;
        }
        if (goods.GameArtfPoint is { } points)
        {
            Player.GameArtfPoint = points;
            Player.UseArtfPoint = goods.UseArtfPoint ?? Player.UseArtfPoint;
        }
        (Player.NSummons, Player.UseNSummons) = (goods.NSummons, goods.UseNSummons);
        (Player.SSummons, Player.UseSSummons) = (goods.SSummons, goods.UseSSummons);
        (Player.ChallengeCoin, Player.UseChallengeCoin) = (goods.ChallengeCoin, goods.UseChallengeCoin);
        (Player.PayEventGoods, Player.UsePayEventGoods) = (goods.PayEventGoods, goods.UsePayEventGoods);
        (Player.DreamCoin, Player.UseDreamCoin) = (goods.DreamCoin, goods.UseDreamCoin ?? 0); // UseDreamCoin is never sent, and nothing reads it
        (Player.PvpJoin, Player.UsePvpJoin) = (goods.PvpJoin, goods.UsePvpJoin);
        (Player.ArenaCoin, Player.UseArenaCoin) = (goods.ArenaCoin, goods.UseArenaCoin);

        // free and bought diamonds, counted separately
        TakeText(ref Player._FreeGameDia, goods._FreeGameDia);
        TakeText(ref Player._FreeUseDia, goods._FreeUseDia);
        TakeText(ref Player._PreGameDia, goods._PreGameDia);
        TakeText(ref Player._PreUseDia, goods._PreUseDia);

        foreach (var listener in subscribedList)
            listener.Receive(goods);
        GameUIMgr.SSetGoodsBar();
        CharMgr.SSetGachaBtn();
        BootyMgr.SReInitPrices();
    }

    /// <summary>Takes over a text of a reply. An empty one wasn't sent.</summary>
    static void TakeText(ref string held, string sent)
    {
        if (sent != "")
            held = sent;
    }

    public static void SetEquipBox(dEquipData? data)
    {
        if (data == null)
            return;
        var boxes = DataMgr.equipData;
        boxes.Boxes = data.Boxes;
        if (data._AccumEBox != "")
        {
            boxes.AccumEBox = new(data._AccumEBox);
            AchieveMgr.SReInitItem(Global.COND_EBoxCnt);
        }
        GameUIMgr.SEfcEBoxCheck(bget: false);
        StorageMgr.SReInitGoods();
    }

    /// <summary>To be called when all boxes were opened.</summary>
    public static void SetEquipBoxZero() => SetEquipBox(new());

    public static void AddGold(BigInteger biadd)
    {
        Player.GameGold += biadd;
        ShowGold();
    }

    /// <summary>Lets the counter on the screen climb, which adds the gold at its end. Without a screen the gold is added at once.</summary>
    public void AddGoldByEfc(BigInteger biaddtotal, float fdelay)
    {
        const int Steps = 10;
        var isAddedByCounter = GameUIMgr.SSetGoldInc(fdelay, Steps, biaddtotal / Steps, biaddtotal);
        if (!isAddedByCounter)
            AddGold(biaddtotal);
    }

    public static void SubGold(BigInteger bisub)
    {
        var spent = bisub < Player.GameGold ? bisub : Player.GameGold;
        Player.UseGold += spent;
        Player.GameGold -= spent;
        ShowGold();
    }

    public static void ResetGold()
    {
        Player.GameGold = StartGold;
        ShowGold();
    }

    static void ShowGold()
    {
        GameUIMgr.SSetGold();
        QuestMgr.SReInitQuestAuto();
        QuestMgr.SReInitItems();
    }

    public static void AddReinPoint(BigInteger biadd)
    {
        Player.GameReinPoint += biadd;
        GameUIMgr.SSetReinPoint();
        AchieveMgr.SReInitItem(Global.COND_ReinPoint);
    }

    /// <param name="bisub">The price. It may also be given as a loss, below zero.</param>
    public static void SubReinPoint(BigInteger bisub)
    {
        var price = bisub < 0 ? -bisub : bisub;
        var spent = price < Player.GameReinPoint ? price : Player.GameReinPoint; // when the reply comes late, less than the price may be left
        Player.UseReinPoint += spent;
        Player.GameReinPoint -= spent;
        GameUIMgr.SSetReinPoint();
    }
}
