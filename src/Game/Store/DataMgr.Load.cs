/*
 * Hands each table of the server's reply to its loader, as an iterator: nothing is loaded until
 * the caller advances it, and each yield gives control back between two groups of tables. The
 * caller has to run it to the end, or the later tables and the server's times are not set. Tables
 * passed through IfSent are skipped when null, while the loaders called directly get the null and
 * decide themselves what it means.
 */
using System.Collections;

namespace Game;

/// <summary>Loads the server's master tables. Some need earlier ones, so the order matters.</summary>
public partial class DataMgr
{
    /// <summary>
    /// Loads the tables in steps of a frame, so that the caller can show the progress. Most tables that the reply lacks stay as they are;
    /// <see cref="LoadDBData"/> fills those that are still missing at the end.
    /// </summary>
    public static IEnumerator LoadSystemData(JsonSystemData tables)
    {
        LoadIdSetAll(tables.IdSetAll);
        LoadIdSetLimited(tables.IdSetLimited);
        IfSent(tables.reinDatas, LoadBaseReinData);
        IfSent(tables.worldmapDatas, LoadBaseWorldmapData);
        IfSent(tables.scenarioDatas, rows => LoadBaseScenarioData(JsonScenarioData.ToScenarioList(rows)));
        IfSent(tables.indexDatas, LoadBaseIndexData);
        IfSent(tables.curioDatas, LoadBaseCurioData);
        IfSent(tables.attendDatas, LoadBaseAttendData);
        IfSent(tables.attendStarterDatas, LoadBaseAttendStarterData);
        IfSent(tables.spDgEnemyDatas, LoadBaseSpDgEnemyData);
        IfSent(tables.enemyDatas, LoadBaseEnemyData);
        IfSent(tables.evDgEnemyDatas, LoadBaseEvDgEnemyData);
        IfSent(tables.bossEnemyDatas, LoadBaseBossEnemyData);
        IfSent(tables.dgEnemyDatas, LoadBaseDgEnemyData);
        IfSent(tables.dgTypeDatas, LoadBaseDgTypeData);
        IfSent(tables.dungeonDatas, LoadBaseDungeonData);
        // Called without IfSent because null has a meaning here: the built-in tips are used, and
        // the banners are emptied.
        LoadHelpText(tables.helpTextDatas);
        LoadBanner(tables.bannerDatas);
        yield return null;

        IfSent(tables.bootySetDatas, LoadBaseBootySetData);
        IfSent(tables.skillDatas, LoadBaseSkillData);
        IfSent(tables.playerSkillDatas, LoadBasePlayerSkillData);
        IfSent(tables.gachaFiftyDatas, LoadGachaFiftyData);
        // This leaves the index of gear empty, so GearOf finds nothing until the player's counts
        // are applied with LoadGearData or LoadGearDataOnly.
        IfSent(tables.gearDatas, LoadBaseGearData);
        LoadBaseCoinShopData(tables.sysCoinShopDatas);
        yield return null;

        IfSent(tables.questDatas, LoadBaseQuestData);
        IfSent(tables.charDatas, LoadBaseCharData);
        yield return null;

        // The new relic rows still need the player's levels, which LoadBootyData applies together
        // with the bonuses of relics and sets.
        IfSent(tables.bootyDatas, LoadBaseBootyData);
        IfSent(tables.shopDatas, LoadBaseShopData);
        IfSent(tables.operatorDatas, LoadBasePlayerIconData);
        IfSent(tables.sysIndexBg, LoadBaseIndexBgData);
        IfSent(tables.attendCharDatas, LoadBaseAttendChar);
        LoadNoticeData(tables.noticeDatas);
        yield return null;

        IfSent(tables.achieveDatas, LoadBaseAchieveData);
        IfSent(tables.sysStarterDatas, LoadBaseAchieveStarterData);
        IfSent(tables.dailyQuestDatas, LoadBaseDailyQuestData);
        IfSent(tables.missionDatas, LoadBaseMissionData);
        IfSent(tables.goalDatas, LoadBaseGoalData);
        // Null clears the list, so events of an earlier reply don't stay on.
        LoadGachaEventData(tables.gachaEventDatas);
        LoadCharAchData(tables.charAchDatas?.items);
        IfSent(tables.timeDealDatas, LoadBaseTimeDealData);
        // Without a pay event a placeholder with ID -1 is stored. Its items and rewards are then
        // replaced even by null, so they never remain from an earlier event.
        LoadPayEventData(tables.payEvent);
        (payEventItem, payEventRewData, sysDreamSlotRewards) = (tables.payEventItem, tables.payEventRewData, tables.sysDreamSlotRewards ?? []);
        TimeUtils.SetNetworkTime(tables.ServerDateTime);
        TimeUtils.SetRenewTime(tables.RenewDateTime);
        TimeUtils.SetRenewCoinTime(tables.RenewCoinDateTime);
        yield return null;
    }

    /// <summary>
    /// Keeps the present table when the reply has none. An empty array is not null, so it still
    /// reaches the loader and replaces the table.
    /// </summary>
    static void IfSent<T>(T? rows, Action<T> load) where T : class
    {
        if (rows != null)
            load(rows);
    }
}
