using Content.Tables;
using Game;
using static Server.Operation;

namespace Server;

/// <summary>The event of the month: goods from the shop are converted into points, and points bring rewards.</summary>
static class MonthEvent
{
    public static readonly Operation[] Operations =
    [
        Post<jIdEvBody>(Global.URL_EventItemGetDaily, TakeDaily),
        Post<jIdEvBody>(Global.URL_EventItemToPointConvert, Convert),
        Post<jIdEvBody>(Global.URL_PayEventGetReward, Claim),
    ];

    static readonly dPayEventData[] Events = TimedModes.MonthEvents();
    static readonly dEventRewItemData[] Rewards = TimedModes.MonthEventRewards();
    static readonly dShopItemToEventItemData[] Items = TimedModes.MonthEventGoods();

    public static dPayEventData Definition(int number)
    {
        var month = RecordMapper.To<dPayEventData>(Events[number % Events.Length]);
        month.ID = number;
        month._StartAt = WireText.FormatDate(Season.OfMonth(number).Start);
        month._EndAt = WireText.FormatDate(Season.OfMonth(number).End);
        return month;
    }

    public static JsonPayEventItemData ItemTable => new() { items = Items };
    public static JsonPayEventRewData RewardTable => new() { items = Rewards };

    public static int GoodsCountFor(int productId) => Array.Find(Items, item => item.ID == productId)?.Goods ?? 0;

    public static void UpdateSeason(Player player, DateTime now)
    {
        var number = Season.OfMonth(now).Number;
        if (player.MonthSeason != number)
        {
            var reached = player.MonthRewards.Where(state => state.RecvState == Global.IHAVE_GET).Select(state => state.ID).ToHashSet();
            foreach (var reward in Rewards.Where(reward => reached.Contains(reward.ID)))
                Send(player, now, reward);
            player.MonthSeason = number;
            player.Month = new();
            player.MonthRewards = [];
            player.Play.PayEventGoods = 0; // unused goods of the old event are lost, but rewards that were reached are sent
        }
        player.MonthRewards = NewRows.Fill(player.MonthRewards, Rewards.Select(reward => reward.ID), row => row.ID, id => new() { ID = id });
    }

    public static void NewDay(Player player) => player.Month.GetDailyGoods = false;

    public static void AddState(Player player, JsonState reply)
    {
        reply.playPayEventData = player.Month;
        reply.playPayEventRewData = new() { items = player.MonthRewards };
    }

    static void RequireOpen(RequestContext request, int id)
        => Require(id == request.Player.MonthSeason && request.Now < Season.OfMonth(id).End, Unknown);

    static object TakeDaily(RequestContext request, jIdEvBody body)
    {
        RequireOpen(request, body.ID);
        Require(!request.Player.Month.GetDailyGoods, StateDiffers);
        request.Player.Month.GetDailyGoods = true;
        var goods = Definition(body.ID).DailyGoods;
        request.Give(Global.TYPE_PAYEVENT_ITEM, subType: 0, goods);
        return new JsonEventItemFreeGetData { getGoods = goods, goods = request.Player.Goods() };
    }

    static object Convert(RequestContext request, jIdEvBody body)
    {
        RequireOpen(request, body.ID);
        var (play, month) = (request.Player.Play, request.Player.Month);
        Require(body.Goods >= 1 && body.Goods <= play.PayEventGoods, InvalidRequest);
        play.PayEventGoods -= body.Goods;
        play.UsePayEventGoods += body.Goods;
        var definition = Definition(body.ID);
        var points = month.Point + (long)body.Goods * definition.ConvertRate;
        month.Point = (int)Math.Min(definition.MaxPoint, points);
        foreach (var (reward, state) in Rewards.Zip(request.Player.MonthRewards))
        {
            if (state.RecvState == Global.IHAVE_LOCK && month.Point >= reward.CondPoint)
                state.RecvState = Global.IHAVE_GET;
        }
        return PointsReply(request, body.Goods);
    }

    static JsonEventItemConvertData PointsReply(RequestContext request, int used) => new()
    {
        useGoods = used,
        goods = request.Player.Goods(),
        point = request.Player.Month.Point,
        playPayEventRewData = new() { items = request.Player.MonthRewards },
    };

    static object Claim(RequestContext request, jIdEvBody body)
    {
        var index = Array.FindIndex(Rewards, reward => reward.ID == body.ID);
        Require(index >= 0, Unknown);
        Require(request.Player.MonthRewards[index].RecvState == Global.IHAVE_GET, StateDiffers);
        request.Player.MonthRewards[index].RecvState = Global.IHAVE_HAVE;
        Send(request.Player, request.Now, Rewards[index]);
        return PointsReply(request, used: 0);
    }

    static void Send(Player player, DateTime now, dEventRewItemData reward)
        => Mailbox.Add(player, now, reward.ItemType, reward.SubType, reward.ItemCount, "mailtitle_event");
}
