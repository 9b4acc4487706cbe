using Game;
using static Server.Operation;

namespace Server;

/// <summary>The slot machine. It takes coins and sends its prizes by mail.</summary>
static class SlotMachine
{
    public static readonly Operation[] Operations =
    [
        Get(Global.URL_DreamSlotGetReward, visit => Spin(visit, 1)),
        Get(Global.URL_DreamSlotGetRewardFive, visit => Spin(visit, 5)),
        Get(Global.URL_DreamSlotDailyDreamCoint, visit =>
        {
            Need(!visit.Player.HasDailyCoins, Differs);
            visit.Player.HasDailyCoins = true;
            visit.Give(Global.TYPE_DREAM_COIN, 0, DailyCoins, "");
            return new JsonDreamSlotDailyCoin { goods = visit.Player.Goods() };
        }),
    ];

    const int DailyCoins = 3;

    public static sDreamSlotPlayData Of(Player player) => new() { SlotCount = player.SlotCount, AddDailyCoin = DailyCoins, IsDailyCoin = player.HasDailyCoins ? 1 : 0 };

    static object Spin(Visit visit, int times)
    {
        var play = visit.Player.Play;
        Need(play.DreamCoin >= times, Senseless); // the game has no text for too few coins here
        play.DreamCoin -= times;
        visit.Player.SlotCount += times;
        sDreamSlotRewardData[] prizes = [.. Enumerable.Range(0, times).Select(_ => visit.Lot.Draw(Master.Tables.sysDreamSlotRewards!, prize => prize.Prob))];
        foreach (var prize in prizes)
            Mailbox.Add(visit.Player, visit.Now, prize.ItemType, prize.SubType, prize.ItemCount, "mailtitle_slot");
        return new sDreamSlotGetReward { slotRewards = [.. prizes.Select(prize => Copy.To<jsonSlotRewards>(prize))], goods = visit.Player.Goods() };
    }
}
