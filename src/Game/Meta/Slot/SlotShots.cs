/*
 * Defines screenshots of the slot machine at rest, during spins and with the list of prizes open.
 * Each shot overwrites the shared data in DataMgr with samples, opens the real popup and, if
 * prizes are given, starts a spin with them instead of asking the server.
 */
using Engine;
using static Game.Global;

namespace Game;

public abstract class SlotShots : IShots
{
    public static IEnumerable<Shot> All
        =>
        [
            Booth("rest", after: 1, won: []), Booth("whirl", after: 1, won: [7]), Booth("dream", after: 5.4f, won: [7]),
            Booth("five", after: 5.6f, won: [7, 0, 3, 2, 9]), Booth("rates", after: 0, won: []),
        ];

    /// <summary>Sample prizes, from the most likely to the rarest.</summary>
    static readonly (int Type, int SubType, int Count)[] Prizes =
    [
        (TYPE_DIA, 0, 10), (TYPE_DIA, 0, 30), (TYPE_DIA, 0, 60), (TYPE_DIA, 0, 300), (TYPE_NSUMMON, 0, 1), (TYPE_NSUMMON, 0, 2), (TYPE_SSUMMON, 0, 1),
        (TYPE_CSUMMON, 4, 1), (TYPE_GRADE_RANDOM_SUMMONS, 16, 1), (TYPE_CSUMMON_X4, 4, 1),
    ];

    /// <param name="after">Seconds until the picture is taken.</param>
    /// <param name="won">Indices of the winning prizes.</param>
    static Shot Booth(string name, float after, int[] won) => ScreenShots.Shot("booth/" + name, before: 0.1f, screen =>
    {
        Open(screen, won);
        if (name == "rates")
            screen.OnOffPopupDreamSlotRewardPercent();
    }, after);

    internal static void Open(GameUIMgr screen, params int[] won)
    {
        // Each chance is half of the one before, rounded down: 40000 shows as 40%, the next as
        // 20%, and the tenth, 78, as 0.078%.
        DataMgr.sysDreamSlotRewards = [.. Prizes.Select((prize, i) => new sDreamSlotRewardData { ItemType = prize.Type, SubType = prize.SubType, ItemCount = prize.Count, Prob = 40000 >> i })];
        (DataMgr.playData.DreamCoin, DataMgr.playDreamSlotData) = (12, new() { AddDailyCoin = 3 });
        foreach (var keeper in new[] { DreamSlotMgr.Keeper, DreamSlotMgr.Helper })
            DataMgr.Instance.GetSkDataIndex(keeper); // loads them now instead of in the background
        screen.OpenPopupDreamSlot();
        BackgroundJob.Finish(); // finishes painting the machine
        // The routine that builds the machine checks once per frame whether it is ready, so it
        // needs frames to go on before a spin starts.
        World.RunFrames(2);
        if (won.Length > 0)
            DreamSlotMgr.curMgr!.ShowSpin([.. won.Select(face => Prizes[face]).Select(prize => new jsonSlotRewards { ItemType = prize.Type, SubType = prize.SubType, ItemCount = prize.Count })]);
    }
}
