using Game;
using static Server.Operation;

namespace Server;

/// <summary>Relics: four are on offer, and are bought and raised with relic points. Their paths lie below those of the dungeons.</summary>
static class Relics
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_BootySlot, BuySlot),
        Post(Global.URL_BootyBuy, Buy),
        Post(Global.URL_BootyLvUp, Raise),
        Post(Global.URL_BootySell, Sell),
        Get(Global.URL_BootyRefreshDia, visit =>
        {
            visit.Player.PayDiamonds(Master.Constants.PRICE_BootyRefresh);
            return Renewed(visit);
        }),
        Get(Global.URL_BootyRefreshAds, visit =>
        {
            Need(visit.Player.Play.BootyRefreshAds > 0, TooLittle);
            visit.Player.Play.BootyRefreshAds--;
            return Renewed(visit);
        }),
        Get(Global.URL_BootyRefreshFree, visit =>
        {
            var timer = TimerOf(visit.Player);
            Need(timer.LimitTime <= visit.Now, Senseless);
            timer.LimitTime = visit.Now + Pause;
            return Renewed(visit);
        }),
    ];

    static readonly TimeSpan Pause = TimeSpan.FromHours(4);

    static jLimitTimeData TimerOf(Player player) => player.Timer(Global.LT_BOOTY, Global.LT_BOOTY_Refresh);

    /// <summary>The price of the next level. That of the first one is the price of the relic.</summary>
    public static long PriceOf(dBootyData relic, int level = 0) => Master.Constants.RelicPrice(relic.BaseStar, level);

    /// <summary>Adds a relic at its first level. False if the player has it already, or no room for it.</summary>
    public static bool Add(Player player, dBootyData relic)
    {
        if (player.Relics.Length >= player.Play.BootySlot || Array.Exists(player.Relics, owned => owned.ID == relic.ID))
            return false;
        player.Relics = [.. player.Relics, new() { ID = relic.ID, Level = 1 }];
        return true;
    }

    static void Pay(Player player, long price)
    {
        Need(player.Play.GameArtfPoint >= price, TooLittle);
        player.Play.GameArtfPoint -= price;
        player.Play.UseArtfPoint += price;
    }

    static object BuySlot(Visit visit)
    {
        var play = visit.Player.Play;
        Need(play.BootySlot < Master.Constants.BOOTY_SlotMax, Unknown);
        visit.Player.PayDiamonds(Master.Constants.RelicPlacePrice());
        play.BootySlot++;
        return Characters.Reply(visit, new() { ID = play.BootySlot });
    }

    static object Buy(Visit visit, int id)
    {
        var relic = Master.Relics.Named(id);
        var offer = Array.Find(visit.Player.RelicOffers, offer => offer.BootyIndex == relic.ID);
        Need(offer != null, Senseless);
        Pay(visit.Player, PriceOf(relic));
        Need(Add(visit.Player, relic), Senseless);
        offer.BootyIndex = -1;
        return visit.Player.Goods();
    }

    static jBootyData Owned(Visit visit, int id) => Array.Find(visit.Player.Relics, relic => relic.ID == id) ?? throw new Refusal(Unknown);

    static object Raise(Visit visit, int id, int level)
    {
        var relic = Owned(visit, id);
        Need(relic.Level == level, Differs);
        Need(relic.Level < Master.Constants.I_BootyMaxLevel, Senseless);
        Pay(visit.Player, PriceOf(Master.Relics[relic.ID], relic.Level));
        relic.Level++;
        return visit.Player.Goods();
    }

    static object Sell(Visit visit, int id)
    {
        var relic = Owned(visit, id);
        visit.Player.PayDiamonds(Master.Constants.PRICE_BootySell);
        visit.Player.Play.GameArtfPoint += Master.Constants.RelicRefund(Master.Relics[relic.ID].BaseStar, relic.Level);
        visit.Player.Relics = [.. visit.Player.Relics.Where(other => other != relic)];
        return visit.Player.Goods();
    }

    static JsonBootyBuyRefreshData Renewed(Visit visit)
    {
        Draw(visit.Player, visit.Lot);
        return new()
        {
            BootyRefreshAds = visit.Player.Play.BootyRefreshAds,
            goods = visit.Player.Goods(),
            bootyBuyDatas = new() { items = visit.Player.RelicOffers },
            leftTimeData = TimerOf(visit.Player),
        };
    }

    /// <summary>
    /// Draws new offers from the relics that the player lacks, none of them twice. Places stay empty if too few are left. A player without relics is offered
    /// one that the shards of a first dungeon can pay.
    /// </summary>
    public static void Draw(Player player, Lot lot)
    {
        var left = Master.Tables.bootyDatas!.Where(relic => !Array.Exists(player.Relics, owned => owned.ID == relic.ID)).ToList();
        player.RelicOffers = [.. Enumerable.Range(0, Master.Constants.BOOTY_BUYMax).Select(place =>
        {
            if (left.Count == 0)
                return new jBootyBuyData { ID = place, BootyIndex = -1 };
            var simple = place == 0 && player.Relics.Length == 0 ? left.FindAll(relic => relic.BaseStar == 1) : left;
            var relic = lot.Draw(simple, relic => Master.Constants.arI_BootyBuyRate[relic.BaseStar]);
            left.Remove(relic);
            return new jBootyBuyData { ID = place, BootyIndex = relic.ID };
        })];
    }
}
