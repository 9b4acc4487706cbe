using Game;

namespace Content.Tables;

/// <summary>Tables of the modes that open for a limited time. The server decides when they run.</summary>
public static class TimedModes
{
    public static jEvDgStageData[] EventDungeonStages() => Records.Read<jEvDgStageData>("EvDgStageData");
    public static jEvDgRewData[] EventDungeonRewards() => Records.Read<jEvDgRewData>("EvDgRewardData");

    /// <summary>All event banners. Each leads to a mode, so the server must leave out those whose mode is closed.</summary>
    public static jEventData[] Events() => Records.Read<jEventData>("EventData");

    /// <summary>The monthly events, in their order. The sheet has the identifier of the hero; the game needs the index in CharData.</summary>
    public static dPayEventData[] MonthEvents()
    {
        var heroes = Records.Read<dCharData>("CharData");
        var events = Records.Read<dPayEventData>("MonthEventData");
        foreach (var month in events)
            month.CharID = Array.FindIndex(heroes, hero => hero.ID == month.CharID);
        return events;
    }

    /// <summary>Goods of the monthly event that come with purchases in the shop. The player converts them to points.</summary>
    public static dShopItemToEventItemData[] MonthEventGoods() => Records.Read<dShopItemToEventItemData>("MonthEventItemData");
    public static dEventRewItemData[] MonthEventRewards() => Records.Read<dEventRewItemData>("MonthEventRewardData");

    /// <summary>The story that plays when the Archive is opened first.</summary>
    public const string ArchiveOpening = "Archive";

    public static jSpDgStageData[] ArchiveStages() => Records.Read<jSpDgStageData>("SpDgStageData");
    public static ArchiveReward[] ArchiveRewards() => Records.Read<ArchiveReward>("SpDgRewardData");

    public static jBsChGroupData[] BossGroups() => Records.Read<jBsChGroupData>("BossGroupData");

    /// <summary>All reward tiers of the arena. Their type says which list they belong to: season, score, day or week.</summary>
    public static jPvpReward[] ArenaRewards() => Records.Read<jPvpReward>("PvpRewardData");
}

/// <summary>A reward in the sealed chests. The sets 1 to 3 open one after the other.</summary>
public sealed class ArchiveReward : jPlaySpRewData
{
    public int Set;
}
