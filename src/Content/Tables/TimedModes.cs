using Game;

namespace Content.Tables;

/// <summary>The tables of the modes that open for a time. When they run is the server's matter.</summary>
public static class TimedModes
{
    public static jEvDgStageData[] EventDungeonStages() => Records.Read<jEvDgStageData>("EvDgStageData");
    public static jEvDgRewData[] EventDungeonRewards() => Records.Read<jEvDgRewData>("EvDgRewardData");

    /// <summary>The banners. Each leads somewhere; one for a mode that is closed makes no sense.</summary>
    public static jEventData[] Events() => Records.Read<jEventData>("EventData");

    /// <summary>The events of the month, one after the other. The tables name their hero by identifier, the game by its place.</summary>
    public static dPayEventData[] MonthEvents()
    {
        var heroes = Records.Read<dCharData>("CharData");
        var events = Records.Read<dPayEventData>("MonthEventData");
        foreach (var month in events)
            month.CharID = Array.FindIndex(heroes, hero => hero.ID == month.CharID);
        return events;
    }

    /// <summary>Event goods that come with rows of the shop.</summary>
    public static dShopItemToEventItemData[] MonthEventGoods() => Records.Read<dShopItemToEventItemData>("MonthEventItemData");
    public static dEventRewItemData[] MonthEventRewards() => Records.Read<dEventRewItemData>("MonthEventRewardData");

    /// <summary>The story with which the archive opens.</summary>
    public const string ArchiveOpening = "Archive";

    public static jSpDgStageData[] ArchiveStages() => Records.Read<jSpDgStageData>("SpDgStageData");
    public static ArchiveReward[] ArchiveRewards() => Records.Read<ArchiveReward>("SpDgRewardData");

    public static jBsChGroupData[] BossGroups() => Records.Read<jBsChGroupData>("BossGroupData");

    /// <summary>All tiers; the type tells the list: season, score, day, week.</summary>
    public static jPvpReward[] ArenaRewards() => Records.Read<jPvpReward>("PvpRewardData");
}

/// <summary>A reward in the sealed chests; the sets 1 to 3 open one after the other.</summary>
public sealed class ArchiveReward : jPlaySpRewData
{
    public int Set;
}
