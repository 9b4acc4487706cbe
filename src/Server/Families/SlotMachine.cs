using Game;
using static Server.Operation;

namespace Server;

/// <summary>The slot machine. It takes coins and sends its prizes by mail.</summary>
static class SlotMachine
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_DreamSlotGetReward, request => Spin(request, times: 1)),
        Get(Global.URL_DreamSlotGetRewardFive, request => Spin(request, times: 5)),
        Get(Global.URL_DreamSlotDailyDreamCoint, request =>
        {
            Require(!request.Player.HasDailyCoins, StateDiffers);
            request.Player.HasDailyCoins = true;
            request.Give(Global.TYPE_DREAM_COIN, subType: 0, DailyCoins);
            return new JsonDreamSlotDailyCoin { goods = request.Player.Goods() };
        }),
    ];

    const int DailyCoins = 3;

    public static sDreamSlotPlayData StateOf(Player player)
        => new() { SlotCount = player.SlotCount, AddDailyCoin = DailyCoins, IsDailyCoin = player.HasDailyCoins ? 1 : 0 };

    static object Spin(RequestContext request, int times)
    {
        var play = request.Player.Play;
        Require(play.DreamCoin >= times, InvalidRequest); // the game has no text for too few coins here
        play.DreamCoin -= times;
        request.Player.SlotCount += times;
        var allPrizes = MasterData.Tables.sysDreamSlotRewards!;
        sDreamSlotRewardData[] prizes = [.. Enumerable.Range(0, times).Select(_ => request.Random.Draw(allPrizes, prize => prize.Prob))];
        foreach (var prize in prizes)
            Mailbox.Add(request.Player, request.Now, prize.ItemType, prize.SubType, prize.ItemCount, "mailtitle_slot");
        return new sDreamSlotGetReward { slotRewards = [.. prizes.Select(prize => RecordMapper.To<jsonSlotRewards>(prize))], goods = request.Player.Goods() };
    }
}
