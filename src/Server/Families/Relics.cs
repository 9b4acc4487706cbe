using Game;
using static Server.Operation;

namespace Server;

/// <summary>Relics: four are on offer, and are bought and raised with shards.</summary>
static class Relics
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_BootySlot, BuySlot),
        Post(Global.URL_BootyBuy, Buy),
        Post(Global.URL_BootyLvUp, Raise),
        Post(Global.URL_BootySell, Sell),
        Get(Global.URL_BootyRefreshDia, request =>
        {
            request.Player.PayDiamonds(MasterData.Constants.PRICE_BootyRefresh);
            return RenewOffers(request);
        }),
        Get(Global.URL_BootyRefreshAds, request =>
        {
            Require(request.Player.Play.BootyRefreshAds > 0, NotEnough);
            request.Player.Play.BootyRefreshAds--;
            return RenewOffers(request);
        }),
        Get(Global.URL_BootyRefreshFree, request =>
        {
            var timer = TimerOf(request.Player);
            Require(timer.LimitTime <= request.Now, InvalidRequest);
            timer.LimitTime = request.Now + FreeOffersInterval;
            return RenewOffers(request);
        }),
    ];

    static readonly TimeSpan FreeOffersInterval = TimeSpan.FromHours(4);

    static jLimitTimeData TimerOf(Player player) => player.GetOrAddTimer(Global.LT_BOOTY, Global.LT_BOOTY_Refresh);

    /// <summary>The price of the next level. That of the first one is the price of the relic.</summary>
    public static long PriceOf(dBootyData relic, int level = 0) => MasterData.Constants.RelicPrice(relic.BaseStar, level);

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
        Require(player.Play.GameArtfPoint >= price, NotEnough);
        player.Play.GameArtfPoint -= price;
        player.Play.UseArtfPoint += price;
    }

    static object BuySlot(RequestContext request)
    {
        var play = request.Player.Play;
        Require(play.BootySlot < MasterData.Constants.BOOTY_SlotMax, Unknown);
        request.Player.PayDiamonds(MasterData.Constants.RelicPlacePrice());
        play.BootySlot++;
        return Characters.Reply(request, new() { ID = play.BootySlot }); // the game reads the new number of places there
    }

    static object Buy(RequestContext request, int id)
    {
        var relic = MasterData.Relics.GetOrRefuse(id);
        var offer = Array.Find(request.Player.RelicOffers, offer => offer.BootyIndex == relic.ID);
        Require(offer != null, InvalidRequest);
        Pay(request.Player, PriceOf(relic));
        var isAdded = Add(request.Player, relic);
        Require(isAdded, InvalidRequest);
        offer.BootyIndex = -1;
        return request.Player.Goods();
    }

    static jBootyData Owned(RequestContext request, int id)
        => Array.Find(request.Player.Relics, relic => relic.ID == id) ?? throw new RefusedException(Unknown);

    static object Raise(RequestContext request, int id, int level)
    {
        var relic = Owned(request, id);
        Require(relic.Level == level, StateDiffers);
        Require(relic.Level < MasterData.Constants.I_BootyMaxLevel, InvalidRequest);
        Pay(request.Player, PriceOf(MasterData.Relics[relic.ID], relic.Level));
        relic.Level++;
        return request.Player.Goods();
    }

    static object Sell(RequestContext request, int id)
    {
        var relic = Owned(request, id);
        request.Player.PayDiamonds(MasterData.Constants.PRICE_BootySell);
        request.Player.Play.GameArtfPoint += MasterData.Constants.RelicRefund(MasterData.Relics[relic.ID].BaseStar, relic.Level);
        request.Player.Relics = [.. request.Player.Relics.Where(other => other != relic)];
        return request.Player.Goods();
    }

    static JsonBootyBuyRefreshData RenewOffers(RequestContext request)
    {
        DrawOffers(request.Player, request.Random);
        return new()
        {
            BootyRefreshAds = request.Player.Play.BootyRefreshAds,
            goods = request.Player.Goods(),
            bootyBuyDatas = new() { items = request.Player.RelicOffers },
            leftTimeData = TimerOf(request.Player),
        };
    }

    /// <summary>
    /// Draws new offers from the relics that the player lacks, none of them twice. Places stay empty if too few are left. A player without relics is offered
    /// one that the shards of a first dungeon can pay.
    /// </summary>
    public static void DrawOffers(Player player, ServerRandom random)
    {
        var missing = MasterData.Tables.bootyDatas!.Where(relic => !Array.Exists(player.Relics, owned => owned.ID == relic.ID)).ToList();
        player.RelicOffers = new jBootyBuyData[MasterData.Constants.BOOTY_BUYMax];
        for (var place = 0; place < player.RelicOffers.Length; place++)
        {
            player.RelicOffers[place] = new() { ID = place, BootyIndex = -1 };
            if (missing.Count == 0)
                continue;
            var isFirstRelic = place == 0 && player.Relics.Length == 0;
            var candidates = isFirstRelic ? missing.FindAll(relic => relic.BaseStar == 1) : missing;
            var relic = random.Draw(candidates, relic => MasterData.Constants.arI_BootyBuyRate[relic.BaseStar]);
            missing.Remove(relic);
            player.RelicOffers[place].BootyIndex = relic.ID;
        }
    }
}
